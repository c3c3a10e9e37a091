/*
 * Keeps, for each effect type and unit, how much of the computed skill result is still to be
 * shown, and hands it out in portions. BuildTracks fills the tracks from skillResult; AddWeight
 * and ShareOf then announce how many hits are to come, ApplyTrack turns the weight of a hit into
 * an amount, and DeliverRest pays out what remains. Both end in Deliver, or in ShowFailure where
 * the effect failed. The tracks must be built before weights are announced, since AddWeight only
 * reaches those that exist by then.
 */
using BattleLib;

namespace TinAndThread;

public sealed partial class UnitStateAction
{
    /// <summary>
    /// Only Damage and Heal occur as keys: a drain is booked as damage on its target and as healing
    /// on the acting unit.
    /// </summary>
    readonly Dictionary<SkillEffectType, Dictionary<Unit, ActionValueTrack>> unitTrackingValues = [];

    void BuildTracks()
    {
        foreach (var effect in skillResult.unitEffects)
        {
            var target = SlotSelecter.Of(effect.unitSlot)?.unitOnSpot.OrNull();
            foreach (var result in effect.skillEffectResults)
                if (result is not null) Record(target, result);
        }
    }

    void Record(Unit? target, SkillEffectResult result)
    {
        // Stands before the null check, so the acting unit gets its drained life even when nobody
        // is on the target's slot.
        if (result.source.skillEffectData is { type: SkillEffectType.Drain }) Expect(SkillEffectType.Heal, unit, result.secondaryValue, result.sourceHPChange, 0, result.isCrit);
        if (target is null) return;
        if (result.source is SkillFailureEffect failure)
        {
            var type = failure.originalSkillType;
            if (type is SkillEffectType.Damage or SkillEffectType.Drain) Track(SkillEffectType.Damage, target).SetFailureEffect(failure);
            // No else here: a failed drain marks the target's damage track and its heal track.
            if (type is SkillEffectType.Heal or SkillEffectType.Drain) Track(SkillEffectType.Heal, target).SetFailureEffect(failure);
            return;
        }
        if (result.source.skillEffectData is not { } data) return;
        if (data.type is SkillEffectType.Heal or SkillEffectType.Damage or SkillEffectType.Drain)
            Expect(data.type == SkillEffectType.Heal ? data.type : SkillEffectType.Damage, target, result.value, result.targetHPChange, data.flags, result.isCrit);
    }

    void Expect(SkillEffectType type, Unit target, float value, float hpChange, SkillEffectFlags flags, bool isCritical)
    {
        var track = Track(type, target);
        track.IncreaseTotalValue((int)value, flags, isCritical);
        // Fractions are cut per result, before the sum: changes of 10.6 and 5.7 add 10 and 5, so
        // 15 in all.
        track.changeToShow += (int)hpChange;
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
        // A value of 0 weighs 1. ApplyTrack reads 0 the same way, so what is announced matches
        // what is claimed later.
        foreach (var track in tracks.Values) track.AddToMaxWeight(value == 0 ? 1 : value);
    }

    /// <summary>One of so many equal hits on this unit.</summary>
    float ShareOf(Unit target, int hits)
    {
        // Without a damage track the answer does not matter, as ApplyTrack then finds nothing for
        // this unit.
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
            else if (!track.IsDone) Deliver(target, type, track, track.ApplyWeight(value == 0 ? 1 : value), strength);
        }
    }

    void DeliverRest()
    {
        foreach (var (type, tracks) in unitTrackingValues)
            foreach (var (target, track) in tracks.ToArray())
            {
                if (track.IsFailure()) ShowFailure(target, track);
                // No else here: a track that holds both a failure and an amount shows the one and
                // still delivers the other.
                if (track.GetLeftToApply() is >= 1 and var left) Deliver(target, type, track, left, UnitDamageInfo.DamageStrength.SMALL);
            }
    }

    static void ShowFailure(Unit target, ActionValueTrack track)
    {
        if (track.FailureApplied()) return;
        // Flagged before the unit is looked for, so HasLeft does not wait for a failure whose unit
        // is gone.
        track.FlagAsFailureApplied();
        if (target.Exists()) target.ApplySkillFail(track.GetFailureEffect()!);
    }

    void Deliver(Unit target, SkillEffectType type, ActionValueTrack track, int amount, UnitDamageInfo.DamageStrength strength)
    {
        if (!target.Exists()) return;
        var (isHeal, flags) = (type == SkillEffectType.Heal, track.RebuildFlag());
        // ApplyTrack has already applied the weight while passing the amount, so this hit counts
        // itself when it asks whether it is the last.
        var isLast = track.AllIsApplied() && !unit.IsAssising() && !unit.IsStillAssisted();
        // Of 30 damage with 10 absorbable, only 20 are asked of the track as hpChange; healing
        // asks for the full amount.
        var info = new UnitDamageInfo(type, amount, strength, track.IsCrit(), flags, isLast, skillResult.skill?.skillType, unit.GetBattleLibUnit())
        {
            hpChange = track.TakeChange(isHeal ? amount : amount - target.life.AbsorbableOf(amount, flags)),
        };
        if (isHeal) target.AddHeal(info);
        else target.AddDamage(info);
    }
}
