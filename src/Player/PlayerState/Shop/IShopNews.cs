namespace TinAndThread;

/// <summary>Knows which offers the player has not seen yet.</summary>
public interface IShopNews
{
    bool HasNewBadge(ShopData shopData);
    bool HasNewBadge(ShopSectionData shopSectionData);
}

public partial class ShopManager : IShopNews
{
    /// <summary>The promotions; without them nothing is new.</summary>
    public IShopNews? News { get; set; }

    public bool HasNewBadge(ShopData shopData) => News?.HasNewBadge(shopData) == true;
    public bool HasNewBadge(ShopSectionData shopSectionData) => News?.HasNewBadge(shopSectionData) == true;
}
