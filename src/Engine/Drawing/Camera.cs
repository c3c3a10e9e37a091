using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows a piece of the scene, centred on its object, without perspective.</summary>
public sealed class Camera : Component, IChannelOwner
{
    /// <summary>The height of the piece shown, in units of the scene. The width follows from the screen's shape.</summary>
    public float Height { get; set; } = 1080;

    /// <summary>When set, the piece grows so that at least this width is shown on narrow screens.</summary>
    public float LeastWidth { get; set; }

    /// <summary>The part of the screen it fills, from 0 to 1.</summary>
    public SKRect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Higher ones draw over lower ones.</summary>
    public int Order { get; init; }

    /// <summary>The object layers shown; all when none are named.</summary>
    public IReadOnlyCollection<string> Layers { get; set; } = [];
    public SKColor? Background { get; set; }

    /// <summary>Enlarges what is shown round <see cref="Focus"/>, for a moment; 1 = as set.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>The place that stays where it is while zooming, in scene coordinates.</summary>
    public Vector2? Focus { get; set; }

    /// <summary>Moves the picture, in units of the scene.</summary>
    public Vector2 Shake { get; set; }

    public static Camera? Main => Stage.Current.Cameras is [var first, ..] ? first : null;

    public SKRect Area
    {
        get
        {
            var screen = World.Current.Screen;
            return new SKRect(Viewport.Left * screen.Width, Viewport.Top * screen.Height, Viewport.Right * screen.Width, Viewport.Bottom * screen.Height);
        }
    }

    /// <summary>Pixels for one unit of the scene, zoom aside.</summary>
    public float PixelsPerUnit => Math.Min(Area.Height / Height, LeastWidth > 0 ? Area.Width / LeastWidth : float.MaxValue);

    /// <summary>From the scene to pixels of the screen.</summary>
    public Matrix3x2 View
    {
        get
        {
            var focus = Focus ?? Transform.WorldPosition;
            return Matrix3x2.CreateScale(Zoom, focus) * Matrix3x2.CreateTranslation(Shake) * RestingView;
        }
    }

    /// <summary>The view without zoom and shake.</summary>
    public Matrix3x2 RestingView
    {
        get
        {
            var area = Area;
            Matrix3x2.Invert(Transform.World, out var toCamera);
            return toCamera * Matrix3x2.CreateScale(PixelsPerUnit) * Matrix3x2.CreateTranslation(area.MidX, area.MidY);
        }
    }

    public bool Shows(SceneObject thing) => Layers.Count == 0 || Layers.Contains(thing.Layer);

    public Vector2 ToScreen(Vector2 scenePoint) => Vector2.Transform(scenePoint, View);

    public Vector2 ToScene(Vector2 pixel) => Matrix3x2.Invert(View, out var inverse) ? Vector2.Transform(pixel, inverse) : default;

    /// <summary>The topmost thing under a pixel that the test accepts.</summary>
    public Renderer? Pick(Vector2 pixel, Func<Renderer, bool>? accepts = null)
    {
        if (!Area.Contains(pixel.X, pixel.Y)) return null;
        var point = ToScene(pixel);
        return Stage.Current.Topmost(renderer => Shows(renderer.Object) && renderer.Contains(point) && accepts?.Invoke(renderer) != false);
    }

    internal void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(Area);
        if (Background is { } colour) canvas.Clear(colour);
        Stage.Current.Draw(canvas, this);
        canvas.Restore();
    }

    protected override void OnEnabled() => Stage.Current.Add(this);
    protected override void OnDisabled() => Stage.Current.Remove(this);

    (Func<float>, Action<float>)? IChannelOwner.FindChannel(string name) => name switch
    {
        "zoom" => (() => Zoom, value => Zoom = value),
        "height" => (() => Height, value => Height = value),
        _ => null,
    };
}
