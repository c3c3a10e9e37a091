namespace TinAndThread;

/// <summary>When the disk refuses the player's progress, this tries again, and tells the player once that it does and once that it is over. Between these a sign stays on every screen.</summary>
public sealed class SavingWatch : Component
{
    const double Pause = 4;
    static readonly TimeSpan lastPatience = TimeSpan.FromSeconds(2);

    World world = null!;
    double nextTry;
    bool isTold;
    Canvas? sign;

    static string Problem(Exception fault) => fault.IsAboutFullDisk ? "SAVING_DISK_FULL" : "SAVING_REFUSED";

    protected override void OnCreated()
    {
        world = World.Current;
        world.Idling += TryAgain;
        world.Quitting += SaveForTheLastTime;
    }

    protected override void OnDestroyed()
    {
        world.Idling -= TryAgain;
        world.Quitting -= SaveForTheLastTime;
    }

    protected override void OnFrame()
    {
        TryAgain();
        if (isTold == world.Preferences.Fault is not null || PopupManager.GetInstance() is null) return;
        isTold = !isTold;
        if (sign is null) Object.Add((sign = Sign()).Object);
        sign.Object.IsActive = isTold;
        PopupManager.NotifyUser(TextProvider.GetText(world.Preferences.Fault is { } fault ? Problem(fault) : "SAVING_WORKS_AGAIN"), outlivesPage: true);
    }

    static Canvas Sign() => Ui.Screen("AbovePopup", Ui.Safe(Ui.Chip("mark-paper", "SAVING_WAITS").At(Align.Top, -240, 10)));

    static Inbox? UnsavedInbox => User.GetInstance()?.GetInbox() is { IsUnsaved: true } inbox ? inbox : null;

    void TryAgain()
    {
        if (world.Preferences.Fault is null && UnsavedInbox is null) nextTry = Clock.RealTime + Pause;
        if (Clock.RealTime < nextTry) return;
        nextTry = Clock.RealTime + Pause;
        world.Preferences.Flush();
        UnsavedInbox?.SaveLocal();
    }

    /// <summary>The window goes, so what is lost with it is said outside of it.</summary>
    void SaveForTheLastTime()
    {
        world.Preferences.Flush(lastPatience);
        UnsavedInbox?.SaveLocal();
        if (world.Preferences.Fault is { } fault) world.ShowNotice?.Invoke(TextProvider.GetText("SAVING_LOST"), TextProvider.GetText(Problem(fault)));
    }
}
