/*
 * Loads and unloads additive scenes in routines that each begin a frame later. Loading works
 * through the queue by calling LoadAll again at its end, and Unloading does the same with
 * UnloadAll, so each goes one scene at a time. Scenes that are open or on their way are kept in
 * two lists, which guard against loading one twice.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>Opens scenes on top of the present one and closes them again, and tells the bus of each.</summary>
public sealed class AdditiveSceneLoader : Singleton<AdditiveSceneLoader>
{
    /// <summary>What <see cref="LoadAll"/> has still to load, in this order.</summary>
    public List<SceneField> scenes = [];
    /// <summary>
    /// Compared by object, so two fields with the same name count as different scenes.
    /// </summary>
    readonly List<SceneField> loadedScenes = [], loadingScenes = [];

    public bool IsLoaded(SceneField scene) => loadedScenes.Contains(scene);

    public void Load(SceneField scene)
    {
        if (loadedScenes.Contains(scene) || loadingScenes.Contains(scene)) return;
        loadingScenes.Add(scene);
        StartRoutine(Loading(scene));
    }

    public void LoadAll()
    {
        if (scenes.Count > 0) Load(scenes[0]);
    }

    public void Unload(SceneField scene, bool shouldUnloadResources = false)
    {
        if (IsLoaded(scene)) StartRoutine(Unloading(scene, shouldUnloadResources, all: false));
    }

    public void UnloadAll(bool shouldUnloadResources = false)
    {
        if (loadedScenes.Count > 0) StartRoutine(Unloading(loadedScenes[0], shouldUnloadResources, all: true));
    }

    /// <summary>
    /// Scenes closed by other code must also leave the list, or Load would go on refusing them.
    /// </summary>
    protected override void OnStarted() => World.Current.Scenes.Unloaded += Forget;
    protected override void OnDestroyed() => World.Current.Scenes.Unloaded -= Forget;

    IEnumerator Loading(SceneField scene)
    {
        yield return null;
        var load = World.Current.Scenes.Load(scene.sceneName, additive: true);
        yield return load;
        // Removed even when loading failed; otherwise LoadAll would meet the same scene first
        // again and never reach the next.
        scenes.Remove(scene);
        loadingScenes.Remove(scene);
        if (load.Scene is not null)
        {
            loadedScenes.Add(scene);
            Tell(scene, AdditiveSceneNotification.Status.LOADED);
        }
        LoadAll();
    }

    IEnumerator Unloading(SceneField scene, bool shouldUnloadResources, bool all)
    {
        yield return null;
        var open = World.Current.Scenes.Open.LastOrDefault(other => other.Name == scene.sceneName);
        if (open is not null) World.Current.Scenes.Unload(open);
        // Must come before UnloadAll, which takes the first entry again.
        loadedScenes.Remove(scene);
        if (shouldUnloadResources) World.Current.ReportLowMemory();
        Tell(scene, AdditiveSceneNotification.Status.UNLOADED);
        if (all) UnloadAll(shouldUnloadResources);
    }

    void Forget(Scene scene)
    {
        // The event brings a Scene, not a SceneField, so the match is by name.
        if (loadedScenes.Find(other => other.sceneName == scene.Name) is { } gone) loadedScenes.Remove(gone);
    }

    static void Tell(SceneField scene, AdditiveSceneNotification.Status status) =>
        NotificationManager.GetInstance()?.Notify(new AdditiveSceneNotification(scene, status));
}
