namespace BattleLib;

/// <summary>Answers every action that meets its conditions, a limited number of times.</summary>
public sealed class SkillEffectConditionalReaction(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    public int nblaunchAllowed;

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        nblaunchAllowed = (int)skillEffectData.hardValue;
        return Report();
    }

    public override SkillEffectResult? ApplyStartTurn(UnitSlot target) => CountLinkedSkillDown();

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectConditionalReaction && newEffect.skillEffectData.linkedSkill?.skillId == skillEffectData.linkedSkill?.skillId
            ? Absorb(newEffect, newEffect.skillEffectData.hardValue > skillEffectData.hardValue)
            : null;

    public override bool IsFinished() => nblaunchAllowed <= 0 || base.IsFinished();

    /// <summary>A turn that begins or ends asks in the name of a passive skill. That is nothing that anybody does.</summary>
    public override LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType)
    {
        if (Skill.IsPassive(skillType) || nblaunchAllowed <= 0 || !IsLinkedSkillReady()) return null;
        if (!skillEffectData.IsTriggerConditionValidated(sourceUnitSlot.unit, Bearer)) return null;

        nblaunchAllowed--;
        var reaction = LaunchLinkedSkill(sourceUnitSlot);
        if (nblaunchAllowed <= 0) Bearer?.RemoveSkillEffect(this);
        return reaction;
    }
}
