/*
 * Converts between the matrices of System.Numerics and Skia, and measures their scale.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

static class Matrices
{
    /// <summary>
    /// Numerics multiplies row vectors, Skia column vectors, so M21 becomes SkewX and M12 SkewY.
    /// </summary>
    public static SKMatrix ToSkia(this in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
    public static Matrix3x2 ToNumerics(this in SKMatrix m) => new(m.ScaleX, m.SkewY, m.SkewX, m.ScaleY, m.TransX, m.TransY);

    /// <summary>How much larger areas get, as a length.</summary>
    public static float Size(this in Matrix3x2 m) => MathF.Sqrt(MathF.Abs(m.GetDeterminant()));
}
