using BattleLib;

namespace TinAndThread;

/// <summary>Changes how likely a blessing is in the coming draw.</summary>
public interface IBlessingWeightModifierRule
{
    float ModifyWeight(BlessingData blessing, float weight);
}

/// <summary>The blessings that may be offered, and how likely each is.</summary>
public sealed class BlessingWeightList : DataAsset
{
    public sealed class BlessingWeightListItem
    {
        public BlessingData blessing = null!;
        public float weight = 1;

        /// <summary>The weight in the current draw.</summary>
        public float CurrentWeight { get; set; }
    }

    public List<BlessingWeightListItem> blessings = [];

    public List<BlessingWeightListItem> GetBlessings() => blessings;
    public void RemoveItem(BlessingData blessing) => blessings.RemoveAll(item => item.blessing.Equals(blessing));

    /// <summary>The blessings of which another level can be bought, with their weights for the coming draw. The items are shared, so the weights are, too.</summary>
    public BlessingWeightList GetSublistWithOnlyPurchasableItems(IReadOnlyDictionary<int, int> levels, IBlessingWeightModifierRule? rule, bool checkCanPay)
    {
        var offered = blessings.FindAll(item => item.blessing.CanPurchase(levels.GetValueOrDefault(item.blessing.internalId), checkCanPay));
        foreach (var item in offered) item.CurrentWeight = rule?.ModifyWeight(item.blessing, item.weight) ?? item.weight;
        return new BlessingWeightList { blessings = offered.FindAll(item => item.CurrentWeight != 0) };
    }

    /// <summary>Two that can be paid for, and one that may be a dream. Who can pay for none still has three to choose from: a sponsor may help.</summary>
    /// <param name="seen">What was offered before, the latest last; none of it comes again as long as there are others, and then what was seen first.</param>
    public List<int> DrawOffer(IReadOnlyDictionary<int, int> levels, IBlessingWeightModifierRule? rule, IReadOnlyList<int> seen)
    {
        var all = GetSublistWithOnlyPurchasableItems(levels, rule, checkCanPay: false);
        var affordable = GetSublistWithOnlyPurchasableItems(levels, rule, checkCanPay: true);
        if (affordable.blessings.Count == 0) affordable = all;
        List<int> offer = [];
        for (var i = 0; i < 3; i++)
        {
            var pool = i < 2 ? affordable : all;
            if (pool.blessings.Count == 0) continue;
            BlessingData? drawn = null;
            // Those that are too dear are others, too: a sponsor pays what is missing.
            for (var forgotten = 0; drawn is null && forgotten <= seen.Count; forgotten++) drawn = DrawOther(pool, forgotten) ?? DrawOther(all, forgotten);
            if (drawn is null) continue;
            offer.Add(drawn.internalId);
            all.RemoveItem(drawn);
            affordable.RemoveItem(drawn);
        }
        return offer;

        BlessingData? DrawOther(BlessingWeightList pool, int forgotten) =>
            new BlessingWeightList { blessings = pool.blessings.FindAll(item => !seen.Skip(forgotten).Contains(item.blessing.internalId)) }.GetRandomBlessing(limitToTag: false, "");
    }

    /// <summary>A weighted draw, on request only among the blessings for one unit.</summary>
    public BlessingData? GetRandomBlessing(bool limitToTag, string tag)
    {
        var offered = limitToTag ? blessings.FindAll(item => item.blessing.targetUnit == tag) : blessings;
        var rest = RandomHelper.GetNextSingle() * offered.Sum(item => item.CurrentWeight);
        return offered.Find(item => (rest -= item.CurrentWeight) <= 0)?.blessing;
    }
}
