using BattleLib;

namespace TinAndThread;

/// <summary>
/// The rooms of a castle as bytes: a header with the number of floors and where each begins, then for each floor its number of columns and
/// the rooms of each column. Rooms of neighbouring columns stand half a row apart, so their numbers are odd and even in turn.
/// </summary>
public static class CastleLayout
{
    const int FloorCountAt = 3, StartsAt = 4;

    static readonly int[] roomsInColumns = [1, 2, 3, 2, 3, 2];

    /// <summary>Draws rooms for so many floors. Each ends with its boss and a chest.</summary>
    public static byte[] Generate(int floors)
    {
        var blocks = Enumerable.Range(0, floors).Select(_ => GenerateFloor()).ToList();
        var bytes = new List<byte> { 0, 0, 0, (byte)floors };
        var start = StartsAt + 2 * floors;
        foreach (var block in blocks)
        {
            bytes.Add((byte)(start + 1 & 0x7F));
            bytes.Add((byte)(start + 1 >> 7));
            start += block.Count;
        }
        return [.. bytes, .. blocks.SelectMany(block => block)];
    }

    public static ReadOnlySpan<byte> Floor(byte[] layout, int floor)
    {
        var (start, end) = (Start(layout, floor), floor + 1 < layout[FloorCountAt] ? Start(layout, floor + 1) : layout.Length);
        return layout.AsSpan(start, end - start);
    }

    static int Start(byte[] layout, int floor)
    {
        var at = StartsAt + 2 * floor;
        return layout[at + 1] * 128 + (layout[at] & 0x7F) - 1;
    }

    static List<byte> GenerateFloor()
    {
        var block = new List<byte> { (byte)(roomsInColumns.Length + 1) };
        for (var column = 0; column < roomsInColumns.Length; column++)
        {
            block.Add((byte)roomsInColumns[column]);
            for (var room = 0; room < roomsInColumns[column]; room++) block.Add((byte)Room(column));
        }
        return [.. block, 1, (byte)CastleCellType.FLOOR_END_CHEST];
    }

    static CastleCellType Room(int column)
    {
        if (column == 0) return CastleCellType.START_NODE;
        if (column == 1) return CastleCellType.STANDARD_BATTLE;
        if (column == roomsInColumns.Length - 1) return CastleCellType.BOSS_BATTLE;
        return RandomHelper.GetNext(100) switch
        {
            < 45 => CastleCellType.STANDARD_BATTLE,
            < 62 => CastleCellType.ELITE_BATTLE,
            < 76 => CastleCellType.CHEST,
            < 86 => CastleCellType.CAMP_FIRE,
            < 93 => CastleCellType.ALCHEMIC_CIRCLE,
            _ => CastleCellType.MERCENARY_CAMP,
        };
    }
}
