namespace TinAndThread;

/// <summary>Collects missions and their chests: either everything that was asked for is given and marked, or nothing. One of the two actions follows.</summary>
public static class MissionNetworkHelper
{
    public static void CollectMission<T>(MissionListData missionList, T clicked, IEnumerable<T> toCheck,
        Action<CollectInfos<T, MissionCollectRequest>, BaseLootResponse> succeded, Action failed, EventData? eventData = null) where T : IAutoCollectable =>
        Collect(missionList, new(missionList.autoCollect, missionList.resultType, toCheck, clicked, missionList.internalId), GiveMission, succeded, failed,
            missionList.lootSource, missionList.type == MissionListData.Type.ACHIEVEMENT ? "Achievement_Transaction" : "Mission_Transaction", eventData);

    public static void CollectChest<T>(MissionListData missionList, T clicked, IEnumerable<T> toCheck,
        Action<CollectInfos<T, ChestCollectRequest>, BaseLootResponse> succeded, Action failed) where T : IAutoCollectable =>
        Collect(missionList, new(missionList.chestData.autoCollect, MissionListData.ResultType.NONE, toCheck, clicked, missionList.internalId), GiveChest, succeded, failed,
            ReceivableSourceEnum.MISSION_CHEST, "Mission_Chest_Transaction", eventData: null);

    /// <summary>What cannot be given is taken out of the request, so that it is not marked as claimed.</summary>
    static void Collect<TRow, TRequest>(MissionListData list, CollectInfos<TRow, TRequest> infos, Func<MissionListData, int, BaseLootResponse, bool> give,
        Action<CollectInfos<TRow, TRequest>, BaseLootResponse> succeded, Action failed, ReceivableSourceEnum source, string trackedAs, EventData? eventData)
        where TRow : IAutoCollectable where TRequest : CollectRequest, new()
    {
        if (!list.IsUnlocked())
        {
            failed();
            return;
        }
        var response = new BaseLootResponse { baseSource = source };
        OfflineService.Answer(result =>
        {
            if (result?.error is not null)
            {
                failed();
                return;
            }
            succeded(infos, response);
            TrackingManager.TrackTransaction($"{list.trackingName}_Transaction", "MISSION", response, trackedAs, eventData);
        }, () =>
        {
            infos.request.Ids.RemoveAll(id => !give(list, id, response));
            infos.request.SetClaimed();
            return new NetworkResult(response);
        }, boundingText: true);
    }

    static bool GiveMission(MissionListData list, int id, BaseLootResponse response)
    {
        var status = UserInfo.Get()!.GetMissionsStatusManager().GetOrCreateMissionListStatus(list.internalId);
        if (status.missionCollectedStatus.GetValueOrDefault(id))
        {
            Log.Error($"already collected mission: {id}");
            return false;
        }
        OfflineHelper.ComputeLootsLocally(list.GetStepWithId(id)?.loots, response, list.lootSource, isFirstTime: false, ratio: 1);
        OfflineHelper.CreateMissionChangetracers(response.changes, 1, list.lootSource, MissionObjectiveType.COMPLETE_MISSION_IN_LIST, id);
        return true;
    }

    static bool GiveChest(MissionListData list, int index, BaseLootResponse response)
    {
        var player = UserInfo.Get()!;
        var status = player.GetMissionsStatusManager().GetOrCreateMissionListStatus(list.internalId);
        if (list.chestData.chestSteps.ElementAtOrDefault(index) is not { } step || status.chestCollectedStatus.GetValueOrDefault(index)) return false;
        if (player.GetInventoryManager().GetQuantityOfItem(list.chestData.chestItem) < step.currencyValueNeeded) return false;
        OfflineHelper.ComputeLootsLocally(step.stepRewards, response, ReceivableSourceEnum.MISSION_CHEST, isFirstTime: false, ratio: 1);
        return true;
    }
}
