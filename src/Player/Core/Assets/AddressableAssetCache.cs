namespace TinAndThread;

/// <summary>The templates in memory, by kind and asset id.</summary>
public sealed class AddressableAssetCache
{
    /// <summary>Seconds after which a template that nobody uses may go when memory runs low.</summary>
    const float PurgeTimeout = 30;

    readonly Dictionary<(Type Kind, string Id), ICachedTemplate> items = [];

    /// <summary>An entry that exists is taken as it is, whatever is asked of a new one.</summary>
    public AddressableAssetCacheItem<T> GetAddressableAssetCacheItem<T>(AssetReference reference, bool shouldBeCached = true, bool increaseRef = true, bool preventAutoDispose = false) where T : Component
    {
        if (items.GetValueOrDefault((typeof(T), reference.id)) is not AddressableAssetCacheItem<T> item)
        {
            item = new AddressableAssetCacheItem<T>(reference, shouldBeCached);
            if (shouldBeCached) items[(typeof(T), reference.id)] = item;
            if (shouldBeCached && preventAutoDispose) item.PreventAutoDispose = true;
        }
        if (increaseRef) item.IncreaseRefCount();
        return item;
    }

    /// <summary>One user less. The name tells in the log who released what isn't there.</summary>
    public void Release<T>(string assetId, string name) where T : Component
    {
        var key = (typeof(T), assetId);
        if (!items.TryGetValue(key, out var item)) Log.Error($"{name} - element not cached: {assetId}");
        else if (item.DecreaseRefCount(autoDispose: true) && !item.PreventAutoDispose) items.Remove(key);
    }

    /// <summary>Unloads what nobody has used for a while.</summary>
    public void ReleaseUnusedFromCache()
    {
        foreach (var (key, item) in items.ToArray())
            if (item.CanBePurged(0, PurgeTimeout))
            {
                item.Dispose();
                items.Remove(key);
            }
    }

    /// <summary>Takes every reference to one kind back and unloads it. Copies in scenes stay.</summary>
    public void ReleaseAll<T>() where T : Component
    {
        foreach (var (key, item) in items.Where(entry => entry.Key.Kind == typeof(T)).ToArray())
        {
            item.PreventAutoDispose = false;
            while (item.RefCount > 0) item.DecreaseRefCount(autoDispose: true);
            items.Remove(key);
        }
    }

    public void Clear()
    {
        foreach (var item in items.Values) item.Dispose();
        items.Clear();
    }
}
