namespace TinAndThread;

public sealed class CastleStartResponse : BaseResponse
{
    public AccountCastle? castle;
}

public sealed class CastleMoveToCellResponse : BaseLootResponse
{
    public CastleMoveToCellResponse() => baseSource = ReceivableSourceEnum.CASTLE_CHEST;
}
