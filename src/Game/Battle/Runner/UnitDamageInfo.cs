using BattleLib;

namespace TinAndThread;

/// <summary>One amount that a unit view shows.</summary>
public sealed class UnitDamageInfo(SkillEffectType skillEffectType, float damage, UnitDamageInfo.DamageStrength strength, bool isCritical,
    SkillEffectFlags skillEffectFlags, bool isLastHit, SkillType? skillType, BattleLib.Unit? sender)
{
    public enum DamageStrength { SMALL, STRONG }

    /// <summary>Damage or heal.</summary>
    public float damage = damage;

    /// <summary>The hit points that it has really cost, where the rules tell: a shield or a protection may be over by the time the blow is seen.</summary>
    public float? loss;
    public SkillEffectType skillEffectType = skillEffectType;
    public DamageStrength strength = strength;
    public bool isCritical = isCritical;

    /// <summary>The last one of a sequence.</summary>
    public bool isLastHit = isLastHit;
    public SkillEffectFlags skillEffectFlags = skillEffectFlags;
    public SkillType? skillType = skillType;
    public BattleLib.Unit? sender = sender;

    /// <summary>The rules count in whole hit points.</summary>
    public static float LossOf(SkillEffectResult result) => -MathF.Truncate(result.targetHPChange);
}
