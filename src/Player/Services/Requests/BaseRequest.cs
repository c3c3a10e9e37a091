namespace TinAndThread;

public abstract class BaseRequest;

/// <summary>A request that spends something.</summary>
public abstract class PurchaseRequest : BaseRequest
{
    public int transaction_id = BattleLib.RandomHelper.GetNext();
}

/// <summary>A request that says which game it comes from.</summary>
public abstract class APIRequest : BaseRequest
{
    public string appId = StaticGameConfigData.AppId;
}
