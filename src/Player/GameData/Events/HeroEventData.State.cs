namespace TinAndThread;

public sealed partial class HeroEventData
{
    /// <summary>A tutorial event stays while the player has coins to spend.</summary>
    const int CoinsLeftOver = 150;

    public override bool TutoEventIsVisible() =>
        !SaveState.Current.IsFinished(EventName)
        || GachaItem?.GetQuantity() > CoinsLeftOver
        || MissionList is { } missions && UserInfo.Get()?.GetMissionsStatusManager().GetNumberOfClaimableMissions(missions.internalId) > 0;

    static CastleHistoryManager? Castles => UserInfo.Get()?.GetCastleHistoryManager();

    public AccountCastle? GetAccountCastle() => Castles?.GetAccountCastle(castleData.internalId);

    /// <summary>Where the player stands, counted from 1.</summary>
    public int CurrentFloor => (Castles?.GetFloorId(castleData.internalId) ?? 0) + 1;
    public AccountCastle? WaitingCastle => Castles?.waitingCastles.GetValueOrDefault(castleData.internalId);

    /// <summary>Since the player was there, in the same event: he begins anew.</summary>
    public bool HasReopened => base.IsEventEnteredAndRunning() && WaitingCastle?.IsActiveAndRunning() == true;

    public override bool IsCurrentGameplayRunning() => eventSharedData.isTutorial || GetAccountCastle()?.IsActiveAndRunning() == true;
    public override bool IsGameplayRunning() => IsCurrentGameplayRunning() || WaitingCastle?.IsActiveAndRunning() == true;
    public override string? GetRemainingGameplay() =>
        GetAccountCastle() is { endTimeTick: not 0 } run ? TimeSyncManager.GetTimeString(run.getMillisecondsBeforeEnd(), upRounded: true) : null;
    public override bool IsEventEnteredAndRunning() => eventSharedData.isTutorial || base.IsEventEnteredAndRunning() && Entered!.castleId != 0;

    public override EventState GetCurrentEventState(ScheduleEvent scheduleEvent)
    {
        if (StateOutside(scheduleEvent) is { } outside) return outside;
        if (scheduleEvent.data is EventScheduleEventData { subEventStartTimeTicks: var opening }
            && EventManager.IsEventAnnouncing(scheduleEvent.startTimeTicks, scheduleEvent.endTimeTicks, opening)) return EventState.NOT_STARTED;
        // The run from last time may still be there beside the castle that waits.
        if (IsGameplayRunning()) return EventState.RUNNING;
        return GetAccountCastle() is null ? EventState.ENDED : StateAfter(scheduleEvent);
    }
}
