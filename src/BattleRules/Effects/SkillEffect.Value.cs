namespace BattleLib;

/// <summary>The value of an effect, and what the kinds share to act with it.</summary>
public abstract partial class SkillEffect
{
    protected const SkillEffectFlags Untouched = SkillEffectFlags.IgnoreMitigations | SkillEffectFlags.BypassUndying;

    public static bool IsDirectDamage(SkillEffectType type) => type is SkillEffectType.Damage or SkillEffectType.Drain;

    /// <summary>Draws the critical roll when the kind can be critical.</summary>
    public void ComputeFinalValue()
    {
        var data = skillEffectData;
        var sender = senderSlot.unit;
        var target = Bearer;
        finalValue = data.hardValue + GetDynamicValue(data.dynamicSource == Source.Sender ? sender : target);
        finalValueHasCrit = false;
        if (sender is null || target is null) return;

        if (useElementalForFinalValue && !data.DoesNeutralDamage())
            finalValue *= sender.GetElementalModifier(target);
        if (!canCrit) return;

        var stats = sender.GetTotalStats();
        finalValueHasCrit = Chance.Beats(stats.critRate, RandomHelper.GetNextDeterministic(100));
        if (finalValueHasCrit) finalValue *= 1 + stats.critDamage / 100;
    }

    public float GetDynamicValue(Unit? source)
    {
        if (source is null || skillEffectData.dynamicValue == 0) return 0;
        return skillEffectData.dynamicValue * skillEffectData.dynamicStat switch
        {
            Stats.CurrentHpValue => source.GetCurrentHp(),
            Stats.CurrentHpRatio => HpRatio(source),
            Stats.MissingHpValue => source.GetTotalStats().hp - source.GetCurrentHp(),
            Stats.MissingHpRatio => 1 - HpRatio(source),
            var stat when includeAdditionalStats => source.GetBaseStats()[stat] + source.GetAdditionalStats()[stat],
            var stat => source.GetBaseStats()[stat],
        };
    }

    /// <summary>Changes hit points the way every effect does, and answers the change really made.</summary>
    public static float AddHp(Unit targetToModifyHp, float adder, SkillEffectFlags flags) => targetToModifyHp.AddHp(adder, flags);

    protected static float HpRatio(Unit unit)
    {
        var maximum = unit.GetTotalStats().hp;
        return maximum > 0 ? unit.GetCurrentHp() / maximum : 0;
    }

    protected bool IsTriggered() => skillEffectData.IsTriggerConditionValidated(senderSlot.unit, Bearer);

    /// <summary>Nobody stands in the sender's place. Conditions fail as long as that is so, and the effect does nothing.</summary>
    public bool IsResting => NeedsSender && senderSlot.unit is null;

    /// <summary>False for kinds that ask no conditions once they have landed, or ask them about somebody else.</summary>
    protected virtual bool NeedsSender => true;

    protected SkillEffectResult Report(float value = 0, float secondaryValue = 0) =>
        new(this, remainingTurn) { value = value, secondaryValue = secondaryValue };

    protected bool IsOutlastedBy(SkillEffect newEffect) => remainingTurn < newEffect.remainingTurn;

    /// <summary>Merges with a newer effect: takes over what it brings when asked, and acts again in either case.</summary>
    protected SkillEffectResult Absorb(SkillEffect newEffect, bool takeOver)
    {
        if (takeOver) Override(newEffect);
        return Apply(targetSlot) ?? Report();
    }

    /// <summary>
    /// The maximum hit points are about to change. When they rise, the unit keeps its share of full health;
    /// when they fall, it loses what stands above them.
    /// </summary>
    /// <param name="hpRatio">The share from before the change.</param>
    protected static void FollowMaxHp(SkillEffectResult result, Unit unit, float hpRatio, float change)
    {
        unit.SetAdditionalStatsUpdated();
        result.secondaryValue = change < 0 ? Rounding.Up(-ExcessHp(unit)) : Rounding.Up(hpRatio * change);
        if (result.secondaryValue != 0) result.targetHPChange = AddHp(unit, result.secondaryValue, Untouched);
    }

    /// <summary>The bonus to the maximum hit points has ended: takes what stands above them and tells the end.</summary>
    protected void EndMaxHpBonus()
    {
        var result = new SkillEffectResult(this);
        if (Bearer is { } unit)
        {
            unit.SetAdditionalStatsUpdated();
            var excess = ExcessHp(unit);
            if (excess > 0)
            {
                result.secondaryValue = -excess;
                result.targetHPChange = AddHp(unit, -excess, Untouched);
            }
        }
        SendSkillEffectEnd(result);
    }

    static float ExcessHp(Unit unit) => Math.Max(0, unit.GetCurrentHp() - unit.GetTotalStats().hp);
}
