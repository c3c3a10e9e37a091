namespace TinAndThread;

/// <summary>How an offer is paid.</summary>
public class CostConfig
{
    public ShopData.CurrencyMode mode;
}

public sealed class VirtualCurrencyConfig : CostConfig
{
    public bool isFree;

    /// <summary>Shown while the free draw is not available.</summary>
    public string freeMessageNotAvailable = "SHOP_FREE_LATER";
    public List<Cost> costs = [];
}

public sealed class RealCurrencyConfig : CostConfig
{
    public string IAPId = "";
    public string androidItemId = "";
    public string iOSItemId = "";

    public RealCurrencyConfig() => mode = ShopData.CurrencyMode.REAL;
}

/// <summary>Paid by watching an ad.</summary>
public sealed class ShopAdsConfig : CostConfig
{
    public string placementId = "";
    public MediatedAdsConfig mediatedAdIds = new();

    /// <summary>Ads before the offer waits, and how long it then waits.</summary>
    public int useLimit = -1;
    public TimeUnit.Type refreshTimeUnit = TimeUnit.Type.PER_DAY;
    public int refreshTime = -1;

    public string PlacementId => AdsManager.Choose(placementId, mediatedAdIds.GetIdForCurrentPlatform());
    public string TrackingName => AdsManager.Choose(placementId, mediatedAdIds.trackingName);

    public ShopAdsConfig() => mode = ShopData.CurrencyMode.ADS;
}
