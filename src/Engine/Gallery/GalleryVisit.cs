using SkiaSharp;

namespace Engine;

/// <summary>One headless visit of a page, with its pictures.</summary>
public sealed class GalleryVisit
{
    readonly GalleryPage page;
    readonly string pictureFolder;

    GalleryVisit(HeadlessHost host, GalleryPage page, string pictureFolder) =>
        (Host, this.page, this.pictureFolder) = (host, page, pictureFolder);

    public HeadlessHost Host { get; }

    /// <summary>Opens the page in a world of its own, plays it and gives back what went wrong.</summary>
    public static IReadOnlyList<string> Run(GalleryPage page, World world, string pictureFolder)
    {
        using var host = new HeadlessHost(world, 1280, 720);
        var visit = new GalleryVisit(host, page, pictureFolder);
        page.Open();
        page.Play(visit);
        visit.Picture();
        return [.. world.Log.Errors];
    }

    /// <summary>Runs until all loads are done and appearing has ended.</summary>
    public void Settle()
    {
        Host.Run(2);
        Host.Until(() => Host.World.Assets.IsIdle, "all assets loaded");
        Host.RunSeconds(0.6f);
    }

    /// <summary>Names every text that can't be read as the window stands, as a fault of this page.</summary>
    public void ReadTexts(string where)
    {
        foreach (var fault in TextCheck.Run(Host)) Log.Error($"{fault} ({where}).");
    }

    public void Picture(string name = "")
    {
        Host.SavePicture(PathOf(name));
        if (page.IsReadable) ReadTexts(name);
    }

    /// <summary>Frames of a motion side by side in one picture, from now on, to judge it without a window.</summary>
    public void Strip(string name, float seconds, int frames = 8)
    {
        var (width, height) = (Host.World.Screen.Width, Host.World.Screen.Height);
        using var strip = SKSurface.Create(new SKImageInfo(width * frames, height));
        for (var i = 0; i < frames; i++)
        {
            using var frame = Host.Picture();
            strip.Canvas.DrawImage(frame, i * width, 0, SKSamplingOptions.Default);
            if (i < frames - 1) Host.RunSeconds(seconds / (frames - 1));
        }
        using var image = strip.Snapshot();
        using var png = QuickPng.Of(image)!;
        SafeFile.Write(PathOf(name), png.AsSpan());
    }

    string PathOf(string name) => Path.Combine(pictureFolder, page.Name + (name == "" ? "" : "-" + name) + ".png");
}
