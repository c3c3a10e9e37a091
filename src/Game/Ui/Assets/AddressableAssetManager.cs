namespace TinAndThread;

/// <summary>
/// Shares the templates that screens and battles load. Whoever asks for one releases it again, except where a request
/// only loads ahead. What a folder loads often has a name of its own there, such as <see cref="UnitLookTemplates"/>.
/// </summary>
public sealed class AddressableAssetManager : Singleton<AddressableAssetManager>
{
    readonly AddressableAssetCache cache = new();
    readonly Dictionary<object, Stack<Action>> releases = new(ReferenceEqualityComparer.Instance);

    /// <summary>Calls back with the template itself.</summary>
    public void Load<T>(AssetReference reference, AddressableAssetInstantiateCallback<T>? callback = null, bool shouldBeCached = true, bool increaseRef = true) where T : Component =>
        StartRoutine(cache.GetAddressableAssetCacheItem<T>(reference, shouldBeCached, increaseRef).LoadAsync(callback));

    /// <summary>Calls back with a copy that stands under the parent.</summary>
    public void Instantiate<T>(AssetReference reference, SceneObject? parent, AddressableAssetInstantiateCallback<T>? callback = null, bool shouldStayCached = false) where T : Component =>
        StartRoutine(cache.GetAddressableAssetCacheItem<T>(reference, preventAutoDispose: shouldStayCached).InstantiateAsync(parent, callback));

    /// <param name="name">Tells in the log who released what isn't there.</param>
    public void Release<T>(AssetReference reference, string name) where T : Component => cache.Release<T>(reference.id, name);

    /// <summary>Takes a copy out of its scene, and gives its template back.</summary>
    public void Release<T>(T? placed, string? assetId, string name) where T : Component
    {
        if (placed.Exists()) placed.Object.Destroy();
        if (assetId is not null) cache.Release<T>(assetId, name);
    }

    public void ReleaseAll<T>() where T : Component => cache.ReleaseAll<T>();
    public void ReleaseAllUnusedCachedUnits() => cache.ReleaseUnusedFromCache();

    /// <summary>New content is coming: what it may replace goes.</summary>
    public void ClearCache() => cache.Clear();

    public void PreloadSkeletonGraphicAsync(SkeletonGraphicReference assetReference, AddressableAssetInstantiateCallback<Figure>? callback = null) => Load(assetReference, callback);
    public void ReleaseSkeletonGraphic(SkeletonGraphicReference assetReference) => Release<Figure>(assetReference, "ReleaseSkeletonGraphic");

    public void InstantiateUnlockAssetSync(MonoAssetReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<Component>? callback = null) => Instantiate(assetReference, parent, callback);
    public void ReleaseUnlockAsset(MonoAssetReference assetReference) => Release<Component>(assetReference, "UnlockAsset");

    public void InstantiateDecoration(ComponentReference assetReference, SceneObject? parent, AddressableAssetInstantiateCallback<Component>? callback = null) => Instantiate(assetReference, parent, callback);
    public void ReleaseDecoration(ComponentReference assetReference) => Release<Component>(assetReference, "ReleaseDecoration");

    /// <summary>
    /// Loads any asset outside the cache. Unless it is released right after the callback, the caller hands it back with
    /// <see cref="ReleaseAddressableAsset"/>.
    /// </summary>
    public void LoadAddressableAssetAsync<T>(AssetReference? assetReference, Action<T> callback, bool autoRelease = false) where T : class
    {
        if (string.IsNullOrEmpty(assetReference?.id))
        {
            Log.Error($"LoadAddressableAssetAsync errorr: could not load {assetReference}");
            return;
        }
        World.Current.Assets.Load<T>(assetReference.id).Completed += load =>
        {
            if (load.Result is not { } asset)
            {
                Log.Error($"LoadAddressableAssetAsync errorr: could not load {assetReference}");
                load.Release();
                return;
            }
            if (!autoRelease)
            {
                if (!releases.TryGetValue(asset, out var owed)) releases[asset] = owed = new();
                owed.Push(load.Release);
            }
            callback(asset);
            if (autoRelease) load.Release();
        };
    }

    /// <summary>Gives back what <see cref="LoadAddressableAssetAsync"/> loaded.</summary>
    public void ReleaseAddressableAsset(object? asset)
    {
        if (asset is null || !releases.TryGetValue(asset, out var owed)) return;
        owed.Pop()();
        if (owed.Count == 0) releases.Remove(asset);
    }

    protected override void OnStarted()
    {
        if (DLCManager.GetInstance() is { } downloads) downloads.OnDlcUpdateStartPreparation += ClearCache;
        World.Current.MemoryRanLow += ReleaseAllUnusedCachedUnits;
    }

    protected override void OnDestroyed()
    {
        if (DLCManager.GetInstance() is { } downloads) downloads.OnDlcUpdateStartPreparation -= ClearCache;
        World.Current.MemoryRanLow -= ReleaseAllUnusedCachedUnits;
    }
}
