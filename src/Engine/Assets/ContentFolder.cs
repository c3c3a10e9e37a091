namespace Engine;

/// <summary>Where the game's content lies: the folder "content" beside the program, else the nearest one above it.</summary>
public static class ContentFolder
{
    static readonly Lazy<string> root = new(Find);

    public static string Root => root.Value;

    /// <summary>The full path of a file or folder of the content, named with forward slashes.</summary>
    public static string PathOf(string name) => Path.Combine(Root, name);

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "content") is var found && Directory.Exists(found)) return found;
        throw new DirectoryNotFoundException($"No folder \"content\" in or above {AppContext.BaseDirectory}.");
    }
}
