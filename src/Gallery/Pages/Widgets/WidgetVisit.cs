using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Shows a page in the shapes of common screens and in the second language, and finds texts that do not fit.</summary>
static class WidgetVisit
{
    static readonly (string Name, int Width, int Height)[] shapes = [("wide", 1680, 720), ("square", 960, 720), ("", 1280, 720)];

    public static void EveryShape(this GalleryVisit visit)
    {
        foreach (var (name, width, height) in shapes)
        {
            visit.Host.World.Screen.Resize(width, height);
            visit.Settle();
            CheckTexts(name);
            if (name != "") visit.Picture(name);
        }
    }

    /// <summary>All shapes in English, the last one in French too.</summary>
    public static void InBothLanguages(this GalleryVisit visit)
    {
        TextProvider.GetInstance()!.SetLang("fr");
        visit.Settle();
        CheckTexts("fr");
        visit.Picture("fr");
        TextProvider.GetInstance()!.SetLang("en");
        visit.EveryShape();
    }

    /// <summary>In one line, as small as it may become.</summary>
    static bool IsTooWide(Label label)
    {
        var smallest = label.SmallestSize > 0 ? Math.Min(1, label.SmallestSize / label.Style.Size) : 1;
        return !label.Wraps && label.Rect.Width > 0 && Layout.PreferredSize(label.Rect, 0) * smallest > label.Rect.Width + 2 && label.Get<LayoutElement>() is null;
    }

    static void CheckTexts(string where)
    {
        foreach (var label in World.Current.Scenes.All<Label>())
            if (label.Object.IsActiveInTree && (label.IsCut || IsTooWide(label))) Log.Error($"\"{label.PlainText}\" is cut ({where}).");
    }
}
