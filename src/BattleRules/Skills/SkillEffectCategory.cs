/*
 * Effect categories as single bits, so that SkillEffectData can test Blessing with a mask.
 */
namespace BattleLib;

[Flags]
public enum SkillEffectCategory
{
    Instant = 1,
    Buff = 2,
    Debuff = 4,
    Passive = 8,
    Other = 16,
    Blessing = 32,
}
