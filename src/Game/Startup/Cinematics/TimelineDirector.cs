namespace TinAndThread;

/// <summary>Plays something that has its own time, such as a film, and tells once when it stops.</summary>
public abstract class TimelineDirector : Component
{
    public event Action? Stopped;

    public abstract void Play();

    public virtual void Stop()
    {
        var stopped = Stopped;
        Stopped = null;
        stopped?.Invoke();
    }
}
