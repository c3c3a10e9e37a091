/*
 * Rolls anew, with secondaryValue as the chance, each time a launch is checked, whatever the skill
 * or its target.
 */
namespace BattleLib;

/// <summary>Makes the bearer fail to act, by chance.</summary>
public sealed class SkillEffectFear(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(skillEffectData.secondaryValue);

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectFear ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    /// <summary>
    /// The roll comes last, so an effect that is finished or whose conditions fail makes no draw.
    /// </summary>
    public override bool IsSkillLaunchPrevented(Skill skill, Unit? baseTarget) =>
        !IsFinished() && IsTriggered() && Chance.Succeeds(skillEffectData.secondaryValue);
}
