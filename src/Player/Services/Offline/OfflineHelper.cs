namespace TinAndThread;

/// <summary>
/// Does on the device what a server would do for every answer that gives or takes something. Changes are absolute and build on each other:
/// each starts from the newest earlier one for the same thing in the same answer, else from what the player has.
/// </summary>
public static partial class OfflineHelper
{
    static UserInfo Player => UserInfo.Get() ?? throw new InvalidOperationException("No account is loaded.");
    static GameDataManager Data => GameDataManager.Current ?? throw new InvalidOperationException("No game data is loaded.");

    static readonly GameLocal<List<Cost>> bill = new(() => []);

    /// <summary>What was taken since the present service began.</summary>
    internal static List<Cost> Bill { get => bill.Value; set => bill.Value = value; }

    /// <summary>All or nothing. What is asked for twice must be there twice.</summary>
    public static bool TakeCosts(IReadOnlyList<Cost> costs, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfTarget)
    {
        foreach (var cost in costs) EventEnergy.Settle(cost.item);
        if (!CanPay(costs)) return false;
        foreach (var cost in costs) Add(cost.item, -cost.quantity, source, sourceOfTarget);
        foreach (var cost in costs) EventEnergy.Settle(cost.item);
        Bill.AddRange(costs);
        return true;
    }

    /// <summary>Whoever gets nothing pays nothing. What he gets back counts as his, not as won.</summary>
    internal static void GiveBack(List<Cost> price)
    {
        foreach (var cost in price)
        {
            Add(cost.item, cost.quantity, ReceivableSourceEnum.LOADING, ReceivableSourceEnum.LOADING);
            if (Player.GetInventoryManager().GetStack(cost.item) is { } stack) stack.total -= cost.quantity;
            EventEnergy.Settle(cost.item);
        }
    }

    static void Add(ItemData item, long quantity, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfTarget)
    {
        if (item is CurrencyItemData currency)
            Player.GetCurrencyManager().SetCurrency(currency.currencyType, Holding(item) + quantity, source, sourceOfTarget, false);
        else
            Player.GetInventoryManager().UpdateItem(item.itemType, item.internalId, Holding(item) + quantity, true, source, sourceOfTarget);
    }

    public static bool CanPay(IReadOnlyList<Cost> costs) =>
        costs.GroupBy(cost => cost.item).All(same => EventEnergy.GetSpendable(same.Key) >= same.Sum(cost => (long)cost.quantity));

    /// <summary>Adds what the second list has of the same things to copies of the first.</summary>
    public static List<Receivable> FuseLoots(List<Receivable> first, List<Receivable> second)
    {
        var fused = first.ConvertAll(loot => new Receivable(loot));
        foreach (var loot in second)
            if (fused.Find(known => known.ItemEquals(loot)) is { } same) same.quantity += loot.quantity;
            else fused.Add(new Receivable(loot));
        return fused;
    }

    static long Holding(ItemData item) => item is CurrencyItemData currency
        ? Player.GetCurrencyManager().GetCurrency(currency.currencyType)
        : Player.GetInventoryManager().GetQuantityOfItem(item);
}
