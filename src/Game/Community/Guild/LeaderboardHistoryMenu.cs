/*
 * Fetches a guild's past event results and shows them as rows, with the best place beside them.
 * Init hides what depends on the answer and asks for the history; OnHistory fills the page, and a
 * later refresh notification asks again and ends in the same method. OnHistory rebuilds the rows
 * from the list it gets, so answers are not merged. A tap on a row leads to OpenContributionPopup,
 * which decides by the entry's age whether details still open.
 */
namespace TinAndThread;

/// <summary>
/// Init casts to this type, so the screen has to be opened with it.
/// </summary>
public sealed class LeaderboardHistoryNavigationData(GuildInfo guildInfo) : NavigationLayerData(SceneType.MENU, ScreenType.LEADERBOARD_HISTORY)
{
    public readonly GuildInfo guildInfo = guildInfo;
}

/// <summary>How the guild did at events, the latest first. A tap shows who earned it.</summary>
public sealed class LeaderboardHistoryMenu : BaseMenu
{
    /// <summary>After so many days nobody remembers who earned what.</summary>
    public int contributionDaysLimit = 7;
    SceneObject scrollContent = null!, loadingIcon = null!, empty = null!, titles = null!;
    Label bestPlace = null!;
    SceneObject best = null!;
    long guildId = -1;

    [Screen(ScreenType.LEADERBOARD_HISTORY)]
    static SceneObject Template() => Ui.For<LeaderboardHistoryMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("GUILD_HISTORY", MusicEnum.MAIN_MENU);
        menu.scrollContent = Ui.Column(14).Pad(0, 6, 0, 20).Object;
        menu.loadingIcon = Ui.Icon("mark-clock", 110).At(Align.Centre).Object;
        menu.titles = LeaderboardHistoryItem.Titles();
        menu.empty = PinnedNote.Make(Ui.Icon("mark-trophy", 150), "GUILD_HISTORY_EMPTY", Ui.Paragraph("GUILD_HISTORY_EMPTY_TEXT")).Object;
        menu.best = Ui.Column(0,
            RankMedal.Make(menu.bestPlace = Ui.Text(""), 250).In((105, 0)),
            Ui.Piece(Kit.Plate, Ui.Text("GUILD_HISTORY_BEST", Style.Paper.Sized(30)).Aligned(Align.Centre).Shrinks().In((40, 0))).Size(460, 70)).At(Align.TopLeft, 115, 136).Object;
        return Ui.Layers(
            Room.Corner("world/guild-hall", menu.best, GuildMenu.Toy("quill", 132, 330), GuildMenu.Toy("bear-medic", 548, 340)),
            Ui.Safe(Ui.Panel(Ui.Column(12, menu.titles, Ui.Layers(Ui.Scroll(menu.scrollContent), menu.empty, menu.loadingIcon).Tall())).Pad(52, 46, 52, 36).Fill((GuildMenu.PanelLeft, 144, 32, 32)))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        guildId = ((LeaderboardHistoryNavigationData)navigationData).guildInfo.id;
        // Before the first answer it is unknown whether there is anything to list; loadingIcon is
        // left alone here and goes off in OnHistory.
        empty.IsActive = titles.IsActive = best.IsActive = false;
        this.Hears([Notification.Type.EVENTS_REFRESH], OnEventsRefresh);
        GuildNetworkHelper.GetHistory(guildId, OnHistory);
    }

    /// <summary>An event may end while the page is open. Without an answer the page stays as it is.</summary>
    void OnEventsRefresh() => GuildNetworkHelper.GetHistory(guildId, result =>
    {
        if (result is { error: null }) OnHistory(result);
    });

    void OnHistory(NetworkResult? result)
    {
        // The answer may arrive after the page is gone.
        if (!this.Exists()) return;
        loadingIcon.IsActive = false;
        if (result?.error is { } error) GenericErrorPopup.ShowError("LEADERBOARD_HISTORY_ERROR", error);
        // Sorting comes first because DistinctBy keeps the first entry of a key: a at 5, b at 4
        // and a at 3 become a at 5 and b at 4. A failed first request gives an empty list, so the
        // empty note shows behind the error.
        var list = (result?.GetResponse<LeaderboardHistoryResponse>()?.list ?? []).OrderByDescending(static entry => entry.endTime).DistinctBy(static entry => entry.key).ToList();
        (empty.IsActive, titles.IsActive) = (list.Count == 0, list.Count > 0);
        // A rank of 0 or less does not count as a place: ranks 4, 0 and 2 give 2.
        if (list.Where(static entry => entry.rank > 0).MinBy(static entry => entry.rank) is { } highest)
        {
            best.IsActive = true;
            bestPlace.Text = highest.rank.ToString("n0", TextProvider.NumberFormat);
        }
        // The copy keeps the walk independent of the children that are destroyed on the way.
        foreach (var old in scrollContent.Children.ToArray()) old.DestroyNow();
        foreach (var entry in list) scrollContent.Add(LeaderboardHistoryItem.Row(entry, () => OpenContributionPopup(entry)).Object);
    }

    void OpenContributionPopup(LeaderboardHistoryData entry)
    {
        // With a limit of 7, an entry that ended 8 days ago only gives the notice, while one at
        // exactly 7 days still opens.
        if (entry.endTime + contributionDaysLimit * TimeUnit.DAY_IN_MS < TimeSyncManager.GetCurrentServerTime()) Notify("CONTRIBUTION_EXPIRED_NOTIF");
        else PopupManager.OpenPopup(new LeaderboardContributionPopup.NavigationData(guildId, entry));
    }
}
