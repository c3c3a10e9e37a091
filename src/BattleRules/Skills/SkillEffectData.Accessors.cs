/*
 * Gives the other rules access to an effect description through flag tests, plain getters and
 * setters. They work on the live object, without copies or range checks. As a skill, its clones
 * and the effects built from it share one description, a setter called on behalf of one of them
 * changes what the others read.
 */
namespace BattleLib;

public sealed partial class SkillEffectData
{
    public bool BypassChanceModifier() => Has(SkillEffectFlags.BypassChanceModifier);
    public bool BypassResistanceModifier() => Has(SkillEffectFlags.BypassResistanceModifier);
    public bool IsIgnoringMitigations() => Has(SkillEffectFlags.IgnoreMitigations);
    public bool KeepAfterDeath() => Has(SkillEffectFlags.KeepAfterDeath);
    public bool BypassUndying() => Has(SkillEffectFlags.BypassUndying);
    public bool FollowIncapacitatedRules() => Has(SkillEffectFlags.FollowIncapacitatedRules);
    public bool IsStackable() => Has(SkillEffectFlags.Stackable);
    public bool DoesNeutralDamage() => Has(SkillEffectFlags.NeutralDamage);
    public bool IgnoreCounter() => Has(SkillEffectFlags.IgnoreCounter);
    public bool CannotByPass() => Has(SkillEffectFlags.CannotByPass);
    /// <summary>
    /// A blessing answers true whatever its flags say, as in CannotCopy and CannotSteal below.
    /// ForceAsBlessing therefore switches on all three protections without touching the flags.
    /// </summary>
    public bool CannotDispel() => isBlessing || Has(SkillEffectFlags.CannotDispel);
    public bool CannotCopy() => isBlessing || Has(SkillEffectFlags.CannotCopy);
    public bool CannotSteal() => isBlessing || Has(SkillEffectFlags.CannotSteal);
    /// <summary>
    /// True when the flags share a bit with the argument. Flags of 20 (16 + 4) pass for
    /// IgnoreMitigations, as 20 &amp; 16 = 16, and fail for CannotCopy, as 20 &amp; 8 = 0.
    /// </summary>
    bool Has(SkillEffectFlags flag) => (flags & flag) != 0;

    public SkillEffectCategory GetCategory() => category;
    /// <summary>
    /// Gives the target kind only; the overload that takes slots works out which slots the kind
    /// reaches.
    /// </summary>
    public SkillEffectTarget GetTarget() => target;
    public LineTypeTarget GetLineTypeTarget() => lineType;
    public SkillEffectType GetEffectType() => type;
    public float GetHardValue() => hardValue;
    public float GetDynamicValue() => dynamicValue;
    public Stats GetDynamicStat() => dynamicStat;
    public Source GetDynamicSource() => dynamicSource;
    public float GetSecondaryValue() => secondaryValue;
    public int GetDuration() => duration;
    public bool GetBoolValue() => boolValue;
    public SkillEffectFlags GetFlags() => flags;
    public Skill? GetLinkedSkill() => linkedSkill;
    public Blessing? GetParentBlessing() => parentBlessing;
    public bool IsPassive() => isPassive;
    public bool IsBlessing() => isBlessing;
    public bool CanBeUseOnlyOnTime() => canBeUseOnlyOneTime;
    public bool IsAlreadyUsed() => isAlreadyUse;

    public int GetProbability() => probabilty;
    /// <summary>
    /// Not clamped to 0 to 100. SkillUse.Reach reads it afresh as the base chance of each roll, so
    /// a change counts from the next roll on.
    /// </summary>
    public void SetProbability(int percent) => probabilty = percent;
    public object? GetClientRef() => clientRef;
    public void SetClientRef(object? reference) => clientRef = reference;
    public UnitConfig? GetLinkedUnitConfig() => linkedUnitConfig;
    public void SetLinkedUnit(UnitConfig? config) => linkedUnitConfig = config;
    public UnitAI? GetLinkedUnitAI() => linkedUnitAI;
    public void SetLinkedUnitAI(UnitAI? ai) => linkedUnitAI = ai;
    public bool GetRemoveWhenSourceLeaveBattle() => removeWhenSourceLeaveBattle;
    public void SetRemoveWhenSourceLeaveBattle(bool value) => removeWhenSourceLeaveBattle = value;
    public bool GetReapplyOnNewOpponentWave() => reapplyOnNewOpponentWave;
    public void SetReapplyOnNewOpponentWave(bool value) => reapplyOnNewOpponentWave = value;
    public bool GetRestartOnRespawn() => restartOnRespawn;
    public void SetRestartOnRespawn(bool value) => restartOnRespawn = value;

    /// <summary>
    /// Null and an empty list both mean that there is nothing to meet. The list is kept by
    /// reference, so later changes to it count as well.
    /// </summary>
    public void SetStartConditions(List<SkillEffectCondition>? conditions) => startConditions = conditions;
    public void SetTriggerConditions(List<SkillEffectCondition>? conditions) => triggerConditions = conditions;
    public void ChangeHardValue(float value) => hardValue = value;
    public void ChangeDynamicValue(float value) => dynamicValue = value;
    public void ChangeSecondaryValue(float value) => secondaryValue = value;
}
