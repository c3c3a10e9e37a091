using System.Collections;

namespace TinAndThread;

/// <summary>The levels of a pass, side by side. The first track is for everybody, the second for those who have the pass.</summary>
public sealed class PassMissionPanel : StripWithSteps<PassStep>, IMissionPanel
{
    const float CollectTime = 0.75f, UnlockTime = 0.06f;

    public required ScrollView scrollRect;
    public required MissionListTimer timer;
    public required CurrentMission uiCurrentMission;
    public required SceneObject shopButton;
    public MenuSound collectSound = new() { clip = new("interface/collect") };
    MissionListData missionList = null!;
    EventData? eventData;
    int currentId;
    readonly Collecting collecting;
    bool premiumUnlock;

    /// <summary>How far the player was, and how many gifts waited, when the levels were drawn.</summary>
    (long Reached, int Waiting) drawn;

    public PassMissionPanel() => collecting = new(this);

    static MissionsStatusManager Status => UserInfo.Get()!.GetMissionsStatusManager();
    MissionListStatus? ListStatus => Status.GetMissionListStatus(missionList.internalId);
    MissionData Free => missionList.missions[0];
    MissionData Premium => missionList.missions[1];
    (long Reached, int Waiting) Progress => (Free.CurrentValue(Status, missionList.internalId), Status.GetNumberOfClaimableMissions(missionList.internalId));

    public bool IsActive => ListStatus is { eventId: not 0 } status && status.eventId == currentId && status.IsActiveAndRunning();
    public bool IsDisplaying() => false;
    public bool IsCollecting => collecting.busy;

    /// <summary>Counts down as the page does.</summary>
    public void Bind(MissionListTimer clock) => clock.SetMissionList(missionList, ListStatus);

    /// <summary>Nobody shall pay for the last hour, or between two seasons.</summary>
    public bool IsTooLateToBuy() => ListStatus is not { } status || !status.IsActiveAndRunning() || status.getMillisecondsBeforeEnd() < TimeUnit.HOUR_IN_MS;

    /// <summary>Only once the schedule has noticed it does the next season run.</summary>
    bool HasEnded => currentId != 0 && !IsActive && ScheduleManager.GetInstance()!.GetRunningEvents().All(running => running.id != currentId);

    /// <summary>Nobody is on his way elsewhere or still reads what he has bought. The offer itself goes with its season.</summary>
    static bool IsInSight => SceneFieldManager.IsAtRest && MenuManager.GetInstance()?.ActivePopup is null or PassPurchasePopup;

    /// <summary>What is shown is over, and nothing in it can be collected any more.</summary>
    public event Action? SeasonEnded;

    /// <param name="eventData">For reports: whose album it is, if any.</param>
    public void Init(MissionListData missionList, EventData? eventData)
    {
        (this.missionList, this.eventData) = (missionList, eventData);
        currentId = ListStatus?.eventId ?? 0;
        Bind(timer);
        DisplayMissions(firstDisplay: true);
    }

    protected override void OnCreated() => this.Hears([Notification.Type.FEATURE_UNLOCK_ITEM], () => DisplayMissions(firstDisplay: false));

    /// <summary>Levels may have been reached and gifts collected on another page.</summary>
    protected override void OnEnabled()
    {
        collecting.Resume();
        if (missionList is not null && !collecting.busy && Progress != drawn) DisplayMissions(firstDisplay: false);
        if (!SceneFieldManager.IsAtRest) StartRoutine(FillInSight());
        Repeat(1, 1, Watch);
    }

    /// <summary>The bar runs when the curtain is open.</summary>
    IEnumerator FillInSight()
    {
        while (!SceneFieldManager.IsAtRest) yield return null;
        uiCurrentMission.Follow(missionList);
    }

    /// <summary>The offer goes an hour before the season.</summary>
    void Watch()
    {
        if (missionList is null) return;
        if (HasEnded && !collecting.busy && IsInSight)
        {
            currentId = 0;
            SeasonEnded?.Invoke();
        }
        else if (shopButton.IsActive && IsTooLateToBuy()) shopButton.IsActive = false;
    }

    public void DisplayMissions(bool firstDisplay)
    {
        drawn = Progress;
        var wasHeld = premiumUnlock;
        premiumUnlock = Premium.HasPass(Status, missionList.internalId);
        shopButton.IsActive = !premiumUnlock && missionList.shopUnlockShortcut is not null && !IsTooLateToBuy();
        var levels = Free.steps.Select((_, i) => (Free: GetInfo(Free, true, i), Premium: GetInfo(Premium, premiumUnlock, i))).ToList();
        var current = FindCurrent(levels);
        for (var i = 0; i < levels.Count; i++)
        {
            var (isReached, isLast) = (levels[i].Free.Completed, i == levels.Count - 1);
            if (i == steps.Count) Add(isReached, isLast, i == current);
            else if (i > 0) Refresh(steps[i], isReached, isLast, i == current);
            else steps[0].Step.SetCurrent(current == 0);
            steps[i].Step.Init(levels[i].Free, levels[i].Premium);
            // Whoever has just got the pass sees what it opens.
            if (premiumUnlock && !wasHeld && !firstDisplay) steps[i].Step.premium.Appear(i * UnlockTime);
        }
        // The season before may have been longer.
        foreach (var (path, step) in steps.Skip(levels.Count)) path!.Object.IsActive = step.Object.IsActive = false;
        uiCurrentMission.Follow(missionList, runs: SceneFieldManager.IsAtRest);
        if (!firstDisplay) return;
        Layout.RebuildNow(scrollRect.Rect);
        scrollRect.Show((RectTransform)steps[current].Step.Transform, atOnce: true);
    }

    /// <summary>The first with something to collect, else the one that the player works on, or the last when all are done.</summary>
    static int FindCurrent(List<(UIMissionInfo Free, UIMissionInfo Premium)> levels)
    {
        var ready = levels.FindIndex(static level => IsReady(level.Free) || IsReady(level.Premium));
        if (ready < 0) ready = levels.FindIndex(static level => !level.Free.Completed);
        return ready < 0 ? levels.Count - 1 : ready;

        static bool IsReady(UIMissionInfo info) => info is { collectAllowed: true, claimed: false, Completed: true };
    }

    UIMissionInfo GetInfo(MissionData mission, bool collectedAllowed, int indexStep)
    {
        var step = mission.steps[indexStep];
        return new(mission, step, missionList.internalId, mission.CurrentValue(Status, missionList.internalId), step.goal)
        {
            collectAllowed = collectedAllowed, claimed = Status.IsMissionClaimed(missionList.internalId, step.id),
        };
    }

    public void Collect(UIMissionBase mission)
    {
        if (!IsActive) PopupManager.NotifyUserLoca("SEASON_PASS_ENDED");
        else if (!collecting.busy)
            MissionNetworkHelper.CollectMission(missionList, mission, steps.SelectMany(step => new UIMissionBase[] { step.Step.free, step.Step.premium }), OnCollected, collecting.OnFailed, eventData);
    }

    void OnCollected(CollectInfos<UIMissionBase, MissionCollectRequest> infos, BaseLootResponse response)
    {
        collecting.busy = true;
        SoundManager.GetInstance()?.PlayMenuSound(collectSound);
        foreach (var reward in infos.collectable)
        {
            reward.SendLoots();
            reward.SetClaimedVisuals();
        }
        collecting.EndAfter(CollectTime, () => CollectedLoots.Conclude(response, infos.resultScreen, OnClaimed));
    }

    void OnClaimed()
    {
        collecting.busy = false;
        DisplayMissions(firstDisplay: false);
        Header.GetInstance()?.IncrementCurrencies();
    }

    /// <summary>Shows what the pass would bring at once, and what later. Who has it was only led here.</summary>
    public void ActivateButton()
    {
        if (premiumUnlock) return;
        if (missionList.shopUnlockShortcut is not { } offer || offer.FindSection() == -1 || IsTooLateToBuy())
        {
            PopupManager.NotifyUserLoca("NOT_AVAILABLE");
            return;
        }
        var value = Free.CurrentValue(Status, missionList.internalId);
        PopupManager.OpenPopup(new PassPurchasePopup.NavigationData(this, offer, Sum(step => value >= step.goal), Sum(step => value < step.goal), TextProvider.GetText(Free.GetItemData()?.nameLoca ?? "")));

        List<LongReward> Sum(Func<MissionData.Step, bool> isWanted) =>
        [
            .. Free.steps.Zip(Premium.steps).Where(level => isWanted(level.First)).SelectMany(level => level.Second.loots).Select(loot => loot.lootData).OfType<SimpleLootData>()
                .GroupBy(loot => loot.itemData).Select(same => new LongReward(same.Key, same.Sum(loot => (long)loot.quantity))),
        ];
    }
}
