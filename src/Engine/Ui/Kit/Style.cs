namespace Engine;

/// <summary>The type table: every text on a screen has one of these, or one with another size.</summary>
public static class Style
{
    public static readonly TextStyle
        Reward = new(68) { Outline = 7, Drop = 4 },
        Hero = new(52) { Outline = 6.5f, Drop = 3 },
        Title = new(40) { Outline = 5, Drop = 2 },
        Button = new(34) { Outline = 4.25f },
        Heading = new(38),
        Label = new(30),
        Note = new(26, Fonts.Bold) { Colour = Palette.Note },
        Paper = new(30) { Colour = Palette.Plum },
        PaperNote = new(26, Fonts.Bold) { Colour = new(0xff7a6390) },
        // On pictures, where nothing else would make it readable.
        Picture = new(28) { Outline = 3.5f };

    public static TextStyle Sized(this TextStyle style, float size) => style with { Size = size, Outline = style.Outline * size / style.Size };
}
