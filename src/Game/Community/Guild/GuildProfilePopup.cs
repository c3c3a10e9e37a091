namespace TinAndThread;

/// <summary>Another guild, with its door: open, or with a reason why not.</summary>
public sealed class GuildProfilePopup : GuildCDRelatedPopup
{
    public sealed class NavigationData(GuildInfo guildInfo) : NavigationLayerData(SceneType.MENU, ScreenType.GUILD_PROFILE_POPUP)
    {
        public readonly GuildInfo guildInfo = guildInfo;
    }

    GuildProfile guildPanel = null!;
    Button join = null!;
    GuildInfo guild = new();

    /// <summary>Why the door is shut; none when it is open.</summary>
    TextProvider.LocaInfo? notif;

    [Screen(ScreenType.GUILD_PROFILE_POPUP)]
    static GuildProfilePopup Template() => Ui.For<GuildProfilePopup>(popup =>
    {
        popup.guildPanel = new GuildProfile();
        popup.join = Ui.Button("GUILD_JOIN", Look.Go, popup.JoinButton, height: 104);
        return Ui.Popup("GUILD", 1500, Ui.Row(30,
            Ui.Column(24, popup.guildPanel.Banner(), popup.join.In((60, 0))), Ui.Layers(popup.guildPanel.Members()).Height(720).Wide()).With(popup.guildPanel), "blue", popup.OnReturnButton);
    });

    /// <summary>A guild that is open already comes to the front.</summary>
    public static void Open(NavigationData data)
    {
        if (MenuManager.GetInstance()?.BringToFront<GuildProfilePopup>(popup => popup.guild.id == data.guildInfo.id) != true) PopupManager.OpenPopup(data);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        guild = ((NavigationData)navigationData).guildInfo;
        guildPanel.Init(guild);
        RefreshState();
        this.Hears([Notification.Type.GUILD_UPDATE, Notification.Type.GUILD_COUNT], RefreshState);
    }

    public void JoinButton()
    {
        if (notif is { } reason) PopupManager.NotifyUserLoca(reason);
        else if (Manager.Application is not { } pending) Join();
        else PopupManager.OpenPopup(new ConfirmPopupData("", TextProvider.GetText("GUILD_APPLICATION_CANCEL"), () => GuildNetworkHelper.CancelApplication(pending.guildId, pending.id, result =>
        {
            if (result?.error == ServerError.ERR_PLAYER_HAS_GUILD) Manager.Refresh(false);
            if (result?.error is not null) return;
            Manager.SetApplication(null);
            Join();
        }), confirmKey: "OK_BUTTON"));
    }

    public void Join()
    {
        if (IsCoolingDown) CDError("GUILD_JOIN_FAILED");
        else GuildNetworkHelper.Join(guild.id, result =>
        {
            if (result?.GetResponse<GuildJoinResponse>() is not { } response)
            {
                JoinError(result?.error ?? ServerError.UNKOWN_ERROR);
                return;
            }
            Manager.Set(response.guild, response.application, response.role, response.joinTime);
            TrackingManager.TrackGuildEvent("JOIN");
            if (Manager.HasApplication) PopupManager.OpenPopup(new ConfirmPopupData("", TextProvider.GetText("GUILD_APPLICATION_PENDING", guild.name), null, cancel: false, confirmKey: "OK_BUTTON"));
            else if (Manager.HasGuild) Close();
        });
    }

    void RefreshState()
    {
        notif = guild.settings.verification == GuildInfo.VerificationMode.LOCKED ? (ServerError.ERR_GUILD_IS_CLOSED_TO_JOIN, guild.name)
            : UserInfo.Get()!.GetLevel() < guild.settings.minLvl ? (ServerError.ERR_MIN_LVL, $"{guild.settings.minLvl}")
            : guild.memberCount >= GameConstants.guildMemberLimit ? (ServerError.ERR_GUILD_IS_FULL, guild.name)
            : null;
        join.Object.IsActive = !Manager.HasGuild;
        join.Look = notif is null ? Look.Go : Look.Resting;
    }

    /// <summary>What was shown of the guild may be old.</summary>
    void JoinError(string error)
    {
        if (error == ServerError.ERR_JOIN_ON_COOLDOWN)
        {
            LearnCooldown("GUILD_JOIN_FAILED");
            return;
        }
        if (error == ServerError.ERR_PLAYER_HAS_GUILD) Manager.Refresh(false);
        GenericErrorPopup.ShowError("GUILD_JOIN_FAILED", (error, guild.name));
        if (error is ServerError.ERR_MIN_LVL or ServerError.ERR_GUILD_IS_CLOSED_TO_JOIN or ServerError.ERR_GUILD_IS_FULL) GuildNetworkHelper.GetGuild($"{guild.id}", result =>
        {
            if (!this.Exists() || result?.GetResponse<GuildGetResponse>()?.guild is not { } fresh) return;
            guild.Update(fresh);
            RefreshState();
            NotificationManager.GetInstance()?.Notify(new OtherGuildNotification(guild.id, Notification.Type.OTHER_GUILD_UPDATE));
        });
    }
}
