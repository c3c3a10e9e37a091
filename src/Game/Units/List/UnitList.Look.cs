namespace TinAndThread;

public sealed partial class UnitList
{
    const float HeaderHeight = 206;

    [Screen(ScreenType.UNIT_LIST)]
    static SceneObject Template() => Ui.For<UnitList>(list =>
    {
        list.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.AVAILABLE_UNIT, HeaderSide.LEFT),
            new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT),
        ];
        (list.title, list.musicConfig) = ("HEROES", MusicEnum.MAIN_MENU);
        list.shelf = UnitShelf.Make(GameConstants.UNITS_CLASS_TRAITS);
        var cabinet = Ui.Picture("world/cabinet", 1920, 1080).Fill();
        cabinet.Fit = ImageFit.Cover;
        return Ui.Layers(
            cabinet,
            list.shelf.Object.Get<ScrollView>()!.Fill((0, HeaderHeight, 0, 0)),
            Ui.Fade(new(0xf01b1440), new(0x001b1440)).Height(HeaderHeight + 10).Along(Align.Top),
            Ui.Safe(list.shelf.unitFilter.At(Align.TopLeft, 32, 132),
                (list.doors = UnitDoors.Make()).Object)).Fill();
    }).Object;
}
