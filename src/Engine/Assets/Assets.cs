using System.Reflection;

namespace Engine;

/// <summary>
/// Finds what content and code name by an id: templates and whatever else has a provider (pictures, sounds, texts).
/// Loads are shared and counted.
/// </summary>
public sealed class Assets
{
    readonly Dictionary<string, Template> templates = [];
    readonly Dictionary<Type, Func<string, Task<object?>>> providers = [];
    readonly Dictionary<(Type, string), LoadedAsset> loaded = [];
    readonly List<IPendingLoad> pending = [];

    internal Assets(World world)
    {
        Provide<SceneObject>(id => templates.GetValueOrDefault(id)?.Build());
        Provide<Template>(templates.GetValueOrDefault);
        ProvideInBackground(id => Pictures.Find(id, world.Content));
        world.Every(FramePhase.Input, Finish);
    }

    public int LoadedCount => loaded.Count;
    public bool IsIdle => pending.Count == 0;

    /// <summary>Makes all marked templates of an assembly known.</summary>
    public void AddTemplates(Assembly assembly)
    {
        foreach (var template in Template.In(assembly)) Add(template);
    }

    public void Add(Template template)
    {
        if (!templates.TryAdd(template.Id, template)) throw new InvalidOperationException($"Two templates are called {template.Id}.");
    }

    public bool HasTemplate(string id) => templates.ContainsKey(id);
    public Template? GetTemplate(string id) => templates.GetValueOrDefault(id);

    /// <summary>Loads on the game's thread; for what is ready at once.</summary>
    public void Provide<T>(Func<string, T?> load) where T : class => providers[typeof(T)] = id =>
    {
        try { return Task.FromResult<object?>(load(id)); }
        catch (Exception fault) { return Task.FromException<object?>(fault); }
    };

    /// <summary>Loads beside the game, on a thread that knows no game; for files and pictures.</summary>
    public void ProvideInBackground<T>(Func<string, T?> load) where T : class =>
        providers[typeof(T)] = id => Task.Run(object? () => load(id));

    /// <summary>
    /// Asks for an asset. For a component type it is the prototype of the template with that id: place copies of it.
    /// </summary>
    public AssetLoad<T> Load<T>(string id) where T : class
    {
        if (!loaded.TryGetValue((typeof(T), id), out var entry))
            loaded[(typeof(T), id)] = entry = new LoadedAsset(typeof(T), id, Begin(typeof(T), id));
        entry.References++;
        var load = new AssetLoad<T>(this, entry);
        pending.Add(load);
        return load;
    }

    /// <summary>Does something on a thread that knows no game, and goes on here on a later frame.</summary>
    public void DoBeside(Action work, Action done) => pending.Add(new Errand(Task.Run(work), done));

    /// <summary>For hosts whose frames take no time: what is being read is there on the next frame.</summary>
    internal void AwaitFiles()
    {
        foreach (var load in pending) load.Await();
    }

    internal void Release(LoadedAsset entry)
    {
        if (--entry.References > 0) return;
        loaded.Remove((entry.Type, entry.Id));
        entry.Unload();
    }

    Task<object?> Begin(Type type, string id)
    {
        if (providers.TryGetValue(type, out var provider)) return provider(id);
        if (type.IsAssignableTo(typeof(Component)))
            return Task.FromResult<object?>(templates.GetValueOrDefault(id)?.Build().All<Component>(alsoInactive: true).FirstOrDefault(type.IsInstanceOfType));
        throw new InvalidOperationException($"Nothing provides {type.Name} assets.");
    }

    void Finish()
    {
        // Callbacks may ask for more; those finish on the next frame at the earliest.
        var asked = pending.ToArray();
        foreach (var load in asked)
            World.Current.Guard(() => { if (load.TryFinish()) pending.Remove(load); }, "load");
    }
}
