/*
 * Flattens the tree of results into text that is equal for two runs only if the same records came
 * in the same order with the same values. The public Add takes a skill result and descends through
 * its effects and linked reactions, which lead back to Add. Begin guards each step, and the set it
 * keeps lasts as long as the digest, so one instance should serve one battle.
 */
using System.Text;
using BattleLib;

namespace BattleRules.Tests.Playing;

/// <summary>Writes result records down to the last bit, so that two runs of a battle can be compared.</summary>
public sealed class ResultDigest
{
    readonly StringBuilder text = new();
    /// <summary>
    /// Compares by reference, so two separate records with equal contents are both written out.
    /// </summary>
    readonly HashSet<object> written = new(ReferenceEqualityComparer.Instance);

    public override string ToString() => text.ToString();

    public void Add(SkillResult? result)
    {
        if (!Begin("Skill", result)) return;
        // The -9 marks a result without a skill.
        Write(result!.skill?.skillId ?? -9, (int)result.status, TypeOf(result.statusSourceEffect), TypeOf(result.forcedActionSourceEffect));
        Write(result.energyUnitOnAction);
        foreach (var (unit, energy) in result.energyUnitOnHit) Write(SlotOf(unit.unitSlot), energy);
        foreach (var (unit, energy) in result.energyUnitOnKill) Write(SlotOf(unit.unitSlot), energy);
        foreach (var unitEffect in result.unitEffects)
        {
            text.Append("\n  ").Append(SlotOf(unitEffect.unitSlot)).Append(':');
            foreach (var effect in unitEffect.skillEffectResults)
                Add(effect);
        }
        Add(result.linkedSkillResults);
        text.Append('\n');
    }

    void Add(SkillEffectResult? result)
    {
        if (!Begin("Effect", result)) return;
        Write(TypeOf(result!.source), result.remainingTurn, result.isCrit ? 1 : 0);
        Write(result.value, result.secondaryValue, result.sourceHPChange, result.targetHPChange);
        foreach (var removed in result.removedSkillEffects) Write(TypeOf(removed));
        Add(result.linkedSkillResults);
    }

    void Add(List<LinkedUnitSkillResult> results)
    {
        foreach (var linked in results)
        {
            if (!Begin("Linked", linked)) continue;
            Write((int)linked.linkedSkillType, SlotOf(linked.unitSlot), SlotOf(linked.target));
            Add(linked.skillResult);
        }
    }

    /// <summary>Reactions hang in the tree at several places; each is written once.</summary>
    bool Begin(string kind, object? record)
    {
        // The kind is written even for a record seen before, so a repeat leaves its bare name and
        // a missing record a dash. The set also stops the recursion if records refer to each other
        // in a circle.
        text.Append(' ').Append(record is null ? "-" : kind);
        return record is not null && written.Add(record);
    }

    void Write(params ReadOnlySpan<int> values)
    {
        foreach (var value in values) text.Append(' ').Append(value);
    }

    void Write(params ReadOnlySpan<float> values)
    {
        // The raw bits show differences that rounded text could hide: 1 is written as 1065353216,
        // and 0 and -0 differ.
        foreach (var value in values) text.Append(' ').Append(BitConverter.SingleToInt32Bits(value));
    }

    /// <summary>
    /// A failure effect is caught before its data is read. The negative numbers keep both special
    /// cases apart from the effect types.
    /// </summary>
    static int TypeOf(SkillEffect? effect) => effect switch
    {
        null => -2,
        SkillFailureEffect => -1,
        _ => (int)effect.skillEffectData.type,
    };

    /// <summary>
    /// Slot 3 of the second player gives 103. Positions are written instead of names or references,
    /// so they match between runs.
    /// </summary>
    static int SlotOf(UnitSlot? slot) =>
        slot is null ? -1 : slot.player.battle.players.IndexOf(slot.player) * 100 + slot.player.unitSlots.IndexOf(slot);
}
