using System.Diagnostics;
using TinAndThread.Gallery;

namespace StageBench;

/// <summary>How long a returning player waits for the home page: for its pictures alone, and for all that a resting page no longer does.</summary>
static class HomeArt
{
    public static void Measure(Target target, World world)
    {
        world.Screen.Resize(1920, 1080);
        new HomePage().Open();
        var frames = new List<double>();
        while (frames.Count < 240) frames.Add(Frame(target, world));
        var resting = frames.TakeLast(60).Average();
        var slow = frames.Sum(frame => Math.Max(0, frame - resting));
        Console.WriteLine($"Home page at {world.Screen.Width} x {world.Screen.Height}: {Pictures.Waited.TotalMilliseconds:0} ms for its pictures, {slow:0} ms in all until it rests");
    }

    static double Frame(Target target, World world)
    {
        var start = Stopwatch.GetTimestamp();
        world.Assets.AwaitFiles();
        world.Step(1 / 60.0);
        world.Draw(target.Begin());
        target.Show();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
