namespace BattleLib;

[Flags]
public enum UnitTypeFlag
{
    OWNED = 1,
    SUMMON = 2,
    MERCENARY = 4,
}
