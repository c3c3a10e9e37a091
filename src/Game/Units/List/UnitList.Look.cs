using System.Numerics;
using Feature = TinAndThread.GameDataManager.LockedFeature.Feature;

namespace TinAndThread;

public sealed partial class UnitList
{
    const float HeaderHeight = 206, Side = 46, AboveFirst = 28, Apart = 48;

    /// <summary>Where the cards touch the boards.</summary>
    const float BoardHeight = 228;

    [Screen(ScreenType.UNIT_LIST)]
    static SceneObject Template() => Ui.For<UnitList>(list =>
    {
        list.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.AVAILABLE_UNIT, HeaderSide.LEFT),
            new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT),
        ];
        (list.title, list.musicConfig) = ("HEROES", MusicEnum.MAIN_MENU);
        var cards = Ui.Make(new GridLayout { CellSize = new(UnitItem.CardWidth, UnitItem.CardHeight), Spacing = new Vector2(26, Apart), Align = Align.Top }, [],
            new Shelves { First = AboveFirst + BoardHeight, Apart = UnitItem.CardHeight + Apart }).Pad(Side, AboveFirst, Side, 40);
        var scroll = Ui.Scroll(cards);
        list.unitList = new UnitItemList { scroll = scroll, prefab = new(() => UnitItem.Card()) };
        var cabinet = Ui.Picture("world/cabinet", 1920, 1080).Fill();
        cabinet.Fit = ImageFit.Cover;
        list.doors = [Door(Feature.LINKED_LVL, "LINKED_LVL_TITLE", "ui/icon-mark-note", ScreenType.LINKED_LVL), Door(Feature.CRUSH_MACHINE, "CRUSH_MACHINE_HEADER", "missions/crush", ScreenType.CRUSH_MACHINE)];
        return Ui.Layers(
            cabinet,
            scroll.Fill((0, HeaderHeight, 0, 0)),
            Ui.Fade(new(0xf01b1440), new(0x001b1440)).Height(HeaderHeight + 10).Along(Align.Top),
            Ui.Safe((list.unitFilter = UnitFilter.Bar(GameConstants.UNITS_CLASS_TRAITS, withRarities: true)).At(Align.TopLeft, 32, 132),
                Ui.Row(20, [.. list.doors.Select(door => door.Button.Object)]).At(Align.Top, 60, 32))).Fill();
    }).Object;

    static (Feature, Button) Door(Feature feature, string key, string picture, ScreenType screen)
    {
        var door = Ui.Button(key, Look.Way, () => MenuLoader.BasicMenuOpen(screen), icon: "sign-chest", height: 68).Width(320);
        door.Icon!.Picture = Pictures.Get(picture);
        return (feature, door);
    }
}
