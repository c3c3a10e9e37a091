using SkiaSharp;

namespace TinAndThread;

/// <summary>Lies round a stage: curtains where the window is wider than what is played in it, cloth and boards where it is higher.</summary>
public sealed class StageFrame : Graphic
{
    const float Beyond = 1600, Fold = 92, Hem = 10;

    static readonly SKColor light = new(0xff7b58b4), dark = new(0xff4b3383), cloth = new(0xff3a2768), boards = new(0xff2a1c4c);
    static readonly SKPaint paint = new() { IsAntialias = true };

    protected override void Draw(SKCanvas canvas)
    {
        var (width, height) = (Rect.Width, Rect.Height);
        Fill(canvas, -Beyond, -Beyond, width + 2 * Beyond, Beyond, cloth);
        Fill(canvas, -Beyond, -Hem, width + 2 * Beyond, Hem, light);
        Fill(canvas, -Beyond, height, width + 2 * Beyond, Beyond, boards);
        Curtain(canvas, 0, -1);
        Curtain(canvas, width, 1);
    }

    /// <summary>Fold by fold away from the stage.</summary>
    void Curtain(SKCanvas canvas, float edge, int side)
    {
        var (x, fold) = (0f, Fold);
        for (; x < Beyond; x += fold, fold = fold > Fold ? Fold * 0.7f : Fold * 1.3f)
        {
            var from = side > 0 ? edge + x : edge - x - fold;
            using var shade = SKShader.CreateLinearGradient(new(from, 0), new(from + fold, 0), [dark, light, dark], [0, 0.35f, 1], SKShaderTileMode.Clamp);
            paint.Shader = shade;
            canvas.DrawRect(from, -Beyond, fold + 1, Rect.Height + 2 * Beyond, paint);
            paint.Shader = null;
        }
        Fill(canvas, side > 0 ? edge : edge - Hem, -Beyond, Hem, Rect.Height + 2 * Beyond, Palette.Ink);
    }

    static void Fill(SKCanvas canvas, float x, float y, float width, float height, SKColor colour)
    {
        paint.Color = colour;
        canvas.DrawRect(x, y, width, height, paint);
    }
}
