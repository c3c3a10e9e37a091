namespace TinAndThread;

/// <summary>A numbered line, filled by its list.</summary>
public sealed class ListElement : Component
{
    public required Label number, text;

    public static ListElement Row()
    {
        Label number = Ui.Text("", Style.Picture).Aligned(Align.Centre), text = Ui.Paragraph("", Style.Paper.Sized(28));
        var badge = Ui.Layers(Ui.Colour(Palette.Ink, 26).Fill(), Ui.Colour(Palette.Blue, 22).Fill(4), number).Size(52, 52);
        return Ui.Row(24, badge, text.Wide()).Pad(4, 20, 12, 20).With(new ListElement { number = number, text = text });
    }
}
