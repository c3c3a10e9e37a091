using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// What kinds of records a game has: a folder for each, and the types to choose from where a field may hold several.
/// </summary>
public sealed class RecordKinds
{
    internal sealed record Folder(string Name, Type Type, bool IsNumbered);

    sealed record Choice(string? Usual, Dictionary<string, Type> Types);

    readonly Dictionary<Type, Choice> choices = [];

    internal List<Folder> Folders { get; } = [];
    internal List<JsonConverter> Converters { get; } = [];

    /// <summary>Records that saves refer to are numbered by their authors; the others get a number from their name.</summary>
    public RecordKinds Add<T>(string folder, bool numbered = false) where T : DataAsset
    {
        Folders.Add(new Folder(folder, typeof(T), numbered));
        return this;
    }

    /// <summary>The values of "kind" for fields and records of a type. The usual one may be left out; without a usual one, none may.</summary>
    public RecordKinds Choose<T>(string? usual, params (string Kind, Type Type)[] types)
    {
        choices.Add(typeof(T), new Choice(usual, types.ToDictionary(type => type.Kind, type => type.Type)));
        return this;
    }

    /// <summary>Values with a short form of their own.</summary>
    public RecordKinds Write(JsonConverter converter)
    {
        Converters.Add(converter);
        return this;
    }

    internal bool IsChoice(Type type) => choices.ContainsKey(type);

    internal object Create(Type declared, JObject json)
    {
        var type = TypeOf(declared, (string?)json["kind"]);
        return Activator.CreateInstance(type) ?? throw new JsonSerializationException($"{type.Name} cannot be made.");
    }

    Type TypeOf(Type declared, string? kind)
    {
        var known = choices.FirstOrDefault(entry => declared.IsAssignableTo(entry.Key)).Value;
        if (kind is null && (known is null || !IsChoice(declared) && !declared.IsAbstract)) return declared;
        if ((kind ?? known?.Usual) is { } named && known is not null && known.Types.TryGetValue(named, out var type) && type.IsAssignableTo(declared)) return type;
        var allowed = known?.Types.Where(entry => entry.Value.IsAssignableTo(declared)).Select(entry => entry.Key) ?? [];
        throw new JsonSerializationException($"{(kind is null ? "it needs a kind" : $"there is no kind \"{kind}\" of it")}; choose from: {string.Join(", ", allowed)}");
    }
}
