using SkiaSharp;

namespace TinAndThread;

/// <summary>In which order things are drawn: each after all that it hides; what isn't seen doesn't come at all.</summary>
public sealed class TheatreOrder
{
    readonly List<TheatreThing> things = [], seen = [];
    readonly HashSet<TheatreThing> placed = [];

    public IReadOnlyList<TheatreThing> Seen => seen;

    public void Sort(IEnumerable<TheatreThing> still, IEnumerable<TheatreThing> moving, ShooterEye eye)
    {
        var screen = SKRect.Create(eye.Screen);
        things.Clear();
        things.AddRange(still);
        things.AddRange(moving);
        seen.Clear();
        placed.Clear();
        foreach (var thing in things)
        {
            thing.Measure(eye);
            if (!thing.Bounds.IntersectsWith(screen) || eye.Depth(thing.At) < 1) placed.Add(thing);
        }
        foreach (var thing in things) Place(thing, eye);
    }

    void Place(TheatreThing thing, ShooterEye eye)
    {
        if (!placed.Add(thing)) return;
        foreach (var other in things)
            if (!placed.Contains(other) && other.Bounds.IntersectsWith(thing.Bounds) && other.IsBehind(thing, eye)) Place(other, eye);
        seen.Add(thing);
    }
}
