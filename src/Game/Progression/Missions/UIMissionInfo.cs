namespace TinAndThread;

/// <summary>What a row of a mission list shows.</summary>
public sealed class UIMissionInfo(MissionData mission, MissionData.Step step, int missionListId, long currentValue, long goal) : UIMissionInfoLite(mission, step, currentValue, goal)
{
    public int missionListId = missionListId;

    /// <summary>The list is running and unlocked.</summary>
    public bool collectAllowed;
    public bool isHighlighted, claimed;

    /// <summary>
    /// One row for each mission: first the one that the player was sent to, then what can be collected, what is under way, and what was claimed.
    /// </summary>
    public static List<UIMissionInfo> Of(MissionListData list, bool collectAllowed, MissionListData.ForceMission? forced)
    {
        if (UserInfo.Get()?.GetMissionsStatusManager() is not { } status) return [];
        var infos = new List<UIMissionInfo>();
        foreach (var mission in list.missions)
        {
            var value = mission.CurrentValue(status, list.internalId);
            foreach (var step in mission.steps.Where(step => status.IsAvailable(list.internalId, step)))
            {
                var claimed = status.IsMissionClaimed(list.internalId, step.id);
                infos.Add(new(mission, step, list.internalId, value, step.goal)
                {
                    collectAllowed = collectAllowed, claimed = claimed,
                    isHighlighted = !claimed && forced?.missionListId == list.internalId && forced.missionId == step.id,
                });
                if (!claimed) break;
            }
        }
        return [.. infos.OrderBy(info => info.claimed ? 3 : info.isHighlighted ? 0 : info.Completed ? 1 : 2)];
    }
}
