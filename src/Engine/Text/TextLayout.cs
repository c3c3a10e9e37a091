using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum TextOverflow { Show, Ellipsis }

/// <summary>What a text may do with its room.</summary>
readonly record struct TextRoom(float Width, float Height, bool Wraps, int MostLines, Align Align, TextOverflow Overflow);

/// <summary>A text in its lines, measured and ready to be drawn again and again.</summary>
sealed class TextLayout
{
    /// <summary>Upper and lower part of a line in font sizes, chosen so that capitals stand in its middle.</summary>
    const float Ascent = 1.04f, Descent = 0.32f;

    readonly record struct Line(int First, int End, float Width, float Size);

    readonly List<TextPiece> pieces;
    readonly List<Line> lines = [];
    readonly TextStyle style;
    List<TextRun>? runs;
    TextRoom room;

    public TextLayout(RichText rich, TextStyle style, TextRoom room)
    {
        (this.style, this.room) = (style, room);
        pieces = TextPieces.Cut(rich, style);
        Break();
        Shorten();
        foreach (var line in lines)
        {
            Width = MathF.Max(Width, line.Width);
            Height += LineHeight(line);
        }
    }

    public float Width { get; }
    public float Height { get; }
    public int LineCount => lines.Count;

    /// <summary>Text was left out because there was no room.</summary>
    public bool IsCut { get; private set; }

    /// <summary>A word alone was too long for its line.</summary>
    public bool BreaksWords { get; private set; }

    float LineHeight(Line line) => line.Size * (Ascent + Descent) * style.LineSpacing;

    void Break()
    {
        var first = 0;
        for (var i = 0; i < pieces.Count; i++)
        {
            if (pieces[i].IsLineBreak)
            {
                End(first, i);
                first = i + 1;
                continue;
            }
            if (!room.Wraps || pieces[i].IsSpace || WidthOf(first, i + 1) <= room.Width + 0.01f) continue;
            var cut = i;
            while (cut > first && !pieces[cut].MayBreak) cut--;
            if (cut == first)
            {
                // One word alone is too long for the line.
                if (pieces[i].Word is null || !Split(i, room.Width - WidthOf(first, i), i == first)) { if (i > first) cut = i; else continue; }
                else cut = i + 1;
            }
            End(first, cut);
            first = cut;
            i = cut - 1;
        }
        End(first, pieces.Count);
    }

    /// <summary>Cuts a word where it leaves the room; false when not even one letter fits.</summary>
    bool Split(int index, float width, bool atLeastOne)
    {
        var piece = pieces[index];
        var word = piece.Word!;
        var cut = 0;
        for (var i = 1; i < word.Glyphs.Length && word.Places[i].X * piece.Size <= width; i++) cut = word.Characters[i];
        if (cut == 0 && atLeastOne && word.Glyphs.Length > 1) cut = word.Characters[1];
        if (cut <= 0 || cut >= piece.Text.Length) return false;
        BreaksWords = true;
        pieces[index] = TextPieces.Make(piece.Text[..cut], piece.Start, piece.Span, style, piece.Face, piece.MayBreak);
        pieces.Insert(index + 1, TextPieces.Make(piece.Text[cut..], piece.Start + cut, piece.Span, style, piece.Face, true));
        return true;
    }

    /// <summary>Spaces at the end of a line take no room.</summary>
    float WidthOf(int first, int end)
    {
        while (end > first && pieces[end - 1].IsSpace) end--;
        var width = 0f;
        for (var i = first; i < end; i++) width += pieces[i].Width;
        return width;
    }

    void End(int first, int end)
    {
        var size = 0f;
        for (var i = first; i < end; i++) size = MathF.Max(size, pieces[i].Size);
        if (size == 0) size = first < pieces.Count ? pieces[first].Size : style.Size;
        lines.Add(new Line(first, end, WidthOf(first, end), size));
    }

    void Shorten()
    {
        if (pieces.Count == 0) return;
        var kept = room.MostLines > 0 ? Math.Min(lines.Count, room.MostLines) : lines.Count;
        if (room.Overflow == TextOverflow.Ellipsis)
        {
            var height = 0f;
            for (var i = 0; i < kept; i++)
            {
                height += LineHeight(lines[i]);
                if (i > 0 && height > room.Height + 0.5f) kept = i;
            }
        }
        var isTooWide = room.Overflow == TextOverflow.Ellipsis && lines[kept - 1].Width > room.Width + 0.01f;
        if (kept == lines.Count && !isTooWide) return;
        lines.RemoveRange(kept, lines.Count - kept);
        IsCut = true;
        if (room.Overflow == TextOverflow.Ellipsis) EndWithDots();
    }

    void EndWithDots()
    {
        var line = lines[^1];
        var end = line.End;
        while (end > line.First && pieces[end - 1].IsSpace) end--;
        var last = pieces[Math.Max(line.First, end - 1)];
        var dots = TextPieces.Make("…", last.End, last.Span with { Sprite = null }, style, Fonts.Get(style.Weight, style.IsItalic), false);
        while (end > line.First && WidthOf(line.First, end) + dots.Width > room.Width)
        {
            var width = room.Width - dots.Width - WidthOf(line.First, end - 1);
            if (pieces[end - 1].Word is not null && width > 0 && Split(end - 1, width, atLeastOne: false)) break;
            end--;
        }
        pieces.RemoveRange(end, pieces.Count - end);
        pieces.Add(dots);
        lines[^1] = line with { End = end + 1, Width = WidthOf(line.First, end + 1) };
    }

    /// <summary>Places all lines inside the room; known once the size of the room is known.</summary>
    IReadOnlyList<TextRun> Runs(Vector2 size)
    {
        if (runs is not null && room.Width == size.X && room.Height == size.Y) return runs;
        foreach (var run in runs ?? []) run.Dispose();
        room = room with { Width = size.X, Height = size.Y };
        runs = [];
        var free = room.Align.Fraction();
        var y = (size.Y - Height) * free.Y;
        foreach (var line in lines)
        {
            var x = (size.X - line.Width) * free.X;
            for (var i = line.First; i < line.End; i++)
            {
                pieces[i].X = x;
                x += pieces[i].Width;
            }
            var height = LineHeight(line);
            var baseline = y + height / 2 + line.Size * (Ascent - Descent) / 2;
            for (var i = line.First; i < line.End;) runs.Add(TextRun.Take(pieces, ref i, line.End, baseline, y, height));
            y += height;
        }
        return runs;
    }

    public void Draw(SKCanvas canvas, Vector2 size, SKColor colour, int visible, TextPaint paint)
    {
        var all = Runs(size);
        var clip = canvas.LocalClipBounds;
        if (style.Drop > 0) Outline(canvas, all, clip, visible, paint, style.Drop);
        if (style.Outline > 0) Outline(canvas, all, clip, visible, paint, 0);
        for (var i = 0; i < all.Count; i++)
            if (IsSeen(all[i], clip)) all[i].Draw(canvas, visible, paint.Fill(all[i].Span.Colour ?? colour));
    }

    /// <summary>Of long texts in a scroll view most lines are not.</summary>
    static bool IsSeen(TextRun run, in SKRect clip) => run.Area.Bottom + run.Area.Height > clip.Top && run.Area.Top - run.Area.Height < clip.Bottom;

    void Outline(SKCanvas canvas, IReadOnlyList<TextRun> all, in SKRect clip, int visible, TextPaint paint, float drop)
    {
        canvas.Translate(0, drop);
        for (var i = 0; i < all.Count; i++)
            if (all[i].Sprite is null && IsSeen(all[i], clip)) all[i].Draw(canvas, visible, paint.Stroke(style.OutlineColour, style.Outline));
        canvas.Translate(0, -drop);
    }

    public string? LinkAt(Vector2 point, Vector2 size)
    {
        foreach (var run in Runs(size))
            if (run.Span.Link is { } link && run.Area.Contains(point.X, point.Y)) return link;
        return null;
    }

    /// <summary>Where the character begins, as for a cursor: x, top and height of its line.</summary>
    public (float X, float Top, float Height) PlaceOf(int character, Vector2 size)
    {
        Runs(size);
        var y = (size.Y - Height) * room.Align.Fraction().Y;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            var height = LineHeight(line);
            var isLast = i == lines.Count - 1 || line.End < pieces.Count && character < pieces[line.End].Start + (pieces[line.End].IsLineBreak ? 1 : 0);
            if (isLast) return (XIn(line, character, size.X), y, height);
            y += height;
        }
        return (0, 0, 0);
    }

    float XIn(Line line, int character, float width)
    {
        var x = (width - line.Width) * room.Align.Fraction().X;
        for (var i = line.First; i < line.End; i++)
        {
            var piece = pieces[i];
            if (character >= piece.End) { x = piece.X + piece.Width; continue; }
            if (piece.Word is not { } word) return piece.X;
            for (var glyph = 0; glyph < word.Glyphs.Length; glyph++)
                if (piece.Start + word.Characters[glyph] >= character) return piece.X + word.Places[glyph].X * piece.Size;
            return piece.X + piece.Width;
        }
        return x;
    }

    /// <summary>The character with which the next line begins; none in the last line.</summary>
    public int? NextLineAfter(int character)
    {
        foreach (var line in lines[..^1])
        {
            var next = pieces[line.End];
            var start = next.IsLineBreak ? next.End : next.Start;
            if (start > character) return start;
        }
        return null;
    }

    /// <summary>The character before which a cursor would stand when someone points there.</summary>
    public int CharacterAt(Vector2 point, Vector2 size)
    {
        Runs(size);
        var y = (size.Y - Height) * room.Align.Fraction().Y;
        foreach (var line in lines)
        {
            y += LineHeight(line);
            if (point.Y > y && line != lines[^1]) continue;
            for (var i = line.First; i < line.End; i++)
                for (var at = pieces[i].Start; at < pieces[i].End; at++)
                    if (point.X < (XIn(line, at, size.X) + XIn(line, at + 1, size.X)) / 2) return at;
            return line.End > line.First ? pieces[line.End - 1].End : line.First < pieces.Count ? pieces[line.First].Start : pieces.Count > 0 ? pieces[^1].End : 0;
        }
        return 0;
    }

    public void Dispose()
    {
        foreach (var run in runs ?? []) run.Dispose();
        runs = null;
    }
}
