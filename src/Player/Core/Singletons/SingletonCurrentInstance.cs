namespace TinAndThread;

/// <summary>A manager that exists once: the newest instance takes the place, and the older one goes with its object.</summary>
public abstract class SingletonCurrentInstance<T> : Component where T : SingletonCurrentInstance<T>
{
    static readonly GameLocal<T?> instance = new(() => null);

    public static T? GetInstance() => World.IsRunning ? instance.Value.OrNull() : null;

    protected override void OnCreated()
    {
        GetInstance()?.Object.Destroy();
        instance.Value = (T)this;
    }
}
