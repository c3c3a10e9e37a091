/*
 * Draws the jar and the short effects in it. ShowMerge and the bombs add rings and beams stamped
 * with sinceBegin; AdvanceFlashes drops them when their time is up, and DrawFlashes works out
 * their fading from the same stamp. DrawField fixes the order of the layers, from the tube at the
 * back to the lamps in front.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class FruitMerger
{
    const float BeamTime = 0.25f, RingTime = 0.3f;

    static readonly Picture front = Pictures.Get("minigames/fruit/front"), lamp = Pictures.Get("minigames/sand/marble-4");
    static readonly SKPaint dots = new() { Color = new SKColor(0xccfff3dc), IsAntialias = true }, dark = new() { Color = SKColors.White.WithAlpha(50) },
        ghost = new() { Color = new SKColor(0x88fff3dc), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 0.05f, PathEffect = SKPathEffect.CreateDash([0.16f, 0.12f], 0) };

    /// <summary>From what went off to what went with it.</summary>
    readonly List<(Vector2 From, Vector2 To, float Start)> beams = [];
    readonly List<(Vector2 At, float Radius, float Start)> rings = [];
    /// <summary>
    /// Set to 1 when a fruit is lost, and back at 0 after 0.6 seconds.
    /// </summary>
    float lampOut;

    /// <summary>The larger the fruit, the lower its note; one more up for each merge of a chain.</summary>
    void ShowMerge(FruitKind merged, Vector2 at)
    {
        // Here merged is the kind that went in, not what comes out. Two limes, type 2, play -2
        // alone and 0 as the next merge of a chain.
        PlaygroundSounds.PlayNote("minigames/plink", chain * 2 - (int)merged.Type);
        Specks.Burst(at, 10 + 2 * (int)merged.Type, 2.5f + merged.Radius * 1.5f, 0.07f, 0.5f, 2, default, Palette.Gold, SKColors.White);
        rings.Add((at, merged.Radius * 1.3f, sinceBegin));
        if (merged.Type >= FruitType.Tomato) Shake(merged.Type >= FruitType.Coconut ? 8 : 4);
    }

    protected override void DrawField(SKCanvas canvas)
    {
        tube.Draw(canvas);
        if (curFruit is { } next)
        {
            next.Draw(canvas);
            DrawAim(canvas, next);
        }
        foreach (var fruit in fruits) fruit.Draw(canvas);
        DrawFlashes(canvas);
        // The front of the jar covers fruits and flashes. Its point is the upper left corner of
        // the field, as -1.125 + 8.4375 = 7.3125.
        canvas.DrawPicture(front, new(-7.5f, 7.3125f), 1 / 128f);
        DrawLamps(canvas);
    }

    /// <summary>Three lights on the tube: one goes out for each fruit that is lost.</summary>
    void DrawLamps(SKCanvas canvas)
    {
        for (var i = 0; i < Chances; i++)
        {
            var at = new Vector2(-6.6f + i * 0.55f, 4.9f);
            // Left has already been counted down, so the lamp with that number is the one just
            // lost: after the first loss Left is 2, and the third lamp trembles and shrinks before
            // it turns dark.
            if (i == Left && lampOut > 0) canvas.DrawPicture(lamp, at + new Vector2(0.05f * MathF.Sin(lampOut * 40), 0), 0.3f / 38 * (1 + 0.5f * lampOut));
            else canvas.DrawPicture(lamp, at, 0.3f / 38 * (i < Left ? 1 : 0.7f), 0, i < Left ? null : dark);
        }
    }

    void AdvanceFlashes(float seconds)
    {
        lampOut = MathF.Max(0, lampOut - seconds / 0.6f);
        // Whatever has reached its full time must go before the next drawing, or the opacity
        // worked out from its age would fall below zero.
        rings.RemoveAll(ring => sinceBegin - ring.Start >= RingTime);
        beams.RemoveAll(beam => sinceBegin - beam.Start >= BeamTime);
    }

    void DrawFlashes(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        foreach (var (at, radius, start) in rings)
        {
            var t = (sinceBegin - start) / RingTime;
            (paint.Color, paint.StrokeWidth) = (Palette.Cream.WithAlpha((byte)(220 * (1 - t))), 0.16f * (1 - t));
            // The ring widens from 0.7 to 1.4 times its radius while it thins and fades.
            canvas.DrawCircle(at.X, at.Y, radius * (0.7f + 0.7f * Easing.Out.At(t)), paint);
        }
        foreach (var (from, to, start) in beams)
        {
            (paint.Color, paint.StrokeWidth) = (Palette.Gold.WithAlpha((byte)(255 * (1 - (sinceBegin - start) / BeamTime))), 0.14f);
            canvas.DrawLine(from.X, from.Y, to.X, to.Y, paint);
        }
    }

    /// <summary>Where it would come to lie.</summary>
    void DrawAim(SKCanvas canvas, Fruit next)
    {
        var (x, radius) = (next.Place.X, next.Kind.Radius);
        // The same reckoning lifts the hand over a high heap. It looks straight down and knows
        // nothing of rolling aside.
        var lands = Landing(x, radius);
        // The dots fill only the gap between the held fruit and the ghost, counted from the hand's
        // usual height.
        for (var y = Hand - radius - 0.2f; y > lands + radius + 0.1f; y -= 0.2f) canvas.DrawCircle(x, y, 0.035f, dots);
        // No ghost where it would overlap a fruit held at that height: with a radius of 0.33 it
        // must lie below 5.8 - 0.66 = 5.14.
        if (lands < Hand - 2 * radius) canvas.DrawCircle(x, lands, radius, ghost);
    }
}
