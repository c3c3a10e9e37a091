using System.Globalization;

namespace TinAndThread.Tests;

/// <summary>How often something is played at random, and how.</summary>
static class Seeds
{
    const int Few = 4;

    /// <summary>A few; "300" asks for so many, "17-17" for the one that a failure has named.</summary>
    public static IEnumerable<int> AskedBy(string variable)
    {
        var range = (Environment.GetEnvironmentVariable(variable) ?? $"{Few}").Split('-').Select(static part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        var first = range.Length > 1 ? range[0] : 1;
        return Enumerable.Range(first, range[^1] - first + 1);
    }
}
