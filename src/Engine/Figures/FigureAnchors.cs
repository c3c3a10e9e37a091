using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Where effects find a figure: named places and its rough size, by stance and rig.</summary>
static class FigureAnchors
{
    static readonly Lazy<Dictionary<string, Vector2>> places = new(() => Pairs("anchors"));
    static readonly Lazy<Dictionary<string, Vector2>> sizes = new(() => Pairs("sizes"));

    /// <summary>In units of the figure, feet at 0,0.</summary>
    public static Vector2 Find(FigureLook look, string name)
    {
        if (!places.Value.TryGetValue($"{name}.{look.Stance}", out var at)) at = places.Value[name];
        var isLow = look.Rig.Name == "critter" && name is ("body" or "head");
        return isLow ? at with { Y = at.Y * 0.6f - (look.Stance == "fly" ? 70 : 0) } : at;
    }

    public static (float Width, float Height) SizeOf(FigureLook look)
    {
        if (!sizes.Value.TryGetValue(look.Stance, out var size)) size = sizes.Value[look.Rig.Name];
        return (size.X, size.Y);
    }

    /// <summary>How much larger than a hero it is, across and up.</summary>
    public static Vector2 FitOf(FigureLook look)
    {
        var (width, height) = SizeOf(look);
        return new Vector2(width / 210, height / 300) * look.Size;
    }

    static Dictionary<string, Vector2> Pairs(string name) =>
        ((JObject)MotionLibrary.Source[name]!).Properties().ToDictionary(pair => pair.Name, pair => new Vector2((float)pair.Value[0]!, (float)pair.Value[1]!));
}
