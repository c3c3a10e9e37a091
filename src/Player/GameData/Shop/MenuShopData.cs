using SkiaSharp;

namespace TinAndThread;

/// <summary>A shop: its tabs and its colours.</summary>
public sealed class MenuShopData : DataAsset
{
    /// <summary>Where a shop opens.</summary>
    public sealed class ForceSection
    {
        /// <summary>-1 is the usual tab.</summary>
        public int tab = -1;

        /// <summary>The ids of sections.</summary>
        public List<int> section = [];

        public ForceSection() { }
        public ForceSection(int tab, int section) => (this.tab, this.section) = (tab, [section]);
    }

    public sealed class Skin
    {
        public SKColor bgColor = new(0, 0, 0, 0);
        public PictureReference? pattern;
        public SKColor sectionBgColor = SKColors.White;
        public SKColor sectionHeaderColor = SKColors.White;
        public SKColor sectionTimerColor = SKColors.White;
    }

    public List<TabShopData> tabs = [];
    public ForceSection defaultSection = new();
    public Skin skin = new();
    public bool vipBadge;

    public IReadOnlyList<TabShopData> Tabs => tabs;
    public ForceSection DefaultSection => defaultSection;
    public Skin ShopSkin => skin;
    public bool VipBadge => vipBadge;
}
