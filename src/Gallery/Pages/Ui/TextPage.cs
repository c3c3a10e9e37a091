/*
 * Puts the text engine's features side by side: styles, inline tags, foreign scripts, shrinking,
 * wrapping and ellipsis. Open builds two columns and keeps one of the two identical story
 * paragraphs in a field. Play cuts that one short, so a partly revealed text can be compared with
 * the whole one above it.
 */
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Rich text: tags, wrapping, shrinking, dots, other alphabets, and the type table.</summary>
public sealed class TextPage : GalleryPage
{
    /// <summary>
    /// Nests tags three deep, with underline inside colour inside link, and puts a sprite in
    /// running text, so wrapping has to carry all of them across lines.
    /// </summary>
    const string Story = "When the <color=yellow>moon</color> climbs over the <b>bookshelf</b>, the toys wake up. <i>Captain Corky</i> winds his key, "
        + "<u>Mend</u> threads a needle, and <sprite name=currency-gold> 250 buttons wait for <link=moth><color=orange><u>the Moth Queen</u></color></link>.";

    Label typed = null!;

    public override bool IsReadable => false;

    public override void Open() => World.Current.Scenes.Place(Ui.Screen("Default",
        Ui.Colour(new SKColor(0xff40508a)).Fill(),
        Ui.Row(40,
            Ui.Column(10,
                Ui.Text("Victory! 68", Style.Reward), Ui.Text("Captain Corky 52", Style.Hero), Ui.Text("Page title 40", Style.Title),
                Ui.Text("Button 34", Style.Button), Ui.Text("Heading 38", Style.Heading), Ui.Text("Label 30", Style.Label), Ui.Text("Side note 26", Style.Note),
                Ui.Text("Regular <b>bold</b> <i>italic</i> <size=44>big</size> <size=60%>small</size>", new TextStyle(30, Fonts.Regular)),
                Ui.Text("Ünï©ødé Привет Γειά 日本語 한국어 ☂ ♞", Style.Label),
                Ui.Text("2 < 3 and <unknown> stays", Style.Label)).Width(820),
            Ui.Column(24,
                Ui.Panel(Ui.Paragraph(Story, Style.Label)),
                Ui.Panel(typed = Ui.Paragraph(Story, Style.Label)),
                Ui.Row(20,
                    Boxed(Ui.Text("A single line that shrinks until it fits").Shrinks(16)),
                    Boxed(Dots(Ui.Text("A single line that ends in dots"))),
                    Boxed(Dots(Ui.Paragraph("Several lines that end in dots when the room is used up, however long they go on")))),
                Ui.Row(20,
                    Boxed(Ui.Paragraph("Donaudampfschifffahrtsgesellschaft", Style.Label)),
                    Boxed(Ui.Paragraph("Shrinks over several lines until all of it has room in its box", Style.Label).Shrinks(12).Aligned(Align.Centre)),
                    Boxed(Ui.Paragraph("Right\naligned\nlines", Style.Note).Aligned(Align.BottomRight)))).Wide()).Pad(48)));

    public override void Play(GalleryVisit visit)
    {
        // The layout settles first; only then is the visible part limited to 100 characters.
        visit.Settle();
        typed.VisibleCharacters = 100;
    }

    /// <summary>
    /// The fixed height of 150 and the equal share of the row give each label a firm limit. Without
    /// it, shrinking and ellipsis would have nothing to react to.
    /// </summary>
    static Image Boxed(Label label) => Ui.Piece(Kit.Slot, label.In(14)).Height(150).Share();

    /// <summary>
    /// Sets the overflow and returns the same label, so it can be wrapped in Boxed within the
    /// layout.
    /// </summary>
    static Label Dots(Label label)
    {
        label.Overflow = TextOverflow.Ellipsis;
        return label;
    }
}
