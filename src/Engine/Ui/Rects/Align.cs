using System.Numerics;

namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

public static class Aligns
{
    /// <summary>As a fraction of the free space: 0,0 = upper left, 1,1 = lower right.</summary>
    public static Vector2 Fraction(this Align align) => new((int)align % 3 / 2f, (int)align / 3 / 2f);
}
