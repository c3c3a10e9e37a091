namespace TinAndThread;

/// <summary>One result of the guild.</summary>
public sealed class LeaderboardHistoryItem : Component
{
    const int Podium = 3;
    const float ScoreWidth = 210, ScoreIcon = 40, PlaceWidth = 110, WhenWidth = 210;

    public required Label scoreText;

    public static SceneObject Titles() => Ui.Row(18,
        Ui.Text("GUILD_HISTORY_EVENT", Style.Note).Wide(), Ui.Text("GUILD_HISTORY_SCORE", Style.Note).Aligned(Align.Right).Width(ScoreWidth),
        Ui.Text("GUILD_HISTORY_PLACE", Style.Note).Aligned(Align.Centre).Width(PlaceWidth), Ui.Text("GUILD_HISTORY_WHEN", Style.Note).Aligned(Align.Right).Width(WhenWidth)).Pad(24, 0, 28, 0).Object;

    public static LeaderboardHistoryItem Row(LeaderboardHistoryData entry, Action clicked)
    {
        var eventData = EventOf(entry);
        var picture = EventPoster.ToyOf(eventData) is { } toy ? "faces/" + toy : "ui/icon-nav-events";
        Label score = Number(entry.score).Aligned(Align.Right), place = Number(entry.rank).Aligned(Align.Centre);
        var counted = LoadedImage.Icon(ScoreIcon, ScoreIcon);
        counted.LoadIcon((eventData as RulesEventData)?.ScoreItem?.iconRef);
        var isRunning = TimeSyncManager.GetCurrentServerTime() < entry.endTime;
        var when = Ui.Text("", Style.PaperNote.Sized(25) with { Colour = isRunning ? new(0xff27801f) : Style.PaperNote.Colour }).Aligned(Align.Right).Shrinks().Width(WhenWidth);
        when.Text = isRunning ? TextProvider.GetText("RUNNING_TEXT") : UGC.OnlineTimeHelper.GetTimeGone(TimeSyncManager.MillisecondsToServerDateTime(entry.endTime), online: false).Text;
        return Ui.Touchable(clicked, Ui.Piece(Kit.Card, Ui.Row(18,
            Ui.Medallion(76, Ui.Picture(picture, 76, 76)), Ui.Text(eventData?.EventName ?? "", Style.Paper).Shrinks().Wide(), Ui.Row(8, score.Wide(), counted).Width(ScoreWidth),
            (entry.rank is > 0 and <= Podium ? Ui.Row(0, RankMedal.Make(place, 72)).Aligned(Align.Centre).Width(PlaceWidth).Object : place.Width(PlaceWidth).Object), when).Pad(24, 0, 28, 8))).Height(112)
            .With(new LeaderboardHistoryItem { scoreText = score });
    }

    public static EventData? EventOf(LeaderboardHistoryData entry) => GameDataManager.Current!.GetRegistryEventData().GetRegistryPairWithId(entry.eventId)?.dataObject as EventData;

    static Label Number(long value)
    {
        var label = Ui.Text("", Style.Paper);
        label.Text = value < 0 ? "-" : value.ToString("n0", TextProvider.NumberFormat);
        return label;
    }
}

/// <summary>What each member added to a result of the guild.</summary>
public sealed class LeaderboardContributionPopup : BasePopup
{
    public sealed class NavigationData(long guildId, LeaderboardHistoryData result) : NavigationLayerData(SceneType.MENU, ScreenType.LEADERBOARD_CONTRIBUTION_POPUP)
    {
        public readonly long guildId = guildId;
        public readonly LeaderboardHistoryData result = result;
    }

    const float RowHeight = 92, RowGap = 12, MostRows = 5.5f;

    Label contributionText = null!;
    SceneObject list = null!;
    ScrollView scroll = null!;

    [Screen(ScreenType.LEADERBOARD_CONTRIBUTION_POPUP)]
    static LeaderboardContributionPopup Template() => Ui.For<LeaderboardContributionPopup>(popup => Ui.Popup("CONTRIBUTION_TITLE", 860, Ui.Column(22,
        popup.contributionText = Ui.Paragraph("", Style.Note.Sized(28)),
        popup.scroll = Ui.Scroll(popup.list = Ui.Column(RowGap).Pad(0, 6, 0, 16).Object)), close: popup.OnReturnButton));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (NavigationData)navigationData;
        contributionText.Says("CONTRIBUTION_DESCRIPTION_TEXT", TextProvider.GetText(LeaderboardHistoryItem.EventOf(entry.result)?.EventName ?? ""));
        GuildNetworkHelper.GetContributions(entry.guildId, entry.result.key, result =>
        {
            if (!this.Exists()) return;
            var members = result?.GetResponse<LeaderboardContributionResponse>()?.list ?? [];
            scroll.Height(MathF.Min(members.Count, MostRows) * (RowHeight + RowGap) + 22);
            foreach (var (player, score) in members.OrderByDescending(static member => member.Score))
                UserGeneratedContentHelper.DownloadPublicProfile(player, profile => { if (this.Exists() && profile is not null) list.Add(Row(profile, score).Object); });
        });
    }

    static Image Row(IPlayerData player, long score)
    {
        Label name = Ui.Text("", Style.Paper).Shrinks(), points = Ui.Text("", Style.Paper).Aligned(Align.Right);
        (name.ReadsTags, name.Text, points.Text) = (false, player.GetFriendlyName(), score.ToString("n0", TextProvider.NumberFormat));
        var picture = PlayerPicture.Round(66);
        picture.LoadPlayerPicture(player.GetPictureId());
        return Ui.Piece(Kit.Card, Ui.Row(20, picture, name.Wide(), points).Pad(24, 0, 28, 8)).Height(RowHeight);
    }
}
