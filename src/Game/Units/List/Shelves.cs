using SkiaSharp;

namespace TinAndThread;

/// <summary>Boards under the rows of a grid, from wall to wall and down to the floor.</summary>
public sealed class Shelves : Graphic
{
    readonly Picture board = Pictures.Get("world/shelf");

    /// <summary>How far the first board lies below the upper edge, and each below the one before.</summary>
    public float First { get; init; }
    public float Apart { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        var floor = MathF.Max(Rect.Height, ((RectTransform)Object.Parent!.Transform).Height) + Apart;
        for (var y = First; y < floor; y += Apart)
            for (var x = 0f; x < Rect.Width; x += board.Size.Width) board.Draw(canvas, SKRect.Create(x, y, board.Size.Width, board.Size.Height));
    }
}
