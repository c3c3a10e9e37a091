using SkiaSharp;

namespace TinAndThread;

/// <summary>The stage curtain closes from both sides; a key winds the toys up while the next scene loads.</summary>
public sealed class Curtain : Graphic, ITransitionLook
{
    const float PelmetHeight = 280, KeySize = 400, Wobble = 9, WobblesPerSecond = 0.7f;

    readonly Picture cloth = Pictures.Get("transition/curtain"), pelmet = Pictures.Get("transition/pelmet"), key = Pictures.Get("transition/key");
    float cover;

    public float InDuration => 0.3f;
    public float OutDuration => 0.4f;

    public void Cover(float share) => cover = share;

    protected override void Draw(SKCanvas canvas)
    {
        if (cover <= 0) return;
        var open = 1 - Easing.InOut.At(cover);
        DrawHalf(canvas, new SKRect(0, 0, Rect.Width / 2, Rect.Height), -open * Rect.Width / 2);
        DrawHalf(canvas, new SKRect(Rect.Width / 2, 0, Rect.Width, Rect.Height), open * Rect.Width / 2);
        pelmet.Draw(canvas, SKRect.Create(0, -open * PelmetHeight, Rect.Width, PelmetHeight));
        DrawKey(canvas, Math.Clamp(cover * 3 - 2, 0, 1));
    }

    void DrawHalf(SKCanvas canvas, SKRect half, float aside)
    {
        canvas.Save();
        canvas.Translate(aside, 0);
        canvas.ClipRect(half);
        cloth.Draw(canvas, Rect.Area);
        canvas.Restore();
    }

    void DrawKey(SKCanvas canvas, float scale)
    {
        if (scale <= 0) return;
        canvas.Save();
        canvas.Translate(Rect.Width / 2, Rect.Height / 2 + 20);
        canvas.Scale(scale);
        canvas.RotateDegrees(Wobble * MathF.Sin((float)Clock.UnscaledTime * WobblesPerSecond * MathF.Tau));
        key.Draw(canvas, SKRect.Create(-KeySize / 2, -KeySize / 2, KeySize, KeySize));
        canvas.Restore();
    }
}
