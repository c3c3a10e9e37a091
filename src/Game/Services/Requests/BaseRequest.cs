namespace TinAndThread;

public abstract class BaseRequest;

/// <summary>A request that spends something.</summary>
public abstract class PurchaseRequest : BaseRequest
{
    public int transaction_id = BattleLib.RandomHelper.GetNext();
}
