using System.Collections;
using System.Reflection;

namespace TinAndThread;

/// <summary>
/// Writes plain objects as MS-NRBF: their public fields, lists and maps. Objects are written one after another and refer to each other by number.
/// </summary>
sealed class ObjectGraphWriter(Stream stream)
{
    const int Library = 1;

    readonly BinaryWriter writer = new(stream);
    readonly Queue<(int Id, object Value)> waiting = new();
    int lastId = Library;

    enum Record : byte { Header = 0, SystemClass = 4, Class = 5, Text = 6, Reference = 9, Null = 10, End = 11, Library = 12, Array = 16 }

    /// <summary>How the format tells what follows a member's name.</summary>
    enum Kind : byte { Primitive = 0, Text = 1, Object = 2 }

    public sealed record Values(IDictionary Map);
    sealed record Pair(object Key, object? Value);
    sealed record Comparer(Type Of);
    sealed record Items(IReadOnlyList<object?> All);

    public void Write(object root)
    {
        Begin(Record.Header);
        writer.Write(Library + 1);
        writer.Write(-1);
        writer.Write(1);
        writer.Write(0);
        Begin(Record.Library);
        writer.Write(Library);
        writer.Write(typeof(Message).Assembly.GetName().Name!);
        Enqueue(root);
        while (waiting.TryDequeue(out var next)) WriteObject(next.Id, next.Value);
        Begin(Record.End);
        writer.Flush();
    }

    void WriteObject(int id, object value)
    {
        switch (value)
        {
            case Values values: WriteClass(id, $"{NameOf(values.Map.GetType()).Replace("`2", "`2+ValueCollection")}", true, ("_dictionary", values.Map)); break;
            case IDictionary map: WriteMap(id, map); break;
            case IList list: WriteClass(id, NameOf(list.GetType()), true, ("_items", new Items([.. list.Cast<object?>()])), ("_size", list.Count), ("_version", list.Count)); break;
            case Comparer comparer: WriteClass(id, $"System.Collections.Generic.GenericEqualityComparer`1[[{comparer.Of.FullName}]]", true); break;
            case Pair pair: WriteClass(id, "System.Collections.Generic.KeyValuePair`2", true, ("key", pair.Key), ("value", pair.Value)); break;
            case Enum number: WriteClass(id, NameOf(number.GetType()), false, ("value__", Convert.ToInt32(number))); break;
            case Items items:
                Begin(Record.Array);
                writer.Write(id);
                writer.Write(items.All.Count);
                foreach (var item in items.All) WriteReference(item);
                break;
            default:
                WriteClass(id, NameOf(value.GetType()), false, [.. value.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => (field.Name, field.GetValue(value)))]);
                break;
        }
    }

    void WriteMap(int id, IDictionary map)
    {
        var pairs = new List<object?>();
        foreach (DictionaryEntry entry in map) pairs.Add(new Pair(entry.Key, entry.Value));
        (string, object?)[] state = [("Version", map.Count), ("Comparer", new Comparer(map.GetType().GenericTypeArguments[0])), ("HashSize", map.Count)];
        WriteClass(id, NameOf(map.GetType()), true, pairs.Count == 0 ? state : [.. state, ("KeyValuePairs", new Items(pairs))]);
    }

    void WriteClass(int id, string name, bool isOfSystem, params (string Name, object? Value)[] members)
    {
        Begin(isOfSystem ? Record.SystemClass : Record.Class);
        writer.Write(id);
        writer.Write(name);
        writer.Write(members.Length);
        foreach (var member in members) writer.Write(member.Name);
        foreach (var member in members) writer.Write((byte)KindOf(member.Value));
        foreach (var member in members)
            if (KindOf(member.Value) == Kind.Primitive) writer.Write(PrimitiveType(member.Value!));
        if (!isOfSystem) writer.Write(Library);
        foreach (var member in members) WriteValue(member.Value);
    }

    void WriteValue(object? value)
    {
        switch (value)
        {
            case bool flag: writer.Write(flag); break;
            case int number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            default: WriteReference(value); break;
        }
    }

    void WriteReference(object? value)
    {
        if (value is null)
        {
            Begin(Record.Null);
        }
        else if (value is string text)
        {
            Begin(Record.Text);
            writer.Write(++lastId);
            writer.Write(text);
        }
        else
        {
            Begin(Record.Reference);
            writer.Write(Enqueue(value));
        }
    }

    int Enqueue(object value)
    {
        waiting.Enqueue((++lastId, value));
        return lastId;
    }

    void Begin(Record record) => writer.Write((byte)record);

    static Kind KindOf(object? value) => value switch
    {
        bool or int or long => Kind.Primitive,
        string => Kind.Text,
        _ => Kind.Object,
    };

    static byte PrimitiveType(object value) => value switch { bool => 1, int => 8, _ => 9 };

    static string NameOf(Type type) => type.IsGenericType
        ? $"{type.GetGenericTypeDefinition().FullName}[{string.Join(',', type.GenericTypeArguments.Select(argument => $"[{argument.FullName}]"))}]"
        : type.FullName!;
}
