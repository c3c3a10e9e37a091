using BattleLib;

namespace TinAndThread;

public sealed partial class UnitStateAction
{
    readonly Dictionary<SkillEffectType, Dictionary<Unit, ActionValueTrack>> unitTrackingValues = [];

    void BuildTracks()
    {
        foreach (var effect in skillResult.unitEffects)
        {
            if (SlotSelecter.Of(effect.unitSlot)?.unitOnSpot is not { } target) continue;
            foreach (var result in effect.skillEffectResults)
                if (result is not null) Record(target, result);
        }
    }

    void Record(Unit target, SkillEffectResult result)
    {
        if (result.source is SkillFailureEffect failure)
        {
            var type = failure.originalSkillType;
            if (type is SkillEffectType.Damage or SkillEffectType.Drain) Track(SkillEffectType.Damage, target).SetFailureEffect(failure);
            if (type is SkillEffectType.Heal or SkillEffectType.Drain) Track(SkillEffectType.Heal, target).SetFailureEffect(failure);
            return;
        }
        if (result.source.skillEffectData is not { } data) return;
        switch (data.type)
        {
            case SkillEffectType.Heal:
                Track(data.type, target).IncreaseTotalValue((int)result.value, data.flags, result.isCrit);
                break;
            case SkillEffectType.Damage or SkillEffectType.Drain:
                var blow = Track(SkillEffectType.Damage, target);
                blow.IncreaseTotalValue((int)result.value, data.flags, result.isCrit);
                blow.lossToShow += UnitDamageInfo.LossOf(result);
                if (data.type == SkillEffectType.Damage) break;
                Track(SkillEffectType.Heal, unit).IncreaseTotalValue((int)result.secondaryValue, 0, result.isCrit);
                break;
        }
    }

    ActionValueTrack Track(SkillEffectType type, Unit target)
    {
        if (!unitTrackingValues.TryGetValue(type, out var tracks)) unitTrackingValues[type] = tracks = [];
        if (!tracks.TryGetValue(target, out var track)) tracks[target] = track = new ActionValueTrack();
        return track;
    }

    void AddWeight(SkillEffectType type, float value)
    {
        if (!unitTrackingValues.TryGetValue(type, out var tracks)) return;
        foreach (var track in tracks.Values) track.AddToMaxWeight(value == 0 ? 1 : value);
    }

    /// <summary>One of so many equal hits on this unit.</summary>
    float ShareOf(Unit target, int hits)
    {
        if (unitTrackingValues.GetValueOrDefault(SkillEffectType.Damage)?.GetValueOrDefault(target) is not { } track) return Everything;
        track.ExpectWeight(hits);
        return 1;
    }

    bool HasLeft(SkillEffectType type) =>
        unitTrackingValues.TryGetValue(type, out var tracks) && tracks.Values.Any(track => !track.AllIsApplied() || track.IsFailure() && !track.FailureApplied());

    void ApplyTrack(float value, SkillEffectType type, UnitDamageInfo.DamageStrength strength, Unit? specificUnit = null)
    {
        if (!unitTrackingValues.TryGetValue(type, out var tracks)) return;
        foreach (var (target, track) in tracks.ToArray())
        {
            if (specificUnit is not null && specificUnit != target) continue;
            if (track.IsFailure()) ShowFailure(target, track);
            // What has landed in full is not hit again by the next stroke.
            else if (!track.IsDone) Deliver(target, type, track, track.ApplyWeight(value == 0 ? 1 : value), strength, track.AllIsApplied());
        }
    }

    void DeliverRest()
    {
        foreach (var (type, tracks) in unitTrackingValues)
            foreach (var (target, track) in tracks.ToArray())
            {
                if (track.IsFailure()) ShowFailure(target, track);
                if (track.GetLeftToApply() is >= 1 and var left) Deliver(target, type, track, left, UnitDamageInfo.DamageStrength.SMALL, true);
            }
    }

    static void ShowFailure(Unit target, ActionValueTrack track)
    {
        if (track.FailureApplied()) return;
        track.FlagAsFailureApplied();
        if (target.Exists()) target.ApplySkillFail(track.GetFailureEffect()!);
    }

    void Deliver(Unit target, SkillEffectType type, ActionValueTrack track, int amount, UnitDamageInfo.DamageStrength strength, bool isLastHit)
    {
        if (!target.Exists()) return;
        var isLast = isLastHit && !unit.IsAssising() && !unit.IsStillAssisted();
        var info = new UnitDamageInfo(type, amount, strength, track.IsCrit(), track.RebuildFlag(), isLast, skillResult.skill?.skillType, unit.GetBattleLibUnit());
        if (type == SkillEffectType.Heal)
        {
            target.AddHeal(info);
            return;
        }
        var before = target.life.hp;
        if (isLastHit) info.loss = track.lossToShow;
        target.AddDamage(info);
        track.lossToShow -= before - target.life.hp;
    }
}
