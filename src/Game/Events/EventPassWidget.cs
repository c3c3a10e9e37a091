using System.Collections;

namespace TinAndThread;

/// <summary>How far the player is in the album of an event. A tap opens it; a mark counts the gifts that wait there.</summary>
public sealed class EventPassWidget : Component
{
    CurrentMission uiCurrentMission = null!;
    Badge gifts = null!;
    MissionListData? missionList;

    /// <summary>What the bar was last led to; none before it was shown.</summary>
    long previousValue = -1;

    public static EventPassWidget Make(float width) => Ui.For<EventPassWidget>(widget =>
    {
        var button = Ui.Button(null, Look.Way, widget.OnClick, height: 100);
        widget.uiCurrentMission = CurrentMission.Make(width - 150, 64);
        // Here a tap opens the album, wherever it lands.
        widget.uiCurrentMission.scoreIcon.ImageComp!.TakesFingers = false;
        widget.gifts = Badge.Count(new Badge());
        button.Content!.Object.Add(widget.uiCurrentMission.Object);
        button.Object.Add(widget.gifts.Get<Image>()!.At(Align.TopRight, 10, -10).Object);
        return button.Width(width);
    });

    public void InitEventWidget(RulesEventData eventdata)
    {
        missionList = eventdata.MissionList;
        Refresh();
    }

    public void OnClick()
    {
        if (missionList is null || MenuManager.GetInstance()?.CurrentMenu?.CanInteract == false || UserInfo.Get()!.GetEventHistoryManager().GetCurrentEventData() is not { } running) return;
        MenuLoader.GetInstance()!.OpenMenu(new MenuSeasonPass.NavigationData(missionList, running, screen: running is PvpEventData ? ScreenType.PVP_EVENTPASS : ScreenType.EVENT_PASS));
    }

    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.MISSION_LIST_UPDATE], Refresh);
        StartRoutine(RefreshInSight());
    }

    /// <summary>The bar runs when the curtain is open.</summary>
    IEnumerator RefreshInSight()
    {
        while (!SceneFieldManager.IsAtRest) yield return null;
        Refresh();
    }

    void Refresh()
    {
        var status = UserInfo.Get()!.GetMissionsStatusManager();
        Object.IsActive = missionList is not null && status.GetSavedMissionInfo(missionList.internalId) is not null;
        if (!Object.IsActive) return;
        gifts.UpdateText(status.GetNumberOfClaimableMissions(missionList!.internalId));
        var (value, isInSight) = (missionList.missions[0].CurrentValue(status, missionList.internalId), SceneFieldManager.IsAtRest);
        if (value != previousValue && uiCurrentMission.Follow(missionList, runs: isInSight) && isInSight) previousValue = value;
    }
}
