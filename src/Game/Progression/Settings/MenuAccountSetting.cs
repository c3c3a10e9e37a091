namespace TinAndThread;

/// <summary>Who plays on this machine, and the way to begin anew.</summary>
public sealed class MenuAccountSetting : SettingsPage
{
    Label accountIdText = null!, playerName = null!, playerLevel = null!;
    PlayerPicture picture = null!;
    FigureView toy = null!;
    SceneObject account = null!, nobody = null!, identity = null!;

    public static MenuAccountSetting Make() => Ui.For<MenuAccountSetting>(page =>
    {
        (page.playerName = Ui.Text("", Style.Paper.Sized(46)).Shrinks()).ReadsTags = false;
        page.playerLevel = Ui.Text("", Style.PaperNote.Sized(30));
        page.identity = Ui.Column(0, Ui.Row(30, page.picture = PlayerPicture.Round(170), Ui.Column(4, page.playerName, page.playerLevel).Wide()).In((0, 24)), Ui.DottedLine()).Object;
        page.account = Ui.Column(32,
            Ui.Card(Ui.Column(0,
                page.identity,
                Ui.Row(24,
                    (page.accountIdText = Ui.Text("", Style.PaperNote.Sized(28))).Shrinks().Wide(),
                    Ui.Button("COPY", Look.Way, page.CopyIdToClipboard, height: 72).Width(200)).In((0, 20)))),
            Ui.Text("BEGIN_ANEW", Style.Title),
            Ui.Card(Ui.Row(36,
                Ui.Paragraph("LOGIN_RESET_GUEST_TEXT", Style.Paper.Sized(30)).Wide(),
                Ui.Button("BEGIN_ANEW", Look.Danger, page.OnResetAccountButton, "mark-refresh").Width(340)).In((0, 32)))).Object;
        page.nobody = Ui.Card(Ui.Paragraph("ACCOUNT_NONE", Style.Paper.Sized(30)).In((0, 32))).Object;
        return WithPhoto(Ui.Column(32, Ui.Text("SETTINGS_ACCOUNT", Style.Title), page.account, page.nobody),
            Ui.Text("SETTINGS_ON_DUTY", Style.Paper.Sized(32)), page.toy = Ui.Figure(LeadingToy.Look, 370, 450).At(Align.Bottom, 0, -66));
    });

    public void InitializeUI()
    {
        accountIdText.Text = UserHelper.GetAccountUid();
        (account.IsActive, nobody.IsActive) = (accountIdText.Text != "", accountIdText.Text == "");
        // The title knows a player's number before it knows the player.
        identity.IsActive = UserInfo.Get()?.GetLevel() > 0;
        if (!identity.IsActive || UserInfo.Get() is not { } player) return;
        playerName.Text = player.GetName();
        playerLevel.Says("UNIT_DETAIL_LEVEL", player.GetLevel().ToString());
        picture.LoadMine();
        toy.Look = LeadingToy.Look;
    }

    public void CopyIdToClipboard()
    {
        World.Current.CopyText?.Invoke(UserHelper.GetAccountUid());
        PopupManager.NotifyUserLoca("ACCOUNT_ID_COPIED");
    }

    public void OnResetAccountButton() => GenericErrorPopup.Ask("LOGIN_RESET_GUEST_TITLE", "LOGIN_RESET_GUEST_TEXT", _ =>
    {
        User.GetInstance()!.ResetGuestAccount(forceSplash: true);
        // Over the title this page stays open.
        InitializeUI();
    }, loss: "BEGIN_ANEW");

    protected override void OnStarted() => InitializeUI();
}
