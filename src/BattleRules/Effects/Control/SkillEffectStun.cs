/*
 * Refuses every skill, whatever its type or side, while it is unfinished and its conditions hold;
 * between two stuns, the merge test asks whether the newer one outlasts this one.
 */
namespace BattleLib;

/// <summary>Keeps the bearer from using any skill.</summary>
public sealed class SkillEffectStun(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectStun ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    public override bool PreventSkills(SkillType skillType, UnitActionTargetSide skillSide) => !IsFinished() && IsTriggered();
}
