using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// Small values that outlive the program, by key. Without a file they live in memory only.
/// A file that cannot be read is set aside, and the copy of the flush before it is used.
/// </summary>
public sealed class Preferences
{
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

    public void Flush()
    {
        if (!isChanged) return;
        if (path is not null) SafeFile.Write(path, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(values)), Previous);
        isChanged = false;
    }

    static Dictionary<string, string>? Read(string path)
    {
        try
        {
            return SafeFile.Read(path) is { Length: > 0 } bytes
                ? JsonConvert.DeserializeObject<Dictionary<string, string>>(Encoding.UTF8.GetString(bytes))
                : null;
        }
        catch (Exception fault) when (fault is JsonException or IOException)
        {
            // Out of the way, or the next flush would take it for the last good state.
            File.Move(path, path + ".broken", overwrite: true);
            return null;
        }
    }
}
