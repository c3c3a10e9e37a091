using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A marble. Sleepers hang in the air until another one touches them; the big one is full of small ones.</summary>
public sealed class GameBall(Vector2 place, float radius)
{
    const float ShrinkTime = 0.25f, WakeTime = 0.1f, HopTime = 0.25f;

    static readonly Surface glass = new(0.15f, 0.25f), heavyGlass = new(0.15f, 0.25f, 2);

    readonly List<ElLevelMultiplier> activatedMultipliers = [];
    LevelsManager table = null!;
    float shrunk, awake, lastSound;

    public float Radius => radius;
    public bool IsBig { get; init; }
    public bool Sleeping { get; set; }

    /// <summary>Its place in the palette.</summary>
    public int ColourIndex { get; set; } = RandomHelper.GetNext(SandGameManager.ColourCount);
    public PhysicsBody Body { get; private set; } = null!;

    /// <summary>It counts no longer and shrinks away.</summary>
    public bool IsKill { get; private set; }
    public bool IsGone => shrunk >= ShrinkTime;

    /// <summary>It has fallen past the cup: from the floor, or a heap on it, no way leads back up.</summary>
    public bool IsStray => !Sleeping && !IsKill && table.Goal!.IsMissedBy(this);

    public void Enter(LevelsManager table, Vector2 speed)
    {
        this.table = table;
        Body = table.Physics.Add(this, place, Sleeping ? PhysicsKind.Fixed : PhysicsKind.Free).AddCircle(radius, IsBig ? heavyGlass : glass);
        Body.SpinDrag = 1;
        Body.Speed = speed;
        if (!Sleeping) awake = WakeTime;
        Body.Touched += OnTouched;
    }

    /// <summary>It passes a gate: so many more come out, and none of them gains anything there again.</summary>
    public void MultiplyBall(int count, ElLevelMultiplier gate)
    {
        if (activatedMultipliers.Contains(gate)) return;
        activatedMultipliers.Add(gate);
        for (var i = 0; i < count; i++)
        {
            var twin = new GameBall(Body.Place + Offset(0.04f), ElLevelBalls.DrawRadius());
            twin.activatedMultipliers.AddRange(activatedMultipliers);
            table.Add(twin, Body.Speed + Offset(0.5f));
        }
        table.Count(Body.Place, count);
    }

    /// <summary>The big one bursts into all that was in him.</summary>
    public void AddBalls()
    {
        table.Freeze(0.05f);
        table.Shake(4);
        table.Specks.Burst(Body.Place, 26, 4, 0.07f, 0.6f, 5, default, SandGameManager.Colours[ColourIndex], SKColors.White);
        PlaygroundSounds.Play("minigames/pop");
        Remove();
        foreach (var point in ElLevelBalls.GetPoints(Body.Place, radius, ElLevelBalls.R / 2)) table.Add(new GameBall(point, ElLevelBalls.DrawRadius()));
    }

    /// <summary>Into the cup.</summary>
    public void Kill()
    {
        IsKill = true;
        Body.BecomeGhost();
    }

    /// <summary>Blown or pricked away: a small puff, and no reproach.</summary>
    public void Lose()
    {
        Kill();
        table.Specks.Puff(Body.Place, 0.16f, SKColors.White);
        PlaygroundSounds.Play("minigames/puff", most: 3);
    }

    public void Remove()
    {
        (IsKill, shrunk) = (true, ShrinkTime);
        Body.Remove();
    }

    public void Advance(float seconds)
    {
        if (IsKill && (shrunk += seconds) >= ShrinkTime) Body.Remove();
        if (!Sleeping) awake += seconds;
    }

    /// <summary>Its eyes are open, and it has its colour.</summary>
    public bool IsAwake => awake >= WakeTime;

    /// <summary>Units for each pixel of its drawing.</summary>
    public float DrawnSize => radius / 32 * MathF.Max(0, 1 - shrunk / ShrinkTime);

    /// <summary>Who wakes up hops.</summary>
    public Vector2 DrawnPlace => Body.Place + new Vector2(0, awake is > 0 and < HopTime ? 0.1f * MathF.Sin(awake / HopTime * MathF.PI) : 0);

    /// <summary>The big one has a face of his own.</summary>
    public void DrawBig(SKCanvas canvas)
    {
        canvas.DrawPicture(IsAwake ? SandPaint.Marbles[ColourIndex] : SandPaint.Sleeper, DrawnPlace, DrawnSize);
        SandPaint.Face(canvas, DrawnPlace, radius, Sleeping, Body.Speed);
    }

    void OnTouched(PhysicsBody other, float speed)
    {
        if (IsKill) return;
        if (Sleeping)
        {
            if (other.Owner is GameBall { IsBig: false, Sleeping: false, IsKill: false }) WakeUp();
            return;
        }
        if (other.Owner is ElLevelSand && IsBig && speed > 2.5f) PlaygroundSounds.Play("minigames/thump", 0.9f, most: 1);
        else if (speed > 1.2f && other.Owner is not (ElLevelMultiplier or ElLevelEndGame)) Click(other, speed);
    }

    void Click(PhysicsBody other, float speed)
    {
        if (table.Time - lastSound < 0.15f) return;
        lastSound = table.Time;
        PlaygroundSounds.Play(other.Owner is ElLevelSand ? "minigames/grain" : "minigames/click", 0.9f + 0.3f * RandomHelper.GetNextSingle(), Math.Clamp(speed / 8, 0.1f, 0.6f), 3);
    }

    void WakeUp()
    {
        Sleeping = false;
        Body.Kind = PhysicsKind.Free;
        table.Wake(this);
    }

    static Vector2 Offset(float most) => new Vector2(RandomHelper.GetNextSingle() - 0.5f, RandomHelper.GetNextSingle() - 0.5f) * 2 * most;
}
