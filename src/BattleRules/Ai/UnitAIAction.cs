/*
 * Holds one candidate move of a UnitAI, decides whether it can be played now, and plays it.
 * StartBattle loads the battle limit and StartTurn resets the count for the turn. UnitAI.Execute
 * then asks each action's CanBeLaunched in list order and calls Execute on the first that agrees.
 * The target passes between these two only through the selector, so Execute depends on a selection
 * made before it.
 */
namespace BattleLib;

/// <summary>One thing that an AI may do: what, on whom, when and how often.</summary>
public sealed class UnitAIAction
{
    public UnitSlot? unitSlot;
    public Battle? battle;

    /// <summary>Plays per battle; negative for no limit.</summary>
    public int launchLimitations = -1;

    /// <summary>Plays per turn; 0 or less for no limit.</summary>
    public int perTurnLimitations = -1;
    public UnitAITargetSelector? targetSelector;
    public UnitAIActionType actionType;

    /// <summary>An own skill of the action; without it the unit's skill of the action's kind.</summary>
    public Skill? skill;

    /// <summary>The game's record, in which the battle view finds a custom animation.</summary>
    public object? clientRef;
    public List<UnitAICondition> conditions = [];

    /// <summary>Turns of the unit since the battle started.</summary>
    public int currentTurn;
    public int currentTurnAction;

    /// <summary>Plays left in the battle; negative for no limit.</summary>
    public int currentLaunchLimitations = -1;

    Unit? SteeredUnit => unitSlot?.unit;

    public void SetUnit(UnitSlot? slot) => unitSlot = slot;
    public UnitSlot? GetUnitSlot() => unitSlot;
    public void SetBattle(Battle? battle) => this.battle = battle;
    public Battle? GetBattle() => battle;
    public void SetLaunchLimitation(int limit) => launchLimitations = limit;
    public void SetPerTurnLaunchLimitation(int limit) => perTurnLimitations = limit;
    public void SetActionType(UnitAIActionType type) => actionType = type;
    public UnitAIActionType GetActionType() => actionType;
    public void SetSkill(Skill? ownSkill) => skill = ownSkill;
    public int GetCurrentTurn() => currentTurn;
    public void SetClientReference(object? reference) => clientRef = reference;
    public object? GetClientReference() => clientRef;

    public void SetTargetSelector(UnitAITargetSelector selector)
    {
        targetSelector = selector;
        selector.SetParentUnitAIAction(this);
    }

    public void AddCondition(UnitAICondition condition)
    {
        conditions.Add(condition);
        condition.parent = this;
    }

    /// <summary>
    /// Until this runs, the plays left stay at -1, so launchLimitations has no effect.
    /// </summary>
    public void StartBattle()
    {
        currentTurn = 0;
        currentTurnAction = 0;
        currentLaunchLimitations = launchLimitations;
    }

    public void StartTurn()
    {
        currentTurn++;
        currentTurnAction = 0;
    }

    /// <summary>0 for actions without a skill.</summary>
    public SkillType GetSkillTypeFromActionType() => actionType switch
    {
        UnitAIActionType.LaunchActionA => SkillType.ActionA,
        UnitAIActionType.LaunchActionB => SkillType.ActionB,
        UnitAIActionType.LaunchUltimate => SkillType.Ultimate,
        UnitAIActionType.LaunchActionC => SkillType.ActionC,
        UnitAIActionType.LaunchActionD => SkillType.ActionD,
        UnitAIActionType.LaunchActionE => SkillType.ActionE,
        _ => 0,
    };

    /// <summary>
    /// Null also when there is no own skill and the slot is empty.
    /// </summary>
    public Skill? GetSkillToUse() => actionType is UnitAIActionType.SkipTurn or UnitAIActionType.MoveForward
        ? null
        : skill ?? SteeredUnit?.GetSkillFromType(GetSkillTypeFromActionType());

    public UnitActionTargetSide GetActionTargetSide()
    {
        // A skill's explicit side wins; ActionDefault falls through to the default of the action
        // type.
        if (GetSkillToUse() is { targetSide: not UnitActionTargetSide.ActionDefault } used) return used.targetSide;
        return actionType is UnitAIActionType.LaunchActionB or UnitAIActionType.SkipTurn or UnitAIActionType.MoveForward
            ? UnitActionTargetSide.Self
            : UnitActionTargetSide.Opponent;
    }

    /// <summary>Chooses the target on the way, which stays in the selector.</summary>
    public bool CanBeLaunched(UnitSlot? defaultUnit)
    {
        // Only exactly 0 blocks: a limit of 2 runs 2, 1, 0, while a negative one is not counted
        // down.
        if (currentLaunchLimitations == 0) return false;
        if (perTurnLimitations >= 1 && currentTurnAction >= perTurnLimitations) return false;
        if (targetSelector?.SelectTarget(defaultUnit) is not { } target) return false;
        // Conditions judge the target's unit, not the steered one, and get null when the chosen
        // slot is empty.
        foreach (var condition in conditions)
            if (!condition.IsConditionValid(target.unit))
                return false;
        // These two need a target and valid conditions, but no usable skill.
        if (actionType is UnitAIActionType.SkipTurn or UnitAIActionType.MoveForward) return true;
        if (SteeredUnit is not { } unit) return false;

        var skillType = GetSkillTypeFromActionType();
        if (unit.IsSkillLokedFromAI(skillType)) return false;
        // An own skill brings its own cooldown, so that is checked here together with the lock on
        // its kind; otherwise the unit judges its own skill.
        return skill is null ? unit.CanUseSkill(skillType) : skill.currentCooldownValue <= 0 && !unit.IsSkillLocked(skillType);
    }

    /// <summary>
    /// Repeats none of the checks of CanBeLaunched. The result stays null for a skipped turn or a
    /// missing target, yet the play is counted in both cases.
    /// </summary>
    public void Execute(out UnitAIResult? result)
    {
        result = null;
        if (actionType == UnitAIActionType.MoveForward)
        {
            result = new(this, null, new());
            SteeredUnit?.DoNothingThisTurn();
        }
        else if (actionType == UnitAIActionType.SkipTurn)
        {
            SteeredUnit?.DoNothingThisTurn();
        }
        else if (targetSelector?.GetLastSelectedTarget() is { } target)
        {
            // Created before the skill is used, because UseSkillOn writes the skill's outcome into
            // it.
            result = new(this, target);
            UseSkillOn(target, result);
        }

        if (currentLaunchLimitations >= 1) currentLaunchLimitations--;
        currentTurnAction++;
    }

    void UseSkillOn(UnitSlot target, UnitAIResult result)
    {
        if (SteeredUnit is not { } unit) return;
        if (GetSkillToUse() is not { } used)
        {
            unit.DoNothingThisTurn();
            return;
        }
        // Must precede UseSkill, so that effects forget the previous action before this one gives
        // them something to note.
        unit.player.battle.StartAction();
        unit.UseSkill(used, target, out result.skillResult, false, null, true, null);
    }

    /// <summary>
    /// Copies the own skill separately on each call. UnitAI.Clone passes a remembering function
    /// instead, which keeps a shared skill shared among the copies.
    /// </summary>
    public UnitAIAction Clone() => Clone(static skill => skill.Clone());

    internal UnitAIAction Clone(Func<Skill, Skill> copySkill)
    {
        // Plays left carry over to the copy, while currentTurn and currentTurnAction start again
        // at 0.
        var copy = new UnitAIAction
        {
            unitSlot = unitSlot,
            battle = battle,
            launchLimitations = launchLimitations,
            perTurnLimitations = perTurnLimitations,
            currentLaunchLimitations = currentLaunchLimitations,
            actionType = actionType,
            clientRef = clientRef,
            skill = skill is null ? null : copySkill(skill),
        };
        // Goes through the setter, as AddCondition does below, so that the cloned parts point to
        // the copy as their parent.
        if (targetSelector is not null) copy.SetTargetSelector(targetSelector.Clone());
        foreach (var condition in conditions)
            copy.AddCondition(condition.Clone());
        return copy;
    }
}
