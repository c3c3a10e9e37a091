namespace BattleLib;

/// <summary>The list of attached effects, and the questions that the rest of the rules ask it.</summary>
public partial class Unit
{
    SkillEffect[]? copyOfEffects;

    /// <summary>Attaches the effect, or lets one that is there already absorb it; the result names which.</summary>
    public SkillEffectResult? AttachSkillEffect(SkillEffect skillEffect)
    {
        unitStatDirty = true;
        if (!skillEffect.skillEffectData.IsStackable() && TryToMerge(skillEffect) is { } merged) return merged;

        copyOfEffects = null;
        skillEffect.attachedTo = this;
        attachedSkillEffects.Add(skillEffect);
        if (attachedSkillEffects.Count >= 3)
            attachedSkillEffects.Sort(static (a, b) => a.CompareTo(b));
        return skillEffect.Apply(unitSlot!);
    }

    SkillEffectResult? TryToMerge(SkillEffect newEffect)
    {
        for (var i = 0; i < attachedSkillEffects.Count; i++)
        {
            var effect = attachedSkillEffects[i];
            if (effect.skillEffectData.IsStackable() || effect.skillEffectData.isBlessing != newEffect.skillEffectData.isBlessing) continue;
            if (effect.TryToOverride(newEffect) is not { } result) continue;
            effect.SkilllEffectRefresh();
            // Somebody may have read them before it took over the new value.
            unitStatDirty = true;
            return result;
        }
        return null;
    }

    /// <summary>The effect learns of its removal exactly once, whichever way it goes.</summary>
    public void RemoveSkillEffect(SkillEffect skillEffect)
    {
        if (!attachedSkillEffects.Contains(skillEffect)) return;
        skillEffect.OnSkillRemoval();
        copyOfEffects = null;
        attachedSkillEffects.Remove(skillEffect);
        unitStatDirty = true;
    }

    /// <summary>The removal of an effect may change hit points, which asks for another check: it waits for the running one.</summary>
    public void CheckForFinishedSkills()
    {
        if (isCheckForFinishedSkillsRunning)
        {
            requestCheckForFinishedSkillsRestart = true;
            return;
        }

        isCheckForFinishedSkillsRunning = true;
        do
        {
            requestCheckForFinishedSkillsRestart = false;
            for (var i = attachedSkillEffects.Count - 1; i >= 0; i--)
                if (i < attachedSkillEffects.Count && attachedSkillEffects[i].IsFinished())
                    RemoveSkillEffect(attachedSkillEffects[i]);
        }
        while (requestCheckForFinishedSkillsRestart);
        isCheckForFinishedSkillsRunning = false;
    }

    public List<SkillEffect> GetSkillEffects() => attachedSkillEffects;

    public bool HasEffect(SkillEffectType type)
    {
        foreach (var effect in attachedSkillEffects)
            if (effect.skillEffectData.type == type)
                return true;
        return false;
    }

    public void ClearSkillEffects()
    {
        foreach (var effect in attachedSkillEffects)
            effect.ClearUnitSkillEffect();
    }

    public void ClearUnitTargeted() => ClearSkillEffects();

    public void OnUnitTargeted(UnitSlot sourceUnitSlot)
    {
        for (var i = 0; i < attachedSkillEffects.Count; i++)
            attachedSkillEffects[i].OnUnitTargeted(sourceUnitSlot);
    }

    public bool CanBeTargetForSkillsFromSide(UnitActionTargetSide skillSide)
    {
        foreach (var effect in attachedSkillEffects)
            if (effect.PreventTargetingForSide(skillSide))
                return false;
        return true;
    }

    /// <summary>The slot of that player's side that this unit must target. A taunt beats any reverse taunt; of those the last counts.</summary>
    public UnitSlot? GetForcedTargetForPlayerTeam(Player player)
    {
        UnitSlot? focus = null;
        foreach (var effect in attachedSkillEffects)
            switch (effect)
            {
                case SkillEffectTaunt taunt when taunt.GetTaunterUnit() is { } taunter && taunter.player == player:
                    return taunter;
                case SkillEffectReverseTaunt reverseTaunt when reverseTaunt.GetFocusUnit() is { } unit && unit.player == player:
                    focus = unit.unitSlot;
                    break;
            }
        return focus;
    }

    /// <summary>True also when the unit has no such skill.</summary>
    public bool IsSkillLocked(SkillType skillType) => GetSkillFromType(skillType) is null || GetEffectLockingSkill(skillType) is not null;

    public SkillEffect? GetEffectLockingSkill(SkillType skillType)
    {
        if (attachedSkillEffects.Count == 0 || GetSkillFromType(skillType) is not { } skill) return null;
        var side = skill.GetSkillTargetSideNoDefault();
        foreach (var effect in attachedSkillEffects)
            if (effect.PreventSkills(skillType, side))
                return effect;
        return null;
    }

    /// <summary>The effect that keeps the unit from launching the skill now, if any.</summary>
    public SkillEffect? IsSkillLaunchPrevented(Skill skill, Unit? baseTarget)
    {
        foreach (var effect in attachedSkillEffects)
            if (effect.IsSkillLaunchPrevented(skill, baseTarget))
                return effect;
        return null;
    }

    public float ApplyInflictedEffectProcChanceModifier(SkillEffectData skillEffectData, float originalValue)
    {
        var value = originalValue;
        foreach (var effect in attachedSkillEffects)
            value = effect.ApplyInflictedEffectProcChanceModifier(skillEffectData, value, originalValue);
        return value;
    }

    public float ApplyReceivedEffectProcResistance(SkillEffectData skillEffectData, float originalValue)
    {
        var value = originalValue;
        foreach (var effect in attachedSkillEffects)
            value = effect.ApplyReceivedEffectProcResistance(skillEffectData, value, originalValue);
        return value;
    }

    /// <summary>The effect that brought the chance down to the roll.</summary>
    public SkillEffect? GetInflictedEffectCausingFailure(SkillEffectData skillEffectData, float baseValue, float target)
    {
        var value = baseValue;
        foreach (var effect in attachedSkillEffects)
        {
            value = effect.ApplyInflictedEffectProcChanceModifier(skillEffectData, value, baseValue);
            if (!Chance.Beats(value, target)) return effect;
        }
        return null;
    }

    public SkillEffect? GetReceivedEffectCausingFailure(SkillEffectData skillEffectData, float baseValue, float target)
    {
        var value = baseValue;
        foreach (var effect in attachedSkillEffects)
        {
            value = effect.ApplyReceivedEffectProcResistance(skillEffectData, value, baseValue);
            if (!Chance.Beats(value, target)) return effect;
        }
        return null;
    }

    /// <summary>True when one attached effect opposes the type so much that this alone prevents it.</summary>
    public bool FailureCausingByResistance(SkillEffectData skillEffectData, float baseValue)
    {
        foreach (var effect in attachedSkillEffects)
            if (effect.ResistanceCauseByIncompatibleEffect(skillEffectData, baseValue) >= baseValue)
                return true;
        return false;
    }

    public List<LinkedUnitSkillResult>? CheckCounterOnSkillSide(UnitSlot sourceUnitSlot, UnitActionTargetSide targetSide, List<SkillEffectResult?> skillEffectResults)
    {
        List<LinkedUnitSkillResult>? reactions = null;
        foreach (var effect in CopyOfEffects())
            if (effect.CheckCounterOnSkillSide(sourceUnitSlot, targetSide, skillEffectResults) is { } reaction)
                (reactions ??= []).Add(reaction);
        return reactions;
    }

    public List<LinkedUnitSkillResult>? CheckCounterOnEffectType(UnitSlot sourceUnitSlot, SkillEffectType effectType)
    {
        List<LinkedUnitSkillResult>? reactions = null;
        foreach (var effect in CopyOfEffects())
            if (effect.CheckCounterOnEffectType(sourceUnitSlot, effectType) is { } reaction)
                (reactions ??= []).Add(reaction);
        return reactions;
    }

    /// <summary>Each effect is asked until it has nothing left to answer.</summary>
    public List<LinkedUnitSkillResult>? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType)
    {
        List<LinkedUnitSkillResult>? reactions = null;
        foreach (var effect in CopyOfEffects())
            while (effect.CheckSkillReactions(sourceUnitSlot, skillType) is { } reaction)
                (reactions ??= []).Add(reaction);
        return reactions;
    }

    /// <summary>For walks during which effects come and go. Kept until the list changes, for every action asks every unit.</summary>
    SkillEffect[] CopyOfEffects() => copyOfEffects ??= [.. attachedSkillEffects];

    public List<SkillEffect> RemoveEffectOnSwitchUnits(List<UnitSlot> unitSlots) =>
        RemoveEffectsFrom(unitSlots, static data => data.removeWhenSourceLeaveBattle);

    public List<SkillEffect> RemoveEffectOnNewOpponentWaveUnits(List<UnitSlot> unitSlots) =>
        RemoveEffectsFrom(unitSlots, static data => data.reapplyOnNewOpponentWave);

    public List<SkillEffect> RemoveEffectRestartRespawnUnits(List<UnitSlot> unitSlots) =>
        RemoveEffectsFrom(unitSlots, static data => data.restartOnRespawn);

    List<SkillEffect> RemoveEffectsFrom(List<UnitSlot> senders, Predicate<SkillEffectData> isConcerned)
    {
        var removed = new List<SkillEffect>();
        foreach (var effect in CopyOfEffects())
        {
            if (!isConcerned(effect.skillEffectData) || !senders.Contains(effect.senderSlot)) continue;
            removed.Add(effect);
            RemoveSkillEffect(effect);
        }
        return removed;
    }
}
