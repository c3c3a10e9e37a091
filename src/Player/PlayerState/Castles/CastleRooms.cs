namespace TinAndThread;

/// <summary>The rooms of one floor, column by column from its entrance to its chest. Columns are counted from 0, the rooms of each from 1.</summary>
public sealed class CastleRooms
{
    readonly CastleCellType[][] columns;

    CastleRooms(CastleCellType[][] columns) => this.columns = columns;

    public int ColumnCount => columns.Length;
    public CastleCellType this[int column, int cell] => columns[column][cell - 1];
    public int CountIn(int column) => columns.ElementAtOrDefault(column)?.Length ?? 0;

    /// <summary>Null when rooms are missing.</summary>
    public static CastleRooms? Read(ReadOnlySpan<byte> floor)
    {
        if (floor.Length == 0) return null;
        var columns = new CastleCellType[floor[0]][];
        var at = 1;
        for (var column = 0; column < columns.Length; column++)
        {
            if (at >= floor.Length || floor[at] == 0 || at + floor[at] >= floor.Length) return null;
            columns[column] = [.. floor.Slice(at + 1, floor[at]).ToArray().Select(room => (CastleCellType)room)];
            at += 1 + floor[at];
        }
        return new CastleRooms(columns);
    }

    /// <summary>Up is less; the middle of the floor is 0.</summary>
    public float RowOf(int column, int cell) => cell - (CountIn(column) + 1) / 2f;

    /// <summary>Doors lead half a row up or down, and from the lord straight to what he guards.</summary>
    public bool HasDoor(int column, int cell, int nextCell) =>
        nextCell >= 1 && nextCell <= CountIn(column + 1) && (MathF.Abs(RowOf(column, cell) - RowOf(column + 1, nextCell)) == 0.5f || column + 2 == ColumnCount);

    public IEnumerable<int> DoorsOf(int column, int cell) => Enumerable.Range(1, CountIn(column + 1)).Where(next => HasDoor(column, cell, next));
}
