namespace TinAndThread;

/// <summary>Who knocks at the guild's door. Nobody on a quiet night.</summary>
public sealed class GuildApplicationsPopup : BasePopup
{
    /// <summary>More come once these are answered.</summary>
    public int maxDisplayed = 50;
    readonly List<GuildApplication> items = [];
    List<string> applications = [];
    Label memberCount = null!;
    SceneObject noApp = null!, container = null!;
    Button acceptAll = null!, refuseAll = null!;

    /// <summary>Answers to earlier requests are dropped.</summary>
    int version;

    static GuildManager Manager => UserInfo.Get()!.GuildManager;
    static long GuildId => Manager.Guild?.id ?? -1;
    static bool IsFull => Manager.Guild?.memberCount >= GameConstants.guildMemberLimit;

    [Screen(ScreenType.GUILD_APPLICATIONS_POPUP)]
    static GuildApplicationsPopup Template() => Ui.For<GuildApplicationsPopup>(popup =>
    {
        popup.container = Ui.Column(14).Pad(0, 6, 0, 20);
        popup.noApp = PinnedNote.Make(Ui.Picture("ui/seat-3", 130, 167), "GUILD_NO_APPLICATIONS", Ui.Paragraph("GUILD_NO_APPLICATIONS_TEXT")).Object;
        return Ui.Popup("GUILD_APPLICATIONS", 960, Ui.Column(22,
            Ui.Row(14, Ui.Icon("mark-person", 42), popup.memberCount = Ui.Text("", Style.Note.Sized(30))),
            Ui.Layers(Ui.Scroll(popup.container), popup.noApp).Height(520),
            Ui.Row(20,
                popup.refuseAll = Ui.Button("GUILD_REFUSE_ALL", Look.Danger, () => popup.UpdateAll(false), height: 92).Share(),
                popup.acceptAll = Ui.Button("GUILD_ACCEPT_ALL", Look.Go, () => popup.UpdateAll(true), height: 92).Share())), "blue", popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        Refresh();
        this.Hears([Notification.Type.GUILD_COUNT], Display);
        this.Hears([Notification.Type.GUILD_UPDATE], OnGuildUpdate);
    }

    public void Refresh()
    {
        var asked = ++version;
        GuildNetworkHelper.GetApplications(GuildId, result =>
        {
            if (!this.Exists() || asked != version) return;
            applications = [.. result?.GetResponse<GuildApplicationResponse>()?.playerIds ?? []];
            Display();
            if (result?.error is { } error) GuildErrors.Show("GUILD_GET_APPLICATION_FAILED", error, Close);
        });
    }

    public void UpdateAll(bool accept) => UpdateApplications([.. items.Select(static item => item.ID).OfType<string>()], accept);

    public void UpdateApplications(List<string> ids, bool accept)
    {
        if (ids.Count > 0) GuildNetworkHelper.UpdateApplications(GuildId, ids, accept, result =>
        {
            if (result?.error is { } error) GuildErrors.Show("GUILD_UPDATE_APPLICATION_FAILED", error, Close);
            if (result?.GetResponse<GuildUpdateApplicationResponse>() is { } answer)
            {
                if (answer.issues.FirstOrDefault() is { } issue) GenericErrorPopup.ShowError("GUILD_UPDATE_APPLICATION_FAILED", issue.errMsg);
                if (answer.guild is { } guild) Manager.Set(guild, Manager.Application, Manager.Role);
            }
            if (this.Exists()) Refresh();
        });
    }

    void Display()
    {
        var (asked, shown) = (version, Math.Min(maxDisplayed, applications.Count));
        (noApp.IsActive, acceptAll.IsInteractable, refuseAll.IsInteractable) = (shown == 0, shown > 0 && !IsFull, shown > 0);
        memberCount.Text = $"{Manager.Guild?.memberCount ?? 0} / {GameConstants.guildMemberLimit}";
        while (items.Count < shown)
        {
            items.Add(GuildApplication.Row(OpenProfile));
            container.Add(items[^1].Object);
        }
        foreach (var item in items) item.Object.IsActive = false;
        for (var i = 0; i < shown; i++)
        {
            var item = items[i];
            UserGeneratedContentHelper.DownloadPublicProfile(applications[i], profile =>
            {
                if (!this.Exists() || asked != version || profile is null) return;
                item.Object.IsActive = true;
                item.Init(profile);
            });
        }
    }

    void OpenProfile(IPlayerData player) => ProfilePopup.Open(new ProfilePopupData(player, new ProfilePopupData.Application(accept =>
    {
        (MenuManager.GetInstance()?.ActivePopup as ProfilePopup)?.OnReturnButton();
        UpdateApplications([player.UserId!], accept);
    }, IsFull)));

    void OnGuildUpdate()
    {
        if (Manager.HasGuild) Refresh();
        else Close();
    }
}

/// <summary>Somebody who wants to join.</summary>
public sealed class GuildApplication : PlayerListItem
{
    /// <summary>None while nobody is shown.</summary>
    public string? ID => Object.IsActive ? player?.UserId : null;

    public static GuildApplication Row(Action<IPlayerData> clicked)
    {
        Label name = Ui.Text("", Style.Paper).Shrinks(), power = Ui.Text("", Style.Paper).Aligned(Align.Right);
        name.ReadsTags = false;
        var picture = PlayerPicture.Round(70);
        var content = Ui.Row(20, picture, name.Wide(), Ui.Icon("sign-battle", 40), power.Width(120)).Pad(24, 0, 28, 8);
        GuildApplication row = null!;
        return row = Ui.Touchable(() => { if (row.player is { } player) clicked(player); }, Ui.Piece(Kit.Card, content)).Height(100)
            .With(new GuildApplication { nameText = name, powerText = power, icon = picture, infosHolder = content.Group() });
    }
}
