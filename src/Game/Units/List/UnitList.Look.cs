using System.Numerics;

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
        list.crushButton = Ui.Button("CRUSH_MACHINE_HEADER", Look.Way, () => MenuLoader.BasicMenuOpen(ScreenType.CRUSH_MACHINE), icon: "sign-chest", height: 68).Width(330);
        list.crushButton.Icon!.Picture = Pictures.Get("missions/crush");
        return Ui.Layers(
            cabinet,
            scroll.Fill((0, HeaderHeight, 0, 0)),
            Ui.Fade(new(0xf01b1440), new(0x001b1440)).Height(HeaderHeight + 10).Along(Align.Top),
            Ui.Safe((list.unitFilter = UnitFilter.Bar(GameConstants.UNITS_CLASS_TRAITS, withRarities: true)).At(Align.TopLeft, 32, 132),
                list.crushButton.At(Align.TopRight, -32, 128))).Fill();
    }).Object;
}
