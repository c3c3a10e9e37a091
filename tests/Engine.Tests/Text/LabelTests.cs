/*
 * Checks how labels read tags, break lines, appear step by step, find links and follow the
 * language. Show puts a label of a given size on a screen of the current world, which is the world
 * of the host in the field. What depends on line breaks is mostly read after a few frames. Where a
 * test needs a width that just fits, it first shows the text itself and measures it, so no number
 * hangs on the font.
 */
using System.Numerics;

namespace Engine.Tests;

public class LabelTests
{
    readonly HeadlessHost host = new();

    static Label Show(Label label, float width, float height = 400)
    {
        World.Current.Scenes.Place(Ui.Screen("Default", label.Size(width, height).At(Align.TopLeft)));
        return label;
    }

    /// <summary>
    /// Known tags vanish even if they are never closed. Unknown ones, a closing tag without its
    /// opening and a size that is no number stay as text.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("<b>a</b><i>b</i> <color=#ff0000>c</color>", "ab c")]
    [InlineData("1 < 2 <unknown> </b>", "1 < 2 <unknown> </b>")]
    [InlineData("<noparse><b>raw</b></noparse><br>x", "<b>raw</b>\nx")]
    [InlineData("<b><i>never closed</b> on", "never closed on")]
    [InlineData("<size=big>no size</size>", "<size=big>no size</size>")]
    public void TagsAreReadAndOtherTextIsLeftAlone(string text, string plain)
    {
        var label = new Label { Text = text };
        Assert.Equal(plain, label.PlainText);
    }

    [Fact]
    public void CountsAndLinesAreKnownWithoutDrawing()
    {
        var label = Show(Ui.Paragraph("<b>One</b> two\nthree four five six seven eight", Style.Label), 300);
        host.Run(2);
        // Tags do not count, but the line break does: 7 + 1 + 31 = 39.
        Assert.Equal(39, label.Count.Characters);
        Assert.Equal(8, label.Count.Words);
        Assert.InRange(label.Count.Lines, 3, 4);
        Assert.False(label.IsCut);
    }

    [Fact]
    public void ATextAppearsLineByLineAsItIsBroken()
    {
        var label = Show(Ui.Paragraph("", Style.Label), 300);
        var reveal = new Reveal { Step = RevealStep.Line, StepsPerSecond = 10 };
        label.With(reveal);
        host.Run(2);
        reveal.Say("One two\nthree four five six seven eight");
        var steps = new List<int>();
        // Looks at the label again and again and keeps a number only when it has changed.
        host.Until(() =>
        {
            if (steps.Count == 0 || steps[^1] != label.VisibleCharacters) steps.Add(label.VisibleCharacters);
            return reveal.IsDone;
        }, "all lines", 60);
        // The first line ends after 8 characters with its line break, the second after 20 more
        // with the space behind "six". At the end the limit is lifted altogether.
        Assert.Equal([0, 8, 28, int.MaxValue], steps);
    }

    /// <summary>
    /// With a plain space the mark is a word and opens the second line. The no-break space ties it
    /// to "un", which no longer fits behind "Encore" and takes the mark along.
    /// </summary>
    [Theory]
    [InlineData("Encore un ? encore", 4, 2)]
    [InlineData("Encore un\u00A0? encore", 3, 3)]
    public void ANoBreakSpaceKeepsAMarkWithItsWord(string text, int words, int lines)
    {
        var start = Ui.Text("Encore un", Style.Label);
        World.Current.Scenes.Place(Ui.Screen("Default", start.At(Align.TopLeft)));
        host.Run(2);
        // Just enough room for "Encore un", with 2 to spare against rounding.
        var label = Show(Ui.Paragraph(text, Style.Label), start.Rect.Width + 2);
        host.Run(2);
        Assert.Equal((words, lines), (label.Count.Words, label.Count.Lines));
    }

    /// <summary>The room is as wide as the text up to its hyphen.</summary>
    [Theory]
    [InlineData("Le beau porte-", "clés encore", 2)]
    [InlineData("Là. Soyez-", "y encore", 3)]
    [InlineData("Là. Visez-", "la encore", 3)]
    public void AWordIsPartedAtItsHyphenUnlessNextToNothingFollows(string first, string rest, int lines)
    {
        var start = Ui.Text(first, Style.Label);
        World.Current.Scenes.Place(Ui.Screen("Default", start.At(Align.TopLeft)));
        host.Run(2);
        var label = Show(Ui.Paragraph(first + rest, Style.Label), start.Rect.Width + 2);
        host.Run(2);
        Assert.Equal(lines, label.Count.Lines);
    }

    [Fact]
    public void ATextWithoutRoomEndsInDotsAndSaysSo()
    {
        var label = Show(Ui.Text("A name that is much too long for its place"), 200);
        label.Overflow = TextOverflow.Ellipsis;
        host.Run(2);
        Assert.True(label.IsCut);
        label.Text = "Short";
        // No frame runs in between: the answer has to follow the new text at once.
        Assert.False(label.IsCut);
    }

    [Fact]
    public void TheLinkUnderAPointIsFoundInItsOwnLineOnly()
    {
        var label = Show(Ui.Paragraph("Nothing here\n<link=moth>the Moth Queen</link> waits", Style.Label), 600);
        host.Run(2);
        // At 62 down lies the second line, at 20 the first; 40 across is inside the link and 380
        // behind its end.
        var line = label.Rect.ToWorld(new Vector2(40, 62));
        Assert.Equal("moth", label.LinkAt(line));
        Assert.Null(label.LinkAt(label.Rect.ToWorld(new Vector2(40, 20))));
        Assert.Null(label.LinkAt(label.Rect.ToWorld(new Vector2(380, 62))));
    }

    [Fact]
    public void KeysFollowTheLanguageAndPlainTextsDoNot()
    {
        Ui.Translate = key => key == "GIVE_UP" ? "Give up" : key;
        Label key = Ui.Text("GIVE_UP"), plain = Ui.Text("");
        // Ui.Text takes its argument as a key, while text set by hand is shown as it is, even if
        // it reads like a key.
        plain.Text = "GIVE_UP";
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Column(0, key, plain)));
        host.Run(1);
        Assert.Equal(("Give up", "GIVE_UP"), (key.Text, plain.Text));
        // Answers the same for any key, so a plain text that was looked up would show it.
        Ui.Translate = _ => "Aufgeben";
        Assert.Equal(("Aufgeben", "GIVE_UP"), (key.Text, plain.Text));
    }
}
