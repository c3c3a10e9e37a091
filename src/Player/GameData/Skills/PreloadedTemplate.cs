namespace TinAndThread;

/// <summary>A template that stays in memory as long as somebody who asked for it needs it.</summary>
public class PreloadedTemplate<TReference> where TReference : AssetReference
{
    public TReference prefabRef = null!;
    int users;
    AssetLoad<SceneObject>? load;

    /// <summary>Nothing more will come: the template is there, or there is none.</summary>
    public bool IsPreloaded => load is { IsDone: true };
    public SceneObject? LoadedPrefab => load?.Result;

    public void PreloadFx()
    {
        if (users++ == 0) load = World.Current.Assets.Load<SceneObject>(prefabRef.id);
    }

    public void UnloadFx()
    {
        if (users == 0 || --users > 0) return;
        load?.Release();
        load = null;
    }
}
