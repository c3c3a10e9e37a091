namespace BattleLib;

/// <summary>Who decides for the unit when nobody steers it by hand.</summary>
public partial class Unit
{
    public void PlayAI(out UnitAIResult? aiResult, UnitSlot? defaultUnitSlot)
    {
        aiResult = null;
        var canAct = CanUseSkill(SkillType.ActionA) || CanUseSkill(SkillType.ActionB) || CanUseSkill(SkillType.Ultimate);
        if (canAct && IsForcedAITriggered())
        {
            if (forcedActionAI!.Execute(out aiResult, null) && aiResult?.skillResult is { } skillResult)
                skillResult.forcedActionSourceEffect = forcedActionAISource;
        }
        else if (canAct && unitAI is not null)
        {
            unitAI.Execute(out aiResult, defaultUnitSlot);
        }
        else
        {
            DoNothingThisTurn();
        }
    }

    public void ForceAIPlaySkill(SkillType skill, out UnitAIResult? aiResult, UnitSlot? defaultUnitSlot)
    {
        aiResult = null;
        if (unitAI is null) DoNothingThisTurn();
        else unitAI.ForcePlaySkill(skill, out aiResult, defaultUnitSlot);
    }

    public UnitAI? GetBaseUnitAI() => baseUnitAI;

    /// <summary>The first AI given is the one that null brings back.</summary>
    public void SetAI(UnitAI? newAI)
    {
        if (newAI is not null)
        {
            baseUnitAI ??= newAI;
            newAI.StartBattle();
        }
        RecordCooldowns(unitAI);
        unitAI = newAI ?? baseUnitAI;
        if (unitAI is null) return;
        PutInCharge(unitAI);
        if (unitAI != baseUnitAI) RecallCooldowns(unitAI);
    }

    /// <summary>Null ends the rule of an imposed AI. The roll is drawn in either case.</summary>
    public void SetForcedAI(UnitAI? newAI, float triggerProba, SkillEffect? forcedActionAISource)
    {
        RecordCooldowns(forcedActionAI);
        forcedActionAI = newAI;
        if (newAI is not null)
        {
            newAI.StartBattle();
            PutInCharge(newAI);
            RecallCooldowns(newAI);
        }
        forcedActionAITriggerProba = (int)triggerProba;
        forcedActionAIRandVal = RandomHelper.GetNextDeterministic(100);
        this.forcedActionAISource = forcedActionAISource;
    }

    void PutInCharge(UnitAI ai)
    {
        if (unitSlot is not null) ai.SetUnit(unitSlot);
        if (nbAllowedActionsThisTurn > 0) ai.StartTurn();
    }

    void RecordCooldowns(UnitAI? ai) => ai?.GetSharedSkills()?.ForEach(RecordCooldown);
    void RecallCooldowns(UnitAI ai) => ai.GetSharedSkills()?.ForEach(RecallCooldown);

    public bool HasForcedAI() => forcedActionAI is not null;
    public bool IsForcedAITriggered() => forcedActionAI is not null && forcedActionAIRandVal < forcedActionAITriggerProba;

    public void LockSkillFromAI(SkillType skill) => aiLockedSkills |= skill;
    public void UnlockSkillFromAI(SkillType skill) => aiLockedSkills &= ~skill;
    public bool IsSkillLokedFromAI(SkillType skill) => (aiLockedSkills & skill) != 0;
}
