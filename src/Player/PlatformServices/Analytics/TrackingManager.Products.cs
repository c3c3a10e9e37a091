/*
 * Turns loot, changes and item lists into a TrackingProduct, and later turns the products in an
 * event into single reports. The product builders choose what counts and pass it to one of the two
 * Add methods, which keep currencies apart from other items. RecordEvent goes the other way: it
 * reads the lists of products spent and received, and sends one report for each readable entry.
 */
namespace TinAndThread;

public static partial class TrackingManager
{
    const string ItemCategory = "Core";

    /// <summary>
    /// Has the shape of both CurrencyTaken and CurrencyGiven, so one method can send either.
    /// </summary>
    delegate void Report(string currency, int amount, string itemType, string itemId);

    /// <summary>Reports what was paid and received; the other details stay in the event.</summary>
    public static void RecordEvent(GameEvent gameEvent)
    {
        // An event without a transaction name is reported under its own name.
        var transaction = gameEvent.parameters.GetParam("transactionName") is string { Length: > 0 } name ? name : gameEvent.Name;
        SendAnalyticsResourceEvents(gameEvent.parameters.GetParam("productsSpent"), transaction, Analytics.CurrencyTaken);
        SendAnalyticsResourceEvents(gameEvent.parameters.GetParam("productsReceived"), transaction, Analytics.CurrencyGiven);
    }

    /// <summary>
    /// A receivableSource of -1 takes everything; any other value takes only what came from that
    /// source.
    /// </summary>
    public static TrackingProduct ReceivableProduct(IEnumerable<Receivable> receivables, int receivableSource)
    {
        var product = new TrackingProduct();
        var known = GameDataManager.Current?.GetItemDataList();
        // An id that the game data doesn't know is still listed, under a made-up name that holds
        // the id, so it isn't lost from the event.
        foreach (var received in receivables.Where(received => receivableSource == -1 || received.source == receivableSource))
            if (known?.GetValueOrDefault(received.instanceId) is { } item) Add(product, item, received.quantity);
            else product.AddItem($"Unknown item with id {received.instanceId}", $"Unknown {received.type}", ToInt(received.quantity));
        return product;
    }

    /// <summary>Money as it came, whatever it was wrapped in, and all other things. New levels tell themselves what they bring.</summary>
    public static TrackingProduct ReceivedProduct(BaseLootResponse response)
    {
        // Currencies and idle hours are left out of the loot because the money is added from the
        // currency changes below; taking both would count it twice.
        var things = response.loots.Where(loot => (ItemType)loot.type is not (ItemType.CURRENCY or ItemType.IDLE_HOURS) && loot.source != (int)ReceivableSourceEnum.PLAYER_LEVEL_REWARD);
        var product = ReceivableProduct(things, -1);
        foreach (var change in response.changes.OfType<CurrencyChangeTracer>().Where(change => change.source != (int)ReceivableSourceEnum.PLAYER_LEVEL_REWARD)) Add(product, change);
        return product;
    }

    /// <summary>The gains among the changes.</summary>
    public static TrackingProduct ChangesProduct(List<ChangeTracer> changeTracers, int source)
    {
        var product = new TrackingProduct();
        // Here the -1 stands in the change, not in the argument: a change without a source counts
        // for whichever source is asked for.
        foreach (var change in changeTracers.Where(change => change.source == -1 || change.source == source)) Add(product, change);
        return product;
    }

    public static TrackingProduct ItemsProduct<T>(IEnumerable<T> rewards) where T : ILongItemReward
    {
        var product = new TrackingProduct();
        // Things without an item, and items without a name, are left out; a currency is taken even
        // if it has no name.
        foreach (var reward in rewards)
            if (reward.Item is { } item && (item is CurrencyItemData || item.nameLoca != "")) Add(product, item, reward.LQuantity);
        return product;
    }

    /// <summary>
    /// Writes one entry as text, such as "Spring;GEAR;3" for three of an item.
    /// </summary>
    public static void AddItem(List<string> items, string name, string type, long quantity) => items.Add($"{name};{type};{quantity}");

    static void Add(TrackingProduct product, ItemData item, long quantity)
    {
        // Currencies keep their full long quantity in the product, while other items are cut to
        // what an int can hold: 3,000,000,000 becomes 2,147,483,647.
        if (item is CurrencyItemData currency) product.AddVirtualCurrency(item.nameLoca, currency.currencyType.ToString(), quantity);
        else product.AddItem(item.nameLoca, item.itemType.ToString(), ToInt(quantity));
    }

    static void Add(TrackingProduct product, ChangeTracer change)
    {
        switch (change)
        {
            // These changes are known but are no goods, so they pass without the error in the
            // default case.
            case { changeType: ChangeType.Level or ChangeType.Units or ChangeType.MaxCurrency or ChangeType.MissionCriteria or ChangeType.CastleUnit }: break;
            case CurrencyChangeTracer { changeType: ChangeType.Currency } currency:
                // Only a gain is added, as the difference: from 100 to 150 adds 50, and from 150
                // to 100 adds nothing.
                if (currency.newValue > currency.oldValue)
                    product.AddVirtualCurrency("CURRENCY", ((CurrencyEnum)currency.currencyType).ToString(), currency.newValue - currency.oldValue);
                break;
            case ItemChangeTracer { changeType: ChangeType.Item } changed:
                // As with currencies, a loss or an unchanged count is left out. A gain of an
                // unknown item is only logged.
                if (changed.newValue <= changed.oldValue) break;
                if (GameDataManager.Current?.GetItemDataList().GetValueOrDefault(changed.itemId) is not { } item) Log.Warning($"ChangerTracer item missing {changed.itemId}");
                else product.AddItem(item.nameLoca, item.itemType.ToString(), ToInt(changed.newValue - changed.oldValue));
                break;
            case QuantityChangeTracer { changeType: ChangeType.VipLevel } vip:
                product.AddItem("VIPLevel", "VIPLevel", ToInt(vip.newValue - vip.oldValue));
                break;
            // Also reached when the kind of change and the tracer's class don't match, such as
            // Currency on something other than a CurrencyChangeTracer.
            default: Log.Error($"Not supported change type:{change.changeType}"); break;
        }
    }

    static void SendAnalyticsResourceEvents(object? product, string transaction, Report report)
    {
        // An event without this product list has nothing to report.
        if (product is not Dictionary<string, object?> lists) return;
        Send("items", "item", "itemName", "itemAmount");
        // Real currency has no inner name because its entries hold type and amount directly; the
        // other two lists wrap them in another dictionary.
        Send("realCurrency", null, "realCurrencyType", "realCurrencyAmount");
        Send("virtualCurrencies", "virtualCurrency", "virtualCurrencyType", "virtualCurrencyAmount");

        void Send(string list, string? inner, string name, string amount)
        {
            if (lists.GetValueOrDefault(list) is not List<Dictionary<string, object?>> entries) return;
            // Entries of another shape are skipped. A missing name is sent as an empty text and a
            // missing amount as 0.
            foreach (var entry in entries)
                if ((inner is null ? entry : entry.GetValueOrDefault(inner)) is Dictionary<string, object?> details)
                    report(TrimAnalyticsUnsupportedChars(details.GetValueOrDefault(name) as string ?? ""), ToInt(details.GetValueOrDefault(amount)), ItemCategory, transaction);
        }
    }

    /// <summary>
    /// Takes out digits as well as dashes, underscores and spaces, so "Gold-Coin 2" becomes
    /// "GoldCoin". Names that differ only in these are reported as one.
    /// </summary>
    static string TrimAnalyticsUnsupportedChars(string name) => string.Concat(name.Where(letter => !"-_ 0123456789".Contains(letter)));

    /// <summary>What is too much for the reports is as much as they can hold.</summary>
    static int ToInt(object? amount) => amount switch
    {
        int number => number,
        long number => (int)Math.Clamp(number, int.MinValue, int.MaxValue),
        double or float => (int)Math.Clamp(Math.Round(Convert.ToDouble(amount)), int.MinValue, int.MaxValue),
        _ => 0,
    };
}
