namespace TinAndThread;

/// <summary>Loads many assets, each under a key, tells once when all are there, and gives them back together.</summary>
public class AddressableMassLoader<T, T2> where T : notnull where T2 : class
{
    readonly Dictionary<T, AssetLoad<T2>> assets = [];
    Action? onComplete;
    int loadCount;

    /// <summary>A missing reference and a key asked for before are ignored.</summary>
    public void LoadAsset(T key, AssetReference? assetRef)
    {
        if (string.IsNullOrEmpty(assetRef?.id) || assets.ContainsKey(key)) return;
        loadCount++;
        var load = assets[key] = World.Current.Assets.Load<T2>(assetRef.id);
        load.Completed += _ =>
        {
            if (--loadCount == 0) onComplete?.Invoke();
        };
    }

    /// <summary>At once when nothing is on its way. Failed loads count as finished.</summary>
    public void SetOnComplete(Action callback)
    {
        onComplete += callback;
        if (loadCount == 0) callback();
    }

    public T2? GetAsset(T key) => assets.GetValueOrDefault(key)?.Result;

    public virtual void ReleaseAll()
    {
        foreach (var load in assets.Values) load.Release();
        assets.Clear();
        onComplete = null;
    }
}

/// <summary>The same for components of templates; their references are the keys.</summary>
public sealed class AddressableMassComponentLoader<T> : AddressableMassLoader<string, T> where T : Component
{
    public void LoadAsset(ComponentReference<T>? assetRef) => LoadAsset(assetRef?.id ?? "", assetRef);
    public T? GetAsset(ComponentReference<T> assetRef) => GetAsset(assetRef.id);
}
