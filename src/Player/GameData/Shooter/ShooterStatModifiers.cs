namespace TinAndThread;

/// <summary>A set of changes to the stats of a shooter character.</summary>
public sealed class ShooterStatModifiers
{
    public enum StatModifierMode { Additive, Multiplicative }

    public StatModifierMode Mode;
    public float hp;
    public float damage;
    public float haste;
    public float reloadSpeed;
    public int magazineSize;
    public float accuracy;
    public float critRate;
    public float critDamage;
    public float bonusDamageMultiplier;
    public float moveSpeed;

    /// <summary>Makes the set change nothing.</summary>
    public void InitAtNoBonuses(StatModifierMode mode)
    {
        Mode = mode;
        var none = mode == StatModifierMode.Multiplicative ? 1 : 0;
        hp = damage = haste = reloadSpeed = accuracy = critRate = critDamage = bonusDamageMultiplier = moveSpeed = none;
        magazineSize = none;
    }

    public void Add(ShooterStatModifiers other) => Add(other, 1);
    public void Remove(ShooterStatModifiers other) => Add(other, -1);

    public void Set(ShooterStatModifiers other)
    {
        var mode = Mode;
        InitAtNoBonuses(StatModifierMode.Additive);
        Add(other);
        Mode = mode;
    }

    void Add(ShooterStatModifiers other, int sign)
    {
        hp += sign * other.hp;
        damage += sign * other.damage;
        haste += sign * other.haste;
        reloadSpeed += sign * other.reloadSpeed;
        magazineSize += sign * other.magazineSize;
        accuracy += sign * other.accuracy;
        critRate += sign * other.critRate;
        critDamage += sign * other.critDamage;
        bonusDamageMultiplier += sign * other.bonusDamageMultiplier;
        moveSpeed += sign * other.moveSpeed;
    }
}
