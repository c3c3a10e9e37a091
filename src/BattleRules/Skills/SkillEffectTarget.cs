/*
 * Read by SkillEffectData.GetTarget, which takes ally and enemy relative to the sender; the random
 * kinds yield one slot at most, and an unknown value none.
 */
namespace BattleLib;

/// <summary>Which slots an effect reaches.</summary>
public enum SkillEffectTarget
{
    SelectedAlly = 0,
    OtherAllyExceptSender = 1,
    AllAllyTeam = 2,
    SelectedEnnemy = 3,
    AllEnnemyTeam = 4,
    Self = 5,
    AllEnnemiesExceptTarget = 6,
    RandomAliveEnnemy = 7,
    RandomAliveEnnemyExceptTarget = 8,
    RandomAliveAlly = 9,
    RandomAliveAllyExceptSelf = 10,
    RandomAliveAllyExceptTarget = 11,
    RandomAliveAllyExceptSelfAndTarget = 12,
    FreeOrDeathAllyRandomSlot = 13,
    RandomDeadAlly = 14,
}
