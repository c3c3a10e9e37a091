namespace TinAndThread;

public sealed class InstantFightRequest : BaseRequest
{
    public int battleId;
    public int countReplayId;
}

/// <summary>More instant fights for a price.</summary>
public sealed class InstantFightRefreshRequest(int battleId) : PurchaseRequest
{
    public int battleId = battleId;
}
