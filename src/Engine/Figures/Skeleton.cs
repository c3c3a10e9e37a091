using System.Numerics;

namespace Engine;

/// <summary>Where each part of a figure lies for a given pose.</summary>
public static class Skeleton
{
    /// <summary>From each slot's own coordinates to those of the figure, feet at 0,0.</summary>
    public static void Place(FigureLook look, FigurePose pose, Span<Matrix3x2> places)
    {
        var parents = look.Rig.Parents;
        for (var i = 0; i < places.Length; i++)
        {
            ref readonly var rest = ref look.Slots[i];
            ref var posed = ref pose[i];
            var own = Matrix(
                rest.At.X + posed.X, rest.At.Y + posed.Y, rest.Rotation + posed.Rotation,
                rest.Scale * posed.ScaleX, rest.Scale * posed.ScaleY);
            places[i] = parents[i] < 0 ? own : own * places[parents[i]];
        }
    }

    /// <summary>Scales, then turns, then moves.</summary>
    public static Matrix3x2 Matrix(float x, float y, float degrees, float scaleX, float scaleY)
    {
        var (sine, cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Matrix3x2(scaleX * cosine, scaleX * sine, -scaleY * sine, scaleY * cosine, x, y);
    }
}
