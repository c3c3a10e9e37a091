namespace TinAndThread;

/// <summary>Nothing of a level moves while its pause menu is open or toys talk.</summary>
public sealed class ShooterPause(ShooterBattleRunner runner)
{
    BasePopup? pausePopup;
    float beforePauseTimeScale = 1;

    static Clock Clock => World.Current.Clock;

    public void Open(BattleLaunchConfig battle)
    {
        if (pausePopup is not null || Clock.Scale == 0 || PopupManager.OpenPopup<BasePopup>(new BattlePauseData(battle, runner), betweenInit: popup => popup.AddOnCloseCallback(StopPauseTime)) is not { } opened) return;
        (pausePopup, beforePauseTimeScale, Clock.Scale) = (opened, Clock.Scale, 0);
        ShooterBattleRunner.KeepScreenAwake(false);
    }

    public void Close() => pausePopup.OrNull()?.OnReturnButton();

    public void StopPauseTime()
    {
        if (pausePopup is null) return;
        (pausePopup, Clock.Scale) = (null, beforePauseTimeScale);
        ShooterBattleRunner.KeepScreenAwake(true);
    }

    /// <summary>Until the last line has been read.</summary>
    public static void LaunchDialog(DialogSequence sequence)
    {
        if (PopupManager.GetInstance() is not { } popups) return;
        var speed = Clock.Scale;
        Clock.Scale = 0;
        popups.LaunchDialog(sequence, (line, lines, status) =>
        {
            if (DialogRunner.IsOver(line, lines, status) && Clock.Scale == 0) Clock.Scale = speed;
        });
    }
}
