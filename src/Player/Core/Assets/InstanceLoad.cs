namespace TinAndThread;

/// <summary>A copy of a template on its way into the scene. Releasing it takes the copy away again.</summary>
public sealed class InstanceLoad<TComponent> : IWait where TComponent : Component
{
    readonly AssetLoad<TComponent> template;
    readonly SceneObject? parent;
    readonly Action<Transform> place;
    bool isReleased;

    internal InstanceLoad(AssetLoad<TComponent> template, SceneObject? parent, Action<Transform> place)
    {
        (this.template, this.parent, this.place) = (template, parent, place);
        template.Completed += Finish;
    }

    public bool IsDone { get; private set; }

    /// <summary>None when there is no such template, or it lacks the component.</summary>
    public TComponent? Result { get; private set; }

    public void Release()
    {
        if (isReleased) return;
        isReleased = true;
        if (Result.Exists()) Result.Object.Destroy();
        template.Release();
    }

    void Finish(AssetLoad<TComponent> loaded)
    {
        IsDone = true;
        // Below an object that is gone by now nobody wants it any more.
        if (loaded.Result is not { } prototype || parent is { IsDestroyed: true }) return;
        Result = prototype.Copy(parent);
        place(Result.Object.Transform);
    }
}
