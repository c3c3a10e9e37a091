namespace TinAndThread;

/// <summary>Tells how many offers wait for the player, free again or new, and wakes up when that changes.</summary>
public partial class ShopManager
{
    static readonly Notification.Type[] changes =
    [
        Notification.Type.ACCOUNT_LOADED, Notification.Type.SHOP_DONE, Notification.Type.PROMO_PURCHASED_UPDATE, Notification.Type.SCHEDULEDEVENT_UPDATED,
        Notification.Type.TIME_CHANGED, Notification.Type.APPLICATION_RESUME,
    ];

    readonly ShopPromoManager promoManager = new();
    Routine? nextCheck;

    public static IReadOnlyList<ShopSectionData> GetShopSections() => GameDataManager.Current?.GetRegistryShopSectionData().Records.Where(section => section.isUsed).ToList() ?? [];

    /// <summary>It is offered now, and the player hasn't seen it yet.</summary>
    /// <param name="chance">The one that is meant, of an offer that opens for a while; else any.</param>
    public bool HasNewBadge(ShopData offer, UnlockExpireItems? chance = null) => !offer.IsHidden && offer.IsNotLocked()
        && Promotions(offer).Any(promotion => (chance is null || chance.id == promotion.Save.subID) && !promoManager.HasBeenSeen(promotion.Save));
    public bool HasNewBadge(ShopSectionData section) => section.IsNotLocked() && Promotions(section).Any(promotion => !promoManager.HasBeenSeen(promotion.Save));

    /// <summary>The player has looked at the section. What is still locked was not there to be seen.</summary>
    public void AddItemSaves(ShopSectionData section) => AddItemSaves(section.GetShopDatas().Where(static offer => offer.IsNotLocked()), Promotions(section));
    public void AddItemSaves(IEnumerable<ShopData> offers) => AddItemSaves(offers, []);

    void AddItemSaves(IEnumerable<ShopData> offers, IEnumerable<(ShopItemSave Save, long End)> sections)
    {
        var byChance = offers.ToLookup(offer => offer.IsUnlock);
        if (promoManager.AddItemSaves([.. byChance[true].SelectMany(Promotions).Select(promotion => promotion.Save)],
                [.. byChance[false].SelectMany(Promotions).Concat(sections).Select(promotion => promotion.Save)])) CheckShops();
    }

    public void CheckShops()
    {
        nextCheck?.Stop();
        if (User.GetInstance()?.IsAccountLoaded() != true) return;
        var now = TimeSyncManager.GetCurrentServerTime();
        var sections = GetShopSections();
        var offers = sections.SelectMany(section => section.shopDatas).Distinct().ToList();
        var times = offers.Where(offer => offer.activeRefreshTime > 0).Select(GetActiveRefreshTime).ToList();
        var news = offers.SelectMany(Promotions).Concat(sections.SelectMany(Promotions)).Where(promotion => !promoManager.HasBeenSeen(promotion.Save)).ToList();
        var next = times.Concat(news.Select(promotion => promotion.End)).Where(time => time > now).DefaultIfEmpty(-1).Min();
        NotificationManager.GetInstance()?.Notify(new ShopCheckNotification { count = times.Count(time => time <= now) + news.Count, nextAvailableFreeShopTime = next });
        if (next > 0) nextCheck = After((next - now) / 1000f, CheckShops);
    }

    protected override void OnStarted() => this.Hears<Notification>(changes, OnChange, alsoLast: true);

    void OnChange(Notification notification)
    {
        if (notification is AccountLoadedNotification) promoManager.LoadAllSeen();
        if (notification is PromoPurchasedNotification { promoType: var type, Save: var bought })
            promoManager.AddItemSaves(type == ShopPromoType.UNLOCK ? [bought] : [], type == ShopPromoType.SCHEDULED ? [bought] : []);
        if (notification is SchedulerNotification schedule) TellSections(schedule);
        CheckShops();
    }

    /// <summary>What has opened, changed or closed, to those who show it.</summary>
    void TellSections(SchedulerNotification schedule)
    {
        foreach (var section in new[] { schedule.removedEvents, schedule.updatedEvents }.SelectMany(events => events ?? []).Select(SectionOf).OfType<int>().Distinct())
            NotificationManager.GetInstance()?.Notify(IsActive(section) ? new ShopUpdateNotification(section) : new ShopRemoveNotification(section), forced: true);
    }

    /// <summary>The times that the offer is open now, with their ends in server time.</summary>
    IEnumerable<(ShopItemSave Save, long End)> Promotions(ShopData offer) =>
        offer.IsUnlock ? GetUnlocked(offer.UnlockId).Select(chance => (new ShopItemSave(offer.internalId, offer.UnlockId, chance.id), chance.endTimestamp))
        : offer.IsScheduled ? Promotion(offer.internalId, offer.SchedulerId)
        : [];

    IEnumerable<(ShopItemSave Save, long End)> Promotions(ShopSectionData section) => section.isScheduled ? Promotion(-section.internalId, section.internalId) : [];

    IEnumerable<(ShopItemSave Save, long End)> Promotion(int what, int scheduleId) =>
        GetShopScheduled(scheduleId) is { } window ? [(new ShopItemSave(what, scheduleId, window.id), EndOf(window))] : [];
}
