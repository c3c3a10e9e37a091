namespace TinAndThread;

/// <summary>What a tutorial may wait for, and the news after which it is worth asking again.</summary>
static class TutorialLaunchConditions
{
    static UserInfo? Player => UserInfo.Get();
    static UnitDetail? ShownUnit => SceneFieldManager.GetInstance()?.GetCurrentMenu<UnitDetail>();

    static readonly Dictionary<TutorialLaunchConditionType, (Notification.Type? News, Func<TutorialLaunchCondition, bool> IsMet)> tests = new()
    {
        [TutorialLaunchConditionType.TUTORIAL_STEP_FINISHED] = (null, static condition => TutorialManager.GetInstance()!.IsFinished(Text(condition, "stepName"))),
        [TutorialLaunchConditionType.FTUE_STEP_FINISHED] = (null, static condition => Text(condition, "stepName") is not "" and var step && FtueManager.GetInstance()?.IsFinished(step) == true),
        [TutorialLaunchConditionType.UNIT_OWNED] = (Notification.Type.UNIT_INVENTORY_UPDATE, static condition => Player?.GetUnitManager().HasUnit(Number(condition, "UnitId")) == true),
        [TutorialLaunchConditionType.UNIT_NOT_OWNED] = (Notification.Type.UNIT_INVENTORY_UPDATE, static condition => condition.GetParams("UnitId") is { intData: var toy } && Player?.GetUnitManager().HasUnit(toy) == false),
        [TutorialLaunchConditionType.NOBODY_HAS_GROWN] = (null, static _ => Player?.GetUnitManager().GetUnitList().All(static toy => toy.RealLevel <= 1) == true),
        [TutorialLaunchConditionType.HARD_CURRENCY_OWNED] = (Notification.Type.CURRENCY_UPDATE,
            static condition => Player?.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD) >= Number(condition, "Amount")),
        [TutorialLaunchConditionType.SHARD_OWNED] = (Notification.Type.ITEM_UPDATE,
            static condition => Player?.GetInventoryManager().GetShardQuantity(Number(condition, "ShardId")) >= Number(condition, "Amount")),
        [TutorialLaunchConditionType.SKILL_UNLOCKED] = (Notification.Type.SKILL_UNLOCKED,
            static condition => condition.GetParams("Type") is { } type && Player?.GetUnitManager().UnitHaveReachSkillLevel(type.skillType, Number(condition, "Level")) == true),
        [TutorialLaunchConditionType.UNIT_DETAIL_STAR] = (Notification.Type.MENU_LOADED,
            static condition => ShownUnit is { } page ? page.StarLevel >= Number(condition, "StarLevel") : condition.Filled),
        [TutorialLaunchConditionType.UNIT_DETAIL_LEVEL] = (Notification.Type.MENU_LOADED,
            static condition => ShownUnit is { } page ? page.UnitLevel >= Number(condition, "UnitLevel") : condition.Filled),
        [TutorialLaunchConditionType.UNIT_DETAIL_STAR_READY] = (Notification.Type.MENU_LOADED,
            static _ => ShownUnit is { Config: { } toy } && new UnitItemUtils(toy.unitData!, toy).UpgradeAvailable),
        [TutorialLaunchConditionType.UNIT_DETAIL_HAVE_GEAR_SET] = (Notification.Type.MENU_LOADED, static condition => ShownUnit is { } page ? page.UnitData.gearSet is not null : condition.Filled),
        [TutorialLaunchConditionType.CURRENT_ENTERED_EVENT] = (Notification.Type.MENU_LOADED, static condition => Event(condition) is { } entered && Events?.currentEventId == entered.internalId),
        [TutorialLaunchConditionType.CURRENT_EVENT_RUNNING] = (Notification.Type.MENU_LOADED, static _ => Events?.GetCurrentEventData()?.IsCurrentGameplayRunning() == true),
        [TutorialLaunchConditionType.EVENT_RUNNING] = (Notification.Type.EVENTS_REFRESH,
            static condition => Event(condition) is { } named && EventManager.GetInstance()?.FindEventState(named) == EventData.EventState.RUNNING),
        [TutorialLaunchConditionType.EVENT_ITEM_OWNED] = (Notification.Type.ITEM_UPDATE,
            static condition => Player?.GetInventoryManager().GetQuantityOfItem(ItemType.EVENT, Number(condition, "ItemId")) >= Number(condition, "Amount")),
        [TutorialLaunchConditionType.HERO_EVENT_NEVER_LAUNCHED] = (null, static condition => Event(condition) is { } named && Events?.enteredEvents.ContainsKey(named.internalId) == false),
        [TutorialLaunchConditionType.HERO_EVENT_LEADERBOARD_POSITION] = (Notification.Type.ITEM_UPDATE, static condition => Rank(condition) is > 0 and var rank && rank <= condition.GetParams("Rank")?.intData),
        [TutorialLaunchConditionType.HERO_EVENT_EDIT_TEAM] = (Notification.Type.MENU_LOADED,
            static _ => SceneFieldManager.GetInstance()?.CurrentNavigationData is EditTeamMenuData { screenType: ScreenType.EDIT_TEAM_CASTLE, eventData: not null }),
        [TutorialLaunchConditionType.CASTLE_POSITION] = (Notification.Type.CASTLE_MOVE, static condition => IsInCastle(Number(condition, "CastleId"), Number(condition, "Floor"), Number(condition, "Column"))),
        [TutorialLaunchConditionType.EVENINGS_SINCE_BATTLE] = (Notification.Type.MENU_LOADED,
            static condition => Player?.GetBattleHistoryManager().GetBattleHistorySummary(Number(condition, "BattleId")) is { count: > 0 } won && LetterService.MorningAfter(won.wonAt, Number(condition, "Evenings")) <= TickSpan.Now),
        [TutorialLaunchConditionType.CASTLE_MODE_RUNNING] = (Notification.Type.CASTLE_UPDATE,
            static condition => condition.Filled || UiHomeModeButton.IsCastleRunning(GameDataManager.Current?.castleId ?? -1)),
    };

    static EventHistoryManager? Events => Player?.GetEventHistoryManager();
    static CastleHistoryManager? Castles => Player?.GetCastleHistoryManager();

    static EventData? Event(TutorialLaunchCondition condition) =>
        GameDataManager.Current?.GetRegistryEventData().GetRegistryPairWithId(Number(condition, "EventId"))?.dataObject as EventData;

    static bool IsInCastle(int castle, int floor, int column) =>
        Castles is { } castles && castles.castles.ContainsKey(castle) && castles.GetFloorId(castle) == floor && castles.GetColumnCompletedInCurrentFloor(castle) == column;

    /// <summary>Of the player among all who take part in the event. Before its board is known, the rivals of its record tell.</summary>
    static int Rank(TutorialLaunchCondition condition)
    {
        if (Event(condition) is not RulesEventData rules || Events is not { } events) return 0;
        var rank = rules.eventSharedData.isTutorial || events.GetRelatedLeaderboards(rules).FirstOrDefault() is not { } board ? 0 : events.GetLeaderboardRank(events.GetCurrentLeaderboardKey(board));
        return rank > 0 ? rank : rules.GetFakeRank();
    }

    public static Notification.Type? NewsFor(TutorialLaunchCondition condition) => tests.GetValueOrDefault(condition.conditionType).News;

    /// <summary>What was met once stays so, unless it is asked anew.</summary>
    public static bool IsMet(TutorialLaunchCondition condition, bool forceCheck)
    {
        if (condition.Filled && !forceCheck) return true;
        if (tests.TryGetValue(condition.conditionType, out var test)) return condition.Filled = test.IsMet(condition);
        Log.Error($"Tutorial condition {condition.conditionType} not managed");
        return false;
    }

    /// <summary>A missing number is larger than whatever the player has.</summary>
    static int Number(TutorialLaunchCondition condition, string name) => condition.GetParams(name)?.intData ?? int.MaxValue;
    static string Text(TutorialLaunchCondition condition, string name) => condition.GetParams(name)?.stringData ?? "";
}
