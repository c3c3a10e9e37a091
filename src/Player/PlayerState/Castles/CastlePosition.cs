namespace TinAndThread;

public enum CastleCellType { START_NODE, STANDARD_BATTLE, ELITE_BATTLE, BOSS_BATTLE, CHEST, CAMP_FIRE, ALCHEMIC_CIRCLE, MERCENARY_CAMP, FLOOR_END_CHEST, EMPTY }

/// <summary>Where the player stands in a castle. Saved from 1, asked for from 0.</summary>
public sealed class CastlePosition
{
    public int floor = 1;

    /// <summary>The column.</summary>
    public int line = 1;
    public int cell = 1;

    public int GetFloor() => floor - 1;
    public int GetLine() => line - 1;
    public int GetCell() => cell - 1;

    public void MoveUpAFloor() => (floor, line, cell) = (floor + 1, 1, 1);
}
