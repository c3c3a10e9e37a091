using Newtonsoft.Json;

namespace Engine;

/// <summary>What a content server offers. Each bundle is a ZIP archive of data files, laid out like the content folder.</summary>
public sealed record ContentCatalog(IReadOnlyList<ContentBundle> Bundles)
{
    public static readonly ContentCatalog Empty = new([]);

    /// <summary>Every bundle that carries one of the tags; "all" stands for every bundle.</summary>
    public IEnumerable<ContentBundle> With(IEnumerable<string> tags)
    {
        var wanted = tags.ToHashSet();
        return wanted.Contains("all") ? Bundles : Bundles.Where(bundle => wanted.Overlaps(bundle.Tags));
    }

    public static ContentCatalog Parse(string json)
    {
        var catalog = JsonConvert.DeserializeObject<ContentCatalog>(json) ?? throw new InvalidDataException("The catalog is empty.");
        foreach (var bundle in catalog.Bundles ?? throw new InvalidDataException("The catalog lists no bundles.")) bundle.Check();
        return catalog;
    }
}

/// <param name="Location">The address, or what the location transform turns into one.</param>
/// <param name="Size">In bytes, as it is downloaded.</param>
/// <param name="Sha256">Of the downloaded file, in hexadecimal digits.</param>
public sealed record ContentBundle(string Location, long Size, string Sha256, IReadOnlyList<string> Tags)
{
    /// <summary>The last part of the location.</summary>
    [JsonIgnore]
    public string FileName => Location[(Location.LastIndexOf('/') + 1)..];

    internal void Check()
    {
        if (string.IsNullOrEmpty(Location) || !ContentFile.IsPlainName(FileName)) throw new InvalidDataException($"\"{Location}\" does not end in a plain file name.");
        if (Size < 0 || Sha256 is not { Length: 64 } || !Sha256.All(char.IsAsciiHexDigit)) throw new InvalidDataException($"{FileName} has no size or no SHA-256.");
        if (Tags is null) throw new InvalidDataException($"{FileName} has no tags.");
    }
}
