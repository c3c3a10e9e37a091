using BattleLib;

namespace TinAndThread;

/// <summary>Makes the rules' AIs from their records.</summary>
public static class UnitAIFactory
{
    /// <summary>Without a record: hits anybody with the first action.</summary>
    public static UnitAI CreateUnitAI(UnitAIData? unitAIData)
    {
        var ai = new UnitAI();
        if (unitAIData is null)
        {
            ai.AddAction(CreateUnitAIAction(new UnitAIActionData(), []));
            return ai;
        }
        ai.referenceId = unitAIData.internalId;
        // Ordered, unlike a dictionary: the skills keep the order in which they were made.
        var sharedSkills = new List<(SkillData Record, Skill Skill)>();
        foreach (var action in unitAIData.actionList) ai.AddAction(CreateUnitAIAction(action, sharedSkills));
        if (sharedSkills.Count > 0) ai.sharedSkills = sharedSkills.ConvertAll(shared => shared.Skill);
        return ai;
    }

    /// <summary>Actions that name the same skill share one, and so its cooldown.</summary>
    public static UnitAIAction CreateUnitAIAction(UnitAIActionData unitAIActionData, List<(SkillData Record, Skill Skill)> sharedSkills)
    {
        var action = new UnitAIAction
        {
            clientRef = unitAIActionData,
            launchLimitations = unitAIActionData.launchLimitations,
            perTurnLimitations = unitAIActionData.perTurnLimitations,
            actionType = unitAIActionData.action,
        };
        var selector = CreateUnitAIActionTargetSelector(unitAIActionData.target);
        selector.defaultSideForAction = unitAIActionData.targetSide;
        selector.lineType = unitAIActionData.lineType;
        action.SetTargetSelector(selector);
        action.skill = OwnSkill(unitAIActionData, action, sharedSkills);
        foreach (var condition in unitAIActionData.conditions) action.AddCondition(CreateUnitAICondition(condition));
        return action;
    }

    static Skill? OwnSkill(UnitAIActionData record, UnitAIAction action, List<(SkillData Record, Skill Skill)> sharedSkills)
    {
        if (record.skill is null) return null;
        if (sharedSkills.Find(shared => shared.Record.Equals(record.skill)).Skill is { } known) return known;
        var skill = SkillFactory.CreateSkill(record.skill, false)!;
        if (action.actionType is not (UnitAIActionType.SkipTurn or UnitAIActionType.MoveForward)) skill.skillType = action.GetSkillTypeFromActionType();
        skill.ultimateSkillEnergyGain = SkillFactory.GetDefaultUltimateSkillGaugeFillValueForType(skill.skillType);
        sharedSkills.Add((record.skill, skill));
        return skill;
    }

    public static UnitAITargetSelector CreateUnitAIActionTargetSelector(UnitAIActionTarget target) => target switch
    {
        UnitAIActionTarget.Random => new UnitAITargetSelectorRandom(),
        UnitAIActionTarget.Position1 => new UnitAITargetSelectorFixedPosition0(),
        UnitAIActionTarget.Position2 => new UnitAITargetSelectorFixedPosition1(),
        UnitAIActionTarget.Position3 => new UnitAITargetSelectorFixedPosition2(),
        UnitAIActionTarget.Position4 => new UnitAITargetSelectorFixedPosition3(),
        UnitAIActionTarget.Self => new UnitAITargetSelectorSelf(),
        UnitAIActionTarget.HighestMaxHp => new UnitAITargetSelectorHighestMaxHp(),
        UnitAIActionTarget.LowestMaxHp => new UnitAITargetSelectorLowestMaxHp(),
        UnitAIActionTarget.HighestCurrentHp => new UnitAITargetSelectorHighestCurrentHp(),
        UnitAIActionTarget.LowestCurrentHp => new UnitAITargetSelectorLowestCurrentHp(),
        UnitAIActionTarget.HighestAtk => new UnitAITargetSelectorHighestAtk(),
        UnitAIActionTarget.LowestAtk => new UnitAITargetSelectorLowestAtk(),
        UnitAIActionTarget.InOrder => new UnitAITargetSelectorInOrder(),
        UnitAIActionTarget.FirstDeadUnit => new UnitAITargetSelectorDeadUnit(),
        UnitAIActionTarget.FirstDeadOrFreeSlot => new UnitAITargetSelectorFreeSlot(),
        UnitAIActionTarget.MostHurt => new UnitAITargetSelectorMostHurt(),
        UnitAIActionTarget.RandomOther => new UnitAITargetSelectorRandomOther(),
        _ => throw new ArgumentOutOfRangeException(nameof(target), target, null),
    };

    public static UnitAICondition CreateUnitAICondition(UnitAIConditionData record)
    {
        UnitAICondition condition = record.conditionType switch
        {
            UnitAIConditionType.HpAbove => new UnitAIConditionHpAbove(),
            UnitAIConditionType.HpBelow => new UnitAIConditionHpBelow(),
            UnitAIConditionType.AfterXTurns => new UnitAIConditionAfterXTurns(),
            UnitAIConditionType.EveryXTurns => new UnitAIConditionEveryXTurns(),
            UnitAIConditionType.Random => new UnitAIConditionRandom(),
            UnitAIConditionType.UltimateGaugeFull => new UnitAIConditionUltimateGaugeFull(),
            UnitAIConditionType.Never => new UnitAIConditionNever(),
            UnitAIConditionType.FriendHpBelow => new UnitAIConditionFriendHpBelow(),
            _ => throw new ArgumentOutOfRangeException(nameof(record), record.conditionType, null),
        };
        condition.Init(record.parameter);
        return condition;
    }
}
