using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>Shows on the units what the rules have decided beside the actions.</summary>
public partial class BattleRunner
{
    public IEnumerator ApplyTurnResults(SkillResult? result)
    {
        if (result is null) yield break;
        var skillType = result.skill?.skillType;
        yield return ApplyUnitEffectsWithDelay(result.unitEffects, skillType);
        foreach (var linked in result.linkedSkillResults) yield return ApplyLinkedUnitEffects(linked, skillType);
    }

    /// <summary>What hangs on a linked result plays beside the rest.</summary>
    public IEnumerator ApplyLinkedUnitEffects(LinkedUnitSkillResult linked, SkillType? skillType)
    {
        if (linked.skillResult is not { } result) yield break;
        yield return ApplyUnitEffectsWithDelay(result.unitEffects, skillType);
        foreach (var next in result.linkedSkillResults) StartRoutine(ApplyLinkedUnitEffects(next, skillType));
    }

    public IEnumerator ApplyUnitEffectsWithDelay(List<UnitEffect> unitEffects, SkillType? skillType)
    {
        foreach (var effect in unitEffects)
        {
            foreach (var result in effect.skillEffectResults)
            {
                if (ViewOf(effect) is not { } unit || result?.source.skillEffectData is not { } data) continue;
                var showing = ShowingOf(data.type, result.value != 0 || unit.skillEffectList.Contains(result.source));
                if (showing != Showing.Effect && result.value == 0) continue;
                Show(unit, result, data, showing, skillType);
                yield return Wait.Seconds(UnitViewSharedConfig.GetInstance().delayBetweenEffects);
            }
            ViewOf(effect)?.OnAllEffectsApplied();
        }
    }

    public void ApplyUnitEffects(List<UnitEffect> unitEffects, SkillType? skillType)
    {
        foreach (var effect in unitEffects)
        {
            if (ViewOf(effect) is not { } unit) continue;
            foreach (var result in effect.skillEffectResults)
                if (result?.source.skillEffectData is { } data) Show(unit, result, data, ShowingOf(data.type, result.value != 0), skillType);
            unit.OnAllEffectsApplied();
        }
    }

    public void ApplyResultWithLinked(SkillResult? result)
    {
        if (result is null) return;
        ApplyUnitEffects(result.unitEffects, result.skill?.skillType);
        // Friends who were called play their part themselves.
        foreach (var linked in result.linkedSkillResults.Where(static linked => linked.linkedSkillType != LinkedSkillType.Assist)) ApplyResultWithLinked(linked.skillResult);
    }

    public void ApplyPassiveEffects()
    {
        battle.ApplyPassivesEffects(out var results, libBlessingsList);
        results.ForEach(ApplyResultWithLinked);
    }

    public void RemoveOnSwitchTeamPassive(List<int> newWavePlayed)
    {
        battle.RemovePassiveSwitchTeam(out var removed, newWavePlayed);
        RemoveEffects(removed);
    }

    public void ApplyNewWavePassive(List<int> newWaveOfPlayer)
    {
        battle.RemovePassiveNewOpponentWaveTeam(out var ofOpponents, newWaveOfPlayer);
        RemoveEffects(ofOpponents);
        battle.RemovePassiveRestartRespawnTeam(out var ofComers, newWaveOfPlayer);
        RemoveEffects(ofComers);
        battle.ApplyPassiveNewWave(out var results, newWaveOfPlayer, libBlessingsList);
        results.ForEach(ApplyResultWithLinked);
    }

    public void ApplyPassiveOnSpecificUnit(UnitSlot battleUnitSlot)
    {
        battle.ApplyPassiveOnSpecificUnit(out var results, [battleUnitSlot]);
        results.ForEach(ApplyResultWithLinked);
    }

    enum Showing { Damage, Heal, Effect }

    /// <summary>What works turn by turn is an effect when it comes, and a blow or a heal whenever it works.</summary>
    static Showing ShowingOf(SkillEffectType type, bool works) => type switch
    {
        SkillEffectType.Damage or SkillEffectType.Drain => Showing.Damage,
        SkillEffectType.Heal or SkillEffectType.Resurrect => Showing.Heal,
        SkillEffectType.Poison or SkillEffectType.Bomb or SkillEffectType.Burn when works => Showing.Damage,
        SkillEffectType.Regen when works => Showing.Heal,
        _ => Showing.Effect,
    };

    static void Show(Unit unit, SkillEffectResult result, BattleLib.SkillEffectData data, Showing showing, SkillType? skillType)
    {
        if (showing == Showing.Effect)
        {
            unit.AddEffect(result, skillType);
            return;
        }
        var info = new UnitDamageInfo(data.type, result.value, UnitDamageInfo.DamageStrength.SMALL, result.isCrit, data.flags, true, skillType, result.source.senderSlot?.unit) { loss = UnitDamageInfo.LossOf(result) };
        if (showing == Showing.Heal) unit.AddHeal(info);
        else unit.AddDamage(info);
        if (data.type == SkillEffectType.Drain && SlotSelecter.Of(result.source.senderSlot)?.unitOnSpot.OrNull() is { } drainer)
            drainer.AddHeal(new(SkillEffectType.Heal, result.secondaryValue, UnitDamageInfo.DamageStrength.SMALL, false, 0, true, skillType, info.sender));
    }

    static Unit? ViewOf(UnitEffect effect) => SlotSelecter.Of(effect.unitSlot)?.unitOnSpot.OrNull();

    static void RemoveEffects(Dictionary<BattleLib.Unit, List<SkillEffect>> removed)
    {
        foreach (var (unit, effects) in removed) (unit.clientRef as Unit).OrNull()?.RemoveEffects(effects);
    }
}
