namespace TinAndThread;

public sealed class ShopCheckNotification() : Notification(Type.SHOP_CHECK)
{
    /// <summary>Free offers whose time has come.</summary>
    public int count;

    /// <summary>Server time in milliseconds; -1 when no free offer will come.</summary>
    public long nextAvailableFreeShopTime = -1;

    public override bool IsEquals(object? obj) => obj is ShopCheckNotification other && base.IsEquals(obj) && other.count == count;
}

/// <summary>The player got an offer.</summary>
public sealed class ShopDoneNotification(ShopData shopData, AccountShopRecord? shopRecord) : Notification(Type.SHOP_DONE)
{
    public ShopData shopData = shopData;
    public AccountShopRecord? shopRecord = shopRecord;

    public override bool IsEquals(object? obj) => false;
}

public class ShopNotification(int shopID, Notification.Type type) : Notification(type)
{
    public int shopID = shopID;
}

public sealed class ShopUpdateNotification(int shopID) : ShopNotification(shopID, Type.SHOP_UPDATE);

/// <summary>A promotion was bought: <see cref="Save"/> says which one, and which time of it.</summary>
public sealed class PromoPurchasedNotification(ShopPromoType promoType, ShopItemSave save) : ShopNotification(save.shopDataId, Type.PROMO_PURCHASED_UPDATE)
{
    public ShopPromoType promoType = promoType;

    public ShopItemSave Save => save;

    public override bool IsEquals(object? obj) => false;
}

public sealed class ShopRemoveNotification(int shopID) : ShopNotification(shopID, Type.SHOP_REMOVE);
