using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// The fruit jar: two of a kind that touch become the next larger one. When three fruits have rolled over the rim the tube isn't filled up any
/// more; so the jar itself says when it is over.
/// </summary>
public sealed partial class FruitMerger() : Playground(-7.5f, -1.125f, 15, 8.4375f)
{
    const float Gravity = 14, HalfWidth = 2.6f, Rim = 4.9f, Hand = Rim + 0.9f, Highest = Hand + 0.9f, FruitAppearTime = 0.5f, TimerToStopMiniGame = 2.5f, ChainTime = 0.7f, CookTime = 0.07f, JamTime = 0.6f, Tremble = 0.06f;
    const int Chances = 3;

    readonly PhysicsWorld world = new(Gravity);
    readonly List<Fruit> fruits = [];
    readonly FruitTube tube = new();
    readonly MinigameScore purse = new();
    readonly NoteLadder cooked = new("minigames/plink");
    Fruit? curFruit;
    float aim, appears, curStopTimer, sinceMerge, sinceBegin, untilCooked;
    int chain;
    bool isEdited, isCooking;

    /// <summary>What the jam is paid in; without it one only plays.</summary>
    public ItemData? ScoreItem { get; set; }

    public int Score { get; private set; }

    /// <summary>The largest that was made in this jar.</summary>
    public FruitType Largest { get; private set; }

    /// <summary>Fruits that may still be lost.</summary>
    public int Left { get; private set; }
    public bool IsOver { get; private set; } = true;
    public event Action? Ended, ScoreChanged;

    /// <summary>A fruit has rolled off the table.</summary>
    public event Action? Lost;

    /// <summary>Two became one: how large it is, and where.</summary>
    public event Action<FruitType, Vector2>? Merged;

    protected override void OnStarted()
    {
        var glass = new Surface(0.2f, 0.05f);
        var jar = world.Add(this, default);
        jar.AddBox(2 * HalfWidth + 0.4f, 0.2f, glass, new(0, -0.1f));
        foreach (var side in new[] { -1, 1 })
            jar.AddBox(0.16f, Rim, glass, new(side * (HalfWidth + 0.08f), Rim / 2)).AddCircle(0.2f, glass, new(side * (HalfWidth + 0.1f), Rim));
        world.Add(this, default).AddBox(30, 0.2f, new Surface(0.6f), new(0, -0.3f));
        StartNextRound();
    }

    public void StartNextRound()
    {
        ClearFruits();
        PopFruits();
        tube.Clear();
        (Score, Left, Largest, IsOver, isEdited, isCooking) = (0, Chances, FruitType.Persimmon, false, false, false);
        (appears, curStopTimer, sinceMerge, chain) = (FruitAppearTime, TimerToStopMiniGame, 0, 0);
        FillTube();
        ShowFirstMove(new(-1.4f, Hand), new(1.4f, Hand), new(0.2f, Hand));
        ScoreChanged?.Invoke();
    }

    public void AddFruitTypeToTube(FruitType type) => tube.Add(type);

    /// <summary>Rare ones only come where they are wanted.</summary>
    public static FruitType PullRandomFruitType(bool withPowerUps)
    {
        var kinds = withPowerUps ? FruitKind.All : FruitKind.Plain;
        var rest = RandomHelper.GetNext(kinds.Sum(static kind => kind.DrawWeight));
        return Array.Find(kinds, kind => (rest -= kind.DrawWeight) < 0)!.Type;
    }

    protected override void Advance(float seconds)
    {
        (sinceMerge, sinceBegin) = (sinceMerge + seconds, sinceBegin + seconds);
        AdvanceFlashes(seconds);
        world.Advance(seconds);
        tube.Advance(seconds);
        foreach (var fruit in fruits) fruit.Advance(seconds);
        curFruit?.Advance(seconds);
        LookForStrays();
        fruits.RemoveAll(static fruit => fruit.IsGone);
        if (isCooking) Cook(seconds);
        if (IsOver) return;
        if (curFruit is null && !isEdited && (appears -= seconds) <= 0) GenerateNextFruit();
        if (curFruit is not null) Aim(curFruit);
        else if (tube.Count == 0 && !isEdited && (curStopTimer -= seconds) < 0) End();
    }

    /// <summary>The hand follows the finger along the rim.</summary>
    void Aim(Fruit held)
    {
        if (Touch is { } finger) aim = finger.X;
        // Clear of the knobs on the rim, or it would bounce where nobody wants it.
        var room = HalfWidth - 0.12f - held.Kind.Radius;
        var x = Math.Clamp(aim, -room, room);
        // Over a heap that is higher than the rim the hand goes up.
        held.Place = new(x, MathF.Min(Highest, MathF.Max(Hand, Landing(x, held.Kind.Radius) + 0.1f)));
    }

    void GenerateNextFruit()
    {
        if (tube.PullNextFruitType() is var next && next == FruitType.None) return;
        Hold(next);
        if (Left > 0) FillTube();
        curStopTimer = TimerToStopMiniGame;
    }

    void FillTube()
    {
        while (tube.Count < FruitTube.Room) AddFruitTypeToTube(PullRandomFruitType(withPowerUps: true));
    }

    void Hold(FruitType type) => curFruit = new Fruit(FruitKind.Of(type), popBehavior: FruitPopBehavior.Spawn) { Place = new(aim, Hand) };

    protected override void OnLetGo(Vector2 at)
    {
        if (curFruit is not { } fruit) return;
        (curFruit, appears) = (null, FruitAppearTime);
        // No hand is so steady that round things stay standing on each other.
        fruit.Place += new Vector2((RandomHelper.GetNextSingle() - 0.5f) * Tremble, 0);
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
        // A rare one merges with every plain one, but not with another rare one.
        if (one.Kind.IsRainbow ? !other.Kind.IsRainbow : other.Kind.IsRainbow || one.Kind == other.Kind) Merge(one, other);
    }

    void Merge(Fruit one, Fruit other)
    {
        var at = (one.Now + other.Now) / 2;
        var (plain, rare) = one.Kind.IsRainbow ? (other.Kind, one.Kind) : (one.Kind, other.Kind);
        chain = sinceMerge < ChainTime ? chain + 1 : 0;
        (sinceMerge, curStopTimer) = (0, TimerToStopMiniGame);
        ShowMerge(plain, at);
        IncrementScore(plain.Score * (1 + chain / 3), at);
        var carried = one.PowerUp > other.PowerUp ? one.PowerUp : other.PowerUp;
        // What goes off counts these two as well.
        var isSetOff = SetOff(rare.IsRainbow ? rare.PowerUp : carried, plain.Type, at);
        one.Remove();
        other.Remove();
        if (!isSetOff && plain.Next != FruitType.None) Grow(plain.Next, at);
    }

    void Grow(FruitType next, Vector2 at)
    {
        SpawnFruit(next, at, FruitPopBehavior.Merge, RandomHelper.GetNext(100) < PowerUpGenerationRateOnMerge ? (FruitPowerUp)RandomHelper.GetNext(1, 3) : FruitPowerUp.None);
        if (next > Largest) Largest = next;
        Merged?.Invoke(next, at);
    }

    void SpawnFruit(FruitType type, Vector2 at, FruitPopBehavior popBehavior, FruitPowerUp powerUp = FruitPowerUp.None)
    {
        var room = HalfWidth - FruitKind.Of(type).Radius;
        var fruit = new Fruit(FruitKind.Of(type), powerUp, popBehavior) { Place = MathF.Abs(at.X) < HalfWidth ? at with { X = Math.Clamp(at.X, -room, room) } : at, HasCollided = true };
        fruit.Fall(world, OnTouched);
        fruits.Add(fruit);
    }

    void IncrementScore(int score, Vector2 at)
    {
        if (score == 0) return;
        Score += score = purse.Pay(ScoreItem, score);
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
            Lose();
        }
    }

    void Lose()
    {
        if (IsOver || isEdited || Left == 0) return;
        Left--;
        lampOut = 1;
        Lost?.Invoke();
        Shake(4);
        PlaygroundSounds.Play("minigames/gulp", 0.6f);
    }

    public void End() => (IsOver, isCooking, untilCooked, curFruit) = (true, true, 0, null);

    /// <summary>What lies in the jar becomes jam too, the small ones first; then it is over.</summary>
    void Cook(float seconds)
    {
        if ((untilCooked -= seconds) > 0) return;
        if (fruits.MinBy(static fruit => fruit.Kind.Radius) is not { } next)
        {
            isCooking = false;
            Ended?.Invoke();
            return;
        }
        untilCooked = fruits.Count > 1 ? CookTime : JamTime;
        Specks.Burst(next.Now, 12, 2 + next.Kind.Radius * 2, 0.09f, 0.6f, 4, new(0, 1.5f), Palette.Gold, SKColors.White, new(0xfff2603c));
        cooked.Next();
        next.Remove();
    }

    /// <summary>How high its middle would lie if it were dropped there.</summary>
    float Landing(float x, float radius)
    {
        var lands = radius;
        foreach (var fruit in fruits)
            if ((radius + fruit.Kind.Radius, fruit.Now.X - x) is var (reach, aside) && MathF.Abs(aside) < reach) lands = MathF.Max(lands, fruit.Now.Y + MathF.Sqrt(reach * reach - aside * aside));
        return lands;
    }
}
