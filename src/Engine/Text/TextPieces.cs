/*
 * Turns parsed rich text into pieces that can be placed one by one. Cut walks the spans in order:
 * Measure finds how far one kind of character in one face reaches, MayBreak judges the characters
 * on both sides of the cut, and Make shapes the letters or finds the picture and works out the
 * width. The pieces come out in text order. X stays 0 here and has to be set before TextRun groups
 * and draws them.
 */
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>The smallest part of a text that is placed as one: a word or part of it in one look, a run of spaces, a picture.</summary>
sealed class TextPiece
{
    public required int Start { get; init; }
    public required string Text { get; init; }
    public required TextSpan Span { get; init; }
    public required float Size { get; init; }
    public required SKTypeface Face { get; init; }
    public ShapedWord? Word { get; init; }
    public Picture? Sprite { get; init; }
    public required float Width { get; init; }

    /// <summary>A line may end before it.</summary>
    public bool MayBreak { get; init; }
    public float X { get; set; }

    public int End => Start + Text.Length;
    /// <summary>
    /// The first character speaks for the whole piece because Measure never mixes kinds. An empty
    /// Text would throw.
    /// </summary>
    public bool IsSpace => Text[0] is ' ' or '\t' or '\u200B';
    public bool IsLineBreak => Text[0] == '\n';
}

/// <summary>Cuts a text into pieces.</summary>
static class TextPieces
{
    /// <summary>Height of pictures in a text, in font sizes.</summary>
    const float SpriteSize = 1.32f;

    enum Kind { Letters, Space, LineBreak, Sprite, Ideograph }

    public static List<TextPiece> Cut(RichText rich, TextStyle style)
    {
        var pieces = new List<TextPiece>();
        var text = rich.Text;
        for (var i = 0; i < rich.Spans.Count; i++)
        {
            var span = rich.Spans[i];
            // A span reaches to the start of the next one, the last to the end of the text, so
            // Spans must be sorted by Start.
            var end = i + 1 < rich.Spans.Count ? rich.Spans[i + 1].Start : text.Length;
            for (var at = span.Start; at < end;)
            {
                var length = Measure(text, at, end, span, style, out var face);
                pieces.Add(Make(text.Substring(at, length), at, span, style, face, MayBreak(text, at)));
                at += length;
            }
        }
        return pieces;
    }

    public static TextPiece Make(string text, int start, TextSpan span, TextStyle style, SKTypeface face, bool mayBreak)
    {
        var size = span.SizeIn(style);
        var sprite = span.Sprite is { } name && text[0] == RichText.Sprite ? TextSprites.Find(name) : null;
        var word = sprite is null && text[0] is not ('\n' or RichText.Sprite or '\u200B') ? Shaper.Current.Shape(text, face) : null;
        // Word widths are per unit of font size. A picture keeps its proportions: at size 20, one
        // of 64 by 32 becomes 26.4 high and 52.8 wide. With neither, as for a line break or an
        // unknown sprite name, the width is 0.
        return new TextPiece
        {
            Start = start, Text = text, Span = span, Size = size, Face = face, Word = word, Sprite = sprite, MayBreak = mayBreak,
            Width = sprite is not null ? SpriteSize * size * sprite.Size.Width / sprite.Size.Height : (word?.Width ?? 0) * size,
        };
    }

    public static float SpriteHeight(this TextPiece piece) => SpriteSize * piece.Size;

    static int Measure(string text, int start, int end, TextSpan span, TextStyle style, out SKTypeface face)
    {
        var wanted = Fonts.Get(span.IsBold ? Math.Max(style.Weight + 200, Fonts.Bold) : style.Weight, style.IsItalic || span.IsItalic);
        var kind = KindOf(text[start]);
        var at = start;
        face = wanted;
        while (at < end && KindOf(text[at]) == kind)
        {
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var length);
            // Marks and joiners stay in the face of the letter before them, since a change of face
            // would cut them off from it.
            var needed = kind is Kind.Letters or Kind.Ideograph && !IsMark(rune) ? Fonts.For(rune.Value, wanted) : face;
            if (at == start) face = needed;
            else if (needed != face) break;
            at += length;
            // A hyphen before a letter ends the piece, so "well-known" becomes "well-" and "known"
            // and a line can end between them.
            if (kind is Kind.LineBreak or Kind.Sprite or Kind.Ideograph || (text[at - 1] == '-' && at < end && char.IsLetter(text[at]))) break;
        }
        return Math.Min(at, end) - start;
    }

    static bool IsMark(Rune rune) => rune.Value is 0x200D or 0xFE0F || Rune.GetUnicodeCategory(rune) is System.Globalization.UnicodeCategory.NonSpacingMark;

    /// <summary>
    /// Surrogates count as letters, which keeps both halves of a pair in one piece. Hangul does
    /// too, so Korean breaks at its spaces.
    /// </summary>
    static Kind KindOf(char character) => character switch
    {
        '\n' => Kind.LineBreak,
        ' ' or '\t' or '\u200B' => Kind.Space,
        RichText.Sprite => Kind.Sprite,
        >= '\u2E80' and < '\uD800' and not (>= '\uAC00' and <= '\uD7AF') => Kind.Ideograph,
        _ => Kind.Letters,
    };

    static bool MayBreak(string text, int at)
    {
        if (at == 0) return false;
        var (before, after) = (KindOf(text[at - 1]), KindOf(text[at]));
        if (after == Kind.Space) return false;
        if (after == Kind.Ideograph && text[at] is '\u3001' or '\u3002' or '\uFF0C' or '\uFF01' or '\uFF1F') return false;
        // After a hyphen three letters must follow: "well-known" may break, "Soyez-y" may not.
        return before is Kind.Space || before is Kind.Ideograph || after is Kind.Ideograph || text[at - 1] == '-' && HasSyllable(text, at);
    }

    /// <summary>One or two letters, as in "Soyez-y", would look lost in a line of their own.</summary>
    static bool HasSyllable(string text, int at) => at + 2 < text.Length && char.IsLetter(text[at]) && char.IsLetter(text[at + 1]) && char.IsLetter(text[at + 2]);
}
