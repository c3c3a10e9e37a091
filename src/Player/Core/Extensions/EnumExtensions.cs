namespace TinAndThread;

public static class EnumExtensions
{
    public static bool IsOneOf<T>(this T enumeration, params ReadOnlySpan<T> values) where T : struct, Enum
    {
        foreach (var value in values)
            if (EqualityComparer<T>.Default.Equals(value, enumeration)) return true;
        return false;
    }

    /// <summary>The declared value after this one; the first after the last, and for a value that is not declared.</summary>
    public static T Next<T>(this T src) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        return values[(Array.IndexOf(values, src) + 1) % values.Length];
    }
}
