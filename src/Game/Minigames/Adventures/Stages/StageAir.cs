/*
 * Throws sparks with a chime over a stage, on a playground that takes no touches.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>Dust and sparks over a stage. Fingers reach through it.</summary>
sealed class StageAir : Playground
{
    const float Width = 1920, Height = 1080;

    public StageAir() : base(0, 0, Width, Height) => TakesFingers = false;

    public void Sparkle(float x, float y)
    {
        // Stage heights count from the top and these from the bottom: 940 becomes 1080 - 940 =
        // 140.
        Specks.Burst(new(x, Height - y), 34, 620, 12, 0.8f, 900, new(0, 260), Palette.Gold, SKColors.White, new(0xffff9fd0), new(0xff9fe0ff));
        PlaygroundSounds.Play("interface/star", 1.2f);
    }

    protected override void Advance(float seconds) { }
    protected override void DrawField(SKCanvas canvas) { }
}
