namespace TinAndThread;

public sealed class MinigameEndRequest : BaseRequest
{
    public int minigameId = -1;
}

public sealed class MinigameRequestResponse : BaseLootResponse
{
    public bool success;

    public MinigameRequestResponse() => baseSource = ReceivableSourceEnum.MINIGAME;
}
