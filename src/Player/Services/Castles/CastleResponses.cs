namespace TinAndThread;

/// <summary>What the room gave; whom it healed stands in the changes.</summary>
public sealed class CastleMoveToCellResponse : BaseLootResponse
{
    public CastleMoveToCellResponse() => baseSource = ReceivableSourceEnum.CASTLE_CHEST;
}

public sealed class CastlePotionResponse : BaseLootResponse
{
    public CastlePotionResponse() => baseSource = ReceivableSourceEnum.CASTLE_POTION;
}
