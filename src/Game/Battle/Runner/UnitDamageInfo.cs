using BattleLib;

namespace TinAndThread;

/// <summary>One amount that a unit view shows.</summary>
public sealed class UnitDamageInfo(SkillEffectType skillEffectType, float damage, UnitDamageInfo.DamageStrength strength, bool isCritical,
    SkillEffectFlags skillEffectFlags, bool isLastHit, SkillType? skillType, BattleLib.Unit? sender)
{
    public enum DamageStrength { SMALL, STRONG }

    /// <summary>Damage or heal.</summary>
    public float damage = damage;

    /// <summary>The hit points that it has really given, or cost when negative: a shield or a protection may be over by the time a blow is seen.</summary>
    public required float hpChange;
    public SkillEffectType skillEffectType = skillEffectType;
    public DamageStrength strength = strength;
    public bool isCritical = isCritical;

    /// <summary>The last one of a sequence.</summary>
    public bool isLastHit = isLastHit;
    public SkillEffectFlags skillEffectFlags = skillEffectFlags;
    public SkillType? skillType = skillType;
    public BattleLib.Unit? sender = sender;

    public static UnitDamageInfo Of(SkillEffectResult result, SkillType? skillType) =>
        new(result.source.skillEffectData.type, result.value, DamageStrength.SMALL, result.isCrit, result.source.skillEffectData.flags, true, skillType, result.source.senderSlot?.unit) { hpChange = result.targetHPChange };

    /// <summary>What comes back to the one who struck.</summary>
    public static UnitDamageInfo DrainedBy(SkillEffectResult result, SkillType? skillType) =>
        new(SkillEffectType.Heal, result.secondaryValue, DamageStrength.SMALL, false, 0, true, skillType, result.source.senderSlot?.unit) { hpChange = result.sourceHPChange };
}
