namespace TinAndThread.Gallery;

/// <summary>Lets a developer walk through the pages: right and left arrow, or a page named at the start.</summary>
public sealed class GalleryWindow
{
    readonly World world;
    readonly GalleryPage[] pages = [.. AllPages];
    int current;

    public GalleryWindow(World world, string? first = null)
    {
        this.world = world;
        current = Math.Max(0, Array.FindIndex(pages, page => page.Name.Equals(first, StringComparison.OrdinalIgnoreCase)));
        world.Every(FramePhase.Input, Turn);
        Show();
    }

    public static IEnumerable<GalleryPage> AllPages => GalleryPage.In(typeof(GalleryWindow).Assembly);

    void Turn()
    {
        // Whoever types moves the cursor, not the pages.
        if (world.Input.WantsText) return;
        var step = world.Input.IsPressed(Key.Right) ? 1 : world.Input.IsPressed(Key.Left) ? -1 : 0;
        if (step == 0) return;
        current = (current + step + pages.Length) % pages.Length;
        Show();
    }

    void Show()
    {
        world.Scenes.OpenEmpty();
        if (pages.Length == 0) return;
        Log.Info($"Gallery page {current + 1} of {pages.Length}: {pages[current].Name}");
        pages[current].Open();
    }
}
