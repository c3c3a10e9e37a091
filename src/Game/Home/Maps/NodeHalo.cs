using SkiaSharp;

namespace TinAndThread;

/// <summary>Rings round a battle on the map: they lie still round the chosen one and run outwards from the one to fight next.</summary>
public sealed class NodeHalo : Graphic
{
    const float Seconds = 1.6f, Spread = 34;

    readonly SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
    readonly float radius;
    bool isSelected, isNext;

    public override SKColor Colour { get; set; } = new(0xffffe9a0);

    NodeHalo(float radius) => this.radius = radius;

    public static NodeHalo Make(float radius) => Ui.Make(new NodeHalo(radius), [Ui.Glow(Palette.Gold.WithAlpha(120)).Fill(-radius * 0.5f)]).Size(radius * 2, radius * 2).At(Align.Centre);

    public void Set(bool isSelected, bool isNext)
    {
        (this.isSelected, this.isNext) = (isSelected, isNext);
        Object.IsActive = isSelected || isNext;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (isSelected) DrawRing(canvas, 0, 7, 1);
        if (!isNext) return;
        var time = Ui.ReducesMotion ? 0.4f : (float)(Clock.UnscaledTime / Seconds % 1);
        DrawRing(canvas, time * Spread, 5, 1 - time);
    }

    void DrawRing(SKCanvas canvas, float beyond, float width, float opacity)
    {
        (paint.StrokeWidth, paint.Color) = (width, Colour.WithAlpha((byte)(255 * opacity)));
        canvas.DrawCircle(Rect.Width / 2, Rect.Height / 2, radius - 12 + beyond, paint);
    }
}
