namespace TinAndThread;

/// <summary>Tells how many offers have become available again, and wakes up when the next one does.</summary>
public partial class ShopManager
{
    static readonly Notification.Type[] changes =
        [Notification.Type.ACCOUNT_LOADED, Notification.Type.SHOP_DONE, Notification.Type.TIME_CHANGED, Notification.Type.APPLICATION_RESUME];

    Routine? nextCheck;

    public IReadOnlyList<ShopSectionData> GetShopSections() => GameDataManager.Current?.GetRegistryShopSectionData().Records.Where(section => section.isUsed).ToList() ?? [];

    public void CheckShops()
    {
        nextCheck?.Stop();
        if (User.GetInstance()?.IsAccountLoaded() != true) return;
        var now = TimeSyncManager.GetCurrentServerTime();
        var times = GetShopSections().SelectMany(section => section.shopDatas).Distinct().Where(offer => offer.activeRefreshTime > 0).Select(GetActiveRefreshTime).ToList();
        var next = times.Where(time => time > now).DefaultIfEmpty(-1).Min();
        NotificationManager.GetInstance()?.Notify(new ShopCheckNotification { count = times.Count(time => time <= now), nextAvailableFreeShopTime = next });
        if (next > 0) nextCheck = After((next - now) / 1000f, CheckShops);
    }

    protected override void OnStarted()
    {
        foreach (var type in changes) NotificationManager.GetInstance()?.AddListener(type, OnChange);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var type in changes) NotificationManager.GetInstance()?.RemoveListener(type, OnChange);
    }

    void OnChange(Notification notification) => CheckShops();
}
