namespace BattleLib;

/// <summary>Base of the reactions to the deaths of one side.</summary>
public abstract class SkillEffectLaunchSkillOnDeath(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnAnyDeath(data, sender, target, origin)
{
    /// <summary>Deaths that wait for a launch.</summary>
    public int nextStep;

    protected override bool NeedsSender => false;

    protected abstract bool IsConcernedBy(Player playerOfDead);

    /// <summary>Whoever falls to the same blow does nothing for those who fell before.</summary>
    public override void OnAnyUnitDeath(UnitSlot unitSlot)
    {
        if (!IsBearerAlive) nextStep = 0;
        else if (IsConcernedBy(unitSlot.player) && skillEffectData.IsTriggerConditionValidated(unitSlot.unit, Bearer)) nextStep++;
    }

    public override SkillEffectResult Apply(UnitSlot target)
    {
        ListenToDeaths();
        return Report();
    }

    public override SkillEffectResult? ApplyStartTurn(UnitSlot target) => CountLinkedSkillDown();

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect)
    {
        if (newEffect.GetType() != GetType()) return null;
        var (mine, newer) = (skillEffectData, newEffect.skillEffectData);
        return Absorb(newEffect, mine.duration < newer.duration && mine.linkedSkill == newer.linkedSkill);
    }

    /// <summary>Each question uses up one death, also while the skill cools down. Deaths that the skill itself causes do not count.</summary>
    public override LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType)
    {
        var pending = nextStep;
        if (pending < 1) return null;
        nextStep = 0;
        var reaction = IsLinkedSkillReady() ? LaunchLinkedSkill(sourceUnitSlot) : null;
        nextStep = pending - 1;
        return reaction;
    }
}
