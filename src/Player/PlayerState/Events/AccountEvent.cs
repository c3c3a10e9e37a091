using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>An event that the player has entered, bound to one occurrence of it. Times in ticks.</summary>
public sealed class AccountEvent
{
    public long startTimeTick;
    public long endTimeTick;

    /// <summary>The occurrence of the schedule; -1 is none.</summary>
    public int schedulerEventId = -1;

    /// <summary>The castle run of a hero event; 0 before there is one.</summary>
    public int castleId;
    public string leaderboardKey = "";

    /// <summary>The opening within the occurrence; -1 is none.</summary>
    [JsonProperty("gameplayEventId")] public int gamePlayEventId = -1;

    /// <summary>Who bought something in the event needs no sponsor cards for it.</summary>
    public bool madeAPurchase;

    /// <summary>The guild that the player competes for.</summary>
    public long guildId;
    public string guildLb = "";

    /// <summary>By the energy's item.</summary>
    public Dictionary<int, AccountEventEnergy> energyItemMap = [];

    public AccountEvent() { }
    public AccountEvent(ScheduleEvent? scheduleEvent) => UpdateFromScheduler(scheduleEvent);

    /// <summary>No occurrence unbinds the event.</summary>
    public void UpdateFromScheduler(ScheduleEvent? scheduleEvent) =>
        (schedulerEventId, startTimeTick, endTimeTick) = (scheduleEvent?.id ?? -1, scheduleEvent?.startTimeTicks ?? 0, scheduleEvent?.endTimeTicks ?? 0);

    public bool IsActiveAndRunning() => schedulerEventId != -1 && TickSpan.IsRunning(startTimeTick, endTimeTick);
    public long getMillisecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);
}
