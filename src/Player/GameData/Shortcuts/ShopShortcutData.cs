namespace TinAndThread;

public partial class ShopShortcutData : IShortcutData
{
    public MenuShopData menuShopData = null!;
    public int tab = -1;
    public ShopSectionData section = null!;
    public bool displayShardOnBanner;
    public string title = "";

    /// <summary>The tab that shows the section now; -1 when none does, or nothing in it can be had.</summary>
    public int FindTab() => section.IsEmpty() ? -1 : menuShopData.tabs.FindIndex(shown => (tab == -1 || shown == menuShopData.tabs.ElementAtOrDefault(tab)) && shown.IsShopSectionAvailable(section.internalId) is not null);

    public override ShortcutEnum ShortcutType => ShortcutEnum.Section;
}

/// <summary>To the shop of an event.</summary>
public sealed partial class EventShopShortcut : ShopShortcutData
{
    public HeroEventData eventData = null!;
}
