/*
 * Draws a piece once for each size and scale asked for and keeps the result. Get looks in the
 * cache and on a miss lets Shrink make room before Make draws. Make rasters the picture at the
 * scale, has Cuts divide both axes into three and draws the nine parts, with RepeatHem painting
 * over the edges of stepped pieces. The cache owns its images: a later miss may dispose one, so
 * ask again rather than keep it.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Stretched pieces in the sizes in which they are shown, so that a frame only copies them.</summary>
sealed class PieceRasters
{
    /// <summary>
    /// Shrink checks this before a new image is added, so the total can pass it by that last image.
    /// </summary>
    const int MostPixels = 12_000_000;

    static readonly GameLocal<PieceRasters> local = new(() => new PieceRasters());

    readonly record struct Key(Piece Piece, int Width, int Height, float Scale);
    sealed record Entry(SKImage Image) { public long LastUsed { get; set; } }

    readonly Dictionary<Key, Entry> made = [];
    long pixels, uses;

    public static PieceRasters Current => local.Value;

    /// <summary>The piece at so many pixels, its bleed included.</summary>
    public SKImage Get(Piece piece, int width, int height, float scale)
    {
        var key = new Key(piece, width, height, scale);
        if (!made.TryGetValue(key, out var entry))
        {
            Shrink();
            made[key] = entry = new Entry(Make(piece, width, height, scale));
            pixels += width * height;
        }
        entry.LastUsed = ++uses;
        return entry.Image;
    }

    void Shrink()
    {
        if (pixels < MostPixels) return;
        // Half of the images and one more go, those unused for longest: 4 of 7, or 1 of 1.
        foreach (var (key, entry) in made.OrderBy(pair => pair.Value.LastUsed).Take(made.Count / 2 + 1).ToArray())
        {
            made.Remove(key);
            pixels -= key.Width * key.Height;
            entry.Image.Dispose();
        }
    }

    static SKImage Make(Piece piece, int width, int height, float scale)
    {
        var picture = Pictures.Get(piece.Picture);
        var source = picture.Raster((int)MathF.Ceiling(picture.Size.Width * scale), (int)MathF.Ceiling(picture.Size.Height * scale));
        var (borders, bleed) = (piece.Borders, piece.Bleed);
        var across = Cuts(source.Width, width, scale, bleed.Left + borders.Left, bleed.Right + borders.Right);
        var down = Cuts(source.Height, height, scale, bleed.Top + borders.Top, bleed.Bottom + borders.Bottom);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var from = new SKRect(across.From[column], down.From[row], across.From[column + 1], down.From[row + 1]);
                var to = new SKRect(across.To[column], down.To[row], across.To[column + 1], down.To[row + 1]);
                if (from.Width <= 0 || from.Height <= 0 || to.Width <= 0 || to.Height <= 0) continue;
                surface.Canvas.DrawImage(source, from, to, Sampling.Smooth);
                // True for the four edges alone: at a corner neither index is 1, in the middle
                // both are.
                if (piece.Step > 0 && (row == 1) != (column == 1)) RepeatHem(surface.Canvas, source, from, to, piece, scale, row, column);
            }
        return surface.Snapshot();
    }

    /// <summary>Where the parts begin and end in the source and, on whole pixels, in the result. Corners shrink when there is no room for them.</summary>
    static (float[] From, float[] To) Cuts(int source, int target, float scale, float near, float far)
    {
        var (first, last) = (near * scale, far * scale);
        // With near and far at 40, scale 1 and a target of 60, shrink is 0.75 and both corners
        // become 30, leaving a middle of 0 that Make skips. The source cuts stay as they are, so
        // corners are squeezed, not cropped.
        var shrink = first + last > target ? target / (first + last) : 1;
        var start = MathF.Round(first * shrink);
        // Both corners can round up: 1.5 and 1.5 in a target of 3 become 2 and 2, and Max then
        // holds the far cut at 2 instead of 1.
        return ([0, first, source - last, source], [0, start, Math.Max(start, target - MathF.Round(last * shrink)), target]);
    }

    /// <summary>Covers the outer part of an edge with whole steps of its pattern, stretched by less than half a step in all.</summary>
    static void RepeatHem(SKCanvas canvas, SKImage source, SKRect edge, SKRect target, Piece piece, float scale, int row, int column)
    {
        var isDown = row == 1;
        var width = MathF.Round(piece.Hem * scale);
        // The shadow outside of the piece has no pattern.
        var (near, far) = isDown ? (piece.Bleed.Left, piece.Bleed.Right) : (piece.Bleed.Top, piece.Bleed.Bottom);
        var isNear = isDown ? column == 0 : row == 0;
        var start = MathF.Round(isNear ? near * scale : (isDown ? target.Width : target.Height) - far * scale - width);
        var (across, down) = isDown ? (start, 0f) : (0f, start);
        var step = piece.Step * scale;
        var length = isDown ? target.Height : target.Width;
        // A length of 100 and a step of 30 give 3 steps, cut at 0, 33, 67 and 100. Neighbours
        // share a rounded cut, so no gap opens between them. An edge under half a step still gets
        // one.
        var count = Math.Max(1, (int)MathF.Round(length / step));
        for (var i = 0; i < count; i++)
        {
            var (begin, end) = (MathF.Round(length * i / count), MathF.Round(length * (i + 1) / count));
            var (from, to) = isDown
                ? (SKRect.Create(edge.Left + across, edge.Top, width, step), SKRect.Create(target.Left + across, target.Top + begin, width, end - begin))
                : (SKRect.Create(edge.Left, edge.Top + down, step, width), SKRect.Create(target.Left + begin, target.Top + down, end - begin, width));
            canvas.DrawImage(source, from, to, Sampling.Smooth);
        }
    }
}
