using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Figures that stand still, as pictures for cards, lists and tiles: "figures/LOOK", "figures/LOOK/POSE", for the head alone
/// "faces/LOOK" and "faces/LOOK/MOOD", and "frames/FRAME/LOOK" for such a head in a frame of content/art/frames.
/// </summary>
static partial class FigureStill
{
    public static Picture? Find(string id)
    {
        var words = id.Split('/');
        var svg = words is ["frames", var frame, .. var face] ? DrawFramed(frame, face) : Draw(words);
        return svg is null ? null : new Picture(id, svg);
    }

    [GeneratedRegex("<svg id=\"face\" ([^/]*)/>")]
    private static partial Regex Window();

    static string? DrawFramed(string frame, string[] face)
    {
        var file = $"art/frames/{frame}.svg";
        if (Content.Current.Find(file) is null) return null;
        var picture = Content.Current.Text(file);
        var window = Window().Match(picture);
        return Draw(["faces", .. face], window.Groups[1].Value) is { } head ? picture.Replace(window.Value, head) : null;
    }

    /// <param name="place">The attributes that say where in a frame it lies.</param>
    static string? Draw(string[] words, string? place = null)
    {
        if (words is not ["figures" or "faces", var name, ..] || !FigureLibrary.Current.Has(name)) return null;
        var look = FigureLibrary.Current.GetLook(name);
        if (words is [_, _, var posture] && !look.HasPose(posture)) return null;
        var isFace = words[0] == "faces";
        var pose = look.GetPose(words is not [_, _, var changed] ? "idle" : isFace ? $"idle+{changed}" : changed);
        var places = new Matrix3x2[look.Slots.Length];
        Skeleton.Place(look, pose, places);
        return Compose(look, pose, places, isFace ? look.Face : words.Length == 2 ? look.Box : BoxOf(look, pose, places), place);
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

    static string Compose(FigureLook look, FigurePose pose, Matrix3x2[] places, SKRect view, string? place)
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
        place ??= string.Create(CultureInfo.InvariantCulture, $"width=\"{view.Width}\" height=\"{view.Height}\"");
        return string.Create(CultureInfo.InvariantCulture,
            $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="{view.Left} {view.Top} {view.Width} {view.Height}" {place} stroke-linecap="round" stroke-linejoin="round"><defs>{definitions}</defs>{hull}{art}</svg>
            """);
    }

    static void Add(StringBuilder svg, in Matrix3x2 m, string drawing) =>
        svg.Append(CultureInfo.InvariantCulture, $"<g transform=\"matrix({m.M11} {m.M12} {m.M21} {m.M22} {m.M31} {m.M32})\">{drawing}</g>");
}
