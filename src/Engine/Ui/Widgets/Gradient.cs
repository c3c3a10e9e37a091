/*
 * Fills the rectangle with a shader that Draw rebuilds only when the size differs from the one it
 * was made for.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A smooth change of colour, down or across the rectangle or out from its middle: fades behind headers, glows behind rewards.</summary>
public sealed class Gradient : Graphic
{
    readonly SKPaint paint = new();
    /// <summary>
    /// Size the shader was built for; the colour setters zero it to force a rebuild at the next
    /// Draw.
    /// </summary>
    Vector2 made;

    public SKColor From { get; set { field = value; made = default; } }
    public SKColor To { get; set { field = value; made = default; } }
    public bool IsGlow { get; init; }
    public bool IsAcross { get; init; }

    protected internal override void Draw(SKCanvas canvas)
    {
        if (made != Rect.Size) Make();
        canvas.DrawRect(Rect.Area, paint);
    }

    void Make()
    {
        made = Rect.Size;
        paint.Shader?.Dispose();
        var middle = new SKPoint(made.X / 2, made.Y / 2);
        // The glow is a circle of radius 1, scaled about the middle to touch the edges: 200 by 100
        // gives radii 100 and 50.
        paint.Shader = IsGlow
            ? SKShader.CreateRadialGradient(middle, 1, [From, Colours.Mix(To, From, 0.42f), To], [0, 0.45f, 1], SKShaderTileMode.Clamp,
                SKMatrix.CreateScale(middle.X, middle.Y, middle.X, middle.Y))
            : SKShader.CreateLinearGradient(default, IsAcross ? new SKPoint(made.X, 0) : new SKPoint(0, made.Y), [From, To], SKShaderTileMode.Clamp);
    }
}
