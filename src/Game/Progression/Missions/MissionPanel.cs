using System.Numerics;

namespace TinAndThread;

/// <summary>The missions of one list. What is collected flies to the header, and its row makes room for the others.</summary>
public sealed class MissionPanel : UiBehaviour, IMissionPanel
{
    const float Apart = 20;

    /// <summary>A finger that has moved so far has left the button that it was on. One that stays is given so long to see what came under it.</summary>
    const float Away = 60, TimeToSee = 1.5f;

    const int NoMission = -1;

    public required ScrollView missionScrollRect;

    /// <summary>Until the rewards have reached the header.</summary>
    public float timeBeforeRefreshMenu = 0.75f;
    public float timeToWaitBetweenMissions = 0.05f;
    public MenuSound collectSound = new() { clip = new("interface/collect") };
    readonly List<UIMissionBase> uiMissions = [];
    MissionListData? currentList;
    double openedAt, seenAt;

    /// <summary>Where it was when the rows moved.</summary>
    Vector2 finger;

    /// <summary>A collection has been shown to its end.</summary>
    public event Action? ClaimCallback;

    public Collecting Collecting { get; }
    public float Scrolled { get => missionScrollRect.Position.Y; private set => missionScrollRect.Position = new(0, value); }

    public MissionPanel() => Collecting = new(this);

    public static MissionPanel Make()
    {
        var scroll = Ui.Scroll(Ui.Column(Apart).Pad(0, 4, 0, 24));
        return scroll.With(new MissionPanel { missionScrollRect = scroll });
    }

    protected override void OnEnabled() => Collecting.Resume();

    public bool IsDisplaying() => Clock.UnscaledTime < openedAt;

    /// <summary>A list that is shown anew comes row by row; else the rows move to where they belong now.</summary>
    /// <param name="scrolled">Where the player left a list that is shown anew.</param>
    public void DisplayMissions(MissionListData missionList, bool active, bool isNew, MissionListData.ForceMission? forcedMission, float scrolled = 0)
    {
        // What was collected has gone to the right; at its new place it comes anew, not across all others.
        var before = isNew ? [] : uiMissions.Where(static row => row.ObjectActive).Select(static row => row.HasLeft ? NoMission : row.Id).ToList();
        currentList = missionList;
        var infos = UIMissionInfo.Of(missionList, active, forcedMission);
        if (isNew) seenAt = 0;
        else if (!before.SequenceEqual(infos.Select(static info => info.step.id))) (finger, seenAt) = (World.Current.Input.Pointer, Clock.UnscaledTime + TimeToSee);
        while (uiMissions.Count < infos.Count) uiMissions.Add(AddRow());
        for (var i = 0; i < uiMissions.Count; i++)
        {
            uiMissions[i].Object.IsActive = i < infos.Count;
            if (i >= infos.Count) continue;
            uiMissions[i].Init(infos[i]);
            if (before.IndexOf(infos[i].step.id) is >= 0 and var place) uiMissions[i].Slide((place - i) * (UIMission.Height + Apart));
            else if (isNew) uiMissions[i].Appear(i * timeToWaitBetweenMissions);
            else uiMissions[i].StepIn();
        }
        if (!isNew) return;
        missionScrollRect.Halt();
        Layout.RebuildNow(missionScrollRect.Content);
        Scrolled = scrolled;
        openedAt = Clock.UnscaledTime + infos.Count(info => !info.claimed && info.Completed) * timeToWaitBetweenMissions;
    }

    /// <summary>It came under a finger that may still be collecting: until that has left, or has rested for a moment, it doesn't mean this button.</summary>
    public bool HasSlidUnderFinger(Button button) => Clock.UnscaledTime < seenAt && button.Rect.Contains(button.Rect.ToLocal(finger));

    /// <summary>It taps on without looking.</summary>
    public void GiveMoreTimeToSee() => seenAt = Clock.UnscaledTime + TimeToSee;

    protected override void OnFrame()
    {
        if ((World.Current.Input.Pointer - finger).Length() > Away * Canvas.PixelsPerUnit) seenAt = 0;
    }

    public void Collect(UIMissionBase mission)
    {
        if (Collecting.busy || currentList?.IsUnlocked() != true) return;
        Collecting.busy = true;
        MissionNetworkHelper.CollectMission(currentList, mission, uiMissions, OnCollected, Collecting.OnFailed);
    }

    void OnCollected(CollectInfos<UIMissionBase, MissionCollectRequest> infos, BaseLootResponse response)
    {
        SoundManager.GetInstance()?.PlayMenuSound(collectSound);
        foreach (var row in infos.collectable)
        {
            row.SendLoots();
            row.Disappear();
        }
        Collecting.EndAfter(timeBeforeRefreshMenu, () => CollectedLoots.Conclude(response, infos.resultScreen, OnMissionClaimed));
    }

    void OnMissionClaimed()
    {
        Collecting.busy = false;
        ClaimCallback?.Invoke();
    }

    UIMission AddRow()
    {
        var row = UIMission.Row(this);
        missionScrollRect.Content.Object.Add(row.Object);
        return row;
    }
}
