namespace TinAndThread;

/// <summary>The guild's fireside: who is there, and what is said. Without a guild one looks for it here.</summary>
public sealed partial class GuildMenu : TabMenu<Tab>
{
    readonly ResultScreenIncrement increment = new([ReceivableSourceEnum.PLAYER_DETAILS_SPENDING], true, ScreenType.GUILD_CREATION_POPUP, ScreenType.GUILD_RENAME_POPUP);

    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        this.Hears([Notification.Type.GUILD_UPDATE], Display);
        this.Hears([Notification.Type.GUILD_MEMBER_UPDATE], RefreshEdit);
        Display();
        OnSelect(tabs[0]);
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => increment.ShouldIncrement(currentScreen, isPopup);

    public void Display()
    {
        RefreshEdit();
        (overview.IsActive, search.IsActive) = (Manager.HasGuild, !Manager.HasGuild);
        if (Manager.Guild is { } guild) overviewPanel.Init(guild);
    }

    public void RefreshEdit() => edit.ForEach(control => control.IsActive = Manager.Role == GuildInfo.Role.MASTER);

    public void OpenRename() => PopupManager.BasicOpenPopup(ScreenType.GUILD_RENAME_POPUP);
    public void OpenManage() => PopupManager.BasicOpenPopup(ScreenType.GUILD_MANAGE_POPUP);

    public void OpenLeaderboards() => MenuLoader.GetInstance()!.OpenMenu(new LeaderboardHistoryNavigationData(Manager.Guild!));

    public void OpenIcon()
    {
        GuildIconPopup? editor = null;
        editor = PopupManager.OpenPopup<GuildIconPopup>(new GuildIconPopup.NavigationData(icon =>
        {
            if (Manager.Guild is not { } guild || !icon.HasChanged(guild.icon))
            {
                editor?.ForceClose();
                return;
            }
            GuildNetworkHelper.ChangeIcon(icon, guild.id, result =>
            {
                if (result?.error is { } error)
                {
                    GenericErrorPopup.ShowError("GUILD_ICON_ERROR", error);
                    return;
                }
                Manager.ChangeIcon(icon);
                editor?.ForceClose();
            });
        }, Manager.Guild?.icon));
    }
}
