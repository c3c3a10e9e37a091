namespace TinAndThread;

/// <summary>The templates of one kind, by asset id.</summary>
public sealed class AddressableAssetCache<T> where T : Component
{
    /// <summary>Seconds after which a template that nobody uses may go when memory runs low.</summary>
    const float PurgeTimeout = 30;

    readonly Dictionary<string, AddressableAssetCacheItem<T>> items = [];

    public int Count => items.Count;

    /// <summary>An entry that exists is taken as it is, whatever is asked of a new one.</summary>
    public AddressableAssetCacheItem<T>? GetAddressableAssetCacheItem(AssetReference reference, bool shouldBeCached = true, bool createIfNotPresent = true, bool increaseRef = true, bool preventAutoDispose = false)
    {
        if (!items.TryGetValue(reference.id, out var item))
        {
            if (!createIfNotPresent) return null;
            item = new AddressableAssetCacheItem<T>(reference, shouldBeCached);
            if (shouldBeCached) items[reference.id] = item;
            if (shouldBeCached && preventAutoDispose) item.PreventAutoDispose = true;
        }
        if (increaseRef) item.IncreaseRefCount();
        return item;
    }

    /// <summary>One user less. The name tells in the log who released what isn't there.</summary>
    public void Release(string assetId, string name)
    {
        if (!items.TryGetValue(assetId, out var item)) Log.Error($"{name} - element not cached: {assetId}");
        else if (item.DecreaseRefCount(autoDispose: true) && !item.PreventAutoDispose) items.Remove(assetId);
    }

    /// <summary>Unloads what nobody has used for a while.</summary>
    public void ReleaseUnusedFromCache()
    {
        foreach (var (id, item) in items.ToArray())
            if (item.CanBePurged(0, PurgeTimeout))
            {
                item.Dispose();
                items.Remove(id);
            }
    }

    /// <summary>Takes every reference back and unloads all. Copies in scenes stay.</summary>
    public void ReleaseAll()
    {
        foreach (var item in items.Values)
        {
            item.PreventAutoDispose = false;
            while (item.RefCount > 0) item.DecreaseRefCount(autoDispose: true);
        }
        items.Clear();
    }

    public void Clear()
    {
        foreach (var item in items.Values) item.Dispose();
        items.Clear();
    }
}
