namespace TinAndThread;

public partial class ShopShortcutData : IShortcutData
{
    public MenuShopData menuShopData = null!;
    public int tab = -1;
    public ShopSectionData section = null!;
    public bool displayShardOnBanner;
    public string title = "";

    public override ShortcutEnum ShortcutType => ShortcutEnum.Section;
}

/// <summary>To the shop of an event.</summary>
public sealed partial class EventShopShortcut : ShopShortcutData
{
    public HeroEventData eventData = null!;
}
