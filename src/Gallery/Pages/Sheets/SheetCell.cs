using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>One view of a picture on a contact sheet. It fills the cell as far as its shape allows, standing on the lower edge.</summary>
public sealed record SheetCell(string Picture, float Width, float Height)
{
    static readonly SKColor cardColour = new(0xff4b3b78), lilac = new(0xffc9bfe6);
    static readonly Material black = new() { Flash = 1, FlashColour = new SKColor(0xff2a1f3d) };

    /// <summary>The black shape alone: what has no name here is too weak.</summary>
    public bool IsSilhouette { get; init; }

    /// <summary>On the dark ground of a card, cut at its edges.</summary>
    public bool IsCard { get; init; }

    /// <summary>On paper, as in most lists.</summary>
    public bool IsPaper { get; init; }

    /// <summary>In place of the named picture.</summary>
    public Picture? Drawn { get; init; }

    /// <summary>Units of the sheet for one unit of the drawing; as large as fits when not set.</summary>
    public float Scale { get; init; }

    public void Draw(SKCanvas canvas)
    {
        if (IsSilhouette || IsCard || IsPaper) DrawGround(canvas);
        var picture = Drawn ?? Pictures.Get(Picture);
        var size = picture.Size;
        var scale = Scale > 0 ? Scale : Math.Min(Width / size.Width, Height / size.Height);
        var place = SKRect.Create((Width - size.Width * scale) / 2, Height - size.Height * scale, size.Width * scale, size.Height * scale);
        picture.Draw(canvas, place, IsSilhouette ? black : null);
    }

    void DrawGround(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = IsCard ? cardColour : IsPaper ? Palette.Paper : lilac, IsAntialias = true };
        canvas.DrawRoundRect(SKRect.Create(Width, Height), 10, 10, paint);
    }
}
