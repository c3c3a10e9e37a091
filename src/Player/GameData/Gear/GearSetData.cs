namespace TinAndThread;

/// <summary>The gear of a unit, tier by tier.</summary>
public sealed class GearSetData : RegistryDataObject
{
    /// <summary>The slots of a tier. Slot n takes its level from slot n of the tier record, whatever their types.</summary>
    public sealed class PerTier
    {
        public GearTierData tier = null!;
        public List<Slot> slots = [];

        public int ID => tier.internalId;
    }

    public sealed class Slot
    {
        public SlotType type;
        public GearData? gear;

        public int ID => gear?.internalId ?? -1;
    }

    public sealed class SlotConfig(GearData? gear, int requiredLvl)
    {
        public readonly GearData? gear = gear;
        public readonly int requiredLvl = requiredLvl;
    }

    /// <summary>One tier, looked up by slot.</summary>
    public sealed class TierConfig
    {
        public readonly Dictionary<SlotType, SlotConfig> slots = [];
        public readonly List<Cost> costs;

        internal TierConfig(PerTier tier)
        {
            costs = tier.tier.costToNext;
            for (var i = 0; i < tier.slots.Count; i++)
                slots.Add(tier.slots[i].type, new SlotConfig(tier.slots[i].gear, tier.tier.GetRequiredLevel(i)));
        }

        public SlotConfig? this[SlotType slot] => slots.GetValueOrDefault(slot);

        public bool Contains(GearData gear) => ReferenceEquals(this[gear.slotType]?.gear, gear);

        public (int Attack, int Health) ComputeStats() =>
            (slots.Values.Sum(slot => slot.gear?.atkBonus ?? 0), slots.Values.Sum(slot => slot.gear?.hpBonus ?? 0));
    }

    public List<PerTier> gears = [];

    public int Count => gears.Count;
    public TierConfig this[int tier] => new(gears[tier]);
}
