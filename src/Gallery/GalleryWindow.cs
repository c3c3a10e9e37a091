using System.Reflection.Metadata;
using TinAndThread.Gallery;

[assembly: MetadataUpdateHandler(typeof(GalleryWindow))]

namespace TinAndThread.Gallery;

/// <summary>
/// Lets a developer visit every place where a page takes a picture, and go on by hand from there: the left and right arrow turn the pages,
/// Page Up and Page Down the pictures of one. What he saves meanwhile, code or content, shows in the same place.
/// </summary>
public sealed class GalleryWindow
{
    /// <summary>Frames from a change to the next visit: editors save in several steps.</summary>
    const int Rest = 6;

    /// <summary>Set on other threads.</summary>
    static volatile bool hasChanged;

    readonly WindowHost window;
    readonly Func<World> begin;
    readonly FileSystemWatcher watcher = new(Content.Shipped) { IncludeSubdirectories = true, Filters = { "*.json", "*.svg", "*.xml" } };

    /// <summary>A page and its picture: "Shop-question". The page alone means the first one.</summary>
    string place;

    /// <summary>The pictures of the page, up to the one that is shown.</summary>
    List<string> passed = [];
    int rest = 1;

    /// <param name="begin">Makes a game. Each visit has its own, so what one page has changed is nothing to the next.</param>
    public GalleryWindow(WindowHost window, Func<World> begin, string? place = null)
    {
        (this.window, this.begin) = (window, begin);
        this.place = Bookmark.Read() is { } last && PageOf(last) is not null ? last : place ?? AllPages.First().Name;
        watcher.Changed += NoteChange;
        watcher.Created += NoteChange;
        watcher.Deleted += NoteChange;
        // Some editors write a new file and give it the old name.
        watcher.Renamed += NoteChange;
        watcher.EnableRaisingEvents = true;
        window.FrameEnded += Look;
        Look();
    }

    public static IEnumerable<GalleryPage> AllPages => GalleryPage.In(typeof(GalleryWindow).Assembly);

    public static GalleryPage? PageOf(string place) => AllPages.FirstOrDefault(page => page.Name.Equals(place.Split('-')[0], StringComparison.OrdinalIgnoreCase));

    /// <summary>The runtime calls this when it has taken over changed code.</summary>
    internal static void UpdateApplication(Type[]? _) => hasChanged = true;

    static void NoteChange(object _, FileSystemEventArgs change) => hasChanged = true;

    void Look()
    {
        try
        {
            if (hasChanged) (hasChanged, rest) = (false, Rest);
            else if (rest == 0) Turn();
            else if (--rest == 0) Renew();
        }
        catch (Exception fault)
        {
            // Whoever edits makes mistakes. Until they are mended the last picture stays.
            window.World.Enter();
            Log.Error(fault, place);
        }
    }

    void Renew()
    {
        Content.ReadAnew();
        Visit(place);
    }

    void Turn()
    {
        var input = window.World.Input;
        if (input.IsPressed(Key.PageDown)) Go(name => !passed.Contains(name));
        else if (input.IsPressed(Key.PageUp) && passed is [.., var last, _]) Go(name => name == last);
        // Whoever types moves the cursor, not the pages.
        else if (!input.WantsText && input.IsPressed(Key.Right)) Visit(Neighbour(1));
        else if (!input.WantsText && input.IsPressed(Key.Left)) Visit(Neighbour(-1));
    }

    string Neighbour(int step)
    {
        string[] pages = [.. AllPages.Select(page => page.Name)];
        return pages[(Array.IndexOf(pages, PageOf(place)!.Name) + step + pages.Length) % pages.Length];
    }

    void Visit(string wanted)
    {
        place = wanted;
        Bookmark.Write(place);
        var picture = wanted.Split('-', 2).ElementAtOrDefault(1);
        if (Go(name => picture is null || name.Equals(picture, StringComparison.OrdinalIgnoreCase))) return;
        var last = wanted.LastIndexOf('-');
        if (WidgetVisit.IsShape(wanted[(last + 1)..]))
        {
            Visit(wanted[..last]);
            return;
        }
        Log.Warning($"There is no picture {wanted}, only {string.Join(", ", passed)}.");
        Go(static _ => true);
    }

    /// <summary>False when the page takes no such picture: then the last one stays.</summary>
    bool Go(Func<string, bool> isWanted)
    {
        var (page, world, names) = (PageOf(place)!, begin(), new List<string>());
        var picture = GalleryVisit.Go(page, world, name =>
        {
            names.Add(name);
            return isWanted(name);
        });
        passed = names;
        if (picture is null)
        {
            window.World.Enter();
            return false;
        }
        place = $"{page.Name}-{picture}";
        window.Show(world);
        Log.Info($"Gallery: {place.TrimEnd('-')}");
        Bookmark.Write(place);
        return true;
    }
}
