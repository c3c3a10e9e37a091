using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace TinAndThread;

/// <summary>What can stand on a sand table, by the names that level files use.</summary>
public enum ElTypeElement
{
    CircleStatic, RectangleStatic, Balls, BigBall, RectangleBreaking, Bomb, BigPin, RectangleDynamic, FanKill, Teleport, LittlePinKill, Swing, Mill, Sand, SandCutCircle, SandCutRectangle, Multiplier,
}

/// <summary>A sand table as its file describes it. Reading one makes its elements anew, so a level can be played again and again.</summary>
public sealed class Level
{
    static readonly XNamespace schema = "http://www.w3.org/2001/XMLSchema-instance";

    /// <summary>In the order of <see cref="ElTypeElement"/>. Nothing else can stand on a table.</summary>
    static readonly Type[] kinds =
    [
        typeof(ElLevelCircle), typeof(ElLevelRectangle), typeof(ElLevelBalls), typeof(ElLevelBigBall), typeof(ElLevelRectangleBreaking), typeof(ElLevelBomb),
        typeof(ElLevelBigPin), typeof(ElLevelRectangleDynamic), typeof(ElLevelFanKill), typeof(ElLevelTeleport), typeof(ElLevelLittlePinKill), typeof(ElLevelSwing),
        typeof(ElLevelMill), typeof(ElLevelSand), typeof(ElLevelSandCutCircle), typeof(ElLevelSandCutRectangle), typeof(ElLevelMultiplier),
    ];

    /// <summary>Width of the table, and its depth below the surface of the sand.</summary>
    public Vector2 Size { get; init; }

    /// <summary>More than that no window shows.</summary>
    public const float Widest = 7, Deepest = 7;

    /// <summary>What a good dig with ten marbles brings: it earns three stars.</summary>
    public int Good { get; init; }
    public required IReadOnlyList<BaseElLevel> Elements { get; init; }

    public static ElTypeElement KindOf(BaseElLevel element) => (ElTypeElement)Array.IndexOf(kinds, element.GetType());

    /// <summary>The values that a file gives an element: those that all have, then its own.</summary>
    public static IEnumerable<FieldInfo> ValuesOf(BaseElLevel element) =>
        element.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(static field => field.DeclaringType != typeof(BaseElLevel)).ThenBy(static field => field.MetadataToken);

    public static Level Read(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        var root = XDocument.Load(reader).Root is { Name.LocalName: "Level" } level ? level : throw new InvalidDataException("This is no level.");
        var size = (Vector2)Value(Child(root, "Size"), typeof(Vector2));
        if (size.X > Widest || size.Y > Deepest) throw new InvalidDataException($"A table of {size.X} by {size.Y} is too large: {Widest} by {Deepest} are seen.");
        return new Level
        {
            Size = size,
            Good = (int?)root.Element("Good") ?? 50,
            Elements = [.. Child(root, "Elements").Elements().Select(ReadElement)],
        };
    }

    /// <summary>One line for each element, so that changes are easily seen.</summary>
    public string Write()
    {
        var root = new XElement("Level", new XAttribute(XNamespace.Xmlns + "xsi", schema), "\n  ", WriteValue("Size", Size), "\n  ", WriteValue("Good", Good), "\n  ",
            new XElement("Elements", Elements.Select(static element => new object[] { "\n    ", WriteElement(element) }), "\n  "), "\n");
        return $"<?xml version=\"1.0\" encoding=\"utf-8\"?>\n{root.ToString(SaveOptions.DisableFormatting)}\n";
    }

    static BaseElLevel ReadElement(XElement source)
    {
        var name = source.Attribute(schema + "type")?.Value ?? "";
        var kind = Array.Find(kinds, kind => kind.Name + "_XML" == name) ?? throw new InvalidDataException($"A level has no element \"{name}\".");
        var element = (BaseElLevel)Activator.CreateInstance(kind)!;
        foreach (var value in source.Elements())
            if (value.Name.LocalName is not ("TypeElement" or "CanRemove")) Set(element, value);
        return element;
    }

    static XElement WriteElement(BaseElLevel element)
    {
        var values = ValuesOf(element).Select(field => WriteValue(field.Name, field.GetValue(element)!)).ToList();
        return new XElement("BaseElLevel_XML", new XAttribute(schema + "type", element.GetType().Name + "_XML"), new XElement("TypeElement", KindOf(element)),
            values[..2], new XElement("CanRemove", true), values[2..]);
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

    static XElement WriteValue(string name, object value) => value is Vector2 point ? new XElement(name, new XElement("x", point.X), new XElement("y", point.Y)) : new XElement(name, value);

    static float Number(XElement source) => float.Parse(source.Value, CultureInfo.InvariantCulture);

    static XElement Child(XElement parent, string name) => parent.Element(name) ?? throw new InvalidDataException($"\"{parent.Name}\" has no \"{name}\".");
}
