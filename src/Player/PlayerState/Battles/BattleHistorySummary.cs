namespace TinAndThread;

/// <summary>How often and how well a battle was won.</summary>
public class BattleHistorySummary
{
    /// <summary>A <see cref="BattleModeEnum"/>; it tells the reader of a saved record what to make.</summary>
    public int type;
    public int count;
    public int star;

    /// <summary>When it was won first, in ticks; 0 in older saves.</summary>
    public long wonAt;

    public static BattleHistorySummary Of(BattleModeEnum mode) =>
        mode is BattleModeEnum.MIRROR or BattleModeEnum.FARMING or BattleModeEnum.SPECIAL or BattleModeEnum.FACTION_TOWER
            ? new MirrorBattleHistorySummary { type = (int)mode }
            : new BattleHistorySummary { type = (int)mode };
}

/// <summary>For modes in which a battle can be won only so often a day.</summary>
public sealed class MirrorBattleHistorySummary : BattleHistorySummary
{
    public int instantsCount;

    /// <summary>When the day of the count began, in server milliseconds.</summary>
    public long startTime;
    public int dailyCount;

    /// <summary>The units of the last win.</summary>
    public List<int>? team;
}
