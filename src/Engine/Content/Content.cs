using System.Collections.Concurrent;
using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// The files that the game is made of, by their path below the content folder ("text/en/shop.json").
/// Folders mounted later, as those of downloaded bundles, go before the shipped one.
/// </summary>
public sealed class Content
{
    /// <summary>Folders with the files found in them so far, exchanged as one: a search that another thread still does in the old ones leaves nothing in the new.</summary>
    sealed record Mounted(string[] Folders)
    {
        public readonly ConcurrentDictionary<string, string?> found = new();
    }

    volatile Mounted mounted = new([Shipped]);

    /// <summary>Another number after every change of folders: what was read before it may be old.</summary>
    public int Revision { get; private set; }

    /// <summary>Beside the program; in a source tree, the one above it.</summary>
    public static string Shipped { get; } = FindShipped();

    // Needs the folder above.
    static readonly Content shippedOnly = new();

    /// <summary>That of the running game; outside any game, what was shipped.</summary>
    public static Content Current => World.IsRunning ? World.Current.Content : shippedOnly;

    /// <summary>All games of the program share what they read from files: when a developer has saved some, it is read anew.</summary>
    internal static event Action? HasChanged;

    /// <summary>Shows changed files in all that is opened from now on.</summary>
    public static void ReadAnew()
    {
        Pictures.ReadAnew();
        HasChanged?.Invoke();
    }

    public void Mount(string folder) => Use([Path.GetFullPath(folder), .. Without(folder)]);
    public void Unmount(string folder) => Use([.. Without(folder)]);

    /// <summary>Where the file lies on the disk; none when it doesn't exist.</summary>
    public string? Find(string path)
    {
        var current = mounted;
        return current.found.GetOrAdd(path, static (path, folders) => Search(path, folders), current.Folders);
    }

    public bool Has(string path) => Find(path) is not null;
    public byte[] Bytes(string path) => File.ReadAllBytes(Existing(path));
    public string Text(string path) => File.ReadAllText(Existing(path));

    /// <summary>Reads a text file as <see cref="Named"/> does.</summary>
    public T Read<T>(string path, Func<string, T> read) => Named(path, () => read(Text(path)));

    public T Json<T>(string path) => Read(path, ParseJson<T>);

    /// <summary>Whatever is wrong with a file comes as one error that names it: "FILE: what is wrong".</summary>
    public static T Named<T>(string path, Func<T> read)
    {
        try { return read(); }
        catch (Exception fault) when (fault is not FileNotFoundException)
        {
            throw new InvalidDataException($"{path}: {fault.Message}", fault);
        }
    }

    internal static T ParseJson<T>(string text) => JsonConvert.DeserializeObject<T>(text) ?? throw new InvalidDataException("it is empty");

    public Stream Open(string path) => File.OpenRead(Existing(path));

    /// <summary>The paths of all files in a folder and below it, in a fixed order.</summary>
    public IReadOnlyList<string> Files(string folder, string pattern = "*") =>
    [
        .. mounted.Folders.Select(root => (Root: root, Folder: Path.Combine(root, folder))).Where(at => Directory.Exists(at.Folder))
            .SelectMany(at => Directory.EnumerateFiles(at.Folder, pattern, SearchOption.AllDirectories).Select(file => Path.GetRelativePath(at.Root, file).Replace('\\', '/')))
            .Distinct().Order(StringComparer.Ordinal)
    ];

    IEnumerable<string> Without(string folder) => mounted.Folders.Where(other => other != Path.GetFullPath(folder));

    void Use(string[] changed)
    {
        mounted = new(changed);
        Revision++;
    }

    static string? Search(string path, string[] folders)
    {
        // Names come from records too: none may lead out of its folder.
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains("..")) return null;
        foreach (var folder in folders)
            if (Path.Combine(folder, path) is var full && File.Exists(full)) return full;
        return null;
    }

    string Existing(string path) => Find(path) ?? throw new FileNotFoundException($"There is no content file {path}.", path);

    static string FindShipped()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "content") is var content && Directory.Exists(content)) return content;
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
