namespace TinAndThread;

/// <summary>The last chest is open: what the climb was, in a few numbers.</summary>
public sealed class CastleEndPopup : BasePopup
{
    public sealed class NavigationData(AccountCastle run, EventData? eventData) : NavigationLayerData(SceneType.MENU, ScreenType.CASTLE_END_POPUP)
    {
        public AccountCastle run = run;
        public EventData? eventData = eventData;
    }

    Label text = null!, fights = null!, blessings = null!, stars = null!, rank = null!;
    SceneObject rankRow = null!;

    [Screen(ScreenType.CASTLE_END_POPUP)]
    static SceneObject Template() => Ui.For<CastleEndPopup>(popup => Ui.Layers(
        Ui.Make(new LightRays(), []).Size(2200, 2200).At(Align.Centre),
        Ui.Popup("CASTLE_COMPLETED_POPUP_TITLE", 940, Ui.Column(26,
            Ui.Row(0, Ui.Picture(CastleCellView.PictureOf(CastleCellType.FLOOR_END_CHEST, isDone: true), 286, 250)).Aligned(Align.Centre),
            (popup.text = Ui.Paragraph("", Style.Label.Sized(30))).Aligned(Align.Centre),
            Ui.Card(
                Row("ui/icon-sign-battle", "CASTLE_FIGHTS_WON", popup.fights = Ui.Text("", Style.Paper)),
                Row("castles/gift", "CASTLE_BLESSINGS_HELD", popup.blessings = Ui.Text("", Style.Paper)),
                Row("items/castle-stars", "CASTLE_STARS", popup.stars = Ui.Text("", Style.Paper)),
                popup.rankRow = Row("ui/icon-mark-trophy", "CASTLE_RANK", popup.rank = Ui.Text("", Style.Paper))),
            Ui.Button("GREAT", Look.Go, popup.Close, height: 96)))).Fill().Object).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (NavigationData)navigationData;
        text.Says(data.eventData is null ? "CASTLE_COMPLETED_POPUP_DESC" : "EVENT_HERO_END_POPUP_DESC");
        fights.Text = $"{data.run.victoryCount}";
        blessings.Text = $"{data.run.blessingList.Count}";
        stars.Text = TextProvider.BigNumbers(data.run.score);
        var history = UserInfo.Get()!.GetEventHistoryManager();
        var reached = data.eventData is { } running ? history.GetLeaderboardRank(history.GetCurrentLeaderboardPersonalKey(running.internalId)) : 0;
        rankRow.IsActive = reached > 0;
        rank.Text = $"#{reached}";
    }

    static SceneObject Row(string picture, string key, Label value) => Ui.Row(16, Ui.Picture(picture, 48, 48), Ui.Text(key, Style.Paper).Wide(), value).Height(66).Object;
}
