/*
 * Handles the corner buttons of the battle HUD. The speed is kept as an index: StartAtSavedSpeed
 * picks the first one, OnSpeedButton moves it on, and ApplySpeed passes it to the battle, the
 * sounds, the save and the button. Auto battle is switched in the controller, and the button then
 * shows what the controller reports. Several independent locks can forbid that switch, and while
 * any of them is set a tap only brings a message.
 */
namespace TinAndThread;

/// <summary>Pause, speed and auto battle.</summary>
public sealed partial class Hud
{
    public Button pauseButton = null!;
    public AutoModeButton autoButton = null!;
    public SpeedButton speedButton = null!;
    public float defaultSpeed = 1;

    /// <summary>The fastest step that can be chosen; the player's rank adds to it.</summary>
    public int maxSpeed = 2;

    /// <summary>The pace of the battle and the pitch of its sounds, step by step.</summary>
    public float[] possibleGameSpeed = [1, 1.5f, 2, 3], possiblePitchValue = [1, 1.04f, 1.08f, 1.12f];

    int currentSpeed;
    bool preventUserAction, preventAutoButtonPress, preventAutoButtonPressForBattle;

    public int CurrentSpeed => currentSpeed;
    /// <summary>
    /// The highest index is maxSpeed, hence the + 1: with 2 there are three steps, 1, 1.5 and 2,
    /// and one more from the rank opens 3.
    /// </summary>
    int SelectableSteps => Math.Min(possibleGameSpeed.Length, maxSpeed + 1);
    /// <summary>
    /// Without game data or an unlocking item the speed is free; otherwise the player has to own at
    /// least one.
    /// </summary>
    static bool HasSpeed => GameDataManager.Current?.speedUpUnlockItem is not { } item || item.GetQuantity() > 0;
    bool IsAutoLocked => preventUserAction || preventAutoButtonPress || preventAutoButtonPressForBattle;

    /// <summary>What fights elsewhere sounds as it was recorded.</summary>
    protected override void OnDestroyed() => SoundManager.GetInstance()?.SetBattleFxPitch(1);

    public void OnPauseButton() => Runner.OpenPauseMenu();
    public void EnablePauseButton(bool enable) => pauseButton.IsInteractable = enable;
    public void EnableSpeedButton(bool enable) => speedButton.Interactable = enable;

    public void OnSpeedButton()
    {
        if (!HasSpeed)
        {
            // Both values are surely there, because HasSpeed is false only when an item was found.
            OfferSpeed(GameDataManager.Current!.speedUpUnlockItem!);
            return;
        }
        // Wraps round after the last step: with three steps, index 2 goes to (2 + 1) % 3 = 0.
        currentSpeed = (currentSpeed + 1) % SelectableSteps;
        ApplySpeed();
    }

    public void ApplySpeed()
    {
        // One index serves both arrays and the states of the button, so they need the same length
        // and order.
        Runner.SetBattleTimeScale(possibleGameSpeed[currentSpeed]);
        SoundManager.GetInstance()?.SetBattleFxPitch(possiblePitchValue[currentSpeed]);
        UserHelper.SetBattleSpeedSave(currentSpeed);
        speedButton.SetSpeed(currentSpeed);
    }

    /// <summary>What the player wants is kept for later battles.</summary>
    public void OnAutoBattleButton()
    {
        // The switch comes first, so a locked button saves nothing, and the value saved is the one
        // after the toggle.
        if (SwitchAutoBattle() && UserHelper.GetAutoModeKeepForBattleSave()) UserHelper.SetAutoModeKeepForBattleSave(Runner.GetCurrentModeEnum(), controller.IsAutoBattleRunning());
    }

    public bool SwitchAutoBattle()
    {
        if (IsAutoLocked)
        {
            PopupManager.NotifyUserLoca(controller.IsAutoBattleRunning() ? "PREVENT_DEACTIVATE_AUTO_MODE_ALERT" : "PREVENT_AUTO_MODE_ALERT");
            return false;
        }
        controller.ToggleAutoBattle();
        autoButton.SetAutoMode(controller.IsAutoBattleRunning() ? AutoModeButton.AutoState.AUTO : AutoModeButton.AutoState.MANUAL);
        return true;
    }

    public bool PreventPlayerAction() => preventUserAction;
    public bool PreventAutoButtonPress() => preventAutoButtonPress;
    public bool PreventAutoButtonPressForBattle() => preventAutoButtonPressForBattle;
    public void SetPreventPlayerAction(bool prevent) => preventUserAction = prevent;

    public void SetPreventAutoButtonPress(bool prevent)
    {
        preventAutoButtonPress = prevent;
        VerifyAutoButtonActivity();
    }

    public void SetPreventAutoButtonPressForBattle(bool prevent)
    {
        preventAutoButtonPressForBattle = prevent;
        VerifyAutoButtonActivity();
    }

    void StartAtSavedSpeed()
    {
        // Must come before the index is chosen, because SelectableSteps reads it. It adds on every
        // call, so this belongs once in the life of a HUD.
        maxSpeed += BattleRunner.addMaxSpeed;
        // FindIndex gives -1 when no step is within 0.1 of the default, and the clamp turns that
        // into the first step.
        currentSpeed = Math.Clamp(Array.FindIndex(possibleGameSpeed, speed => MathF.Abs(speed - defaultSpeed) < 0.1f), 0, SelectableSteps - 1);
        // The save holds an index, not a pace. A saved 3 is ignored when only three steps can be
        // chosen, and the default stands.
        if (UserHelper.GetBattleSpeedSave() is >= 0 and var saved && saved < SelectableSteps) currentSpeed = saved;
        ApplySpeed();
    }

    /// <summary>
    /// The disabled states remember which mode was on, so unlocking brings back the right one. With
    /// two locks set, lifting one changes nothing; repeated calls do no harm.
    /// </summary>
    void VerifyAutoButtonActivity() => autoButton.SetAutoMode((autoButton.CurrentState, IsAutoLocked) switch
    {
        (AutoModeButton.AutoState.AUTO, true) => AutoModeButton.AutoState.DISABLE_AUTO,
        (AutoModeButton.AutoState.MANUAL, true) => AutoModeButton.AutoState.DISABLE_MANUAL,
        (AutoModeButton.AutoState.DISABLE_AUTO, false) => AutoModeButton.AutoState.AUTO,
        (AutoModeButton.AutoState.DISABLE_MANUAL, false) => AutoModeButton.AutoState.MANUAL,
        var (state, _) => state,
    });
}
