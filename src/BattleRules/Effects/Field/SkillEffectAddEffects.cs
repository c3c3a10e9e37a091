namespace BattleLib;

/// <summary>Adds the effects of the linked skill to skills of the unit. They stay there when this effect ends.</summary>
public sealed class SkillEffectAddEffects(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public Unit? unitWithModifiedEffects;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        if (unitWithModifiedEffects != target.unit) RemoveAddedEffectsOnTargetedUnit();
        unitWithModifiedEffects = target.unit;
        ForEachAddedEffect(static (skill, data) => skill.AddEffect(data));
        return Report();
    }

    public void RemoveAddedEffectsOnTargetedUnit() => ForEachAddedEffect(static (skill, data) => skill.RemoveEffect(data));

    void ForEachAddedEffect(Action<Skill, SkillEffectData> action)
    {
        if (unitWithModifiedEffects is not { } unit || skillEffectData.linkedSkill is not { } linkedSkill) return;
        var kinds = (SkillType)(int)skillEffectData.hardValue;
        // Under a spell the unit gets its own skills back afterwards.
        foreach (var skill in unit.GetSkillsFromTypes(kinds).Union(unit.GetBaseUnitConfig().GetSkillsFromTypes(kinds)))
            foreach (var data in linkedSkill.skillEffectDatas)
                if (skill is not null)
                    action(skill, data);
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectAddEffects && IsOutlastedBy(newEffect)
        && newEffect.skillEffectData.linkedSkill?.skillId == skillEffectData.linkedSkill?.skillId
            ? Absorb(newEffect, true)
            : null;

    /// <summary>A unit that has left its place to another does not keep what it was given.</summary>
    public override void OnSkillRemoval()
    {
        base.OnSkillRemoval();
        if (targetSlot.unit is { } unit && unit != unitWithModifiedEffects) RemoveAddedEffectsOnTargetedUnit();
    }
}
