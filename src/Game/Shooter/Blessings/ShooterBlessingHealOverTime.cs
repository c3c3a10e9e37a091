namespace TinAndThread;

/// <summary>A little health again and again.</summary>
public sealed class ShooterBlessingHealOverTime(ShooterCharacter character, float healPerTick, float tick) : IShooterAbility
{
    float timeElapsed;

    public void Step(float time)
    {
        timeElapsed += time;
        if (timeElapsed < tick) return;
        timeElapsed -= tick;
        character.Health.ReceiveHealth(healPerTick * character.Health.MaximumHealth, character);
    }
}

/// <summary>Whoever has lost a friend hits harder from then on.</summary>
public sealed class ShooterSpecialEffectBonusOnUnitDeath(ShooterCharacter character, ShooterBlessingSpecialEffect specialEffect) : IShooterAbility
{
    bool activated;

    public void Step(float time)
    {
        if (activated || !character.Level.Players.Exists(static toy => toy.IsDead)) return;
        activated = true;
        // Only the damage changes; the factors start at 1, so this adds the rest above it.
        character.Stats.AddWeaponModifier(new() { Mode = ShooterStatModifiers.StatModifierMode.Multiplicative, bonusDamageMultiplier = specialEffect.value });
    }
}
