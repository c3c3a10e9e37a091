namespace BattleLib;

public enum LinkedSkillType
{
    Assist = 0,

    /// <summary>Counters and every other reaction.</summary>
    Counter = 1,
    ActionPrevented = 2,
}
