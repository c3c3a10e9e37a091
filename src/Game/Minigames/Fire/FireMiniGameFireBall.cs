using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What the toy that throws gives to its fireballs: attack, chance of a critical hit in percent, and the share that one adds.</summary>
readonly record struct FireBallConfig(float unitAtk, float unitCritRate, float unitCritDamage);

/// <summary>A fireball under way. It flies straight on past the place at which it was aimed.</summary>
sealed class FireMiniGameFireBall(FireBallConfig fireBallConfig, bool isCrit, bool isUltimate)
{
    const float speed = 20, Radius = 0.3f, ultimateMultplier = 1.5f, explosionBasePow = 0.5f;

    static readonly Picture fire = Pictures.Get("minigames/fire/fireball");

    /// <summary>The hottest fire is blue.</summary>
    static readonly SKPaint blue = new() { ColorFilter = SKColorFilter.CreateColorMatrix([0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0]) };

    Vector2 direction;

    public bool IsCrit => isCrit;
    public Vector2 Place { get; private set; }
    public float Reach => Radius * (isUltimate ? 2 : 1);

    /// <summary>What it takes from whatever it hits.</summary>
    public float Damage => fireBallConfig.unitAtk * (isUltimate ? ultimateMultplier : 1) * (isCrit ? 1 + fireBallConfig.unitCritDamage : 1);

    public void MoveToward(Vector2 from, Vector2 position) => (Place, direction) = (from, Vector2.Normalize(position - from) * speed);

    /// <summary>1 for a blow that the thing just withstands; what it swallows makes the bang smaller.</summary>
    public float ExplosionOn(FireMinigameDestructibleObject thing) => MathF.Pow(Damage / thing.defense, explosionBasePow);

    /// <summary>Whether it touches something on its way of this frame. Fast as it is, it must not jump over anything.</summary>
    public bool Fly(float seconds, FireMinigameDestructibleObject? thing)
    {
        var (from, way) = (Place, direction * seconds);
        Place += way;
        if (thing is null) return false;
        var t = way == default ? 0 : Math.Clamp(Vector2.Dot(thing.Body.Place - from, way) / way.LengthSquared(), 0, 1);
        return (from + way * t - thing.Body.Place).Length() < thing.radius + Reach;
    }

    public void Draw(SKCanvas canvas) =>
        canvas.DrawPicture(fire, Place, Radius / 50 * (isUltimate ? 1.7f : 1.15f), float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)), isCrit ? blue : null);

    /// <summary>Sparks along its way.</summary>
    public void Trail(Specks specks) =>
        specks.Burst(Place - Vector2.Normalize(direction) * 0.5f, 1, 1.2f, isUltimate ? 0.13f : 0.08f, 0.35f, -1, default, isCrit ? new(0xff9fe0ff) : Palette.Gold, isCrit ? SKColors.White : new(0xffff9a3c));
}
