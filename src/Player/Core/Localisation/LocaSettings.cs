using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>The languages that the game knows and their tables.</summary>
public sealed class LocaSettings
{
    const string Prefix = "Localization_";

    public string defaultLang = "en";
    public TextAsset? langToIdsFile;
    public List<TextAsset> files = [];
    Dictionary<string, string>? langToId;
    Dictionary<string, string> idToName = [];

    public string DefaultLang => defaultLang;

    /// <summary>
    /// What content/text holds: a folder for each language, whose JSON files make its one table, and the list of languages.
    /// </summary>
    public static LocaSettings From(Content content) => new()
    {
        langToIdsFile = new TextAsset("languages", content.Text("text/languages.json")),
        files =
        [
            .. from path in content.Files("text", "*.json")
               let parts = path.Split('/')
               where parts.Length > 2
               select new TextAsset(Prefix + parts[1], content.Text(path))
        ],
    };

    /// <summary>
    /// Turns a language key into its id. None when that is the language already loaded. What a language lacks is said in the default one.
    /// </summary>
    public Dictionary<string, string>? GetLoca(ref string key, string? previous)
    {
        key = GetId(key);
        if (!string.IsNullOrEmpty(previous) && key == GetId(previous)) return null;
        var texts = Read(GetIdsText(key));
        if (GetId(defaultLang) is var usual && usual != key)
            foreach (var (text, words) in Read(GetIdsText(usual))) texts.TryAdd(text, words);
        return texts;
    }

    public string GetId(string key)
    {
        if (langToId is null) LoadIds();
        return langToId!.GetValueOrDefault(key) ?? langToId!.GetValueOrDefault(defaultLang, defaultLang);
    }

    public void LoadIds()
    {
        var (ids, names) = langToIdsFile is null ? default : JsonConvert.DeserializeObject<(Dictionary<string, string>?, Dictionary<string, string>?)>(langToIdsFile.Text);
        langToId = ids ?? [];
        idToName = names ?? [];
    }

    public IEnumerable<string> GetIdsText(string id) => files.Where(file => file.Name == Prefix + id).Select(file => file.Text);

    public IReadOnlyDictionary<string, string> GetAvailableLanguages()
    {
        if (langToId is null) LoadIds();
        return idToName;
    }

    public string GetName(string id) => GetAvailableLanguages().GetValueOrDefault(id, id);

    static Dictionary<string, string> Read(IEnumerable<string> texts)
    {
        var table = new Dictionary<string, string>();
        foreach (var text in texts)
            foreach (var (key, translation) in JsonConvert.DeserializeObject<Dictionary<string, string?>>(text)!)
                if (translation is not null && !table.TryAdd(key, translation)) Log.Warning($"Two files hold a text for {key}.");
        return table;
    }
}
