namespace TinAndThread;

/// <summary>
/// The button of a battle on a map. Battles that can be won only so often a day turn it into one that buys the day anew: that is what its
/// parts call a refresh.
/// </summary>
public sealed partial class BattleButton : Component
{
    /// <summary>The words of the two modes.</summary>
    public required SceneObject battleText;
    public SceneObject? refreshText;
    public required CostButton cost;

    /// <summary>Until the next day.</summary>
    public UiTimer? timer;
    public Animator? refreshAnim;
    public required UiStrip error;

    /// <summary>Shown when today cannot be bought again; a tap then gives this notice.</summary>
    public SceneObject? refreshCap;
    public string refreshCapNotif = "";
    public float refreshCapAlpha = 0.7f;
    public required CanvasGroup canvasGroup;
    public Label? remainingText;

    /// <summary>Takes the rewards of a battle won well without playing it.</summary>
    public ButtonBase? instant;

    /// <summary>The looks of the two modes.</summary>
    public Action? fightBg, refreshBg;

    /// <summary>The mode drawn last; none when it has to be drawn anew.</summary>
    bool? refresh;
    bool canRefresh = true, wasOver;
    UiRegion? region;
    BattleData? battle;
    EventData? eventData;
    LocalTimeScheduler? localTimeScheduler;

    /// <summary>Its event has ended since the map was opened; then nobody pays here any more.</summary>
    bool IsOver => eventData?.IsCurrentGameplayRunning() == false;

    public CostButton CostButton => cost;
    static BattleHistoryManager? History => UserInfo.Get()?.GetBattleHistoryManager();

    MirrorBattleHistorySummary? Record => battle is null ? null
        : History?.GetBattleHistorySummaryIfBattleCompleted(battle.regionDataId, battle.internalId) as MirrorBattleHistorySummary;

    public void SelectBattle(BattleData battle, UiRegion? region, EventData? eventData)
    {
        (this.battle, this.region, this.eventData) = (battle, region, eventData);
        cost.Event = eventData as IEnergyEvent;
        cost.OverrideLackingEnergy = cost.Event is { } energetic ? () => PopupManager.OpenPopup(new EnergyEventLayerData(energetic)) : null;
        error.Object.IsActive = false;
        if (Record is { } record) CountDown(record);
        if (IsRunning) ForceRefresh();
    }

    /// <summary>Draws the present mode and its price anew.</summary>
    public void ForceRefresh()
    {
        if (battle is null) return;
        refresh = null;
        Refresh();
    }

    public void OnClick()
    {
        if (battle is null) return;
        if (IsOver)
        {
            PopupManager.NotifyUserLoca("EVENT_BATTLES_OVER");
            return;
        }
        if (refresh == true)
        {
            if (canRefresh) OpenInstantFight(0, instantAfterRefresh: false, null);
            else PopupManager.NotifyUserLoca(refreshCapNotif);
            return;
        }
        if (region?.CanStartBattle(battle) == false)
        {
            Log.Error($"Cannot start battle:{battle.internalId}");
            return;
        }
        if (ExplainLack() || History?.CanStart(battle) != true) return;
        RegionFilm.GoTo(battle, battle.IsShooter ? new HangarMenuNavigationData(battle, eventData) : new EditTeamMenuData(battle, eventData));
    }

    public void OnInstantReplayButton()
    {
        if (battle is null) return;
        if (IsOver)
        {
            PopupManager.NotifyUserLoca("EVENT_BATTLES_OVER");
            return;
        }
        if (!canRefresh)
        {
            PopupManager.NotifyUserLoca(refreshCapNotif);
            return;
        }
        if (History?.GetBattleHistorySummary(battle) is not { star: >= BattleStars.Most })
        {
            PopupManager.NotifyUserLoca("MINE_QUICK_LOCKED");
            return;
        }
        if (refresh != true && ExplainLack()) return;
        var remaining = refresh == true ? 0 : battle.PlaysPerDay - (Record?.dailyCount ?? 0);
        OpenInstantFight(remaining, instantAfterRefresh: true, battle.GetInstantModeConfig()?.mode == BattleModeEnum.SPECIAL ? eventData as IEnergyEvent : null);
    }

    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.CURRENCY_VISUAL_UPDATE, Notification.Type.ITEM_VISUAL_UPDATE], ForceRefresh);
        ForceRefresh();
        Repeat(1, 1, Refresh);
    }

    void Refresh()
    {
        if (battle is null) return;
        var record = Record;
        var used = 0;
        if (record?.startTime < TimeSyncManager.GetServerMirrorStartTime()) BeginDay(record);
        else used = record?.dailyCount ?? 0;
        var isRefresh = record is not null && used >= battle.PlaysPerDay;
        instant?.ChangeState(record?.star == 3 ? MultiStateButton.CommonState.BASIC : MultiStateButton.CommonState.LOCKED);
        if (remainingText is not null) remainingText.Text = $"{battle.PlaysPerDay - used}";
        if (refresh != isRefresh || IsOver != wasOver) Draw(isRefresh, record);
        if (localTimeScheduler is null) return;
        // Nobody counted while the window was hidden.
        localTimeScheduler.Init();
        timer?.UpdateTimer(localTimeScheduler.HasFinished() ? "" : localTimeScheduler.ToString());
    }

    void BeginDay(MirrorBattleHistorySummary record)
    {
        (record.startTime, record.dailyCount) = (TimeSyncManager.GetServerMirrorStartTime(), 0);
        History!.UpdateBattleHistorySummary(record, battle!, false);
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.DAILY_REMAINING_BATTLE), forced: true);
    }

    void Draw(bool isRefresh, MirrorBattleHistorySummary? record)
    {
        var price = battle!.costs;
        canRefresh = true;
        if (isRefresh)
        {
            refreshAnim?.SetTrigger("Appear");
            CountDown(record!);
            price = GameDataManager.Current?.GetRegistryGameModeConfig().GetGameModeConfigData(battle.mode)?.GetCost(History!.GetCurrentMirrorRefreshCount()) ?? [];
            canRefresh = price.Count > 0;
        }
        SwitchUI(isRefresh, price);
    }

    void SwitchUI(bool isRefresh, List<Cost> costs)
    {
        wasOver = IsOver;
        cost.ButtonUpdateUI(costs, wasOver ? TextProvider.GetText("EVENT_BATTLES_OVER") : null);
        canvasGroup.Opacity = canRefresh ? 1 : refreshCapAlpha;
        NullCheck.SetActive(refreshCap, !canRefresh);
        battleText.IsActive = !isRefresh;
        NullCheck.SetActive(refreshText, isRefresh && canRefresh);
        NullCheck.SetActive(timer, isRefresh);
        // The clock looks out over the button, and what stands above makes room for it. Half of that room is there anyway.
        Object.Get<LayerLayout>()!.Padding = new(0, isRefresh ? ClockOver / 2 : 0, 0, 0);
        (isRefresh ? refreshBg : fightBg)?.Invoke();
        error.Object.IsActive = false;
        refresh = isRefresh;
    }

    /// <summary>True when something is missing.</summary>
    bool ExplainLack()
    {
        error.Object.IsActive = false;
        if (cost.Notif is not { } lack) return false;
        if (cost.LackingEnergy) cost.Notify();
        else error.Reset(lack);
        return true;
    }

    void CountDown(MirrorBattleHistorySummary record)
    {
        var next = TimeSyncManager.GetLocalTimeByOffset(record.startTime + GameConstants.mirrorModeRefreshInterval * TimeUnit.HOUR_IN_MS);
        if (localTimeScheduler is null) localTimeScheduler = new LocalTimeScheduler(next);
        else localTimeScheduler.UpdateScheduleTime(next);
    }

    void OpenInstantFight(long remaining, bool instantAfterRefresh, IEnergyEvent? energyEvent) =>
        PopupManager.OpenPopup(new InstantFightData(battle!, remaining, localTimeScheduler, instantAfterRefresh, ForceRefresh, energyEvent));
}
