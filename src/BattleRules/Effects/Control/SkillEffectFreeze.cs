/*
 * Refuses skills of any type or side while it is unfinished and its conditions hold, and raises
 * damage in the step that still applies when a hit ignores mitigations.
 */
namespace BattleLib;

/// <summary>Keeps the bearer from using any skill, and makes it take more damage.</summary>
public sealed class SkillEffectFreeze(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report();

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectFreeze ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    /// <summary>
    /// The extra is a share of the original damage, so earlier modifiers do not change it: with
    /// secondaryValue 50 and an original 200, it is 100.
    /// </summary>
    public override float ApplyReceivedDamageModifiersBypassingIgnoreMitigation(float currentValue, float originalValue) =>
        ModifiesReceived(currentValue, false)
            ? AddUnavoidable(currentValue, skillEffectData.secondaryValue * originalValue / 100)
            : currentValue;

    public override bool PreventSkills(SkillType skillType, UnitActionTargetSide skillSide) => !IsFinished() && IsTriggered();
}
