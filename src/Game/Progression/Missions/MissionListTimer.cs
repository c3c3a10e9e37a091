/*
 * Shows a chip with the time that is left for a mission list, hides it when there is nothing to
 * count, and writes its text anew on every repeat while enabled.
 */
namespace TinAndThread;

/// <summary>Counts down to the end of a mission list.</summary>
public sealed class MissionListTimer : UiTimer
{
    MissionListStatus? status;

    public static MissionListTimer Chip()
    {
        var time = Ui.Text("", Style.Label.Sized(28));
        var clock = Ui.Piece(Kit.Chip, Ui.Row(10, Ui.Icon("mark-clock", 40), time).Pad(14, 0, 24, 0)).Height(52);
        return clock.With(new MissionListTimer { timerText = time, container = clock.Object });
    }

    public void SetMissionList(MissionListData list, MissionListStatus? status)
    {
        // Null stands for nothing to count down: a list with an endless scheduler, no status, or
        // event 0. Refresh then leaves the text alone.
        this.status = list.infinitScheduler || status is null or { eventId: 0 } ? null : status;
        NullCheck.SetActive(container, this.status is not null);
        Refresh();
    }

    protected override void OnEnabled() => Repeat(0, 1, Refresh);

    void Refresh()
    {
        if (status is null) return;
        var left = status.getMillisecondsBeforeEnd();
        // When it isn't running, the sign of the time left decides: 5000 ms means not started, 0
        // or less means ended.
        UpdateTimer(status.IsActiveAndRunning() ? TimeSyncManager.GetTimeString(left, upRounded: true) ?? "" : TextProvider.GetText(left > 0 ? "SCHEDULED_MISSION_NOT_STARTED" : "SCHEDULED_MISSION_ENDED"));
    }
}
