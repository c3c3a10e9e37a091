using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// The fruit jar: two of a kind that touch become the next larger one. When three fruits have rolled over the rim the tube isn't filled up any
/// more; so the jar itself says when it is over.
/// </summary>
public sealed class FruitMerger() : Playground(-7.5f, -1.125f, 15, 8.4375f)
{
    const float Gravity = 14, HalfWidth = 2.6f, Rim = 4.9f, Hand = Rim + 0.9f, AppearTime = 0.5f, StopTime = 4, BombReach = 1.4f, ChainTime = 0.7f;
    const int Chances = 3, BombPercent = 10, PopCornCount = 5;

    readonly PhysicsWorld world = new(Gravity);
    readonly List<Fruit> fruits = [];
    readonly FruitTube tube = new();
    Fruit? curFruit;
    float aim, appears = AppearTime, stop, sinceMerge;
    int chain;

    public int Score { get; private set; }

    /// <summary>Fruits that may still be lost.</summary>
    public int Left { get; private set; } = Chances;
    public bool IsOver { get; private set; }
    public event Action? Ended, ScoreChanged;

    protected override void OnStarted()
    {
        var glass = new Surface(0.2f, 0.05f);
        var jar = world.Add(this, default);
        jar.AddBox(2 * HalfWidth + 0.4f, 0.2f, glass, new(0, -0.1f));
        foreach (var side in new[] { -1, 1 })
            jar.AddBox(0.16f, Rim, glass, new(side * (HalfWidth + 0.08f), Rim / 2)).AddCircle(0.2f, glass, new(side * (HalfWidth + 0.1f), Rim));
        world.Add(this, default).AddBox(30, 0.2f, new Surface(0.6f), new(0, -0.3f));
        foreach (var (type, x) in new[] { (FruitType.Lime, -1.9f), (FruitType.Cherry, -0.7f), (FruitType.Banana, 0.5f), (FruitType.Blackcurrant, 1.5f), (FruitType.Cherry, 2.1f) })
            Spawn(type, new(x, FruitKind.Of(type).Radius + 0.02f), FruitPowerUp.None, isMerged: false);
        tube.Fill();
        ShowFirstMove(new(-1.4f, Hand), new(1.4f, Hand), new(0.2f, Hand));
    }

    protected override void Advance(float seconds)
    {
        sinceMerge += seconds;
        world.Advance(seconds);
        tube.Advance(seconds);
        foreach (var fruit in fruits) fruit.Advance(seconds);
        curFruit?.Advance(seconds);
        LookForStrays();
        fruits.RemoveAll(static fruit => fruit.IsGone);
        if (IsOver) return;
        if (curFruit is null && (appears -= seconds) <= 0) GenerateNextFruit();
        if (curFruit is not null)
        {
            if (Touch is { } finger) aim = finger.X;
            var room = HalfWidth - curFruit.Kind.Radius;
            curFruit.Place = new(Math.Clamp(aim, -room, room), Hand);
        }
        else if (tube.Count == 0 && (stop += seconds) > StopTime) End();
    }

    void GenerateNextFruit()
    {
        if (tube.PullNextFruitType() is var next && next == FruitType.None) return;
        curFruit = new Fruit(FruitKind.Of(next)) { Place = new(aim, Hand) };
        if (Left > 0) tube.Fill();
        stop = 0;
    }

    protected override void OnLetGo(Vector2 at)
    {
        if (curFruit is not { } fruit) return;
        (curFruit, appears) = (null, AppearTime);
        fruit.Fall(world, OnTouched);
        fruits.Add(fruit);
        PlaygroundSounds.Play("minigames/puff", 1.2f, 0.6f);
    }

    void OnTouched(Fruit one, Fruit other)
    {
        if (one.IsGone || other.IsGone) return;
        if (!one.HasCollided)
        {
            one.HasCollided = true;
            PlaygroundSounds.Play("minigames/thump", 1.6f - one.Kind.Radius * 0.5f, 0.5f, 2);
        }
        if (one.Kind.IsRainbow == other.Kind.IsRainbow ? one.Kind != other.Kind || one.Kind.IsRainbow : false) return;
        Merge(one, other);
    }

    void Merge(Fruit one, Fruit other)
    {
        var at = (one.Now + other.Now) / 2;
        var (plain, rainbow) = one.Kind.IsRainbow ? (other, one) : other.Kind.IsRainbow ? (one, other) : (one, null);
        one.Remove();
        other.Remove();
        chain = sinceMerge < ChainTime ? chain + 1 : 0;
        (sinceMerge, stop) = (0, 0);
        // The larger the fruit, the lower its note; one more up for each merge of a chain.
        PlaygroundSounds.Play("minigames/plink", MathF.Pow(2, (chain * 2 - (int)plain.Kind.Type) / 12f));
        Specks.Burst(at, 14, 2.5f + plain.Kind.Radius, 0.07f, 0.5f, 2, default, Palette.Gold, SKColors.White);
        Gain(plain.Kind.Score * (1 + chain / 3), at);

        var bomb = one.PowerUp > other.PowerUp ? one.PowerUp : other.PowerUp;
        if (rainbow?.Kind.Type == FruitType.RainbowPopCorn) PopCorn(at);
        else if (bomb == FruitPowerUp.VicinityBomb || rainbow?.Kind.Type == FruitType.RainbowVicinityBomb) VicinityBomb(at);
        else if (bomb == FruitPowerUp.ColorBomb || rainbow?.Kind.Type == FruitType.RainbowColorBomb) ColorBomb(plain.Kind.Type);
        else if (plain.Kind.Next is var next && next != FruitType.None)
            Spawn(next, at, RandomHelper.GetNext(100) < BombPercent ? (FruitPowerUp)RandomHelper.GetNext(1, 3) : FruitPowerUp.None, isMerged: true);
    }

    void Spawn(FruitType type, Vector2 at, FruitPowerUp powerUp, bool isMerged)
    {
        var room = HalfWidth - FruitKind.Of(type).Radius;
        var fruit = new Fruit(FruitKind.Of(type), powerUp) { Place = MathF.Abs(at.X) < HalfWidth ? at with { X = Math.Clamp(at.X, -room, room) } : at, IsMerged = isMerged, HasCollided = true };
        fruit.Fall(world, OnTouched);
        fruits.Add(fruit);
    }

    /// <summary>Every fruit of that kind goes.</summary>
    void ColorBomb(FruitType type)
    {
        Shake(4);
        Burst(fruit => fruit.Kind.Type == type);
    }

    /// <summary>Everything round it goes.</summary>
    void VicinityBomb(Vector2 at)
    {
        Shake(8);
        Specks.Burst(at, 40, 5, 0.12f, 0.7f, 3, default, SandPaint.Grains);
        PlaygroundSounds.Play("minigames/boom", 1.2f);
        Burst(fruit => (fruit.Now - at).Length() < BombReach + fruit.Kind.Radius * 0.5f);
    }

    void Burst(Predicate<Fruit> goes)
    {
        foreach (var fruit in fruits.FindAll(fruit => !fruit.IsGone && goes(fruit)))
        {
            Gain(fruit.Kind.Score, fruit.Now);
            Specks.Puff(fruit.Now, fruit.Kind.Radius, SKColors.White);
            fruit.Remove();
        }
    }

    void PopCorn(Vector2 at)
    {
        PlaygroundSounds.Play("minigames/pop");
        for (var i = 0; i < PopCornCount; i++)
        {
            Spawn((FruitType)i, new((RandomHelper.GetNextSingle() - 0.5f) * 2 * (HalfWidth - 0.8f), MathF.Min(Rim + 0.2f, at.Y + 0.8f + i * 0.5f)), FruitPowerUp.None, isMerged: true);
            fruits[^1].Body!.Speed = new(0, 3);
        }
    }

    void Gain(int score, Vector2 at)
    {
        if (score == 0) return;
        Score += score;
        Numbers.Add(score, at, 0.4f + MathF.Min(0.3f, score * 0.01f), Palette.Gold);
        ScoreChanged?.Invoke();
    }

    /// <summary>Over the rim: it rolls off the table, and one of three chances goes with it.</summary>
    void LookForStrays()
    {
        foreach (var fruit in fruits)
        {
            if (fruit.IsGone) continue;
            fruit.IsWorried = fruit.HasCollided && fruit.Now.Y + fruit.Kind.Radius > Rim - 0.25f && MathF.Abs(fruit.Now.X) < HalfWidth;
            if (MathF.Abs(fruit.Now.X) < HalfWidth + 0.35f || fruit.Now.Y > Rim) continue;
            fruit.Body!.Speed = fruit.Body.Speed with { X = MathF.CopySign(4, fruit.Now.X) };
            if (MathF.Abs(fruit.Now.X) < 8) continue;
            fruit.Remove();
            Left--;
            PlaygroundSounds.Play("minigames/gulp", 0.6f);
            ScoreChanged?.Invoke();
        }
    }

    void End()
    {
        IsOver = true;
        Ended?.Invoke();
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
        canvas.DrawPicture(front, new(-7.5f, 7.3125f), 1 / 128f);
        // Three lights on the tube.
        for (var i = 0; i < Chances; i++) canvas.DrawPicture(lamp, new(-6.6f + i * 0.55f, 4.9f), 0.3f / 38 * (i < Left ? 1 : 0.7f), 0, i < Left ? null : dark);
    }

    /// <summary>Where it would fall to.</summary>
    void DrawAim(SKCanvas canvas, Fruit next)
    {
        var below = fruits.Where(fruit => MathF.Abs(fruit.Now.X - next.Place.X) < fruit.Kind.Radius + next.Kind.Radius * 0.5f).Select(static fruit => fruit.Now.Y + fruit.Kind.Radius).DefaultIfEmpty(0).Max();
        for (var y = Hand - next.Kind.Radius - 0.2f; y > below + 0.1f; y -= 0.2f) canvas.DrawCircle(next.Place.X, y, 0.035f, dots);
    }

    static readonly Picture front = Pictures.Get("minigames/fruit/front"), lamp = Pictures.Get("minigames/sand/marble-4");
    static readonly SKPaint dots = new() { Color = new SKColor(0xccfff3dc), IsAntialias = true }, dark = new() { Color = SKColors.White.WithAlpha(50) };
}
