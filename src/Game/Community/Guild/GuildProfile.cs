using TinAndThread.UGC;

namespace TinAndThread;

/// <summary>All about one guild: its banner, what it says, and who is in it. It follows every change of the guild.</summary>
public sealed partial class GuildProfile : UiBehaviour
{
    static readonly Notification.Type[] news =
    [
        Notification.Type.GUILD_UPDATE, Notification.Type.OTHER_GUILD_UPDATE, Notification.Type.GUILD_ANNOUNCE, Notification.Type.GUILD_MEMBER_UPDATE, Notification.Type.GUILD_COUNT,
        Notification.Type.GUILD_NAME_UPDATE, Notification.Type.GUILD_ICON_UPDATE, Notification.Type.GUILD_SETTINGS,
    ];

    readonly List<GuildMemberPanel> memberPanels = [];
    GuildInfo? guild;

    /// <summary>Answers to earlier requests are dropped.</summary>
    int request;

    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    public void Init(GuildInfo guild)
    {
        this.guild = guild;
        Display();
    }

    public void Display()
    {
        if (guild is null) return;
        DisplayTexts();
        RefreshMembers();
    }

    public void CopyGuildId()
    {
        World.Current.CopyText?.Invoke($"{guild?.id}");
        PopupManager.NotifyUserLoca("ACCOUNT_ID_COPIED");
    }

    public void ClearMembers()
    {
        request++;
        foreach (var panel in memberPanels)
        {
            panel.ReleaseAssets();
            panel.Object.IsActive = false;
        }
    }

    protected override void OnEnabled()
    {
        this.Hears<Notification>(news, OnNotification);
        Display();
    }

    void OnNotification(Notification notification)
    {
        if (!IsAboutThis(notification)) return;
        if (notification.notificationType is Notification.Type.GUILD_UPDATE or Notification.Type.OTHER_GUILD_UPDATE or Notification.Type.GUILD_MEMBER_UPDATE) Display();
        else DisplayTexts();
    }

    /// <summary>What names no guild is about the player's own. Who has left this one is told by his name only.</summary>
    bool IsAboutThis(Notification notification) => notification switch
    {
        OtherGuildNotification other => other.guildId == guild?.id,
        MemberGuildNotification change => change.guild?.id == guild?.id || memberPanels.Exists(panel => panel.Shows(change.member.id)),
        _ => Manager.Guild?.id == guild?.id,
    };

    void RefreshMembers()
    {
        ClearMembers();
        var (asked, shown) = (request, guild!);
        GuildNetworkHelper.GetMembers(shown.id, result =>
        {
            if (!this.Exists() || asked != request || result is not { error: null } || result.GetResponse<GuildMembersResponse>() is not { list: { } list }) return;
            if (IsOutdated(list)) Manager.Refresh(false);
            OnlineTimeHelper.GetOnlineTime(list.ConvertAll(member => member.id), times =>
            {
                if (this.Exists() && asked == request) DisplayMembers([.. list.Where(member => member.role != GuildInfo.Role.KICK)], times);
            });
        });
    }

    /// <summary>The player's own role, or whether he is in it at all, is not what was known: his application may have been accepted meanwhile.</summary>
    bool IsOutdated(List<GuildInfo.Member> list) =>
        list.Find(member => member.id == UserHelper.GetUserId())?.role != (Manager.Guild?.id == guild!.id ? Manager.Role : null);

    void DisplayMembers(List<GuildInfo.Member> members, Dictionary<string, DateTime> onlineTimes)
    {
        if (guild!.memberCount != members.Count)
        {
            guild.memberCount = members.Count;
            NotificationManager.GetInstance()?.Notify(new OtherGuildNotification(guild.id, Notification.Type.GUILD_COUNT));
        }
        var (asked, place) = (request, 0);
        foreach (var member in members)
        {
            var panel = GetFreeMemberPanel(place++);
            panel.Init();
            UserGeneratedContentHelper.DownloadPublicProfile(member.id, profile =>
            {
                if (!this.Exists() || asked != request) return;
                if (profile is null)
                {
                    panel.Object.IsActive = false;
                    return;
                }
                if (onlineTimes.TryGetValue(member.id, out var seen)) profile.lastOnline = seen;
                panel.Init(member.role, profile, guild);
                Sort();
            });
        }
    }

    /// <summary>By rank, and the strongest first; whoever came first stays before his equals.</summary>
    void Sort()
    {
        var present = memberPanels.FindAll(static panel => panel.Object.IsActive);
        var index = 0;
        foreach (var panel in present.OrderBy(static panel => panel.Standing)) panel.Object.Index = index++;
        gTotalPower.Text = TextProvider.BigNumbers(present.Sum(static panel => panel.Power));
    }

    GuildMemberPanel GetFreeMemberPanel(int i)
    {
        if (i == memberPanels.Count)
        {
            memberPanels.Add(GuildMemberPanel.Row());
            membersContainer.Add(memberPanels[i].Object);
        }
        memberPanels[i].Object.IsActive = true;
        return memberPanels[i];
    }
}
