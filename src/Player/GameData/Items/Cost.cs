namespace TinAndThread;

/// <summary>An amount of one item, as a price or a part of one.</summary>
public sealed class Cost : IReward, ILongItemReward
{
    /// <summary>One price of several.</summary>
    public sealed class List
    {
        public List<Cost> costs = [];
    }

    public ItemData item = null!;
    public int quantity;

    public Cost() { }
    public Cost(ItemData itemData, int quantity) => (item, this.quantity) = (itemData, quantity);

    public ItemData Item => item;
    public int Type => (int)item.itemType;
    public int ID => item.internalId;
    public int Quantity => quantity;
    public long LQuantity => quantity;

    public void Add(int added) => quantity += added;
    public PictureReference? GetIcon() => item.GetIcon();

    public bool CanPay() => item.GetQuantity() >= quantity;

    /// <summary>Each cost is held against all that the player has, so often as the multiplier says.</summary>
    public static bool CanPay<T>(IReadOnlyList<T>? costs, int multiplier) where T : ILongItemReward => GetLacking(costs, multiplier).Item is null;

    /// <summary>The first item that the player has too few of, and how many are missing.</summary>
    public static (ItemData? Item, long Quantity) GetLacking<T>(IReadOnlyList<T>? costs, int multiplier) where T : ILongItemReward
    {
        foreach (var cost in costs ?? [])
            if (multiplier * cost.LQuantity - cost.Item.GetQuantity() is > 0 and var missing) return (cost.Item, missing);
        return (null, 0);
    }

    /// <summary>The amount and the item's picture, for texts.</summary>
    /// <param name="parted">How the language parts thousands; without it the digits stand together.</param>
    public string GetLoca(IFormatProvider? parted = null) => item.IsHidden ? "" : $"{quantity.ToString(parted is null ? "d" : "n0", parted)}<sprite name=\"{item.txtSprite}\"> ";
    public static string GetLoca(IEnumerable<Cost?> costs, IFormatProvider? parted = null) => string.Concat(costs.Select(cost => cost?.GetLoca(parted)));
}
