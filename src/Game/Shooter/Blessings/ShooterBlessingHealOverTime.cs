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

/// <summary>Whoever has lost a friend hits harder from then on; the guns of the airship, too.</summary>
public sealed class ShooterSpecialEffectBonusOnUnitDeath(ShooterLevelManager level, ShooterBlessingSpecialEffect specialEffect, Action<ShooterStatModifiers> strengthen) : IShooterAbility
{
    bool activated;

    public void Step(float time)
    {
        if (activated || !level.Players.Exists(static toy => toy.IsDead)) return;
        activated = true;
        // Only the damage changes; the factors start at 1, so this adds the rest above it.
        strengthen(new() { Mode = ShooterStatModifiers.StatModifierMode.Multiplicative, bonusDamageMultiplier = specialEffect.value });
    }
}
