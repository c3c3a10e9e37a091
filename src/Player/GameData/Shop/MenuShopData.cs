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

    /// <summary>What has no colour keeps that of the house.</summary>
    public sealed class Skin
    {
        public SKColor bgColor;

        /// <summary>Hangs over the counter, before the place where the shop is.</summary>
        public PictureReference? pattern;
        public SKColor sectionBgColor;
        public SKColor sectionHeaderColor;
        public SKColor sectionTimerColor;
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
