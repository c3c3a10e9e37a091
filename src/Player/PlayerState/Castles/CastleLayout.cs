using BattleLib;

namespace TinAndThread;

/// <summary>
/// The rooms of a castle as bytes: a header with the number of floors and where each begins, then for each floor its number of columns and
/// the rooms of each column. Rooms of neighbouring columns stand half a row apart, so their numbers are odd and even in turn.
/// </summary>
public static class CastleLayout
{
    const int FloorCountAt = 3, StartsAt = 4;

    /// <summary>Draws one of each floor's maps, half of the time upside down.</summary>
    public static byte[] Generate(IReadOnlyList<CastleFloorData> floors)
    {
        var blocks = floors.Select(floor => ToBytes(Draw(floor))).ToList();
        var bytes = new List<byte> { 0, 0, 0, (byte)blocks.Count };
        var start = StartsAt + 2 * blocks.Count;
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

    /// <summary>Every floor is there with all its rooms.</summary>
    public static bool IsWhole(byte[] layout, int floors)
    {
        if (layout.Length < StartsAt + 2 * floors || layout[FloorCountAt] != floors) return false;
        for (var floor = 0; floor < floors; floor++)
        {
            var (start, end) = (Start(layout, floor), floor + 1 < floors ? Start(layout, floor + 1) : layout.Length);
            if (start < StartsAt || end > layout.Length || start >= end || CastleRooms.Read(layout.AsSpan(start, end - start)) is null) return false;
        }
        return true;
    }

    static int Start(byte[] layout, int floor)
    {
        var at = StartsAt + 2 * floor;
        return layout[at + 1] * 128 + (layout[at] & 0x7F) - 1;
    }

    static CastleCellType[][] Draw(CastleFloorData floor)
    {
        var maps = floor.Maps;
        var drawn = maps[RandomHelper.GetNext(maps.Count)];
        return RandomHelper.GetNext(2) == 0 ? drawn : [.. drawn.Select(column => column.Reverse().ToArray())];
    }

    static List<byte> ToBytes(CastleCellType[][] columns) =>
        [(byte)columns.Length, .. columns.SelectMany(column => column.Select(room => (byte)room).Prepend((byte)column.Length))];
}
