using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The lamp is out: a torch lights what the sight points at, and elsewhere eyes glow.</summary>
public sealed partial class ShooterTheatre
{
    /// <summary>In heights of the screen: where the light begins to fade, and where it has ended.</summary>
    const float Bright = 0.2f, Dark = 0.46f;

    static readonly SKColor night = new(0xFF0E0A26), gleam = new(0xFFFFE27A);

    void DrawNight(SKCanvas canvas)
    {
        canvas.ResetMatrix();
        var high = Eye.Height;
        var torch = Sight is { } sight && !Level.Control.IsAuto ? sight : new SKPoint(Eye.Screen.Width / 2, Eye.Screen.Height / 2);
        using var shader = SKShader.CreateRadialGradient(torch, Dark * high, [night.WithAlpha(0), night.WithAlpha(0), night.WithAlpha(222)], [0, Bright / Dark, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
        using var eye = new SKPaint { IsAntialias = true };
        foreach (var (character, puppet) in puppets)
        {
            if (character.Side != GroundLayers.Enemy || character.IsDead || character.IsThing || character.IsDucking) continue;
            var (face, size) = (Eye.Project(puppet.Point(0, 0.62f)), Eye.Scale(puppet.At) * character.Data.high);
            var hidden = Math.Clamp((SKPoint.Distance(face, torch) / high - Bright) / (Dark - Bright), 0, 1);
            foreach (var side in (ReadOnlySpan<float>)[-0.1f, 0.1f])
            {
                eye.Color = gleam.WithAlpha((byte)(70 * hidden));
                canvas.DrawCircle(face.X + side * size, face.Y, size * 0.1f, eye);
                eye.Color = gleam.WithAlpha((byte)(255 * hidden));
                canvas.DrawOval(face.X + side * size, face.Y, size * 0.055f, size * 0.038f, eye);
            }
        }
    }
}
