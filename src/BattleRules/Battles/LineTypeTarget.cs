namespace BattleLib;

/// <summary>A line of the field, or a filter for several.</summary>
[Flags]
public enum LineTypeTarget
{
    FRONT = 1,
    BACK = 2,
}
