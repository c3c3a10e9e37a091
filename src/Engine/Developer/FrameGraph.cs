/*
 * Keeps the lengths of recent frames and shows them as bars and as text. DeveloperViews calls Note
 * in each of its frames, even while the graph is hidden, and before Describe, whose Average would
 * throw on an empty queue.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A bar for each of the last frames, as high as it was long, over lines at 60 and 30 frames a second.</summary>
sealed class FrameGraph : Graphic
{
    const int Shown = 300;
    /// <summary>
    /// A frame of 1/60 second is 150 pixels high, one of 1/30 second 300.
    /// </summary>
    const float PixelsPerSecond = 9000;

    readonly Queue<double> frames = new();
    readonly SKPaint paint = new();
    double last;

    public void Note(double now)
    {
        if (frames.Count == Shown) frames.Dequeue();
        frames.Enqueue(now - last);
        last = now;
    }

    public IEnumerable<string> Describe() =>
    [
        $"{1 / frames.Average():0} frames a second, the longest {frames.Max() * 1000:0} ms",
        $"{Environment.WorkingSet / 1e6:0} MB of memory, {GC.GetTotalMemory(false) / 1e6:0} MB of them objects",
    ];

    protected internal override void Draw(SKCanvas canvas)
    {
        var (x, width) = (0f, Rect.Width / Shown);
        foreach (var seconds in frames)
        {
            // The colours part at 20 ms: 16.7 ms gets Note, 33 ms Gold.
            paint.Color = seconds < 1 / 50.0 ? Palette.Note : Palette.Gold;
            canvas.DrawRect(x, Rect.Height - (float)seconds * PixelsPerSecond, width - 1, (float)seconds * PixelsPerSecond, paint);
            x += width;
        }
        paint.Color = SKColors.White;
        foreach (var rate in new[] { 60f, 30f }) canvas.DrawRect(0, Rect.Height - PixelsPerSecond / rate, Rect.Width, 1, paint);
    }
}
