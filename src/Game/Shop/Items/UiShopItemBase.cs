namespace TinAndThread;

/// <summary>The widget of an offer; by itself that of one that is sold out.</summary>
public class UiShopItemBase : Component
{
    public required Label titleText;
    public required LoadedImage icon;

    /// <summary>What is behind the icon, for offers that come from somewhere special.</summary>
    public required LoadedImage background;

    /// <summary>By <see cref="Rarity"/>.</summary>
    public required Image window;

    /// <summary>The halo of an offer that stands out.</summary>
    public required UIRarity rarity;

    /// <summary>How much is in it.</summary>
    public Label? count;

    public ShopData ShopData { get; private set; } = null!;

    /// <summary>For an offer that opens for a while: the one chance to buy it that this card stands for.</summary>
    public UnlockExpireItems? Chance { get; set; }
    public bool IsSoldOut { get; set; }

    /// <param name="look">Which of the offer's looks this widget is.</param>
    public virtual void Init(ShopData shopData, int sectionId, int look)
    {
        ShopData = shopData;
        titleText.Key = shopData.nameLoca;
        icon.LoadIcon(shopData.UseIconInShopItem(look) || IsSoldOut && shopData.UseIconInShopItemSoldOut(look) ? shopData.GetIcon() : null);
        background.LoadIcon(shopData.GetBackgrounds(look).Background);
        window.Piece = WindowOf(shopData.rarity);
        rarity.Set(shopData.rarity, shopData.outline);
        if (count is not null) count.Text = shopData.DisplayedCounts switch { [] => "", [var only] => "×" + TextProvider.BigNumbers(only), _ => "×1" };
    }

    /// <summary>Once a second.</summary>
    public virtual void UpdateTimer() { }

    public static Piece WindowOf(Rarity rarity) => Kit.Window(rarity switch
    {
        Rarity.COMMON => "teal",
        Rarity.RARE => "blue",
        Rarity.EPIC => "purple",
        Rarity.LEGENDARY => "violet",
        _ => "crimson",
    });
}
