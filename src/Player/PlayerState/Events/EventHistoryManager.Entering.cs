namespace TinAndThread;

/// <summary>The way into an event.</summary>
public sealed partial class EventHistoryManager
{
    /// <summary>Whether entering begins something new: the event, another opening of it, or the castle run of a hero event.</summary>
    public bool DoesEventNeedStartRequest(EventData eventData)
    {
        var id = eventData.internalId;
        if (enteredEvents.TryGetValue(id, out var known)) RefreshScheduledEvent(id, eventData.schedulerId, known);
        if (!enteredEvents.TryGetValue(id, out var entered)) return true;
        if (eventData is HeroEventData hero) return !entered.IsActiveAndRunning() || entered.castleId == 0 || hero.HasReopened;
        var opening = EventManager.GetInstance()?.GetCurrentGameplaySchedulerId(id) ?? 0;
        return opening != 0 && opening != entered.gamePlayEventId && EventManager.GetInstance()!.IsGameplayActive(id);
    }

    /// <summary>Calls back with whether the event began, and whether it can't be entered.</summary>
    public void StartEvent(EventData eventData, Action<bool, bool> callback)
    {
        if (!DoesEventNeedStartRequest(eventData))
        {
            currentEventId = eventData.internalId;
            if (eventData is HeroEventData hero) GoToCastle(hero, enteredEvents[eventData.internalId]);
            if (eventData is RulesEventData rules) RefreshEventCurrentRanks(rules);
            callback(false, false);
        }
        else if ((FindRunning(eventData.schedulerId) ?? eventData.GetTuto()) is { } occurrence)
        {
            OnEventStartResponseRecieved(eventData, callback, eventData.internalId, AnswerStart(eventData, occurrence));
        }
        else
        {
            IScreens.Current?.ShowError("EVENT_ERROR_TITLE", "NO_SCHEDULER");
            callback(false, true);
        }
    }

    /// <summary>The free tries of the day come before any that are won or bought: those count on top.</summary>
    public void BeginDayOf(ItemData ticket)
    {
        var last = currentEventId;
        foreach (var data in GameDataManager.Current!.GetRegistryEventData().Records)
            if ((data as ITryEventData)?.TryResource == ticket && FindRunning(data.schedulerId) is not null && DoesEventNeedStartRequest(data)) StartEvent(data, static (_, _) => { });
        currentEventId = last;
    }

    static ScheduleEvent? FindRunning(int schedulerId) =>
        ScheduleManager.GetInstance()?.eventList.Values.FirstOrDefault(scheduled => DataOf(scheduled)?.eventId == schedulerId && scheduled.IsActiveAndRunning());

    EventStartResponse AnswerStart(EventData eventData, ScheduleEvent occurrence)
    {
        var opening = EventManager.GetInstance()?.GetCurrentGameplaySchedulerId(eventData.internalId) is > 0 and var running ? running : -1;
        var response = new EventStartResponse();
        if (enteredEvents.GetValueOrDefault(eventData.internalId) is { } entered
            && entered.IsActiveAndRunning() && entered.schedulerEventId == occurrence.id && entered.gamePlayEventId == opening)
        {
            response.accountEvent = entered;
        }
        else
        {
            var begun = UserInfo.Get()!.FindBegun(static past => past.events, eventData.internalId, occurrence.id);
            if (begun?.progress.gamePlayEventId != opening) begun = null;
            response.accountEvent = begun is null ? new(occurrence) { gamePlayEventId = opening } : AccountJson.Copy(begun.progress);
            if ((eventData as RulesEventData)?.RunScoreItem is { } points && !IsAnotherPlayed(eventData, other => (other as RulesEventData)?.RunScoreItem == points)) UserInfo.Get()!.GetInventoryManager().BeginPoints(points, begun, 0);
            if (eventData is IEnergyEvent { Energy.config: not null } energetic) FillUp(response, energetic.Energy.Item, energetic.Energy.Limit);
            if (eventData is ITryEventData { TryResource: { } ticket } tries) FillUp(response, ticket, tries.MostTries);
        }
        if (eventData is HeroEventData hero) response.accountEvent.castleId = hero.castleData.internalId;
        return response;
    }

    /// <summary>What an event shares with another one that the player is in doesn't begin anew.</summary>
    static bool IsAnotherPlayed(EventData eventData, Predicate<EventData> shares) => GameDataManager.Current!.GetRegistryEventData().Records
        .Any(other => other != eventData && shares(other) && other.IsEventEnteredAndRunning() && other.IsCurrentGameplayRunning());

    static void FillUp(EventStartResponse response, ItemData item, int quantity)
    {
        var held = item.GetQuantity();
        if (held >= quantity) return;
        const int source = (int)ReceivableSourceEnum.SOURCE_PLAYER_EVENT;
        response.loots.Add(new() { type = (int)item.itemType, instanceId = item.internalId, source = source, quantity = quantity - held, pendingLocation = ReceivableSourceEnum.SOURCE_PLAYER_EVENT });
        response.changes.Add(new ItemChangeTracer
        {
            changeType = ChangeType.Item, source = source, itemType = (int)item.itemType, itemId = item.internalId, oldValue = held, newValue = quantity,
        });
    }

    /// <summary>A castle that opened again begins from its first floor. One without a time of its own is open as long as the event.</summary>
    void GoToCastle(HeroEventData hero, AccountEvent entered)
    {
        if (castleHistoryManager is not { } history) return;
        // Until the player chooses, it is as hard as the first difficulty.
        var (castleId, lvlDelta) = (hero.castleData.internalId, hero.difficulties.FirstOrDefault()?.lvlDelta ?? 0);
        history.EnterWaitingCastle(castleId, lvlDelta);
        // One that has closed before its event stays closed.
        var hasClosed = history.expiredCastles.GetValueOrDefault(castleId) is { } past && !past.IsActiveAndRunning() && past.endTimeTick > entered.startTimeTick;
        if (!hasClosed && history.castles.GetValueOrDefault(castleId)?.IsActiveAndRunning() != true)
            history.UpdateAccountCastle(castleId, new AccountCastle
            {
                castleId = castleId, schedulerEventId = entered.schedulerEventId, startTimeTicks = entered.startTimeTick, endTimeTick = entered.endTimeTick,
            }.Enter(hero.castleData, lvlDelta: lvlDelta));
        history.SetCurrentCastleId(castleId);
        history.SetCastleType(CastleType.EVENT);
    }

    void OnEventStartResponseRecieved(EventData eventData, Action<bool, bool> callback, int eventInternalId, EventStartResponse response)
    {
        enteredEvents[eventInternalId] = response.accountEvent;
        // The points on its board are those of the new run.
        if (eventData is HeroEventData hero) GoToCastle(hero, response.accountEvent);
        if (eventData is RulesEventData rules) TakeRanks(rules, response);
        if (eventData is IDifficultyEvent)
        {
            // The choice was for the run before, also when that belonged to the same occurrence.
            UserHelper.SetEventDifficulty(eventInternalId, runId: -1, UserHelper.GetEventDifficulty(eventInternalId).Difficulty);
            UserHelper.ClearEventDifficultySeen(eventInternalId);
        }
        var player = UserInfo.Get();
        player?.RemoveBoosts(eventData.GetAdsIds()?.Where(id => !IsAnotherPlayed(eventData, other => other.GetAdsIds()?.Contains(id) == true)));
        response.baseSource = ReceivableSourceEnum.SOURCE_PLAYER_EVENT;
        player?.TakeLoots(response, null, false);
        currentEventId = eventInternalId;
        callback(true, false);
    }
}
