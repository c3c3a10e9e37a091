namespace TinAndThread;

public sealed partial class MenuShop
{
    [Screen(ScreenType.SHOP)]
    static SceneObject Template() => Ui.For<MenuShop>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.VIP_BUTTON, HeaderSide.RIGHT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        (menu.title, menu.musicConfig) = ("SHOP_TITLE", MusicEnum.MAIN_MENU);
        var marks = Ui.Column(16).Width(290).At(Align.TopLeft, 32, 178);
        (menu.bar.tabPrefab, menu.bar.tabContainter) = (new(ShopTab.Make), marks);
        var strip = Ui.Row(40).Stretched().Pad(6, 0, 6, 0);
        menu.strip = strip.Object;
        return Ui.Layers(
            menu.place = Ui.Layers(Room.Of("world/home-shelf")).Fill(),
            menu.background = Ui.Colour(Palette.Veil.WithAlpha(130)).Fill(),
            Ui.Safe(
                Ui.Figure("bear-medic", 250, 250).At(Align.BottomLeft, 34, -30),
                marks,
                Ui.Panel(menu.scroll = Ui.ScrollAcross(strip)).Pad(28, 32, 28, 40).Fill((292, 144, 32, 32)))).Fill();
    }).Object;

}
