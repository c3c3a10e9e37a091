using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>Members of a JSON token with a default for what is missing or null.</summary>
public static class JsonExtended
{
    /// <summary>An absent token is not empty.</summary>
    public static bool IsNullOrEmpty(this JToken? token) => token switch
    {
        null => false,
        JContainer container => !container.HasValues,
        { Type: JTokenType.String } => (string)token! == "",
        _ => token.Type == JTokenType.Null,
    };

    public static string String(this JToken token, string key, string def = "") => Read(token, key, def);
    public static int Int(this JToken token, string key, int def = 0) => Read(token, key, def);
    public static long Long(this JToken token, string key, long def = 0) => Read(token, key, def);
    public static bool Bool(this JToken token, string key, bool def = false) => Read(token, key, def);

    static T Read<T>(JToken token, string key, T def) =>
        token[key] is { Type: not JTokenType.Null } member ? member.ToObject<T>()! : def;
}
