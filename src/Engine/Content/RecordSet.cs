namespace Engine;

/// <summary>The records of the content, and what is wrong with them: file, field and reason.</summary>
public sealed class RecordSet(IReadOnlyDictionary<DataAsset, string> places, IReadOnlyList<string> faults)
{
    public IReadOnlyList<string> Faults => faults;

    /// <summary>Numbered records come in the order of their numbers.</summary>
    public IEnumerable<T> All<T>() where T : DataAsset => places.Keys.OfType<T>().OrderBy(record => (record as INumberedAsset)?.Number);

    public T? Find<T>(string name) where T : DataAsset => places.Keys.OfType<T>().FirstOrDefault(record => record.AssetName == name);

    /// <summary>The file and the field that a record was read from.</summary>
    public string PlaceOf(DataAsset record) => places[record];

    /// <summary>Lets sound records work out what depends on others, or on the running game.</summary>
    public void Complete()
    {
        if (faults.Count > 0) return;
        foreach (var record in places.Keys) record.Loaded();
    }

    /// <summary>The same records with what else was found to be wrong.</summary>
    public RecordSet With(IEnumerable<string> moreFaults) => new(places, [.. faults, .. moreFaults]);
}
