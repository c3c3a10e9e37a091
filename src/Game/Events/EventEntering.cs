namespace TinAndThread;

/// <summary>The ways into an event. All end here: the player's run of it begins or goes on, then the screen of its kind opens.</summary>
public static class EventEntering
{
    const int NoBattle = -1;

    extension(EventManager manager)
    {
        /// <summary>From a button that shows this occurrence of the event.</summary>
        public void OpenEvent(EventData eventData, ScheduleEvent scheduleEvent)
        {
            if (eventData.GetCurrentEventState(scheduleEvent) is EventData.EventState.NOT_STARTED or EventData.EventState.HIDDEN) return;
            if (eventData is MiningEventData mine) manager.GoMiningEvent(mine);
            else if (eventData is TowerEventData tower) manager.GoTowerEvent(tower);
            else manager.OnEventButton(eventData);
        }

        /// <summary>From a shortcut, in a mine to one of its battles.</summary>
        public void Go(EventData eventData, int forcedBattleId = NoBattle)
        {
            if (eventData is MiningEventData mine) manager.GoMiningEvent(mine, forcedBattleId);
            else if (eventData is TowerEventData tower) manager.GoTowerEvent(tower, forcedBattleId);
            else manager.OnEventButton(eventData);
        }

        public void GoMiningEvent(MiningEventData mine, int forcedBattleId = NoBattle) =>
            manager.Enter(mine, isStarted => Open(new MiningEventNavigationData(mine, isStarted, forcedBattleId)));

        public void GoTowerEvent(TowerEventData tower, int forcedBattleId = NoBattle) =>
            manager.Enter(tower, isStarted => Open(new TowerEventNavigationData(tower, isStarted, forcedBattleId)));

        /// <summary>A castle, a fair or the arena.</summary>
        public void OnEventButton(EventData eventData)
        {
            var isNews = eventData is HeroEventData { HasReopened: true, WaitingCastle.isAnnounced: false };
            manager.Enter(eventData, isStarted =>
            {
                if (isStarted && eventData is SpecialEventData) UserInfo.Get()?.GetBattleHistoryManager().ResetBattleProgress(BattleModeEnum.SPECIAL);
                if (isNews) GenericErrorPopup.ShowError("EVENT_INFO_POPUP_TITLE", "EVENT_OPENED_ANEW")?.AddOnPostCloseCallback(GoIn);
                else GoIn();

                void GoIn()
                {
                    if (!TryDifficultyMenu(eventData, isStarted)) Open(new EventMenuNavigationData(ScreenOf(eventData), eventData, isStarted));
                }
            });
        }

        /// <summary>The start always has an answer here, also when it fails: else no event could be entered any more.</summary>
        void Enter(EventData eventData, Action<bool> entered)
        {
            if (manager.EventEnterRequested || UserInfo.Get() is not { } player) return;
            manager.EventEnterRequested = true;
            (bool IsStarted, bool IsError) answer = (false, true);
            try { player.GetEventHistoryManager().StartEvent(eventData, (isStarted, isError) => answer = (isStarted, isError)); }
            finally { manager.EventEnterRequested = false; }
            if (!answer.IsError) entered(answer.IsStarted);
        }
    }

    public static ScreenType ScreenOf(EventData eventData) => eventData.GetEventType() switch
    {
        GameEventType.HERO => ScreenType.HERO_EVENT,
        GameEventType.PVP => ScreenType.PVP_MENU,
        GameEventType.MINING => ScreenType.MINING,
        GameEventType.FACTION_TOWER => ScreenType.FACTION_TOWER,
        _ => ScreenType.SPECIAL_EVENT,
    };

    /// <summary>Each run of an event with several difficulties, or with one that isn't open yet, begins with a choice. Whether it has opened.</summary>
    static bool TryDifficultyMenu(EventData eventData, bool justStarted)
    {
        if (eventData is not IDifficultyEvent levels || UserInfo.Get()?.GetEventHistoryManager().enteredEvents.GetValueOrDefault(eventData.internalId) is not { } entered) return false;
        if (UserHelper.GetEventDifficulty(eventData.internalId) is { Difficulty: >= 0 } chosen && chosen.RunId == entered.schedulerEventId) return false;
        // A run that has begun keeps its difficulty.
        var begun = (eventData as HeroEventData)?.GetAccountCastle() is { HasBegun: true } run ? run : null;
        if (begun is null && levels.Difficulties is not [{ Available: true }])
        {
            Open(new EventDifficultyMenu.NavigationData(eventData, fromEvent: false, justStarted));
            return true;
        }
        UserHelper.SetEventDifficulty(eventData.internalId, entered.schedulerEventId, begun?.difficulty ?? 0);
        return false;
    }

    static void Open(NavigationLayerData screen)
    {
        if (MenuLoader.HasMenu(screen.screenType)) MenuLoader.GetInstance()!.OpenMenu(screen);
        else PopupManager.NotifyUserLoca("NOT_OPEN_YET");
    }
}
