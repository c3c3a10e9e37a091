namespace TinAndThread;

public sealed class MinigameEndRequest : BaseRequest
{
    public int minigameId = -1;

    /// <summary>Of games that count; the best one is kept.</summary>
    public int score;
}

public sealed class MinigameRequestResponse : BaseLootResponse
{
    public bool success;

    public MinigameRequestResponse() => baseSource = ReceivableSourceEnum.MINIGAME;
}
