/*
 * Keeps the list of open scenes and turns loaded templates into new ones. Load queues a SceneLoad,
 * and Step polls the queue in the input phase; once the template is there and may be activated,
 * the load calls Activate. That adds the scene to the others or puts it in their place through
 * Replace. Lasting is never in the open list, so neither Replace nor Unload reaches it.
 */
namespace Engine;

/// <summary>Loads, activates and unloads scenes. A scene is the template "scenes/" followed by its name.</summary>
public sealed class Scenes
{
    readonly List<Scene> open = [];
    readonly List<SceneLoad> loads = [];

    internal Scenes(World world)
    {
        Lasting = new Scene("Lasting");
        Active = new Scene("Empty");
        open.Add(Active);
        world.Every(FramePhase.Input, Step);
    }

    /// <summary>What stands here survives every change of scene.</summary>
    public Scene Lasting { get; }

    /// <summary>Where new objects without a parent are placed.</summary>
    public Scene Active { get; private set; }
    public IReadOnlyList<Scene> Open => open;
    public event Action<Scene>? Activated;
    public event Action<Scene>? Unloaded;

    public static string TemplateId(string name) => "scenes/" + name;

    public bool Has(string name) => World.Current.Assets.HasTemplate(TemplateId(name));

    public SceneLoad Load(string name, bool additive = false)
    {
        var load = new SceneLoad(this, name, additive);
        loads.Add(load);
        return load;
    }

    /// <summary>Leaves a scene without any object in place of all others, at once.</summary>
    public Scene OpenEmpty(string name = "Empty")
    {
        var scene = new Scene(name);
        Replace(scene);
        Activated?.Invoke(scene);
        return scene;
    }

    public void Unload(Scene scene)
    {
        // A scene that isn't open, Lasting included, is left as it is.
        if (!open.Remove(scene)) return;
        // Keeps one scene open, so that open[^1] below exists.
        if (open.Count == 0) open.Add(new Scene("Empty"));
        // Before Clear, so that objects placed during the teardown don't land in the scene that
        // goes.
        if (Active == scene) SetActive(open[^1]);
        Clear(scene);
    }

    public void SetActive(Scene scene)
    {
        Active = scene;
        Activated?.Invoke(scene);
    }

    public void Place(SceneObject thing, SceneObject? parent = null)
    {
        if (parent is not null) thing.MoveTo(parent);
        else thing.MoveTo(Active);
    }

    /// <summary>Lets an object outlive its scene.</summary>
    public void Keep(SceneObject thing) => thing.MoveTo(Lasting);

    /// <summary>Every component of a type in all scenes.</summary>
    public IEnumerable<T> All<T>(bool alsoInactive = false) where T : class =>
        open.Append(Lasting).SelectMany(scene => scene.All<T>(alsoInactive));

    public SceneObject? Find(string name) => open.Append(Lasting).Select(scene => scene.Find(name)).FirstOrDefault(found => found is not null);

    internal Scene Activate(Template template, SceneLoad load)
    {
        var scene = new Scene(load.Name);
        if (load.IsAdditive) open.Add(scene);
        else Replace(scene);
        // Replace has already destroyed the old roots when the new ones are built.
        template.Build().MoveTo(scene);
        // An additive scene doesn't become the active one, so nothing is announced.
        if (!load.IsAdditive) Activated?.Invoke(scene);
        return scene;
    }

    void Replace(Scene scene)
    {
        // A copy, since the list is emptied before the old scenes are cleared.
        var old = open.ToArray();
        open.Clear();
        open.Add(scene);
        Active = scene;
        foreach (var other in old) Clear(other);
    }

    void Clear(Scene scene)
    {
        scene.IsLoaded = false;
        // Loops over a copy, so that Roots may change while its objects are destroyed.
        foreach (var root in scene.Roots.ToArray()) root.DestroyNow();
        Unloaded?.Invoke(scene);
    }

    void Step()
    {
        // Count is read afresh, so a load queued by a Completed handler is stepped in the same
        // pass. After a removal i goes back by one: when index 1 of three goes, the former 2 is
        // now 1 and comes next.
        for (var i = 0; i < loads.Count; i++)
            if (loads[i].Step()) loads.RemoveAt(i--);
    }
}
