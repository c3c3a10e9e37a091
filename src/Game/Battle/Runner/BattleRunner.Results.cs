using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>Shows on the units what the rules have decided beside the actions.</summary>
public partial class BattleRunner
{
    int showings;

    /// <summary>Grows with every effect that is shown: the battle goes on, though nobody may stir.</summary>
    internal int EffectsShown { get; private set; }

    public IEnumerator ApplyTurnResults(SkillResult? result)
    {
        if (result is null) yield break;
        var skillType = result.skill?.skillType;
        yield return ApplyUnitEffectsWithDelay(result.unitEffects, skillType);
        foreach (var linked in result.linkedSkillResults) yield return ApplyLinkedUnitEffects(linked, skillType);
    }

    /// <summary>What hangs on a linked result plays beside the rest. Friends who were called play their part themselves.</summary>
    public IEnumerator ApplyLinkedUnitEffects(LinkedUnitSkillResult linked, SkillType? skillType)
    {
        if (linked is not { skillResult: { } result, linkedSkillType: not LinkedSkillType.Assist }) yield break;
        yield return ApplyUnitEffectsWithDelay(result.unitEffects, skillType);
        foreach (var next in result.linkedSkillResults) StartRoutine(ApplyLinkedUnitEffects(next, skillType));
    }

    public IEnumerator ApplyUnitEffectsWithDelay(List<UnitEffect> unitEffects, SkillType? skillType)
    {
        showings++;
        try
        {
            foreach (var effect in unitEffects)
            {
                foreach (var result in effect.skillEffectResults)
                {
                    if (result?.source.skillEffectData is not { } data) continue;
                    var unit = ViewOf(effect.unitSlot);
                    var showing = ShowingOf(data.type, result.value != 0 || unit?.skillEffectList.Contains(result.source) == true);
                    if (showing != Showing.Effect && result.value == 0 || IsDrawnInVain(unit, result)) continue;
                    Show(unit, result, showing, skillType);
                    EffectsShown++;
                    yield return Wait.Seconds(UnitViewSharedConfig.GetInstance().delayBetweenEffects);
                }
                ViewOf(effect.unitSlot)?.OnAllEffectsApplied();
            }
        }
        finally { showings--; }
    }

    /// <summary>Who may act once more is drawn anew each turn, also among the fallen.</summary>
    static bool IsDrawnInVain(Unit? unit, SkillEffectResult result) =>
        result.source is SkillEffectEnergize && unit?.skillEffectList.Contains(result.source) == true && (result.value == 0 || unit.IsDead());

    /// <summary>Also the answers from afar and the friends whom they call, for which nobody else waits.</summary>
    bool IsEverythingShown() => showings == 0 && playerControllers.TrueForAll(static side => side.GetUnits().All(static unit => unit is { counterStack: 0, assistMode: false }));

    public void ApplyUnitEffects(List<UnitEffect> unitEffects, SkillType? skillType)
    {
        foreach (var effect in unitEffects)
        {
            foreach (var result in effect.skillEffectResults)
                if (result?.source.skillEffectData is { } data) Show(ViewOf(effect.unitSlot), result, ShowingOf(data.type, result.value != 0), skillType);
            ViewOf(effect.unitSlot)?.OnAllEffectsApplied();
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

    static void Show(Unit? unit, SkillEffectResult result, Showing showing, SkillType? skillType)
    {
        switch (showing)
        {
            case Showing.Damage: Unit.ShowBlow(unit, result, skillType); break;
            case Showing.Heal: unit?.AddHeal(UnitDamageInfo.Of(result, skillType)); break;
            // An empty place has nobody to show who comes there.
            case var _ when result.source is SkillEffectInvocation: (unit ?? ViewOf(result.source.senderSlot))?.AddEffect(result, skillType); break;
            default: unit?.AddEffect(result, skillType); break;
        }
    }

    static Unit? ViewOf(UnitSlot? slot) => SlotSelecter.Of(slot)?.unitOnSpot.OrNull();

    static void RemoveEffects(Dictionary<BattleLib.Unit, List<SkillEffect>> removed)
    {
        foreach (var (unit, effects) in removed) (unit.clientRef as Unit).OrNull()?.RemoveEffects(effects);
    }
}
