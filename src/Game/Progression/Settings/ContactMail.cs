namespace TinAndThread;

/// <summary>A mail to the makers, when the build names their address.</summary>
public static class ContactMail
{
    public static Button? Button() => StaticGameConfigData.Current?.contactMail is { Length: > 0 } ? Ui.Button("SETTINGS_MAIL", Look.Second, OpenContactSupport, "nav-mail") : null;

    /// <summary>It bears the player's numbers, so it is asked first.</summary>
    public static void OpenContactSupport() => PopupManager.OpenPopup(new ConfirmPopupData("SETTINGS_MAIL_TITLE", TextProvider.GetText("SETTINGS_MAIL_QUESTION"),
        static () => Links.Open($"mailto:{StaticGameConfigData.Current!.contactMail}?subject={Uri.EscapeDataString(Subject)}")));

    /// <summary>Empty before there is an account.</summary>
    static string Subject => UserHelper.GetAccountId() is { Length: > 0 } id ? $"[{id}({UserHelper.GetAccountUid()})]" : "";
}
