namespace TinAndThread;

/// <summary>A numbered line, filled by its list.</summary>
public sealed class ListElement : Component
{
    public required Label number, text;

    public static ListElement Row()
    {
        Label number = Ui.Text("", Style.Paper).Aligned(Align.Centre), text = Ui.Paragraph("", Style.PaperNote.Sized(28));
        return Ui.Piece(Kit.Card, Ui.Row(20, number.Width(48), text.Wide()).Pad(20, 14, 24, 20)).With(new ListElement { number = number, text = text });
    }
}
