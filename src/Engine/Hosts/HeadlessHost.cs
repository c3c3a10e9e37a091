using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Runs a game without a window, as fast as the processor allows: frame by frame, with taps that go the way of real ones,
/// and with a picture of any moment.
/// </summary>
public sealed class HeadlessHost : IDisposable
{
    /// <summary>A wait longer than this many frames is a game that hangs.</summary>
    public const int Patience = 60 * 120;
    public const float FrameTime = 1 / 60f;

    SKSurface? surface;

    public HeadlessHost(World? world = null, int width = 1280, int height = 720)
    {
        World = world ?? new World();
        World.Enter();
        World.Screen.Resize(width, height);
    }

    public World World { get; }

    public void Run(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            World.Assets.AwaitFiles();
            World.Step(FrameTime);
        }
    }

    public void RunSeconds(float seconds) => Run((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Runs until the condition holds. One that never does is an error that names what was waited for.</summary>
    public void Until(Func<bool> condition, string what, int frames = Patience)
    {
        for (var i = 0; i < frames; i++)
        {
            if (condition()) return;
            Run();
        }
        throw new TimeoutException($"After {frames} frames still not: {what}. Last log lines:\n"
            + string.Join('\n', World.Log.Lines.TakeLast(12).Select(line => $"{line.Frame} {line.Level}: {line.Text}")));
    }

    /// <summary>Presses and releases at a place in pixels, then lets the game answer.</summary>
    public void Tap(Vector2 at)
    {
        World.Input.Press(Input.Mouse, at);
        World.Input.Release(Input.Mouse, at);
        Run(3);
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        World.Input.Press(Input.Mouse, from);
        for (var i = 1; i <= frames; i++)
        {
            World.Input.Move(Input.Mouse, Vector2.Lerp(from, to, i / (float)frames));
            Run();
        }
        World.Input.Release(Input.Mouse, to);
        Run(2);
    }

    public void Press(Key key)
    {
        World.Input.Press(key);
        Run(2);
    }

    public SKImage Picture()
    {
        var info = new SKImageInfo(World.Screen.Width, World.Screen.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (surface?.Canvas.DeviceClipBounds.Size != info.Size)
        {
            surface?.Dispose();
            surface = SKSurface.Create(info);
        }
        surface.Canvas.Clear(SKColors.Black);
        World.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    public void SavePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var image = Picture();
        using var png = QuickPng.Of(image)!;
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    public void Dispose()
    {
        surface?.Dispose();
        World.Quit();
    }
}
