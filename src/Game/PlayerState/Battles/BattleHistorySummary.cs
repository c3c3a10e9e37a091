namespace TinAndThread;

/// <summary>How often and how well a battle was won.</summary>
public partial class BattleHistorySummary
{
    /// <summary>A <see cref="BattleModeEnum"/>.</summary>
    public int type;
    public int count;
    public int star;
}
