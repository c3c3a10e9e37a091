using SkiaSharp;

namespace TinAndThread;

/// <summary>A line of the chat: somebody's words, or news of the guild.</summary>
public sealed class ChatLog : Component
{
    static readonly SKColor mine = new(0xffffe9b8), failed = new(0xfff6d2c4);

    /// <summary>None for news.</summary>
    PlayerPicture? icon;
    Label? uiName;
    public DateTime Date { get; private init; }

    public static ChatLog News(DateTime date, string text) => Line(Ui.Text("", Style.Note.Sized(24)).Aligned(Align.Centre), $"{Hour(date)}  {text}").With(new ChatLog { Date = date });

    /// <param name="clicked">Reports it, or sends it again when it <paramref name="hasFailed"/>.</param>
    public static ChatLog Words(string playerId, DateTime date, string text, Action clicked, bool hasFailed = false)
    {
        var isMine = playerId == UserHelper.GetUserId();
        var icon = PlayerPicture.Round(76);
        Label name = Line(Ui.Text("", Style.Paper.Sized(24) with { Colour = new(isMine ? 0xff27801f : 0xff8a3f6a) }), isMine ? UserInfo.Get()!.GetName() : "???");
        Label time = Line(Ui.Text("", Style.PaperNote.Sized(21)), Hour(date)), words = Line(Ui.Paragraph("", Style.Paper.Sized(28)), text);
        var bubble = Ui.Piece(Kit.Card, Ui.Column(4, Ui.Row(14, name, time), words).Pad(24, 14, 24, 22));
        bubble.Colour = hasFailed ? failed : isMine ? mine : SKColors.White;
        var face = Ui.Touchable(clicked, bubble).Wide();
        var again = hasFailed ? Ui.RoundButton("mark-refresh", Look.Danger, clicked, 60) : null;
        var line = isMine ? Ui.Row(18, Ui.Space(140), again, face, icon) : Ui.Row(18, icon, face, Ui.Space(200));
        var log = line.With(new ChatLog { Date = date, icon = icon, uiName = name });
        if (isMine) icon.LoadMine();
        else UserGeneratedContentHelper.DownloadPublicProfile(playerId, log.Show);
        return log;
    }

    /// <summary>Words of players are shown as they are.</summary>
    static Label Line(Label label, string text)
    {
        (label.ReadsTags, label.Text) = (false, text);
        return label;
    }

    /// <summary>What is older than a night needs its day, too.</summary>
    static string Hour(DateTime date) => TimeSyncManager.GetDateStringFromServer(date.Ticks, TimeSyncManager.GetCurrentServerTimeAsUTCDateTime() - date < TimeSpan.FromHours(12) ? "t" : "g");

    void Show(UGC.PlayerData? profile)
    {
        if (!this.Exists() || profile is null) return;
        icon!.LoadPlayerPicture(profile.GetPictureId());
        uiName!.Text = profile.GetFriendlyName();
    }
}
