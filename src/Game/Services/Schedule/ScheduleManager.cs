namespace TinAndThread;

/// <summary>Knows every occurrence, past and future.</summary>
public partial class ScheduleManager : Singleton<ScheduleManager>
{
    public enum Kind { Unknown, Mission, DailyLogin, Castle, ShopRefresh, PlayerEvent, EventGameplay, ShopPopup, Leaderboard, Blessing }

    /// <summary>By the occurrence's id.</summary>
    public readonly Dictionary<int, ScheduleEvent> eventList = [];

    /// <summary>The occurrences are known; before that, nobody may conclude that one is gone.</summary>
    public bool Initialized { get; internal set; }

    public ScheduleEvent? GetEventInfo(int eventId) => eventList.GetValueOrDefault(eventId);
}
