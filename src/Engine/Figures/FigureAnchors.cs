using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Where effects find a figure.</summary>
static class FigureAnchors
{
    static readonly FromContent<Dictionary<string, Vector2>> toys = new(() =>
        ((JObject)MotionLibrary.Source["anchors"]!).Properties().ToDictionary(pair => pair.Name, pair => RigSlot.ReadPoint(pair.Value)!.Value));

    /// <summary>Of "feet", "body", "head" and "tip", in units of the figure. Toys are built alike; all others go by their box.</summary>
    public static Vector2 Find(FigureLook look, string name)
    {
        if (look.Rig.Name == "toy") return toys.Value.TryGetValue($"{name}.{look.Stance}", out var own) ? own : toys.Value[name];
        var box = look.Box;
        return name switch
        {
            "body" => new Vector2(box.MidX, box.MidY),
            "head" => new Vector2(box.MidX, box.Top + 14),
            "tip" => new Vector2(box.Right * 0.85f, box.MidY),
            _ => default,
        };
    }

    /// <summary>How much larger than a hero it is, across and up.</summary>
    public static Vector2 FitOf(FigureLook look) =>
        look.Size * (look.Rig.Name == "toy" ? Vector2.One : new Vector2(look.Box.Width / 210, look.Box.Height / 300));
}
