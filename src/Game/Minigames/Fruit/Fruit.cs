/*
 * Holds the state of one fruit in the jar and draws it. It starts without a body and is drawn at
 * Place; Fall gives it a body in the physics world, and from then on the body says where it is.
 * Contacts squash it and are passed to the caller's callback, which decides about merging. Advance
 * has to run for the squash to fade and for the pop to grow.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One fruit in the jar, or on its way there.</summary>
sealed class Fruit(FruitKind kind, FruitPowerUp powerUp = FruitPowerUp.None, FruitPopBehavior popBehavior = FruitPopBehavior.None)
{
    const float PopTime = 0.2f, GladTime = 1.2f, SquashTime = 0.16f;

    static readonly Surface skin = new(0.25f, 0.12f);

    float age, squash;

    public FruitKind Kind => kind;
    public FruitPowerUp PowerUp => powerUp;
    public PhysicsBody? Body { get; private set; }

    /// <summary>Where it waits or rolls while it has no body.</summary>
    public Vector2 Place { get; set; }
    public Vector2 Now => Body?.Place ?? Place;
    public bool IsGone { get; private set; }

    /// <summary>It has touched another one.</summary>
    public bool HasCollided { get; set; }

    /// <summary>It lies so high that it might roll over the rim.</summary>
    public bool IsWorried { get; set; }

    bool IsMerged => popBehavior == FruitPopBehavior.Merge;

    public void Fall(PhysicsWorld world, Action<Fruit, Fruit> touched)
    {
        Body = world.Add(this, Place, PhysicsKind.Free).AddCircle(kind.Radius, skin);
        Body.SpinDrag = 0.6f;
        Body.Touched += (other, speed) =>
        {
            // Slow contacts leave it round, so a resting heap doesn't quiver. A speed of 4.5 gives
            // 0.5, and 9 or more gives 1; a weaker knock never lessens a stronger one.
            if (speed > 1.5f) squash = MathF.Max(squash, MathF.Min(1, speed / 9));
            if (other.Owner is Fruit fruit) touched(this, fruit);
        };
    }

    public void Remove()
    {
        // Only marks it: FruitMerger takes it off its list later in Advance, so that a fruit can
        // go while that list is being walked.
        IsGone = true;
        Body?.Remove();
    }

    public void Advance(float seconds)
    {
        age += seconds;
        squash = MathF.Max(0, squash - seconds / SquashTime);
    }

    public void Draw(SKCanvas canvas, float size = 1)
    {
        // A spawned fruit grows from nothing, a merged one from 0.6 of its size, since two fruits
        // were there a moment ago.
        var pop = popBehavior == FruitPopBehavior.None || age >= PopTime ? 1 : Easing.BackOut.At(age / PopTime);
        var mood = IsWorried || !HasCollided && Body?.Speed.Y < -1.5f ? "wow" : IsMerged && age < GladTime ? "glad" : "happy";
        var saved = canvas.Save();
        // Moves down by as much as the flattening takes from its lower half, so its underside
        // stays where it touches.
        canvas.Translate(Now.X, Now.Y - kind.Radius * 0.16f * squash);
        canvas.Scale(1 + 0.12f * squash, 1 - 0.16f * squash);
        canvas.DrawPicture(kind.Drawn(mood), default, kind.Scale * size * (IsMerged ? 0.6f + 0.4f * pop : pop), Body?.Degrees ?? 0);
        DrawPowerUp(canvas, size);
        canvas.RestoreToCount(saved);
    }

    /// <summary>What it carries sits on its shoulder; what a rare one does, on its belly.</summary>
    void DrawPowerUp(SKCanvas canvas, float size)
    {
        var radius = kind.Radius * size;
        // A badge on the shoulder never gets smaller than 0.2: a radius of 0.33 would only give
        // 0.13.
        var (at, badge) = kind.IsRainbow ? (new Vector2(0, 0), radius * 0.62f) : (new Vector2(radius * 0.62f), MathF.Max(0.2f, radius * 0.4f));
        switch (powerUp == FruitPowerUp.None ? kind.PowerUp : powerUp)
        {
            case FruitPowerUp.ColorBomb or FruitPowerUp.RainbowColorBomb: canvas.DrawPicture(star, at, badge / 50); break;
            case FruitPowerUp.VicinityBomb or FruitPowerUp.RainbowVicinityBomb: canvas.DrawPicture(SandPaint.Bomb, at, badge / 50); break;
            case FruitPowerUp.RainbowPopCorn: canvas.DrawPicture(popcorn, at, badge / 50); break;
        }
    }

    static readonly Picture star = Pictures.Get("minigames/fruit/star"), popcorn = Pictures.Get("minigames/fruit/popcorn");
}
