using System.Numerics;

namespace TinAndThread;

/// <summary>What happens where a shot lands.</summary>
public sealed class ShooterDamageOnTouch(ShooterProjectileWeapon weapon)
{
    /// <summary>Beyond the inner half of a blast.</summary>
    const float OuterPart = 0.6f, Head = 0.78f, HeadFactor = 2, StunFor = 0.8f;

    static readonly ShooterStatModifiers slowed = new() { Mode = ShooterStatModifiers.StatModifierMode.Multiplicative, moveSpeed = -0.5f };

    readonly HashSet<ShooterCharacter> hitsThisRun = [];

    public float damage;
    public bool isCritical, canStun;

    /// <summary>Of the dealt damage, for whoever dealt it.</summary>
    public float drainEffectPower;

    public ShooterProjectileWeapon Weapon => weapon;

    /// <summary>Everybody so near is hit; 0 = only whom it meets.</summary>
    public float Blast { get; init; } = weapon.Data.blast;

    public void Colliding(GroundShape? met, Vector3 at, Vector3 speed)
    {
        var way = new Vector2(speed.X, speed.Z);
        if (Blast > 0) Burst(met?.Owner as ShooterCharacter, at);
        else if (met?.Owner is ShooterCharacter hit) Strike(hit, damage, way, HeadOf(hit, at));
        weapon.Level.Audience?.OnLanded(this, met, at);
    }

    void Burst(ShooterCharacter? met, Vector3 at)
    {
        foreach (var near in weapon.Level.CharactersOf(weapon.Targets).ToArray())
        {
            var distance = near == met ? 0 : Vector2.Distance(near.At, new Vector2(at.X, at.Z)) - near.Body.Radius;
            if (distance < Blast) Strike(near, distance < Blast / 2 ? damage : damage * OuterPart, default, 1);
        }
    }

    void Strike(ShooterCharacter hit, float amount, Vector2 way, float weakness)
    {
        if (!hitsThisRun.Add(hit) || !hit.Health.CanTakeDamageThisFrame()) return;
        // A blast goes round a shield.
        if (hit.Health.Resistances.OfType<ShooterShieldResistance>().FirstOrDefault() is { } shield) shield.From = way == default ? null : hit.At - way;
        var dealt = hit.Health.Damage(amount * weakness, weapon.Owner, way, isCritical, weakness);
        if (drainEffectPower > 0) weapon.Owner?.Health.ReceiveHealth(dealt * drainEffectPower, weapon.Owner);
        if (weapon.Data.slow > 0) hit.Stats.AddWeaponModifier(slowed, weapon.Data.slow);
        if (canStun && hit.Data.brain != ShooterBrainKind.Lord) hit.ChangeCharacterConditionTemporarily(CharacterConditions.Stunned, weapon.StunDuration > 0 ? weapon.StunDuration : StunFor, true, false);
    }

    /// <summary>Only foes have heads that are easier to hurt: to aim well should pay, and never to be unlucky.</summary>
    static float HeadOf(ShooterCharacter hit, Vector3 at) => hit.Side == GroundLayers.Enemy && hit.Data.brain != ShooterBrainKind.Shield && at.Y > Head * hit.Data.high ? HeadFactor : 1;
}
