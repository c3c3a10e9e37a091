using System.Numerics;

namespace TinAndThread;

/// <summary>What happens where a shot lands.</summary>
public sealed class ShooterDamageOnTouch(ShooterWeapon weapon)
{
    /// <summary>Beyond the inner half of a blast.</summary>
    const float OuterPart = 0.6f, Head = 0.78f, HeadFactor = 2, StunFor = 0.8f;

    /// <summary>Seconds between two hurts of whoever stays inside, and their part of the first.</summary>
    const float DelayBetweenTicks = 0.8f, TickPart = 0.2f;

    readonly HashSet<ShooterCharacter> hitsThisRun = [];
    readonly Dictionary<ShooterCharacter, float> lastDamageTimes = [];

    public float damage;
    public bool isCritical, canStun;

    public ShooterWeapon Weapon => weapon;

    /// <summary>Everybody so near is hit; 0 = only whom it meets.</summary>
    public float Blast { get; init; } = weapon.Data.blast;

    public void Colliding(GroundShape? met, Vector3 at, Vector3 speed)
    {
        var way = new Vector2(speed.X, speed.Z);
        if (Blast > 0) Burst(met?.Owner as ShooterCharacter, at);
        else if (met?.Owner is ShooterCharacter hit)
        {
            Strike(hit, 1, way, HeadOf(hit, at));
            Push(hit, way);
        }
        weapon.Level.News.Landed?.Invoke(this, met, at);
    }

    /// <summary>What lies on the floor hurts again and again.</summary>
    public void Stay(Vector3 at)
    {
        var now = weapon.Level.Time;
        foreach (var inside in weapon.Level.CharactersOf(weapon.Targets).Where(one => Vector2.Distance(one.At, new Vector2(at.X, at.Z)) < Blast).ToArray())
        {
            if (now < lastDamageTimes.GetValueOrDefault(inside)) continue;
            lastDamageTimes[inside] = now + DelayBetweenTicks;
            inside.Health.Damage(DamageTo(inside) * TickPart, weapon.Owner);
        }
    }

    void Burst(ShooterCharacter? met, Vector3 at)
    {
        foreach (var near in weapon.Level.CharactersOf(weapon.Targets).ToArray())
        {
            var distance = near == met ? 0 : Vector2.Distance(near.At, new Vector2(at.X, at.Z)) - near.Body.Radius;
            if (distance >= Blast) continue;
            Strike(near, distance < Blast / 2 ? 1 : OuterPart, default, 1);
            Push(near, near.At - new Vector2(at.X, at.Z));
            lastDamageTimes[near] = weapon.Level.Time + DelayBetweenTicks;
        }
    }

    float DamageTo(ShooterCharacter hit) => damage * weapon.Data.damageMode switch
    {
        ShooterWeaponData.DamageMode.ProportionalToTargetMaxHealth => hit.Health.MaximumHealth,
        ShooterWeaponData.DamageMode.ProportionalToTargetCurrentHealth => hit.Health.CurrentHealth,
        _ => 1,
    };

    void Strike(ShooterCharacter hit, float part, Vector2 way, float weakness)
    {
        if (!hitsThisRun.Add(hit) || !hit.Health.CanTakeDamageThisFrame()) return;
        // A blast goes round a shield.
        if (hit.Health.Resistances.OfType<ShooterShieldResistance>().FirstOrDefault() is { } shield) shield.From = way == default ? null : hit.At - way;
        var amount = DamageTo(hit) * part * weakness;
        var dealt = weapon.Data.RepeatDamageOverTime
            ? hit.Health.DamageOverTime(amount, weapon.Owner, weapon.Data.AmountOfRepeats, weapon.Data.DurationBetweenRepeats)
            : hit.Health.Damage(amount, weapon.Owner, way, isCritical, weakness);
        if (weapon.Data.drainEffectPower > 0) weapon.Owner?.Health.ReceiveHealth(dealt * weapon.Data.drainEffectPower, weapon.Owner);
        if (weapon.Data.weaponStatModifiers is { } changes) hit.Stats.AddWeaponModifier(changes, weapon.Data.weaponStatModifiersDuration, weapon.Data.weaponStatModifiersFeedbackTag);
        if (canStun && hit.Data.brain is not (ShooterBrainKind.Lord or ShooterBrainKind.Parcel)) hit.ChangeCharacterConditionTemporarily(CharacterConditions.Stunned, weapon.StunDuration > 0 ? weapon.StunDuration : StunFor, true, false);
    }

    void Push(ShooterCharacter hit, Vector2 way)
    {
        if (weapon.Data.knockback > 0 && way.LengthSquared() > 1e-4f && ShouldApplyKnockback(hit)) hit.Push(Vector2.Normalize(way) * weapon.Data.knockback);
    }

    /// <summary>The squad holds its ground, and so do the heavy ones.</summary>
    bool ShouldApplyKnockback(ShooterCharacter hit) => hit.IsDead == weapon.Data.knockBackOnlyOnDeath && hit is { Side: GroundLayers.Enemy, Data.brain: not (ShooterBrainKind.Lord or ShooterBrainKind.Shield or ShooterBrainKind.Parcel) };

    /// <summary>Only foes have heads that are easier to hurt: to aim well should pay, and never to be unlucky.</summary>
    static float HeadOf(ShooterCharacter hit, Vector3 at) => hit.Side == GroundLayers.Enemy && hit.Data.brain is not (ShooterBrainKind.Shield or ShooterBrainKind.Parcel) && at.Y > Head * hit.Data.high ? HeadFactor : 1;
}
