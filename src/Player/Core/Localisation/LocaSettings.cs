namespace TinAndThread;

/// <summary>The languages that the game knows and their tables.</summary>
public sealed class LocaSettings
{
    const string Prefix = "Localization_";

    /// <summary>Who speaks none of the others hears this one.</summary>
    public string defaultLang = "en";

    // Not for records: the tables lie in a folder of their own.
    public TextAsset? langToIdsFile { get; set; }
    public List<TextAsset> files { get; set; } = [];
    Dictionary<string, string>? langToId;
    Dictionary<string, string> idToName = [];

    public string DefaultLang => defaultLang;

    /// <summary>Some texts are missing because their file cannot be read.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>
    /// What content/text holds: a folder for each language, whose JSON files make its one table, and the list of languages. The build names the default one.
    /// </summary>
    public static LocaSettings From(Content content) => new()
    {
        defaultLang = (StaticGameConfigData.Current?.defaultLoca ?? new()).defaultLang,
        langToIdsFile = new TextAsset("text/languages.json", content.Text("text/languages.json")),
        files =
        [
            .. from path in content.Files("text", "*.json")
               let parts = path.Split('/')
               where parts.Length > 2
               select new TextAsset(Prefix + parts[1], content.Text(path), path)
        ],
    };

    /// <summary>
    /// Turns a language key into its id. None when that is the language already loaded. What a language lacks is said in the default one.
    /// </summary>
    public Dictionary<string, string>? GetLoca(ref string key, string? previous)
    {
        key = GetId(key);
        if (!string.IsNullOrEmpty(previous) && key == GetId(previous)) return null;
        var texts = ReadTable(FilesOf(key));
        if (GetId(defaultLang) is var usual && usual != key)
            foreach (var (text, words) in ReadTable(FilesOf(usual))) texts.TryAdd(text, words);
        return texts;
    }

    /// <summary>"fr-SN" is French, whether anybody thought of Senegal or not.</summary>
    public string GetId(string key)
    {
        if (langToId is null) LoadIds();
        return langToId!.GetValueOrDefault(key) ?? langToId!.GetValueOrDefault(key.Split('-')[0]) ?? langToId!.GetValueOrDefault(defaultLang, defaultLang);
    }

    public void LoadIds()
    {
        var (ids, names) = langToIdsFile is null ? default : Read<(Dictionary<string, string>?, Dictionary<string, string>?)>(langToIdsFile);
        langToId = ids ?? [];
        idToName = names ?? [];
    }

    IEnumerable<TextAsset> FilesOf(string id) => files.Where(file => file.Name == Prefix + id);

    public IReadOnlyDictionary<string, string> GetAvailableLanguages()
    {
        if (langToId is null) LoadIds();
        return idToName;
    }

    public string GetName(string id) => GetAvailableLanguages().GetValueOrDefault(id, id);

    Dictionary<string, string> ReadTable(IEnumerable<TextAsset> files)
    {
        var table = new Dictionary<string, string>();
        foreach (var file in files)
            foreach (var (key, translation) in Read<Dictionary<string, string?>>(file) ?? [])
                if (translation is not null && !table.TryAdd(key, translation)) Log.Warning($"Two files hold a text for {key}.");
        return table;
    }

    /// <summary>What a damaged file would have said shows as its keys: that is better than no game.</summary>
    T? Read<T>(TextAsset file)
    {
        try { return file.Json<T>(); }
        catch (InvalidDataException fault)
        {
            Log.Error(fault.Message);
            IsDamaged = true;
            return default;
        }
    }
}
