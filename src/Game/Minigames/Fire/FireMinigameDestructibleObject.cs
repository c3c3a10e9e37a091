using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Something that flies by and wants to be hit. Each kind is a template, so that battles can throw in what they like.</summary>
public sealed partial class FireMinigameDestructibleObject : Component
{
    const float PushFactor = 100;

    public required string picture;
    public required float radius, weight, initialForce, gravity, bounce;

    /// <summary>The dust that it is worth.</summary>
    public required int score;

    /// <summary>How much of a throw it swallows.</summary>
    public float defense = 100;

    /// <summary>Of what colours its pieces are.</summary>
    public required SKColor[] colours;

    /// <summary>It never falls faster than this; 0 is no limit.</summary>
    public float mostFall;

    /// <summary>On the ground it runs at this speed.</summary>
    public float runs;

    /// <summary>Seconds after which it wants to go somewhere else; 0 is never.</summary>
    public float changesMind;

    public PhysicsBody Body { get; private set; } = null!;

    /// <summary>What it is called when it comes for the first time; its own name unless a battle gives it another.</summary>
    public string Name { get => field ?? $"FIRE_{picture.ToUpperInvariant().Replace('-', '_')}"; set; }

    bool isFrozen;
    float age, mind;

    public void Enter(PhysicsWorld world, Vector2 at, bool freezes)
    {
        Body = world.Add(this, at, PhysicsKind.Free, RandomHelper.GetNext(-10, 11)).AddCircle(radius, new Surface(0.3f, bounce));
        Freeze(freezes);
    }

    /// <summary>The first one hangs still until the player has begun.</summary>
    public void Freeze(bool freezes)
    {
        isFrozen = freezes;
        if (!freezes) Impulse();
    }

    void Impulse()
    {
        Body.Speed = new((RandomHelper.GetNextSingle() * 600 - 400) / weight, -PushFactor * initialForce / weight);
        Body.Spin = RandomHelper.GetNextSingle() * 60 - 30;
    }

    /// <summary>Before each step of the world.</summary>
    public void Step(float floor)
    {
        if (isFrozen)
        {
            Body.Speed = default;
            return;
        }
        var speed = Body.Speed - new Vector2(0, gravity * PhysicsWorld.StepTime);
        if (mostFall > 0) speed.Y = MathF.Max(speed.Y, -mostFall);
        if (runs > 0 && Body.Place.Y < floor + radius + 0.1f) speed.X = speed.X < 0 ? -runs : runs;
        if (changesMind > 0 && (mind += PhysicsWorld.StepTime) > changesMind)
        {
            mind = 0;
            speed = new(RandomHelper.GetNextSingle() * 8 - 4, RandomHelper.GetNextSingle() * 7 - 2.5f);
        }
        Body.Speed = speed;
    }

    public void Advance(float seconds) => age += seconds;

    public Picture Picture => Pictures.Get($"minigames/fire/{picture}");

    /// <summary>It pops up: 0 at first, 1 a moment later.</summary>
    public float Size => Easing.BackOut.At(MathF.Min(1, age * 5));

    public void Draw(SKCanvas canvas)
    {
        var size = radius / 60 * Size;
        var turn = runs > 0 || changesMind > 0 ? 0 : Body.Degrees;
        var flap = changesMind > 0 ? 0.75f + 0.25f * MathF.Sin(age * 26) : 1;
        canvas.DrawPicture(Picture, Body.Place, new Vector2(size * flap * (runs > 0 && Body.Speed.X < 0 ? -1 : 1), size), turn);
    }
}
