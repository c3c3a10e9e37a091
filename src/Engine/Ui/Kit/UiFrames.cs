namespace Engine;

public static partial class Ui
{
    /// <summary>A felt panel. Felt holds paper, paper holds text.</summary>
    public static LayerLayout Panel(params ReadOnlySpan<SceneObject?> children) =>
        Make(new LayerLayout { Padding = 56 }, children, new Image { Piece = Kit.Panel, TakesFingers = true });

    /// <summary>A paper card with rows, a dotted line between them.</summary>
    public static Image Card(params ReadOnlySpan<SceneObject?> rows)
    {
        var column = Column(0).Pad(28, 8, 28, 14);
        foreach (var row in rows)
        {
            if (row is null) continue;
            if (column.Object.Children.Count > 0) column.Object.Add(DottedLine().Object);
            column.Object.Add(row);
        }
        return Piece(Kit.Card, column);
    }

    public static Dots DottedLine() => Make(new Dots { Colour = Palette.Stitch }, []).Height(3);

    /// <summary>A title on cloth that sits over the upper edge of its parent.</summary>
    public static Image Ribbon(string key, string colour = "orange", float size = 46)
    {
        var ribbon = Piece(Kit.Ribbon(colour), Text(key, Style.Title.Sized(size)).Aligned(Align.Centre).In((100, 0, 100, 14))).Height(MathF.Round(size * 2.26f)).At(Align.Top, 0, -44);
        ribbon.Get<LayoutElement>()!.MinWidth = size * 10;
        return ribbon;
    }

    /// <summary>A panel with a ribbon, in the middle of the window; it appears with a small jump.</summary>
    public static Appear Popup(string title, float width, SceneObject content, string ribbon = "orange", Action? close = null) =>
        Make(new Appear(), [content, Ribbon(title, ribbon), close is null ? null : RoundButton("nav-close", Look.Danger, close, 76).At(Align.TopRight, 24, -26)],
            new Image { Piece = Kit.Panel, TakesFingers = true }, new LayerLayout { Padding = (48, 96, 48, 54) }, new CanvasGroup()).Width(width).At(Align.Centre);

    /// <summary>A picture in a round frame of brass.</summary>
    public static LayerLayout Medallion(float size, Image picture)
    {
        const float line = 4, frame = 9;
        var window = Layers(Piece(Kit.Window("violet")).Fill(-10), picture.Fill(size * 0.05f)).Clipped(size / 2 - frame).Fill(frame);
        return Layers(Colour(Palette.Ink, size / 2).Fill(), Colour(Palette.Brass, size / 2).Fill(line), Colour(Palette.Ink, size / 2).Fill(frame - 2), window).Size(size, size);
    }

    /// <summary>A word on cloth: free, new, sold out.</summary>
    public static Image Tag(string key, string colour = "orange", float size = 24) =>
        Piece(Kit.Tag(colour), Text(key, Style.Picture.Sized(size)).Aligned(Align.Centre).In((20, 0))).Height(size + 19);

    /// <summary>A dark label with an icon, for times and numbers.</summary>
    public static Image Chip(string icon, string key, float size = 26) =>
        Piece(Kit.Chip, Row(8, Icon(icon, size * 1.6f), Text(key, Style.Label.Sized(size))).Pad(10, 0, 20, 0)).Height(size * 1.85f);
}
