using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The light on the set: a bright place, and the night round it.</summary>
public sealed class FilmLight : Graphic
{
    public static readonly SKColor Night = new(0xff0c0824);

    readonly SKPaint paint = new();
    (Vector2 Middle, float Reach, float Dark) made;

    /// <summary>In the scene.</summary>
    public Vector2 Middle { get; set; }
    public float Radius { get; set; } = 2000;

    /// <summary>0 = as painted, 1 = nothing is seen outside of the light.</summary>
    public float Dark { get; set; }

    /// <summary>Over everything, between two shots.</summary>
    public float Closed { get; set; } = 1;

    protected override void Draw(SKCanvas canvas)
    {
        if (Dark > 0) DrawNight(canvas);
        if (Closed > 0) canvas.DrawColor(Night.WithAlpha((byte)(255 * Math.Clamp(Closed, 0, 1))), SKBlendMode.SrcOver);
    }

    void DrawNight(SKCanvas canvas)
    {
        if (Camera.Main is not { } camera) return;
        var scale = Canvas.PixelsPerUnit;
        var wanted = (camera.ToScreen(Middle) / scale, Radius * camera.PixelsPerUnit * camera.Zoom / scale, Dark);
        if (wanted != made)
        {
            made = wanted;
            paint.Shader?.Dispose();
            var colour = Night.WithAlpha((byte)(255 * Dark));
            paint.Shader = SKShader.CreateRadialGradient(new(made.Middle.X, made.Middle.Y), Math.Max(1, made.Reach), [Night.WithAlpha(0), Colours.Mix(Night.WithAlpha(0), colour, 0.35f), colour], [0.2f, 0.6f, 1], SKShaderTileMode.Clamp);
        }
        canvas.DrawRect(Rect.Area, paint);
    }
}
