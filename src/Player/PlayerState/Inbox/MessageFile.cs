using System.Collections;
using System.Formats.Nrbf;
using System.Reflection;

namespace TinAndThread;

/// <summary>
/// The messages as a published binary object graph (MS-NRBF). Reading makes no object of a type that isn't listed here,
/// whatever the file says.
/// </summary>
sealed class MessageFile
{
    /// <summary>The deepest message: its texts, their inputs, and inputs of those. One that names itself has no end.</summary>
    const int MostLevels = 8;

    static readonly Dictionary<string, Type> types = new[]
    {
        typeof(Message), typeof(GiftMessage), typeof(GuildMessage), typeof(GuildRoleMessage),
        typeof(Message.Loca), typeof(Message.LocaKeys), typeof(Message.CustomLoca), typeof(Receivable), typeof(Compatibility),
    }.ToDictionary(type => type.FullName!);

    /// <summary>Every object takes some room in the file. One that holds more names some of them again and again.</summary>
    int objectsLeft;

    public static byte[] Write(Dictionary<long, Message> messages)
    {
        using var stream = new MemoryStream();
        new ObjectGraphWriter(stream).Write(new ObjectGraphWriter.Values(messages));
        return stream.ToArray();
    }

    /// <summary>None when the file isn't whole, or holds a message twice.</summary>
    public static Dictionary<long, Message>? Read(byte[] bytes)
    {
        try
        {
            using var stream = new MemoryStream(bytes);
            var root = (ClassRecord)NrbfDecoder.Decode(stream);
            var file = new MessageFile { objectsLeft = bytes.Length };
            return Pairs(root.GetClassRecord("_dictionary")!).Select(pair => (Message)file.ToObject(pair.GetClassRecord("value")!, 1)).ToDictionary(message => message.id);
        }
        catch (Exception fault)
        {
            Log.Warning($"The inbox file can't be read: {fault.Message}");
            return null;
        }
    }

    object ToObject(ClassRecord record, int level)
    {
        if (level > MostLevels || --objectsLeft < 0) throw new InvalidDataException("A message has no end.");
        if (!types.TryGetValue(record.TypeName.FullName, out var type)) throw new InvalidDataException($"{record.TypeName.FullName} is no part of a message.");
        var made = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (record.HasMember(field.Name)) field.SetValue(made, ToValue(record.GetRawValue(field.Name), field.FieldType, level));
        return made;
    }

    object? ToValue(object? value, Type type, int level) => value switch
    {
        ClassRecord number when type.IsEnum => Enum.ToObject(type, number.GetInt32("value__")),
        ClassRecord map when type == typeof(Dictionary<string, string>) => Pairs(map).ToDictionary(pair => pair.GetString("key")!, pair => pair.GetString("value")!),
        ClassRecord list when typeof(IList).IsAssignableFrom(type) => ToList(list, type, level),
        ClassRecord record => ToObject(record, level + 1),
        _ => value,
    };

    IList ToList(ClassRecord record, Type type, int level)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in Records(record, "_items").Take(record.GetInt32("_size"))) list.Add(ToObject(item, level + 1));
        return list;
    }

    /// <summary>A map that never held anything has none.</summary>
    static IEnumerable<ClassRecord> Pairs(ClassRecord map) => map.HasMember("KeyValuePairs") ? Records(map, "KeyValuePairs") : [];

    static IEnumerable<ClassRecord> Records(ClassRecord owner, string member) =>
        ((SZArrayRecord<SerializationRecord>)owner.GetArrayRecord(member)!).GetArray().OfType<ClassRecord>();
}
