namespace TinAndThread.Gallery;

/// <summary>Shows a page in the shapes of common screens and in all languages, and reads its texts in each.</summary>
static class WidgetVisit
{
    /// <summary>All at one scale, so that pictures are painted once: as 2560 x 1080, 960 x 600, 1024 x 768 and 1280 x 720 show it.</summary>
    static readonly (string Name, int Width, int Height)[] shapes = [("wide", 1707, 720), ("tall", 1280, 800), ("square", 1280, 960), ("", 1280, 720)];

    /// <summary>Several pictures of one place end with such words: "question-fr", "question-tall".</summary>
    public static bool IsShape(string word) => word == "fr" || Array.Exists(shapes, shape => shape.Name == word);

    /// <summary>Each picture begins with <paramref name="what"/>; without it the last shape is left to the page's own picture.</summary>
    public static void EveryShape(this GalleryVisit visit, string what = "")
    {
        if (!visit.IsTest)
        {
            visit.Settle();
            visit.Picture(what == "" ? shapes[0].Name : what);
            return;
        }
        foreach (var (name, width, height) in shapes)
        {
            visit.Host.World.Screen.Resize(width, height);
            visit.Settle();
            visit.Keep(Name(what, name));
        }
    }

    /// <summary>French, then English in all shapes. What does not follow the language by itself is shown anew for each.</summary>
    public static void InBothLanguages(this GalleryVisit visit, string what = "", Action? show = null)
    {
        if (visit.IsTest) visit.InFrench(what, show);
        TextProvider.GetInstance()!.SetLang("en");
        show?.Invoke();
        visit.EveryShape(what);
    }

    static void InFrench(this GalleryVisit visit, string what, Action? show)
    {
        TextProvider.GetInstance()!.SetLang("fr");
        show?.Invoke();
        visit.Settle();
        visit.Keep(Name(what, "fr"));
        foreach (var (name, width, height) in shapes)
        {
            visit.Host.World.Screen.Resize(width, height);
            visit.Host.Run(3);
            visit.ReadTexts(Name(what, "fr-" + name));
        }
    }

    /// <summary>Runs until the screen that was asked for is open and has appeared.</summary>
    public static void SettleScreen(this GalleryVisit visit)
    {
        visit.Host.Run(30);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(1.5f);
    }

    /// <summary>Waits as <see cref="HeadlessHost.Until"/> does, and hears out the toys who explain what is new.</summary>
    public static void Await(this GalleryVisit visit, Func<bool> condition, string what, int frames = HeadlessHost.Patience) => visit.Host.Until(() =>
    {
        if (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull() is { } toys && toys.IsDialogRunning()) toys.OnPointerClick();
        return condition();
    }, what, frames);

    static void Keep(this GalleryVisit visit, string name)
    {
        if (name != "") visit.Picture(name);
        else visit.ReadTexts(name);
    }

    static string Name(string what, string shape) => string.Join('-', new[] { what, shape }.Where(word => word != ""));
}
