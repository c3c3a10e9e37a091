namespace TinAndThread;

/// <summary>A letter to one member, or to all.</summary>
public sealed class GuildMailPopup : BasePopup
{
    const int LongestTitle = 40, LongestContent = 200;

    public sealed class NavigationData(IPlayerData? recipient) : NavigationLayerData(SceneType.MENU, ScreenType.GUILD_MAIL_POPUP)
    {
        /// <summary>None for all members.</summary>
        public readonly IPlayerData? recipient = recipient;
    }

    ProfanityCheck title = null!, content = null!;
    Label desc = null!;
    CostButton confirm = null!;
    IPlayerData? recipient;
    bool validTitle, validContent;

    [Screen(ScreenType.GUILD_MAIL_POPUP)]
    static GuildMailPopup Template() => Ui.For<GuildMailPopup>(popup =>
    {
        popup.confirm = CostButton.Make("GUILD_SEND", Look.Go, popup.Send, popup.Notify, height: 96);
        popup.desc = Ui.Text("", Style.Note.Sized(28)).Shrinks();
        popup.desc.ReadsTags = false;
        return Ui.Popup("GUILD_MAIL", 980, Ui.Column(26,
            popup.desc, popup.title = ProfanityCheck.Field("GUILD_MAIL_TITLE", LongestTitle), popup.content = ProfanityCheck.Field("GUILD_MAIL_TEXT", LongestContent), popup.confirm), "blue", popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        recipient = (navigationData as NavigationData)?.recipient;
        desc.Says("GUILD_MAIL_TO", recipient?.GetFriendlyName() ?? TextProvider.GetText("GUILD_ALL_MEMBERS"));
        title.Init("", isValid => Refresh(validTitle = isValid));
        content.Init("", isValid => Refresh(validContent = isValid));
        Refresh(false);
    }

    public void Notify()
    {
        if (!validTitle) title.Notify();
        else if (!validContent) content.Notify();
    }

    public void Send() => GuildNetworkHelper.Message(UserInfo.Get()!.GuildManager.Guild?.id ?? -1, recipient?.UserId, ProfanityCheck.Sanitize(title.Text), ProfanityCheck.Sanitize(content.Text), result =>
    {
        if (result?.error is { } error)
        {
            if (error == ServerError.ERR_MEMBER_NOT_FOUND && recipient?.UserId is { } id) UserInfo.Get()!.GuildManager.RefreshMember(id);
            GuildErrors.Show("GUILD_MAIL_FAILED", error, Close);
            return;
        }
        PopupManager.NotifyUserLoca("GUILD_MAIL_SENT");
        Close();
    });

    void Refresh(bool changed) => confirm.ButtonUpdateUI<Cost>(null, validTitle && validContent ? null : "-");
}
