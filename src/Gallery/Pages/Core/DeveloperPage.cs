/*
 * Opens the content of the widgets page and adds the developer views, unless an object named
 * Developer is there already. Play writes a log line before it presses the keys, so that the log
 * has something to show in its picture.
 */
namespace TinAndThread.Gallery;

/// <summary>The views that --developer puts on keys, over a few widgets.</summary>
public sealed class DeveloperPage : GalleryPage
{
    public override bool IsReadable => false;

    public override void Open()
    {
        new WidgetsPage().Open();
        if (World.Current.Scenes.Find("Developer") is null) DeveloperViews.Place();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        Log.Info("A line for the log");
        foreach (var (key, name) in new[] { (Key.F1, "objects"), (Key.F2, "frames"), (Key.F3, "log") })
        {
            visit.Host.Press(key);
            visit.Host.Run(3);
            visit.Picture(name);
        }
        visit.Host.Press(Key.F3);
    }
}
