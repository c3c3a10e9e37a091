namespace TinAndThread;

/// <summary>Decides when the units on its places act.</summary>
public abstract class Controller : Component
{
    readonly List<SlotSelecter> unitSlotList = [];

    public IReadOnlyList<SlotSelecter> GetUnitList() => unitSlotList;
    public virtual bool IsPlayer() => false;
    public virtual bool IsHuman() => false;

    /// <summary>Nobody here is still busy with the last turn.</summary>
    public virtual bool IsReadyToStartTurn() => unitSlotList.TrueForAll(slot => slot.unitOnSpot.OrNull()?.IsIdleOrDeath() != false);

    public void AddSlot(SlotSelecter slotSelecter)
    {
        if (!unitSlotList.Contains(slotSelecter)) unitSlotList.Add(slotSelecter);
    }

    public void UnPossess(SlotSelecter slotSelecter)
    {
        if (unitSlotList.Remove(slotSelecter)) slotSelecter.unitOnSpot.OrNull()?.SetController(null);
    }

    /// <summary>The units that stand on the field, dead ones included.</summary>
    public IEnumerable<Unit> GetUnits() => unitSlotList.Select(slot => slot.unitOnSpot.OrNull()).OfType<Unit>();
}
