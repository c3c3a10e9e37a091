namespace TinAndThread;

/// <summary>A button of the header.</summary>
public abstract class ButtonComponent : HeaderComponent
{
    public Button? button;

    protected static T Make<T>(string icon, Action<T> tapped, ButtonLook? look = null) where T : ButtonComponent, new()
    {
        var component = new T();
        component.button = Ui.RoundButton(icon, look ?? Look.Way, () => tapped(component));
        component.button.Object.Add(component);
        return component;
    }
}

public sealed class BackButtonComponent : ButtonComponent
{
    public BackButtonComponent() => type = HeaderEnum.BACK_BUTTON;

    [Template("header/BACK_BUTTON")]
    static BackButtonComponent Template() => Make<BackButtonComponent>("nav-back", static header => header.OnBack());

    public void OnBack()
    {
        if (MenuManager.GetInstance()?.ActivePopup is { } popup) popup.OnReturnButton();
        else MenuManager.GetInstance()?.CurrentMenu?.OnReturnButton();
    }
}

public sealed class HomeButtonComponent : ButtonComponent
{
    public HomeButtonComponent() => type = HeaderEnum.HOME_BUTTON;

    [Template("header/HOME_BUTTON")]
    static HomeButtonComponent Template() => Make<HomeButtonComponent>("nav-home", static header => header.OnHome());

    public void OnHome()
    {
        if (MenuManager.GetInstance()?.IsPopupActive == true || SceneFieldManager.GetInstance() is not { } scenes) return;
        if (scenes.CurrentSceneType == SceneType.MENU) scenes.ForceBackMenu(ScreenType.HOME, true);
        else scenes.OpenMenuScene();
    }
}

public sealed class SettingButtonComponent : ButtonComponent
{
    public SettingButtonComponent() => type = HeaderEnum.SETTING_BUTTON;

    [Template("header/SETTING_BUTTON")]
    static SettingButtonComponent Template() => Make<SettingButtonComponent>("nav-settings", static header => header.OnSetting());

    public void OnSetting()
    {
        if (MenuManager.GetInstance()?.IsPopupActive == false && ServerListManager.GetInstance()?.IsLoadingServer() != true) MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
    }
}

/// <summary>Counts the letters that wait.</summary>
public sealed class InboxButtonComponent : ButtonComponent
{
    [Template("header/INBOX_BUTTON")]
    static InboxButtonComponent Template()
    {
        var component = Make<InboxButtonComponent>("nav-mail", static header => header.OnInbox());
        var badge = new ButtonBadge { badge = new() { updater = new InboxBadgeUpdater() }, notifs = [Notification.Type.INBOX_UPDATE] };
        component.Object.Add(Badge.Count(badge).At(Align.TopRight, 8, -8).Object);
        return component;
    }

    public void OnInbox()
    {
        if (MenuManager.GetInstance()?.IsPopupActive == false) MenuLoader.BasicMenuOpen(ScreenType.INBOX);
    }
}

public sealed class ShopComponent : ButtonComponent
{
    public ShopComponent() => type = HeaderEnum.SHOP_BUTTON;

    [Template("header/SHOP_BUTTON")]
    static ShopComponent Template() => Make<ShopComponent>("nav-shop", static header => header.OnShop());

    public void OnShop() => MenuManager.GetInstance()?.CurrentMenu?.OnHeaderShopButton();
}

/// <summary>Leads to the chapters of the map that is shown.</summary>
public sealed class ChapterComponent : ButtonComponent
{
    [Template("header/CHAPTER_BUTTON")]
    static ChapterComponent Template() => Make<ChapterComponent>("nav-map", static header => header.OnChapterButton());

    /// <summary>The one that the player sees: the header outlives it.</summary>
    public static IMenuMap? MenuMap => MenuManager.GetInstance()?.CurrentMenu as IMenuMap;

    public void OnChapterButton()
    {
        if (MenuMap is { } map) MenuLoader.GetInstance()!.OpenMenu(new MenuChapterLayerData(map));
    }
}

/// <summary>Explains the rules of the present menu.</summary>
public sealed class InfosButtonComponent : HeaderComponent
{
    [Template("header/INFOS_BUTTON")]
    static InfosButtonComponent Template() => Ui.For<InfosButtonComponent>(header => Ui.RoundButton("mark-paper", Look.Second, header.OnClick));

    public void OnClick()
    {
        if (MenuManager.GetInstance() is { IsPopupActive: false, CurrentMenu: { CanOpenHeaderPopup: true, Data: { } data } })
            PopupManager.OpenPopup(new InfosPopup.PopupData(data.screenType));
    }
}

/// <summary>Tells again what the region that is shown is about.</summary>
public sealed class RegionInfoComponent : HeaderComponent
{
    [Template("header/REGION_BUTTON")]
    static RegionInfoComponent Template() => Ui.For<RegionInfoComponent>(header => Ui.RoundButton("mark-globe", Look.Second, header.OnClick));

    public void OnClick()
    {
        if (MenuManager.GetInstance() is { IsPopupActive: false, CurrentMenu: IMenuMap { MapUI.CurrentRegionData: { } region } })
            PopupManager.OpenPopup(new RegionIntroLayerData(region));
    }
}
