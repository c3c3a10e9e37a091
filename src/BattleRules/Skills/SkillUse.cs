/*
 * Computes what one use of a skill does and gathers it in the SkillResult passed in. Reach handles
 * one effect on one slot: it filters, rolls, then lands the effect or records why it failed.
 * CheckCountersOnSide belongs after the Reach calls, since it walks the units they noted and the
 * results they recorded. The list of targeted units is never cleared, so each use needs its own
 * instance.
 */
namespace BattleLib;

/// <summary>One use of a skill while it is being computed. The order of the rolls is part of the rules.</summary>
sealed class SkillUse(Skill skill, SkillResult result, UnitSlot sender, UnitSlot target, bool ignoreCounters, UnitSlot? baseSender)
{
    readonly List<Unit> targetedUnits = [];

    /// <summary>Rolls one effect against one slot and records what comes of it.</summary>
    public void Reach(UnitSlot slot, SkillEffectData data)
    {
        var unit = slot.unit;
        if (unit is not null)
        {
            // Comes before the filter, so a unit that the effect cannot reach is still told that
            // it was targeted.
            NoteTargeted(unit);
            if (!CanReach(unit, data)) return;
        }

        var launcher = sender.unit!;
        float baseChance = data.probabilty;
        var launchedChance = data.BypassChanceModifier() ? baseChance : launcher.ApplyInflictedEffectProcChanceModifier(data, baseChance);
        var finalChance = unit is null || data.BypassResistanceModifier() ? launchedChance : unit.ApplyReceivedEffectProcResistance(data, launchedChance);
        // Drawn even when the final chance is 0 or 100, so that modifiers do not change how many
        // rolls a use takes.
        var roll = RandomHelper.GetNextDeterministic(100);

        // One roll is held against two chances. If modifiers bring 80 down to 50, a roll that 80
        // beats but 50 does not is recorded as a failure; one that 80 does not beat either is a
        // plain miss and leaves no result.
        if (Chance.Beats(finalChance, roll)) Land(slot, unit, data);
        else if (Chance.Beats(baseChance, roll)) RecordFailure(slot, unit, data, baseChance, launchedChance, roll);
    }

    void NoteTargeted(Unit unit)
    {
        if (targetedUnits.Contains(unit)) return;
        targetedUnits.Add(unit);
        unit.OnUnitTargeted(sender);
    }

    bool CanReach(Unit unit, SkillEffectData data)
    {
        // Checked anew for each effect, so a unit killed by an earlier effect of this use is out
        // of reach for the later ones, except these two types.
        var isForDead = data.type is SkillEffectType.Resurrect or SkillEffectType.Invocation;
        return unit.IsDead() == isForDead
            && !(unit.IsSummon() && skill.IsPassive() && !skill.applyOnSummonUnit)
            && !(unit.IsOwned() && skill.IsFlagSet(Skill.SkillInfoFlags.CannotTargetOwnedUnit))
            && !(unit.IsMercenary() && skill.IsFlagSet(Skill.SkillInfoFlags.CannotTargetMercenary))
            && data.IsStartConditionValidated(sender.unit, unit, target.unit);
    }

    void Land(UnitSlot slot, Unit? unit, SkillEffectData data)
    {
        if (SkillEffectBuilder.Build(data, sender, slot, baseSender) is not { } effect) return;
        if (unit is null && !effect.CanBeLaunchOnEmptySlot()) return;

        // An empty slot has no unit to attach to, so there the effect is applied at once whatever
        // its duration.
        var effectResult = unit is not null && data.duration > 0 ? unit.AttachSkillEffect(effect) : effect.Apply(slot);
        // Has to follow the application, because GiveEnergy looks at whether the unit is dead now,
        // and to precede the null check, so that a hit without a result still gives energy.
        if (unit is not null && SkillEffect.IsDirectDamage(data.type)) GiveEnergy(unit);
        if (effectResult is null) return;

        Record(slot, effectResult);
        if (unit is not null && !ignoreCounters && !data.IgnoreCounter() && unit.CheckCounterOnEffectType(sender, data.type) is { } counters)
            effectResult.linkedSkillResults.AddRange(counters);
        // Runs after the counters were added, so that they reach the result of the use along with
        // the skills that the effect launched itself.
        result.linkedSkillResults.AddRange(effectResult.linkedSkillResults);
        effectResult.removedSkillEffects.AddRange(effect.RemoveEffectsIncompatible());
    }

    /// <summary>A kill feeds the gauge of the sender; a hit feeds that of the target, once per use.</summary>
    void GiveEnergy(Unit unit)
    {
        var battle = sender.player.battle;
        var launcher = sender.unit!;
        if (unit.IsDead())
        {
            // Adds up over the kills of one use: with 20 energy per death and a multiplier of 1.5,
            // the first kill stores 30 and the second makes it 60.
            result.energyUnitOnKill[launcher] =
                result.energyUnitOnKill.GetValueOrDefault(launcher) + battle.ultimateEnergyOnDeath * launcher.ultimateEnergyMultiplier;
            launcher.AddUltimateSkillEnergy(battle.ultimateEnergyOnDeath);
        }
        else if (result.energyUnitOnHit.TryAdd(unit, battle.ultimateEnergyOnHit * unit.ultimateEnergyMultiplier))
        {
            unit.AddUltimateSkillEnergy(battle.ultimateEnergyOnHit);
        }
    }

    /// <summary>The effect would have landed but for the modifiers: names the one to blame.</summary>
    void RecordFailure(UnitSlot slot, Unit? unit, SkillEffectData data, float baseChance, float launchedChance, int roll)
    {
        SkillFailureEffect failure;
        // The final chance has already lost to this roll. If the launched chance loses too, the
        // modifiers of the sender are to blame; if it wins, the resistance of the target made the
        // difference.
        if (!Chance.Beats(launchedChance, roll))
            failure = new(sender.unit!.GetInflictedEffectCausingFailure(data, baseChance, roll), sender, data, sender, slot, false);
        else if (unit is not null)
            failure = new(unit.GetReceivedEffectCausingFailure(data, launchedChance, roll), slot, data, sender, slot,
                unit.FailureCausingByResistance(data, launchedChance));
        else
            failure = new(null, null, data, sender, slot, false);
        Record(slot, failure.Apply(slot));
    }

    void Record(UnitSlot slot, SkillEffectResult effectResult)
    {
        // Keeps one entry per slot, in which results and failures stand in the order they came.
        foreach (var known in result.unitEffects)
            if (known.unitSlot == slot)
            {
                known.skillEffectResults.Add(effectResult);
                return;
            }
        result.unitEffects.Add(new(slot) { skillEffectResults = { effectResult } });
    }

    /// <summary>Each unit that was targeted may answer the skill as a whole, unless it is stunned or frozen.</summary>
    public void CheckCountersOnSide()
    {
        var side = skill.GetSkillTargetSideNoDefault();
        foreach (var unit in targetedUnits)
        {
            // A unit without a recorded result, for instance because each effect missed outright,
            // does not answer. A recorded failure is enough to let it.
            if (FindEffectOn(unit) is not { } unitEffect || Skill.IsAfflicted(unit)) continue;
            if (unit.CheckCounterOnSkillSide(sender, side, unitEffect.skillEffectResults) is { } counters)
                result.linkedSkillResults.AddRange(counters);
        }
    }

    UnitEffect? FindEffectOn(Unit unit)
    {
        // Compares with the unit that stands in the slot now, not with the one that stood there
        // when the result was recorded.
        foreach (var unitEffect in result.unitEffects)
            if (unitEffect.unitSlot.unit == unit)
                return unitEffect;
        return null;
    }
}
