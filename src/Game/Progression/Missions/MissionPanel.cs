namespace TinAndThread;

/// <summary>The missions of one list. What is collected flies to the header, and its row makes room for the others.</summary>
public sealed class MissionPanel : UiBehaviour, IMissionPanel
{
    const float Apart = 20;

    /// <summary>Each collection is shown to its end, so that whoever goes on collecting taps slowly.</summary>
    const float CollectingPace = 1.5f;

    const int NoMission = -1;

    public required ScrollView missionScrollRect;

    /// <summary>Until the rewards have reached the header.</summary>
    public float timeBeforeRefreshMenu = 0.75f;
    public float timeToWaitBetweenMissions = 0.05f;
    public MenuSound collectSound = new() { clip = new("interface/collect") };
    readonly List<UIMissionBase> uiMissions = [];
    MissionListData? currentList;
    double openedAt;

    /// <summary>A collection has been shown to its end.</summary>
    public event Action? ClaimCallback;

    public Collecting Collecting { get; }

    /// <summary>It may still be collecting when the rows have moved.</summary>
    public HastyFinger Finger { get; private set; } = new(CollectingPace);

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
        if (isNew) Finger = new(CollectingPace);
        else if (!before.SequenceEqual(infos.Select(static info => info.step.id))) Finger.Surprise();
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
