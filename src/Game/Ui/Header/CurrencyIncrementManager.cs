namespace TinAndThread;

/// <summary>Keeps what the player gained and spent until a screen lets the header count it up.</summary>
public sealed class CurrencyIncrementManager : Singleton<CurrencyIncrementManager>
{
    readonly List<CurrencyIncrement> currencyIncrements = [];
    readonly List<ItemIncrement> itemIncrements = [];
    ReceivableSourceEnum latestIncrementSource = ReceivableSourceEnum.GIFT;

    public bool HasIncrements => currencyIncrements.Count + itemIncrements.Count > 0;
    public CurrencyIncrement? GetIncrement(CurrencyEnum currency) => currencyIncrements.Find(increment => increment.currencyType == currency);
    public ItemIncrement? GetIncrement(int id) => itemIncrements.Find(increment => increment.itemId == id);

    /// <summary>Where the latest gain came from.</summary>
    public ReceivableSourceEnum GetLatestIncrementSource() => latestIncrementSource;

    public void ResetIncrements()
    {
        currencyIncrements.Clear();
        itemIncrements.Clear();
    }

    protected override void OnStarted()
    {
        this.Hears<CurrencyUpdateNotification>([Notification.Type.CURRENCY_VISUAL_UPDATE], OnCurrency);
        this.Hears<ItemUpdateNotification>([Notification.Type.ITEM_VISUAL_UPDATE], OnItem);
    }

    void OnCurrency(CurrencyUpdateNotification update)
    {
        if (update.currency is not { } currency) return;
        // One counter shows both.
        if (currency == CurrencyEnum.HARD_PAID) currency = CurrencyEnum.HARD;
        if (GetIncrement(currency) is { } pending) pending.Follow(update.oldAmount, update.newAmount, update.bouncingText);
        else currencyIncrements.Add(new(currency, update.oldAmount, update.newAmount, update.bouncingText));
        latestIncrementSource = update.source;
    }

    void OnItem(ItemUpdateNotification update)
    {
        if (GetIncrement(update.itemId) is { } pending) pending.Follow(update.oldAmount, update.newAmount, update.bouncingText);
        else itemIncrements.Add(new(update.itemType, update.itemId, update.oldAmount, update.newAmount, update.bouncingText));
        latestIncrementSource = update.source;
    }
}
