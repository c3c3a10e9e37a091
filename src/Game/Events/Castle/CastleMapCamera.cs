using System.Numerics;

namespace TinAndThread;

/// <summary>The part of a floor that can be seen. It is always as high as the window; what doesn't fit beside it can be dragged there.</summary>
public sealed class CastleMapCamera : ScrollView
{
    float floorWidth, seenWidth;

    /// <summary>The place that the view was led to, and its position there. Near the ends of the floor it isn't in the middle.</summary>
    (Vector2 Place, Vector2 Position) led;

    /// <summary>All that stands on the floor, in the measure of its painting.</summary>
    public RectTransform World { get; private init; } = null!;

    public static CastleMapCamera Make()
    {
        SceneObject world = new("World", new RectTransform()), content = new("Content", new RectTransform());
        content.Add(world);
        foreach (var rect in new[] { (RectTransform)world.Transform, (RectTransform)content.Transform })
        {
            rect.Pivot = default;
            rect.SetAnchors(default, default);
        }
        return Ui.Make(new CastleMapCamera { Across = true, Down = false, Content = (RectTransform)content.Transform, World = (RectTransform)world.Transform }, [content], new TouchArea());
    }

    public void Show(float floorWidth)
    {
        this.floorWidth = floorWidth;
        Fit();
    }

    public void SnapTo(Vector2 place)
    {
        Halt();
        led = (place, PositionOf(place));
        Position = led.Position;
    }

    public void ScrollTo(Vector2 place)
    {
        led = (place, PositionOf(place));
        GlideTo(led.Position);
    }

    /// <summary>Whoever hasn't looked elsewhere sees where he was led to, else what was in the middle stays there.</summary>
    protected override void OnResized()
    {
        var place = Goal == led.Position ? led.Place : new Vector2((Position.X + seenWidth / 2 - World.Position.X) / World.Scale.X, 0);
        Fit();
        SnapTo(place);
    }

    Vector2 PositionOf(Vector2 place) => new(Math.Clamp(World.Position.X + place.X * World.Scale.X - Rect.Width / 2, 0, Farthest.X), 0);

    void Fit()
    {
        seenWidth = Rect.Width;
        var scale = Rect.Height / CastleFloorView.Height;
        var width = floorWidth * scale;
        World.Scale = new Vector2(scale);
        World.Position = new Vector2(MathF.Max(0, (Rect.Width - width) / 2), 0);
        Content.Size = new Vector2(MathF.Max(width, Rect.Width), Rect.Height);
    }
}
