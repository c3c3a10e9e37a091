using System.Numerics;

namespace TinAndThread;

/// <summary>A gun that hits in the moment in which it shoots.</summary>
public sealed class ShooterHitscanWeapon(ShooterCharacter owner, ShooterWeaponData data) : ShooterWeapon(owner, owner.Level, data, default)
{
    protected override void WeaponUse(Vector3 at, float hand)
    {
        var from = Owner!.Muzzle;
        for (var i = 0; i < Data.pellets; i++)
        {
            var way = Scattered(from, at, hand);
            var hit = Level.Ground.Cast(from, from + way * Data.range, GroundLayers.Obstacle | Targets, ShooterProjectile.Thick, shape => LeansOver(shape, from.Y));
            var ray = Level.Add(new ShooterRay(Level, MakeTouch(), from, hit?.At ?? from + way * Data.range));
            ray.Touch.Colliding(hit?.Shape, ray.At, ray.Speed);
        }
        Level.News.Shot?.Invoke(this, at);
    }
}

/// <summary>The trace of a shot that has hit already.</summary>
public sealed class ShooterRay : ShooterProjectile
{
    const float Seen = 0.12f;

    float age;

    public ShooterRay(ShooterLevelManager level, ShooterDamageOnTouch touch, Vector3 from, Vector3 to) : base(level, touch, from, to - from, 0) => At = to;

    protected override void Fly(float time) => IsOver = (age += time) >= Seen;
}
