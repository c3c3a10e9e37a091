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
/// To be shown it calls <see cref="Announce"/>; when its turn comes it opens its screen with <see cref="Run"/>, and clears IsRunning when that is closed.
/// </summary>
public abstract class ScreenInterruption<T> : Singleton<T>, IScreenInterruption where T : ScreenInterruption<T>
{
    public abstract ScreenInterruptionType Type { get; }
    public virtual bool IsWaiting { get; set; }
    public new bool IsRunning { get; set; }

    /// <summary>What the player looks at meanwhile, if it is a popup.</summary>
    protected BasePopup? openPopup;

    public abstract void Run();

    /// <summary>A popup that went with its scene was closed by nobody, and is over all the same.</summary>
    protected override void OnFrame()
    {
        if (openPopup is null || openPopup.Exists()) return;
        openPopup = null;
        IsRunning = false;
    }

    public virtual void Reset() => (IsWaiting, IsRunning) = (false, false);

    protected void Announce()
    {
        IsWaiting = true;
        NotificationManager.GetInstance()?.Notify(new ScreenInterruptionNotification(Type), forced: true);
    }
}
