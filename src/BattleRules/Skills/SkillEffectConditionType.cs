/*
 * Selects, in SkillEffectData.Holds, both the unit to test (source, effect target or skill target)
 * and the test itself; a value without an arm there counts as met.
 */
namespace BattleLib;

public enum SkillEffectConditionType
{
    effectTargetUnitClass = 0,
    effectTargetUnitTrait = 1,
    sourceHasEffect = 2,
    effectTargetHasEffect = 3,
    sourceHPAboveEq = 4,
    sourceHPBelowEq = 5,
    effectTargetHPAboveEq = 6,
    effectTargetHPBelowEq = 7,
    skillTargetHPAboveEq = 8,
    skillTargetHPBelowEq = 9,
    skillTargetUnitClass = 10,
    skillTargetUnitTrait = 11,
    skillTargetHasEffect = 12,
    sourceUnitClass = 13,
    sourceUnitTrait = 14,
    skillTargetPlayerMinimumAliveUnits = 15,
    gameMode = 16,
}
