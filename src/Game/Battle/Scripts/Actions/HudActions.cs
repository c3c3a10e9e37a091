/*
 * Steps that leave one thing to the player and hold the script until the battle calls back that it
 * is done. Force marks the step as running, passes the callback to the battle and keeps the
 * delegate it gets in return. Completion and Restart both end the step and call that delegate
 * through Close.
 */
namespace TinAndThread;

/// <summary>Lets the player do only one thing, and waits for it.</summary>
public abstract class BattleScriptHUDAction : BattlePreventAutoAction
{
    BattleScriptForceActionConfig forceActionData = new();
    Action? close;

    public override void Init(BattleScriptActionData data)
    {
        base.Init(data);
        forceActionData = data.forceActionData;
    }

    public override void Restart()
    {
        Close();
        base.Restart();
    }

    protected void Force(string? buttonName)
    {
        Begin();
        // The callback may come before ForceAction returns, while close is still null.
        // OnActionComplete then has nothing to close, so the delegate is closed below once it is
        // known.
        close = Battle?.ForceAction(forceActionData, buttonName, OnActionComplete);
        // Without a HUD there is nothing that the player could press.
        if (close is null) End();
        else if (!isRunning) Close();
    }

    protected virtual void OnActionComplete()
    {
        // A callback that comes after Restart, or a second one, finds the step over and changes
        // nothing here.
        if (!isRunning) return;
        End();
        Close();
        if (forceActionData.preventPlayerAction) Battle?.PreventPlayerAction(true);
    }

    void Close()
    {
        // The field is emptied before the call, so a call that leads back here cannot invoke the
        // same delegate twice.
        var closing = close;
        close = null;
        closing?.Invoke();
    }
}

public sealed class BattleScriptActionForceButton : BattleScriptHUDAction
{
    string buttonName = "";

    public override void Init(BattleScriptActionData data)
    {
        base.Init(data);
        buttonName = data.buttonName;
    }

    public override void Start()
    {
        Battle?.EndAutoBattle();
        Force(buttonName);
    }
}

/// <summary>The player is to choose a target; the button of auto battle is held meanwhile.</summary>
public sealed class BattleScriptActionForceAction : BattleScriptHUDAction
{
    BattleScriptActionForceActionType actionType;

    public override void Init(BattleScriptActionData data)
    {
        base.Init(data);
        actionType = data.forceActionType;
    }

    public override void Start()
    {
        Battle?.SetPreventAutoButtonPress(true);
        if (actionType == BattleScriptActionForceActionType.SelectAutoTarget && Battle?.GetAutoTarget()?.Object.Children is [var first, ..])
        {
            Battle.TryRemovingTutorialArrow(first.Name);
            Battle.BlacklistArrow(first.Name);
        }
        Force(null);
        // When Force ended the step for want of a HUD, no callback will come to release the
        // button.
        if (!isRunning) Battle?.SetPreventAutoButtonPress(false);
    }

    protected override void OnActionComplete()
    {
        base.OnActionComplete();
        Battle?.SetPreventAutoButtonPress(false);
    }
}
