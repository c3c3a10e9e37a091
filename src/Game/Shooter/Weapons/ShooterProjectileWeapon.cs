using System.Numerics;

namespace TinAndThread;

/// <summary>A gun whose shots fly.</summary>
public sealed class ShooterProjectileWeapon : ShooterWeapon
{
    public ShooterProjectileWeapon(ShooterCharacter owner, ShooterWeaponData data) : base(owner, owner.Level, data, default) { }

    /// <param name="targets">Whom a gun hits that nobody on the ground holds.</param>
    public ShooterProjectileWeapon(ShooterLevelManager level, ShooterWeaponData data, GroundLayers targets) : base(null, level, data, targets) { }

    /// <summary>Shoots along, as the second barrel of the same gun.</summary>
    public ShooterProjectileWeapon? syncWeapon;
    public bool isSyncWeaponActive;

    /// <summary>What the hand that holds it adds: the led toy hits harder.</summary>
    public float HandDamage { get; set; } = 1;

    protected override void WeaponUse(Vector3 at, float hand)
    {
        if (Owner is null) Drop(at);
        else
            for (var i = 0; i < Data.pellets; i++) SpawnProjectile(Owner.Muzzle, Scattered(Owner.Muzzle, at, hand));
        Level.Audience?.OnShot(this, at);
        if (isSyncWeaponActive) syncWeapon?.Drop(at + new Vector3(Level.Dice.NextSingle() - 0.5f, 0, Level.Dice.NextSingle() - 0.5f));
    }

    /// <summary>Out of the airship.</summary>
    void Drop(Vector3 at) => Level.Add(new HomingProjectile(Level, MakeTouch(), at + new Vector3(0.9f, 9, -2.2f), at, Data.fall, 0));

    ShooterDamageOnTouch MakeTouch()
    {
        var touch = new ShooterDamageOnTouch(this) { damage = RollDamage(out var isCritical), isCritical = isCritical };
        touch.canStun = CanStun && (StunRate < 1 || Level.Dice.Next(100) < StunRate);
        return touch;
    }

    void SpawnProjectile(Vector3 from, Vector3 way) => Level.Add(new ShooterProjectile(Level, MakeTouch(), from, way * Data.speed, Data.range));

    /// <summary>One roll for each thing that flies.</summary>
    public float RollDamage(out bool isCritical)
    {
        isCritical = CritRate > 0 && CritRate > Level.Dice.Next(100);
        return (MinDamage + (MaxDamage - MinDamage) * Level.Dice.NextSingle()) * Data.damageScale * HandDamage * (isCritical ? 1 + CritDamage : 1);
    }

    Vector3 Scattered(Vector3 from, Vector3 at, float hand)
    {
        var way = Vector3.Normalize(at - from);
        var spread = Data.spread * SpreadFactor * (Data.pellets > 1 ? MathF.Max(0.5f, hand) : hand) * MathF.PI / 180;
        var (aside, up) = (spread * Between(), spread * 0.45f * Between());
        var right = Vector3.Normalize(new Vector3(way.Z, 0, -way.X));
        return Vector3.Normalize(way + right * aside + Vector3.UnitY * up);

        float Between() => Level.Dice.NextSingle() * 2 - 1;
    }
}
