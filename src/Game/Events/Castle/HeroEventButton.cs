/*
 * Shows a button for one hero event according to its state, normal while it runs, marked as over
 * while it ends and hidden in any other, and adds two castle notifications to the inherited list.
 */
namespace TinAndThread;

/// <summary>To the castle of an event.</summary>
public sealed class HeroEventButton : PresetEventButton<HeroEventData>
{
    public HeroEventButton() => notifs.AddRange([Notification.Type.CASTLE_UPDATE, Notification.Type.CASTLE_WAITING_UPDATE]);

    public static HeroEventButton Make(int eventId) => Make(new HeroEventButton { eventId = eventId });

    protected override ButtonState CheckGameplay(HeroEventData eventData, ScheduleEvent scheduleEvent) => eventData.GetCurrentEventState(scheduleEvent) switch
    {
        EventData.EventState.RUNNING => ButtonState.NORMAL,
        EventData.EventState.ENDING => ButtonState.END_OF_EVENT,
        _ => ButtonState.HIDE,
    };
}
