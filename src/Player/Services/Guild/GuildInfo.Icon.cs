/*
 * Keeps a guild's emblem as two numbers and a colour, compares it with a tolerance, and turns it
 * into JSON and back. IconConverter writes the text that Serialize builds and accepts both that
 * object and a string holding one.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class GuildInfo
{
    /// <summary>An emblem on a background.</summary>
    [JsonConverter(typeof(IconConverter))]
    public sealed record Icon
    {
        /// <summary>Of colours that nobody can tell apart.</summary>
        const float SameColour = 1e-10f;

        public SKColorF color = new(0, 0, 1);
        public int bg;
        public int front;

        /// <summary>
        /// The record's != runs through the Equals below, so the colour tolerance holds here too.
        /// </summary>
        public bool HasChanged(Icon previous) => this != previous;

        /// <summary>
        /// Compares the squared distance of the colours. One step of 1/255 in a channel gives about
        /// 0.000015, far above the limit, so it still counts as a change.
        /// </summary>
        public bool Equals(Icon? other) => other is not null && (bg, front) == (other.bg, other.front) && Difference(color, other.color) < SameColour;
        /// <summary>
        /// The colour is left out because two icons with slightly different colours can be equal,
        /// and equal icons must share a hash.
        /// </summary>
        public override int GetHashCode() => HashCode.Combine(bg, front);

        /// <summary>The form in which an icon travels.</summary>
        public string Serialize() => JsonConvert.SerializeObject(new { bg, front, color = $"#{Part(color.Red)}{Part(color.Green)}{Part(color.Blue)}" });

        static float Difference(SKColorF one, SKColorF two) =>
            Squared(one.Red - two.Red) + Squared(one.Green - two.Green) + Squared(one.Blue - two.Blue) + Squared(one.Alpha - two.Alpha);

        static float Squared(float value) => value * value;
        /// <summary>
        /// Clamping keeps it at two digits: 1.2 would otherwise become 306, "132" in hex. 0.5 gives
        /// 127.5, rounded to 128, "80".
        /// </summary>
        static string Part(float value) => ((int)MathF.Round(Math.Clamp(value, 0, 1) * 255)).ToString("X2");
    }

    /// <summary>Writes an object and reads the text of one.</summary>
    public sealed class IconConverter : JsonConverter<Icon>
    {
        public override void WriteJson(JsonWriter writer, Icon? value, JsonSerializer serializer)
        {
            // Written raw, so the text lands in the JSON as an object and not as a quoted string.
            if (value is null) writer.WriteNull();
            else writer.WriteRawValue(value.Serialize());
        }

        public override Icon ReadJson(JsonReader reader, Type objectType, Icon? existingValue, bool hasExistingValue, JsonSerializer serializer)
        {
            var token = JToken.Load(reader);
            // A missing icon becomes the default one, so readers don't get null.
            if (token.Type == JTokenType.Null) return new();
            // What was written here is an object; elsewhere it comes as a text.
            var icon = token as JObject ?? JObject.Parse(token.ToString());
            var read = new Icon { bg = icon.Int("bg"), front = icon.Int("front") };
            // A colour that can't be parsed leaves the default blue standing.
            if (SKColor.TryParse(icon.String("color"), out var colour)) read.color = colour;
            return read;
        }
    }
}
