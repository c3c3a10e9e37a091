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

    /// <summary>The field behind a stat. The stats that follow from hit points have none: they are 0 and ignore changes.</summary>
    public float this[Stats stat]
    {
        get => stat switch
        {
            Stats.MaxHp => hp,
            Stats.Attack => attack,
            Stats.CritRate => critRate,
            Stats.CritDamage => critDamage,
            Stats.Stamina => stamina,
            Stats.Speed => minigameSpeed,
            Stats.UltaModifier => minigameUltaModifier,
            _ => 0,
        };
        set
        {
            switch (stat)
            {
                case Stats.MaxHp: hp = value; break;
                case Stats.Attack: attack = value; break;
                case Stats.CritRate: critRate = value; break;
                case Stats.CritDamage: critDamage = value; break;
                case Stats.Stamina: stamina = value; break;
                case Stats.Speed: minigameSpeed = value; break;
                case Stats.UltaModifier: minigameUltaModifier = value; break;
            }
        }
    }

    public void Add(UnitStats other)
    {
        hp += other.hp;
        attack += other.attack;
        startingHp += other.startingHp;
        critRate += other.critRate;
        critDamage += other.critDamage;
        stamina += other.stamina;
        minigameSpeed += other.minigameSpeed;
        minigameUltaModifier += other.minigameUltaModifier;
    }

    public static UnitStats operator +(UnitStats a, UnitStats b) => new(
        a.hp + b.hp, a.attack + b.attack, a.startingHp + b.startingHp, a.critRate + b.critRate, a.critDamage + b.critDamage,
        a.stamina + b.stamina, a.minigameSpeed + b.minigameSpeed, a.minigameUltaModifier + b.minigameUltaModifier);
}
