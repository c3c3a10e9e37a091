using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The pictures of content/art. They never change while the program runs, so all games in it share them.
/// </summary>
public static class Pictures
{
    static readonly ConcurrentDictionary<string, Lazy<Picture>> known = new();

    /// <summary>Where rasterised pictures outlive the program; set by the host before the first picture is drawn.</summary>
    public static string? CacheFolder { get => RasterCache.Folder; set => RasterCache.Folder = value; }

    /// <summary>Removes from there what no game has drawn for so long.</summary>
    public static void RemoveUnused(TimeSpan age) => RasterCache.RemoveUnused(age);

    /// <summary>Done when all pictures made so far are kept there.</summary>
    public static Task Keeping => RasterCache.Writing;

    /// <summary>How long the game has waited so far until pictures were read from there or painted.</summary>
    public static TimeSpan Waited => RasterCache.Waited;

    public static bool Exists(string id) => Find(id) is not null;

    /// <summary>The picture with that path below content/art, without extension.</summary>
    public static Picture Get(string id) => Find(id) ?? throw new FileNotFoundException($"There is no picture \"{id}\" in content/art.");

    /// <summary>Gives the pixels of a folder's pictures back; they are made again when the pictures are next drawn.</summary>
    public static void Forget(string folder)
    {
        var part = Path.Combine("art", folder) + '/';
        foreach (var (path, picture) in known)
            if (path.Replace('\\', '/').Contains(part.Replace('\\', '/')) && picture.IsValueCreated) picture.Value.Forget();
    }

    /// <summary>Also finds toys that stand still, as "figures/LOOK" and "faces/LOOK".</summary>
    public static Picture? Find(string id) => Find(id, Content.Current);

    internal static Picture? Find(string id, Content content) => content.Find($"art/{id}.svg") is { } path
        ? known.GetOrAdd(path, path => new(() => new Picture(id, File.ReadAllText(path)))).Value
        : known.TryGetValue(id, out var still) ? still.Value : FindStill(id);

    static Picture? FindStill(string id) =>
        FigureStill.Find(id) is { } still ? known.GetOrAdd(id, new Lazy<Picture>(still)).Value : null;
}
