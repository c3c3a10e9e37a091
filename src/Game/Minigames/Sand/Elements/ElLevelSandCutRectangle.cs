using System.Numerics;

namespace TinAndThread;

/// <summary>A hole with four corners in all the sand, from the start.</summary>
public sealed class ElLevelSandCutRectangle : BaseElLevel
{
    public Vector2 Point1, Point2;

    public override void Settle()
    {
        Vector2[] corners = [Point1, new(Point1.X, Point2.Y), Point2, new(Point2.X, Point1.Y)];
        foreach (var sand in Table.Sands) sand.AddContour(corners.Select(At));
    }
}
