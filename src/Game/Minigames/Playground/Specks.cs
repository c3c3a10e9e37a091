/*
 * Moves and paints short-lived particles. Burst adds them, with Break and Puff built on it,
 * Advance moves them and drops the dead, and Draw paints the rest. Y grows upwards, so a positive
 * Fall pulls down and a negative one lets a speck rise. The order in the list isn't kept, and one
 * paint serves all, so its colour is set before each shape.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Grains, crumbs, sparks and splinters: they fly off, fall and are gone within a second.</summary>
public sealed class Specks
{
    /// <summary>
    /// A burst only fills the room left: with 395 there, 14 asked for give 5.
    /// </summary>
    const int Most = 400;

    readonly List<Speck> specks = [];
    readonly SKPaint paint = new() { IsAntialias = true };

    /// <summary>
    /// Being a struct, it is copied out of the list; a change counts only once written back or made
    /// through a ref.
    /// </summary>
    struct Speck
    {
        public Vector2 Place, Speed;
        public float Size, Age, Life, Fall;

        /// <summary>Degrees, and degrees a second; only splinters turn.</summary>
        public float Turn, Spin;
        public SKColor Colour;
    }

    /// <summary>So many fly off in all directions, and along with what threw them.</summary>
    public void Burst(Vector2 at, int count, float speed, float size, float life, float fall, Vector2 along, params ReadOnlySpan<SKColor> colours)
    {
        // Needs at least one colour as soon as a speck is made, since one is drawn by index.
        for (var i = 0; i < count && specks.Count < Most; i++)
        {
            var (sine, cosine) = MathF.SinCos(RandomHelper.GetNextSingle() * MathF.Tau);
            specks.Add(new Speck
            {
                Place = at,
                Speed = along + new Vector2(cosine, sine) * speed * (0.3f + 0.7f * RandomHelper.GetNextSingle()),
                Size = size * (0.6f + 0.8f * RandomHelper.GetNextSingle()),
                Life = life * (0.6f + 0.6f * RandomHelper.GetNextSingle()),
                Fall = fall,
                Colour = colours[RandomHelper.GetNext(colours.Length)],
            });
        }
    }

    /// <summary>Something breaks into pieces with edges.</summary>
    public void Break(Vector2 at, int count, float speed, float size, params ReadOnlySpan<SKColor> colours)
    {
        // Burst appends and may add fewer than count, so the new ones are whatever lies from here
        // to the end.
        var first = specks.Count;
        Burst(at, count, speed, size, 0.9f, 12, new(0, speed * 0.35f), colours);
        // Spin is 300 or more, which is how Draw tells splinters from round specks. The span is
        // valid only while the list doesn't grow.
        foreach (ref var splinter in CollectionsMarshal.AsSpan(specks)[first..])
            (splinter.Turn, splinter.Spin) = (RandomHelper.GetNextSingle() * 360, 300 + 500 * RandomHelper.GetNextSingle());
    }

    /// <summary>A soft cloud, as where something lands.</summary>
    public void Puff(Vector2 at, float size, SKColor colour) => Burst(at, 7, size * 2.2f, size * 0.45f, 0.45f, -0.6f, default, colour.WithAlpha(150));

    public void Advance(float seconds)
    {
        // Backwards, because the last speck fills a dead one's gap: it has already moved in this
        // step, so none is skipped or moved twice.
        for (var i = specks.Count - 1; i >= 0; i--)
        {
            var speck = specks[i];
            speck.Age += seconds;
            if (speck.Age >= speck.Life)
            {
                specks[i] = specks[^1];
                specks.RemoveAt(specks.Count - 1);
                continue;
            }
            // The exponential makes drag independent of step length: about 22 percent of the speed
            // is left after a second.
            speck.Speed = speck.Speed * MathF.Exp(-1.5f * seconds) - new Vector2(0, speck.Fall * seconds);
            speck.Place += speck.Speed * seconds;
            speck.Turn += speck.Spin * seconds;
            specks[i] = speck;
        }
    }

    public void Draw(SKCanvas canvas)
    {
        foreach (var speck in specks)
        {
            var left = 1 - speck.Age / speck.Life;
            if (speck.Spin > 0)
            {
                DrawSplinter(canvas, speck, MathF.Min(1, left * 4));
                continue;
            }
            // Fades over the second half of life from its own alpha: 150 with a quarter left gives
            // 75.
            paint.Color = speck.Colour.WithAlpha((byte)(speck.Colour.Alpha * MathF.Min(1, left * 2)));
            canvas.DrawCircle(speck.Place.X, speck.Place.Y, speck.Size * (0.5f + 0.5f * left), paint);
        }
    }

    void DrawSplinter(SKCanvas canvas, in Speck speck, float size)
    {
        var saved = canvas.Save();
        canvas.Translate(speck.Place.X, speck.Place.Y);
        canvas.RotateDegrees(speck.Turn);
        canvas.Scale(speck.Size * size);
        // Ink goes first and 0.35 wider on each side, so it shows as an edge round the colour.
        paint.Color = Palette.Ink;
        canvas.DrawRoundRect(-1.35f, -0.95f, 2.7f, 1.9f, 0.4f, 0.4f, paint);
        paint.Color = speck.Colour;
        canvas.DrawRoundRect(-1, -0.6f, 2, 1.2f, 0.2f, 0.2f, paint);
        canvas.RestoreToCount(saved);
    }
}
