using Feature = TinAndThread.GameDataManager.LockedFeature.Feature;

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
        list.doors = [Door(Feature.LINKED_LVL, "LINKED_LVL_TITLE", "ui/icon-mark-note", ScreenType.LINKED_LVL), Door(Feature.CRUSH_MACHINE, "CRUSH_MACHINE_HEADER", "missions/crush", ScreenType.CRUSH_MACHINE)];
        list.doors[0].Button.Object.Add(Badge.Count(new ButtonBadge { badge = new() { updater = new MusicBoxInvitation.BadgeUpdater() } }, 44).At(Align.TopRight, 20, -16).Object);
        list.guns = Door("HANGAR_GUNS", "faces/cork-cannon", static () => MenuLoader.GetInstance()!.OpenMenu(new ShooterUnitListMenuData { startingTab = ShooterUnitList.Guns })).Width(190);
        var doors = Ui.Row(20, [.. list.doors.Select(door => door.Button.Object), list.guns.Object]).At(Align.Top, 46, 32);
        // Out of the shade of the header.
        doors.Lift("AboveDefault", 1);
        return Ui.Layers(
            cabinet,
            list.shelf.Object.Get<ScrollView>()!.Fill((0, HeaderHeight, 0, 0)),
            Ui.Fade(new(0xf01b1440), new(0x001b1440)).Height(HeaderHeight + 10).Along(Align.Top),
            Ui.Safe(list.shelf.unitFilter.At(Align.TopLeft, 32, 132),
                doors)).Fill();
    }).Object;

    static (Feature, Button) Door(Feature feature, string key, string picture, ScreenType screen) => (feature, Door(key, picture, () => MenuLoader.BasicMenuOpen(screen)));

    static Button Door(string key, string picture, Action open)
    {
        var door = Ui.Button(key, Look.Way, open, icon: "sign-chest", height: 68).Width(286);
        door.Icon!.Picture = Pictures.Get(picture);
        return door;
    }
}
