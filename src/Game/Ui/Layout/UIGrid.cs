/*
 * Lays out equal cells whose side is a fraction of the grid's size along the stretch axis.
 * SetDirty computes that fraction as factor, the measuring passes turn it into the length the
 * lines need on the other axis, and SetLayoutVertical places the children on both axes. A count
 * from PresetSize changes only the measured length, not the placing.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>A grid whose cells follow from its size, their number in a line and their shape.</summary>
public sealed class UIGrid : UILayout
{
    const int Unknown = -1;

    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    int count = 1;
    Corner startCorner;
    float cellRatio = 1, factor;
    float forcedCount = Unknown;

    /// <summary>Cells in a line.</summary>
    public int Count { get => count; set => SetProperty(ref count, value); }
    public Corner StartCorner { get => startCorner; set => SetProperty(ref startCorner, value); }

    /// <summary>Width by height.</summary>
    public float CellRatio { get => cellRatio; set => SetProperty(ref cellRatio, value); }

    /// <summary>Keeps room for so many children that are still to come; -1 goes back to those that are there.</summary>
    public void PresetSize(int futureCount) => forcedCount = futureCount;

    public override void SetDirty()
    {
        // Computed before the layout is marked, because the passes read the stored factor. Code
        // that writes stretch, padding or spacing directly has to call SetDirty itself.
        ComputeFactor();
        base.SetDirty();
    }

    /// <summary>
    /// With 4 cells, no padding and a spacing of 0.02, a cell gets (1 - 0.06) / 4 = 0.235, so 235
    /// of a Measure of 1000.
    /// </summary>
    public void ComputeFactor() => factor = count == 0 ? 0 : (1 - padding.GetCombined(StretchAxis) - spacing * (count - 1)) / count;

    public override void CalculateLayoutInputHorizontal()
    {
        base.CalculateLayoutInputHorizontal();
        var width = stretch == Axis.Vertical ? Length(0, cellRatio) : 0;
        SetTotals(0, width, width, -1);
    }

    public override void CalculateLayoutInputVertical()
    {
        var height = stretch == Axis.Horizontal && cellRatio != 0 ? Length(1, 1 / cellRatio) : 0;
        SetTotals(1, height, height, -1);
    }

    /// <summary>
    /// Nothing is placed here, as SetLayoutVertical sets both axes.
    /// </summary>
    public override void SetLayoutHorizontal() { }

    public override void SetLayoutVertical()
    {
        // Without cells in a line or without a shape there is no cell size, so the children stay
        // where they are.
        if (count == 0 || cellRatio == 0) return;
        var (lines, perLine) = (Math.Max(1, Lines(Members.Count)), Math.Min(count, Members.Count));
        var side = Measure * factor;
        var (cell, cells) = stretch == Axis.Vertical
            ? (new Vector2(side * cellRatio, side), (lines, perLine))
            : (new Vector2(side, side / cellRatio), (perLine, lines));
        PlaceChildren(cells, new Vector2(padding.left, padding.top) * Measure, cell, spacing * Measure);
    }

    float Length(int axis, float ratio)
    {
        // A preset of 10 with 4 in a line measures 3 lines, however many children are there.
        var lines = Lines(forcedCount == Unknown ? Members.Count : forcedCount);
        return (padding.GetCombined(axis) + factor * lines * ratio + spacing * (lines - 1)) * Measure;
    }

    /// <summary>
    /// The small deduction keeps a rounding error from opening another line: 8 cells by 4 give 2
    /// lines, 9 give 3.
    /// </summary>
    int Lines(float cells) => count == 0 ? 0 : (int)MathF.Ceiling(cells / count - 0.001f);

    void PlaceChildren((int Across, int Rows) cellCount, Vector2 start, Vector2 cellSize, float space)
    {
        var step = cellSize + new Vector2(space);
        if (startCorner is Corner.UpperRight or Corner.LowerRight) (start.X, step.X) = (step.X * (cellCount.Across - 1), -step.X);
        if (startCorner is Corner.LowerLeft or Corner.LowerRight) (start.Y, step.Y) = (step.Y * (cellCount.Rows - 1), -step.Y);
        for (var i = 0; i < Members.Count; i++)
        {
            // The last row takes all that are left.
            var row = Math.Min(i / Math.Max(1, cellCount.Across), cellCount.Rows - 1);
            var place = start + step * new Vector2(i - row * cellCount.Across, row);
            Members[i].Place(0, place.X, cellSize.X);
            Members[i].Place(1, place.Y, cellSize.Y);
        }
    }
}
