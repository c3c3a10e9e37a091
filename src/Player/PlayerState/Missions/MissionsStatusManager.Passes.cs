namespace TinAndThread;

/// <summary>
/// Remembers how far each pass was when it was last shown, so that its screen can play what has been reached since. Lives as long as the game runs.
/// </summary>
public sealed partial class MissionsStatusManager
{
    readonly Dictionary<int, SaveUIMissionInfo> seasonPassSaved = [];

    /// <summary>None for a list that is no pass, or a pass that is over or has not begun. A new occurrence begins afresh.</summary>
    public SaveUIMissionInfo? GetSavedMissionInfo(int key)
    {
        if (!seasonPassSaved.TryGetValue(key, out var saved) || Lists.GetValueOrDefault(key) is not { } list) return null;
        if (list.infinitScheduler) return saved;
        if (GetMissionListStatus(key) is not { } status || !status.IsActiveAndRunning()) return null;
        return saved.IsActive() ? saved : seasonPassSaved[key] = GenerateSaveUIMissionInfo(list, status.endTimeTick);
    }

    public void UpdateSavedMissionInfo(int key, int nextLvl, long lastGoal, UIMissionInfoLite uIMissionInfo) =>
        seasonPassSaved.GetValueOrDefault(key)?.UpdateSave(nextLvl, lastGoal, uIMissionInfo);

    /// <summary>The step that the player works on, or the last one when all are done.</summary>
    public SaveUIMissionInfo GenerateSaveUIMissionInfo(MissionListData missionList, long endTime)
    {
        var mission = missionList.missions[0];
        var reached = mission.CurrentValue(this, missionList.internalId);
        var infos = mission.steps.ConvertAll(step =>
            new UIMissionInfoLite(mission, step, IsMissionClaimed(missionList.internalId, step.id) ? step.goal : reached, step.goal));
        var open = infos.FindIndex(info => !info.Completed);
        return open == -1 ? new(infos.Count, 0, infos.LastOrDefault(), endTime) : new(open + 1, open == 0 ? 0 : infos[open - 1].goal, infos[open], endTime);
    }

    void RememberPasses()
    {
        seasonPassSaved.Clear();
        foreach (var list in Lists.Values.Where(list => list.shopUnlockShortcut is not null && list.missions.Count > 0))
            seasonPassSaved[list.internalId] = GenerateSaveUIMissionInfo(list, progress[list.internalId].endTimeTick);
    }
}
