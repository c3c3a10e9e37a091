using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Draws all small marbles in one stroke: hundreds of single pictures would cost more than all else on the table.</summary>
sealed class MarbleCrowd
{
    /// <summary>Pixels of each marble on the sheet, for so many of its drawing.</summary>
    const float Detail = 64, Box = 76;

    static readonly SKPaint paint = new() { IsAntialias = true };
    static readonly FromContent<SKImage> sheet = new(static () => MakeSheet([.. SandPaint.Marbles, SandPaint.Sleeper]));

    SKRect[] looks = [];
    SKRotationScaleMatrix[] places = [];

    public void Draw(SKCanvas canvas, IReadOnlyList<GameBall> balls)
    {
        var count = balls.Count(static ball => !ball.IsBig);
        if (looks.Length != count) (looks, places) = (new SKRect[count], new SKRotationScaleMatrix[count]);
        var i = 0;
        foreach (var ball in balls)
        {
            if (ball.IsBig) continue;
            looks[i] = SKRect.Create((ball.IsAwake ? ball.ColourIndex : SandPaint.Marbles.Length) * Detail, 0, Detail, Detail);
            places[i++] = SKRotationScaleMatrix.CreateDegrees(ball.DrawnSize * Box / Detail, ball.Sleeping ? 0 : ball.Body.Degrees, ball.DrawnPlace.X, ball.DrawnPlace.Y, Detail / 2, Detail / 2);
        }
        canvas.DrawAtlas(sheet.Value, looks, places, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    /// <summary>They stand on their heads in it, as everything does on a field whose y goes upwards.</summary>
    static SKImage MakeSheet(Picture[] marbles)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)Detail * marbles.Length, (int)Detail));
        for (var i = 0; i < marbles.Length; i++) surface.Canvas.DrawPicture(marbles[i], new Vector2((i + 0.5f) * Detail, Detail / 2), Detail / Box);
        return surface.Snapshot();
    }
}
