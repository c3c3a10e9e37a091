/*
 * Draws a block in layers, from ink outline over shaded fills and wood grain to a sign on top.
 * Block is the way in: it moves the canvas to the block's place, angle and scale, so that Shape,
 * Grain and Sign can work round the origin. The y axis points up here. The fills and lines share
 * two static paints, so each colour, and each width of a line, must be set just before it is used.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>How blocks look: drawn from their sizes, so that buildings may have any.</summary>
static class BrickPaint
{
    const float Round = 0.08f, Outline = 0.05f;

    static readonly SKColor red = new(0xfff2453c), roof = new(0xffe8553f), foot = new(0xff5cc24a), danger = new(0xff8e63cc), paper = new(0xfffff3dc);
    static readonly SKColor[] woods = [new(0xffe3b27a), new(0xffd9a066), new(0xffebc08a)];
    static readonly Picture bomb = Pictures.Get("minigames/sand/bomb"), fire = Pictures.Get("minigames/bricks/fire"), quake = Pictures.Get("minigames/bricks/quake");
    static readonly SKPaint paint = new() { IsAntialias = true }, line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>
    /// Gold dashes of 0.08 with gaps of 0.05. Nothing recolours this paint, unlike the two above.
    /// </summary>
    static readonly SKPaint stitches = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, Color = Palette.Gold, StrokeWidth = 0.035f, PathEffect = SKPathEffect.CreateDash([0.08f, 0.05f], 0) };

    /// <summary>
    /// The type decides before the place does: a roof or foot with a sign takes the sign's colour.
    /// A trait without a known colour falls back to paper. Shade wraps round the three woods, so 4
    /// gives the second one.
    /// </summary>
    public static SKColor ColourOf(BrickBlock brick) => brick.GetBrickType() switch
    {
        BrickType.Actionable => danger,
        BrickType.Special => GameDataManager.Current?.GetTraitColor(brick.Colour) ?? paper,
        _ => brick.IsRoof ? roof : brick.IsFoot ? foot : woods[brick.Shade % woods.Length],
    };

    public static void Block(SKCanvas canvas, BrickBlock brick, Vector2 at, float degrees, Vector2 scale, float redness)
    {
        var colour = Colours.Mix(ColourOf(brick), red, 0.8f * redness);
        // Half sizes, each 0.01 short, which leaves a gap of 0.02 between neighbours: a block of 1
        // by 0.5 reaches 0.49 and 0.24 from its middle.
        var (wide, high) = (brick.Size.X / 2 - 0.01f, brick.Size.Y / 2 - 0.01f);
        var saved = canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale.X, scale.Y);
        using var shape = Shape(brick.IsRoof, wide, high);
        // A stroke lies half inside its path and the fills cover that half, so the double width
        // leaves Outline to be seen. It must come before the clip, which would cut the outer half
        // off.
        Stroke(canvas, shape, Palette.Ink, Outline * 2);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        Fill(canvas, shape, Colours.Mix(colour, Palette.Ink, 0.22f));
        // The shifts add up: 0.07 and then -0.045 leave the last fill 0.025 too high, and a strip
        // of the dark first fill stays along the lower edge. The clip keeps the shifted shapes
        // within the block.
        canvas.Translate(0, 0.07f);
        Fill(canvas, shape, Colours.Mix(colour, SKColors.White, 0.35f));
        canvas.Translate(0, -0.045f);
        canvas.ClipPath(shape, antialias: true);
        Fill(canvas, shape, colour);
        if (!brick.IsRoof) Grain(canvas, wide, high, Colours.Mix(colour, Palette.Ink, 0.14f));
        // Takes away the clip and the leftover shift, so that the sign sits in the true middle.
        canvas.Restore();
        // The shorter side measures the sign, so it fits into long and flat blocks, too.
        Sign(canvas, brick, MathF.Min(wide, high) * 2);
        canvas.RestoreToCount(saved);
    }

    static void Sign(SKCanvas canvas, BrickBlock brick, float size)
    {
        switch (brick.GetBrickType())
        {
            case BrickType.Actionable:
                canvas.DrawRoundRect(SKRect.Create(-size * 0.38f, -size * 0.38f, size * 0.76f, size * 0.76f), 0.05f, 0.05f, stitches);
                var glow = brick.IsAboutToAct ? 1.25f : 1;
                // About to act, the picture grows from 0.72 to 0.9 of the sign's size.
                canvas.DrawPicture(brick.Action switch { BrickActionType.Fire => fire, BrickActionType.Earthquake => quake, _ => bomb }, default, size * 0.72f * glow / 128);
                break;
            case BrickType.Special when GameDataManager.Current?.GetTraitIcon(brick.Colour) is { } icon:
                paint.Color = Palette.Ink;
                canvas.DrawCircle(0, 0, size * 0.4f, paint);
                paint.Color = paper;
                canvas.DrawCircle(0, 0, size * 0.36f, paint);
                // Signs are drawn from their upper left corner.
                var scale = size * 0.6f / 128;
                // Half of 128 to the left and up puts the middle of the icon on the middle of the
                // block.
                canvas.DrawPicture(Pictures.Get(icon.id), new Vector2(-64, 64) * scale, scale);
                break;
        }
    }

    /// <summary>
    /// The two heights are shares of the half height, so the grain fits any block. Each line runs
    /// to the very edge, and the clip set by Block cuts off its round ends.
    /// </summary>
    static void Grain(SKCanvas canvas, float wide, float high, SKColor colour)
    {
        (line.Color, line.StrokeWidth) = (colour, 0.025f);
        foreach (var y in new[] { -0.36f, 0.34f })
        {
            using var drawing = new SKPathBuilder();
            drawing.MoveTo(-wide, y * high);
            drawing.CubicTo(-wide * 0.3f, (y + 0.3f) * high, wide * 0.2f, (y - 0.3f) * high, wide, (y + 0.1f) * high);
            using var path = drawing.Detach();
            canvas.DrawPath(path, line);
        }
    }

    /// <summary>
    /// The caller owns the path and must dispose of it. A roof has its tip at the top, as y points
    /// up.
    /// </summary>
    static SKPath Shape(bool isRoof, float wide, float high)
    {
        using var drawing = new SKPathBuilder();
        if (isRoof) drawing.AddPoly([new(-wide, -high), new(wide, -high), new(0, high)]);
        else drawing.AddRoundRect(new SKRect(-wide, -high, wide, high), Round, Round);
        return drawing.Detach();
    }

    static void Fill(SKCanvas canvas, SKPath shape, SKColor colour)
    {
        paint.Color = colour;
        canvas.DrawPath(shape, paint);
    }

    static void Stroke(SKCanvas canvas, SKPath shape, SKColor colour, float width)
    {
        (line.Color, line.StrokeWidth) = (colour, width);
        canvas.DrawPath(shape, line);
    }
}
