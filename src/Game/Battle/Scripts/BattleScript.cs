/*
 * Plays a list of actions in order once its conditions are met. The runner asks IsConditionMet,
 * calls Start, and then Update until IsRunning is false. A script plays once, until Restart clears
 * hasPlayed. Conditions and actions reach the battle through the runner, so SetBattleScriptRunner
 * must come before they are checked or started.
 */
namespace TinAndThread;

/// <summary>Something that happens in a battle: once, when all its conditions hold, its actions one after the other.</summary>
public sealed class BattleScript
{
    readonly List<BattleScriptAction> actions = [];
    readonly List<BattleScriptCondition> conditions = [];
    BattleScriptRunner? battleScriptRunner;
    int currentActionIndex = -1;
    bool isRunning, hasPlayed;

    BattleScriptAction? CurrentAction => actions.ElementAtOrDefault(currentActionIndex);

    public bool IsRunning() => isRunning;
    /// <summary>
    /// A script without conditions is ready at the first check, since TrueForAll holds for an empty
    /// list.
    /// </summary>
    public bool IsConditionMet() => !hasPlayed && conditions.TrueForAll(static condition => condition.IsMet());
    public bool HasUnitCondition() => conditions.Exists(static condition => condition is BattleScriptConditionUnit);

    public void AddCondition(BattleScriptCondition condition)
    {
        // Still null while the factory fills the script; SetBattleScriptRunner then hands the
        // runner to what is already in the lists.
        condition.battleScriptRunner = battleScriptRunner!;
        conditions.Add(condition);
    }

    public void AddScriptAction(BattleScriptAction action)
    {
        action.battleScriptRunner = battleScriptRunner!;
        actions.Add(action);
    }

    public void SetBattleScriptRunner(BattleScriptRunner runner)
    {
        battleScriptRunner = runner;
        conditions.ForEach(condition => condition.battleScriptRunner = runner);
        actions.ForEach(action => action.battleScriptRunner = runner);
    }

    public void Start()
    {
        isRunning = hasPlayed = true;
        currentActionIndex = -1;
        MoveToNextElement();
    }

    /// <summary>Actions that are over as soon as they begin follow each other at once.</summary>
    public void MoveToNextElement()
    {
        // The index moves before each start. With a flag, a timer and a flag, Start runs the first
        // two and stops at index 1; the third runs in the update that ends the timer.
        while (++currentActionIndex < actions.Count)
        {
            actions[currentActionIndex].Start();
            if (actions[currentActionIndex].IsRunning()) return;
        }
        isRunning = false;
    }

    public void Update(float time)
    {
        if (!isRunning || CurrentAction is not { } action) return;
        action.Update(time);
        // isRunning is read again because the action's update may have restarted this script,
        // which must not move on then.
        if (isRunning && !action.IsRunning()) MoveToNextElement();
    }

    public void PreloadContent() => actions.ForEach(static action => action.PreloadContent());
    public bool IsContentPreloaded() => actions.TrueForAll(static action => action.IsContentPreloaded());
    public void UnloadPreloadedContent() => actions.ForEach(static action => action.UnloadPreloadedContent());

    public void Restart()
    {
        isRunning = hasPlayed = false;
        currentActionIndex = -1;
        actions.ForEach(static action => action.Restart());
    }
}
