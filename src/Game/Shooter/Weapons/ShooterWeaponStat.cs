namespace TinAndThread;

/// <summary>What one gun is by itself, what was added to it, and what was multiplied.</summary>
public sealed class ShooterWeaponStat
{
    readonly ShooterStatModifiers additiveStats = new(), multiplicativeStats = new();
    IShooterEnhancedWeaponInterface? weapon, doubleWeapon;
    float rate, reloadTime;

    public ShooterWeaponStat() => InitAtNoBonuses();

    public float baseDamage { get; private set; }
    public float baseCritRate { get; private set; }
    public float baseCritDamage { get; private set; }
    public int baseMagazineSize { get; private set; }

    public void InitFromWeapon(IShooterEnhancedWeaponInterface? weapon, IShooterEnhancedWeaponInterface? doubleWeapon)
    {
        (this.weapon, this.doubleWeapon) = (weapon, doubleWeapon);
        (baseDamage, baseCritRate, baseCritDamage) = (weapon?.GetBaseDamage() ?? 0, weapon?.GetCritRate() ?? 0, weapon?.GetCritDamage() ?? 0);
        if (weapon?.BaseWeapon().Data is { } data) (baseMagazineSize, rate, reloadTime) = (data.magazine, data.rate, data.reload);
        InitAtNoBonuses();
    }

    public void InitAtNoBonuses()
    {
        additiveStats.InitAtNoBonuses(ShooterStatModifiers.StatModifierMode.Additive);
        multiplicativeStats.InitAtNoBonuses(ShooterStatModifiers.StatModifierMode.Multiplicative);
    }

    /// <param name="attack">As its owner has it here, which may be less than in his record.</param>
    public void SetBaseFromUnitConfig(AbstractUnitConfig config, float attack)
    {
        (baseDamage, baseCritRate, baseCritDamage) = (attack, config.GetCritRate(), config.GetCritDamage() / 100f);
        // A toy whose magazine has grown in the whole game has more shots here, too.
        if (config.GetBaseMagazineSize() is > 0 and var usual) baseMagazineSize = (int)MathF.Round((float)baseMagazineSize * config.GetMagazineSize() / usual);
        // Its page says how fast it is with its own gun. With another one it is faster or slower by as much.
        if (config is not PlayableUnitConfig toy || ShooterToys.GunOf(toy) is not { } gun) return;
        if (toy.GetFireRate() > 0) rate *= toy.GetFireRate() / gun.rate;
        if (toy.GetReloadTime() > 0 && gun.reload > 0) reloadTime *= toy.GetReloadTime() / gun.reload;
    }

    public void SetModifiers(ShooterWeaponStat other)
    {
        additiveStats.Set(other.additiveStats);
        multiplicativeStats.Set(other.multiplicativeStats);
    }

    public void AddModifiers(ShooterStatModifiers modifiers) => SetFor(modifiers).Add(modifiers);
    public void RemoveModifiers(ShooterStatModifiers modifiers) => SetFor(modifiers).Remove(modifiers);

    public void ApplyToWeapon()
    {
        if (weapon is not null) ApplyToWeapon(weapon);
        if (doubleWeapon is not null) ApplyToWeapon(doubleWeapon);
    }

    public void ApplyToWeapon(IShooterEnhancedWeaponInterface target)
    {
        target.SetDamage(multiplicativeStats.bonusDamageMultiplier * (baseDamage * multiplicativeStats.damage + additiveStats.damage));
        target.SetCritRate(baseCritRate * multiplicativeStats.critRate + additiveStats.critRate);
        target.SetCritDamage(baseCritDamage * multiplicativeStats.critDamage + additiveStats.critDamage);
        var gun = target.BaseWeapon();
        (gun.Rate, gun.ReloadTime) = (rate, reloadTime);
        gun.SpreadFactor = Math.Max(0, 1 - additiveStats.accuracy);
        gun.MagazineSize = Math.Max(1, baseMagazineSize * multiplicativeStats.magazineSize + additiveStats.magazineSize);
    }

    ShooterStatModifiers SetFor(ShooterStatModifiers modifiers) =>
        modifiers.Mode == ShooterStatModifiers.StatModifierMode.Multiplicative ? multiplicativeStats : additiveStats;
}
