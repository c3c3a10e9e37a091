using SkiaSharp;

namespace TinAndThread;

public partial class Tab
{
    static readonly SKColor quiet = new(0xffe1d5f4);

    /// <summary>A bookmark at the left edge of a panel. A tab of a class of its own is filled in here.</summary>
    public static T Bookmark<T>(Func<Button, Label, T> make, float width = 290) where T : Tab
    {
        var title = Ui.Text("", Style.Paper.Sized(28)).Shrinks();
        (title.Wraps, title.MostLines) = (true, 2);
        var icon = LoadedImage.Icon(60, 60);
        icon.Object.IsActive = false;
        return Make(make, title, icon, Kit.SideTabOn, Kit.SideTabOff, Ui.Row(14, icon, title.Wide().Height(76)).Pad(30, 0, 44, 8)).Size(width, 100);
    }

    public static Tab Bookmark() => Bookmark((button, title) => new Tab { button = button, title = title });

    /// <summary>A rider on the upper edge of a card.</summary>
    public static T Rider<T>(Func<Button, Label, T> make, float height = 64) where T : Tab
    {
        var title = Ui.Text("", Style.Paper.Sized(28)).Aligned(Align.Centre).Shrinks();
        var icon = LoadedImage.Icon(44, 44);
        icon.Object.IsActive = false;
        return Make(make, title, icon, Kit.TabOn, Kit.TabOff, Ui.Row(10, icon, title).Aligned(Align.Centre).Pad(24, 0, 24, 6)).Height(height);
    }

    public static Tab Rider() => Rider((button, title) => new Tab { button = button, title = title });

    /// <summary>Stands alone over a list: paper when it is selected, else a button.</summary>
    public static T Pill<T>(Func<Button, Label, T> make, float height = 76) where T : Tab
    {
        var title = Ui.Text("", Style.Paper.Sized(28)).Aligned(Align.Centre).Shrinks();
        var icon = LoadedImage.Icon(44, 44);
        icon.Object.IsActive = false;
        SceneObject line = Ui.Colour(Palette.Orange, 3).Size(70, 6).At(Align.Bottom, 0, -14);
        line.IsActive = false;
        var tab = Make(make, title, icon, Kit.Card, Look.Way.Normal, Ui.Layers(Ui.Row(10, icon, title).Aligned(Align.Centre).Pad(34, 0, 34, 8), line)).Height(height);
        tab.onSelect += () => line.IsActive = true;
        tab.onUnselect += () => line.IsActive = false;
        return tab;
    }

    public static Tab Pill() => Pill((button, title) => new Tab { button = button, title = title });

    static T Make<T>(Func<Button, Label, T> make, Label title, LoadedImage icon, Piece selected, Piece unselected, SceneObject content) where T : Tab
    {
        var bg = Ui.Piece(unselected).Fill();
        var button = Ui.Touchable(static () => { }, bg, content);
        var tab = make(button, title);
        (tab.bg, tab.bgSelected, tab.bgdUnselected, tab.icon) = (bg, selected, unselected, icon);
        tab.onSelect += () => title.Colour = Palette.Plum;
        tab.onUnselect += () => title.Colour = quiet;
        title.Colour = quiet;
        return button.With(tab);
    }
}
