namespace BattleLib;

/// <summary>The stat that feeds the dynamic part of an effect's value.</summary>
public enum Stats
{
    MaxHp = 0,
    Attack = 1,
    CurrentHpValue = 2,
    CurrentHpRatio = 3,
    MissingHpValue = 4,
    MissingHpRatio = 5,
    CritRate = 6,
    CritDamage = 7,
    Stamina = 8,
    Speed = 9,
    UltaModifier = 10,
}
