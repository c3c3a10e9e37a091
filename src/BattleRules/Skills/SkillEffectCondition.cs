namespace BattleLib;

public sealed class SkillEffectCondition
{
    public SkillEffectConditionType conditionType = SkillEffectConditionType.effectTargetHasEffect;

    /// <summary>A mask, an effect type, a percentage or a count, as the kind wants it.</summary>
    public int conditionValue;

    /// <summary>Read by the game-mode condition only; -1 is any.</summary>
    public int teamPos = -1;
}
