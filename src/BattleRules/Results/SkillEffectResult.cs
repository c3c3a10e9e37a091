namespace BattleLib;

/// <summary>What one effect did in one slot. The meaning of the two values depends on the kind of the effect.</summary>
public sealed class SkillEffectResult(SkillEffect source, int remainingTurn = 0)
{
    public SkillEffect source = source;
    public float value;
    public float secondaryValue;
    public int remainingTurn = remainingTurn;

    /// <summary>Effects taken off units as a consequence of this one.</summary>
    public List<SkillEffect> removedSkillEffects = [];

    /// <summary>Reactions caused by this one effect.</summary>
    public List<LinkedUnitSkillResult> linkedSkillResults = [];

    /// <summary>Hit points that the sender really gained, or lost when negative.</summary>
    public float sourceHPChange;

    /// <summary>Hit points that the target really gained, or lost when negative.</summary>
    public float targetHPChange;
    public bool isCrit;
}
