namespace BattleLib;

/// <summary>Changes the damage that the bearer takes with the number of living, or of dead, enemies. A new number counts once it was reported.</summary>
public sealed class SkillEffectReceivedDamageModifierOnCurrentEnemyCount : SkillEffect
{
    /// <summary>The number reported last.</summary>
    public int currentStep;

    /// <summary>The number now: enemies fall, get up again, and come in new waves.</summary>
    public int nextStep => ComputeUnitCountForPlayer(targetSlot.player.GetOpponent(), skillEffectData.boolValue);
    public Skill? sourceSkill;

    public SkillEffectReceivedDamageModifierOnCurrentEnemyCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
        : base(data, sender, target, true, baseSender, false)
    {
        sourceSkill = FindSourceSkill(data, sender);
        currentStep = nextStep;
    }

    public int ComputeUnitCountForPlayer(Player? player, bool countDead)
    {
        if (player is null) return 0;
        var count = 0;
        foreach (var slot in player.GetUnitSlots(skillEffectData.lineType, true))
            if (slot.unit is { } unit && unit.IsDead() == countDead && skillEffectData.IsTriggerConditionValidated(unit, Bearer))
                count++;
        return count;
    }

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue * currentStep), skillEffectData.secondaryValue);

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
        var count = nextStep;
        if (count == currentStep) return null;
        currentStep = count;
        return ReportUpdate(sourceSkill);
    }
}
