/*
 * Carries the computed skill result into UnitStateAction.Init, with trigger timings that are read
 * there only when the unit has no clip for its action.
 */
using BattleLib;

namespace TinAndThread;

/// <param name="meleeSkill">The unit stands before its target.</param>
public sealed class UnitStateAttackParameters(Unit unit, StateMachineStateParameters.StateFeedbackUpdater updater, SkillResult skillResult, bool meleeSkill, List<ActionTriggerTimings> triggerTimings)
    : StateMachineStateParameters(unit, updater)
{
    public readonly SkillResult skillResult = skillResult;
    public readonly bool meleeSkill = meleeSkill;
    public readonly List<ActionTriggerTimings> triggerTimings = triggerTimings;
}
