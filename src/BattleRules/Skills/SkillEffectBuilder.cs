/*
 * Maps the type of a SkillEffectData to a new effect object, in one switch with no state between
 * calls. SkillUse.Land calls Build after an effect has won its roll, with the reached slot as the
 * target, and then either attaches the effect to the unit or applies it at once. Building has to
 * come first because Land puts questions to the built object, such as whether it can be launched
 * on an empty slot. A new effect type needs an arm here: without one it is still rolled, but then
 * ends without any result.
 */
namespace BattleLib;

/// <summary>Turns the description of an effect into the effect of the right kind.</summary>
public static class SkillEffectBuilder
{
    /// <summary>Null for the types that are out of use.</summary>
    public static SkillEffect? Build(SkillEffectData skillEffectData, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
    {
        // Short names for the switch below. The data is the shared description itself, not a copy,
        // so the arms hand the same object to each effect built from it. The origin is baseSender
        // passed on unchanged and may be null. Sender and target go in as slots rather than units,
        // and the target slot may be empty at this point: Land checks CanBeLaunchOnEmptySlot only
        // after the effect has been built.
        var (data, origin) = (skillEffectData, baseSender);
        // Type and class do not pair off one to one. Resurrect builds the same class as Heal, and
        // Burn the same as Poison, so only the data tells them apart. The plain stat modifiers
        // share SkillEffectBasicStatModifier and differ in the last argument: SpeedModifier passes
        // Stats.Speed, UltraGaugeModifier passes Stats.UltaModifier. Some names diverge too, as
        // with UltimateGaugeBuffOnUnitCount, which builds SkillEffectGaugeBuffOnUnitCount, so look
        // a class up by its arm and not by its name. On null, Land returns at once: no result is
        // recorded, no energy given and no counter checked.
        return data.type switch
        {
            SkillEffectType.Damage => new SkillEffectDamage(data, sender, target, origin),
            SkillEffectType.Heal => new SkillEffectHeal(data, sender, target, origin),
            SkillEffectType.AttackModifier => new SkillEffectBasicStatModifier(data, sender, target, origin, Stats.Attack),
            SkillEffectType.Regen => new SkillEffectRegen(data, sender, target, origin),
            SkillEffectType.Poison => new SkillEffectPoison(data, sender, target, origin),
            SkillEffectType.Resurrect => new SkillEffectHeal(data, sender, target, origin),
            SkillEffectType.Taunt => new SkillEffectTaunt(data, sender, target, origin),
            SkillEffectType.Shield => new SkillEffectShield(data, sender, target, origin),
            SkillEffectType.Drain => new SkillEffectDrain(data, sender, target, origin),
            SkillEffectType.Bomb => new SkillEffectBomb(data, sender, target, origin),
            SkillEffectType.HpBuff => new SkillEffectHp(data, sender, target, origin),
            SkillEffectType.Energize => new SkillEffectEnergize(data, sender, target, origin),
            SkillEffectType.Stun => new SkillEffectStun(data, sender, target, origin),
            SkillEffectType.ReceivedDamageModifier => new SkillEffectReceivedDamageModifier(data, sender, target, origin),
            SkillEffectType.Assist => new SkillEffectAssist(data, sender, target, origin),
            SkillEffectType.LockActions => new SkillEffectLockActions(data, sender, target, origin),
            SkillEffectType.CategoryChanceModifier => new SkillEffectCategoryChanceModifier(data, sender, target, origin),
            SkillEffectType.CategoryResistanceModifier => new SkillEffectCategoryResistanceModifier(data, sender, target, origin),
            SkillEffectType.EffectTypeChanceModifier => new SkillEffectTypeChanceModifier(data, sender, target, origin),
            SkillEffectType.EffectTypeResistanceModifier => new SkillEffectTypeResistanceModifier(data, sender, target, origin),
            SkillEffectType.Undying => new SkillEffectUndying(data, sender, target, origin),
            SkillEffectType.DispelCategory => new SkillEffectDispelCategory(data, sender, target, origin),
            SkillEffectType.DispelType => new SkillEffectDispelType(data, sender, target, origin),
            SkillEffectType.Counter => new SkillEffectCounter(data, sender, target, origin),
            SkillEffectType.CounterEffectType => new SkillEffectCounterEffectType(data, sender, target, origin),
            SkillEffectType.AddEffects => new SkillEffectAddEffects(data, sender, target, origin),
            SkillEffectType.Polymorph => new SkillEffectPolymorph(data, sender, target, origin),
            SkillEffectType.GrowingPassive => new SkillEffectGrowingPassive(data, sender, target, origin),
            SkillEffectType.PreventTargeting => new SkillEffectPreventTargeting(data, sender, target, origin),
            SkillEffectType.ForcedAI => new SkillEffectForcedAI(data, sender, target, origin),
            SkillEffectType.ReactionOnCondition => new SkillEffectConditionalReaction(data, sender, target, origin),
            SkillEffectType.InflictedDamageModifier => new SkillEffectInflictedDamageModifier(data, sender, target, origin),
            SkillEffectType.LaunchSkillOnAllyDeath => new SkillEffectLaunchSkillOnAllyDeath(data, sender, target, origin),
            SkillEffectType.StatBoostOnAllyCount => new SkillEffectStatBoostOnAllyCount(data, sender, target, origin),
            SkillEffectType.ReceivedHealModifier => new SkillEffectReceivedHealModifier(data, sender, target, origin),
            SkillEffectType.LaunchSkillOnEnemyDeath => new SkillEffectLaunchSkillOnEnemyDeath(data, sender, target, origin),
            SkillEffectType.ReverseTaunt => new SkillEffectReverseTaunt(data, sender, target, origin),
            SkillEffectType.Burn => new SkillEffectPoison(data, sender, target, origin),
            SkillEffectType.GaugeModifier => new SkillEffectGaugeModifier(data, sender, target, origin),
            SkillEffectType.GaugeBuff => new SkillEffectGaugeBuff(data, sender, target, origin),
            SkillEffectType.DodgeAll => new SkillEffectDodgeAll(data, sender, target, origin),
            SkillEffectType.Fear => new SkillEffectFear(data, sender, target, origin),
            SkillEffectType.Steal => new SkillEffectSteal(data, sender, target, origin),
            SkillEffectType.Invocation => new SkillEffectInvocation(data, sender, target, origin),
            SkillEffectType.Freeze => new SkillEffectFreeze(data, sender, target, origin),
            SkillEffectType.StatChangeOnUnitCount => new SkillEffectStatChangeOnUnitCount(data, sender, target, origin),
            SkillEffectType.StatChangeOnBlessingBattleCount => new SkillEffectStatChangeOnBlessingBattleCount(data, sender, target, origin),
            SkillEffectType.StatChangeOnBlessingRarityCount => new SkillEffectStatChangeOnBlessingRarityCount(data, sender, target, origin),
            SkillEffectType.ReceivedDamageModifierOnCurrentEnemyCount => new SkillEffectReceivedDamageModifierOnCurrentEnemyCount(data, sender, target, origin),
            SkillEffectType.UltimateGaugeBuffOnUnitCount => new SkillEffectGaugeBuffOnUnitCount(data, sender, target, origin),
            SkillEffectType.ReceivedDamageModifierOnCurrentOnUnitCount => new SkillEffectReceivedDamageModifierOnUnitCount(data, sender, target, origin),
            SkillEffectType.CategoryChanceModifierOnUnitCount => new SkillEffectCategoryChangeModifierOnUnitCount(data, sender, target, origin),
            SkillEffectType.InflictedDamageModifierOnUnitCount => new SkillEffectInflictedDamageOnUnitCount(data, sender, target, origin),
            SkillEffectType.EffectTypeResistanceModifierOnUnitCount => new SkillEffectTypeResistanceModifierOnUnitCount(data, sender, target, origin),
            SkillEffectType.CritRateModifier => new SkillEffectBasicStatModifier(data, sender, target, origin, Stats.CritRate),
            SkillEffectType.CritDamageModifier => new SkillEffectBasicStatModifier(data, sender, target, origin, Stats.CritDamage),
            SkillEffectType.StaminaModifier => new SkillEffectBasicStatModifier(data, sender, target, origin, Stats.Stamina),
            SkillEffectType.SpeedModifier => new SkillEffectBasicStatModifier(data, sender, target, origin, Stats.Speed),
            SkillEffectType.UltraGaugeModifier => new SkillEffectBasicStatModifier(data, sender, target, origin, Stats.UltaModifier),
            _ => null,
        };
    }
}
