namespace TinAndThread;

/// <summary>When the offers of the shop can be had again. The shop manager tells it once it keeps these times.</summary>
public interface IShopTimes
{
    bool shopActiveTimesComputed { get; }
    IReadOnlyList<ShopSectionData> GetShopSections();

    /// <summary>In server milliseconds.</summary>
    long GetActiveRefreshTime(ShopData shopData);
}
