using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What was won flies across the screen to where it is counted, one after the other.</summary>
public sealed class Flight : Graphic
{
    const float FlightTime = 0.55f, Spread = 90;

    static readonly SKPaint paint = new() { IsAntialias = true };

    readonly List<Piece> pieces = [];
    float time;

    readonly record struct Piece(Picture Picture, Vector2 From, Vector2 By, Vector2 To, float Size, float Start, Action? Arrived);

    public bool IsEmpty => pieces.Count == 0;

    /// <summary>From and to are places in the window. All have arrived after so many seconds and the time of one flight.</summary>
    public void Send(Picture picture, int count, Vector2 from, Vector2 to, float size, float seconds, Action? arrived = null)
    {
        var (start, end) = (Rect.ToLocal(from), Rect.ToLocal(to));
        for (var i = 0; i < count; i++)
        {
            var aside = new Vector2(RandomHelper.GetNextSingle() - 0.5f, -RandomHelper.GetNextSingle()) * 2 * Spread;
            pieces.Add(new(picture, start, Vector2.Lerp(start, end, 0.3f) + aside, end, size, time + seconds * i / count, arrived));
        }
    }

    public void Clear() => pieces.Clear();

    protected override void OnFrame()
    {
        if (Clock.Scale <= 0 || pieces.Count == 0) return;
        time += Clock.UnscaledDelta;
        var there = pieces.FindAll(piece => time - piece.Start >= FlightTime);
        pieces.RemoveAll(there.Contains);
        foreach (var piece in there) piece.Arrived?.Invoke();
    }

    protected override void Draw(SKCanvas canvas)
    {
        foreach (var (picture, from, by, to, size, start, _) in pieces)
        {
            var t = Easing.InOut.At(Math.Clamp((time - start) / FlightTime, 0, 1));
            if (t <= 0) continue;
            var at = Vector2.Lerp(Vector2.Lerp(from, by, t), Vector2.Lerp(by, to, t), t);
            var full = size / picture.ViewBox.Width;
            var (scale, pixels) = (full * MathF.Min(1, t * 6), full * canvas.TotalMatrix.ScaleX);
            var saved = canvas.Save();
            canvas.Translate(at.X - picture.ViewBox.MidX * scale, at.Y - picture.ViewBox.MidY * scale);
            canvas.Scale(scale);
            picture.DrawMoving(canvas, pixels, paint);
            canvas.RestoreToCount(saved);
        }
    }
}
