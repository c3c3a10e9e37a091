/*
 * Lays out the events screen: a row for the tabs, a row of tickets that scrolls sideways, and a
 * text for when there are none. Template fills the fields that Open and Display work with, so it
 * has to run before the tabs are used.
 */
namespace TinAndThread;

public sealed partial class MenuEvents
{
    const float TabsTop = 142, CardsTop = 244, Side = 32;

    ScrollView scroll = null!;
    StackLayout cards = null!;
    SceneObject nothing = null!;

    [Screen(ScreenType.EVENTS)]
    static SceneObject Template() => Ui.For<MenuEvents>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        (menu.title, menu.musicConfig) = ("EVENTS", MusicEnum.MAIN_MENU);
        var row = Ui.Row(14);
        (menu.bar.tabContainter, menu.bar.tabPrefab) = (row.Object, new(() => Tab.Pill((button, title) => new EventTab { button = button, title = title })));
        menu.cards = Ui.Row(28).Stretched();
        menu.scroll = Ui.ScrollAcross(menu.cards);
        return Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(120)).Fill(),
            Ui.Safe(
                row.At(Align.TopLeft, Side, TabsTop),
                menu.scroll.Fill((Side, CardsTop, 0, 34)),
                menu.nothing = Ui.Text("EVENTS_NONE", Style.Heading).At(Align.Centre, 0, 60))).Fill();
    }).Object;

    /// <summary>
    /// Tickets are added but not taken out; Display hides the spare ones. Showing 3, then 5, then 2
    /// events leaves 5 tickets in the row, 3 of them hidden.
    /// </summary>
    MenuEventItem AddCard()
    {
        var card = MenuEventItem.Make();
        cards.Object.Add(card.Object);
        return card;
    }
}
