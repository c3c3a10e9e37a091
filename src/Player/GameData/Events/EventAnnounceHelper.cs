namespace TinAndThread;

/// <summary>The occurrence that stands for an event before it opens.</summary>
public static class EventAnnounceHelper
{
    public const int announceId = -40;

    public static bool IsAnnounce(int schedulerId) => schedulerId == announceId;

    public static ScheduleEvent GetAnnouce(EventData eventData) => eventData.Occurrence(announceId);
}
