using static TinAndThread.GuildInfo.Role;

namespace TinAndThread;

/// <summary>What one can do in a guild, as far as the player's role goes.</summary>
public sealed class GuildManagePopup : BasePopup
{
    readonly RoleExclusives roleExclusive = new();

    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    [Screen(ScreenType.GUILD_MANAGE_POPUP)]
    static GuildManagePopup Template() => Ui.For<GuildManagePopup>(popup => Ui.Popup("GUILD_MANAGE", 700, Ui.Column(20,
        popup.roleExclusive.For(Way("GUILD_ANNOUNCEMENT", "mark-speaker", ScreenType.GUILD_ANNOUNCEMENT_POPUP), MASTER, OFFICER),
        popup.roleExclusive.For(Way("GUILD_SETTINGS", "nav-settings", ScreenType.GUILD_SETTINGS_POPUP), MASTER, OFFICER),
        popup.roleExclusive.For(Way("GUILD_APPLICATIONS", "mark-person", ScreenType.GUILD_APPLICATIONS_POPUP), MASTER, OFFICER),
        popup.roleExclusive.For(Way("GUILD_MAIL", "nav-mail", ScreenType.GUILD_MAIL_POPUP), MASTER, OFFICER),
        Way("GUILD_SEARCH_TITLE", "nav-guild", ScreenType.GUILD_SEARCH_POPUP),
        popup.roleExclusive.For(Ui.Button("GUILD_LEAVE", Look.Danger, popup.Leave, "nav-close", height: 92), MASTER, OFFICER, MEMBER)), "blue", popup.OnReturnButton));

    static Button Way(string key, string icon, ScreenType opens) => Ui.Button(key, Look.Way, () => OpenPopup(opens), icon, height: 92);

    protected override void OnEnabled() => this.Follow(() => Manager.Role, roleExclusive.Init);

    public void Leave()
    {
        var guild = Manager.Guild!;
        var question = TextProvider.GetText("GUILD_LEAVE_DESC", guild.name);
        if (TextProvider.Find($"GUILD_LEAVE_DESC_{Manager.Role}_ADD") is { Length: > 0 } more) question += " " + more;
        PopupManager.OpenPopup(new ConfirmPopupData("GUILD_LEAVE_TITLE", question, () => GuildNetworkHelper.Leave(result =>
        {
            if (result?.error is { } error)
            {
                GuildErrors.Show("GUILD_LEAVE_ERROR", error, Close);
                return;
            }
            Manager.Set(null, null, KICK);
            TrackingManager.TrackGuildEvent("LEAVE");
            Close();
        }), loss: "GUILD_LEAVE"));
    }

    /// <summary>Whoever lost the guild in there has nothing to manage any more.</summary>
    static void OpenPopup(ScreenType screen)
    {
        var popup = MenuManager.GetInstance()?.ActivePopup;
        PopupManager.OpenPopup(new NavigationLayerData(SceneType.MENU, screen), betweenInit: child => child.AddOnPostCloseCallback(() =>
        {
            if (!Manager.HasGuild && popup.Exists()) popup!.Close();
        }));
    }
}

/// <summary>Errors of guilds. Some mean that what the game knew of the guild is old.</summary>
static class GuildErrors
{
    public static void Show(string title, string error, Action closeScreen)
    {
        var isOutdated = error is ServerError.ERR_GUILD_NOT_FOUND or ServerError.ERR_FORBIDDEN_BY_ROLE or ServerError.ERR_MEMBER_NOT_FOUND;
        if (isOutdated) UserInfo.Get()!.GuildManager.Refresh(false);
        var popup = GenericErrorPopup.ShowError(title, error);
        if (isOutdated) popup?.AddOnPostCloseCallback(closeScreen);
    }
}
