using System.Numerics;

namespace TinAndThread;

/// <summary>What a character can take, and what lessens it.</summary>
public sealed class ShooterHealthExtended(ShooterCharacter owner)
{
    readonly List<Burn> burns = [];

    public ShooterCharacter Owner => owner;
    public float CurrentHealth { get; private set; } = 1;
    public float MaximumHealth { get; private set; } = 1;
    public float Part => CurrentHealth / MaximumHealth;

    /// <summary>Between two steps nobody can hurt the squad.</summary>
    public bool ImmuneToDamage { get; set; }

    /// <summary>Buttons for whoever brings it down.</summary>
    public int PointsWhenDestroyed { get; set; }
    public List<ShooterDamageResistance> Resistances { get; } = [];

    public bool CanTakeDamageThisFrame() => !owner.IsDead && !ImmuneToDamage && CurrentHealth > 0;

    /// <summary>The share of health stays.</summary>
    public void SetMaximum(float maximum)
    {
        var part = Part;
        MaximumHealth = Math.Max(1, maximum);
        CurrentHealth = Math.Min(MaximumHealth, part * MaximumHealth);
    }

    /// <param name="customValueForEvent">Above 1: a hit on a weak spot.</param>
    public float Damage(float damage, ShooterCharacter? instigator, Vector2 damageDirection = default, bool isCritical = false, float customValueForEvent = 0)
    {
        if (!CanTakeDamageThisFrame()) return 0;
        if (damage < 0)
        {
            ReceiveHealth(-damage, instigator);
            return 0;
        }
        foreach (var resistance in Resistances)
            if (resistance.IsActive) damage = resistance.ProcessDamage(damage, true);
        CurrentHealth -= damage;
        owner.Brain.OnHit(customValueForEvent > 1);
        owner.Skill?.OnDamaged(damage);
        owner.Level.News.Hit?.Invoke(owner, instigator, damage, damageDirection, isCritical, customValueForEvent > 1);
        if (CurrentHealth > 0) return damage;
        Kill();
        return damage;
    }

    /// <summary>At once, and again after each pause.</summary>
    public float DamageOverTime(float damage, ShooterCharacter? instigator, int amountOfRepeats, float durationBetweenRepeats)
    {
        if (amountOfRepeats > 1) burns.Add(new(damage, instigator, durationBetweenRepeats) { Left = amountOfRepeats - 1, Until = durationBetweenRepeats });
        return Damage(damage, instigator);
    }

    public void Step(float time)
    {
        for (var i = burns.Count - 1; i >= 0; i--)
        {
            var burn = burns[i];
            if ((burn.Until -= time) > 0) continue;
            (burn.Left, burn.Until) = (burn.Left - 1, burn.Pause);
            if (burn.Left == 0) burns.RemoveAt(i);
            Damage(burn.Damage, burn.By);
            if (owner.IsDead) return;
        }
    }

    sealed record Burn(float Damage, ShooterCharacter? By, float Pause)
    {
        public int Left;
        public float Until;
    }

    /// <summary>Help also puts out what burns.</summary>
    public void ReceiveHealth(float health, ShooterCharacter? instigator)
    {
        if (owner.IsDead || health <= 0) return;
        burns.Clear();
        var gained = Math.Min(MaximumHealth, CurrentHealth + health) - CurrentHealth;
        CurrentHealth += gained;
        if (gained > 0) owner.Level.News.Healed?.Invoke(owner, instigator, gained);
    }

    public void Kill()
    {
        if (owner.IsDead) return;
        CurrentHealth = 0;
        burns.Clear();
        owner.Die();
        owner.Level.OnDeath(owner);
    }

    public void Revive()
    {
        CurrentHealth = MaximumHealth;
        owner.Revive();
    }
}

/// <summary>Passes a hit on, smaller or not.</summary>
public abstract class ShooterDamageResistance
{
    public bool IsActive { get; set; } = true;

    public abstract float ProcessDamage(float damage, bool damageApplied);
}

/// <summary>A unit's defence: the harder the hit, the less of it is lost, and at least 1 always gets through.</summary>
public sealed class ShooterDefenseStatDamageResistance : ShooterDamageResistance
{
    float defenseBonus;

    public float baseUnitDefense { get; private set; }
    public float Defense { get; private set; }

    public void SetBaseDefense(float value)
    {
        baseUnitDefense = value;
        RecomputeDefense();
    }

    public void ResetBonus()
    {
        defenseBonus = 0;
        RecomputeDefense();
    }

    public void IncreaseBonus(float increment)
    {
        defenseBonus += increment;
        RecomputeDefense();
    }

    public void RecomputeDefense() => Defense = baseUnitDefense * (1 + defenseBonus);

    public override float ProcessDamage(float damage, bool damageApplied) => damage == 0 ? 0 : Math.Max(1, damage * damage / (Defense + damage));
}

/// <summary>Changes every hit by the same factor.</summary>
public sealed class DamageResistanceAllTypes(float multiplier) : ShooterDamageResistance
{
    public override float ProcessDamage(float damage, bool damageApplied) => damage * multiplier;
}

/// <summary>Of any hit exactly 1 is left.</summary>
public sealed class DamageResistanceAlways1 : ShooterDamageResistance
{
    public override float ProcessDamage(float damage, bool damageApplied) => damage == 0 ? 0 : 1;
}

/// <summary>Lets less through from the front while a shield is up.</summary>
public sealed class ShooterShieldResistance(ShooterCharacter owner) : ShooterDamageResistance
{
    const float Plate = 0.15f, Wide = 0.4f;

    /// <summary>Set right before the hit: where it comes from.</summary>
    public Vector2? From { get; set; }

    /// <summary>The last hit. An open shield holds nothing.</summary>
    public bool HasHeld { get => IsActive && field; private set; }

    public override float ProcessDamage(float damage, bool damageApplied)
    {
        HasHeld = From is { } from && Vector2.Dot(Vector2.Normalize(from - owner.At), owner.Facing) > Wide;
        return HasHeld ? damage * Plate : damage;
    }
}

/// <summary>Breaks a condition when somebody is hit: who is frozen thaws.</summary>
public sealed class ShooterDamageResistanceStateCancelationHandler(ShooterCharacter character, IReadOnlyCollection<CharacterConditions> cancelRules) : ShooterDamageResistance
{
    public override float ProcessDamage(float damage, bool damageApplied)
    {
        if (damageApplied && character.HasTemporaryCondition() && cancelRules.Contains(character.Condition)) character.CancelTemporaryCondition();
        return damage;
    }
}
