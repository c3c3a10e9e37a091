using System.IO.Compression;
using System.Security.Cryptography;
using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// Keeps the content of a server on this device. Bundles are checked, unpacked into a folder of their own below the cache
/// folder and mounted. Without a server the shipped content is all there is, and nothing is ever missing.
/// </summary>
public sealed class ContentLoader : IDisposable
{
    const string CatalogLocation = "catalog.json";

    /// <summary>Texts and drawings become ten times as large. What grows much more is made to fill the disk.</summary>
    const int MostGrowth = 100;

    readonly Content content;
    readonly string folder;
    readonly ContentServer server = new();
    ContentCatalog catalog = ContentCatalog.Empty;
    ContentCatalog? fresh;

    /// <param name="catalogLocation">None without a content server.</param>
    public ContentLoader(Content content, string folder, string? catalogLocation)
    {
        (this.content, this.folder, Location) = (content, folder, catalogLocation);
        if (catalogLocation is null || !File.Exists(KeptCatalog)) return;
        try
        {
            catalog = ContentCatalog.Parse(File.ReadAllText(KeptCatalog));
        }
        catch (Exception fault) when (fault is JsonException or InvalidDataException or IOException)
        {
            Log.Warning($"The kept catalog cannot be read: {fault.Message}");
        }
        Mount();
    }

    public string? Location { get; }

    /// <summary>Turns the locations of the catalog and its bundles into addresses.</summary>
    public Func<string, string> TransformLocation { get; set; } = location => location;

    /// <summary>A server that sends nothing for so long is gone.</summary>
    public TimeSpan Patience { get => server.Patience; set => server.Patience = value; }

    string KeptCatalog => Path.Combine(folder, CatalogLocation);

    /// <summary>Asks the server whether it has a new catalog, which <see cref="TakeNewCatalog"/> then puts to use.</summary>
    public async Task<bool> HasNewCatalog()
    {
        if (Location is null) return false;
        fresh = ContentCatalog.Parse(await server.ReadText(TransformLocation(Location)));
        return JsonConvert.SerializeObject(fresh) != JsonConvert.SerializeObject(catalog);
    }

    public void TakeNewCatalog()
    {
        if (fresh is null) return;
        catalog = fresh;
        SafeFile.Write(KeptCatalog, System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(catalog)));
        RemoveOld();
        Mount();
    }

    /// <summary>Bytes still to be downloaded for these tags.</summary>
    public long MissingSize(params IEnumerable<string> tags) => Missing(tags).Sum(bundle => bundle.Size);

    /// <summary>Begins to download what these tags lack. What is complete stays, so that another attempt goes on from there.</summary>
    public ContentDownload Download(params IEnumerable<string> tags)
    {
        var missing = Missing(tags).ToArray();
        return new ContentDownload(missing.Sum(bundle => bundle.Size), download => Fetch(missing, download));
    }

    /// <summary>Makes what a finished download brought visible to the game.</summary>
    public void Mount()
    {
        foreach (var bundle in catalog.Bundles.Where(IsThere)) content.Mount(FolderOf(bundle));
    }

    /// <summary>There is something that <see cref="Clear"/> would remove.</summary>
    public bool HasDownloads => Directory.Exists(folder) && Directory.EnumerateDirectories(folder).Any();

    /// <summary>Removes every downloaded bundle.</summary>
    public void Clear()
    {
        foreach (var bundle in catalog.Bundles) content.Unmount(FolderOf(bundle));
        if (!Directory.Exists(folder)) return;
        foreach (var old in Directory.GetDirectories(folder)) Directory.Delete(old, recursive: true);
        foreach (var part in Directory.GetFiles(folder, "*.part")) File.Delete(part);
    }

    public void Dispose() => server.Dispose();

    IEnumerable<ContentBundle> Missing(IEnumerable<string> tags) => catalog.With(tags).Where(bundle => !IsThere(bundle));
    bool IsThere(ContentBundle bundle) => Directory.Exists(FolderOf(bundle));

    /// <summary>The hash in the name keeps a changed bundle apart from the old one.</summary>
    string FolderOf(ContentBundle bundle) => Path.Combine(folder, $"{bundle.FileName}-{bundle.Sha256[..16].ToLowerInvariant()}");

    void RemoveOld()
    {
        var used = catalog.Bundles.Select(FolderOf).ToHashSet();
        foreach (var old in Directory.GetDirectories(folder).Where(old => !used.Contains(old)))
        {
            content.Unmount(old);
            Directory.Delete(old, recursive: true);
        }
    }

    async Task Fetch(ContentBundle[] bundles, ContentDownload download)
    {
        Directory.CreateDirectory(folder);
        long before = 0;
        foreach (var bundle in bundles)
        {
            var part = Path.Combine(folder, bundle.FileName + ".part");
            try
            {
                await using (var file = new FileStream(part, FileMode.Create, FileAccess.ReadWrite))
                {
                    await server.Copy(TransformLocation(bundle.Location), file, bundle.Size, received => download.Received = before + received, download.Cancelled);
                    file.Position = 0;
                    if (Convert.ToHexString(await SHA256.HashDataAsync(file, download.Cancelled)) != bundle.Sha256.ToUpperInvariant())
                        throw new InvalidDataException($"{bundle.FileName} is not what the catalog says.");
                    file.Position = 0;
                    Unpack(file, FolderOf(bundle));
                }
            }
            finally { File.Delete(part); }
            before += bundle.Size;
        }
    }

    /// <summary>The folder appears under its name only when it is complete.</summary>
    static void Unpack(Stream file, string target)
    {
        var unfinished = target + ".new";
        if (Directory.Exists(unfinished)) Directory.Delete(unfinished, recursive: true);
        using var archive = new ZipArchive(file, ZipArchiveMode.Read, leaveOpen: true);
        if (archive.Entries.Sum(entry => entry.Length) > file.Length * MostGrowth) throw new InvalidDataException($"What {Path.GetFileName(target)} holds is far too large.");
        foreach (var entry in archive.Entries.Where(entry => !entry.FullName.EndsWith('/')))
        {
            if (!ContentFile.IsData(entry.FullName)) throw new InvalidDataException($"\"{entry.FullName}\" is no data file.");
            var path = Path.Combine(unfinished, entry.FullName);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path);
        }
        Directory.CreateDirectory(unfinished);
        Directory.Move(unfinished, target);
    }
}
