using System.Diagnostics;
using SkiaSharp;

namespace StageBench;

/// <summary>How long frames took, how busy all cores were with them, and what they allocated. The second counts where others use the machine too.</summary>
sealed class Times(int frames)
{
    readonly double[] whole = new double[frames], steps = new double[frames];
    TimeSpan busy;
    long bytes;
    int count;

    public void Measure(Action step, Action<SKCanvas> draw, Target target)
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var before = Environment.CpuUsage.TotalTime;
        var start = Stopwatch.GetTimestamp();
        step();
        steps[count] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        draw(target.Begin());
        target.Show();
        whole[count++] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        busy += Environment.CpuUsage.TotalTime - before;
        bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
    }

    public override string ToString() =>
        $"{At(whole, 0.5),7:N1} ms{At(whole, 0.95),7:N1} ms{busy.TotalMilliseconds / count,9:N1} ms{At(steps, 0.5),9:N2} ms{bytes / (double)count / 1024,10:N1} KB";

    static double At(double[] times, double part) => times.Order().ElementAt((int)(times.Length * part));
}
