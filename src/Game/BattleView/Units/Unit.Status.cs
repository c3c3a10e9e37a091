using BattleLib;

namespace TinAndThread;

/// <summary>Effects that come, stay for a while and go.</summary>
public sealed partial class Unit
{
    /// <summary>Lasting effects that are shown now.</summary>
    public readonly List<SkillEffect> skillEffectList = [];

    public bool unitIsFreeze;

    internal static bool ChangesHitPoints(SkillEffectType type) => type is SkillEffectType.Polymorph or SkillEffectType.HpBuff or SkillEffectType.GrowingPassive or SkillEffectType.StatBoostOnAllyCount
        or SkillEffectType.StatChangeOnUnitCount or SkillEffectType.StatChangeOnBlessingBattleCount or SkillEffectType.StatChangeOnBlessingRarityCount;

    public void AddEffect(SkillEffectResult skillEffectResult, SkillType? skillType)
    {
        var source = skillEffectResult.source;
        if (source is SkillFailureEffect failure)
        {
            // A blow that failed was shown by the blow itself.
            if (failure.originalSkillType != SkillEffectType.Damage) ApplySkillFail(failure);
            return;
        }
        if (source.skillEffectData is not { } data) return;
        if (ChangesHitPoints(data.type)) UpdateHpNoVisual(skillEffectResult.targetHPChange);
        if (source is SkillEffectInvocation invocation) Invoke(invocation);
        // Who is woken may have been felled again since.
        else if (!IsVisuallyDead() || !IsDead() || data.type == SkillEffectType.Resurrect)
        {
            RemoveEffects(skillEffectResult.removedSkillEffects);
            Show(skillEffectResult, data, skillType);
        }
        // Also from somebody whom the same blow has felled.
        if (source is SkillEffectSteal theft) ShowStolen(theft, skillType);
        CallAssistants(skillEffectResult);
        OnSkillEffectReceivedEvent?.Invoke(this, source);
        if (skillEffectList.Contains(source)) OnSkillEffectOverrideEvent?.Invoke(this, source);
        else if ((data.category & SkillEffectCategory.Instant) == 0)
        {
            source.OnSkillEffectEnd += OnSkillEffectEnd;
            skillEffectList.Add(source);
        }
        if (data.clientRef is SkillEffectData record && record.HasFx()) record.skillFx.PlayFx(skillEffectResult);
    }

    public void RemoveEffects(IEnumerable<SkillEffect> skillEffects)
    {
        foreach (var effect in skillEffects.ToArray()) OnSkillEffectEnd(effect, true);
    }

    public void RemoveSkillEffects() => RemoveEffects(Enumerable.Reverse(skillEffectList));
    public void RemoveSkillEffectsOnDeath(Unit unit) =>
        RemoveEffects(Enumerable.Reverse(skillEffectList).Where(effect => (effect.skillEffectData.flags & SkillEffectFlags.KeepAfterDeath) == 0));

    /// <summary>All effects of a turn have been shown on the unit.</summary>
    public void OnAllEffectsApplied()
    {
        BreakShields(effect => !battleLibUnit.GetSkillEffects().Contains(effect));
    }

    /// <summary>The rules report that an effect has ended.</summary>
    public void OnSkillEffectEnd(SkillEffectResult skillEffectResult)
    {
        if (skillEffectResult.source is not { skillEffectData: { } data } source) return;
        life.pending += (int)skillEffectResult.targetHPChange;
        OnSkillEffectEnd(source, false);
    }

    public void OnSkillEffectEnd(SkillEffect? skillEffect, bool forceImmediate)
    {
        if (skillEffect?.skillEffectData is not { } data || !forceImmediate && (StaysOn(skillEffect, data.type) || HasHitsToTake(skillEffect))) return;
        skillEffectList.Remove(skillEffect);
        End(skillEffect, data.type);
        skillEffect.OnSkillEffectEnd -= OnSkillEffectEnd;
        OnSkillEffectEndEvent?.Invoke(this, skillEffect);
    }

    /// <summary>None brings back the one that the unit came with.</summary>
    public void SetCurrentAI(UnitAIData? unitAI)
    {
        if (currentAI is not null && currentAI != startingAI) currentAI.UnloadPreloadedContent();
        currentAI = unitAI ?? startingAI;
        unitAI?.PreloadContent();
    }

    public void SetUnitIsFreeze(bool isFreeze)
    {
        unitIsFreeze = isFreeze;
        VerifyApplyFreeze();
    }

    public void VerifyApplyFreeze()
    {
        if (unitIsFreeze) ChangeSpeedAtThisState("Incapacitated", 0);
        else SendSpeedParameterToAnimator(1);
    }

    /// <summary>Who has left the field again before he was seen never came.</summary>
    void Invoke(SkillEffectInvocation invocation)
    {
        if (BattleRunner.instance is not { } runner || invocation.skillEffectData.clientRef is not SkillEffectData { linkedUnit: { } guest } record || invocation.unitInvokedSlot is not { unit: not null } place) return;
        var side = runner.GetPlayers().ToList().FindIndex(player => player == SlotSelecter.Of(place)?.controller);
        if (side >= 0) runner.AddUnitDuringBattle(side, guest, null, place, record.boolValue);
    }

    void Show(SkillEffectResult result, BattleLib.SkillEffectData data, SkillType? skillType)
    {
        switch (data.type)
        {
            case SkillEffectType.Resurrect: AddHeal(UnitDamageInfo.Of(result, skillType)); break;
            case SkillEffectType.Shield: life.shields[result.source] = result.value; break;
            case SkillEffectType.Energize:
                RefreshHasPlayedGrayState(false);
                if (!HasPlayed() && !IsDead()) SendFloatParameterToAnimator("Idles", 1);
                break;
            case SkillEffectType.Stun: CheckIncapacitatedAnimState(); break;
            case SkillEffectType.Polymorph: SetCurrentAI((data.clientRef as SkillEffectData)?.linkedAI); break;
            case SkillEffectType.GaugeModifier or SkillEffectType.GaugeBuff:
                if (SlotSelecter.Of(result.source.targetSlot)?.unitOnSpot.OrNull() is { } charged) charged.HudOfPlayer?.AddUltimateSkillEnergy(result.value, charged);
                break;
            case SkillEffectType.Freeze:
                CheckIncapacitatedAnimState();
                SetUnitIsFreeze(true);
                break;
        }
    }

    static void ShowStolen(SkillEffectSteal theft, SkillType? skillType)
    {
        foreach (var stolen in theft.effects) SlotSelecter.Of(stolen.source.targetSlot)?.unitOnSpot.OrNull()?.AddEffect(stolen, skillType);
    }

    void CallAssistants(SkillEffectResult result)
    {
        if (SlotSelecter.Of(result.source.senderSlot)?.unitOnSpot.OrNull() is not { } assisted) return;
        foreach (var linked in result.linkedSkillResults.Where(static linked => linked.linkedSkillType == LinkedSkillType.Assist))
            SlotSelecter.Of(linked.unitSlot)?.unitOnSpot.OrNull()?.ApplyAssist(assisted, SlotSelecter.Of(linked.target), linked.skillResult);
    }

    bool StaysOn(SkillEffect effect, SkillEffectType type) => effect.remainingTurn > 0 && type switch
    {
        SkillEffectType.ReverseTaunt => effect is SkillEffectReverseTaunt { unitToFocus: not null },
        SkillEffectType.ReactionOnCondition => effect is SkillEffectConditionalReaction { nblaunchAllowed: > 0 },
        SkillEffectType.Taunt => effect.targetSlot != slotSelecter?.unitSlot || effect.senderSlot.unit?.IsDead() == false,
        _ => true,
    };

    /// <summary>A shield that the rules have worn down is seen until the last blow on it is.</summary>
    bool HasHitsToTake(SkillEffect effect)
    {
        if (!life.shields.TryGetValue(effect, out var shield) || shield == effect.finalValue) return false;
        life.shields[effect] = Math.Max(0, shield - effect.finalValue);
        return life.shields[effect] > 0;
    }

    /// <summary>Another effect of the kind may still stand.</summary>
    void End(SkillEffect effect, SkillEffectType type)
    {
        var other = skillEffectList.FindLast(other => other.skillEffectData.type == type);
        if (ChangesHitPoints(type)) life.ShowPending();
        // Whatever held it back may have been this one.
        if (incapacitatedStatus) CheckIncapacitatedAnimState();
        switch (type)
        {
            case SkillEffectType.Shield: life.shields.Remove(effect); break;
            case SkillEffectType.Polymorph: SetCurrentAI((other?.skillEffectData.clientRef as SkillEffectData)?.linkedAI); break;
            case SkillEffectType.Freeze: SetUnitIsFreeze(other is not null); break;
        }
    }
}
