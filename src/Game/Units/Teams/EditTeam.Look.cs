namespace TinAndThread;

public sealed partial class EditTeam
{
    const float ListHeight = 242, FilterHeight = 60, Side = 32, RightSide = EnemyWidgetTeam.Width + 2 * Side;

    LayerLayout place = null!;

    [Screen(ScreenType.EDIT_TEAM, IsPassing = true)]
    static SceneObject Template() => Make(showsHealth: false);

    [Screen(ScreenType.EDIT_TEAM_CASTLE, IsPassing = true)]
    static SceneObject CastleTemplate() => Make(showsHealth: true);

    static SceneObject Make(bool showsHealth) => Ui.For<EditTeam>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.TEAM_NUMBER, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT),
        ];
        menu.musicConfig = MusicEnum.NONE;
        var window = Ui.Picture("world/hero-window", 1920, 1080).Fill();
        window.Fit = ImageFit.Cover;
        var cards = Ui.Row(22).Pad(Side, 22, Side, 16);
        var list = Ui.ScrollAcross(cards);
        menu.unitList = new UnitMiniItemList { scroll = list, prefab = new(() => UnitMiniItem.Card(showsHealth)) };
        menu.somebodyWaits = Badge.Mark(48, isUpgrade: true).At(Align.TopRight, 26, -24);
        menu.best = Ui.Button("TEAM_FILL", Look.Second, menu.ChooseBest, height: 62);
        menu.best.Object.Add(menu.somebodyWaits.Object);
        menu.dance = MusicBoxInvitation.Make(62);
        menu.validate = CostButton.Make("TEAM_START", Look.Go, menu.OnStartButton, height: 148, sound: GenericButtonSfxEnum.Start_fight);
        return Ui.Layers(
            menu.place = Ui.Layers(window).Fill(),
            Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil).Height(620).Along(Align.Bottom),
            Ui.Safe(
                Ui.Layers((menu.teamViewer = UITeamViewer.Make()).Object.Get<LayerLayout>()!.At(Align.Bottom, 0, -14)).Fill((0, 110, RightSide, ListHeight + FilterHeight)),
                (menu.unitFilter = UnitFilter.Bar(GameConstants.UNITS_CLASS_TRAITS)).At(Align.BottomLeft, Side, -ListHeight),
                menu.best.At(Align.BottomRight, -RightSide, -ListHeight),
                // Next to the other it would lie on the trades.
                menu.dance.At(Align.BottomRight, -RightSide - 40, -ListHeight - 74),
                list.Height(ListHeight).Along(Align.Bottom, (0, 0, RightSide, 0)),
                ScrollEdge.Make(list, ListHeight - 20).At(Align.BottomRight, -RightSide),
                (menu.enemyWidgetTeam = EnemyWidgetTeam.Make()).Object.Get<LayerLayout>()!.At(Align.BottomRight, -Side, -244),
                menu.validate.Width(420).At(Align.BottomRight, -48, -48))).Fill();
    }).Object;

    /// <summary>At home the toys gather at the window; elsewhere they stand where their event wants them or where they will fight, and nothing near hides them.</summary>
    void ShowGround()
    {
        if (editData.eventData?.teamBg is { } own)
        {
            var picture = LoadedImage.Cover();
            place.Object.Add(picture.Object);
            picture.LoadIcon(own);
        }
        else if ((IsCastle || editData.battleData.IsEventMode()) && editData.battleData.battleSceneRef is { } ground) place.Object.Add(Room.Ground(ground).Object);
    }
}
