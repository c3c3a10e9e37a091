namespace TinAndThread;

/// <summary>A unit that the player owns, as it is saved.</summary>
public class AccountPlayerUnit
{
    /// <summary>The number of the playable unit.</summary>
    public int id;
    public int starLevel;
    public int level;
    public int tier;
    public List<SlotType> equippedSlots = [];
    public int battleCount;

    public AccountPlayerUnit() { }

    public AccountPlayerUnit(int id, int starLevel, int level, int tier, IEnumerable<SlotType> equippedSlots)
    {
        (this.id, this.starLevel, this.level, this.tier) = (id, starLevel, level, tier);
        this.equippedSlots.AddRange(equippedSlots);
    }
}
