namespace TinAndThread;

/// <summary>What blessings and stats change in a gun.</summary>
public interface IShooterEnhancedWeaponInterface
{
    void SetDamage(float newMinDamage, float newMaxDamage);
    void SetDamage(float newDamage);
    void SetCritRate(float value);
    void SetCritDamage(float value);

    /// <param name="proba">Of 100 hits; below 1 every hit stuns.</param>
    void EnableStun(bool enable, float duration, int proba);
    ShooterWeapon BaseWeapon();
    float GetBaseDamage();
    float GetCritRate();
    float GetCritDamage();
}
