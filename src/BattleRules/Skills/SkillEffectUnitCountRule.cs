namespace BattleLib;

/// <summary>Which units an effect counts whose strength grows with their number.</summary>
[Flags]
public enum SkillEffectUnitCountRule
{
    aliveUnit = 1,
    deadUnits = 2,
    allUnits = 3,
    playerSide = 4,
    opponenSide = 8,
    bothSides = 12,
    countSelf = 16,
}
