namespace BattleLib;

/// <summary>A bonus that one player has for a whole battle: a skill applied to all its units, to those of a kind, or to one that it names.</summary>
public sealed class Blessing
{
    public Skill? skillData;
    public int targetIntValue;

    /// <summary>Name key of the one unit that it is for; empty for all.</summary>
    public string targetStringValue;

    /// <summary>The classes and the traits that it is for; 0 for all.</summary>
    public uint classMask, traitMask;

    /// <summary>Battles that it has lasted so far; effects can grow with it.</summary>
    public int battleCount;

    public Blessing(Skill? skillData, int targetIntValue, string targetStringValue, int battleCount)
    {
        this.skillData = skillData;
        this.targetIntValue = targetIntValue;
        this.targetStringValue = targetStringValue;
        this.battleCount = battleCount;
        skillData?.SetParentBlessing(this);
    }

    public Skill? GetSkill() => skillData;
    public int GetTargetIntValue() => targetIntValue;
    public string GetUnitNameReference() => targetStringValue;
    public int GetBattleCount() => battleCount;

    public bool IsFor(Unit unit, string unitName) => (string.IsNullOrEmpty(targetStringValue) || targetStringValue == unitName)
        && (classMask == 0 || (classMask & unit.GetClassMask()) != 0) && (traitMask == 0 || (traitMask & unit.GetTraitMask()) != 0);

    /// <summary>Grouped by the side that their skills aim at, highest priority first. Every side is present.</summary>
    public static Dictionary<UnitActionTargetSide, List<Blessing>> GetSortedBlessings(List<Blessing>? blessings) =>
        PassiveOrder.GroupBySide(blessings, static blessing => blessing.skillData);
}
