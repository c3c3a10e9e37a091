using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The next fruits roll down it, and everybody can see them coming.</summary>
sealed class FruitTube
{
    public const int Room = 6;
    const float RollTime = 0.35f;

    /// <summary>The way inside, from its mouth upwards.</summary>
    static readonly Vector2[] way = [new(-3.45f, 5.4f), new(-4.25f, 5.5f), new(-5.05f, 5.66f), new(-5.85f, 5.86f), new(-6.65f, 6.06f), new(-7.45f, 6.26f), new(-8.3f, 6.4f)];

    readonly List<Fruit> fruits = [];
    float rolled = 1;

    public int Count => fruits.Count;

    public void Clear() => fruits.Clear();
    public void Add(FruitType type) => fruits.Add(new Fruit(FruitKind.Of(type)));

    /// <summary>The first one, or none.</summary>
    public FruitType PullNextFruitType()
    {
        if (fruits.Count == 0) return FruitType.None;
        var next = fruits[0].Kind.Type;
        fruits.RemoveAt(0);
        rolled = 0;
        return next;
    }

    public void Advance(float seconds)
    {
        rolled = MathF.Min(1, rolled + seconds / RollTime);
        foreach (var fruit in fruits) fruit.Advance(seconds);
    }

    public void Draw(SKCanvas canvas)
    {
        for (var i = fruits.Count - 1; i >= 0; i--)
        {
            // Only the last six fit into it; more wait outside of the picture.
            fruits[i].Place = i < Room ? Vector2.Lerp(way[i + 1], way[i], Easing.InOut.At(rolled)) : way[^1];
            fruits[i].Draw(canvas, MathF.Min(1, 0.36f / fruits[i].Kind.Radius));
        }
    }
}
