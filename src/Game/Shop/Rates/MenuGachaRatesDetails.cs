namespace TinAndThread;

/// <summary>Tells honestly how likely everything in a chest is.</summary>
public sealed class MenuGachaRatesDetails : BaseMenu
{
    Label gachaMenuTitle = null!, gachaMenuDesc = null!;
    LoadedImage picture = null!;
    Image window = null!;
    SceneObject gachaRatesParent = null!, ratesParent = null!;

    [Screen(ScreenType.GACHA_RATES_DETAILS, IsPassing = true)]
    static SceneObject Template() => Ui.For<MenuGachaRatesDetails>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT)];
        (menu.title, menu.musicConfig) = ("GACHA_RATE_DETAILS", MusicEnum.GACHA);
        menu.picture = LoadedImage.Icon(330, 330);
        menu.window = Ui.Piece(Kit.Window("violet"), Ui.Glow(Palette.Gold.WithAlpha(150)).Size(460, 460).At(Align.Centre), menu.picture.At(Align.Centre));
        var offer = Ui.Piece(Kit.Card, Ui.Column(12,
            menu.window.Height(430),
            menu.gachaMenuTitle = Ui.Text("", Style.Paper.Sized(38)).Aligned(Align.Centre).Shrinks(),
            menu.gachaMenuDesc = Ui.Paragraph("", Style.PaperNote).Aligned(Align.Top)).Pad(16, 16, 16, 34)).Width(460);
        return Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(130)).Fill(),
            Ui.Safe(Ui.Panel(Ui.Row(40,
                Ui.Column(0, offer),
                Ui.Scroll(Ui.Column(30, menu.gachaRatesParent = Ui.Column(30).Object, menu.ratesParent = Ui.Column(30).Object)).Wide()).Stretched()).Fill((120, 144, 120, 32)))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var offer = ((ShopLayerData)navigationData).shopData;
        gachaMenuTitle.Key = offer.nameLoca;
        gachaMenuDesc.Key = offer.rewardDescriptionLoca;
        picture.LoadIcon(offer.GetIcon());
        window.Piece = UiShopItemBase.WindowOf(offer.rarity);
        foreach (var (description, rates) in offer.GetRates())
            gachaRatesParent.Add(Panel(Ui.Text(description, Style.Heading), rates.Select(rate => GachaRatesLine.Make(rate.Key, rate.Value))));
        var tables = offer.GetDetailledRates();
        if (!tables.Exists(static table => table.Value.Exists(GachaRatesLine.IsOfToy))) return;
        foreach (var (description, rates) in tables)
            ratesParent.Add(Panel(Ui.Row(20, Ui.Text(description, Style.Heading).Wide(), Ui.Text("GACHA_TOYS", Style.Note)), rates.OrderBy(rate => rate.rate).Select(GachaRatesLine.Make)));
    }

    static SceneObject Panel(UiBehaviour title, IEnumerable<SceneObject> lines) => Ui.Column(14, title, Ui.Card([.. lines])).Object;
}
