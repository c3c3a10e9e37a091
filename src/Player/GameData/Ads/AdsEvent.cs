namespace TinAndThread;

/// <summary>An ad that gives the player something.</summary>
public class AdsEvent : RegistryDataObject
{
    public AdsConfig ad = new();
    public List<Loot> loots = [];

    public List<Loot> GetLoots() => loots;
    public string GetIdForCurrentPlatform() => ad.GetIdForCurrentPlatform();
    public string GetTrackingName() => ad.GetTrackingName();
}

public sealed class AdsPotion : AdsEvent;

/// <summary>Raises what the player gains for a while.</summary>
public class AdsEventBoost : AdsEvent
{
    /// <summary>The factor of each item is its quantity.</summary>
    public List<Cost> boosts = [];

    public float GetBoost(ItemData? item) => boosts.Find(boost => boost.item.Equals(item))?.quantity ?? 1;
}

public sealed class AdsIdleBoost : AdsEventBoost;

public sealed class AdsHeroBoost : AdsEventBoost;

public sealed class AdsSpecialBoost : AdsEventBoost;

/// <summary>Can be watched again after a while.</summary>
public class AdsRefill : AdsEvent
{
    /// <summary>Minutes.</summary>
    public int cd = 1440;

    public long CD => cd * 60_000L;
}

public sealed class AdsItemDrop : AdsRefill;
