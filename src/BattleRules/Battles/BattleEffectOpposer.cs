namespace BattleLib;

/// <summary>One effect type that opposes another, and how often it prevents it.</summary>
public sealed class BattleEffectOpposer
{
    public SkillEffectType skillEffectType;
    public SkillEffectType oppositeEffect;
    public float percentToPreventEffect = 100;
}
