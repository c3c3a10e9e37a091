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

    protected override void WeaponUse(Vector3 at, float hand)
    {
        if (Owner is null) Drop(at);
        else if (Data.isHoming) Seek(Owner.Muzzle, at);
        else
            for (var i = 0; i < Data.pellets; i++) SpawnProjectile(Owner.Muzzle, Scattered(Owner.Muzzle, at, hand));
        Level.News.Shot?.Invoke(this, at);
        if (isSyncWeaponActive) syncWeapon?.Drop(Beside(at));
    }

    /// <summary>Out of the airship.</summary>
    void Drop(Vector3 at)
    {
        foreach (var to in Places(at)) Level.Add(new HomingProjectile(Level, MakeTouch(), to + new Vector3(0.9f, 9, -2.2f), to, Data.fall, 0));
    }

    /// <summary>Each after another of those near the point, so that a salvo finds many.</summary>
    void Seek(Vector3 from, Vector3 at)
    {
        var middle = new Vector2(at.X, at.Z);
        var near = Level.CharactersOf(Targets).Where(foe => Vector2.Distance(foe.At, middle) < 4).ToList();
        foreach (var to in Places(at))
        {
            var target = near.MinBy(foe => Vector2.Distance(foe.At, middle) + 3 * Level.Dice.NextSingle());
            var shot = Level.Add(new HomingProjectile(Level, MakeTouch(), from, to with { Y = 0 }, Math.Max(0.3f, Vector3.Distance(from, to) / Data.speed), 2));
            if (target is not null) shot.SetTarget(target);
            // The last one has all that are left.
            if (near.Count > 1) near.Remove(target!);
        }
    }

    /// <summary>Of all that one shot lets fly: the first goes where it is aimed, the others close beside.</summary>
    IEnumerable<Vector3> Places(Vector3 at) => Enumerable.Range(0, Data.pellets).Select(i => i == 0 ? at : Beside(at));
    Vector3 Beside(Vector3 at) => at + new Vector3(Level.Dice.NextSingle() - 0.5f, 0, Level.Dice.NextSingle() - 0.5f);

    void SpawnProjectile(Vector3 from, Vector3 way) => Level.Add(new ShooterProjectile(Level, MakeTouch(), from, way * Data.speed, Data.range));
}
