using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows a text, rich if it has tags. Breaks its lines, shrinks or ends in dots as its room demands.</summary>
public class Label : Graphic, ILayoutElement
{
    static readonly GameLocal<TextPaint> paint = new(() => new TextPaint());

    string text = "";
    string? key;
    Func<string>? source;
    TextStyle style = new(28);
    SKColor? colour;
    Align align = Align.Left;
    TextOverflow overflow;
    bool wraps, readsTags = true;
    float smallest;
    int mostLines;
    RichText? rich;
    TextLayout? shown, free;
    Vector2 shownSize;

    public string Text
    {
        get => text;
        set
        {
            (key, source) = (null, null);
            Show(value);
        }
    }

    /// <summary>A text by its key: it follows the language.</summary>
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            source = value is null ? null : () => Ui.Translate(value);
            Translate();
        }
    }

    /// <summary>A text that is made anew whenever the language changes; for those with numbers or names in them.</summary>
    public void Say(Func<string> made)
    {
        (key, source) = (null, made);
        Translate();
    }

    public TextStyle Style { get => style; set => Set(ref style, value); }

    /// <summary>Another colour than the style's.</summary>
    public override SKColor Colour { get => colour ?? style.Colour; set => colour = value; }
    public Align Align { get => align; set => Set(ref align, value); }
    public bool Wraps { get => wraps; set => Set(ref wraps, value); }
    public TextOverflow Overflow { get => overflow; set => Set(ref overflow, value); }

    /// <summary>The text may shrink to this size before it leaves its room; 0 = never shrinks.</summary>
    public float SmallestSize { get => smallest; set => Set(ref smallest, value); }

    /// <summary>0 = as many as there are.</summary>
    public int MostLines { get => mostLines; set => Set(ref mostLines, value); }

    /// <summary>False shows tags as they are, as for names that players type.</summary>
    public bool ReadsTags { get => readsTags; set => Set(ref readsTags, value); }

    /// <summary>Only so many characters are drawn; the lines stay as they are.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>The text without its tags.</summary>
    public string PlainText => Rich.Text;
    public TextCount Count => new(Rich.Text.Length, CountWords(Rich.Text), Shown.LineCount);
    public bool IsCut => Shown.IsCut;

    /// <summary>What the lines take as they are shown, which may be more than there is room.</summary>
    internal Vector2 TextSize => new(Shown.Width, Shown.Height);
    internal bool BreaksWords => Shown.BreaksWords;

    RichText Rich => rich ??= RichText.Parse(text, readsTags);
    TextLayout Free => free ??= Lay(style, float.MaxValue, float.MaxValue);

    TextLayout Shown
    {
        get
        {
            if (shown is not null && shownSize == Rect.Size) return shown;
            shown?.Dispose();
            shownSize = Rect.Size;
            return shown = Fit();
        }
    }

    /// <summary>The link under a point of the window.</summary>
    public string? LinkAt(Vector2 point) => Shown.LinkAt(Rect.ToLocal(point), Rect.Size);

    internal (float X, float Top, float Height) PlaceOf(int character) => Shown.PlaceOf(character, Rect.Size);
    internal int? NextLineAfter(int character) => Shown.NextLineAfter(character);
    internal int CharacterAt(Vector2 local) => Shown.CharacterAt(local, Rect.Size);

    internal void Translate()
    {
        if (source is not null) Show(source());
    }

    protected internal override void Draw(SKCanvas canvas)
    {
        if (text.Length > 0) Shown.Draw(canvas, Rect.Size, Colour, VisibleCharacters, paint.Value);
    }

    protected override void OnEnabled()
    {
        // The language may have changed while nobody saw it.
        Translate();
        Layout.Mark(Rect);
    }

    protected override void OnDestroyed() => Forget();

    void Show(string value)
    {
        if (text == value) return;
        text = value;
        Renew();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Renew();
    }

    void Renew()
    {
        Forget();
        rich = null;
        if (Object is not null) Layout.Mark(Rect);
    }

    void Forget()
    {
        shown?.Dispose();
        free?.Dispose();
        shown = free = null;
    }

    TextLayout Lay(TextStyle with, float width, float height) =>
        new(Rich, with, new TextRoom(width, height, wraps, mostLines, align, overflow));

    TextLayout Fit()
    {
        var size = Rect.Size;
        var style = this.style;
        if (smallest > 0 && smallest < style.Size)
        {
            // Halving finds the size; a single line knows it at once.
            float low = smallest, high = style.Size;
            if (!wraps) low = high = Math.Clamp(style.Size * MathF.Min(size.X / Free.Width, size.Y / Free.Height * 1.3f), smallest, high);
            else if (Fits(style)) low = high;
            while (high - low > 0.5f)
            {
                var middle = (low + high) / 2;
                if (Fits(Sized(middle))) low = middle;
                else high = middle;
            }
            if (low < style.Size) style = Sized(low);
        }
        return Lay(style, size.X, size.Y);

        TextStyle Sized(float to) => this.style with { Size = to, Outline = this.style.Outline * to / this.style.Size };

        bool Fits(TextStyle tried)
        {
            var layout = Lay(tried, size.X, float.MaxValue);
            return layout.Height <= size.Y + 0.5f && layout.Width <= size.X + 0.5f && layout is { IsCut: false, BreaksWords: false };
        }
    }

    /// <summary>A no-break space belongs to its word, as in "Quoi ?".</summary>
    static int CountWords(string text)
    {
        var count = 0;
        for (var i = 0; i < text.Length; i++)
            if (!IsGap(text[i]) && (i == 0 || IsGap(text[i - 1]))) count++;
        return count;

        static bool IsGap(char character) => char.IsWhiteSpace(character) && character is not ('\u00A0' or '\u202F');
    }

    float wantedWidth, wantedHeight;
    void ILayoutElement.CalculateLayoutInputHorizontal() => wantedWidth = MathF.Ceiling(Free.Width);

    void ILayoutElement.CalculateLayoutInputVertical() =>
        wantedHeight = wraps && Rect.Width < wantedWidth ? Lay(style, Rect.Width, float.MaxValue).Height : Free.Height;

    float ILayoutElement.minWidth => wraps || smallest > 0 || overflow == TextOverflow.Ellipsis ? 0 : wantedWidth;
    float ILayoutElement.preferredWidth => wantedWidth;
    float ILayoutElement.flexibleWidth => -1;
    float ILayoutElement.minHeight => overflow == TextOverflow.Ellipsis || smallest > 0 ? -1 : wantedHeight;
    float ILayoutElement.preferredHeight => wantedHeight;
    float ILayoutElement.flexibleHeight => -1;
    int ILayoutElement.layoutPriority => 0;
}
