namespace TinAndThread;

/// <summary>A guild among others.</summary>
public sealed class GuildItem : Component
{
    static readonly Notification.Type[] news =
        [Notification.Type.GUILD_UPDATE, Notification.Type.OTHER_GUILD_UPDATE, Notification.Type.GUILD_COUNT, Notification.Type.GUILD_NAME_UPDATE, Notification.Type.GUILD_ICON_UPDATE, Notification.Type.GUILD_SETTINGS];

    public required Label nameTxt, intro, count;
    public required UIGuildIcon icon;
    GuildInfo? guild;

    public static GuildItem Row()
    {
        Label name = Ui.Text("", Style.Paper).Shrinks(), intro = Ui.Text("", Style.PaperNote.Sized(24)).Shrinks(), count = Ui.Text("", Style.Paper.Sized(28));
        name.ReadsTags = intro.ReadsTags = false;
        var icon = UIGuildIcon.Make(88);
        GuildItem item = null!;
        var row = Ui.Touchable(() => item.OnClick(), Ui.Piece(Kit.Card, Ui.Row(22, icon, Ui.Column(2, name, intro).Wide(), Ui.Icon("mark-person", 44), count).Pad(22, 0, 34, 8))).Height(116);
        return item = row.With(new GuildItem { nameTxt = name, intro = intro, count = count, icon = icon });
    }

    public void Init(GuildInfo guild)
    {
        this.guild = guild;
        Display();
    }

    public void Display()
    {
        if (guild is null) return;
        (nameTxt.Text, intro.Text, count.Text) = (guild.name, guild.settings.introduction, $"{guild.memberCount} / {GameConstants.guildMemberLimit}");
        icon.Init(guild.icon);
    }

    public void OnClick()
    {
        if (guild is not null) GuildProfilePopup.Open(new GuildProfilePopup.NavigationData(guild));
    }

    protected override void OnEnabled() => this.Hears(news, Display);
}
