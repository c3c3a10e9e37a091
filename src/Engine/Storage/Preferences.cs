using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// Small values that outlive the program, by key. Without a file they live in memory only.
/// A damaged file is set aside, and the copy of the flush before it is used.
/// </summary>
public sealed class Preferences
{
    /// <summary>Begins the first line, which holds a checksum of the rest. Saves of older versions have none.</summary>
    const string Seal = "//";

    readonly string? path;
    Dictionary<string, string> values = [];
    bool isChanged;

    public Preferences(string? path = null)
    {
        this.path = path;
        if (path is null) return;
        values = Read(path) ?? Read(Previous) ?? [];
    }

    string Previous => path + ".previous";

    /// <summary>Something was saved, but neither it nor its copy could be read.</summary>
    public bool IsLost { get; private set; }

    /// <summary>Why the last flush failed; none when everything is on the disk.</summary>
    public Exception? Fault { get; private set; }

    /// <summary>The folder for the game's own files beside the preferences.</summary>
    public string? Folder => path is null ? null : Path.GetDirectoryName(Path.GetFullPath(path));

    public bool Has(string key) => values.ContainsKey(key);
    public string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);
    public int GetInteger(string key, int otherwise = 0) =>
        values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    public float GetNumber(string key, float otherwise = 0) =>
        values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        isChanged = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key) => isChanged |= values.Remove(key);

    /// <summary>What the disk refuses is kept for the next flush: whoever saves has no better answer to it.</summary>
    public void Flush()
    {
        if (!isChanged) return;
        try
        {
            if (path is not null) SafeFile.Write(path, Encoding.UTF8.GetBytes(Sealed(JsonConvert.SerializeObject(values))), Previous);
            isChanged = false;
            Fault = null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            if (Fault is null) Log.Warning($"{path} cannot be saved: {fault.Message}");
            Fault = fault;
        }
    }

    /// <summary>The last flush before the program ends: another program may hold the file for a moment.</summary>
    public void Flush(TimeSpan patience)
    {
        var watch = Stopwatch.StartNew();
        for (Flush(); Fault is not null && watch.Elapsed < patience; Flush()) Thread.Sleep(100);
    }

    Dictionary<string, string>? Read(string path)
    {
        if (SafeFile.Read(path) is not { } bytes) return null;
        try
        {
            if (Unsealed(Encoding.UTF8.GetString(bytes)) is { } json && JsonConvert.DeserializeObject<Dictionary<string, string>>(json) is { } values)
            {
                IsLost = false;
                return values;
            }
        }
        catch (JsonException) { }
        // Out of the way, or the next flush would take it for the last good state.
        File.Move(path, path + ".broken", overwrite: true);
        IsLost = true;
        return null;
    }

    static string Sealed(string json) => $"{Seal}{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(json)))}\n{json}";

    static string? Unsealed(string text) =>
        !text.StartsWith(Seal, StringComparison.Ordinal) ? text : text.Split('\n', 2) is [_, var json] && text == Sealed(json) ? json : null;
}
