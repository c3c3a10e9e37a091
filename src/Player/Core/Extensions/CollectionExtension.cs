namespace TinAndThread;

public static class CollectionExtension
{
    public static void AddInKey<K, V>(this IDictionary<K, List<V>> table, K key, V value)
    {
        if (table.TryGetValue(key, out var list)) list.Add(value);
        else table[key] = [value];
    }

    public static int TotalCount<K, V>(this IDictionary<K, List<V>> table) => table.Values.Sum(list => list.Count);
}
