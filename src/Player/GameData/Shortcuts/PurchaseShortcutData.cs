namespace TinAndThread;

/// <summary>Offers that are bought where the shortcut is shown.</summary>
public sealed class PurchaseShortcutData : IShortcutData
{
    public int menuShopId;
    public List<ShopData> shopDatas = [];

    public override ShortcutEnum ShortcutType => ShortcutEnum.Shop;
}
