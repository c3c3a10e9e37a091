using System.Buffers;
using System.Globalization;

namespace TinAndThread;

/// <summary>Every text that the player reads, by its key in the current language. A key without a text shows as itself.</summary>
public partial class TextProvider : Singleton<TextProvider>
{
    static readonly GameLocal<CultureInfo> customs = new(() => CultureInfo.GetCultureInfo("en"));

    static readonly SearchValues<char> keySigns = SearchValues.Create("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_");

    readonly HashSet<string> faulty = [], missing = [];
    string? currentKey;
    Dictionary<string, string>? currentData;
    LocaSettings? source;

    /// <summary>The languages shipped with the program, for everything before the game data is there.</summary>
    public LocaSettings ShippedLanguages { get; set; } = LocaSettings.From(World.Current.Content);

    /// <summary>Those of the game data; none while it is not loaded.</summary>
    public Func<LocaSettings?> GameDataLanguages { get; set; } = () => GameDataManager.Current?.Loca;

    /// <summary>What the player chose, or else what the device speaks.</summary>
    public Func<string> PreferredLanguage { get; set; } = UserHelper.GetLang;

    /// <summary>Id of the current language; none before the first text was asked for.</summary>
    public string? CurrentKey => currentKey;

    LocaSettings ActiveLanguages => GameDataLanguages() ?? ShippedLanguages;

    public static NumberFormatInfo NumberFormat => customs.Value.NumberFormat;

    /// <summary>"Wed"</summary>
    public static string ShortNameOf(DayOfWeek day) => customs.Value.DateTimeFormat.GetAbbreviatedDayName(day);

    public static string GetText(string key, params string[] inputs) => GetInstance()?.Translate(key, inputs) ?? key;

    public static string GetText(LocaInfo loca) => GetText(loca.key, [.. loca.inputs]);

    /// <summary>For texts that needn't be there.</summary>
    public static string? Find(string key)
    {
        if (GetInstance() is not { } texts) return null;
        texts.Load();
        return texts.currentData!.GetValueOrDefault(key);
    }

    public string Translate(string locKey, params string[] inputs)
    {
        Load();
        if (!currentData!.TryGetValue(locKey, out var text)) NoteLack(text = locKey);
        return inputs.Length == 0 ? text : Fill(locKey, text, inputs);
    }

    /// <summary>Takes a language key ("fr-FR") or id ("fr").</summary>
    public void SetLang(string key)
    {
        source = ActiveLanguages;
        var table = source.GetLoca(ref key, currentData is null ? null : currentKey);
        currentKey = key;
        if (table is null) return;
        currentData = table;
        SetNumberFormat(table.GetValueOrDefault("NUMBER_FORMAT", "en"));
        Ui.RefreshTexts();
    }

    public IReadOnlyDictionary<string, string> GetAvailableLanguages() => ActiveLanguages.GetAvailableLanguages();
    public string GetCurrentName() => ActiveLanguages.GetName(currentKey ?? ActiveLanguages.DefaultLang);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GetInstance() == this) Ui.Translate = key => Translate(key);
    }

    protected override void OnStarted()
    {
        if (DLCManager.GetInstance() is { } downloads) downloads.OnDlcUpdateEnd += OnDlcUpdateEnd;
    }

    protected override void OnDestroyed()
    {
        if (DLCManager.GetInstance() is { } downloads) downloads.OnDlcUpdateEnd -= OnDlcUpdateEnd;
    }

    /// <summary>After new content the next text comes from the new tables.</summary>
    public void OnDlcUpdateEnd(bool success)
    {
        if (success) currentData = null;
    }

    /// <summary>Short form of a count: 9,999, then 10k, then 10m.</summary>
    public static string BigNumbers(long value) => value switch
    {
        >= 10_000_000 => $"{value / 1_000_000}m",
        >= 10_000 => $"{value / 1_000}k",
        >= 1_000 => value.ToString("n0", NumberFormat),
        _ => value.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>The tables of the game data take over as soon as they are there.</summary>
    void Load()
    {
        if (currentData is not null && source == ActiveLanguages) return;
        currentData = null;
        SetLang(PreferredLanguage());
    }

    /// <summary>Names and other plain words come this way, too: only LIKE_THIS it is surely a key. A damaged file has been named already, not each of its texts.</summary>
    void NoteLack(string key)
    {
        if (key.Contains('_') && !key.AsSpan().ContainsAnyExcept(keySigns) && !source!.IsDamaged && missing.Add(key)) Log.Error($"There is no text for {key}.");
    }

    string Fill(string key, string text, string[] inputs)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, inputs);
        }
        catch (FormatException)
        {
            if (faulty.Add(key)) Log.Warning($"The text {key} does not fit its {inputs.Length} inputs: {text}");
            return text;
        }
    }

    void SetNumberFormat(string culture)
    {
        try
        {
            customs.Value = CultureInfo.GetCultureInfo(culture, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            Log.Warning($"NUMBER_FORMAT of the language {currentKey} is not a culture: {culture}");
        }
    }
}
