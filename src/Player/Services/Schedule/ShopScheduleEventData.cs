namespace TinAndThread;

public sealed class SectionSecheduleEventData : BaseScheduleEventData
{
    public int listId;

    public override bool Equals(BaseScheduleEventData? other) => other is SectionSecheduleEventData data && data.listId == listId;
}

public sealed class ShopPopupEventData : BaseScheduleEventData
{
    public int? schedulerId;

    public int SchedulerId => schedulerId ?? -1;

    public override bool Equals(BaseScheduleEventData? other) => other is ShopPopupEventData data && data.schedulerId == schedulerId;
}

public sealed class EventGameplayScheduleEventData : BaseScheduleEventData
{
    public int eventId;

    public override bool Equals(BaseScheduleEventData? other) => other is EventGameplayScheduleEventData data && data.eventId == eventId;
}
