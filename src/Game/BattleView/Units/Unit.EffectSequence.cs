using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>Shows what a result did beside its hits: the visuals of the skill, and the effects one after the other.</summary>
public sealed partial class Unit
{
    /// <summary>Effects that this unit sent and that are still to be shown.</summary>
    public int delayedEffectsInQueue;

    /// <summary>A visual is under way that will bring the effects.</summary>
    public bool hasNotLaunchedEffectsYet => resultsToCome.Count > 0;

    readonly List<SkillFx> visuals = [];

    /// <summary>Results whose effects a visual will bring, with whether the blows come with them.</summary>
    readonly Dictionary<SkillResult, bool> resultsToCome = [];

    /// <summary>Visuals of the action that their records let wait.</summary>
    int visualsToCome;

    /// <summary>A visual of the action moves the unit itself, or will do so.</summary>
    internal bool HasActingFx => visualsToCome > 0 || visuals.Exists(static visual => visual.IsActing);
    public bool HasFlyingFx => visuals.Count > 0;

    internal void AddVisual(SkillFx visual) => visuals.Add(visual);
    internal void RemoveVisual(SkillFx visual) => visuals.Remove(visual);

    /// <summary>Until then the unit goes on acting: afterwards it could make no gesture.</summary>
    internal void ShowLater(float delay, Action show)
    {
        visualsToCome++;
        After(delay, () =>
        {
            visualsToCome--;
            show();
        });
    }

    /// <param name="withBlows">No action hands them out.</param>
    public void PlaySkillFx(SkillResult skillResult, bool withBlows = false)
    {
        resultsToCome[skillResult] = withBlows;
        if (skillResult.skill?.clientRef is SkillData { skillFxData: { skillFxList.Count: > 0 } visuals } && visuals.PlayFx(this, target, skillResult)) return;
        LaunchEffectsOnce(skillResult);
    }

    /// <summary>It answers where it stands, beside whatever the others do.</summary>
    internal bool IsAnsweringFromAfar => resultsToCome.ContainsValue(true);

    /// <summary>Several visuals may bring the effects of one result; the first one does.</summary>
    internal void LaunchEffectsOnce(SkillResult result)
    {
        if (resultsToCome.Remove(result, out var withBlows)) LaunchCurrentActionSkillEffectSequence(result, withBlows);
    }

    /// <summary>Answers how long it takes to show all of it.</summary>
    public float LaunchCurrentActionSkillEffectSequence(SkillResult skillResult, bool forceImmediateDamage)
    {
        return skillResult.unitEffects.Sum(effect =>
        {
            var slot = SlotSelecter.Of(effect.unitSlot);
            return (slot?.unitOnSpot.OrNull() ?? this).PlaySkillEffectResultSequence(effect.skillEffectResults, slot, skillResult.skill?.skillType, forceImmediateDamage);
        });
    }

    public float PlaySkillEffectResultSequence(List<SkillEffectResult?> skillEffectResults, SlotSelecter? slotSelecter, SkillType? skillType, bool forceImmediateDamage)
    {
        var delay = 0f;
        foreach (var result in skillEffectResults)
        {
            if (result is null) continue;
            var record = result.source.skillEffectData?.clientRef as SkillEffectData;
            if (forceImmediateDamage) Land(result, skillType);
            if (result.source.skillEffectData is { type: SkillEffectType.Damage or SkillEffectType.Heal })
            {
                if (record?.HasFx() == true) record.skillFx.PlayFx(result);
                foreach (var removed in result.removedSkillEffects) OnSkillEffectEnd(removed, true);
            }
            else if (IsRunning && record is not null && (record.HasVisualRepresentation() || record.ingameText != ""))
            {
                StartRoutine(AddEffectDelayed(result, delay, slotSelecter, skillType));
                delay += unitViewSharedConfig.delayBetweenEffects;
            }
            else (slotSelecter?.unitOnSpot.OrNull() ?? this).AddEffect(result, skillType);
        }
        return delay;
    }

    /// <summary>A result that shows no action.</summary>
    public void PlayPassivAction(SkillResult result)
    {
        foreach (var effect in result.unitEffects)
        {
            if (SlotSelecter.Of(effect.unitSlot)?.unitOnSpot.OrNull() is not { } receiver) continue;
            foreach (var record in effect.skillEffectResults)
                if (record?.source is SkillFailureEffect failure)
                {
                    if (failure.originalSkillType is SkillEffectType.Damage or SkillEffectType.Heal or SkillEffectType.Drain) ApplySkillFail(failure);
                }
                else if (record?.source.skillEffectData is not null) Land(record, result.skill?.skillType);
        }
        PlaySkillFx(result);
    }

    /// <summary>A visual of the skill has reached somebody.</summary>
    public void OnSkillFxHitEventTriggered(Unit target, UnitDamageInfo.DamageStrength strength = UnitDamageInfo.DamageStrength.SMALL, int hits = 1) =>
        (stateMachine.GetCurrentState() as UnitStateAction)?.OnSkillFxHitEventTriggered(target, strength, hits);

    IEnumerator AddEffectDelayed(SkillEffectResult skillEffectResult, float delay, SlotSelecter? slotSelecter, SkillType? skillType)
    {
        // Blessings come from nobody: whoever receives them has something to show.
        var sender = SlotSelecter.Of(skillEffectResult.source.senderSlot)?.unitOnSpot.OrNull() ?? this;
        sender.delayedEffectsInQueue++;
        try
        {
            yield return delay > 0 ? Wait.Seconds(delay) : null;
            (slotSelecter?.unitOnSpot.OrNull() ?? this).AddEffect(skillEffectResult, skillType);
        }
        finally
        {
            // Also when this unit leaves the field before.
            if (sender.delayedEffectsInQueue > 0) sender.delayedEffectsInQueue--;
        }
    }

    /// <summary>What no action hands out, as the answer of somebody who stands far away.</summary>
    static void Land(SkillEffectResult result, SkillType? skillType)
    {
        var receiver = SlotSelecter.Of(result.source.targetSlot)?.unitOnSpot.OrNull();
        switch (result.source)
        {
            case SkillFailureEffect { originalSkillType: SkillEffectType.Damage } dodged: receiver?.ApplySkillFail(dodged); break;
            case { skillEffectData.type: SkillEffectType.Heal }: receiver?.AddHeal(UnitDamageInfo.Of(result, skillType)); break;
            case { skillEffectData.type: SkillEffectType.Damage }: ShowBlow(receiver, result, skillType); break;
            case { skillEffectData.type: SkillEffectType.Drain }: ShowBlow(receiver, result, skillType, saysWhy: false); break;
        }
    }
}
