namespace Engine;

/// <summary>
/// A scene on its way. Its progress stops at 90 % until it may be activated; one that is no longer wanted is discarded.
/// </summary>
public sealed class SceneLoad : IWait
{
    public const float Held = 0.9f;

    readonly Scenes scenes;
    readonly AssetLoad<Template> template;

    internal SceneLoad(Scenes scenes, string name, bool additive)
    {
        (this.scenes, Name, IsAdditive) = (scenes, name, additive);
        template = World.Current.Assets.Load<Template>(Scenes.TemplateId(name));
    }

    public string Name { get; }
    public bool IsAdditive { get; }
    public bool MayActivate { get; set; } = true;
    public bool IsDone { get; private set; }
    public bool IsDiscarded { get; private set; }
    public float Progress => IsDone ? 1 : template.IsDone ? Held : 0;

    /// <summary>The scene once done; none when it does not exist or was discarded.</summary>
    public Scene? Scene { get; private set; }
    public event Action<SceneLoad>? Completed;

    public void Discard()
    {
        if (IsDone) return;
        IsDiscarded = true;
        Finish();
    }

    internal bool Step()
    {
        if (IsDone) return true;
        if (!template.IsDone || !MayActivate) return false;
        if (template.Result is { } found) Scene = scenes.Activate(found, this);
        else Log.Error($"There is no scene called {Name}.");
        Finish();
        return true;
    }

    void Finish()
    {
        IsDone = true;
        template.Release();
        Completed?.Invoke(this);
    }
}
