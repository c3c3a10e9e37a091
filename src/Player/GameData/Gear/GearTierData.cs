namespace TinAndThread;

/// <summary>One tier of gear: the unit level that each slot asks for, and the price of the next tier.</summary>
public sealed class GearTierData : RegistryDataObject
{
    public sealed class Slot
    {
        public SlotType type;
        public int requiredLvl;

        public Slot() { }
        public Slot(SlotType type, int requiredLvl) => (this.type, this.requiredLvl) = (type, requiredLvl);
    }

    public List<Slot> slots = [];
    public List<Cost> costToNext = [];

    public List<Cost> Costs => costToNext;
    public int GetRequiredLevel(int slotId) => slots[slotId].requiredLvl;

    public void Display() =>
        Log.Error($"TierID {AssetName} Costs {string.Concat(costToNext.Select(cost => $"{cost.quantity} x {cost.item.nameLoca};"))}");
}
