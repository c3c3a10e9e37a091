using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Figures that stand still, as pictures for cards, lists and tiles: "figures/LOOK", "figures/LOOK/POSE" and, for the head alone,
/// "faces/LOOK" and "faces/LOOK/MOOD".
/// </summary>
static class FigureStill
{
    public static Picture? Find(string id)
    {
        var words = id.Split('/');
        if (words is not ["figures" or "faces", var name, ..] || !FigureLibrary.Current.Has(name)) return null;
        var look = FigureLibrary.Current.GetLook(name);
        var isFace = words[0] == "faces";
        var pose = look.GetPose(words is not [_, _, var changed] ? "idle" : isFace ? $"idle+{changed}" : changed);
        var places = new Matrix3x2[look.Slots.Length];
        Skeleton.Place(look, pose, places);
        return new Picture(id, Compose(look, pose, places, isFace ? look.Face : words.Length == 2 ? look.Box : BoxOf(look, pose, places)));
    }

    /// <summary>What the figure covers in a pose: arms reach out, the fallen lie.</summary>
    static SKRect BoxOf(FigureLook look, FigurePose pose, Matrix3x2[] places)
    {
        var box = SKRect.Empty;
        foreach (var slot in Enumerable.Range(1, places.Length - 1))
        {
            if (slot == look.Rig.Shadow || look.SpriteIn(pose, slot) is not (>= 0 and var number)) continue;
            var part = places[slot].ToSkia().MapRect(look.Sprites[number].Part.Box);
            box = box.IsEmpty ? part : SKRect.Union(box, part);
        }
        return box;
    }

    static string Compose(FigureLook look, FigurePose pose, Matrix3x2[] places, SKRect view)
    {
        var far = look.Palette.Far();
        var (definitions, hull, art) = (new StringBuilder(), new StringBuilder(), new StringBuilder());
        foreach (var slot in Enumerable.Range(1, places.Length - 1).OrderBy(slot => pose[slot].Order ?? look.Slots[slot].Order))
        {
            var number = look.SpriteIn(pose, slot);
            if (number < 0 || slot == look.Rig.Shadow) continue;
            var (_, part, hasHull) = look.Sprites[number];
            definitions.Append(look.Palette.Fill(part.Definitions(isMirrored: false)));
            if (hasHull) Add(hull, places[slot], part.Hull(look.Palette, look.Line));
            Add(art, places[slot], part.Art(look.Rig.Slots[slot].IsFar ? far : look.Palette, isMirrored: false));
        }
        return string.Create(CultureInfo.InvariantCulture,
            $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="{view.Left} {view.Top} {view.Width} {view.Height}" width="{view.Width}" height="{view.Height}" stroke-linecap="round" stroke-linejoin="round"><defs>{definitions}</defs>{hull}{art}</svg>
            """);
    }

    static void Add(StringBuilder svg, in Matrix3x2 m, string drawing) =>
        svg.Append(CultureInfo.InvariantCulture, $"<g transform=\"matrix({m.M11} {m.M12} {m.M21} {m.M22} {m.M31} {m.M32})\">{drawing}</g>");
}
