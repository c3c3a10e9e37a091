using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine;

/// <summary>Public fields are what content writes. A field that can't be null and has no value of its own must be written.</summary>
sealed class RecordContract : DefaultContractResolver
{
    /// <summary>All readers share what it has learnt about the records' types: studying them takes longer than reading the files.</summary>
    public static readonly RecordContract Shared = new();

    readonly NullabilityInfoContext nullability = new();

    RecordContract()
    {
    }

    protected override List<MemberInfo> GetSerializableMembers(Type objectType) =>
    [
        .. objectType.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => !field.IsInitOnly && !(field.Name == "internalId" && objectType.IsAssignableTo(typeof(INumberedAsset)))),
    ];

    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization)
    {
        var properties = base.CreateProperties(type, memberSerialization);
        var example = type.IsAbstract || type.GetConstructor(Type.EmptyTypes) is null ? null : Activator.CreateInstance(type);
        foreach (var property in properties)
        {
            var field = type.GetField(property.UnderlyingName!)!;
            if (field.FieldType.IsValueType || MayBeNull(field)) continue;
            property.Required = example is not null && field.GetValue(example) is null ? Required.Always : Required.DisallowNull;
        }
        // What the reader itself has used.
        if (type.IsAssignableTo(typeof(INumberedAsset))) properties.Add(Used("id", type));
        if (!properties.Any(property => property.PropertyName == "kind")) properties.Add(Used("kind", type));
        return properties;
    }

    bool MayBeNull(FieldInfo field)
    {
        // Records are read on several threads, and this context serves only one at a time.
        lock (nullability) return nullability.Create(field).WriteState != NullabilityState.NotNull;
    }

    static JsonProperty Used(string name, Type owner) => new() { PropertyName = name, PropertyType = typeof(object), DeclaringType = owner, Ignored = true };
}
