/*
 * Turns each JSON change record into the ChangeTracer subclass its number calls for. ReadJson
 * buffers the object, lets Create choose the class, then fills that instance from the same buffer.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>The kind of a change record follows from its <see cref="ChangeTracer.changeType"/>.</summary>
public sealed class ChangeTracerConverter : JsonConverter
{
    public override bool CanWrite => false;
    public override bool CanConvert(Type objectType) => typeof(ChangeTracer).IsAssignableFrom(objectType);
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // Loaded whole, because changeType may stand after the members that depend on it.
        var members = JObject.Load(reader);
        var change = Create(members["changeType"] is { Type: not JTokenType.Null } type ? (int)type : null);
        // An explicit null then leaves a member's default, such as a source of -1 or an empty
        // parameters list.
        serializer.NullValueHandling = NullValueHandling.Ignore;
        // Filling an existing object keeps the serializer from calling this converter again for
        // the same record.
        serializer.Populate(members.CreateReader(), change);
        return change;
    }

    /// <summary>
    /// Level, Currency and unlisted numbers such as 7 become currency changes; only a missing or
    /// null number gives the plain base class.
    /// </summary>
    static ChangeTracer Create(int? changeType) => changeType switch
    {
        null => new ChangeTracer(),
        ChangeType.Item => new ItemChangeTracer(),
        ChangeType.Units => new UnitChangeTracer(),
        ChangeType.MaxCurrency => new MaxCurrencyChangeTracer(),
        ChangeType.MissionCriteria => new MissionCriteriaChangeTracer(),
        ChangeType.CastleUnit => new CastleUnitChangeTracer(),
        ChangeType.VipLevel => new QuantityChangeTracer(),
        _ => new CurrencyChangeTracer(),
    };
}
