/*
 * Teaches Json.NET to read the content's own value forms, through one generic converter that wraps
 * a reading function. Vectors come from arrays of numbers, colours from strings, and a text asset
 * from a path whose text is loaded at once.
 */
using System.Numerics;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>A value with a form of its own in the content, which is only read.</summary>
public class ValueConverter<T>(Func<JToken, T> read) : JsonConverter<T>
{
    public override bool CanWrite => false;

    /// <summary>
    /// JSON null skips the reading function and gives the default: null for Vector2?, (0, 0) for
    /// Vector2. Load takes the whole token, so the reader ends where the serializer expects.
    /// </summary>
    public override T? ReadJson(JsonReader reader, Type type, T? existing, bool hasExisting, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Null ? default : read(JToken.Load(reader));

    public override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) => throw new NotSupportedException();
}

static class ValueConverters
{
    /// <summary>
    /// Enum values must be names, and 3.0 is refused for an int because it parses as a float.
    /// </summary>
    public static IEnumerable<JsonConverter> All =>
    [
        new StringEnumConverter { AllowIntegerValues = false },
        new ValueConverter<int>(json => json.Type == JTokenType.Integer ? (int)json : throw new JsonSerializationException("it should be a whole number")),
        new ValueConverter<Vector2>(json => new((float)json[0]!, (float)json[1]!)),
        new ValueConverter<Vector2?>(json => new Vector2((float)json[0]!, (float)json[1]!)),
        new ValueConverter<Vector3>(json => new((float)json[0]!, (float)json[1]!, (float)json[2]!)),
        new ValueConverter<SKColor>(json => SKColor.Parse((string)json!)),
    ];
}

/// <summary>A text file by its path in the content.</summary>
sealed class TextAssetConverter(Content content) : ValueConverter<TextAsset>(json => new TextAsset((string)json!, content.Text((string)json!)));
