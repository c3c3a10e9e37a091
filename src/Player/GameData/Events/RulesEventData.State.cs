namespace TinAndThread;

public abstract partial class RulesEventData
{
    public virtual long Score => ScoreItem is { } item ? UserInfo.Get()?.GetInventoryManager().GetQuantityOfItem(item) ?? 0 : 0;

    /// <summary>What a win counts without the bonuses of the fight itself: the foes' power, doubled by a sponsor.</summary>
    public long GetPoints(BattleData battle) =>
        (long)(battle.GetWaves().Sum(wave => UnitStatsHelpers.ComputeEnemyTeamPower(wave.enemies)) / 100f * (EventManager.GetBoostDuration(this) == 0 ? 1 : boostAd.GetBoost(ScoreItem)));

    /// <summary>For tutorials, whose ranking isn't kept.</summary>
    public int GetFakeRank() => fakeLeaderboard?.GetFakeRank(Score) ?? 1;
    public List<EventBoard.Place> GetFakePlaces() => fakeLeaderboard?.GetPlaces(Score) ?? [];

    /// <summary>Those of the schedule, then the event's own.</summary>
    public virtual List<BlessingData> GetStartingBlessings() =>
        [.. ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(battleMode, internalId), .. StartingBlessings];

    IEnumerable<BlessingData> BlessingsOf(UnitData unit, int teamId) => GetStartingBlessings().Where(blessing => blessing.IsBoostedByBlessing(unit, teamId, battleMode));

    public override bool IsUnitBoosted(UnitData unit, int teamId) => BlessingsOf(unit, teamId).Any() || base.IsUnitBoosted(unit, teamId);

    public override void GetStartingBoost(UnitData unitData, Dictionary<string, BoostData> boostDatas, int teamId)
    {
        base.GetStartingBoost(unitData, boostDatas, teamId);
        foreach (var blessing in BlessingsOf(unitData, teamId)) blessing.GetBoostOfBlessing(boostDatas, teamId, battleMode, this);
    }

    public override List<(float Multiplier, string Label)> GetBoostBlessingStr(IReadOnlyCollection<PlayableUnitConfig> units, int teamId) =>
    [
        .. from unit in units.Select(config => config.unitData).OfType<PlayableUnitData>()
           from blessing in BlessingsOf(unit, teamId)
           let boost = blessing.GetBoostBlessingStr(ScoreItem)
           where boost is not null
           select boost.Value
    ];

    /// <summary>The label of the boosted units and their icons, one for each unit.</summary>
    public (string Key, IReadOnlyList<PictureReference> Icons) GetHeaderIconList()
    {
        var left = GameDataManager.Current?.GetPlayableUnitDataList().Values.Where(static unit => !unit.hideInUnitList).Reverse().ToList() ?? [];
        var icons = new List<PictureReference>();
        foreach (var boost in eventSharedData.eventScore.eventBoost.Where(boost => boost.modificatorType != UnitSelecterEnum.RARITY))
            left.RemoveAll(unit =>
            {
                if (unit.HudIcon is null || icons.Contains(unit.HudIcon)) return true;
                if (!BoostData.UnitValidate(boost, unit)) return false;
                icons.Add(unit.HudIcon);
                return true;
            });
        return ("HEADER_BOOSTED_UNITS", icons);
    }

    public override bool IsCurrentGameplayRunning() => EventManager.GetInstance()?.IsCurrentGameplayActive(internalId) == true;

    /// <summary>The state outside the time of the occurrence; null within it.</summary>
    protected EventState? StateOutside(ScheduleEvent scheduleEvent)
    {
        if (scheduleEvent.IsActiveAndRunning()) return null;
        if (eventSharedData.isTutorial) return EventState.RUNNING;
        return scheduleEvent.IsFinished() ? EventState.ENDED : EventState.HIDDEN;
    }

    /// <summary>The player may still collect after the end of what was entered.</summary>
    protected EventState StateAfter(ScheduleEvent scheduleEvent) => Entered?.schedulerEventId == scheduleEvent.id ? EventState.ENDING : EventState.ENDED;

    public override EventState GetCurrentEventState(ScheduleEvent scheduleEvent)
    {
        if (StateOutside(scheduleEvent) is { } outside) return outside;
        var opening = (scheduleEvent.data as EventScheduleEventData)?.subEventStartTimeTicks ?? 0;
        if (opening < 1) opening = EventManager.GetInstance()?.GetEventGameplayStart(internalId) ?? 0;
        if (EventManager.IsEventAnnouncing(scheduleEvent.startTimeTicks, scheduleEvent.endTimeTicks, opening)) return EventState.NOT_STARTED;
        return IsGameplayRunning() ? EventState.RUNNING : StateAfter(scheduleEvent);
    }

    /// <summary>The ads that belong to the event: its boost, and one of its kind.</summary>
    protected virtual AdsEvent? OtherAd => null;
    IEnumerable<AdsEvent> Ads => new[] { boostAd.ad, OtherAd }.OfType<AdsEvent>();

    public override List<int>? GetAdsIds() => [.. Ads.Select(ad => ad.internalId)];

    /// <summary>Their placements with the ad service in use; null when it has none.</summary>
    public List<string>? GetAdsPlacementIds() => Ads.Select(ad => ad.GetIdForCurrentPlatform()).Where(id => id != "").ToList() is { Count: > 0 } ids ? ids : null;
}
