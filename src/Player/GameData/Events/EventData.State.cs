/*
 * Works out where the player stands in an event, from the account's history and an occurrence of
 * the schedule. The running checks form a chain: IsGameplayRunning asks IsCurrentGameplayRunning,
 * which asks IsEventEnteredAndRunning, which asks the history, so overriding one link also changes
 * the links before it. Subclasses supply GetCurrentEventState, and those with tries can build it
 * on StateOfTries.
 */
namespace TinAndThread;

public abstract partial class EventData
{
    protected static EventHistoryManager? History => UserInfo.Get()?.GetEventHistoryManager();
    /// <summary>
    /// Null without a user as well as when the account has no entry for this event, so callers must
    /// allow for both.
    /// </summary>
    protected AccountEvent? Entered => History?.enteredEvents.GetValueOrDefault(internalId);

    public abstract EventState GetCurrentEventState(ScheduleEvent scheduleEvent);
    public abstract bool TutoEventIsVisible();

    /// <summary>The numbers of the ads that belong to it.</summary>
    public virtual List<int>? GetAdsIds() => null;
    public virtual void GetStartingBoost(UnitData unitData, Dictionary<string, BoostData> boostDatas, int teamId) => eventSharedData.eventScore.GetEventBoost(unitData, boostDatas);
    public virtual bool IsUnitBoosted(UnitData unit, int teamId) => eventSharedData.eventScore.IsUnitBoosted(unit);

    /// <summary>How much each boosted unit adds to the score, and why.</summary>
    public virtual List<(float Multiplier, string Label)>? GetBoostBlessingStr(IReadOnlyCollection<PlayableUnitConfig> units, int teamId) => null;

    public virtual bool IsGameplayRunning() => IsCurrentGameplayRunning();
    public virtual bool IsCurrentGameplayRunning() => IsEventEnteredAndRunning();
    public virtual string? GetRemainingGameplay() => EventManager.GetInstance()?.GetRemainingGameplayTime(internalId);
    /// <summary>
    /// Comparing with true makes a missing history count as not running.
    /// </summary>
    public virtual bool IsEventEnteredAndRunning() => History?.EventIsRunning(this) == true;
    public List<FilterData> GetRestrictionsFilter() => Restrictions.GetRestrictionsFilter();

    /// <summary>A tutorial event needs no schedule: it is there as long as its tutorial is.</summary>
    public ScheduleEvent? GetTuto() =>
        eventSharedData.isTutorial && !eventSharedData.unlockCondtion.ConditionIsLocked() && schedulerId == 0 && TutoEventIsVisible()
            ? Occurrence(tutoId[(int)GetEventType()])
            : null;

    /// <summary>
    /// Both times are zero, so they say nothing about when the event runs; outside an active
    /// occurrence the state methods go by isTutorial instead.
    /// </summary>
    internal ScheduleEvent Occurrence(int id) => new()
    {
        id = id, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = internalId }, startTimeTicks = 0, endTimeTicks = 0,
    };

    /// <summary>Tries are used up before the event ends.</summary>
    protected EventState StateOfTries(ScheduleEvent scheduleEvent, ItemData? tryResource)
    {
        // An active occurrence gives only ENDING or RUNNING. The tutorial check must precede
        // IsFinished, or a tutorial's zero times would decide its state.
        if (scheduleEvent.IsActiveAndRunning()) return HasNoTriesLeft(tryResource) ? EventState.ENDING : EventState.RUNNING;
        if (eventSharedData.isTutorial) return EventState.RUNNING;
        return scheduleEvent.IsFinished() ? EventState.ENDED : EventState.NOT_STARTED;
    }

    /// <summary>
    /// Without a try resource, or before the player has entered, tries never count as used up;
    /// after that they do once a cost of 1 can't be paid.
    /// </summary>
    protected bool HasNoTriesLeft(ItemData? tryResource) => tryResource is not null && IsEventEnteredAndRunning() && !new Cost(tryResource, 1).CanPay();
}
