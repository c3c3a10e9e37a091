namespace TinAndThread;

public sealed partial class MenuInbox
{
    public enum State { EMPTY, NOT_EMPTY }

    /// <summary>The letter that is open lies beside the list.</summary>
    public const float ListWidth = 1090;

    ScrollView messageScroll = null!;
    MultiStateUI multiState = null!;
    MultiStateUI.State[] states = [];

    [Screen(ScreenType.INBOX)]
    static SceneObject Template() => Ui.For<MenuInbox>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        (menu.title, menu.musicConfig) = ("INBOX_TITLE", MusicEnum.MAIN_MENU);
        return Ui.Layers(
            WindowSill.Wide(),
            Ui.Safe(
                Postwoman().At(Align.BottomRight, -120, -252),
                Ui.Panel(menu.Page()).Pad(52, 46, 52, 40).Width(ListWidth).Along(Align.Left, (32, 144, 0, 32)))).Fill();
    }).Object;

    StackLayout Page()
    {
        var tabsRow = Ui.Row(16).Height(84);
        (bar.tabPrefab, bar.tabContainter) = (new(Tab.Pill), tabsRow);
        var first = CreateTab(() => DisplayMessage(false), null, "INBOX_NEW");
        first.Object.Add(Badge.Count(new ButtonBadge { badge = new() { updater = new InboxBadgeUpdater() }, notifs = [Notification.Type.INBOX_UPDATE] }).At(Align.TopRight, 10, -12).Object);
        CreateTab(() => DisplayMessage(true), null, "INBOX_READ");
        Button collect = Ui.Button("INBOX_COLLECT_ALL", Look.Reward, OnCollectAllPressed).Share(), read = Ui.Button("INBOX_READ_ALL", Look.Second, OnReadAllPressed).Share();
        Button delete = Ui.Button("INBOX_DELETE_ALL", Look.Danger, OnDeleteAllPressed, "mark-bin").Share();
        var nothing = PinnedNote.Make(Ui.Icon("nav-mail", 150), "INBOX_EMPTY", Ui.Paragraph("INBOX_EMPTY_TEXT"));
        messageScroll = Ui.Scroll(Ui.Column(14).Pad(0, 10, 0, 20));
        var page = Ui.Column(14, tabsRow, Ui.Layers(messageScroll, nothing).Tall(), Ui.Row(24, collect, read, delete));
        multiState = page.With(new MultiStateUI());
        states = [new(() => Show(isEmpty: true)), new(() => Show(isEmpty: false))];
        return page;

        void Show(bool isEmpty)
        {
            (nothing.Object.IsActive, messageScroll.Object.IsActive) = (isEmpty, !isEmpty);
            read.IsInteractable = !isEmpty && !readedMessage && Inbox.messages.Values.Any(static message => message is { isRead: false } and not GiftMessage);
            collect.IsInteractable = !isEmpty && !readedMessage && Inbox.OpenGifts.Any();
            delete.IsInteractable = Inbox.Deletable.Any();
        }
    }

    /// <summary>Stands where the letters open.</summary>
    static FigureView Postwoman() => Ui.Figure("pippa-pinwheel", 500, 560);

    void ShowState(State state) => multiState.ChangeState(states[(int)state]);

    MenuInboxItem AddRow()
    {
        var row = MenuInboxItem.Row();
        messageScroll.Content.Object.Add(row.Object);
        return row;
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        OnSelect(tabs[0]);
    }
}
