using BattleLib;

namespace TinAndThread;

/// <summary>One amount that a unit view shows.</summary>
public sealed class UnitDamageInfo(SkillEffectType skillEffectType, float damage, UnitDamageInfo.DamageStrength strength, bool isCritical,
    SkillEffectFlags skillEffectFlags, bool isLastHit, SkillType? skillType, BattleLib.Unit? sender)
{
    public enum DamageStrength { SMALL, STRONG }

    /// <summary>Damage or heal.</summary>
    public float damage = damage;
    public SkillEffectType skillEffectType = skillEffectType;
    public DamageStrength strength = strength;
    public bool isCritical = isCritical;

    /// <summary>The last one of a sequence.</summary>
    public bool isLastHit = isLastHit;
    public SkillEffectFlags skillEffectFlags = skillEffectFlags;
    public SkillType? skillType = skillType;
    public BattleLib.Unit? sender = sender;
}
