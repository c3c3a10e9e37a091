namespace TinAndThread;

/// <summary>Everything the player may set, page by page.</summary>
public sealed class MenuSettings : TabPanelMenu<Tab, ITabPanel>
{
    public int defaultSelected;
    SceneObject portal = null!, downloads = null!;

    [Screen(ScreenType.SETTINGS)]
    static SceneObject Template() => Ui.For<MenuSettings>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT)];
        (menu.title, menu.musicConfig) = ("SETTINGS", MusicEnum.MAIN_MENU);
        SettingsPage game = MenuGameplaySetting.Make(), account = MenuAccountSetting.Make(), legal = LegalPage(menu);
        var tabs = Ui.Column(18).Width(290).At(Align.TopLeft, 32, 208);
        (menu.bar.tabPrefab, menu.bar.tabContainter) = (new(Tab.Bookmark), tabs);
        menu.AddPage("SETTINGS_GAME", "mark-speaker", game);
        menu.AddPage("SETTINGS_ACCOUNT", "mark-person", account);
        menu.AddPage("SETTINGS_LEGAL", "mark-paper", legal);
        return Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(150)).Fill(),
            Ui.Safe(tabs, menu.portal = Ui.Button("PORTAL_OUR_GAMES", Look.Way, OpenPortal, height: 92).Width(248).At(Align.BottomLeft, 32, -48).Object, Ui.Panel(game, account, legal).Height(904).Along(Align.Top, (298, 144, 32, 0)))).Fill();
    }).Object;

    static SettingsPage LegalPage(MenuSettings menu) => SettingsPage.WithPhoto(
        Ui.Column(32,
            Ui.Text("SETTINGS_LEGAL", Style.Title),
            Ui.Card(Ui.Paragraph("TERMS_TEXT", Style.Paper.Sized(30)).In((0, 28))),
            LegalLinks.Row(),
            ContactMail.Button(),
            menu.downloads = Ui.Column(32,
                Ui.Text("SETTINGS_DOWNLOADS", Style.Title),
                Ui.Card(Ui.Row(36,
                    Ui.Paragraph("DLC_CLEAN_REQUEST_TEXT", Style.Paper.Sized(30)).Wide(),
                    Ui.Button("CLEAR_DOWNLOADS", Look.Second, menu.OnClearCacheButton, "mark-bin").Width(340)).In((0, 32)))).Object),
        Ui.Text("SETTINGS_GUARD", Style.Paper.Sized(32)),
        Ui.Picture("world/chest-home-closed", 280, 280).At(Align.Bottom, -80, -80), Ui.Figure("nut-knight", 340, 375).At(Align.Bottom, 66, -40)).With(new SettingsPage());

    void AddPage(string title, string icon, SettingsPage page)
    {
        page.Close();
        CreateTab(() => OpenPanel(title, page), ClosePanel, title, new PictureReference("ui/icon-" + icon));
    }

    static void OpenPortal() => MenuLoader.GetInstance()!.OpenMenu(new NavigationLayerData(SceneType.SPLASH, ScreenType.PORTAL_MENU));

    /// <summary>The shelf of games belongs to the title.</summary>
    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        portal.IsActive = navigationData.sceneType == SceneType.SPLASH;
        downloads.IsActive = DLCManager.GetInstance()?.HasDownloads == true;
    }

    public override void InitHeader()
    {
        base.InitHeader();
        if (selected is null && defaultSelected >= 0 && defaultSelected < tabs.Count) OnSelect(tabs[defaultSelected]);
    }

    /// <summary>Opened from the title, they lead back there.</summary>
    public override void OnReturnButton()
    {
        if (Data?.sceneType == SceneType.SPLASH) SceneFieldManager.GetInstance()!.OpenSplashScene();
        else base.OnReturnButton();
    }

    public void OnClearCacheButton() => GenericErrorPopup.Ask("DLC_CLEAN_REQUEST_TITLE", "DLC_CLEAN_REQUEST_TEXT", static _ => DLCManager.GetInstance()?.ClearCachedDownloads(), loss: "CLEAR_DOWNLOADS");
}
