namespace TinAndThread;

/// <summary>Knows what the shops offer now.</summary>
public partial class ShopManager : Singleton<ShopManager>
{
    static List<MenuShopData> Menus => GameDataManager.Current?.shopMenuList ?? [];
    static ShopData? Offer(int id) => GameDataManager.Current?.GetShopDataList().GetValueOrDefault(id);

    /// <summary>The time in which the section is open now; of several the one that ends last.</summary>
    public ScheduleEvent? GetShopScheduled(int sectionId) => ScheduleManager.GetInstance()?.GetRunningEvents()
        .Where(occurrence => occurrence.IsActiveAndRunning() && occurrence.GetDataAsIfKindMatch<SectionSecheduleEventData>(ScheduleManager.Kind.ShopRefresh)?.listId == sectionId)
        .MaxBy(occurrence => occurrence.endTimeTicks == 0 ? long.MaxValue : occurrence.endTimeTicks);

    public bool IsActive(int sectionId) => GetShopScheduled(sectionId) is not null;

    /// <summary>The player's chances to buy what opens only for a while, each good for one purchase. The one that ends first comes first.</summary>
    public static List<UnlockExpireItems> GetUnlocked(int id) =>
    [
        .. (UserInfo.Get()?.GetAccountShopManager().shopUnlockRecordList ?? [])
            .Where(chance => chance.unlockId == id && !chance.used && chance.endTimestamp > TimeSyncManager.GetCurrentServerTime()).OrderBy(chance => chance.endTimestamp)
    ];

    public static MenuShopData? GetMenuShop(int id) => Menus.ElementAtOrDefault(id);
    public static MenuShopData? GetMenuShopBySectionId(int id) => Menus.Find(menu => menu.tabs.Exists(tab => tab.IsShopSectionAvailable(id) is not null));
    public static MenuShopData? GetMenuShopByItemId(int id) =>
        Offer(id) is { } offer ? Menus.Find(menu => menu.tabs.Exists(tab => tab.IsShopDataAvailable(offer) is not null)) : null;

    /// <summary>-1 while no tab offers the item.</summary>
    public static int GetSectionByItemId(int id) => Offer(id) is { } offer
        ? Menus.SelectMany(menu => menu.tabs).Select(tab => tab.IsShopDataAvailable(offer)).FirstOrDefault(section => section is not null)?.internalId ?? -1
        : -1;

    public static MenuShopData.ForceSection GetForceSectionByItemId(int id)
    {
        if (Offer(id) is { } offer)
            foreach (var tabs in Menus.Select(menu => menu.tabs))
                for (var i = 0; i < tabs.Count; i++)
                    if (tabs[i].IsShopDataAvailable(offer) is { } section) return new(i, section.internalId);
        return new();
    }
}
