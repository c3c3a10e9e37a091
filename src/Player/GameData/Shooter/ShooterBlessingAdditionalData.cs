namespace TinAndThread;

/// <summary>What a blessing does in the shooter mode.</summary>
public sealed class ShooterBlessingAdditionalData
{
    [Flags]
    public enum WeaponModifierTarget { PlayerUnits = 1, PrimaryWeapon = 2, SecondaryWeapon = 4, EnemyUnits = 8 }

    public WeaponModifierTarget target;
    public bool hasWeaponModifier;
    public ShooterStatModifiers gunsWeaponStatModifiers = new();
    public List<ShooterBlessingSpecialEffect> specialEffects = [];

    /// <summary>An enemy of the level that joins the player's units.</summary>
    public string unitToSpawn = "";

    public WeaponModifierTarget BrickWeaponStatsTarget => target;
    public ShooterStatModifiers? BrickWeaponStatModifiers => hasWeaponModifier ? gunsWeaponStatModifiers : null;
    public List<ShooterBlessingSpecialEffect> SpecialEffects => specialEffects;
    public string UnitToSpawn => unitToSpawn;
}
