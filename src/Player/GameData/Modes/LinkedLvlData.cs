namespace TinAndThread;

/// <summary>What the slots for linked levels cost.</summary>
public sealed class LinkedLvlData : DataSingleton<LinkedLvlData>
{
    public sealed class SlotCost
    {
        public int id;
        public List<Cost> costs = [];

        /// <summary>The price in hard currency for those who cannot pay the other.</summary>
        public List<Cost> hardCosts = [];
    }

    public List<SlotCost> slots = [];
    public List<Cost> refreshCost = [];

    public IReadOnlyList<SlotCost> Slots => slots;
    public IReadOnlyList<Cost> RefreshCost => refreshCost;
}
