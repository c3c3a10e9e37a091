/*
 * Lays out the music box screen and fills the parts of it that change. Template builds the
 * picture, the empty layer for the dancers, the level and the row of places, and keeps them in
 * fields. Each time the menu is enabled, its other methods call ShowHighest for the toys on the
 * stage, Place for each slot and SpreadPlaces for the gaps between them.
 */
namespace TinAndThread;

public sealed partial class MenuLinkedLvl
{
    const int PlacesInFront = 6;
    /// <summary>
    /// FrontWidth is six places with the five gaps between them: 6 * (248 + 12) - 12 = 1548.
    /// </summary>
    const float Stage = 650, PlaceGap = 12, FrontWidth = PlacesInFront * (LinkedLvlSlot.Width + PlaceGap) - PlaceGap;

    /// <summary>Where the four stand on the open box.</summary>
    static readonly float[] stage = [480, 800, 1120, 1440];

    /// <summary>Jumps for joy every other bar.</summary>
    sealed class Dancer(float start) : Component
    {
        /// <summary>
        /// Get looks for the figure beside this component, so a Dancer has to be added to the
        /// object of the figure itself.
        /// </summary>
        protected override void OnStarted() => Repeat(start, 3.2f, () => Get<FigureView>()!.Figure.Play("cheer"));
    }

    LayerLayout dancers = null!;
    StackLayout places = null!;
    Label lvlText = null!, countText = null!, countError = null!;

    [Screen(ScreenType.LINKED_LVL)]
    static SceneObject Template() => Ui.For<MenuLinkedLvl>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("LINKED_LVL_TITLE", MusicEnum.MAIN_MENU);
        (menu.lvlText, menu.countText) = (Ui.Text("", Style.Hero.Sized(80) with { Colour = Palette.Gold }), Ui.Text("", Style.Label.Sized(27)));
        menu.countError = Ui.Text("", Style.Heading).Aligned(Align.Centre).Width(1100).At(Align.Top, 0, 400);
        var box = Ui.Layers(
            Ui.Picture("world/music-box", 1920, 1080).Fill(),
            menu.dancers = Ui.Layers().Fill(),
            Ui.Picture("world/music-box-level", 270, 270).At(Align.Top, 0, 100),
            Ui.Text("LINKED_LVL_LEVEL", Style.Label.Sized(26) with { Colour = new(0xffffe9a0) }).At(Align.Top, 0, 164),
            menu.lvlText.At(Align.Top, 0, 204), menu.countError,
            Ui.ScrollAcross(menu.places = Ui.Row(PlaceGap)).Size(FrontWidth, LinkedLvlSlot.Height).At(Align.TopLeft, 188, 746),
            Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon("nav-heroes", 44), menu.countText).Pad(10, 0, 20, 0)).Height(52).At(Align.TopLeft, 44, 142)).Size(1920, 1080);
        return Ui.Layers(WindowSill.Wide(), Ui.Safe(box.At(Align.Centre))).Fill();
    }).Object;

    void ShowHighest()
    {
        // The layer holds both the figures and the plates with their levels, so clearing it
        // removes both.
        foreach (var dancer in dancers.Object.Children.ToArray()) dancer.DestroyNow();
        // Zip ends with the shorter side: with two toys the last two spots stay empty.
        foreach (var (unit, x) in Box.Highest.Zip(stage))
        {
            var figure = Ui.Figure(unit.unitData!.prefabAssetReference!.id, 340, 330).At(Align.TopLeft, x - 170, Stage - 330);
            // The box is 1920 wide, so the toys at 1120 and 1440 look left, towards the middle.
            figure.Figure.FacesLeft = x > 960;
            // Staggers the jumps: the four spots start after 0.6, 1, 1.4 and 1.8 seconds.
            figure.Object.Add(new Dancer(x / 800));
            // The last of the highest gets the orange plate, but only once there is a shared
            // level.
            var setsTheTune = unit == Box.Highest[^1] && Level > 0;
            dancers.Object.Add(figure);
            dancers.Object.Add(Ui.Layers(Ui.Colour(Palette.Ink, 33).Fill(), Ui.Colour(setsTheTune ? Palette.Orange : new(0xff7459b4), 30).Fill(4),
                Ui.Text($"{unit.RealLevel}", Style.Label.Sized(31)).Aligned(Align.Centre).Fill((0, 0, 0, 3))).Size(66, 66).At(Align.TopLeft, x + 56, Stage - 52));
        }
        // Level is -1 while there are too few toys: then a question mark stands here and the
        // notice below tells how many there are. At 0 the question mark stands without the notice.
        lvlText.Text = Level > 0 ? $"{Level}" : "?";
        countError.Object.IsActive = Level < 0;
        countError.Says("LINKED_LVL_FEW", $"{Box.Highest.Count}");
    }

    /// <summary>When there are more than the front holds, the last one in sight shows half, so that everybody looks behind it.</summary>
    void SpreadPlaces(int count) =>
        places.Spacing = count > PlacesInFront ? (FrontWidth - (PlacesInFront - 0.5f) * LinkedLvlSlot.Width) / (PlacesInFront - 1) : PlaceGap;

    /// <summary>
    /// The new slot has no state and its tap does nothing until Refresh calls Set on it.
    /// </summary>
    LinkedLvlSlot Place(int id)
    {
        var slot = LinkedLvlSlot.Make(id);
        places.Object.Add(slot);
        return slot;
    }
}
