/*
 * Shows gains as short-lived numbers that pop up, wait and rise. Add joins a gain to a recent
 * number or starts a new one, Advance ages them, drops the finished and restacks the rest, and
 * Draw paints what Advance left. The list runs from oldest to youngest, and Stack relies on that
 * order.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What was gained rises from where it was gained. A stream of gains is one number that counts up first, and a younger number lifts the older ones.</summary>
public sealed class RisingNumbers
{
    const float Life = 0.6f, Together = 0.22f, PopTime = 0.15f, BumpTime = 0.1f;

    readonly List<Number> numbers = [];

    sealed class Number
    {
        public required string Sign { get; init; }
        public required Vector2 Place { get; init; }
        public required float Height { get; init; }
        public required SKColor Colour { get; init; }
        public int Amount { get; set; }
        public float Age { get; set; }

        /// <summary>Seconds since something was added to it.</summary>
        public float Rested { get; set; }

        /// <summary>Where it is drawn now.</summary>
        public float Y { get; set; }

        /// <summary>
        /// It grows in over PopTime, and each gain swells it by 16 percent, which wears off within
        /// BumpTime.
        /// </summary>
        public float Size => Height * Easing.BackOut.At(MathF.Min(1, Age / PopTime)) * (1 + 0.16f * MathF.Max(0, 1 - Rested / BumpTime));
        public float Lift => Height * 1.6f * Easing.Out.At(MathF.Max(0, (Age - PopTime) / (Life - PopTime)));
        /// <summary>
        /// Opaque for the first two thirds of Life, 0.4 s, then fading evenly.
        /// </summary>
        public byte Opacity => (byte)(255 * MathF.Min(1, (1 - Age / Life) * 3));
    }

    public void Add(int amount, Vector2 at, float height, SKColor colour, string sign = "+")
    {
        // The youngest match within three heights wins. Place, height and colour stay those of its
        // first gain.
        var number = numbers.FindLast(number => number.Rested < Together && number.Sign == sign && (number.Place - at).Length() < height * 3);
        if (number is null) numbers.Add(number = new Number { Sign = sign, Place = at, Y = at.Y, Height = height, Colour = colour });
        number.Amount += amount;
        number.Rested = 0;
    }

    public void Advance(float seconds)
    {
        foreach (var number in numbers)
        {
            number.Rested += seconds;
            // Age halts at PopTime while gains keep coming, so a lone gain shows for about 0.22 +
            // 0.45 = 0.67 s.
            number.Age = number.Rested < Together ? MathF.Min(PopTime, number.Age + seconds) : number.Age + seconds;
        }
        numbers.RemoveAll(static number => number.Age >= Life);
        Stack();
    }

    public void Draw(SKCanvas canvas)
    {
        foreach (var number in numbers) canvas.DrawLetters($"{number.Sign}{number.Amount}", new(number.Place.X, number.Y), number.Size, number.Colour.WithAlpha(number.Opacity));
    }

    /// <summary>Nobody stands in the way of a younger one.</summary>
    void Stack()
    {
        // Youngest first, so every younger Y is settled before an older one is measured against
        // it.
        for (var i = numbers.Count - 1; i >= 0; i--)
        {
            var number = numbers[i];
            number.Y = number.Place.Y + number.Lift;
            for (var j = numbers.Count - 1; j > i; j--)
                if (MathF.Abs(numbers[j].Place.X - number.Place.X) < number.Height * 1.6f && MathF.Abs(numbers[j].Y - number.Y) < numbers[j].Size)
                    number.Y = numbers[j].Y + numbers[j].Size;
        }
    }
}
