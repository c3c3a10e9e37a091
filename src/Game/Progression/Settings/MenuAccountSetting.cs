namespace TinAndThread;

/// <summary>Who plays on this machine, and the way to begin anew.</summary>
public sealed class MenuAccountSetting : SettingsPage
{
    Label accountIdText = null!;

    public static MenuAccountSetting Make() => Ui.For<MenuAccountSetting>(page => Ui.Column(34,
        Ui.Text("SETTINGS_ACCOUNT", Style.Title),
        Ui.Card(Ui.Row(24,
            Ui.Text("ACCOUNT_ID", Style.Paper),
            (page.accountIdText = Ui.Text("", Style.PaperNote.Sized(28))).Shrinks().Wide(),
            Ui.Button("COPY", Look.Way, page.CopyIdToClipboard, height: 72).Width(220)).In((0, 14))),
        Ui.Paragraph("LOGIN_RESET_GUEST_TEXT"),
        Ui.Button("BEGIN_ANEW", Look.Danger, OnResetAccountButton, "mark-refresh")));

    public void InitializeUI() => accountIdText.Text = UserHelper.GetAccountUid();

    public void CopyIdToClipboard()
    {
        World.Current.CopyText?.Invoke(UserHelper.GetAccountUid());
        PopupManager.NotifyUserLoca("ACCOUNT_ID_COPIED");
    }

    public static void OnResetAccountButton() => GenericErrorPopup.ShowError("LOGIN_RESET_GUEST_TITLE", "LOGIN_RESET_GUEST_TEXT",
        okCallback: static _ => User.GetInstance()?.ResetGuestAccount(forceSplash: true))?.AddCancelButton();

    protected override void OnStarted() => InitializeUI();
}
