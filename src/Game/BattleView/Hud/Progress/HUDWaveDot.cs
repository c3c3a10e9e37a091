/*
 * Draws a dot whose gold layer rises from the bottom over a darker ground. It keeps no progress
 * itself: its owner sets the place and the filled share, from 0 to 1.
 */
namespace TinAndThread;

/// <summary>One wave of a stage, which fills while its foes lose their life.</summary>
public sealed class HUDWaveDot : UiBehaviour
{
    const float Size = 26;

    public Image? fillImage;

    public static HUDWaveDot Make()
    {
        var fill = Ui.Colour(Palette.Gold, Size).Fill(5);
        (fill.FillFrom, fill.Fill) = (FillFrom.Bottom, 0);
        // Aligned left, so that SetPosition counts from the left edge of the track.
        var dot = Ui.Layers(Ui.Colour(Palette.Ink, Size).Fill(), Ui.Colour(new(0xff5e4a8c), Size).Fill(4), fill).Size(Size, Size).At(Align.Left);
        return dot.With(new HUDWaveDot { fillImage = fill });
    }

    public void SetPosition(float x) => Rect.X = x;

    public void SetFillAmount(float amount)
    {
        if (fillImage is not null) fillImage.Fill = amount;
    }
}
