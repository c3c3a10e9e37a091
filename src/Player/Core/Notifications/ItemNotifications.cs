namespace TinAndThread;

/// <summary>An amount of currency changed; without a currency, any of them may have.</summary>
public sealed class CurrencyUpdateNotification(
    bool visual, CurrencyEnum? currency = null, long oldAmount = -1, long newAmount = -1,
    ReceivableSourceEnum source = ReceivableSourceEnum.ACHIEVEMENT, bool boundingText = false)
    : Notification(visual ? Type.CURRENCY_VISUAL_UPDATE : Type.CURRENCY_UPDATE)
{
    public CurrencyEnum? currency = currency;
    public long oldAmount = oldAmount, newAmount = newAmount;
    public ReceivableSourceEnum source = source;
    public ReceivableSourceEnum sourceOfChange = ReceivableSourceEnum.ACHIEVEMENT;
    public bool bouncingText = boundingText;
}

public class ItemUpdateNotification(ItemType itemType, int itemId, long oldAmount, long newAmount, ReceivableSourceEnum source, bool bouncingText = false)
    : Notification(Type.ITEM_UPDATE)
{
    public ItemType itemType = itemType;
    public int itemId = itemId;
    public long oldAmount = oldAmount, newAmount = newAmount;
    public bool bouncingText = bouncingText;
    public ReceivableSourceEnum source = source;
}

public sealed class ItemVisualUpdateNotification : ItemUpdateNotification
{
    public ItemVisualUpdateNotification(ItemType itemType, int itemId, long oldAmount, long newAmount, ReceivableSourceEnum source, bool bouncingText)
        : base(itemType, itemId, oldAmount, newAmount, source, bouncingText) => notificationType = Type.ITEM_VISUAL_UPDATE;
}

public sealed class PictureNotification(PictureReference asset) : Notification(Type.PROFILE_PICTURE)
{
    public PictureReference asset = asset;
}
