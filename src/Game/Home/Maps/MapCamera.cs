using System.Numerics;

namespace TinAndThread;

/// <summary>The piece of a map that can be seen. The player drags it about, and the map leads it to where something happens.</summary>
public sealed class MapCamera : ScrollView
{
    /// <summary>Units of the region for each second.</summary>
    public float autoScrollSpeed = 1000;
    Tween? scrolling;
    UiRegion? region;
    float fittedWidth;

    public bool IsAutoScrolling => scrolling is { IsDone: false };

    /// <summary>Of the last scroll by itself, in seconds.</summary>
    public float AutoScrollDuration { get; private set; }

    public static MapCamera Make()
    {
        var world = new SceneObject("World", new RectTransform());
        var rect = (RectTransform)world.Transform;
        rect.Pivot = default;
        rect.SetAnchors(default, default);
        return Ui.Make(new MapCamera { Across = true, Down = false, Content = rect }, [world], new TouchArea());
    }

    public void Show(UiRegion region)
    {
        this.region = region;
        Fit();
    }

    public void SnapTo(Vector2 place)
    {
        Halt();
        Position = PositionOf(place);
    }

    /// <summary>Goes there in its own time; the ends of the region stay at the edges.</summary>
    public void ScrollTo(Vector2 place, Easing ease = Easing.InOut, float speed = 1)
    {
        var target = PositionOf(place);
        Halt();
        AutoScrollDuration = Vector2.Distance(Position, target) / (autoScrollSpeed * speed);
        if (AutoScrollDuration > 0) scrolling = Tween.Value(Position, target, AutoScrollDuration, at => Position = at).Ease(ease).Of(Object);
    }

    public override void Halt()
    {
        base.Halt();
        scrolling?.Kill();
    }

    /// <summary>What was in the middle stays there.</summary>
    protected override void OnResized()
    {
        var middle = region.Exists() ? (Position.X + fittedWidth / 2) / region.Rect.Scale.X : 0;
        Fit();
        if (middle > 0 && !IsAutoScrolling) Position = PositionOf(new Vector2(middle, 0));
    }

    protected override void OnScrolled()
    {
        if (region.Exists()) region.HideBeyond((Position.X + Rect.Width) / region.Rect.Scale.X);
    }

    Vector2 PositionOf(Vector2 place)
    {
        var middle = place.X * (region?.Rect.Scale.X ?? 1) - Rect.Width / 2;
        return new Vector2(Math.Clamp(middle, 0, Farthest.X), 0);
    }

    /// <summary>The region fills the view, whatever shape that has.</summary>
    void Fit()
    {
        if (!region.Exists()) return;
        var scale = MathF.Max(Rect.Width / UiRegion.Size.X, Rect.Height / UiRegion.Size.Y);
        region.Rect.Scale = new Vector2(scale);
        region.Rect.Position = new Vector2(0, (Rect.Height - UiRegion.Size.Y * scale) / 2);
        fittedWidth = Rect.Width;
        Content.Size = new Vector2(UiRegion.Size.X * scale, Rect.Height);
        OnScrolled();
    }
}
