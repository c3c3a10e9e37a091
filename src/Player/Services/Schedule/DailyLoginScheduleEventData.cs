namespace TinAndThread;

public sealed class DailyLoginScheduleEventData : BaseScheduleEventData
{
    public int dailyListId;

    /// <summary>A moment that the calendar announces, as text; empty without one.</summary>
    public string additionalTimer = "";

    public override bool Equals(BaseScheduleEventData? other) =>
        other is DailyLoginScheduleEventData data && data.dailyListId == dailyListId && data.additionalTimer == additionalTimer;
}
