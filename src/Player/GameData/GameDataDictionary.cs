namespace TinAndThread;

/// <summary>The records of a registry by their number, built when they are first asked for.</summary>
public sealed class GameDataDictionary<T> where T : RegistryDataObject
{
    Dictionary<int, T>? dataMap;

    public IReadOnlyDictionary<int, T> GetData(Registry<T> registry) => dataMap ??= registry.Records.ToDictionary(record => record.internalId);
}
