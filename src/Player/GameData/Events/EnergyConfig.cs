namespace TinAndThread;

/// <summary>The energy of an event and how it comes back.</summary>
public sealed class EnergyConfig
{
    public RefreshItemConfig config = null!;

    /// <summary>Minutes for one point.</summary>
    public int refillTime = 1;

    /// <summary>An item that refills energy.</summary>
    public ItemData? potion;

    public RefreshItemConfig Config => config;
    public ItemData Item => config.item;
    public ItemData? Potion => potion;
    public int Limit => config.limit;
    public long RefillTime => refillTime * 60_000L;
    public long RefreshTime => config.Refresh;
    public int RefreshID => config.internalId;
    public List<Cost> GetRefreshCosts(int attempt) => config.GetCosts(attempt);
}
