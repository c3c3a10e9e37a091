namespace TinAndThread;

/// <summary>Presents offers.</summary>
public sealed class ShopPromoPopupData : PromoPopupData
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
    public override void OnSeen() => condition.OnSeen();

    /// <summary>Without those that the player has bought as often as he may, or that have no look for this.</summary>
    public IEnumerable<ShopData> ForSale => shops.Where(shop => shop.GetPrefab(prefabId, soldout: false) is not null && shop.IsOpen() && !ShopManager.IsAtMaxPull(shop));

    /// <summary>All its offers must be there, and the player can pay one of them.</summary>
    public override bool IsAvailable() => condition.IsValidated(id) && !IsOnCD() && (shops.Count == 0 || ForSale.Any(static shop => ShopManager.GetInstance()?.CanDoShop(shop).IsOkToBuy() == true))
        && shops.TrueForAll(shop => shop.IsOpen() && ShopManager.GetSectionByItemId(shop.internalId) != -1);
    public override List<UiShopItemReference> GetAssets() => [.. shops.SelectMany(shop => shop.GetAssets())];
}
