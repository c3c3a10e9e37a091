namespace TinAndThread;

/// <summary>Presents offers.</summary>
public sealed partial class ShopPromoPopupData : PromoPopupData
{
    public enum ShopPopupRedirect { None, SeasonPass, RoyalPass, InstantPurchase }

    public List<ShopData> shops = [];
    public string title = "";
    public ShopPopupRedirect redirect;

    /// <summary>Which of their looks the offers take.</summary>
    public int prefabId;

    public int PrefabId => prefabId;
    public IReadOnlyCollection<ShopData> Shops => shops;
    public string Title => title;
    public ShopPopupRedirect Redirect => redirect;
    public override List<UiShopItemReference> GetAssets() => [.. shops.SelectMany(shop => shop.GetAssets())];
}
