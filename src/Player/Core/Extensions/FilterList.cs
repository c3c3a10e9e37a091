namespace TinAndThread;

/// <summary>Chosen values of several enumerations. Each enumeration with a choice must match.</summary>
public sealed class FilterList
{
    public Dictionary<Type, List<Enum>> filters = [];

    /// <summary>Takes a value in or out; none clears every choice.</summary>
    public void UpdateFilter(Enum? filter)
    {
        if (filter is null)
            foreach (var list in filters.Values) list.Clear();
        else if (!filters.TryGetValue(filter.GetType(), out var chosen) || !chosen.Remove(filter))
            filters.AddInKey(filter.GetType(), filter);
    }

    public bool ValidateFilter(IEnumerable<Enum> values) =>
        values.All(value => filters.GetValueOrDefault(value.GetType()) is not { Count: > 0 } chosen || chosen.Contains(value));
}
