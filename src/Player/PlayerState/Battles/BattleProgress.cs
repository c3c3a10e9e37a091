namespace TinAndThread;

/// <summary>How far the player is in one mode; worked out anew in every run.</summary>
public class BattleProgress
{
    public int type;

    /// <summary>The battle that the map shows first.</summary>
    public BattleData? bestBattle;
    public BattleData? firstUnfinishedBattle;
    public int count = 1;

    /// <summary>In a loop: the battle to win next, and how often it was won.</summary>
    public BattleData? battleWithLessVictoryThanPrevious;
    public int battleWithLessVictoryThanPreviousCount;
    public int totalBattleCount;

    public int GetRegionId() => bestBattle?.regionDataId ?? -1;
    public int GetBattleId() => bestBattle?.internalId ?? -1;
}

public sealed class StoryProgress : BattleProgress
{
    /// <summary>The next boss; -1 when there is none, 0 when those of the region are beaten.</summary>
    public int bossBattleId;
}

public sealed class MirrorProgress : BattleProgress;
public sealed class MagicBeanProgress : BattleProgress;
public sealed class FarmingProgress : BattleProgress;
public sealed class SpecialProgress : BattleProgress;
public sealed class FactionTowerProgress : BattleProgress;
