namespace BattleLib;

public sealed class UnitStats
{
    /// <summary>Maximum hit points.</summary>
    public float hp;
    public float attack;

    /// <summary>Hit points at creation and after a reset.</summary>
    public float startingHp;

    /// <summary>Chance of a critical hit in percent.</summary>
    public float critRate;

    /// <summary>Extra damage of a critical hit in percent.</summary>
    public float critDamage;
    public float stamina;
    public float minigameSpeed;
    public float minigameUltaModifier;

    public UnitStats()
    {
    }

    public UnitStats(float hp, float attack, float startingHp, float critRate, float critDamage, float stamina, float minigameSpeed, float minigameUltaModifier)
    {
        this.hp = hp;
        this.attack = attack;
        this.startingHp = startingHp;
        this.critRate = critRate;
        this.critDamage = critDamage;
        this.stamina = stamina;
        this.minigameSpeed = minigameSpeed;
        this.minigameUltaModifier = minigameUltaModifier;
    }

    public void Clear() =>
        hp = attack = startingHp = critRate = critDamage = stamina = minigameSpeed = minigameUltaModifier = 0;

    public UnitStats Clone() => (UnitStats)MemberwiseClone();

    public static UnitStats operator +(UnitStats a, UnitStats b) => new(
        a.hp + b.hp, a.attack + b.attack, a.startingHp + b.startingHp, a.critRate + b.critRate, a.critDamage + b.critDamage,
        a.stamina + b.stamina, a.minigameSpeed + b.minigameSpeed, a.minigameUltaModifier + b.minigameUltaModifier);
}
