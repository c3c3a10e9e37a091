using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The table itself: it holds one level with its sand, things and marbles, and lives and dies with the screen that shows it.</summary>
public sealed class LevelsManager() : Playground(-Level.Widest / 2, -Level.Deepest, Level.Widest, Level.Deepest + Sky)
{
    const float Gravity = 9.8f, Scale = 10, Ceiling = 6;

    /// <summary>So much is seen above the sand.</summary>
    const float Sky = 1;

    /// <summary>So many marbles come in from above when a level is tried out and its stars are set.</summary>
    const int UsualMarbles = 10;

    /// <summary>Half the width that a finger digs.</summary>
    const float R = 0.5f;

    readonly List<BaseElLevel> elements = [];
    readonly List<GameBall> balls = [];
    readonly MarbleCrowd crowd = new();
    readonly NoteLadder wakes = new("minigames/wake"), gates = new("minigames/click");
    Vector2? dug;
    float width, lastScrape, flash;

    public PhysicsWorld Physics { get; private set; } = new(Gravity, Scale);
    public IEnumerable<ElLevelSand> Sands => elements.OfType<ElLevelSand>();
    public IReadOnlyList<GameBall> Balls => balls;
    public ElLevelEndGame? Goal { get; private set; }
    public float Floor { get; private set; }

    /// <summary>So many in the cup earn a star each.</summary>
    public int[] Stars { get; private set; } = [];

    /// <summary>Seconds that were played on this level.</summary>
    public float Time { get; private set; }

    /// <summary>How many times as fast everything goes. It ends as it would have ended slowly.</summary>
    public int Pace { get; set; } = 1;

    /// <summary>Only while a round runs a finger takes sand away.</summary>
    public bool CanDig { get; set; }

    /// <summary>So many marbles fell into the cup.</summary>
    public event Action<int>? Scored;

    /// <summary>No marble is left that could still come into the cup: sleepers need another one to wake them.</summary>
    public bool IsPlayedOut => balls.TrueForAll(static ball => ball.IsKill || ball.IsStray || ball.Sleeping);

    /// <summary>A bomb will soon set free what lies still now.</summary>
    public bool IsFuseBurning => elements.Exists(static element => element is ElLevelBomb { IsBoom: true });

    /// <summary>Nothing rolls any more, or is about to.</summary>
    public bool IsAtRest => !IsFuseBurning && !elements.Exists(static element => element is ElLevelRectangleBreaking { IsBreak: true }) && balls.TrueForAll(static ball => ball.IsKill || ball.Sleeping || ball.Body.Speed.Length() < 0.3f);

    /// <summary>A text that cannot be read leaves the table as it is.</summary>
    public Level LoadLevel(string text)
    {
        var level = Level.Read(text);
        Physics = new PhysicsWorld(Gravity, Scale);
        Physics.Stepping += Dig;
        (width, Floor, Time, Pace, dug) = (level.Size.X, -level.Size.Y, 0, 1, null);
        Stars = [level.Good / 3, level.Good * 2 / 3, level.Good];
        balls.Clear();
        foreach (var sand in Sands) sand.Remove();
        elements.Clear();
        Goal = new ElLevelEndGame { Position = new(0, Floor) };
        elements.AddRange(level.Elements);
        elements.Add(Goal);
        PutWalls();
        foreach (var element in elements.ToArray()) element.Build(this);
        foreach (var element in elements.ToArray()) element.Settle();
        return level;
    }

    /// <summary>Whoever comes with fewer marbles needs fewer of them in the cup.</summary>
    public void SetStarsFor(int marbles)
    {
        var good = Stars[^1] * (marbles + balls.Count) / (UsualMarbles + balls.Count);
        Stars = [good / 3, good * 2 / 3, good];
    }

    public void Add(GameBall ball, Vector2 speed = default)
    {
        balls.Add(ball);
        ball.Enter(this, speed);
    }

    /// <summary>Takes a stroke of sand away; says whether there was any.</summary>
    public bool Cut(Vector2 from, Vector2 to, float radius)
    {
        var isChanged = false;
        foreach (var sand in Sands) isChanged |= sand.AddContour(from, to, radius);
        return isChanged;
    }

    public void Blast(Vector2 at, float radius)
    {
        foreach (var element in elements.ToArray()) element.Blast(at, radius);
        foreach (var ball in balls)
            if (!ball.Sleeping && !ball.IsKill) BaseElLevel.Throw(ball.Body, at, radius);
        Specks.Burst(at, 60, 7, 0.12f, 0.8f, 6, default, SandPaint.Grains);
        Specks.Puff(at, radius * 0.7f, new SKColor(0xfffff3dc));
        Shake(8);
        Freeze(0.05f);
        flash = 1;
        PlaygroundSounds.Play("minigames/boom");
    }

    public void Wake(GameBall ball)
    {
        Specks.Burst(ball.Body.Place, 4, 1.2f, 0.03f, 0.3f, 0, default, SKColors.White);
        wakes.Next();
    }

    /// <summary>A gate has made more of them.</summary>
    public void Count(Vector2 at, int more)
    {
        if (more > 0) gates.Next();
        Specks.Burst(at, 3, 1.5f, 0.03f, 0.3f, 2, default, Palette.Cream);
    }

    public void RevealGates()
    {
        foreach (var gate in elements.OfType<ElLevelMultiplier>()) gate.Reveal();
    }

    public void Score(int balls) => Scored?.Invoke(balls);

    protected override void Advance(float seconds)
    {
        for (var i = 0; i < Pace; i++) AdvanceOnce(seconds);
    }

    void AdvanceOnce(float seconds)
    {
        Time += seconds;
        flash = MathF.Max(0, flash - seconds / 0.12f);
        Physics.Advance(seconds);
        for (var i = 0; i < elements.Count; i++) elements[i].Advance(seconds);
        elements.RemoveAll(static element => element.IsGone);
        foreach (var ball in balls) ball.Advance(seconds);
        balls.RemoveAll(static ball => ball.IsGone);
    }

    /// <summary>In step with the marbles, so that fast strokes leave no gaps and slow machines dig as well.</summary>
    void Dig()
    {
        if (!CanDig || Touch is not { } finger)
        {
            dug = null;
            return;
        }
        if (dug is { } last && (finger - last).LengthSquared() < 0.0001f) return;
        var from = dug ?? finger;
        dug = finger;
        if (!Cut(from, finger, R)) return;
        LoosenBigOnes(finger);
        var along = (finger - from) / PhysicsWorld.StepTime;
        Specks.Burst(finger, 3, 1.6f, 0.05f, 0.5f, 9, along * -0.12f + new Vector2(0, 1), SandPaint.Grains);
        if (Time - lastScrape < 0.08f) return;
        lastScrape = Time;
        PlaygroundSounds.Play("minigames/scrape", Math.Clamp(0.85f + along.Length() * 0.03f, 0.85f, 1.5f), 0.8f, 3);
    }

    /// <summary>A finger digs narrower than a big one is: he comes along all the same, or he would sit on the rim of his way for ever.</summary>
    void LoosenBigOnes(Vector2 finger)
    {
        foreach (var ball in balls)
            if (ball is { IsBig: true, IsKill: false } && (ball.Body.Place - finger).Length() < R + ball.Radius) Cut(ball.Body.Place, finger, ball.Radius + 0.05f);
    }

    void PutWalls()
    {
        var wall = new Surface(0.1f, 0.1f);
        Physics.Add(this, new(0, Floor - 0.5f)).AddBox(width + 2, 1, wall);
        foreach (var side in new[] { -1, 1 }) Physics.Add(this, new(side * (width + 1) / 2, (Ceiling + Floor) / 2)).AddBox(1, Ceiling - Floor, wall);
    }

    /// <summary>Planks fill the frame beside a narrow table and below a shallow one.</summary>
    void DrawWalls(SKCanvas canvas)
    {
        var (beside, below) = ((Level.Widest - width) / 2, Level.Deepest + Floor);
        foreach (var side in new[] { -1, 1 }) SandPaint.Board(canvas, new(side * (width + beside) / 2, (Sky - Level.Deepest) / 2), 90, default, new(Level.Deepest + 2 * Sky, beside), SandPaint.Wood);
        SandPaint.Board(canvas, new(0, Floor - below / 2), 0, default, new(width, below), SandPaint.Wood);
    }

    protected override void DrawField(SKCanvas canvas)
    {
        foreach (var element in elements) element.Draw(canvas);
        DrawWalls(canvas);
        crowd.Draw(canvas, balls);
        foreach (var ball in balls)
            if (ball.IsBig) ball.DrawBig(canvas);
        SandPaint.Snore(canvas, balls, Time);
        foreach (var element in elements) element.DrawOver(canvas);
        if (CanDig && Touch is { } finger) SandPaint.Finger(canvas, finger, R);
        if (flash > 0) SandPaint.Flash(canvas, flash);
    }
}
