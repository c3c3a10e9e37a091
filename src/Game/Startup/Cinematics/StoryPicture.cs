using SkiaSharp;

namespace TinAndThread;

/// <summary>A picture out of the last film, with the player's own toys in it. He may keep it.</summary>
public static class StoryPicture
{
    static readonly GameLocal<SKImage?> taken = new(() => null);

    public static SKImage? Current => taken.Value;

    /// <summary>What is on the screen now, without what lies over the film.</summary>
    public static void Take(params SceneObject[] hidden)
    {
        var world = World.Current;
        using var surface = SKSurface.Create(new SKImageInfo(world.Screen.Width, world.Screen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (surface is null) return;
        var shown = Array.FindAll(hidden, thing => thing.IsActive);
        foreach (var thing in shown) thing.IsActive = false;
        surface.Canvas.Clear(SKColors.Black);
        world.Draw(surface.Canvas);
        foreach (var thing in shown) thing.IsActive = true;
        taken.Value = surface.Snapshot();
    }

    /// <summary>Where it lies among the player's own pictures; none when it couldn't be written.</summary>
    public static string? Keep()
    {
        if (taken.Value is not { } picture) return null;
        var path = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Tin & Thread.png");
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
            SafeFile.Write(path, png.AsSpan());
            return path;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture cannot be kept: {fault.Message}");
            return null;
        }
    }
}
