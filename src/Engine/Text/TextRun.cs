/*
 * Groups placed pieces into runs and draws each with cached glyph blobs. Take collects neighbours
 * from a line and moves the caller's index past them; Draw then picks the blob for the whole run
 * or for the part revealed so far, and Build makes either from the shaped words. Blobs hold the
 * positions of the moment they were built, so X must be final before the first Draw. Dispose frees
 * both blobs. TextPaint lends out two reusable paints.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Neighbouring pieces of one look in one line, drawn with one call.</summary>
sealed class TextRun : IDisposable
{
    readonly List<TextPiece> pieces = [];
    readonly float baseline;
    SKTextBlob? whole, part;
    int partEnd;

    TextRun(TextPiece first, float baseline, float top, float height)
    {
        this.baseline = baseline;
        Span = first.Span;
        Area = SKRect.Create(first.X, top, 0, height);
    }

    public TextSpan Span { get; }
    public SKRect Area { get; private set; }
    public Picture? Sprite => pieces[0].Sprite;

    /// <summary>
    /// Needs at &lt; end, as the first piece is taken unchecked. A picture forms a run of its own.
    /// </summary>
    public static TextRun Take(List<TextPiece> all, ref int at, int end, float baseline, float top, float height)
    {
        var first = all[at];
        var run = new TextRun(first, baseline, top, height);
        do run.pieces.Add(all[at++]);
        while (at < end && first.Sprite is null && all[at].Sprite is null && all[at].Span == first.Span && all[at].Face == first.Face);
        var last = run.pieces[^1];
        run.Area = run.Area with { Right = last.X + last.Width };
        return run;
    }

    /// <summary>
    /// Visible counts characters from the start of the whole text, not of this run.
    /// </summary>
    public void Draw(SKCanvas canvas, int visible, SKPaint paint)
    {
        if (visible <= pieces[0].Start) return;
        if (Sprite is { } sprite)
        {
            var height = pieces[0].SpriteHeight();
            // The picture is centred 0.36 font sizes above the baseline: at size 20 it reaches
            // from 20.4 above to 6 below.
            sprite.Draw(canvas, SKRect.Create(pieces[0].X, baseline - pieces[0].Size * 0.36f - height / 2, pieces[0].Width, height));
            return;
        }
        var blob = visible >= pieces[^1].End ? whole ??= Build(int.MaxValue) : Part(visible);
        if (blob is not null) canvas.DrawText(blob, 0, baseline, paint);
        // The underline waits until the run is fully revealed, because it spans the whole Area.
        if (Span.IsUnderlined && visible >= pieces[^1].End)
        {
            var size = pieces[0].Size;
            canvas.DrawRect(Area.Left, baseline + size * 0.1f, Area.Width, MathF.Max(1, size * 0.07f), paint);
        }
    }

    SKTextBlob? Part(int visible)
    {
        // Only the latest partial blob is kept, so repeated frames with the same count reuse it.
        if (part is not null && partEnd == visible) return part;
        part?.Dispose();
        partEnd = visible;
        return part = Build(visible);
    }

    SKTextBlob? Build(int visible)
    {
        var glyphs = new List<ushort>();
        var places = new List<SKPoint>();
        foreach (var piece in pieces)
            for (var i = 0; piece.Word is { } word && i < word.Glyphs.Length; i++)
            {
                // Characters[i] is an offset within the piece. With Start 10 and offset 2, the
                // glyph shows once visible is 13.
                if (piece.Start + word.Characters[i] >= visible) continue;
                glyphs.Add(word.Glyphs[i]);
                places.Add(new SKPoint(piece.X + word.Places[i].X * piece.Size, word.Places[i].Y * piece.Size));
            }
        if (glyphs.Count == 0) return null;
        // One font serves the run because Take joins only equal spans and faces. Without hinting
        // and with linear metrics, glyphs scale evenly, as the shaped places do.
        using var font = new SKFont(pieces[0].Face, pieces[0].Size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(glyphs.ToArray(), font, places.ToArray());
        return builder.Build();
    }

    public void Dispose()
    {
        whole?.Dispose();
        part?.Dispose();
    }
}

/// <summary>The two paints that texts need, kept so that drawing makes nothing new.</summary>
sealed class TextPaint
{
    readonly SKPaint fill = new() { IsAntialias = true };
    readonly SKPaint stroke = new() { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>
    /// Returns the same paint on each call, so an earlier result changes colour too.
    /// </summary>
    public SKPaint Fill(SKColor colour)
    {
        fill.Color = colour;
        return fill;
    }

    public SKPaint Stroke(SKColor colour, float width)
    {
        stroke.Color = colour;
        // A stroke lies half inside the outline of the letter, so doubling it leaves the full
        // width visible outside.
        stroke.StrokeWidth = width * 2;
        return stroke;
    }
}
