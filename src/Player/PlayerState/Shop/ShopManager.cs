namespace TinAndThread;

/// <summary>Knows what the shops offer now.</summary>
public partial class ShopManager : Singleton<ShopManager>
{
    static List<MenuShopData> Menus => GameDataManager.Current?.shopMenuList ?? [];
    static ShopData? Offer(int id) => GameDataManager.Current?.GetShopDataList().GetValueOrDefault(id);

    /// <summary>The time in which the section is open now; of several the one that ends last.</summary>
    public static ScheduleEvent? GetShopScheduled(int sectionId) => ScheduleManager.GetRunning(occurrence => SectionOf(occurrence) == sectionId);

    static int? SectionOf(ScheduleEvent occurrence) => occurrence.GetDataAsIfKindMatch<SectionSecheduleEventData>(ScheduleManager.Kind.ShopRefresh)?.listId;

    public static bool IsActive(int sectionId) => GetShopScheduled(sectionId) is not null;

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

    /// <summary>Where the toy shop sells something, best where it can be had right now.</summary>
    public MenuShopData.ForceSection GetForceSectionOf(ItemData item) =>
        (from offer in GameDataManager.Current?.GetShopDataList().Values
         where !offer.IsHidden && offer.IsOpen() && offer.GetVisualLoots().Exists(loot => loot.item == item || (loot.item as IdleHoursItem)?.resources == item)
         let section = GetForceSectionByItemId(offer.internalId)
         where section.tab != -1 && GetMenuShopByItemId(offer.internalId) == Menus[0]
         orderby CanDoShop(offer).IsAvailable() descending
         select section).FirstOrDefault() ?? new();
}
