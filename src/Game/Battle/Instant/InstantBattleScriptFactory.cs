using Action = TinAndThread.BattleScriptActionType;
using Condition = TinAndThread.BattleScriptConditionType;

namespace TinAndThread;

/// <summary>Makes the scripts that can do without a scene; what only a scene can show is left out.</summary>
public static class InstantBattleScriptFactory
{
    public static BattleScript CreateBattleScript(BattleScriptData scriptData) => BattleScriptFactory.Create(scriptData, CreateBattleScriptCondition, CreateBattleScriptAction);

    public static BattleScriptCondition? CreateBattleScriptCondition(BattleScriptConditionData conditionData) => conditionData.conditionType switch
    {
        Condition.StartBattle or Condition.EndBattle or Condition.Victory or Condition.Defeat or Condition.FlagValue or Condition.Turn or Condition.Unit
            => BattleScriptFactory.CreateBattleScriptCondition(conditionData),
        _ => null,
    };

    public static BattleScriptAction? CreateBattleScriptAction(BattleScriptActionData actionData)
    {
        BattleScriptAction? action = actionData.actionType switch
        {
            Action.SetFlag or Action.ForceVictory or Action.ForceDefeat or Action.FillUltimateGauge => BattleScriptFactory.CreateBattleScriptAction(actionData),
            Action.AddUnit => new BattleScriptInstantActionAddUnit(),
            Action.LaunchSkill => new BattleScriptInstantActionLaunchSkill(),
            _ => null,
        };
        action?.Init(actionData);
        return action;
    }

    /// <summary>Whether the battle goes as it does on the field. Here nobody can fight whom a script calls, and not every condition can be asked.</summary>
    public static bool PlaysInFull(BattleScriptData scriptData) =>
        scriptData.actions.TrueForAll(static action => CreateBattleScriptAction(action) is null)
        || !scriptData.actions.Exists(static action => action.actionType == Action.AddUnit) && scriptData.conditions.TrueForAll(static condition => CreateBattleScriptCondition(condition) is not null);
}
