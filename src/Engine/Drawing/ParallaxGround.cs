using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A painted place of several layers; far ones follow the camera more than near ones. While the camera only leans this way
/// and that, they are two pictures that pass by each other.
/// </summary>
public sealed class ParallaxGround : Renderer
{
    /// <summary>How fast the layers pass by, far to near; 1 = as fast as what stands on the ground.</summary>
    static readonly float[] speeds = [0.1f, 0.25f, 0.5f, 1, 1.35f];

    /// <summary>So many layers lie far away, behind the ground that everybody stands on.</summary>
    const int Far = 3;

    /// <summary>Pixels painted beyond each edge of the screen, for shakes, and how many of them the camera may lean.</summary>
    const int Margin = 64, Lean = 40;

    /// <summary>How much larger than the screen the place is at least, for shakes too.</summary>
    const float Bleed = 1.03f;

    readonly Picture[] layers;
    FlatGround? far, near;
    Matrix3x2 flatView, lastView;

    /// <summary>The pictures of a folder below content/art/grounds, far to near by name; at night when no mood is named.</summary>
    public ParallaxGround(string ground, string? mood = null)
    {
        SortingLayer = "Background";
        var files = Content.Current.Files($"art/grounds/{ground}", "*.svg");
        layers = [.. files.Select((path, i) => Layer(path, mood, i / Math.Max(1f, files.Count - 1)))];
    }

    /// <summary>Far to near.</summary>
    public IReadOnlyList<Picture> Layers => layers;

    /// <summary>Where the camera stands when the layers lie as they were drawn.</summary>
    public float CentreX { get; set; }

    public override void Draw(SKCanvas canvas)
    {
        var camera = Stage.Current.Showing!;
        var resting = camera.RestingView;
        var isMoving = resting != lastView;
        lastView = resting;
        if (!IsFlatFrom(resting))
        {
            if (isMoving)
            {
                DrawLayers(canvas, camera, 0, layers.Length);
                return;
            }
            Flatten(camera, resting);
        }
        Matrix3x2.Invert(resting, out var toScene);
        var view = toScene * camera.View;
        var leaning = resting.Translation - flatView.Translation;
        far!.Draw(canvas, leaning with { X = leaning.X * speeds[Far / 2] }, view);
        near!.Draw(canvas, leaning, view);
    }

    static Picture Layer(string path, string? mood, float nearness) => mood is null
        ? Pictures.Get(Path.ChangeExtension(path, null)["art/".Length..])
        : new Picture(path, GroundMood.Get(mood).Paint(Content.Current.Text(path), nearness));

    void DrawLayers(SKCanvas canvas, Camera camera, int from, int to)
    {
        var passed = camera.Transform.WorldPosition.X - CentreX;
        var cover = CoverOf(camera, passed);
        var middle = layers.Length > 0 ? layers[0].Size : default;
        canvas.Save();
        canvas.Scale(cover, cover, middle.Width / 2, middle.Height / 2);
        for (var i = from; i < Math.Min(to, layers.Length); i++)
        {
            var shift = passed * (1 - speeds[Math.Min(i, speeds.Length - 1)]);
            layers[i].Draw(canvas, SKRect.Create(shift, 0, layers[i].Size.Width, layers[i].Size.Height), Material);
        }
        canvas.Restore();
    }

    /// <summary>Enlarges the place where the camera sees beyond what was painted, above, below or at the sides: no edge is ever seen.</summary>
    float CoverOf(Camera camera, float passed)
    {
        if (layers.Length == 0) return 1;
        var (size, seen) = (layers[0].Size, new Vector2(camera.Area.Width, camera.Area.Height) / camera.PixelsPerUnit);
        var sides = size.Width - 2 * MathF.Abs(passed) * (1 - speeds[0]);
        var offMiddle = MathF.Abs(camera.Transform.WorldPosition.Y - Transform.WorldPosition.Y - size.Height / 2);
        return Bleed * Math.Max(1, Math.Max((seen.Y + 2 * offMiddle) / size.Height, seen.X / sides));
    }

    bool IsFlatFrom(Matrix3x2 view) =>
        far is not null && view.M11 == flatView.M11 && view.M22 == flatView.M22 && Vector2.Distance(view.Translation, flatView.Translation) <= Lean;

    void Flatten(Camera camera, Matrix3x2 resting)
    {
        Forget();
        flatView = resting;
        var view = Placement * resting;
        var size = new SKSizeI((int)camera.Area.Width, (int)camera.Area.Height);
        far = new FlatGround(size, Margin, view, canvas => DrawLayers(canvas, camera, 0, Far));
        near = new FlatGround(size, Margin, view, canvas => DrawLayers(canvas, camera, Far, layers.Length));
    }

    void Forget()
    {
        far?.Dispose();
        near?.Dispose();
        (far, near) = (null, null);
    }

    protected override void OnDestroyed() => Forget();
}
