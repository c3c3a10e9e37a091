using SkiaSharp;

namespace TinAndThread;

/// <summary>A member in the hall: what he is there, and whether he is up.</summary>
public sealed class GuildMemberPanel : PlayerListItem
{
    public const float Height = 112;

    static readonly SKColor mine = new(0xffffe9b8);
    static readonly Dictionary<GuildInfo.Role, string> cloth = new() { [GuildInfo.Role.MASTER] = "orange", [GuildInfo.Role.OFFICER] = "blue", [GuildInfo.Role.MEMBER] = "green" };

    public required Label memberConnection, memberRole;
    public required Image roleTag, status, card;
    GuildInfo? guild;
    GuildInfo.Role role;

    /// <summary>Goes up with rank and power.</summary>
    public (GuildInfo.Role Role, long Power) Standing => (role, -Power);

    public bool Shows(string playerId) => Object.IsActive && player?.UserId == playerId;

    public static GuildMemberPanel Row()
    {
        Label name = Ui.Text("", Style.Paper).Shrinks(), connection = Ui.Text("", Style.PaperNote.Sized(24)), power = Ui.Text("", Style.Paper).Aligned(Align.Right), role = Ui.Text("", Style.Picture.Sized(24)).Aligned(Align.Centre);
        name.ReadsTags = false;
        var picture = PlayerPicture.Round(80);
        Image dot = Ui.Colour(Palette.Green, 8).Size(16, 16), tag = Ui.Piece(Kit.Tag("orange"), role.In((20, 0))).Height(43);
        var content = Ui.Row(20, picture, Ui.Column(2, name, Ui.Row(10, dot, connection)).Wide(), tag, Ui.Space(30), Ui.Icon("sign-battle", 40), power.Width(120)).Pad(24, 0, 28, 8);
        var card = Ui.Piece(Kit.Card, content);
        GuildMemberPanel panel = null!;
        var button = Ui.Touchable(() => panel.OnClick(), card).Height(Height);
        return panel = button.With(new GuildMemberPanel
        {
            nameText = name, powerText = power, icon = picture, infosHolder = content.Group(), memberConnection = connection, memberRole = role, roleTag = tag, status = dot, card = card,
        });
    }

    public void Init(GuildInfo.Role role, UGC.PlayerData profile, GuildInfo guild)
    {
        Init(profile);
        (this.role, this.guild) = (role, guild);
        var (text, state) = UGC.OnlineTimeHelper.GetTimeGone(profile.lastOnline, online: true);
        memberConnection.Text = text;
        status.Colour = state == UGC.OnlineTimeHelper.OnlineTimeState.ONLINE ? Palette.Green : Palette.Orange;
        memberRole.Says(GuildInfo.roleLoca.GetValueOrDefault(role, ""));
        roleTag.Piece = Kit.Tag(cloth.GetValueOrDefault(role, "green"));
        card.Colour = profile.UserId == UserHelper.GetUserId() ? mine : SKColors.White;
    }

    public void OnClick()
    {
        if (player is not null && guild is not null) ProfilePopup.Open(new ProfilePopupData(player, new ProfilePopupData.Guild(guild, role)));
    }
}
