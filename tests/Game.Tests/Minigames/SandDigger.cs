/*
 * Turns a text of strokes into mouse input on the sand table. Dig splits the text and either lets
 * time pass or hands the points to Stroke, which presses, moves at finger speed and releases.
 * After each of these inputs the host runs once, so that the game sees it before the next.
 */
using System.Globalization;
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>Plays the sand table with a finger of its own.</summary>
sealed class SandDigger(HeadlessHost host, SandGameManager game)
{
    /// <summary>
    /// In table units per second of simulated time.
    /// </summary>
    const float FingerSpeed = 5;

    /// <summary>Strokes apart by ";", points as x,y in units; "wait2" waits two seconds.</summary>
    public void Dig(string way)
    {
        foreach (var stroke in way.Split(';', StringSplitOptions.TrimEntries))
            if (stroke.StartsWith("wait")) host.RunSeconds(float.Parse(stroke[4..], CultureInfo.InvariantCulture));
            else Stroke([.. stroke.Split(' ').Select(Point)]);
    }

    void Stroke(Vector2[] points)
    {
        var input = host.World.Input;
        input.Press(Input.Mouse, game.Table.ToWindow(points[0]));
        host.Run();
        for (var i = 1; i < points.Length; i++)
        {
            // A way of 1 unit takes 0.2 seconds, rounded up to whole frames so that the last step
            // lands exactly on the point. Two equal points give no frames, and the division below
            // is not reached.
            var frames = (int)MathF.Ceiling((points[i] - points[i - 1]).Length() / FingerSpeed / HeadlessHost.FrameTime);
            for (var frame = 1; frame <= frames; frame++)
            {
                input.Move(Input.Mouse, game.Table.ToWindow(Vector2.Lerp(points[i - 1], points[i], frame / (float)frames)));
                host.Run();
            }
        }
        input.Release(Input.Mouse, game.Table.ToWindow(points[^1]));
        host.Run();
    }

    /// <summary>
    /// "1.6,-0.9" becomes (1.6, -0.9). The invariant culture keeps the point a decimal sign on
    /// machines that write a comma.
    /// </summary>
    static Vector2 Point(string text)
    {
        var numbers = text.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return new(numbers[0], numbers[1]);
    }
}
