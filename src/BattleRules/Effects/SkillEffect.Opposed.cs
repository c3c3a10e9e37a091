namespace BattleLib;

/// <summary>Effects that oppose others: they resist them on arrival, or drive them off.</summary>
public abstract partial class SkillEffect
{
    void CollectIncompatibleEffects(IReadOnlyList<BattleEffectOpposer>? opposers)
    {
        if (opposers is null) return;
        for (var i = 0; i < opposers.Count; i++)
            if (opposers[i].skillEffectType == skillEffectData.type)
                (incompatibleEffects ??= []).TryAdd(opposers[i].oppositeEffect, opposers[i].percentToPreventEffect);
    }

    /// <summary>The part of the chance that this effect takes from one that it opposes.</summary>
    public float ResistanceCauseByIncompatibleEffect(SkillEffectData receivedEffectData, float originalValue) =>
        incompatibleEffects is not null && incompatibleEffects.TryGetValue(receivedEffectData.type, out var percent) && IsTriggered()
            ? percent * originalValue / 100
            : 0;

    /// <summary>Drives the opposed effects off the target; draws one roll for each that it finds.</summary>
    public IReadOnlyList<SkillEffect> RemoveEffectsIncompatible()
    {
        if (incompatibleEffects is null || Bearer is not { } unit) return [];

        var removed = new List<SkillEffect>();
        var attached = unit.GetSkillEffects();
        for (var i = attached.Count - 1; i >= 0; i--)
        {
            // The end of one effect may have taken others along.
            if (i >= attached.Count || !incompatibleEffects.TryGetValue(attached[i].skillEffectData.type, out var percent)) continue;
            if (!Chance.Beats(percent, RandomHelper.GetNextDeterministic(100))) continue;
            removed.Add(attached[i]);
            unit.RemoveSkillEffect(attached[i]);
        }
        return removed;
    }

    /// <summary>Of what was reported for a unit that died, only failures, resurrections and summons stay beside the current result.</summary>
    public static void RemoveIncompatibleEffectResultsOnDeath(SkillEffectResult currentEffect, List<SkillEffectResult?> effectResults) =>
        effectResults.RemoveAll(result => result is not null && result != currentEffect
            && result.source is not SkillFailureEffect
            && result.source.skillEffectData.type is not (SkillEffectType.Resurrect or SkillEffectType.Invocation));
}
