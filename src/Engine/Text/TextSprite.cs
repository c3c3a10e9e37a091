/*
 * Draws a text centred on its object's origin. The layout is built when Bounds or Draw first needs
 * it and kept until Text or Style changes or the object is destroyed; Colour and Opacity are
 * applied at drawing and leave it alone.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text that stands in a scene and is shown by cameras, centred on its object: names, damage numbers.</summary>
public sealed class TextSprite : Renderer
{
    readonly TextPaint paint = new();
    TextLayout? layout;

    public TextSprite(string text = "", TextStyle? style = null) => (Text, Style) = (text, style ?? new TextStyle(28));

    public string Text { get; set { if (field != value) { field = value; Forget(); } } }
    public TextStyle Style { get; set { if (field != value) { field = value; Forget(); } } }

    /// <summary>Another colour than the style's.</summary>
    public SKColor? Colour { get; set; }
    public float Opacity { get; set; } = 1;

    public override SKRect Bounds => SKRect.Create(-Layout.Width / 2, -Layout.Height / 2, Layout.Width, Layout.Height);

    /// <summary>
    /// Room without limits and no wrapping, so only line breaks in the text start new lines.
    /// </summary>
    TextLayout Layout => layout ??= new TextLayout(RichText.Parse(Text), Style,
        new TextRoom(float.MaxValue, float.MaxValue, Wraps: false, MostLines: 0, Align.Centre, TextOverflow.Show));

    public override void Draw(SKCanvas canvas)
    {
        if (Text.Length == 0 || Opacity <= 0) return;
        canvas.Save();
        canvas.Translate(-Layout.Width / 2, -Layout.Height / 2);
        // Fades the text as one picture, so overlapping parts don't show through each other. The
        // 20 units around it leave room for what sticks out of the layout.
        if (Opacity < 1) canvas.SaveLayer(SKRect.Inflate(SKRect.Create(Layout.Width, Layout.Height), 20, 20), paint.Fill(SKColors.White.WithAlpha((byte)(255 * Opacity))));
        Layout.Draw(canvas, new Vector2(Layout.Width, Layout.Height), Colour ?? Style.Colour, int.MaxValue, paint);
        if (Opacity < 1) canvas.Restore();
        canvas.Restore();
    }

    protected override void OnDestroyed() => Forget();

    void Forget()
    {
        layout?.Dispose();
        layout = null;
    }
}
