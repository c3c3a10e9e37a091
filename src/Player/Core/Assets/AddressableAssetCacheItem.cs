using System.Collections;

namespace TinAndThread;

/// <summary>What the cache knows of a template without knowing its kind.</summary>
interface ICachedTemplate : IDisposable
{
    int RefCount { get; }
    bool PreventAutoDispose { get; set; }
    bool DecreaseRefCount(bool autoDispose);
    bool CanBePurged(int minRefCount, float timeout);
}

/// <summary>A template in memory, with the number of those who use it.</summary>
public sealed class AddressableAssetCacheItem<T> : ICachedTemplate where T : Component
{
    readonly AssetReference reference;
    AssetLoad<T>? load;
    double lastUsedTime;
    bool preventAutoDispose;

    public AddressableAssetCacheItem(AssetReference reference, bool isCached)
    {
        (this.reference, IsCached) = (reference, isCached);
        Load();
    }

    /// <summary>Otherwise it is unloaded as soon as the one who asked has been called back.</summary>
    public bool IsCached { get; }
    public int RefCount { get; private set; }
    public T? LoadedItem => load?.Result;

    /// <summary>With or without a result.</summary>
    public bool IsLoaded => load is { IsDone: true };

    /// <summary>It stays loaded without users. Taking that back unloads it when nobody uses it.</summary>
    public bool PreventAutoDispose
    {
        get => preventAutoDispose;
        set
        {
            preventAutoDispose = value;
            if (!value && RefCount < 1) Dispose();
        }
    }

    static double Now => World.Current.Clock.UnscaledTime;

    public void Load()
    {
        if (load is not null) return;
        load = World.Current.Assets.Load<T>(reference.id);
        lastUsedTime = Now;
    }

    public IEnumerator LoadAsync(AddressableAssetInstantiateCallback<T>? callback) => Deliver(() => LoadedItem, callback);

    public IEnumerator InstantiateAsync(SceneObject? parent, AddressableAssetInstantiateCallback<T>? callback) => Deliver(() => Instantiate(parent), callback);

    public T? Instantiate(SceneObject? parent)
    {
        lastUsedTime = Now;
        return parent is { IsDestroyed: true } ? null : LoadedItem?.Copy(parent);
    }

    public void IncreaseRefCount() => RefCount++;

    /// <summary>True when nobody uses it any more.</summary>
    public bool DecreaseRefCount(bool autoDispose)
    {
        if (RefCount < 1)
        {
            Log.Error("DecreaseRefCount called on a fully released item");
            return true;
        }
        if (--RefCount > 0) return false;
        if (autoDispose && !preventAutoDispose) Dispose();
        return true;
    }

    public bool CanBePurged(int minRefCount, float timeout) => RefCount <= minRefCount && lastUsedTime + timeout < Now;

    public void Dispose()
    {
        if (RefCount > 0) Log.Warning($"Dispose called on an item still being referenced. There might be some issues somewhere. - count: {RefCount}");
        load?.Release();
        load = null;
    }

    IEnumerator Deliver(Func<T?> result, AddressableAssetInstantiateCallback<T>? callback)
    {
        Load();
        // Disposed meanwhile, it has nothing to wait for.
        yield return Wait.Until(() => load is null or { IsDone: true });
        callback?.Invoke(result(), reference.id);
        if (!IsCached) Dispose();
    }
}

/// <summary>Gets the template or the copy, none when it cannot be loaded, and the asset id by which it can be released.</summary>
public delegate void AddressableAssetInstantiateCallback<in T>(T? result, string assetId);
