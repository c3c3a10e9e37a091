/*
 * Builds the castle screen and keeps everything beside the map up to date. Build makes the widgets
 * and stores them in the fields of the menu, so it has to run before Refresh, ShowSupplies or
 * AppearBlessingFx. Template adds the button to the event, while MenuHeroEvent calls Build with
 * headers of its own. Refresh finds the current run and hands it to ShowSupplies, which the menu
 * also calls on a repeat, so that one must be cheap when nothing has changed.
 */
namespace TinAndThread;

public partial class MenuCastle
{
    const float VeilTime = 0.3f, Coin = 84;
    const int MostShown = 8, MothsBall = 1;

    Image veil = null!;
    Label floorName = null!;
    StackLayout blessings = null!;
    Badge tea = null!;
    OpenShopButton stall = null!;
    SceneObject blessingFx = null!;
    /// <summary>
    /// What the row of blessings was last built from; ShowSupplies compares with it and leaves the
    /// row alone when nothing differs.
    /// </summary>
    List<BlessingData> shownBlessings = [];

    [Screen(ScreenType.CASTLE)]
    static SceneObject Template() => Ui.For<MenuCastle>(static menu =>
    {
        var screen = Build(menu,
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.CASTLE_TIME, HeaderSide.LEFT),
            new(HeaderEnum.INFOS_BUTTON, HeaderSide.RIGHT), new(HeaderEnum.CASTLE_CURRENCY, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT));
        // While there is dancing next door. Below the veil of the stairs.
        screen.Add(Ui.Safe(HeroEventButton.Make(MothsBall).At(Align.TopLeft, 32, 124)).Object, at: screen.Children.Count - 1);
        return screen;
    });

    protected static SceneObject Build(MenuCastle menu, params List<HeaderParam> headers)
    {
        (menu.headers, menu.musicConfig, menu.disableDuringLoading) = (headers, MusicEnum.CASTLE, false);
        var camera = CastleMapCamera.Make();
        var ribbon = Ui.Piece(Kit.Ribbon(), (menu.floorName = Ui.Text("", Style.Title.Sized(38))).Aligned(Align.Centre).Shrinks().In((90, 0, 90, 12))).Size(560, 92);
        menu.tea = Badge.Count(new Badge());
        var drink = Ui.RoundButton("mark-potion", Look.Way, menu.OnPotionButton, 118);
        (drink.Icon!.Picture, drink.Icon.Fit) = (Pictures.Get("items/healing-tea"), ImageFit.Contain);
        drink.Object.Add(menu.tea.Get<Image>()!.At(Align.TopRight, 4, -4).Object);
        var bar = Ui.Touchable(menu.OnBlessingInventoryButton, Ui.Piece(Kit.Panel, Ui.Row(20, Ui.Text("BLESSINGS", Style.Label), menu.blessings = Ui.Row(14)).Aligned(Align.Centre).Pad(44, 0, 40, 0))).Height(122);
        menu.blessingFx = Ui.Glow(Palette.Gold.WithAlpha(170)).Fill(-60).Object;
        menu.blessingFx.IsActive = false;
        // At index 0 the glow lies behind the contents of the bar. It stays off until
        // AppearBlessingFx.
        bar.Object.Add(menu.blessingFx, at: 0);
        menu.veil = Ui.Veil(1);
        menu.veil.Object.IsActive = false;
        // No action is given here: OpenShopButton.On takes the button over, and FollowStall later
        // tells it which shop to follow or hides it.
        var shop = Ui.RoundButton("nav-shop", Look.Way, null, 118);
        menu.stall = OpenShopButton.On(shop);
        // The order is relied on elsewhere. The veil must stay the last child, because both
        // templates insert at Children.Count - 1 to get beneath it, and MenuHeroEvent inserts at 2
        // to land just above the colour and the camera.
        var screen = Ui.Layers(
            Ui.Colour(Palette.Veil).Fill(),
            camera.Fill(),
            Ui.Fade(Palette.Veil.WithAlpha(190), Palette.Veil.WithAlpha(0)).Height(170).Along(Align.Top),
            Ui.Safe(
                Ui.Row(26, drink, bar, shop, Ui.RoundButton("nav-heroes", Look.Way, () => menu.GoTo(UnitList.Whole()), 118)).At(Align.Bottom, 0, -16),
                ribbon.At(Align.Top, 66, 20)),
            menu.veil).Fill();
        // Not in the shade of the header.
        ribbon.Lift("AboveDefault", 1);
        // The map view gets its camera and menu here, before Init asks it to create a floor.
        menu.MapView = screen.With(new CastleMapView { mapCamera = camera, menuCastle = menu });
        return screen.Object;
    }

    /// <summary>Everything beside the map.</summary>
    public new void Refresh()
    {
        // Without a run or without data for its castle nothing is touched, so the floor name and
        // the supplies keep what they showed.
        if (Castles.GetAccountCastle(Castles.GetCurrentCastleId()) is not { } run || GameDataManager.Current!.GetRegistryCastleData().Get(run.castleId) is not { } castle) return;
        floorName.Say(() => TextProvider.GetText("CASTLE_FLOOR_TITLE", castle.GetFloorTitle(run.currentPosition.GetFloor()), $"{run.currentPosition.floor}", $"{castle.GetFloorCount()}"));
        ShowSupplies(run, castle);
    }

    /// <summary>The free cup comes back by itself, and lent blessings go.</summary>
    void ShowSupplies(AccountCastle run, CastleData castle)
    {
        // The free cup counts only if the castle has a timer for it and it is ready: three in
        // stock and a ready one show 4. A castle without a tea item counts 0 in stock.
        tea.UpdateText((int)(castle.regenUnitsItemData?.GetQuantity() ?? 0) + (castle.freeRegenTimer > 0 && run.IsFreePotionReady ? 1 : 0));
        var known = GameDataManager.Current!.GetRegistryBlessingData();
        // The lent ones first: they go again.
        var lent = ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(BattleModeEnum.CASTLE, CurrentEvent?.internalId ?? -1);
        // The run's blessings are reversed, so the last in its list comes first after the lent
        // ones: lent L and a run of 1, 2, 3 give L, 3, 2, 1. Ids the registry doesn't know are
        // dropped.
        List<BlessingData> held = [.. lent, .. run.blessingList.Select(known.Get).OfType<BlessingData>().Reverse()];
        // The count of children matters on the first call: with no blessings held both lists are
        // empty and equal, and without it the empty places would never be built.
        if (held.SequenceEqual(shownBlessings) && blessings.Object.Children.Count > 0) return;
        shownBlessings = held;
        foreach (var shown in blessings.Object.Children.ToArray()) shown.DestroyNow();
        // The row is filled up to MostShown: three blessings are followed by five empty places,
        // while of ten the last two are not shown.
        for (var i = 0; i < MostShown; i++) blessings.Object.Add(i < held.Count ? Blessing(held[i]) : Place());
    }

    /// <summary>
    /// Lights the glow behind the bar, fades it out in 1.2 seconds and then switches it off.
    /// Refresh doesn't wait for the fade, so the row is already up to date while the glow is still
    /// visible.
    /// </summary>
    public void AppearBlessingFx()
    {
        blessingFx.IsActive = true;
        var glow = blessingFx.Get<Gradient>()!;
        Tween.Value(1, 0, 1.2f, opacity => glow.Group().Opacity = opacity).Of(blessingFx).Then(() => blessingFx.IsActive = false);
        Refresh();
    }

    static SceneObject Blessing(BlessingData blessing)
    {
        var icon = LoadedImage.Icon(Coin * 0.62f, Coin * 0.62f);
        icon.LoadIcon(blessing.GetIcon());
        // The colours are shifted by one, so rarity 0 takes index 1. An index beyond the list
        // gives the default colour instead of an exception.
        var colour = GameDataManager.Current!.rarityHaloColors.ElementAtOrDefault((int)blessing.rarity + 1);
        // Discs laid over one another, each further in, leave rings: the halo shows between 4 and
        // 10, a dark line up to 12, and felt 60 across remains for an icon of about 52.
        return Ui.Layers(Ui.Colour(Palette.Ink, Coin / 2).Fill(), Ui.Colour(colour, Coin / 2).Fill(4), Ui.Colour(Palette.Ink, Coin / 2).Fill(10), Ui.Colour(Palette.Felt, Coin / 2).Fill(12), icon.At(Align.Centre)).Size(Coin, Coin).Object;
    }

    /// <summary>
    /// An empty place has the size of a coin, so the row keeps its width however many blessings are
    /// held.
    /// </summary>
    static SceneObject Place() => Ui.Layers(Ui.Colour(new(0xff6a5899), Coin / 2).Fill(5), Ui.Colour(new(0xff1b1433), Coin / 2).Fill(8)).Size(Coin, Coin).Object;
}
