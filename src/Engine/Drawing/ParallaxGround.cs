using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A painted place of several layers; far ones follow the camera more than near ones. While the camera rests, all layers
/// are one picture.
/// </summary>
public sealed class ParallaxGround : Renderer
{
    /// <summary>How fast the layers pass by, far to near; 1 = as fast as what stands on the ground.</summary>
    static readonly float[] speeds = [0.1f, 0.25f, 0.5f, 1, 1.35f];

    /// <summary>Pixels painted beyond each edge of the screen, for shakes.</summary>
    const int Margin = 48;

    /// <summary>How much larger than the screen the place is at least, for shakes too.</summary>
    const float Bleed = 1.03f;

    readonly Picture[] layers;
    SKImage? flat;
    Matrix3x2 flatView, lastView;

    /// <summary>The pictures of a folder below content/art/grounds, far to near by name; at night when no mood is named.</summary>
    public ParallaxGround(string ground, string? mood = null)
    {
        SortingLayer = "Background";
        var files = Content.Current.Files($"art/grounds/{ground}", "*.svg");
        layers = [.. files.Select((path, i) => Layer(path, mood, i / Math.Max(1f, files.Count - 1)))];
    }

    /// <summary>Where the camera stands when the layers lie as they were drawn.</summary>
    public float CentreX { get; set; }

    public override void Draw(SKCanvas canvas)
    {
        var camera = Stage.Current.Showing!;
        var resting = camera.RestingView;
        if (resting != lastView) DrawLayers(canvas, camera);
        else DrawFlat(canvas, camera, resting);
        lastView = resting;
    }

    static Picture Layer(string path, string? mood, float nearness) => mood is null
        ? Pictures.Get(Path.ChangeExtension(path, null)["art/".Length..])
        : new Picture(path, GroundMood.Get(mood).Paint(Content.Current.Text(path), nearness));

    void DrawLayers(SKCanvas canvas, Camera camera)
    {
        var passed = camera.Transform.WorldPosition.X - CentreX;
        var cover = CoverOf(camera, passed);
        var middle = layers.Length > 0 ? layers[0].Size : default;
        canvas.Save();
        canvas.Scale(cover, cover, middle.Width / 2, middle.Height / 2);
        for (var i = 0; i < layers.Length; i++)
        {
            var shift = passed * (1 - speeds[Math.Min(i, speeds.Length - 1)]);
            layers[i].Draw(canvas, SKRect.Create(shift, 0, layers[i].Size.Width, layers[i].Size.Height), Material);
        }
        canvas.Restore();
    }

    /// <summary>Enlarges the place where the window is taller or wider than what was painted, so that no edge is ever seen.</summary>
    float CoverOf(Camera camera, float passed)
    {
        if (layers.Length == 0) return 1;
        var (size, seen) = (layers[0].Size, new Vector2(camera.Area.Width, camera.Area.Height) / camera.PixelsPerUnit);
        var sides = size.Width - 2 * MathF.Abs(passed) * (1 - speeds[0]);
        return Bleed * Math.Max(1, Math.Max(seen.Y / size.Height, seen.X / sides));
    }

    void DrawFlat(SKCanvas canvas, Camera camera, Matrix3x2 resting)
    {
        if (flat is null || flatView != resting) Flatten(camera, resting);
        Matrix3x2.Invert(resting, out var toScene);
        canvas.SetMatrix((Matrix3x2.CreateTranslation(-Margin, -Margin) * toScene * camera.View).ToSkia());
        canvas.DrawImage(flat, 0, 0, Sampling.Smooth);
    }

    void Flatten(Camera camera, Matrix3x2 resting)
    {
        flat?.Dispose();
        flatView = resting;
        var area = camera.Area;
        using var surface = SKSurface.Create(new SKImageInfo((int)area.Width + 2 * Margin, (int)area.Height + 2 * Margin, SKColorType.Rgba8888, SKAlphaType.Opaque));
        surface.Canvas.SetMatrix((Placement * resting * Matrix3x2.CreateTranslation(Margin, Margin)).ToSkia());
        DrawLayers(surface.Canvas, camera);
        flat = surface.Snapshot();
    }

    protected override void OnDestroyed()
    {
        flat?.Dispose();
        flat = null;
    }
}
