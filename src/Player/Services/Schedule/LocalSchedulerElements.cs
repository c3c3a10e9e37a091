namespace TinAndThread;

// Each kind of occurrence names a record of its own kind and hands its readers what they look for.

public sealed class MissionSchedule : LocalSchedulerElement
{
    public MissionListData item = null!;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.Mission;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new MissionScheduleEventData { missionListId = item.internalId };
}

public sealed class DailyLoginSchedule : LocalSchedulerElement
{
    public DailyLoginData item = null!;

    /// <summary>A moment that the calendar announces, as the release of a toy; later occurrences move it along.</summary>
    public DateTime? announced;

    /// <summary>The first night is the player's own first one: whoever comes every night sees the last gift, whatever day he began on.</summary>
    public bool beginsWithPlayer;
    protected override DateTime FirstStart => beginsWithPlayer && UserInfo.Get() is { CreationTime: > 0 } player && player.CreationTime <= TickSpan.Now ? new DateTime(player.CreationTime, DateTimeKind.Utc).Date : startTime;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.DailyLogin;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new DailyLoginScheduleEventData
    {
        dailyListId = item.internalId, additionalTimer = (announced + (start - startTime))?.ToString("s", System.Globalization.CultureInfo.InvariantCulture) ?? "",
    };
}

public sealed class CastleSchedule : LocalSchedulerElement
{
    public CastleData item = null!;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.Castle;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new CastleScheduleEventData { castleId = item.internalId };
}

public sealed class ShopRefreshSchedule : LocalSchedulerElement
{
    public ShopSectionData item = null!;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.ShopRefresh;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new SectionSecheduleEventData { listId = item.internalId };
}

public sealed class PlayerEventSchedule : LocalSchedulerElement
{
    public EventData item = null!;

    /// <summary>So long it is only announced, in the units of its timing. Mines and towers open at once all the same.</summary>
    public int announcement;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.PlayerEvent;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new EventScheduleEventData { eventId = item.schedulerId, subEventStartTimeTicks = announcement > 0 ? (start + Span(announcement)).Ticks : 0 };
}

/// <summary>When an event can be played within the time in which it is shown.</summary>
public sealed class EventGameplaySchedule : LocalSchedulerElement
{
    public EventData item = null!;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.EventGameplay;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new EventGameplayScheduleEventData { eventId = item.internalId };
}

public sealed class ShopPopupSchedule : LocalSchedulerElement
{
    public int schedulerId;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.ShopPopup;
    protected override int RecordId => schedulerId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new ShopPopupEventData { schedulerId = schedulerId };
}

public sealed class LeaderboardSchedule : LocalSchedulerElement
{
    public LeaderboardData item = null!;

    /// <summary>Another one than the leaderboard's own.</summary>
    public EventData? eventData;
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.Leaderboard;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) => new LeaderboardScheduleEventData { id = item.internalId, eventId = eventData?.internalId ?? item.eventInternalId };
}

/// <summary>For the battles of one event, or else of some modes.</summary>
public sealed class BlessingSchedule : LocalSchedulerElement
{
    public BlessingData item = null!;
    public EventData? eventData;
    public List<BattleModeEnum> battleMode = [];
    protected override ScheduleManager.Kind Kind => ScheduleManager.Kind.Blessing;
    protected override int RecordId => item.internalId;
    protected override BaseScheduleEventData GenerateData(DateTime start) =>
        new BlessingScheduleEventData { blessingId = item.internalId, eventId = eventData?.internalId, battleMode = battleMode.ConvertAll(mode => (int)mode) };
}
