using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Shows a page in the shapes of common screens and in the second language, and finds texts that do not fit.</summary>
static class WidgetVisit
{
    /// <summary>Pixels that are left to rounding.</summary>
    const float Tolerance = 3;

    static readonly (string Name, int Width, int Height)[] shapes = [("wide", 1680, 720), ("square", 960, 720), ("", 1280, 720)];

    /// <summary>Each picture begins with <paramref name="what"/>; without it the last shape is left to the page's own picture.</summary>
    public static void EveryShape(this GalleryVisit visit, string what = "")
    {
        foreach (var (name, width, height) in shapes)
        {
            visit.Host.World.Screen.Resize(width, height);
            visit.Settle();
            visit.Check(what, name);
        }
    }

    /// <summary>French, then English in all shapes. What does not follow the language by itself is shown anew for each.</summary>
    public static void InBothLanguages(this GalleryVisit visit, string what = "", Action? show = null)
    {
        TextProvider.GetInstance()!.SetLang("fr");
        show?.Invoke();
        visit.Settle();
        visit.Check(what, "fr");
        TextProvider.GetInstance()!.SetLang("en");
        show?.Invoke();
        visit.EveryShape(what);
    }

    static void Check(this GalleryVisit visit, string what, string shape)
    {
        var name = string.Join('-', new[] { what, shape }.Where(word => word != ""));
        if (name != "") visit.Picture(name);
        Label[] labels = [.. World.Current.Scenes.All<Label>().Where(label => label.Object.IsActiveInTree && label.PlainText != "" && !IsScrolledAway(label))];
        foreach (var label in labels)
            if (label.IsCut || IsTooWide(label)) Log.Error($"\"{label.PlainText}\" is cut ({name}).");
        for (var i = 0; i < labels.Length; i++)
            for (var other = i + 1; other < labels.Length; other++)
                if (labels[i].Object.GetInParents<Canvas>() == labels[other].Object.GetInParents<Canvas>() && Touch(labels[i], labels[other]))
                    Log.Error($"\"{labels[i].PlainText}\" lies on \"{labels[other].PlainText}\" ({name}).");
        var screen = visit.Host.World.Screen;
        var window = SKRect.Create(-Tolerance, -Tolerance, screen.Width + 2 * Tolerance, screen.Height + 2 * Tolerance);
        foreach (var label in labels)
            if (!window.Contains(Ink(label))) Log.Error($"\"{label.PlainText}\" leaves the screen ({name}).");
    }

    static bool IsScrolledAway(Label label) =>
        (label.Object.GetInParents<ScrollView>()?.Rect ?? label.Object.GetInParents<CarouselView>()?.Transform as RectTransform) is { } view && !WindowArea(view, view.Area).Contains(Ink(label));

    static bool Touch(Label one, Label other)
    {
        var shared = SKRect.Intersect(Ink(one), Ink(other));
        return shared.Width > Tolerance && shared.Height > Tolerance;
    }

    /// <summary>What a text covers of its rectangle, in pixels of the window.</summary>
    static SKRect Ink(Label label)
    {
        var room = label.Rect.Size;
        var text = Vector2.Min(room, new Vector2(Layout.PreferredSize(label.Rect, 0), Layout.PreferredSize(label.Rect, 1)));
        var at = (room - text) * label.Align.Fraction();
        return WindowArea(label.Rect, SKRect.Create(at.X, at.Y, text.X, text.Y));
    }

    static SKRect WindowArea(RectTransform rect, SKRect area)
    {
        Vector2 from = rect.ToWorld(new(area.Left, area.Top)), to = rect.ToWorld(new(area.Right, area.Bottom));
        return new SKRect(from.X, from.Y, to.X, to.Y);
    }

    /// <summary>In one line, as small as it may become.</summary>
    static bool IsTooWide(Label label)
    {
        var smallest = label.SmallestSize > 0 ? Math.Min(1, label.SmallestSize / label.Style.Size) : 1;
        return !label.Wraps && label.Rect.Width > 0 && Layout.PreferredSize(label.Rect, 0) * smallest > label.Rect.Width + 2 && label.Get<LayoutElement>() is null;
    }
}
