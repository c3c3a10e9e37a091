using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A small star that comes and goes, near things worth having.</summary>
public sealed class Twinkle : UiBehaviour
{
    const float Speed = 1.7f;

    float start;

    /// <summary>Each has its own moment.</summary>
    public static SceneObject At(float x, float y, float size, float start, SKColor? colour = null)
    {
        var star = Ui.Picture("ui/twinkle", size, size).At(Align.Centre, x, y);
        star.Colour = colour ?? star.Colour;
        return star.With(new Twinkle { start = start }).Object;
    }

    protected override void OnFrame()
    {
        if (!Ui.ReducesMotion) Rect.Scale = new Vector2(0.35f + 0.65f * MathF.Abs(MathF.Sin((float)Clock.UnscaledTime * Speed + start)));
    }
}
