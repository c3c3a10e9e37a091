namespace TinAndThread;

/// <summary>Something that wants to be shown over the menus when the player arrives on a screen.</summary>
public interface IScreenInterruption
{
    ScreenInterruptionType Type { get; }
    bool IsWaiting { get; set; }

    /// <summary>From its start until the player has closed what it shows.</summary>
    bool IsRunning { get; set; }
    void Run();
    void Reset();
}

/// <summary>
/// To be shown it calls <see cref="Announce"/>; when its turn comes it opens its screen with <see cref="Run"/>. A popup is handed to
/// <see cref="RunWhileOpen"/>; who opens a menu or a talk clears IsRunning when that is over.
/// </summary>
public abstract class ScreenInterruption<T> : Singleton<T>, IScreenInterruption where T : ScreenInterruption<T>
{
    public abstract ScreenInterruptionType Type { get; }
    public virtual bool IsWaiting { get; set; }
    public new bool IsRunning { get; set; }

    BasePopup? openPopup;

    public abstract void Run();

    public virtual void Reset() => (IsWaiting, IsRunning, openPopup) = (false, false, null);

    /// <summary>Until the popup is gone: the player closes it, or it goes with its scene and nobody does.</summary>
    protected void RunWhileOpen(BasePopup? popup) => (openPopup, IsRunning) = (popup, popup is not null);

    /// <summary>The popup is gone. There may be more to tell.</summary>
    protected virtual void OnPopupGone() { }

    protected override void OnFrame()
    {
        if (openPopup is null || openPopup.Exists()) return;
        (openPopup, IsRunning) = (null, false);
        OnPopupGone();
    }

    protected void Announce()
    {
        IsWaiting = true;
        NotificationManager.GetInstance()?.Notify(new ScreenInterruptionNotification(Type), forced: true);
    }
}
