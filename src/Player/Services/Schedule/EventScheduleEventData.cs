namespace TinAndThread;

public sealed class EventScheduleEventData : BaseScheduleEventData
{
    public int eventId = -1;

    /// <summary>When the event itself opens within the occurrence.</summary>
    public long subEventStartTimeTicks;

    public override bool Equals(BaseScheduleEventData? other) => other is EventScheduleEventData data && data.eventId == eventId;
}
