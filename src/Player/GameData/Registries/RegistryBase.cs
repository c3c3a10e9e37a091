namespace TinAndThread;

/// <summary>An ordered list of numbered records of one kind.</summary>
public abstract class RegistryBase : DataExporter
{
    public sealed class Pair
    {
        public int id = -1;
        public RegistryDataObject? dataObject;
    }

    public readonly List<Pair> pairList = [];

    public virtual Pair GetRegistryPairList(int index) => pairList[index];
    public virtual int GetPairCount() => pairList.Count;
    public virtual Pair? GetRegistryPairWithId(int id) => pairList.Find(pair => pair.id == id);
}

public class Registry<T> : RegistryBase where T : RegistryDataObject
{
    /// <summary>The records in pair order, without the missing ones.</summary>
    public IEnumerable<T> Records => pairList.Select(pair => pair.dataObject).OfType<T>();

    public T? Get(int id) => GetRegistryPairWithId(id)?.dataObject as T;
    public void Add(T record) => pairList.Add(new Pair { id = record.internalId, dataObject = record });
}
