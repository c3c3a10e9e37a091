using System.Numerics;

namespace TinAndThread;

/// <summary>What a shape on the ground is; rays and triggers choose by it.</summary>
[Flags]
public enum GroundLayers { Obstacle = 1, Player = 2, Enemy = 4, Everybody = Player | Enemy, All = Obstacle | Everybody }

/// <summary>Something with a place and a size in space: x to the right, y up, z into the depth.</summary>
public abstract class GroundShape
{
    public GroundLayers Layer { get; set; } = GroundLayers.Obstacle;

    /// <summary>Whom a ray that hits it has found.</summary>
    public object? Owner { get; init; }

    /// <summary>Where a ball on its way enters and leaves the shape, as parts of that way.</summary>
    public abstract (float In, float Out)? Along(Vector3 from, Vector3 way, float radius = 0);

    public bool Touches(Vector3 at, float radius) => Along(at, default, radius) is not null;

    /// <summary>Where both hold, if anywhere.</summary>
    protected static (float, float)? Both((float In, float Out)? one, (float In, float Out)? other) =>
        one is not { } a || other is not { } b || MathF.Max(a.In, b.In) > MathF.Min(a.Out, b.Out) ? null : (MathF.Max(a.In, b.In), MathF.Min(a.Out, b.Out));

    protected static (float, float)? Between(float from, float way, float low, float high)
    {
        if (MathF.Abs(way) < 1e-6f) return from >= low && from <= high ? (float.MinValue, float.MaxValue) : null;
        float a = (low - from) / way, b = (high - from) / way;
        return a < b ? (a, b) : (b, a);
    }

    /// <summary>Solves for the distance of a moving point from a fixed one.</summary>
    protected static (float, float)? Within(float squaredWay, float approach, float squaredDistance, float radius)
    {
        var beyond = squaredDistance - radius * radius;
        if (squaredWay < 1e-9f) return beyond <= 0 ? (float.MinValue, float.MaxValue) : null;
        var root = approach * approach - squaredWay * beyond;
        if (root < 0) return null;
        root = MathF.Sqrt(root);
        return ((-approach - root) / squaredWay, (-approach + root) / squaredWay);
    }
}

/// <summary>Upright, with round ends: whoever walks.</summary>
public sealed class GroundCapsule : GroundShape
{
    /// <summary>Of the feet.</summary>
    public Vector2 At { get; set; }
    public float Bottom { get; set; }
    public float Radius { get; init; } = 0.3f;
    public float High { get; set; } = 1.2f;

    public override (float In, float Out)? Along(Vector3 from, Vector3 way, float radius = 0)
    {
        var reach = Radius + radius;
        var (distance, across) = (new Vector2(from.X, from.Z) - At, new Vector2(way.X, way.Z));
        if (Within(across.LengthSquared(), Vector2.Dot(distance, across), distance.LengthSquared(), reach) is not { } round) return null;
        float low = Bottom + Radius, high = Math.Max(low, Bottom + High - Radius);
        var trunk = Both(round, Between(from.Y, way.Y, low, high));
        return Joined(trunk, Joined(End(low), End(high)));

        (float, float)? End(float y)
        {
            var apart = from - new Vector3(At.X, y, At.Y);
            return Within(way.LengthSquared(), Vector3.Dot(apart, way), apart.LengthSquared(), reach);
        }
    }

    static (float, float)? Joined((float In, float Out)? one, (float In, float Out)? other) =>
        one is not { } a ? other : other is not { } b ? a : (MathF.Min(a.In, b.In), MathF.Max(a.Out, b.Out));
}

/// <summary>A box that stands upright, turned as one likes.</summary>
public sealed class GroundBox : GroundShape
{
    readonly Vector2 half, right;

    /// <param name="middle">Of its foot.</param>
    /// <param name="turn">In degrees, from the right towards the depth.</param>
    public GroundBox(Vector2 middle, Vector2 size, float high, float turn = 0, float bottom = 0)
    {
        (Middle, Size, High, Turn, Bottom, half) = (middle, size, high, turn, bottom, size / 2);
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
        right = new Vector2(cosine, sine);
    }

    public Vector2 Middle { get; }
    public Vector2 Size { get; }
    public float High { get; }
    public float Turn { get; }
    public float Bottom { get; }
    public float Top => Bottom + High;

    public override (float In, float Out)? Along(Vector3 from, Vector3 way, float radius = 0)
    {
        var (start, across) = (ToOwn(new Vector2(from.X, from.Z) - Middle), ToOwn(new Vector2(way.X, way.Z)));
        return Both(Both(
            Between(start.X, across.X, -half.X - radius, half.X + radius),
            Between(start.Y, across.Y, -half.Y - radius, half.Y + radius)),
            Between(from.Y, way.Y, Bottom - radius, Top + radius));
    }

    /// <summary>How far somebody round has to step to stand beside it; nothing when he already does.</summary>
    public Vector2 PushOut(Vector2 at, float radius)
    {
        var own = ToOwn(at - Middle);
        var nearest = Vector2.Clamp(own, -half, half);
        var apart = own - nearest;
        var distance = apart.Length();
        if (distance >= radius) return default;
        if (distance > 1e-4f) return FromOwn(apart * ((radius - distance) / distance));
        var (x, z) = (half.X - MathF.Abs(own.X) + radius, half.Y - MathF.Abs(own.Y) + radius);
        return FromOwn(x < z ? new Vector2(own.X < 0 ? -x : x, 0) : new Vector2(0, own.Y < 0 ? -z : z));
    }

    /// <summary>From its side.</summary>
    public float DistanceTo(Vector2 at)
    {
        var own = ToOwn(at - Middle);
        return (own - Vector2.Clamp(own, -half, half)).Length();
    }

    Vector2 ToOwn(Vector2 way) => new(Vector2.Dot(way, right), way.Y * right.X - way.X * right.Y);
    Vector2 FromOwn(Vector2 way) => new(way.X * right.X - way.Y * right.Y, way.X * right.Y + way.Y * right.X);
}
