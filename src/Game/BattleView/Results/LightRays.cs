/*
 * Prepare builds one path with all the beams and a gradient that fades out at the rim; Draw only
 * shifts and turns the canvas before it paints them. The path is kept until the reach, half the
 * shorter side, differs from shownFor. Colour and Strength are read in Prepare alone, so they
 * should be set before the first draw.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>Beams of light that turn slowly round the middle of their rectangle, and fade towards its edge.</summary>
public sealed class LightRays : Graphic
{
    const int Beams = 16;
    /// <summary>
    /// Width is in radians: 16 beams start 0.39 apart, so each lights 0.17 and leaves 0.22 dark.
    /// Speed is in degrees, so a full turn takes 90 units of the clock.
    /// </summary>
    const float Width = 0.17f, Speed = 4;

    readonly SKPaint paint = new() { IsAntialias = true };
    SKPath? beams;
    float shownFor;

    /// <summary>Shines behind what a panel offers or gives, as far as the panel's edge.</summary>
    public static LayerLayout Inside(Edges reach) => Ui.Layers(
        Ui.Glow(new(0x40b48cff)).Size(1100, 760).At(Align.Centre), Ui.Make(new LightRays { Colour = new(0xffcdb6ff), Strength = 0.16f }, []).Size(1700, 1700).At(Align.Centre)).Fill(reach).Clipped(20);

    public override SKColor Colour { get; set; } = new(0xffffe7a8);

    /// <summary>Of the light at its source.</summary>
    public float Strength { get; set; } = 0.16f;

    protected override void Draw(SKCanvas canvas)
    {
        var (x, y) = (Rect.Width / 2, Rect.Height / 2);
        var reach = MathF.Min(x, y);
        // A rectangle without area has no room for beams, and nothing is built for it.
        if (reach <= 0) return;
        if (beams is null || shownFor != reach) Prepare(reach);
        canvas.Translate(x, y);
        if (!Ui.ReducesMotion) canvas.RotateDegrees((float)(Clock.UnscaledTime * Speed % 360));
        canvas.DrawPath(beams, paint);
    }

    protected override void OnDestroyed() => beams?.Dispose();

    void Prepare(float reach)
    {
        shownFor = reach;
        // The old path and the old shader hold native memory, so each is released before its
        // successor takes its place.
        beams?.Dispose();
        using var builder = new SKPathBuilder();
        for (var i = 0; i < Beams; i++)
        {
            var angle = i * MathF.Tau / Beams;
            builder.MoveTo(0, 0);
            builder.LineTo(reach * MathF.Cos(angle), reach * MathF.Sin(angle));
            builder.LineTo(reach * MathF.Cos(angle + Width), reach * MathF.Sin(angle + Width));
            builder.Close();
        }
        beams = builder.Detach();
        paint.Shader?.Dispose();
        // At a Strength of 0.16 the middle gets an alpha of 40, cut down from 40.8. Strength has
        // to stay between 0 and 1 to fit the byte.
        paint.Shader = SKShader.CreateRadialGradient(default, reach, [Colour.WithAlpha((byte)(255 * Strength)), Colour.WithAlpha(0)], SKShaderTileMode.Clamp);
    }
}
