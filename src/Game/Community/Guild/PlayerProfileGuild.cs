/*
 * Shows a player's guild inside his profile and lets the viewer change his role, kick him, write
 * to him or answer his application. Init picks one of two modes: an application shows just the two
 * answers and ignores later notifications, otherwise guild and role drive Display. Role changes go
 * through ChangeRole, which asks for confirmation, sends the request and announces the result as a
 * notification. OnNotification hears that same message, and so a change made here reaches this
 * block's own fields.
 */
using static TinAndThread.GuildInfo.Role;

namespace TinAndThread;

/// <summary>The guild of another player, and what the viewer may do with him there.</summary>
public sealed class PlayerProfileGuild : Component
{
    UIGuildIcon icon = null!;
    Label nameTxt = null!;
    SceneObject container = null!, actionsContainer = null!, application = null!;
    Button promote = null!, lead = null!, mail = null!, kick = null!, accept = null!;
    /// <summary>
    /// Set only for an application, so it also marks that mode for OnNotification.
    /// </summary>
    Action<bool>? applicationCallback;
    GuildInfo.Role role;
    GuildInfo? guild;
    IPlayerData player = null!;

    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    public static PlayerProfileGuild Make() => Ui.For<PlayerProfileGuild>(block =>
    {
        block.icon = UIGuildIcon.Make(64);
        block.nameTxt = Ui.Text("", Style.Paper).Shrinks();
        block.nameTxt.ReadsTags = false;
        block.container = Ui.Touchable(block.OpenGuild, Ui.Piece(Kit.Card, Ui.Row(20, block.icon, block.nameTxt.Wide()).Pad(22, 0, 26, 8))).Height(84).Wide();
        block.actionsContainer = Ui.Row(14,
            block.promote = Ui.Button("GUILD_PROMOTE_BUTTON", Look.Second, block.SwitchRole, height: 72), block.lead = Ui.Button("GUILD_GIVE_LEAD", Look.Way, block.GiveLead, height: 72),
            block.mail = Ui.Button("GUILD_MAIL", Look.Way, block.OpenMail, height: 72), block.kick = Ui.Button("GUILD_KICK", Look.Danger, block.Kick, height: 72));
        block.application = Ui.Row(20, Ui.Button("GUILD_REFUSE", Look.Danger, () => block.UpdateApplication(false), height: 84).Share(), block.accept = Ui.Button("GUILD_ACCEPT", Look.Go, () => block.UpdateApplication(true), height: 84).Share()).Wide();
        return Ui.Row(20, block.container, block.actionsContainer, block.application);
    });

    /// <summary>Without a word about his guild it is asked for.</summary>
    public void Init(IPlayerData playerData, ProfilePopupData.IGuild? guildData)
    {
        player = playerData;
        // When the guild is full only accepting is blocked; refusing stays possible.
        if (guildData is ProfilePopupData.Application applicant)
        {
            (applicationCallback, accept.IsInteractable) = (applicant.onClick, !applicant.full);
            (container.IsActive, actionsContainer.IsActive) = (false, false);
            return;
        }
        application.IsActive = false;
        if (guildData is ProfilePopupData.Guild known) (guild, role) = (known.guild, known.role);
        Display();
        // Display has just hidden the block for want of a guild. It comes back when a notification
        // for this member brings one; without an id there is nobody to ask for.
        if (guild is null && player.UserId is { Length: > 0 } id) Manager.RefreshMember(id);
    }

    public void UpdateApplication(bool accept) => applicationCallback?.Invoke(accept);
    public void OpenMail() => PopupManager.OpenPopup(new GuildMailPopup.NavigationData(player));
    public void OpenGuild() => GuildProfilePopup.Open(new GuildProfilePopup.NavigationData(guild!));

    public void SwitchRole()
    {
        // Any role but MEMBER counts as one to demote, so an officer becomes a member and a member
        // an officer.
        var isPromotion = role == MEMBER;
        var (word, next) = isPromotion ? ("GUILD_PROMOTE", OFFICER) : ("GUILD_DEMOTE", MEMBER);
        ChangeRole(("GUILD_CHANGE_ROLE_CONFIRM", [TextProvider.GetText(word), player.GetFriendlyName(), TextProvider.GetText(GuildInfo.roleLoca[next])]), word + "_FAILED", next,
            () => TrackingManager.TrackGuildEvent(isPromotion ? "PROMOTE" : "DEMOTE"));
    }

    public void Kick() => ChangeRole(("GUILD_KICK_CONFIRM", player.GetFriendlyName()), "GUILD_KICK_FAILED", KICK, static () => TrackingManager.TrackGuildEvent("KICK"), loss: "GUILD_KICK");

    /// <summary>There is one master, so the viewer steps down.</summary>
    public void GiveLead() => ChangeRole(("GUILD_GIVE_LEAD_CONFIRM", player.GetFriendlyName()), "GUILD_GIVE_LEAD_FAILED", MASTER, () =>
    {
        // Runs after the request has succeeded. The viewer's own role is lowered before ChangeRole
        // announces the new master, so Display then finds him without rights and hides the
        // actions.
        Manager.Set(Manager.Guild, null, MEMBER);
        NotificationManager.GetInstance()?.Notify(new MemberGuildNotification(guild, new(UserHelper.GetUserId(), MEMBER)));
        TrackingManager.TrackGuildEvent("LEAD");
    }, loss: "GUILD_GIVE_LEAD");

    protected override void OnCreated() =>
        this.Hears<Notification>([Notification.Type.GUILD_MEMBER_UPDATE, Notification.Type.GUILD_UPDATE, Notification.Type.OTHER_GUILD_UPDATE], OnNotification);

    /// <summary>
    /// Shared path of promotion, demotion, kick and handover; without a guild it does nothing. On
    /// success onSuccess runs before Tell, an order that GiveLead relies on.
    /// </summary>
    void ChangeRole(TextProvider.LocaInfo question, string failedKey, GuildInfo.Role newRole, Action onSuccess, string loss = "")
    {
        if (guild is not { } asked) return;
        PopupManager.OpenPopup(new ConfirmPopupData("", TextProvider.GetText(question), () => GuildNetworkHelper.ChangeRole(asked.id, player.UserId!, newRole, result =>
        {
            if (result?.error is { } error)
            {
                GenericErrorPopup.ShowError(failedKey, error);
                // These errors suggest that the viewer's own guild or role is out of date, so that
                // is refreshed too. Other errors refresh the member alone.
                if (error is ServerError.ERR_GUILD_NOT_FOUND or ServerError.ERR_MEMBER_NOT_FOUND or ServerError.ERR_FORBIDDEN_BY_ROLE) Manager.Refresh(false);
                Manager.RefreshMember(player.UserId!);
                return;
            }
            onSuccess();
            // A role named in the answer wins over the requested one, which serves only when the
            // answer has none.
            Tell(result?.GetResponse<GuildChangeRoleResponse>()?.member?.role ?? newRole);
        }), loss: loss));
    }

    void Tell(GuildInfo.Role newRole) => NotificationManager.GetInstance()?.Notify(new MemberGuildNotification(guild, new(player.UserId!, newRole)));

    void OnNotification(Notification notification)
    {
        // Listening starts in OnCreated, so a message may come before Init has set the player.
        if (player is null || applicationCallback is not null) return;
        // News of somebody else leaves both fields alone, yet Display still runs, as the viewer's
        // own guild or role may have changed. A kick empties guild, which hides the whole block.
        if (notification is MemberGuildNotification news && news.member.id == player.UserId) (guild, role) = (news.member.role == KICK ? null : news.guild, news.member.role);
        Display();
    }

    void Display()
    {
        container.IsActive = guild is not null;
        var isOfMyGuild = guild is not null && Manager.Guild?.id == guild.id && role != KICK && player.UserId != UserHelper.GetUserId();
        // The "or" belongs to the pattern, so both roles still require isOfMyGuild: an officer of
        // another guild sees no actions.
        actionsContainer.IsActive = isOfMyGuild && Manager.Role is MASTER or OFFICER;
        Object.IsActive = guild is not null;
        if (guild is null) return;
        nameTxt.Text = guild.name;
        icon.Init(guild.icon);
        // A master sees all four buttons. An officer sees mail, and kick only when the player is a
        // MEMBER.
        var isMaster = Manager.Role == MASTER;
        (promote.Object.IsActive, lead.Object.IsActive, mail.Object.IsActive, kick.Object.IsActive) = (isMaster, isMaster, true, isMaster || role == MEMBER);
        promote.Label!.Key = role == OFFICER ? "GUILD_DEMOTE_BUTTON" : "GUILD_PROMOTE_BUTTON";
    }
}
