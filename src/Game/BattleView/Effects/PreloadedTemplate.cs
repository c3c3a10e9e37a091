namespace TinAndThread;

/// <summary>A template that stays in memory as long as somebody who asked for it needs it.</summary>
public abstract class PreloadedTemplate<T> where T : Component
{
    int users;
    bool isPreloading;

    /// <summary>Nothing more will come: the template is there, or there is none.</summary>
    public bool IsPreloaded { get; private set; }
    public T? LoadedPrefab { get; private set; }

    protected abstract void Load(AddressableAssetManager assets, AddressableAssetInstantiateCallback<T> callback);
    protected abstract void Release(AddressableAssetManager assets);

    public void PreloadFx()
    {
        users++;
        if (IsPreloaded || isPreloading) return;
        if (AddressableAssetManager.GetInstance() is not { } assets)
        {
            IsPreloaded = true;
            return;
        }
        isPreloading = true;
        Load(assets, OnLoaded);
    }

    public void UnloadFx()
    {
        if (users == 0 || --users > 0 || !IsPreloaded) return;
        Drop();
    }

    void OnLoaded(T? template, string assetId)
    {
        (isPreloading, IsPreloaded, LoadedPrefab) = (false, true, template);
        if (users == 0) Drop();
    }

    void Drop()
    {
        if (LoadedPrefab is not null && AddressableAssetManager.GetInstance() is { } assets) Release(assets);
        (IsPreloaded, LoadedPrefab) = (false, null);
    }
}
