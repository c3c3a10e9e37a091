/*
 * Shows a list of 500 members of which only the rows near the view are built. Row makes an empty
 * row and Fill writes an index into it, and the list calls both as it needs them. Play throws the
 * list with a quick drag and fails if it did not travel far or if too many rows exist.
 */
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Long lists: only the rows in sight exist.</summary>
public sealed class ListPage : GalleryPage
{
    ScrollView view = null!;
    RowList list = null!;

    public override void Open()
    {
        World.Current.Scenes.Place(Ui.Screen("Default",
            Ui.Colour(new SKColor(0xff40508a)).Fill(),
            Ui.Panel(Ui.Row(20,
                view = Ui.Scroll(list = Ui.Rows(new(950, 104), 16, Row, Fill)).Wide(),
                Ui.ScrollBar(view)).Stretched()).Pad(56, 40, 40, 40).Fill((400, 60))));
        list.Count = 500;
    }

    /// <summary>
    /// Keeps the two labels that differ between members, so Fill can reach them without searching
    /// the row.
    /// </summary>
    sealed class MemberRow : UiBehaviour
    {
        public required Label Rank, Name;
    }

    static MemberRow Row()
    {
        Label rank, name;
        var look = Ui.Row(24,
            rank = Ui.Text("", Style.Paper).Width(80), Ui.Icon("mark-person", 64), name = Ui.Text("", Style.Paper).Wide(),
            Ui.Button("Visit", Look.Second, height: 64).Width(180)).Pad(28, 0, 28, 8);
        return Ui.Piece(Kit.Card, look).With(new MemberRow { Rank = rank, Name = name });
    }

    /// <summary>
    /// Has to set everything that depends on the index. The index starts at 0, so index 0 reads "1"
    /// and "Member 1".
    /// </summary>
    static void Fill(MemberRow row, int index)
    {
        row.Rank.Text = $"{index + 1}";
        row.Name.Text = $"Member {index + 1}";
    }

    public override void Play(GalleryVisit visit)
    {
        visit.EveryShape();
        visit.Host.Drag(new(600, 600), new(600, 100), frames: 5);
        visit.Host.RunSeconds(2);
        // The finger moves only 500 units, so passing 700 proves that the list ran on after its
        // release.
        if (view.Position.Y < 700) throw new InvalidOperationException("The list was not thrown.");
        if (list.ShownCount > 14) throw new InvalidOperationException($"{list.ShownCount} rows exist, far more than can be seen.");
    }
}
