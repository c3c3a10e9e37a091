namespace Engine;

/// <summary>The records of the content, and what is wrong with them: file, field and reason.</summary>
public sealed class RecordSet(IReadOnlyList<DataAsset> records, IReadOnlyList<string> faults)
{
    public IReadOnlyList<string> Faults => faults;

    /// <summary>Numbered records come in the order of their numbers.</summary>
    public IEnumerable<T> All<T>() where T : DataAsset => records.OfType<T>().OrderBy(record => (record as INumberedAsset)?.Number);

    public T? Find<T>(string name) where T : DataAsset => records.OfType<T>().FirstOrDefault(record => record.AssetName == name);
}
