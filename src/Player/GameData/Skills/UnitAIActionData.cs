using BattleLib;

namespace TinAndThread;

public enum UnitAIActionTarget
{
    Random, Position1, Position2, Position3, Position4, Self, HighestMaxHp, LowestMaxHp, HighestCurrentHp, LowestCurrentHp, HighestAtk, LowestAtk,
    InOrder, FirstDeadUnit, FirstDeadOrFreeSlot, MostHurt, RandomOther,
}

public enum UnitAIConditionType { HpAbove, HpBelow, AfterXTurns, EveryXTurns, Random, UltimateGaugeFull, Never, FriendHpBelow }

public sealed class UnitAIConditionData
{
    public UnitAIConditionType conditionType;

    /// <summary>Percent or turns, as the condition needs.</summary>
    public int parameter;

    public override string ToString() => $"{conditionType} {parameter}";
}

/// <summary>One action of an AI: what it does, to whom, and when it may.</summary>
public sealed class UnitAIActionData
{
    /// <summary>All must hold.</summary>
    public List<UnitAIConditionData> conditions = [];

    /// <summary>Plays in a battle; negative is without end.</summary>
    public int launchLimitations = -1;

    /// <summary>Plays in a turn; 0 or less is without end.</summary>
    public int perTurnLimitations = -1;
    public UnitAIActionType action;

    /// <summary>Instead of the unit's own skill.</summary>
    public SkillData? skill;
    public UnitActionTargetSide targetSide = UnitActionTargetSide.ActionDefault;
    public UnitAIActionTarget target;
    public LineTypeTarget lineType;
    public UnitCustomAnimation customAnimation;
}
