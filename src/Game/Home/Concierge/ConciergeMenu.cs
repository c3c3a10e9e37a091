namespace TinAndThread;

/// <summary>The porter's desk: he keeps the seats of the friends of the house, their letters and their papers.</summary>
public sealed class ConciergeMenu : BaseMenu
{
    [Screen(ScreenType.CONCIERGE)]
    static SceneObject Template() => Ui.For<ConciergeMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT)];
        (menu.title, menu.musicConfig) = ("CONCIERGE", MusicEnum.MAIN_MENU);
        return Ui.Layers(
            WindowSill.Wide(),
            Ui.Safe(
                Ui.Figure("nut-knight", 440, 520).At(Align.BottomLeft, 150, -252),
                Ui.Piece(Kit.Speech, Ui.Paragraph("CONCIERGE_HELLO", Style.Paper.Sized(30)).In((44, 30, 44, 40))).Width(520).At(Align.BottomLeft, 110, -796),
                Ui.Column(28,
                    Way("ui/seat-3", "VIP_TITLE", "CONCIERGE_FRIENDS", menu.OpenVIP, new VIPBadgeUpdater(), Notification.Type.VIP_LVL, Notification.Type.VIP_COLLECTED),
                    Way("ui/icon-nav-mail", "INBOX_TITLE", "CONCIERGE_LETTERS", static () => MenuLoader.BasicMenuOpen(ScreenType.INBOX), new InboxBadgeUpdater(), Notification.Type.INBOX_UPDATE),
                    Way("ui/icon-mark-person", "CONCIERGE_PAPERS", "CONCIERGE_PAPERS_DESC", static () => ProfilePopup.Open(new ProfilePopupData())))
                    .Width(860).At(Align.Right, -100, 20))).Fill();
    }).Object;

    static Button Way(string icon, string title, string desc, Action opens, BadgeUpdaterBase? waiting = null, params Notification.Type[] changes)
    {
        var picture = LoadedImage.Icon(120, 130);
        picture.LoadIcon(new(icon));
        var badge = waiting is null ? null : Badge.Count(new ButtonBadge { badge = new() { updater = waiting }, notifs = changes }, 48).At(Align.TopRight, 10, -12);
        return Ui.Touchable(opens, Ui.Piece(Kit.Card, Ui.Row(30, picture, Ui.Column(6, Ui.Text(title, Style.Paper.Sized(38)), Ui.Paragraph(desc, Style.PaperNote.Sized(26))).Wide(), Ui.Icon("sign-play", 56)).Pad(28, 14, 32, 22)).Fill(), badge).Height(190);
    }

    /// <summary>The seats stand in the shop, and whoever leaves them is there.</summary>
    public void OpenVIP()
    {
        if (MenuManager.GetInstance()?.IsPopupActive == false)
            SceneFieldManager.GetInstance()!.OpenMenuPopup([new MenuShopLayerData(ShopManager.GetMenuShop(0)), new NavigationLayerData(SceneType.MENU, ScreenType.VIP_POPUP)]);
    }
}
