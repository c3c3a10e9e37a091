/*
 * Turns an id string in JSON into the very reference type that is asked for, through its
 * constructor that takes the id; a JSON null stays null, while an empty string or a number throws.
 */
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Content writes references to assets as their ids.</summary>
sealed class AssetReferenceConverter : JsonConverter
{
    /// <summary>
    /// Json.NET therefore writes references in its default way and doesn't call WriteJson.
    /// </summary>
    public override bool CanWrite => false;
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(AssetReference));

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) => reader.Value switch
    {
        null => null,
        string { Length: > 0 } id => Activator.CreateInstance(type, id),
        _ => throw new JsonSerializationException("it should be the id of an asset"),
    };

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
