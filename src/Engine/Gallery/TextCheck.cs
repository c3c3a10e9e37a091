using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Finds texts that a player can't read as they stand: cut off, too wide, on one another, out of the window, hidden by their mask or by
/// what is drawn above them, or lost in their ground. It compares the window with and without its texts.
/// </summary>
sealed class TextCheck
{
    /// <summary>Pixels that are left to rounding.</summary>
    const float Tolerance = 3;

    /// <summary>Sum over three colour channels from which an eye sees that there is something.</summary>
    const int Seen = 40;

    readonly HeadlessHost host;
    readonly List<string> faults = [];

    TextCheck(HeadlessHost host) => this.host = host;

    public static IReadOnlyList<string> Run(HeadlessHost host)
    {
        var check = new TextCheck(host);
        check.Look();
        return check.faults;
    }

    void Look()
    {
        var shown = Canvases.Current.Uppermost();
        Label[] labels = [.. shown.OfType<Label>().Where(label => IsShown(label) && !IsBelowFrame(label, shown))];
        foreach (var label in labels)
            if (label.IsCut || label.BreaksWords || IsTooLarge(label)) faults.Add($"\"{label.PlainText}\" is cut");
        for (var i = 0; i < labels.Length; i++)
            for (var other = i + 1; other < labels.Length; other++)
                if (Touch(labels[i], labels[other])) faults.Add($"\"{labels[i].PlainText}\" lies on \"{labels[other].PlainText}\"");
        var screen = host.World.Screen;
        var window = SKRect.Create(-Tolerance, -Tolerance, screen.Width + 2 * Tolerance, screen.Height + 2 * Tolerance);
        foreach (var label in labels)
            if (!window.Contains(Ink(label))) faults.Add($"\"{label.PlainText}\" leaves the screen");
        using var with = Pixels();
        var visible = labels.Select(label => label.VisibleCharacters).ToArray();
        foreach (var label in labels) label.VisibleCharacters = 0;
        using var without = Pixels();
        for (var i = 0; i < labels.Length; i++) labels[i].VisibleCharacters = visible[i];
        foreach (var label in labels)
            if (IsHidden(label, with, without)) faults.Add($"\"{label.PlainText}\" is covered, or as dark as its ground");
    }

    static bool IsShown(Label label) =>
        label.PlainText.Length > 0 && label.Colour.Alpha > 0 && label.VisibleCharacters >= label.PlainText.Length && OpacityOf(label) > 0.1f && !IsScrolledAway(label) && !IsTypedBeyondField(label);

    static float OpacityOf(Label label)
    {
        var opacity = 1f;
        for (var above = label.Object; above is not null; above = above.Parent)
            if (above.Transform is RectTransform { Group: { IsRunning: true } group }) opacity *= group.Opacity;
        return opacity;
    }

    /// <summary>What can be dragged goes on beyond its edge.</summary>
    static bool IsScrolledAway(Label label)
    {
        for (var above = label.Object; above is not null; above = above.Parent)
            if (above.Components.Any(part => part is IDragged) && above.Transform is RectTransform view && !WindowArea(view, view.Area).Contains(Ink(label))) return true;
        return false;
    }

    /// <summary>A long line follows its cursor.</summary>
    static bool IsTypedBeyondField(Label label) => label.Object.GetInParents<TextField>() is not null && IsTooLarge(label);

    /// <summary>Lists and maps may pass below what stands still, such as headers, and toys walk over maps; nobody reads them there.</summary>
    static bool IsBelowFrame(Label label, IReadOnlyList<Graphic> shown) => IsDragged(label)
        && (shown.SkipWhile(graphic => graphic != label).Any(graphic => !IsDragged(graphic) && Covers(graphic, label)) || World.Current.Scenes.All<FigureView>().Any(toy => Covers(toy, label)));

    static bool Covers(UiBehaviour thing, Label label) => WindowArea(thing.Rect, thing.Rect.Area).IntersectsWith(Ink(label));

    static bool IsDragged(Graphic graphic)
    {
        for (var above = graphic.Object; above is not null; above = above.Parent)
            if (above.Components.Any(part => part is IDragged)) return true;
        return false;
    }

    static bool Touch(Label one, Label other)
    {
        var shared = SKRect.Intersect(Ink(one), Ink(other));
        return shared.Width > Tolerance && shared.Height > Tolerance;
    }

    /// <summary>What a text covers of its rectangle, in pixels of the window.</summary>
    static SKRect Ink(Label label)
    {
        var (room, text) = (label.Rect.Size, label.TextSize);
        var at = (room - text) * label.Align.Fraction();
        return WindowArea(label.Rect, SKRect.Create(at.X, at.Y, text.X, text.Y));
    }

    static SKRect WindowArea(RectTransform rect, SKRect area)
    {
        Vector2 from = rect.ToWorld(new(area.Left, area.Top)), to = rect.ToWorld(new(area.Right, area.Bottom));
        return new SKRect(MathF.Min(from.X, to.X), MathF.Min(from.Y, to.Y), MathF.Max(from.X, to.X), MathF.Max(from.Y, to.Y));
    }

    /// <summary>The room above and below the letters may go.</summary>
    static bool IsTooLarge(Label label) => label.TextSize.X > label.Rect.Width + Tolerance || label.TextSize.Y > label.Rect.Height + label.Style.Size * 0.5f;

    SKBitmap Pixels()
    {
        using var picture = host.Picture();
        return SKBitmap.FromImage(picture);
    }

    /// <summary>True when a whole letter or more of it doesn't arrive in the window, or all of it has the colour of its ground.</summary>
    static bool IsHidden(Label label, SKBitmap with, SKBitmap without)
    {
        var ink = SKRectI.Ceiling(SKRect.Inflate(Ink(label), 4, 4));
        if (ink.Width <= 0 || ink.Height <= 0) return false;
        using var alone = new SKBitmap(new SKImageInfo(ink.Width, ink.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(alone))
        {
            canvas.SetMatrix(SKMatrix.Concat(SKMatrix.CreateTranslation(-ink.Left, -ink.Top), label.Rect.World.ToSkia()));
            label.Draw(canvas);
        }
        var letter = Math.Max(4, ink.Height / Math.Max(1, label.Count.Lines) / 2);
        var (all, readable) = (0, 0);
        for (var left = 0; left < ink.Width; left += letter)
        {
            var (drawn, seen) = (0, 0);
            for (var x = left; x < Math.Min(left + letter, ink.Width); x++)
                for (var y = 0; y < ink.Height; y++)
                {
                    var (column, row) = (ink.Left + x, ink.Top + y);
                    if (column < 0 || row < 0 || column >= with.Width || row >= with.Height || alone.GetPixel(x, y) is not { Alpha: > 240 } pixel) continue;
                    all++;
                    // Dark outlines on dark cloth are nothing that could be covered.
                    if (Difference(pixel, without.GetPixel(column, row)) < 2 * Seen) continue;
                    drawn++;
                    if (Difference(with.GetPixel(column, row), without.GetPixel(column, row)) > Seen) seen++;
                }
            if (drawn > letter && seen < drawn / 4) return true;
            readable += seen;
        }
        return readable < all / 10;
    }

    static int Difference(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
}
