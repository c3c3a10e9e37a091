namespace TinAndThread.Gallery;

/// <summary>One thing of a family with all the views by which it is judged.</summary>
public sealed record SheetEntry(string Name, params SheetCell[] Cells)
{
    public const float Gap = 12, NameHeight = 22;

    public float Width => Cells.Sum(cell => cell.Width + Gap);
    public float Height => Cells.Max(cell => cell.Height) + NameHeight + Gap;
}
