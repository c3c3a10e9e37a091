namespace TinAndThread;

/// <summary>A place among others, on a rosette.</summary>
static class RankMedal
{
    const float Width = 290, Height = 366;

    public static LayerLayout Make(Label rank, float width = Width)
    {
        var size = width / Width;
        rank.Style = Style.Hero.Sized(96 * size) with { Colour = Palette.Plum, Outline = 0, Drop = 0 };
        return Ui.Layers(Ui.Picture("world/medal", width, Height * size), rank.Aligned(Align.Centre).Shrinks(40 * size).Size(190 * size, 130 * size).At(Align.Top, 0, 80 * size)).Size(width, Height * size);
    }
}
