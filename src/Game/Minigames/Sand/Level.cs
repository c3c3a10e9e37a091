using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace TinAndThread;

/// <summary>A sand table as its file describes it. Reading one makes its elements anew, so a level can be played again and again.</summary>
public sealed class Level
{
    static readonly XName typeAttribute = XName.Get("type", "http://www.w3.org/2001/XMLSchema-instance");

    /// <summary>Nothing but these can stand on a table.</summary>
    static readonly Dictionary<string, Type> kinds = new[]
    {
        typeof(ElLevelCircle), typeof(ElLevelRectangle), typeof(ElLevelBalls), typeof(ElLevelBigBall), typeof(ElLevelRectangleBreaking), typeof(ElLevelBomb),
        typeof(ElLevelBigPin), typeof(ElLevelRectangleDynamic), typeof(ElLevelFanKill), typeof(ElLevelTeleport), typeof(ElLevelLittlePinKill), typeof(ElLevelSwing),
        typeof(ElLevelMill), typeof(ElLevelSand), typeof(ElLevelSandCutCircle), typeof(ElLevelSandCutRectangle), typeof(ElLevelMultiplier),
    }.ToDictionary(static kind => kind.Name + "_XML");

    /// <summary>Width of the table, and its depth below the surface of the sand.</summary>
    public Vector2 Size { get; init; }
    public required IReadOnlyList<BaseElLevel> Elements { get; init; }

    public static Level Read(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        var root = XDocument.Load(reader).Root is { Name.LocalName: "Level" } level ? level : throw new InvalidDataException("This is no level.");
        return new Level
        {
            Size = (Vector2)Value(Child(root, "Size"), typeof(Vector2)),
            Elements = [.. Child(root, "Elements").Elements().Select(ReadElement)],
        };
    }

    static BaseElLevel ReadElement(XElement source)
    {
        var name = source.Attribute(typeAttribute)?.Value ?? "";
        if (!kinds.TryGetValue(name, out var kind)) throw new InvalidDataException($"A level has no element \"{name}\".");
        var element = (BaseElLevel)Activator.CreateInstance(kind)!;
        foreach (var value in source.Elements())
            if (value.Name.LocalName is not ("TypeElement" or "CanRemove")) Set(element, value);
        return element;
    }

    static void Set(BaseElLevel element, XElement value)
    {
        var field = element.GetType().GetField(value.Name.LocalName, BindingFlags.Public | BindingFlags.Instance)
            ?? throw new InvalidDataException($"{element.GetType().Name} has no \"{value.Name.LocalName}\".");
        field.SetValue(element, Value(value, field.FieldType));
    }

    static object Value(XElement source, Type type) =>
        type == typeof(Vector2) ? new Vector2(Number(Child(source, "x")), Number(Child(source, "y")))
        : type == typeof(float) ? Number(source)
        : type == typeof(int) ? int.Parse(source.Value, CultureInfo.InvariantCulture)
        : bool.Parse(source.Value);

    static float Number(XElement source) => float.Parse(source.Value, CultureInfo.InvariantCulture);

    static XElement Child(XElement parent, string name) => parent.Element(name) ?? throw new InvalidDataException($"\"{parent.Name}\" has no \"{name}\".");
}
