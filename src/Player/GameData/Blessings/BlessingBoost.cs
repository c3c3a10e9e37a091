namespace TinAndThread;

/// <summary>More of an item while a blessing lasts.</summary>
public sealed class BlessingBoost
{
    public ItemData itemData = null!;

    /// <summary>0.2 is a fifth more.</summary>
    public float multiplier;

    /// <summary>Percent.</summary>
    public int addChance;
    public int addOnStart;
    public int addOnDeath;
}
