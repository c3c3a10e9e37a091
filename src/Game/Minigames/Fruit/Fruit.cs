using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One fruit in the jar, or on its way there.</summary>
sealed class Fruit(FruitKind kind, FruitPowerUp powerUp = FruitPowerUp.None)
{
    const float PopTime = 0.18f, GladTime = 1.2f;

    static readonly Surface skin = new(0.25f, 0.12f);
    static readonly Picture star = Pictures.Get("effects/reward-star");

    float age;

    public FruitKind Kind => kind;
    public FruitPowerUp PowerUp => powerUp;
    public PhysicsBody? Body { get; private set; }

    /// <summary>Where it waits or rolls while it has no body.</summary>
    public Vector2 Place { get; set; }
    public Vector2 Now => Body?.Place ?? Place;
    public bool IsGone { get; private set; }
    public bool HasCollided { get; set; }

    /// <summary>It came out of two others a moment ago.</summary>
    public bool IsMerged { get; init; }

    /// <summary>It lies so high that it might roll over the rim.</summary>
    public bool IsWorried { get; set; }

    public void Fall(PhysicsWorld world, Action<Fruit, Fruit> touched)
    {
        Body = world.Add(this, Place, PhysicsKind.Free).AddCircle(kind.Radius, skin);
        Body.SpinDrag = 0.6f;
        Body.Touched += (other, _) =>
        {
            if (other.Owner is Fruit fruit) touched(this, fruit);
        };
    }

    public void Remove()
    {
        IsGone = true;
        Body?.Remove();
    }

    public void Advance(float seconds) => age += seconds;

    public void Draw(SKCanvas canvas, float size = 1)
    {
        var pop = age < PopTime ? Easing.BackOut.At(age / PopTime) : 1;
        var mood = IsWorried || !HasCollided && Body is not null && !IsMerged ? "wow" : IsMerged && age < GladTime ? "glad" : "happy";
        canvas.DrawPicture(kind.Drawn(mood), Now, kind.Scale * size * (IsMerged ? 0.6f + 0.4f * pop : pop), Body?.Degrees ?? 0);
        if (powerUp == FruitPowerUp.None) return;
        canvas.DrawPicture(SandPaint.Bomb, Now + new Vector2(kind.Radius, kind.Radius) * 0.62f, kind.Radius * 0.4f / 50);
        if (powerUp == FruitPowerUp.ColorBomb) canvas.DrawPicture(star, Now + new Vector2(kind.Radius, kind.Radius) * 0.6f, kind.Radius * 0.4f / 60);
    }
}
