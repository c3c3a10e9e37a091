using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The air and the light of a place: what is far away takes the colour of the haze, and shadows fall one way.</summary>
/// <param name="From">Depth where the haze begins.</param>
/// <param name="To">Depth where it has its full strength.</param>
/// <param name="Falls">Where the shadow of something one unit high ends, on the floor.</param>
public sealed record TheatreAir(SKColor Sky, SKColor Haze, float From, float To, float Most, Vector3 Falls)
{
    const int Steps = 12;

    readonly ConcurrentDictionary<(int, int), SKPaint> paints = [];

    /// <param name="light">1 = as drawn; sides that lie in the shade have less.</param>
    public SKPaint Paint(float depth, float light = 1)
    {
        var key = (StepAt(depth), (int)MathF.Round(light * 20));
        if (paints.TryGetValue(key, out var known)) return known;
        var haze = key.Item1 / (float)Steps * Most;
        float Keep(float cool) => (1 - haze) * (1 - (1 - light) * cool);
        return paints[key] = new SKPaint
        {
            IsAntialias = true,
            ColorFilter = key == (0, 20) ? null : SKColorFilter.CreateColorMatrix([
                Keep(1), 0, 0, 0, Haze.Red / 255f * haze, 0, Keep(1.1f), 0, 0, Haze.Green / 255f * haze, 0, 0, Keep(0.7f), 0, Haze.Blue / 255f * haze, 0, 0, 0, 1, 0]),
        };
    }

    int StepAt(float depth) => (int)MathF.Round(Math.Clamp((depth - From) / (To - From), 0, 1) * Steps);
}
