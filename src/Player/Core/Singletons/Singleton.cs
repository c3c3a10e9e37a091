namespace TinAndThread;

/// <summary>A manager that exists once: the first living instance keeps the place, a later one takes its own object away.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static readonly GameLocal<T?> instance = new(() => null);

    /// <summary>None before the first one was created and after it was destroyed.</summary>
    public static T? GetInstance() => World.IsRunning ? instance.Value.OrNull() : null;

    protected override void OnCreated()
    {
        if (GetInstance() is not null) Object.Destroy();
        else instance.Value = (T)this;
    }
}
