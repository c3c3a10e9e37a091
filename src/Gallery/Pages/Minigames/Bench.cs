using System.Text;

namespace TinAndThread.Gallery;

/// <summary>What the pages share on which levels are made.</summary>
static class Bench
{
    public static Label Note(string words)
    {
        var label = Ui.Text("", Style.Note.Sized(25)).Shrinks(16);
        label.Text = words;
        return label;
    }

    public static Button Plate(string words, Action clicked)
    {
        var label = Ui.Text("", Style.Paper.Sized(25)).Aligned(Align.Centre).Fill();
        label.Text = words;
        return Ui.Touchable(clicked, Ui.Piece(Kit.Card).Fill(), label).Height(52);
    }

    /// <summary>Into the content folder: in a source tree the next build has it.</summary>
    public static void Save(string file, string text, Label said)
    {
        SafeFile.Write(Path.Combine(Content.Shipped, file), Encoding.UTF8.GetBytes(text));
        said.Text = $"Saved as {file}";
    }
}
