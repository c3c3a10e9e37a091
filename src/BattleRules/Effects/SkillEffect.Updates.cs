namespace BattleLib;

/// <summary>Attached effects that change in the course of the battle report it like a reaction.</summary>
public abstract partial class SkillEffect
{
    Skill? linkedSkill;

    /// <summary>A copy for this bearer alone: others who were given the same effect have cooldowns of their own.</summary>
    Skill? LinkedSkill
    {
        get
        {
            var shared = skillEffectData.linkedSkill;
            return linkedSkill?.modelRefId == shared?.modelRefId ? linkedSkill : linkedSkill = shared?.Clone();
        }
    }

    /// <summary>The skill of the blessing that brought the effect, else the first passive of the sender.</summary>
    protected static Skill? FindSourceSkill(SkillEffectData data, UnitSlot sender) =>
        data.parentBlessing is { } blessing ? blessing.skillData : sender.unit?.GetSkillFromType(SkillType.Passive1);

    /// <summary>Acts again on the bearer and wraps the result for the view.</summary>
    protected LinkedUnitSkillResult ReportUpdate(Skill? sourceSkill)
    {
        var unitEffect = new UnitEffect(targetSlot);
        unitEffect.skillEffectResults.Add(Apply(targetSlot));
        var result = new SkillResult { skill = sourceSkill };
        result.unitEffects.Add(unitEffect);
        return new(senderSlot, targetSlot, result, LinkedSkillType.Counter);
    }

    /// <summary>The bearer answers with the linked skill, which costs it no action.</summary>
    protected LinkedUnitSkillResult? LaunchLinkedSkill(UnitSlot against)
    {
        if (Bearer is not { } bearer || LinkedSkill is not { } skill) return null;
        skill.skillType = SkillType.Counter;
        var aimedAt = bearer.UseSkill(skill, against, out var result, true, null, false, senderSlot);
        return new(targetSlot, aimedAt, result, LinkedSkillType.Counter);
    }

    protected bool IsLinkedSkillReady() => LinkedSkill is { currentCooldownValue: < 1 };

    protected SkillEffectResult? CountLinkedSkillDown()
    {
        LinkedSkill?.decreaseCurrentCooldownValue(1);
        return null;
    }
}
