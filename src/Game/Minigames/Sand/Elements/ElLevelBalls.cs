using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>A nest of marbles in half rings below its middle. Only sleepers lie on the table from the start; the others come in from above.</summary>
public sealed class ElLevelBalls : BaseElLevel
{
    /// <summary>The largest radius of a small marble.</summary>
    public const float R = 0.1f;

    public float Radius;
    public bool Sleeping;

    protected override void Build()
    {
        if (!Sleeping) return;
        foreach (var point in GetPoints(Position, Radius, R)) Table.Add(new GameBall(point, DrawRadius()) { Sleeping = true });
    }

    public static float DrawRadius() => R * (0.7f + 0.3f * RandomHelper.GetNextSingle());

    /// <summary>Places for marbles of radius r in the lower half of a circle, the innermost ring first.</summary>
    public static List<Vector2> GetPoints(Vector2 middle, float radius, float r)
    {
        List<Vector2> points = [];
        var rings = (int)(radius / (2 * r) + 0.001f);
        for (var ring = 0; ring < rings; ring++)
        {
            var distance = r + 2 * r * ring;
            var steps = (int)(MathF.PI * (ring + 0.5f));
            for (var i = 0; i <= steps; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.PI * i / steps);
                points.Add(middle - new Vector2(cosine, sine) * distance);
            }
        }
        return points;
    }
}
