using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

[Flags]
public enum MapCameraAllowedDirections { Horizontal = 1, Vertical = 2, Both = 3 }

/// <summary>The piece of a map that can be seen. The player drags it about, and the map leads it to where something happens.</summary>
public class MapCamera : ScrollView
{
    /// <summary>Units of the land for each second.</summary>
    public float autoScrollSpeed = 1000;
    Tween? scrolling;
    Vector2 reach = UiRegion.Size, seenSize;

    /// <summary>The place that the view was led to, and its position there. Near the ends of the map it isn't in the middle.</summary>
    (Vector2 Place, Vector2 Position) led;

    public bool IsAutoScrolling => scrolling is { IsDone: false };

    /// <summary>Of the last scroll by itself, in seconds.</summary>
    public float AutoScrollDuration { get; private set; }

    /// <summary>All that lies on the map stands in here, in the units in which regions are drawn.</summary>
    public RectTransform Land { get; private set; } = null!;

    /// <summary>How far into the land the player can look.</summary>
    public Vector2 Reach
    {
        get => reach;
        set
        {
            if (reach == value) return;
            reach = value;
            Fit();
        }
    }

    /// <summary>Of a way that leads upwards: its place in the land, and how much of the view is covered at the right. It stands in the middle of the rest.</summary>
    public (float Place, float Covered)? Upright { get; set; }

    public float Zoom => Land.Scale.X;

    /// <summary>The part of the land in the view.</summary>
    public SKRect Seen => SeenAt(Position);

    /// <summary>The part that the view will show with this place in its middle, or as near to it as the ends allow.</summary>
    public SKRect SeenAround(Vector2 place) => SeenAt(PositionOf(place));

    SKRect SeenAt(Vector2 position) => SKRect.Create((position.X - Land.Position.X) / Zoom, (position.Y - Land.Position.Y) / Zoom, Rect.Width / Zoom, Rect.Height / Zoom);

    public static MapCamera Make(MapCameraAllowedDirections allowed = MapCameraAllowedDirections.Horizontal) => Make(new MapCamera(), allowed);

    protected static T Make<T>(T camera, MapCameraAllowedDirections allowed) where T : MapCamera
    {
        var land = new SceneObject("Land", new RectTransform());
        var world = new SceneObject("World", new RectTransform());
        world.Add(land);
        foreach (var rect in new[] { (RectTransform)world.Transform, (RectTransform)land.Transform })
        {
            rect.Pivot = default;
            rect.SetAnchors(default, default);
        }
        (camera.Across, camera.Down) = (allowed.HasFlag(MapCameraAllowedDirections.Horizontal), allowed.HasFlag(MapCameraAllowedDirections.Vertical));
        (camera.Content, camera.Land) = ((RectTransform)world.Transform, (RectTransform)land.Transform);
        return Ui.Make(camera, [world], new TouchArea());
    }

    public void SnapTo(Vector2 place)
    {
        Halt();
        led = (place, PositionOf(place));
        Position = led.Position;
    }

    /// <summary>Goes there in its own time, also when the window changes on the way; the ends of the map stay at the edges.</summary>
    public void ScrollTo(Vector2 place, Easing ease = Easing.InOut, float speed = 1)
    {
        Halt();
        var start = Middle;
        led = (place, PositionOf(place));
        AutoScrollDuration = Vector2.Distance(Position, led.Position) / (autoScrollSpeed * speed);
        if (AutoScrollDuration > 0) scrolling = Tween.Start(AutoScrollDuration, done => Position = Vector2.Lerp(PositionAround(start), PositionOf(place), done)).Ease(ease).Of(Object);
    }

    /// <summary>To one side only, so that the beginning of the land never leaves the edge.</summary>
    public void Shake(float reach, float seconds, int times)
    {
        if (Ui.ReducesMotion) return;
        var pixel = Canvas.PixelsPerUnit;
        Tween.Start(seconds, done => Rect.Shift = new Vector2(-MathF.Round(reach * (1 - done) * MathF.Abs(MathF.Sin(done * times * MathF.PI)) * pixel) / pixel, 0))
            .Ease(Easing.Linear).Of(Object).Finally(() => Rect.Shift = default);
    }

    public override void Halt()
    {
        base.Halt();
        scrolling?.Kill();
    }

    /// <summary>Whoever hasn't looked elsewhere sees where he was led to, else what was in the middle stays there.</summary>
    protected override void OnResized()
    {
        var place = IsAutoScrolling || Position == led.Position ? led.Place : Middle;
        var isShown = seenSize != default;
        Fit();
        led = (place, PositionOf(place));
        if (isShown && !IsAutoScrolling) Position = led.Position;
    }

    /// <summary>The place in the middle of the view.</summary>
    Vector2 Middle => (Position - Land.Position + seenSize / 2) / Zoom;

    Vector2 PositionAround(Vector2 middle) => middle * Zoom + Land.Position - Rect.Size / 2;
    Vector2 PositionOf(Vector2 place) => Vector2.Clamp(PositionAround(place), default, Farthest);

    /// <summary>The land fills the view, whatever shape that has.</summary>
    protected virtual float FittingZoom => MathF.Max(Rect.Width / reach.X, Rect.Height / Math.Min(reach.Y, UiRegion.Size.Y));

    void Fit()
    {
        seenSize = Rect.Size;
        var zoom = FittingZoom;
        Land.Scale = new Vector2(zoom);
        Land.Size = reach;
        Content.Size = Vector2.Max(Rect.Size, new Vector2(Across ? reach.X * zoom : 0, Down ? reach.Y * zoom : 0));
        // What is smaller than the view, or too large for an axis along which nobody looks, is shown by its middle.
        Land.Position = (Content.Size - reach * zoom) / 2;
        if (Upright is { } way) Land.X = MathF.Min(0, MathF.Max(Rect.Width - reach.X * zoom, (Rect.Width - way.Covered) / 2 - way.Place * zoom));
    }
}
