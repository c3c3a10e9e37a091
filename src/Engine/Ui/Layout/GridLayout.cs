/*
 * Arranges children in cells of one fixed size, without asking them for their own wishes. Layout
 * runs its four passes in order: width wishes, widths, height wishes, heights. The number of
 * columns that fit is known only once the width is set, so the height wish is worked out from the
 * real width, and the last pass places the cells on both axes. A changed property goes through
 * SetProperty of the base class.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// The corner in which the first child stands; the others follow away from it.
/// </summary>
public enum GridCorner { UpperLeft, UpperRight, LowerLeft, LowerRight }

/// <summary>Whether a grid takes as many cells a line as fit, or a fixed number of columns or rows.</summary>
public enum GridConstraint { Flexible, FixedColumnCount, FixedRowCount }

/// <summary>Cells of one size, line by line.</summary>
public class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100), spacing;
    GridCorner startCorner;
    /// <summary>
    /// The count starts at 1 and its property never lets it fall below, because Lines divides by
    /// it.
    /// </summary>
    int startAxis, constraintCount = 1;
    GridConstraint constraint;

    public Vector2 CellSize { get => cellSize; set => SetProperty(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => SetProperty(ref spacing, value); }
    public GridCorner StartCorner { get => startCorner; set => SetProperty(ref startCorner, value); }

    /// <summary>0 fills row by row, 1 column by column.</summary>
    public int StartAxis { get => startAxis; set => SetProperty(ref startAxis, value); }
    public GridConstraint Constraint { get => constraint; set => SetProperty(ref constraint, value); }
    public int ConstraintCount { get => constraintCount; set => SetProperty(ref constraintCount, Math.Max(1, value)); }

    /// <summary>
    /// Without a constraint the least is one column and the wish is a block about as wide as it is
    /// high in cells: 10 children ask for 4 columns, as the root of 10 is rounded up. The -1 says
    /// that the grid has no opinion on free space.
    /// </summary>
    public override void CalculateLayoutInputHorizontal()
    {
        base.CalculateLayoutInputHorizontal();
        var count = Members.Count;
        var (least, wanted) = constraint switch
        {
            GridConstraint.FixedColumnCount => (constraintCount, constraintCount),
            GridConstraint.FixedRowCount => (Lines(count, constraintCount), Lines(count, constraintCount)),
            _ => (1, (int)MathF.Ceiling(MathF.Sqrt(count))),
        };
        SetTotals(0, Padding.Across + Length(0, least), Padding.Across + Length(0, wanted), -1);
    }

    /// <summary>
    /// Least and wanted height are the same. Without a constraint Fitting(0) reads the width that
    /// this rectangle has already been given, so this must run after the width pass.
    /// </summary>
    public override void CalculateLayoutInputVertical()
    {
        var height = Padding.Down + Length(1, constraint switch
        {
            GridConstraint.FixedColumnCount => Lines(Members.Count, constraintCount),
            GridConstraint.FixedRowCount => constraintCount,
            _ => Lines(Members.Count, Fitting(0)),
        });
        SetTotals(1, height, height, -1);
    }

    /// <summary>
    /// Only the width counts here. The position 0 is provisional, since the columns may depend on
    /// the height, which is not set yet; SetLayoutVertical places this axis again.
    /// </summary>
    public override void SetLayoutHorizontal()
    {
        foreach (var child in Members) child.Place(0, 0, cellSize.X);
    }

    public override void SetLayoutVertical()
    {
        // Math.Clamp below throws when its upper limit, the number of children, is less than 1.
        if (Members.Count == 0) return;
        var perLine = startAxis == 0 ? CellsAcross : CellsDown;
        var count = (X: CellsAcross, Y: CellsDown);
        // Counts only cells in use, so that the block is aligned by what is seen: 5 children with
        // room for 8 columns make a block of 5 by 1.
        var (across, down) = startAxis == 0
            ? (Math.Clamp(count.X, 1, Members.Count), Math.Clamp(count.Y, 1, Lines(Members.Count, perLine)))
            : (Math.Clamp(count.X, 1, Lines(Members.Count, perLine)), Math.Clamp(count.Y, 1, Members.Count));
        var start = new Vector2(Start(0, Length(0, across)), Start(1, Length(1, down)));
        for (var i = 0; i < Members.Count; i++)
        {
            // With 3 a line, child 5 stands in column 2, row 1 when filling row by row, and in
            // column 1, row 2 when filling column by column.
            var (column, row) = startAxis == 0 ? (i % perLine, i / perLine) : (i / perLine, i % perLine);
            // Mirrors within the used block: of 3 columns, 0 becomes 2.
            if (startCorner is GridCorner.UpperRight or GridCorner.LowerRight) column = across - 1 - column;
            if (startCorner is GridCorner.LowerLeft or GridCorner.LowerRight) row = down - 1 - row;
            Members[i].Place(0, start.X + column * (cellSize.X + spacing.X), cellSize.X);
            Members[i].Place(1, start.Y + row * (cellSize.Y + spacing.Y), cellSize.Y);
        }
    }

    int CellsAcross => constraint switch
    {
        GridConstraint.FixedColumnCount => constraintCount,
        GridConstraint.FixedRowCount => Lines(Members.Count, constraintCount),
        _ => Fitting(0),
    };

    int CellsDown => constraint switch
    {
        GridConstraint.FixedColumnCount => Lines(Members.Count, constraintCount),
        GridConstraint.FixedRowCount => constraintCount,
        _ => Fitting(1),
    };

    /// <summary>
    /// There is one gap less than there are cells: 3 cells of 100 with a spacing of 10 take 320. No
    /// cells take 0, not a negative gap.
    /// </summary>
    protected float Length(int axis, int cells) => cells <= 0 ? 0 : cells * (cellSize[axis] + spacing[axis]) - spacing[axis];

    int Fitting(int axis)
    {
        var step = cellSize[axis] + spacing[axis];
        // One spacing is added because the last cell needs none after it: 320 inside gives 330 /
        // 110 = 3. The small extra keeps a rounding error from costing a cell, and at least one
        // always fits.
        return step <= 0 ? int.MaxValue : Math.Max(1, (int)((Rect.Size[axis] - Padding.Both(axis) + spacing[axis] + 0.001f) / step));
    }

    /// <summary>
    /// Division rounded up: 7 children at 3 a line need 3 lines, none need 0.
    /// </summary>
    static int Lines(int count, int perLine) => (count + perLine - 1) / perLine;
}
