using System.Diagnostics;
using SkiaSharp;

namespace StageBench;

/// <summary>How long frames took and what they allocated.</summary>
sealed class Times(int frames)
{
    readonly double[] whole = new double[frames], steps = new double[frames];
    long bytes;
    int count;

    public void Measure(Action step, Action<SKCanvas> draw, Target target)
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        step();
        steps[count] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        draw(target.Begin());
        target.Show();
        whole[count++] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
    }

    public override string ToString() =>
        $"{At(whole, 0.5),7:N1} ms{At(whole, 0.95),7:N1} ms{At(steps, 0.5),9:N2} ms{bytes / (double)count / 1024,10:N1} KB";

    static double At(double[] times, double part) => times.Order().ElementAt((int)(times.Length * part));
}
