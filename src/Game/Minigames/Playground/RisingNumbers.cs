using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What was gained rises from where it was gained. Gains close together add up into one number.</summary>
public sealed class RisingNumbers
{
    const float Life = 0.6f, Together = 0.15f;

    readonly List<Number> numbers = [];

    sealed class Number
    {
        public required string Sign { get; init; }
        public required Vector2 Place { get; init; }
        public required float Height { get; init; }
        public required SKColor Colour { get; init; }
        public int Amount { get; set; }
        public float Age { get; set; }
    }

    public void Add(int amount, Vector2 at, float height, SKColor colour, string sign = "+")
    {
        if (numbers is [.., var last] && last.Age < Together && last.Sign == sign && (last.Place - at).Length() < height * 3)
        {
            last.Amount += amount;
            return;
        }
        numbers.Add(new Number { Sign = sign, Place = at, Height = height, Colour = colour, Amount = amount });
    }

    public void Advance(float seconds)
    {
        foreach (var number in numbers) number.Age += seconds;
        numbers.RemoveAll(static number => number.Age >= Life);
    }

    public void Draw(SKCanvas canvas)
    {
        foreach (var number in numbers)
        {
            var t = number.Age / Life;
            var size = number.Height * Easing.BackOut.At(MathF.Min(1, t * 4));
            var alpha = (byte)(255 * MathF.Min(1, (1 - t) * 3));
            canvas.DrawLetters($"{number.Sign}{number.Amount}", number.Place + new Vector2(0, number.Height * 1.6f * Easing.Out.At(t)), size, number.Colour.WithAlpha(alpha));
        }
    }
}
