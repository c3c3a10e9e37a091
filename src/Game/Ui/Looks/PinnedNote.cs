namespace TinAndThread;

/// <summary>A word on paper, pinned to the felt where a list has nothing to show.</summary>
public static class PinnedNote
{
    const float Tilt = -1.6f;

    public static Image Make(Image picture, string? title, Label text, float width = 720)
    {
        text.Style = Style.Paper.Sized(28);
        return Pin(Ui.Piece(Kit.Speech, Ui.Column(14,
            picture.In(0), title is null ? null : Ui.Text(title, Style.Paper.Sized(42)).Aligned(Align.Centre), text.Aligned(Align.Centre)).Aligned(Align.Centre).Pad(56, 44, 56, 58)).Width(width).At(Align.Centre), Tilt);
    }

    /// <summary>Hangs any paper from a red pin, a little askew.</summary>
    public static Image Pin(Image paper, float tilt)
    {
        paper.Object.Add(Ui.Layers(Ui.Colour(Palette.Ink, 20).Fill(), Ui.Colour(Palette.Red, 20).Fill(4), Ui.Colour(new(0xffffb0a4), 6).Size(10, 10).At(Align.TopLeft, 10, 9)).Size(38, 38).At(Align.Top, 0, -12).Object);
        paper.Rect.Rotation = tilt;
        return paper;
    }
}
