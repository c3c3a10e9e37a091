/*
 * Reads and writes lists of saved profiles so that one bad entry costs only itself. ReadList hands
 * each entry to ReadJson, which turns a failure in Read into null, and then filters the nulls out.
 * Writing uses the default rules of Json.NET.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread.UGC;

/// <summary>Reads profiles of every version. One that can't be read is left out.</summary>
public sealed class PlayerDataConverter : JsonConverter<PlayerData>
{
    public override bool CanWrite => false;

    /// <summary>None when the text is no list.</summary>
    public static List<PlayerData>? ReadList(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<List<PlayerData?>>(json, new PlayerDataConverter())?.OfType<PlayerData>().ToList();
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static string WriteList(List<PlayerData> profiles) => JsonConvert.SerializeObject(profiles);

    public override void WriteJson(JsonWriter writer, PlayerData? value, JsonSerializer serializer) => throw new NotSupportedException();

    public override PlayerData? ReadJson(JsonReader reader, Type objectType, PlayerData? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Loading the whole entry first moves the reader past it, so a failure in Read does not
        // disturb the next one. Malformed JSON throws here, outside the try, and ReadList then
        // returns null for the whole list.
        var profile = JToken.Load(reader);
        try
        {
            return Read(profile);
        }
        catch (Exception fault) when (fault is JsonException or FormatException or OverflowException or InvalidCastException or ArgumentException or InvalidOperationException)
        {
            Log.Error($"[UGC] {fault.Message}");
            return null;
        }
    }

    static PlayerData? Read(JToken profile)
    {
        if (profile["version"] is not { Type: not JTokenType.Null } version) return null;
        var progress = new PlayerData().progress;
        // A longer array is cut and a shorter one leaves zeros at the end, so an index by mode
        // stays in range. Without the cut, CopyTo would throw and the profile would be dropped.
        var reached = profile["progress"]?.Values<int>().Take(progress.Length).ToArray() ?? [];
        reached.CopyTo(progress, 0);
        // The constructor stamps the current version, whichever one was read.
        return new(profile.String("friendlyName"), profile.String("accountUid"), profile.String("accountUserid"), profile.Int("pictureId"), profile.Int("level"),
            ReadUnits(profile, (int)version), progress) { ttl = profile.Long("ttl") };
    }

    /// <summary>A unit that stands there twice is one.</summary>
    static List<Unit> ReadUnits(JToken profile, int version)
    {
        var units = new List<Unit>();
        foreach (var unit in (profile[version == 1 ? "unitList" : "units"] ?? new JArray()).Select(token => Unit.ParseDifferentVersion(version, token)).OfType<Unit>())
            if (units.Find(known => known.id == unit.id) is { } known) known.Combine(unit);
            else units.Add(unit);
        return units;
    }
}
