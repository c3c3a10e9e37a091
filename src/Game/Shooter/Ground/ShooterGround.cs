using System.Numerics;

namespace TinAndThread;

/// <summary>What a ray has met, and where.</summary>
public readonly record struct GroundHit(GroundShape Shape, Vector3 At, float Part);

/// <summary>The space of a level: what stands in it, what rays and thrown things meet, and who enters where.</summary>
public sealed class ShooterGround
{
    readonly List<GroundShape> shapes = [];
    readonly List<GroundTrigger> triggers = [];

    public IReadOnlyList<GroundShape> Shapes => shapes;

    public T Add<T>(T shape) where T : GroundShape
    {
        shapes.Add(shape);
        return shape;
    }

    public void Remove(GroundShape shape)
    {
        shapes.Remove(shape);
        foreach (var trigger in triggers) trigger.Forget(shape);
    }

    public GroundTrigger Add(GroundTrigger trigger)
    {
        triggers.Add(trigger);
        return trigger;
    }

    public void Remove(GroundTrigger trigger) => triggers.Remove(trigger);

    /// <summary>The first thing that a ray meets, or a ball of that radius, also one in which it starts.</summary>
    /// <param name="passes">What it goes through: whoever casts it, for one.</param>
    public GroundHit? Cast(Vector3 from, Vector3 to, GroundLayers layers, float radius = 0, Func<GroundShape, bool>? passes = null)
    {
        var way = to - from;
        var (first, part) = ((GroundShape?)null, 1f);
        foreach (var shape in shapes)
        {
            if ((shape.Layer & layers) == 0 || shape.Along(from, way, radius) is not { } met || met.Out < 0 || met.In > part || passes?.Invoke(shape) == true) continue;
            (first, part) = (shape, MathF.Max(0, met.In));
        }
        return first is null ? null : new GroundHit(first, from + way * part, part);
    }

    /// <summary>Where somebody ends who wants to go there: along the boxes, and beside whoever stands.</summary>
    public Vector2 Slide(GroundCapsule who, Vector2 to)
    {
        // Twice, because stepping out of one box may lead into the next.
        for (var round = 0; round < 2; round++)
            foreach (var shape in shapes)
                if (shape is GroundBox box && box.Bottom < who.Bottom + who.High && box.Top > who.Bottom + 0.1f) to += box.PushOut(to, who.Radius);
        return to;
    }

    /// <summary>Tells the triggers who has come and who has gone since the last step.</summary>
    public void Step()
    {
        foreach (var trigger in triggers.ToArray()) trigger.Step(shapes);
    }
}

/// <summary>A place that notices who enters and leaves it.</summary>
public sealed class GroundTrigger(GroundShape place, GroundLayers layers)
{
    readonly HashSet<GroundShape> inside = [];

    public event Action<GroundShape>? Entered, Left;

    public IReadOnlyCollection<GroundShape> Inside => inside;

    internal void Step(IReadOnlyList<GroundShape> shapes)
    {
        for (var i = 0; i < shapes.Count; i++)
        {
            if ((shapes[i].Layer & layers) == 0 || shapes[i] is not GroundCapsule body) continue;
            var isIn = place.Touches(new Vector3(body.At.X, body.Bottom + body.High / 2, body.At.Y), body.Radius);
            if (isIn && inside.Add(body)) Entered?.Invoke(body);
            else if (!isIn && inside.Remove(body)) Left?.Invoke(body);
        }
    }

    internal void Forget(GroundShape shape)
    {
        if (inside.Remove(shape)) Left?.Invoke(shape);
    }
}
