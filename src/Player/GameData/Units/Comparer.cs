namespace TinAndThread;

/// <summary>Compares in either direction.</summary>
public abstract class Comparer<T>(bool ascending) : IComparer<T?> where T : class
{
    public readonly bool ascending = ascending;

    public abstract int Compare(T? a, T? b);

    protected int ApplyAscending(int result) => ascending ? result : -result;

    /// <summary>Missing ones come first. Undecided when both are there.</summary>
    protected static (bool IsDecided, int Value) BasicCompare(T? a, T? b) =>
        a is null ? (true, b is null ? 0 : -1) : (b is null, 1);
}
