namespace BattleLib;

/// <summary>Strikes back at a unit whose skill cost the bearer hit points.</summary>
public class SkillEffectCounter(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    /// <summary>Units that targeted the bearer in the current action and may still be answered.</summary>
    public List<Unit> validCounterTargets = [];

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target) => Report();
    public override SkillEffectResult? ApplyStartTurn(UnitSlot target) => CountLinkedSkillDown();

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectCounter && newEffect.skillEffectData.type == SkillEffectType.Counter ? AbsorbSameCounter(newEffect) : null;

    protected SkillEffectResult? AbsorbSameCounter(SkillEffect newEffect)
    {
        var (mine, newer) = (skillEffectData, newEffect.skillEffectData);
        var (skillId, newSkillId) = (mine.linkedSkill?.skillId ?? -1, newer.linkedSkill?.skillId ?? -1);
        var areKnown = skillId != -1 && newSkillId != -1;
        if (areKnown && (skillId != newSkillId || mine.hardValue != newer.hardValue)) return null;
        return Absorb(newEffect, IsOutlastedBy(newEffect));
    }

    public override void OnUnitTargeted(UnitSlot sourceUnitSlot)
    {
        if (sourceUnitSlot.unit is { } source && skillEffectData.IsTriggerConditionValidated(source, Bearer))
            validCounterTargets.Add(source);
    }

    public override void ClearUnitSkillEffect() => validCounterTargets.Clear();

    public override LinkedUnitSkillResult? CheckCounterOnSkillSide(UnitSlot sourceUnitSlot, UnitActionTargetSide targetSide,
        List<SkillEffectResult?> skillEffectResults)
    {
        var side = (UnitActionTargetSide)(int)skillEffectData.hardValue;
        if (side != UnitActionTargetSide.Both && side != targetSide) return null;
        foreach (var result in skillEffectResults)
            if (result is { targetHPChange: < 0 })
                return CheckCounter(sourceUnitSlot);
        return null;
    }

    protected LinkedUnitSkillResult? CheckCounter(UnitSlot sourceUnitSlot)
    {
        if (!IsLinkedSkillReady() || sourceUnitSlot.unit is not { } source || !validCounterTargets.Remove(source)) return null;
        if (IsHeldBack()) return null;

        // Unlike other chances, this one includes the roll that equals it: even a chance of 0 counters now and then.
        var roll = RandomHelper.GetNextDeterministic(100);
        return Chance.Percent(skillEffectData.secondaryValue) >= roll ? LaunchLinkedSkill(sourceUnitSlot) : null;
    }

    /// <summary>A melee counter may need a bearer that is able to attack.</summary>
    bool IsHeldBack() =>
        skillEffectData.FollowIncapacitatedRules()
        && !skillEffectData.linkedSkill!.IsFlagSet(Skill.SkillInfoFlags.Distance)
        && Bearer is { } bearer && bearer.IsSkillLocked(SkillType.ActionA);
}
