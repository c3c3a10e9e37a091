using SkiaSharp;

namespace TinAndThread;

/// <summary>A pattern without end that moves slowly over its rectangle.</summary>
public sealed class AutoUVScrolling : Graphic
{
    readonly SKPaint paint = new();
    SKImage? shown;

    public required Picture targetImage;
    public bool horizontalScrolling, verticalScrolling;

    /// <summary>In lengths of the pattern a second.</summary>
    public float horizontalScrollSpeed = 0.5f, verticalScrollSpeed = 0.5f;

    public override SKColor Colour { get => paint.Color; set => paint.Color = value; }

    protected override void Draw(SKCanvas canvas)
    {
        var size = targetImage.Size;
        shown ??= targetImage.Raster((int)size.Width, (int)size.Height);
        var time = Ui.ReducesMotion ? 0 : (float)Clock.Time;
        var offset = SKMatrix.CreateTranslation(
            horizontalScrolling ? -time * horizontalScrollSpeed % 1 * size.Width : 0, verticalScrolling ? -time * verticalScrollSpeed % 1 * size.Height : 0);
        using var pattern = shown.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKSamplingOptions.Default, offset);
        paint.Shader = pattern;
        canvas.DrawRect(Rect.Area, paint);
        paint.Shader = null;
    }
}
