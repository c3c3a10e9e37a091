namespace Engine;

public static partial class Ui
{
    /// <summary>A felt panel. Felt holds paper, paper holds text.</summary>
    public static Image Panel(params ReadOnlySpan<SceneObject?> children)
    {
        var panel = Make(new Image { Piece = Kit.Panel, TakesFingers = true }, children, new LayerLayout { Padding = 56 });
        return panel;
    }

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
        var height = MathF.Round(size * 2.26f);
        return Piece(Kit.Ribbon(colour), Text(key, Style.Title.Sized(size)).Aligned(Align.Centre).Padded(92, 0, 92, 14)).Height(height).At(Align.Top, 0, -44);
    }

    /// <summary>A panel with a ribbon, in the middle of the window; it appears with a small jump.</summary>
    public static Appear Popup(string title, float width, SceneObject content, string ribbon = "orange", Action? close = null) =>
        Make(new Appear(), [content, Ribbon(title, ribbon), close is null ? null : RoundButton("nav-close", Look.Danger, close, 76).At(Align.TopRight, 24, -26)],
            new Image { Piece = Kit.Panel, TakesFingers = true }, new LayerLayout { Padding = (48, 84, 48, 54) }, new CanvasGroup()).Width(width).At(Align.Centre);

    /// <summary>Money, energy and other amounts, with a way to get more.</summary>
    public static Counter Amount(string icon, long value = 0, Action? more = null)
    {
        var label = Text("", Style.Label).Aligned(Align.Right).Shrinks();
        var plus = more is null ? null : Button(null, Look.Go, more, "sign-plus", 42).Width(40);
        var counter = Make(new Counter { Label = label }, [Row(8, Icon(icon, 64), label.Wide(), plus).Pad(-8, -4, plus is null ? 24 : 8, 4)],
            new Image { Piece = Kit.Pill }, new LayerLayout());
        counter.Value = value;
        return counter.Size(218, 56);
    }
}
