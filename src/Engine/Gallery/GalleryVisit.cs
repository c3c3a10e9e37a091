using SkiaSharp;

namespace Engine;

/// <summary>One headless visit of a page: as a test, which leaves its pictures, or only to get where one of them is taken.</summary>
public sealed class GalleryVisit
{
    readonly GalleryPage page;
    readonly string pictureFolder;
    readonly Func<string, bool>? isThere;
    (long Frame, string Picture) last = (-1, "");

    GalleryVisit(HeadlessHost host, GalleryPage page, string pictureFolder, Func<string, bool>? isThere = null) =>
        (Host, this.page, this.pictureFolder, this.isThere) = (host, page, pictureFolder, isThere);

    public HeadlessHost Host { get; }

    /// <summary>Otherwise nothing is painted or read, and each place is passed once, in one language and one shape.</summary>
    public bool IsTest => isThere is null;

    /// <summary>Opens the page in a world of its own, plays it and gives back what went wrong.</summary>
    public static IReadOnlyList<string> Run(GalleryPage page, World world, string pictureFolder)
    {
        using var host = new HeadlessHost(world, 1280, 720);
        new GalleryVisit(host, page, pictureFolder).Play();
        return [.. world.Log.Errors];
    }

    /// <summary>Plays the page up to the first picture for which <paramref name="isThere"/> holds. From there the game can go on.</summary>
    /// <returns>The picture's name; none past the last one, where the game ends.</returns>
    public static string? Go(GalleryPage page, World world, Func<string, bool> isThere)
    {
        string? found = null;
        try { new GalleryVisit(new HeadlessHost(world), page, "", isThere).Play(); }
        catch (ArrivedException arrived) { found = arrived.Picture; }
        finally
        {
            if (found is null) world.Quit();
        }
        return found;
    }

    void Play()
    {
        page.Open();
        page.Play(this);
        Picture();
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
        if (!IsTest) return;
        foreach (var fault in TextCheck.Run(Host)) Log.Error($"{fault} ({where}).");
    }

    public void Picture(string name = "")
    {
        if (!IsTest)
        {
            Pass(name);
            return;
        }
        Host.SavePicture(PathOf(name));
        if (page.IsReadable) ReadTexts(name);
    }

    /// <summary>Frames of a motion side by side in one picture, from now on, to judge it without a window.</summary>
    public void Strip(string name, float seconds, int frames = 8)
    {
        if (!IsTest)
        {
            Pass(name);
            Host.RunSeconds(seconds);
            last.Frame = Host.World.Clock.Frame;
            return;
        }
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

    /// <summary>What a page shows at its end is often what it showed last: that is no other place.</summary>
    void Pass(string picture)
    {
        var now = Host.World.Clock.Frame;
        if (now == last.Frame && (picture == "" || picture == last.Picture)) return;
        last = (now, picture);
        if (isThere!(picture)) throw new ArrivedException(picture);
    }

    string PathOf(string name) => Path.Combine(pictureFolder, page.Name + (name == "" ? "" : "-" + name) + ".png");

    /// <summary>Ends a page's play from within.</summary>
    sealed class ArrivedException(string picture) : Exception
    {
        public string Picture => picture;
    }
}
