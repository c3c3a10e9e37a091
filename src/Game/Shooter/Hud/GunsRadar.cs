using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Who is round the airship's sight, beyond the edge of the picture too.</summary>
public sealed class GunsRadar : Graphic
{
    /// <summary>Units from the middle to the edge; whoever is farther away stays on the edge.</summary>
    const float Range = 13, Dot = 6, Radius = 86, Turns = 0.4f;

    static readonly SKColor foe = new(0xffff6a5c), friend = new(0xff7be06a);

    readonly Picture frame = Pictures.Get("shooter/radar"), sweep = Pictures.Get("shooter/radar-sweep");
    readonly SKPaint paint = new() { IsAntialias = true };

    public required ShooterTheatre Theatre { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = new SKPoint(Rect.Width / 2, Rect.Height * 0.48f);
        canvas.DrawImage(frame.Raster((int)frame.ViewBox.Width, (int)frame.ViewBox.Height), Rect.Area, TheatreArt.Smooth);
        canvas.Save();
        canvas.RotateDegrees((float)(Clock.Time * Turns % 1) * 360, middle.X, middle.Y);
        canvas.DrawImage(sweep.Raster(190, 190), SKRect.Create(middle.X - Radius, middle.Y - Radius, 2 * Radius, 2 * Radius), TheatreArt.Smooth);
        canvas.Restore();
        var level = Theatre.Level;
        if (level.Gunship is not { } ship) return;
        var (right, ahead) = (Flat(Theatre.Eye.Right), Flat(Theatre.Eye.Forward));
        foreach (var one in level.Characters)
        {
            if (one.IsDead) continue;
            var way = (one.At - ship.Target) / Range;
            var place = new Vector2(Vector2.Dot(way, right), -Vector2.Dot(way, ahead));
            if (place.Length() > 1) place = Vector2.Normalize(place);
            var size = one.Data.brain == ShooterBrainKind.Lord ? Dot * 1.7f : Dot;
            var at = new SKPoint(middle.X + place.X * Radius, middle.Y + place.Y * Radius);
            paint.Color = Palette.Ink;
            canvas.DrawCircle(at, size + 2.5f, paint);
            paint.Color = one.Side == GroundLayers.Enemy ? foe : friend;
            canvas.DrawCircle(at, size, paint);
        }
    }

    static Vector2 Flat(Vector3 way) => Vector2.Normalize(new Vector2(way.X, way.Z));
}
