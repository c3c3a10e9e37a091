namespace BattleLib;

/// <summary>The side that a skill or an action of an AI aims at.</summary>
public enum UnitActionTargetSide
{
    Opponent = 0,
    Self = 1,
    Both = 2,

    /// <summary>Decided by the kind of the skill: the own side for the second action skill, else the opponent.</summary>
    ActionDefault = 3,
}
