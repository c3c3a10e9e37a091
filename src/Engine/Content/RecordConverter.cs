/*
 * Turns null, a name or an object in braces into the value of a field; for braces it creates the
 * object first and then lets the same serializer fill it, so records nested deeper come through
 * here again.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Reads what a field refers to: a record by its name, or one written in place, perhaps of one of several kinds.</summary>
sealed class RecordConverter(RecordKinds kinds, Func<Type, string, DataAsset> find, Action<DataAsset, string> madeInPlace) : JsonConverter
{
    public override bool CanWrite => false;
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(DataAsset)) || kinds.IsChoice(type);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        if (reader.TokenType == JsonToken.String && type.IsAssignableTo(typeof(DataAsset))) return find(type, (string)reader.Value!);
        // The cast holds because RecordReader and this method both read from trees in memory, not
        // from text.
        if (((JTokenReader)reader).CurrentToken is not JObject json) throw new JsonSerializationException($"it should be a {type.Name}");
        reader.Skip();
        var value = kinds.Create(type, json);
        if (value is DataAsset record) madeInPlace(record, json.Path);
        // Without an "id" the number follows from the place, such as "sword.effects[0]", so moving
        // the record within its list changes it.
        if (value is INumberedAsset numbered) numbered.Number = (int?)json["id"] ?? RecordNumber.From(json.Path);
        using var fields = json.CreateReader();
        serializer.Populate(fields, value);
        return value;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
