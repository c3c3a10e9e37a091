namespace TinAndThread;

/// <summary>Counts down to the end of a mission list.</summary>
public sealed class MissionListTimer : UiTimer
{
    MissionListStatus? status;

    public void SetMissionList(MissionListData list, MissionListStatus? status)
    {
        this.status = list.infinitScheduler || status is null or { eventId: 0 } ? null : status;
        NullCheck.SetActive(container, this.status is not null);
        Refresh();
    }

    protected override void OnEnabled() => Repeat(0, 1, Refresh);

    void Refresh()
    {
        if (status is not null)
            UpdateTimer(status.IsActiveAndRunning() ? TimeSyncManager.GetTimeString(status.getMillissecondsBeforeEnd(), upRounded: true) ?? "" : TextProvider.GetText("SCHEDULED_MISSION_ENDED"));
    }
}
