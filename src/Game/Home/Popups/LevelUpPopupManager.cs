/*
 * Gathers level rises until the queue of interruptions calls Run, which opens one PopupLevelUp
 * from the first old level to the last new one. The old level is also kept through UserHelper, so
 * that Recall can announce the rise after a restart; 0 there means nothing is owed.
 */
namespace TinAndThread;

/// <summary>Remembers a new player level until the screens have time for it.</summary>
public sealed class LevelUpPopupManager : ScreenInterruption<LevelUpPopupManager>
{
    int oldLevel, newLevel;

    public override ScreenInterruptionType Type => ScreenInterruptionType.LEVEL_UP_POPUP;

    protected override void OnStarted()
    {
        if (UserInfo.Get() is { } player) player.LevelReached += Show;
        this.Hears<AccountLoadedNotification>([Notification.Type.ACCOUNT_LOADED], _ => Recall(), alsoLast: true);
    }

    /// <summary>The game was closed before there was time.</summary>
    void Recall()
    {
        var (before, now) = (UserHelper.GetLevelToCelebrate(), UserInfo.Get()!.GetLevel());
        if (before == 0 || before >= now) return;
        (oldLevel, newLevel) = (before, now);
        Announce();
    }

    protected override void OnDestroyed()
    {
        if (UserInfo.Get() is { } player) player.LevelReached -= Show;
    }

    /// <summary>Several levels in a row are shown as one step.</summary>
    public void Show(int oldLevel, int newLevel, ReceivableSourceEnum source)
    {
        // Only the first rise sets the start. When 4 to 5 is still waiting and 5 to 6 follows, the
        // old level stays 4, and the popup shows 4 to 6.
        if (!IsWaiting) UserHelper.SetLevelToCelebrate(this.oldLevel = oldLevel);
        this.newLevel = newLevel;
        TrackingManager.TrackLevelUp(newLevel);
        Announce();
    }

    public override void Run()
    {
        IsWaiting = false;
        // Cleared before the popup opens, so a rise once shown isn't recalled.
        UserHelper.SetLevelToCelebrate(0);
        RunWhileOpen(PopupManager.OpenPopup<PopupLevelUp>(new PopupLevelUp.NavigationData(oldLevel, newLevel)));
    }

    public override void Reset()
    {
        base.Reset();
        (oldLevel, newLevel) = (0, 0);
    }
}
