namespace BattleLib;

/// <summary>Passive skills and blessings of the player's units. Each operation appends to the results given.</summary>
public sealed partial class Player
{
    public void ApplyPassives(List<SkillResult> results, UnitActionTargetSide targetSide)
    {
        foreach (var slot in unitSlots)
            if (slot.unit is { } unit)
                results.AddRange(unit.ApplyPassives(targetSide));
    }

    public void ApplyPassivesNewWave(List<SkillResult> results, UnitActionTargetSide targetSide, bool playerIsComing, bool opponentIsComing)
    {
        foreach (var slot in unitSlots)
            if (slot.unit is { } unit)
                results.AddRange(unit.ApplyPassivesNewWave(targetSide, playerIsComing, opponentIsComing));
    }

    /// <summary>The passives of all others, for the units in the slots given only.</summary>
    public void ApplyPassivesOnSpecificUnit(List<SkillResult> results, List<UnitSlot> unitSlotsToFocus, UnitActionTargetSide side)
    {
        foreach (var slot in unitSlots)
        {
            if (slot.unit is not { } unit || unitSlotsToFocus.Contains(slot)) continue;
            unit.ApplyPassivesOnSpecificUnits(out var unitResults, unitSlotsToFocus, side);
            results.AddRange(unitResults);
        }
    }

    /// <summary>The passives of the units in the slots given, whatever their player.</summary>
    public static void ApplyPassivesOfSpecificUnits(List<SkillResult> results, List<UnitSlot> unitSlotsToFocus, UnitActionTargetSide side)
    {
        foreach (var slot in unitSlotsToFocus)
            if (slot.unit is { } unit)
                results.AddRange(unit.ApplyPassives(side));
    }

    public void ApplyBlessing(Blessing blessing, List<SkillResult> results)
    {
        if (blessing.skillData is not { } skill) return;
        foreach (var slot in unitSlots)
            if (slot.unit is { } unit && blessing.IsFor(unit, unit.GetBaseNameReference()))
                results.Add(skill.CalculateEffect(slot, slot, true, null, false, true, null));
    }

    public void ApplyBlessingNewWave(Blessing blessing, List<SkillResult> results, bool playerIsComing, bool opponentIsComing)
    {
        // Asked once: what reaches the first unit is for the others, too.
        if (blessing.skillData is not { } skill || !Unit.MayUseAgain(skill, playerIsComing, opponentIsComing)) return;
        foreach (var slot in unitSlots)
            if (slot.unit is { } unit && blessing.IsFor(unit, unit.GetNameReference()))
                results.Add(skill.CalculateEffect(slot, slot, true, null, false, true, null));
    }

    public void RemovePassiveOfSwitchedUnits(Dictionary<Unit, List<SkillEffect>> removedEffects, List<UnitSlot> unitSlots) =>
        CollectRemoved(removedEffects, unit => unit.RemoveEffectOnSwitchUnits(unitSlots));

    public void RemovePassiveOfNewWaveUnits(Dictionary<Unit, List<SkillEffect>> removedEffects, List<UnitSlot> unitSlots) =>
        CollectRemoved(removedEffects, unit => unit.RemoveEffectOnNewOpponentWaveUnits(unitSlots));

    public void RemovePassiveOfRespawnUnits(Dictionary<Unit, List<SkillEffect>> removedEffects, List<UnitSlot> unitSlots) =>
        CollectRemoved(removedEffects, unit => unit.RemoveEffectRestartRespawnUnits(unitSlots));

    void CollectRemoved(Dictionary<Unit, List<SkillEffect>> removedEffects, Func<Unit, List<SkillEffect>> remove)
    {
        foreach (var slot in unitSlots)
        {
            if (slot.unit is not { } unit) continue;
            var removed = remove(unit);
            if (removedEffects.TryGetValue(unit, out var known)) known.AddRange(removed);
            else removedEffects[unit] = removed;
        }
    }
}
