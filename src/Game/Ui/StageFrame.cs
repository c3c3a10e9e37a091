using SkiaSharp;

namespace TinAndThread;

/// <summary>Lies round a stage: the curtain where the window is wider than what is played in it, its pelmet and boards where it is higher.</summary>
public sealed class StageFrame : Graphic
{
    const float Beyond = 1600, PelmetShare = 280f / 1920, Fringe = 26, Edge = 8;

    static readonly SKPaint boards = new() { Color = new(0xff2a1c4c) }, ink = new() { Color = Palette.Ink };

    readonly Picture cloth = Pictures.Get("transition/curtain"), pelmet = Pictures.Get("transition/pelmet");

    protected override void Draw(SKCanvas canvas)
    {
        var (width, height) = (Rect.Width, Rect.Height);
        if (IsSeen(canvas, 0, -2 * Edge))
        {
            canvas.DrawRect(0, -Beyond, width, Beyond, ink);
            pelmet.Draw(canvas, SKRect.Create(0, Fringe - width * PelmetShare, width, width * PelmetShare));
        }
        if (IsSeen(canvas, 0, height + Edge)) canvas.DrawRect(0, height, width, Beyond, boards);
        if (IsSeen(canvas, -2 * Edge, 0)) DrawHalf(canvas, SKRect.Create(-width / 2, 0, width / 2, height), -width / 2, -Edge);
        if (IsSeen(canvas, width + Edge, 0)) DrawHalf(canvas, SKRect.Create(width, 0, width / 2, height), width / 2, width);
    }

    /// <summary>The half that hangs on that side when the curtain is open.</summary>
    void DrawHalf(SKCanvas canvas, SKRect place, float aside, float edge)
    {
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(aside, 0);
        cloth.Draw(canvas, Rect.Area);
        pelmet.Draw(canvas, SKRect.Create(0, 0, Rect.Width, Rect.Width * PelmetShare));
        canvas.Restore();
        canvas.DrawRect(edge, 0, Edge, place.Height, ink);
    }

    static bool IsSeen(SKCanvas canvas, float x, float y) => !canvas.QuickReject(SKRect.Create(x, y, Edge, Edge));
}
