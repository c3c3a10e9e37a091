using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Short-lived things at places in space: flashes, puffs, splinters, and numbers that rise.</summary>
public sealed class TheatreSparks
{
    sealed class Spark
    {
        public Picture? Picture;
        public string Text = "", Above = "";
        public SKColor Colour;
        public Vector3 At, Speed;
        public float Size, Grows, Turn, Spins, Life, Left, Weight;
    }

    /// <summary>The line that says why is so much of the number's size.</summary>
    const float Smaller = 0.5f;

    /// <summary>Where a new text may stand when others are in its way, in steps aside and up: the nearest first.</summary>
    static readonly SKPoint[] places = [.. from up in Enumerable.Range(0, 4) from aside in Enumerable.Range(-3, 7) orderby up * up + aside * aside select new SKPoint(aside, up)];

    readonly List<Spark> sparks = [];
    readonly Random dice = new(1);

    public void Step(float time)
    {
        for (var i = sparks.Count - 1; i >= 0; i--)
        {
            var spark = sparks[i];
            spark.Left -= time;
            spark.At += spark.Speed * time;
            spark.Speed -= Vector3.UnitY * (spark.Weight * time);
            if (spark.At.Y < 0) (spark.At, spark.Speed) = (spark.At with { Y = 0 }, spark.Speed with { Y = -0.4f * spark.Speed.Y });
            spark.Turn += spark.Spins * time;
            spark.Size += spark.Grows * time;
            if (spark.Left <= 0) sparks.RemoveAt(i);
        }
    }

    /// <param name="size">1 = as large as a toy has it in the other battles.</param>
    public void Flash(string art, string colour, Vector3 at, float size, float life, float grows = 0, float turn = 0) =>
        sparks.Add(new Spark { Picture = EffectArt.Get(art, colour), At = at, Size = size, Grows = grows / life, Turn = turn, Life = life, Left = life });

    /// <summary>What flies off in all directions.</summary>
    public void Scatter(string art, string colour, Vector3 at, int count, float size, float speed, float life)
    {
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            sparks.Add(new Spark
            {
                Picture = EffectArt.Get(art, colour), At = at, Speed = new Vector3(cosine * speed, speed * (0.7f + dice.NextSingle()), sine * speed) * (0.6f + 0.6f * dice.NextSingle()), Weight = 9,
                Size = size, Turn = dice.Next(360), Spins = dice.Next(-500, 500), Life = life, Left = life * (0.8f + 0.4f * dice.NextSingle()),
            });
        }
    }

    /// <summary>A text that rises. It begins where it covers the others least.</summary>
    /// <param name="above">A smaller line that says why.</param>
    public void Number(ShooterEye eye, string text, SKColor colour, Vector3 at, float size, float life, string above = "")
    {
        var spark = new Spark { Text = text, Above = above, Colour = colour, At = at, Speed = new Vector3(0, 1.1f, 0), Size = size, Life = life, Left = life };
        var (box, others) = (Box(eye, spark), sparks.Where(static other => other.Text != "").Select(other => Box(eye, other)).ToList());
        var step = eye.Height / 36;
        var place = places.MinBy(place => others.Sum(other => Shared(other, SKRect.Create(box.Left + place.X * step, box.Top - place.Y * step, box.Width, box.Height))));
        spark.At += (eye.Right * place.X + eye.Up * place.Y) * (step / eye.Scale(at));
        sparks.Add(spark);
    }

    /// <summary>What a text covers on the screen.</summary>
    static SKRect Box(ShooterEye eye, Spark spark)
    {
        var (place, high) = (eye.Project(spark.At), High(eye, spark));
        var wide = Math.Max(TheatreNumbers.Wide(spark.Text, spark.Colour, high), TheatreNumbers.Wide(spark.Above, spark.Colour, high * Smaller));
        return new SKRect(place.X - wide / 2, place.Y - high * (spark.Above == "" ? 1 : 1 + Smaller), place.X + wide / 2, place.Y);
    }

    static float Shared(SKRect one, SKRect other)
    {
        var both = SKRect.Intersect(one, other);
        return both.Width * both.Height;
    }

    static float High(ShooterEye eye, Spark text) => eye.Height / 24 * text.Size;

    public void Draw(SKCanvas canvas, ShooterEye eye)
    {
        foreach (var spark in sparks)
        {
            var (place, scale) = (eye.Project(spark.At), eye.Scale(spark.At) / TheatreStandee.PerUnit);
            var gone = 1 - spark.Left / spark.Life;
            if (spark.Picture is { } picture)
            {
                using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(3 * (1 - gone), 0, 1))) };
                TheatreArt.Put(canvas, picture, place, scale * Math.Max(0.05f, spark.Size), spark.Turn, paint);
            }
            else
            {
                // A number jumps out and then stays readable, however far away.
                var pop = gone < 0.15f ? 0.5f + gone / 0.15f * 0.7f : Math.Max(1, 1.2f - (gone - 0.15f) * 2);
                var (high, opacity) = (High(eye, spark) * pop, Math.Clamp(4 * (1 - gone), 0, 1));
                TheatreNumbers.Draw(canvas, spark.Text, spark.Colour, place, high, opacity);
                if (spark.Above != "") TheatreNumbers.Draw(canvas, spark.Above, spark.Colour, new(place.X, place.Y - high), high * Smaller, opacity);
            }
        }
    }
}
