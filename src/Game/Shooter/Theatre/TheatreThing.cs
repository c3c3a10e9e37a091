using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What stands in space. Things hide one another by the planes between them, or else by the depth of their feet.</summary>
public abstract class TheatreThing
{
    public Vector3 At { get; protected set; }

    /// <summary>What it covers on the screen.</summary>
    public SKRect Bounds { get; protected set; }
    public abstract float Top { get; }

    /// <summary>Its corners on the floor, counter-clockwise from above; one for whatever is a card.</summary>
    public abstract Vector2[] Foot { get; }

    public abstract SKRect BoundsFrom(ShooterEye eye);

    /// <summary>Finds out where it is seen from there.</summary>
    public virtual void Measure(ShooterEye eye) => Bounds = BoundsFrom(eye);
    public abstract void DrawShadow(SKCanvas canvas, ShooterEye eye, TheatreAir air);
    public abstract void Draw(SKCanvas canvas, ShooterEye eye, TheatreAir air);

    public bool IsBehind(TheatreThing other, ShooterEye eye)
    {
        const float touch = 0.01f;
        if (At.Y >= other.Top - touch) return eye.At.Y < At.Y;
        if (other.At.Y >= Top - touch) return eye.At.Y > other.At.Y;
        if (Parted(this, other, eye) is { } mine) return mine;
        if (Parted(other, this, eye) is { } others) return !others;
        return eye.Depth(At) > eye.Depth(other.At);
    }

    /// <summary>Whether a side of the one parts both, and if so, whether the one lies behind.</summary>
    static bool? Parted(TheatreThing one, TheatreThing other, ShooterEye eye)
    {
        var foot = one.Foot;
        if (foot.Length < 3) return null;
        for (var i = 0; i < foot.Length; i++)
        {
            var side = foot[(i + 1) % foot.Length] - foot[i];
            var outward = new Vector2(side.Y, -side.X);
            var isBeyond = true;
            foreach (var point in other.Foot)
                if (Vector2.Dot(point - foot[i], outward) <= -0.02f) isBeyond = false;
            if (isBeyond) return Vector2.Dot(new Vector2(eye.At.X, eye.At.Z) - foot[i], outward) > 0;
        }
        return null;
    }
}

/// <summary>A drawing that stands upright like a cardboard figure, always turned to the camera.</summary>
public sealed class TheatreStandee : TheatreThing
{
    /// <summary>Of a drawing for one unit.</summary>
    public const float PerUnit = 250;

    readonly Picture picture;
    readonly float size;
    readonly Vector2[] foot;

    public TheatreStandee(Picture picture, Vector3 at, float size) => (this.picture, At, this.size, foot) = (picture, at, size, [new(at.X, at.Z)]);

    public override Vector2[] Foot => foot;
    public override float Top => At.Y - picture.ViewBox.Top / PerUnit * size;

    public override SKRect BoundsFrom(ShooterEye eye)
    {
        var (place, scale) = (eye.Project(At), eye.Scale(At) / PerUnit * size);
        var box = picture.ViewBox;
        return new SKRect(place.X + box.Left * scale, place.Y + box.Top * scale, place.X + box.Right * scale, place.Y + box.Bottom * scale);
    }

    public override void DrawShadow(SKCanvas canvas, ShooterEye eye, TheatreAir air) =>
        TheatreArt.Lay(canvas, eye, "shooter/soft", At, picture.ViewBox.Width / PerUnit * size * 0.5f, picture.ViewBox.Width / PerUnit * size * 0.3f);

    public override void Draw(SKCanvas canvas, ShooterEye eye, TheatreAir air) =>
        TheatreArt.Put(canvas, picture, eye.Project(At), eye.Scale(At) / PerUnit * size, 0, air.Paint(eye.Depth(At)));
}
