namespace BattleLib;

/// <summary>Changes the damage that the bearer takes with the number of living, or of dead, enemies. A new number counts once it was reported.</summary>
public sealed class SkillEffectReceivedDamageModifierOnCurrentEnemyCount : SkillEffectOnAnyDeath
{
    /// <summary>The number reported last.</summary>
    public int currentStep;

    /// <summary>The number now.</summary>
    public int nextStep;
    public Skill? sourceSkill;

    public SkillEffectReceivedDamageModifierOnCurrentEnemyCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
        : base(data, sender, target, true, baseSender)
    {
        sourceSkill = FindSourceSkill(data, sender);
        ComputeUnitCountForPlayer(target.player.GetOpponent(), data.boolValue);
        currentStep = nextStep;
    }

    public void ComputeUnitCountForPlayer(Player? player, bool countDead)
    {
        nextStep = 0;
        if (player is null) return;
        foreach (var slot in player.GetUnitSlots(skillEffectData.lineType, true))
            if (slot.unit is { } unit && unit.IsDead() == countDead && skillEffectData.IsTriggerConditionValidated(unit, Bearer))
                nextStep++;
    }

    public override void OnAnyUnitDeath(UnitSlot unitSlot)
    {
        if (IsBearerAlive && unitSlot.player != targetSlot.player)
            ComputeUnitCountForPlayer(unitSlot.player, skillEffectData.boolValue);
    }

    public override SkillEffectResult Apply(UnitSlot target)
    {
        ListenToDeaths();
        return Report(Rounding.Up(finalValue * currentStep), skillEffectData.secondaryValue);
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectReceivedDamageModifierOnCurrentEnemyCount
            ? Absorb(newEffect, IsOutlastedBy(newEffect)
                || finalValue != newEffect.finalValue
                || skillEffectData.secondaryValue != newEffect.skillEffectData.secondaryValue)
            : null;

    public override float ApplyReceivedDamageModifiers(float currentValue, float originalValue, bool ignoreMitigation) =>
        ModifiesReceived(currentValue, ignoreMitigation)
            ? Math.Max(0, Rounding.Up(finalValue * currentStep) + currentValue + Rounding.Up(skillEffectData.secondaryValue * originalValue * currentStep))
            : currentValue;

    public override LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType)
    {
        if (skillEffectData.HasTriggerConditions())
            ComputeUnitCountForPlayer(targetSlot.player.GetOpponent(), skillEffectData.boolValue);
        if (currentStep == nextStep) return null;
        currentStep = nextStep;
        return ReportUpdate(sourceSkill);
    }
}
