namespace TinAndThread;

/// <summary>Money first, then toys, then their shards, then the rest; the rarest first among equals.</summary>
public sealed class LongRewardComparer : IComparer<LongReward>
{
    static readonly ItemType[] order = [ItemType.CURRENCY, ItemType.UNIT, ItemType.SHARD];

    public int Compare(LongReward? x, LongReward? y)
    {
        if (x is null || y is null) return (x is null).CompareTo(y is null);
        var byKind = Rank(x).CompareTo(Rank(y));
        return byKind != 0 ? byKind : y.item.Rarity.CompareTo(x.item.Rarity);
    }

    static int Rank(LongReward reward) => Array.IndexOf(order, reward.item.itemType) is >= 0 and var rank ? rank : order.Length;
}
