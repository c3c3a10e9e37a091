/*
 * Turns the records of a battle script into a BattleScript with its conditions and actions. Two
 * tables lead from the type in a record to a function that makes the object, which then reads its
 * own values in Init. Create puts the results together in the order of the record. The script has
 * no runner yet: BattleScriptRunner.AddScript sets it, and sorts the script by its conditions, so
 * a script must be complete before it is added.
 */
using Action = TinAndThread.BattleScriptActionType;
using Condition = TinAndThread.BattleScriptConditionType;

namespace TinAndThread;

/// <summary>Makes scripts from their records. What no class can do is reported and left out.</summary>
public static class BattleScriptFactory
{
    /// <summary>
    /// Functions and not shared objects, because each condition keeps the values of its own record.
    /// A new type needs an entry here, or its records are reported and skipped.
    /// </summary>
    static readonly Dictionary<Condition, Func<BattleScriptCondition>> conditions = new()
    {
        [Condition.StartBattle] = static () => new BattleScriptConditionBattleStart(),
        [Condition.EndBattle] = static () => new BattleScriptConditionBattleEnd(),
        [Condition.Victory] = static () => new BattleScriptConditionBattleVictory(),
        [Condition.Defeat] = static () => new BattleScriptConditionBattleDefeat(),
        [Condition.FlagValue] = static () => new BattleScriptConditionFlagSet(),
        [Condition.Turn] = static () => new BattleScriptConditionTurn(),
        [Condition.HasUltimate] = static () => new BattleScriptConditionHasUltimate(),
        [Condition.HasEnoughAliveUnits] = static () => new BattleScriptConditionHasEnoughAliveUnits(),
        [Condition.Unit] = static () => new BattleScriptConditionUnit(),
        [Condition.FTUEIsRunning] = static () => new BattleScriptConditionFTUEIsRunning(),
        [Condition.Wave] = static () => new BattleScriptConditionWave(),
        [Condition.PlayedByHand] = static () => new BattleScriptConditionPlayedByHand(),
    };

    /// <summary>
    /// A new object for each record matters even more here: actions keep running state such as
    /// elapsed time or a remembered animation, which two scripts must not share.
    /// </summary>
    static readonly Dictionary<Action, Func<BattleScriptAction>> actions = new()
    {
        [Action.Dialog] = static () => new BattleScriptActionDialog(),
        [Action.SetFlag] = static () => new BattleScriptActionSetFlag(),
        [Action.Delay] = static () => new BattleScriptActionTimer(),
        [Action.AddUnit] = static () => new BattleScriptActionAddUnit(),
        [Action.PlaySkillFx] = static () => new BattleScriptActionPlaySkillFx(),
        [Action.LaunchSkill] = static () => new BattleScriptActionLaunchSkill(),
        [Action.PlayBackgroundAnimation] = static () => new BattleScriptActionPlayBackgroundAnimation(),
        [Action.ShowTutorialArrow] = static () => new BattleScriptActionShowTutorialArrow(),
        [Action.ForceVictory] = static () => new BattleScriptActionForceVictory(),
        [Action.ForceDefeat] = static () => new BattleScriptActionForceDefeat(),
        [Action.FillUltimateGauge] = static () => new BattleScriptActionFillUltimateGauge(),
        [Action.ForceButton] = static () => new BattleScriptActionForceButton(),
        [Action.ForceAction] = static () => new BattleScriptActionForceAction(),
        [Action.ForceNextSkill] = static () => new BattleScriptActionForceNextSkill(),
        [Action.PreventAutoModeForBattle] = static () => new BattleScriptActionPreventAutomodeForBattle(),
        [Action.NotifyUser] = static () => new BattleScriptActionNotifyUser(),
        [Action.ChangeStateDivineAura] = static () => new BattleScriptActionStateDivineAura(),
        [Action.PlayFeedback] = static () => new BattleScriptActionPlayFeedback(),
    };

    /// <summary>
    /// The usual way in; it passes the two methods below to Create as the makers.
    /// </summary>
    public static BattleScript CreateBattleScript(BattleScriptData scriptData) => Create(scriptData, CreateBattleScriptCondition, CreateBattleScriptAction);

    public static BattleScriptCondition? CreateBattleScriptCondition(BattleScriptConditionData conditionData)
    {
        if (!conditions.TryGetValue(conditionData.conditionType, out var make))
        {
            Log.Error($"BattleScriptCondition type {conditionData.conditionType} has no implementation yet.");
            return null;
        }
        var condition = make();
        // Init runs before the runner is known, so an override may only read the record. Using
        // battleScriptRunner there would fail on null.
        condition.Init(conditionData);
        return condition;
    }

    /// <summary>
    /// Null for a type without an entry, after an error in the log; Create drops it and the rest of
    /// the script is kept.
    /// </summary>
    public static BattleScriptAction? CreateBattleScriptAction(BattleScriptActionData actionData)
    {
        if (!actions.TryGetValue(actionData.actionType, out var make))
        {
            Log.Error($"BattleScriptAction type {actionData.actionType} has no implementation yet.");
            return null;
        }
        var action = make();
        // As with conditions, no runner is set yet, so anything that needs the battle has to wait
        // for Start.
        action.Init(actionData);
        return action;
    }

    /// <summary>
    /// Takes the makers as parameters, so that a caller in this assembly can supply other
    /// conditions or actions and still have the script put together in the same way. A maker may
    /// return null to leave a record out.
    /// </summary>
    internal static BattleScript Create(BattleScriptData scriptData, Func<BattleScriptConditionData, BattleScriptCondition?> condition, Func<BattleScriptActionData, BattleScriptAction?> action)
    {
        var script = new BattleScript();
        // OfType drops the nulls of records that could not be made.
        foreach (var made in scriptData.conditions.Select(condition).OfType<BattleScriptCondition>()) script.AddCondition(made);
        // The order of the record is kept, and it is the order in which the actions play.
        foreach (var made in scriptData.actions.Select(action).OfType<BattleScriptAction>()) script.AddScriptAction(made);
        return script;
    }

    /// <summary>A name that means no flag is a fault in the data; what uses it never holds.</summary>
    internal static BattleScriptRunner.Flag? ReadFlag(string name)
    {
        // TryParse also accepts numbers, so "42" would give a flag that does not exist; IsDefined
        // turns it down. "Wave" passes, but "wave" does not, as case counts.
        if (Enum.TryParse<BattleScriptRunner.Flag>(name, out var flag) && Enum.IsDefined(flag)) return flag;
        Log.Error($"A battle script names the flag {name}, which does not exist.");
        // Null and not a default value, since the default of Flag is StartBattle: a misspelt name
        // would otherwise read or set a real flag.
        return null;
    }
}
