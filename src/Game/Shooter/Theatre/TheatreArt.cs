using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Puts drawings into space and onto the screen.</summary>
public static class TheatreArt
{
    /// <summary>For what lies flat and shrinks into the distance.</summary>
    public static readonly SKSamplingOptions Lying = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>A drawing in pixels of about that size; sizes come in steps, so that few are made.</summary>
    public static SKImage Pixels(Picture picture, float scale)
    {
        var step = MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(scale, 0.05f, 4)) * 2 - 0.1f) / 2);
        return picture.Raster(Math.Max(1, (int)MathF.Ceiling(picture.ViewBox.Width * step)), Math.Max(1, (int)MathF.Ceiling(picture.ViewBox.Height * step)));
    }

    /// <summary>Its 0,0 at a pixel.</summary>
    public static void Put(SKCanvas canvas, Picture picture, SKPoint place, float scale, float turn = 0, SKPaint? paint = null)
    {
        var image = Pixels(picture, scale);
        canvas.SetMatrix(SKMatrix.CreateTranslation(place.X, place.Y).PreConcat(SKMatrix.CreateRotationDegrees(turn)).PreConcat(SKMatrix.CreateScale(scale, scale)));
        canvas.DrawImage(image, new SKRect(0, 0, image.Width, image.Height), picture.ViewBox, Smooth, paint);
    }

    /// <summary>On the floor; half its width and half its depth in units.</summary>
    public static void Lay(SKCanvas canvas, ShooterEye eye, string art, Vector3 at, float wide, float deep, float turn = 0, SKPaint? paint = null)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
        var (right, away) = (new Vector3(cosine, 0, sine) * wide, new Vector3(-sine, 0, cosine) * deep);
        Hang(canvas, eye, Pictures.Get(art), at - right + away, at + right + away, at - right - away, paint);
    }

    /// <summary>By three of its corners.</summary>
    public static void Hang(SKCanvas canvas, ShooterEye eye, Picture picture, Vector3 topLeft, Vector3 topRight, Vector3 bottomLeft, SKPaint? paint = null)
    {
        // What reaches behind the camera has no place on the screen.
        var bottomRight = topRight + bottomLeft - topLeft;
        if (eye.Depth(topLeft) < 0.3f || eye.Depth(topRight) < 0.3f || eye.Depth(bottomLeft) < 0.3f || eye.Depth(bottomRight) < 0.3f) return;
        var nearest = MathF.Max(eye.Scale(bottomLeft), eye.Scale(bottomRight));
        var image = Pixels(picture, Math.Min(1.5f, nearest * Vector3.Distance(topLeft, topRight) / picture.ViewBox.Width));
        canvas.SetMatrix(eye.Flat(SKRect.Create(image.Width, image.Height), topLeft, topRight, bottomLeft));
        canvas.DrawImage(image, 0, 0, Lying, paint);
    }
}
