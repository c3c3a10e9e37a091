using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The air over the stage: what flies by, and the fire that is thrown at it.</summary>
sealed class FireField() : Playground(-8.9f, -5, 17.8f, 10)
{
    public const float Floor = -2.6f;
    const float Left = -2, Right = 8, Speed = 20, BallRadius = 0.3f;

    public static readonly Vector2 Hand = new(-4.7f, -0.85f);
    static readonly Vector2 entry = new(4.5f, 3.4f);

    readonly PhysicsWorld world = new(0);
    readonly List<(Vector2 Place, Vector2 Way, bool IsStrong)> balls = [];
    readonly List<(Vector2 Place, float Age, float Size)> bursts = [];

    public FireMinigameDestructibleObject? Thing { get; private set; }
    public Action<Vector2>? Tapped { get; set; }

    /// <summary>True for a hit, false for a throw that went by.</summary>
    public Action<FireMinigameDestructibleObject?, bool>? Landed { get; set; }

    protected override void OnStarted()
    {
        var wood = new Surface(0.3f);
        world.Add(this, default).AddBox(40, 1, wood, new(0, Floor - 0.5f)).AddBox(1, 30, wood, new(Left - 0.5f, 0)).AddBox(1, 30, wood, new(Right + 0.5f, 0)).AddBox(40, 1, wood, new(0, 5.4f));
        world.Stepping += () => Thing?.Step(Floor);
    }

    public void Put(FireMinigameDestructibleObject? thing, bool freezes)
    {
        Thing?.Body.Remove();
        Thing = thing;
        thing?.Enter(world, freezes ? entry with { Y = 1.4f } : entry, freezes);
    }

    public void Clear()
    {
        Put(null, false);
        balls.Clear();
    }

    public void Throw(Vector2 at, bool isStrong)
    {
        balls.Add((Hand, Vector2.Normalize(at - Hand) * Speed, isStrong));
        Specks.Burst(Hand, 8, 3, 0.08f, 0.3f, 0, new(2, 0), Palette.Gold, new(0xfff2603c));
        PlaygroundSounds.Play("minigames/throw", isStrong ? 0.8f : 1);
    }

    protected override void OnTouched(Vector2 at) => Tapped?.Invoke(at);

    protected override void Advance(float seconds)
    {
        world.Advance(seconds);
        Thing?.Advance(seconds);
        for (var i = bursts.Count - 1; i >= 0; i--)
            if ((bursts[i] = bursts[i] with { Age = bursts[i].Age + seconds }).Age > 0.4f) bursts.RemoveAt(i);
        for (var i = balls.Count - 1; i >= 0; i--)
        {
            var (from, way, isStrong) = balls[i];
            var to = from + way * seconds;
            if (Thing is { } thing && Distance(from, to, thing.Body.Place) < thing.radius + BallRadius * (isStrong ? 2 : 1))
            {
                balls.RemoveAt(i);
                Explode(thing, isStrong);
            }
            else if (MathF.Abs(to.X) > 9.5f || MathF.Abs(to.Y) > 6)
            {
                balls.RemoveAt(i);
                Landed?.Invoke(null, false);
            }
            else balls[i] = (to, way, isStrong);
        }
    }

    void Explode(FireMinigameDestructibleObject thing, bool isStrong)
    {
        var at = thing.Body.Place;
        thing.Hit();
        bursts.Add((at, 0, isStrong ? 1.5f : 1));
        Freeze(0.04f);
        Shake(4);
        Specks.Burst(at, 26, 7, 0.12f, 0.8f, 9, default, Palette.Gold, new(0xfff2603c), new(0xffa9bcdd), SKColors.White);
        PlaygroundSounds.Play("minigames/boom", 1.5f);
        Landed?.Invoke(thing, true);
    }

    static float Distance(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        var t = way == default ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
        return (from + way * t - point).Length();
    }

    protected override void DrawField(SKCanvas canvas)
    {
        Thing?.Draw(canvas);
        foreach (var (place, way, isStrong) in balls)
            canvas.DrawPicture(fireball, place, BallRadius / 52 * (isStrong ? 1.7f : 1.15f), float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        foreach (var (place, age, size) in bursts)
            canvas.DrawPicture(burst, place, size * Easing.BackOut.At(MathF.Min(1, age * 10)) / 130, age * 30, age > 0.28f ? faded : null);
    }

    static readonly Picture fireball = Pictures.Get("minigames/fire/fireball"), burst = Pictures.Get("minigames/fire/burst");
    static readonly SKPaint faded = new() { Color = SKColors.White.WithAlpha(120) };
}
