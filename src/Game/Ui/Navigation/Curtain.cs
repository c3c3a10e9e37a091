using SkiaSharp;

namespace TinAndThread;

/// <summary>The stage curtain closes from both sides; a key winds the toys up while the next scene loads.</summary>
public sealed class Curtain : Graphic, ITransitionLook
{
    const float PelmetShare = 280f / 1920, KeySize = 400, SpringRadius = 106, SpringLength = 235, TurnSeconds = 0.8f;

    static readonly SKPaint spring = Stroke(0xfff59a23, 20), shine = Stroke(0xffffe07a, 6);
    static readonly SKRect springBox = new(-SpringRadius, -SpringRadius, SpringRadius, SpringRadius);

    readonly Picture cloth = Pictures.Get("transition/curtain"), pelmet = Pictures.Get("transition/pelmet"), gear = Pictures.Get("transition/gear"), key = Pictures.Get("transition/key");
    float cover;

    /// <summary>Nothing to wait for where it only hangs.</summary>
    public bool HasKey { get; init; } = true;

    /// <summary>Closed, as a background.</summary>
    public static Curtain Closed() => new() { HasKey = false, cover = 1 };

    public float InDuration => 0.2f;
    public float OutDuration => 0.28f;

    public void Cover(float share) => cover = share;

    protected override void Draw(SKCanvas canvas)
    {
        if (cover <= 0) return;
        var open = 1 - Easing.InOut.At(cover);
        DrawHalf(canvas, new SKRect(0, 0, Rect.Width / 2, Rect.Height), -open * Rect.Width / 2);
        DrawHalf(canvas, new SKRect(Rect.Width / 2, 0, Rect.Width, Rect.Height), open * Rect.Width / 2);
        var height = Rect.Width * PelmetShare;
        pelmet.Draw(canvas, SKRect.Create(0, -open * height, Rect.Width, height));
        if (HasKey) DrawKey(canvas, Math.Clamp(cover * 3 - 2, 0, 1));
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
        var box = SKRect.Create(-KeySize / 2, -KeySize / 2, KeySize, KeySize);
        gear.Draw(canvas, box);
        canvas.RotateDegrees(Turn());
        canvas.DrawArc(springBox, -90, SpringLength, useCenter: false, spring);
        canvas.DrawArc(SKRect.Inflate(springBox, 4, 4), -88, SpringLength - 4, useCenter: false, shine);
        key.Draw(canvas, box);
        canvas.Restore();
    }

    /// <summary>A quarter at a time, with a rest for the next grip.</summary>
    static float Turn()
    {
        if (Ui.ReducesMotion) return 0;
        var turns = Clock.UnscaledTime / TurnSeconds;
        var done = Math.Floor(turns);
        return (float)(done % 4 + Easing.InOut.At(MathF.Min(1, (float)(turns - done) * 1.6f))) * 90;
    }

    static SKPaint Stroke(uint colour, float width) =>
        new() { Color = new SKColor(colour), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
}
