using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>Makes the kind of record that the member "type" names. Writing needs no help.</summary>
public sealed class BattleHistorySummaryConverter : JsonConverter<BattleHistorySummary>
{
    public override bool CanWrite => false;

    public override BattleHistorySummary? ReadJson(JsonReader reader, Type objectType, BattleHistorySummary? existing, bool hasExisting, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return existing;
        var json = JObject.Load(reader);
        var record = BattleHistorySummary.Of((BattleModeEnum)json.Int("type"));
        serializer.Populate(json.CreateReader(), record);
        // Older saves kept the stars with the best battle.
        if (json["bestBattle"] is JObject best && best["star"]?.Type == JTokenType.Integer) record.star = best.Int("star");
        return record;
    }

    public override void WriteJson(JsonWriter writer, BattleHistorySummary? value, JsonSerializer serializer) => throw new NotSupportedException();
}
