using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>Units of a castle run are saved without levels: theirs come from the owned units.</summary>
public sealed class AccountPlayerUnitConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => typeof(AccountPlayerUnit).IsAssignableFrom(objectType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not AccountPlayerUnit unit)
        {
            writer.WriteNull();
            return;
        }
        var json = new JObject
        {
            ["id"] = unit.id,
            ["tier"] = unit.tier,
            ["battlePlayed"] = unit.battleCount,
            ["equippedSlots"] = new JArray(unit.equippedSlots.Select(slot => (int)slot)),
        };
        if (unit is AccountCastlePlayerUnit inCastle)
        {
            json["unitType"] = (int)inCastle.unitType;
            json["currentHp"] = inCastle.currentHp;
        }
        else
        {
            json["starLevel"] = unit.starLevel;
            json["level"] = unit.level;
        }
        json.WriteTo(writer);
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return existingValue;
        var json = JObject.Load(reader);
        var unit = objectType == typeof(AccountCastlePlayerUnit)
            ? new AccountCastlePlayerUnit((float?)json["currentHp"] ?? 100, (CastleUnitType)json.Int("unitType"))
            : new AccountPlayerUnit();
        unit.id = json.Int("id");
        unit.starLevel = json.Int("starLevel");
        unit.level = json.Int("level");
        unit.tier = json.Int("tier");
        unit.battleCount = json.Int("battlePlayed");
        if (json["equippedSlots"] is JArray slots) unit.equippedSlots.AddRange(slots.Select(slot => (SlotType)(int)slot));
        return unit;
    }
}
