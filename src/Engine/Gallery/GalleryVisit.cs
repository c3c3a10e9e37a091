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

    public void Picture(string name = "") =>
        Host.SavePicture(Path.Combine(pictureFolder, page.Name + (name == "" ? "" : "-" + name) + ".png"));
}
