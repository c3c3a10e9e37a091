/*
 * Collects curved threads through Add and strokes them in Draw, each as a dark wide edge under a
 * narrower dashed thread. The two paints are shared by the paths, so Draw sets their colours anew
 * for each one. The paths belong to this graphic, which disposes them when it is destroyed.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The threads that lead from room to room: golden where the player went, bright where he can go, pale beyond.</summary>
public sealed class CastleWays : Graphic
{
    /// <summary>
    /// The order counts: Draw sorts it downwards, so Closed is painted first and Gone last, over
    /// the others.
    /// </summary>
    public enum Way { Gone, Open, Far, Closed }

    const float Width = 9, Bend = 44;

    static readonly SKColor gold = new(0xffffd65a), ink = new(0xff2a1f3d);

    readonly List<(SKPath Path, Way Way)> ways = [];
    readonly SKPaint edge = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeWidth = Width + 9 },
        thread = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeWidth = Width, PathEffect = SKPathEffect.CreateDash([20, 13], 0) };

    public void Add(Vector2 from, Vector2 to, Way way)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(from.X, from.Y);
        // Both control points keep the height of their end, so a thread leaves and arrives level:
        // from (0, 0) to (200, 100) they are (44, 0) and (156, 100).
        builder.CubicTo(from.X + Bend, from.Y, to.X - Bend, to.Y, to.X, to.Y);
        ways.Add((builder.Detach(), way));
    }

    protected override void Draw(SKCanvas canvas)
    {
        foreach (var (path, way) in ways.OrderByDescending(static entry => entry.Way))
        {
            var opacity = (byte)(way switch { Way.Gone or Way.Open => 245, Way.Far => 150, _ => 60 });
            edge.Color = ink.WithAlpha(opacity);
            thread.Color = (way == Way.Gone ? gold : Palette.Cream).WithAlpha(opacity);
            canvas.DrawPath(path, edge);
            canvas.DrawPath(path, thread);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var (path, _) in ways) path.Dispose();
    }
}
