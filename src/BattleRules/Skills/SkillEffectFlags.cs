/*
 * Options of an effect as single bits, combined in SkillEffectData.flags and tested by its
 * accessors through Has.
 */
namespace BattleLib;

[Flags]
public enum SkillEffectFlags
{
    BypassChanceModifier = 1,
    BypassResistanceModifier = 2,
    CannotDispel = 4,
    CannotCopy = 8,
    IgnoreMitigations = 16,
    KeepAfterDeath = 32,
    BypassUndying = 64,
    FollowIncapacitatedRules = 128,
    Stackable = 256,
    NeutralDamage = 512,
    CannotSteal = 1024,
    IgnoreCounter = 2048,
    CannotByPass = 4096,
}
