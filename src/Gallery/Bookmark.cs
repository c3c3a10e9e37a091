using System.Text;

namespace TinAndThread.Gallery;

/// <summary>Where the developer is. "dotnet watch" starts the program anew for changes that it can't take over while it runs.</summary>
static class Bookmark
{
    static readonly string path = Path.Combine(AppContext.BaseDirectory, "gallery-place");

    /// <summary>Counted by "dotnet watch"; none without it.</summary>
    static readonly int? start = int.TryParse(Environment.GetEnvironmentVariable("DOTNET_WATCH_ITERATION"), out var number) ? number : null;

    public static string? Read() => start > 1 && SafeFile.Read(path) is { } place ? Encoding.UTF8.GetString(place) : null;

    public static void Write(string place)
    {
        if (start is not null) SafeFile.Write(path, Encoding.UTF8.GetBytes(place));
    }
}
