namespace Engine;

/// <summary>The number of a record that nobody numbered. It follows from the name, so that it is the same in every run.</summary>
static class RecordNumber
{
    const int LowestFree = 1_000_000;

    public static int From(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = unchecked((hash ^ letter) * 16777619);
        return LowestFree + (int)(hash % (int.MaxValue - LowestFree));
    }
}
