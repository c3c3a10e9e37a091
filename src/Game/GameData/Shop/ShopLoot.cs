namespace TinAndThread;

/// <summary>A loot of an offer, drawn several times.</summary>
public sealed partial class ShopLoot : Loot
{
    public int numDrops = 1;

    /// <summary>The name of its table of chances; without one they are not shown.</summary>
    public string description = "";

    public override bool LootEquals(object? obj, bool ignoreAmount) =>
        obj is ShopLoot other && (ignoreAmount || other.numDrops == numDrops) && base.LootEquals(obj, false);

    public override string ToString() => $"{base.ToString()} with {numDrops} numDrops";
}

public sealed class ShopVisualLoot
{
    public ItemData item = null!;
    public int quantity;
}
