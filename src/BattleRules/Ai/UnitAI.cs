namespace BattleLib;

/// <summary>Chooses a unit's actions: the first in the list that can be played now is played.</summary>
public sealed class UnitAI
{
    public List<UnitAIAction> actionList = [];
    public UnitSlot? unitSlot;
    public Battle? battle;

    /// <summary>Id of the record that it was made from; 0 for the default one.</summary>
    public int referenceId;

    /// <summary>The distinct own skills of the actions, whose cooldowns count down with the unit's.</summary>
    public List<Skill>? sharedSkills;

    public void AddAction(UnitAIAction action) => actionList.Add(action);
    public void SetSharedSkills(List<Skill>? skills) => sharedSkills = skills;
    public List<Skill>? GetSharedSkills() => sharedSkills;
    public void SetReferenceId(int id) => referenceId = id;
    public int GetReferenceId() => referenceId;

    public void SetUnit(UnitSlot unitSlot)
    {
        this.unitSlot = unitSlot;
        foreach (var action in actionList)
            action.SetUnit(unitSlot);
        SetBattle(unitSlot.player.battle);
    }

    public void SetBattle(Battle battle)
    {
        this.battle = battle;
        foreach (var action in actionList)
            action.SetBattle(battle);
    }

    public void StartBattle()
    {
        foreach (var action in actionList)
            action.StartBattle();
    }

    public void StartTurn()
    {
        foreach (var action in actionList)
            action.StartTurn();
    }

    public void DecreaseSkillsCD()
    {
        if (sharedSkills is null) return;
        foreach (var skill in sharedSkills)
            skill.decreaseCurrentCooldownValue(1);
    }

    /// <summary>False when no action can be played; the unit then does nothing this turn.</summary>
    /// <param name="defaultUnitSlot">A target that the caller proposes.</param>
    public bool Execute(out UnitAIResult? result, UnitSlot? defaultUnitSlot)
    {
        foreach (var action in actionList)
        {
            if (!action.CanBeLaunched(defaultUnitSlot)) continue;
            action.Execute(out result);
            return true;
        }
        result = null;
        unitSlot?.unit?.DoNothingThisTurn();
        return false;
    }

    /// <summary>Plays the unit's skill of that kind, whatever the list says.</summary>
    public bool ForcePlaySkill(SkillType skillType, out UnitAIResult? result, UnitSlot? defaultUnitSlot)
    {
        var action = new UnitAIAction { unitSlot = unitSlot, battle = battle, actionType = ActionLaunching(skillType) };
        var selector = new UnitAITargetSelectorRandom();
        action.SetTargetSelector(selector);
        selector.SelectTarget(defaultUnitSlot);
        action.Execute(out result);
        return true;
    }

    static UnitAIActionType ActionLaunching(SkillType skillType) => skillType switch
    {
        SkillType.ActionB => UnitAIActionType.LaunchActionB,
        SkillType.Ultimate => UnitAIActionType.LaunchUltimate,
        SkillType.ActionC => UnitAIActionType.LaunchActionC,
        SkillType.ActionD => UnitAIActionType.LaunchActionD,
        SkillType.ActionE => UnitAIActionType.LaunchActionE,
        _ => UnitAIActionType.LaunchActionA,
    };

    public UnitAI Clone()
    {
        var copies = new Dictionary<Skill, Skill>();
        return Clone(skill => copies.TryGetValue(skill, out var copy) ? copy : copies[skill] = skill.Clone());
    }

    /// <param name="copySkill">Must answer the same copy for the same skill: an action's own skill counts down through the shared list.</param>
    internal UnitAI Clone(Func<Skill, Skill> copySkill) => new()
    {
        unitSlot = unitSlot,
        battle = battle,
        referenceId = referenceId,
        actionList = actionList.ConvertAll(action => action.Clone(copySkill)),
        sharedSkills = sharedSkills?.ConvertAll(skill => copySkill(skill)),
    };
}
