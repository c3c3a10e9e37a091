using System.Numerics;

namespace TinAndThread;

/// <summary>What the toys have gathered, how fast they do it, and the way to take it.</summary>
public sealed partial class IdlePopup : BasePopup
{
    static readonly Vector2 card = new(140, 172);

    readonly List<IdleRate> rates = [];
    Label titleText = null!, timerText = null!;
    GridLayout rewardContainer = null!;
    Button collectButton = null!;
    SceneObject nothing = null!;

    /// <summary>First what can be taken, then what doesn't fit.</summary>
    List<LongReward>? shownRewards;
    int payable;

    static IdleManager Idle => UserInfo.Get()!.GetIdleManager();
    static VIPManager Vip => UserInfo.Get()!.VipManager;

    [Screen(ScreenType.IDLE_POPUP)]
    static IdlePopup Template() => Ui.For<IdlePopup>(popup => Ui.Popup("IDLE_TITLE", 960, Ui.Column(26,
        Ui.Row(24, (popup.titleText = Ui.Text("", Style.Note.Sized(28))).Wide(), Ui.Icon("mark-clock", 46), popup.timerText = Ui.Text("", Style.Label)),
        popup.Rewards(),
        popup.Rates(CurrencyEnum.GOLD, CurrencyEnum.NECTAR),
        popup.Boost(),
        popup.collectButton = Ui.Button("COLLECT", Look.Reward, popup.OnButtonCollect, height: 104)), close: popup.OnReturnButton).Between(LeadingToy.Friend, LeadingToy.Look));

    LayerLayout Rewards()
    {
        rewardContainer = Ui.Grid(1, card, 20).Pad(20, 0, 20, 0);
        rewardContainer.Constraint = GridConstraint.FixedRowCount;
        var view = Ui.ScrollAcross(rewardContainer);
        return Ui.Layers(view, CenteredScrollView.Across(view).Along(Align.Bottom, (0, 0, 0, -22)), Nothing()).Height(card.Y);
    }

    Label Nothing()
    {
        var text = Ui.Text("IDLE_NOTHING_YET", Style.Note.Sized(32)).Aligned(Align.Centre);
        nothing = text.Object;
        return text;
    }

    StackLayout Rates(params ReadOnlySpan<CurrencyEnum> currencies)
    {
        foreach (var currency in currencies) rates.Add(IdleRate.Make(currency));
        return Ui.Row(20, [.. rates.Select(rate => rate.Object)]).Aligned(Align.Centre);
    }

    protected override void OnStarted()
    {
        AdsManager.GetInstance()?.Load(GameDataManager.Current!.IdleAdsPlacementId);
        UpdateBoostEndTime();
        InitRateDisplay();
        Repeat(0, 1, Refresh);
    }

    void Refresh()
    {
        var endTime = Idle.GetFullTime();
        timerText.Text = TimeSyncManager.GetRemainingTimeString(endTime, upRounded: true) is { } left
            ? TextProvider.GetText("IDLE_FULL_IN", left)
            : TextProvider.GetText(endTime == 0 ? "IDLE_MODE_NOT_STARTED" : "IDLE_MODE_FINISHED");
        RefreshBoost();
        RefreshRewards();
    }

    void RefreshRewards()
    {
        var (rewards, surplus) = (Idle.GetRewards(), Idle.GetSurplus());
        List<LongReward> all = [.. rewards, .. surplus];
        if (shownRewards is not null && payable == rewards.Count && shownRewards.Count == all.Count && shownRewards.Zip(all).All(static pair => pair.First.Match(pair.Second))) return;
        foreach (var old in rewardContainer.Object.Children.ToArray()) old.DestroyNow();
        foreach (var reward in rewards) ShowReward(reward);
        foreach (var reward in surplus)
        {
            if (ShowReward(reward) is not { } tile) continue;
            tile.Get<LayoutGroup>()!.Group().Opacity = 0.55f;
            tile.Object.Add(Ui.Tag("IDLE_PURSE_FULL", "red", 20).At(Align.Top, 0, -12).Object);
        }
        nothing.IsActive = all.Count == 0;
        (shownRewards, payable) = (all, rewards.Count);
        collectButton.IsInteractable = rewards.Count > 0;
    }

    UIReward? ShowReward(LongReward reward) => RewardUtils.Create(true, reward.item, reward.quantity, rewardContainer.Object, () => UIReward.Card(card.X, card.Y), preview: false, popupAnim: false);

    void InitRateDisplay()
    {
        var count = Idle.GetCurrentTowerCount();
        titleText.Says("IDLE_TOWER_COUNT", $"{count}");
        if (count == 0) return;
        if (GameDataManager.Current?.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE)?.GetIdleModeLoot(Idle.GetTowerList(), count) is not { } loot)
        {
            Log.Error($"No IdleModeLoot : {count} tower(s)");
            return;
        }
        foreach (var rate in rates) rate.Init(boost, loot);
    }

    /// <summary>While an answer is waited for, the popup stays.</summary>
    public void OnButtonCollect()
    {
        if (!canClickToClose) return;
        canClickToClose = false;
        IdleModeNetworkHelper.CollectRewards(result =>
        {
            canClickToClose = true;
            if (result is not { error: null, responseData: CollectIdleRewardsResponse response }) return;
            var player = UserInfo.Get()!;
            player.SetIdleManager(response.idleManager!);
            new BaseTransactionData("Idle_Transaction", response, "IDLE", null).RecordEvent();
            player.ClearPendings(ReceivableSourceEnum.IDLE_MODE_REWARD);
            Header.GetInstance()?.IncrementCurrencies();
            NotificationManager.GetInstance()?.Notify(new IdleLootCollectedNotification(response.changes), forced: true);
            Close();
        });
    }
}
