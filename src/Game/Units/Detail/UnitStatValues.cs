namespace TinAndThread;

/// <summary>What a unit can do: the player's own as it is, any other as it would be.</summary>
public sealed record UnitStatValues(int Level, int Star, int Power, int Health, int Attack, int CritRate, int CritDamage, int MagazineSize, float ReloadTime, int FireRate, bool IsLinked)
{
    public static UnitStatValues Of(PlayableUnitData data, PlayableUnitConfig? config)
    {
        if (config is not null)
            return new(config.GetLevel(), config.star, config.GetPower(), config.GetHealth(), config.GetAttack(), config.GetCritRate(), config.GetCritDamage(),
                config.GetMagazineSize(), config.GetReloadTime(), config.GetFireRate(), config.IsLinkedLvl);
        var (level, star) = (GameDataManager.Current!.GetLockedUnitDisplayLevel(), data.initialStarLevel);
        int health = data.ComputeHealth(level, star), attack = data.ComputeAttack(level, star), critRate = data.ComputeCritRate(level, star), critDamage = data.ComputeCritDamage(level, star);
        var magazine = data.ComputeMagazineSize(level, star);
        var power = UnitStatsHelpers.ComputeUnitPower(health, attack, critRate, critDamage, data.ComputeMagazineSize(1, 1), magazine, data.powerReference);
        return new(level, star, power, health, attack, critRate, critDamage, magazine, data.ComputeReloadTime(level, star), data.fireRate, IsLinked: false);
    }
}
