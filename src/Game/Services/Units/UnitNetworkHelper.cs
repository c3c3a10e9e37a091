namespace TinAndThread;

/// <summary>The unit screens make the change and pay for it themselves; this checks, counts the missions and saves.</summary>
public static class UnitNetworkHelper
{
    /// <summary>The shards were taken before. An unlock that was paid for is never refused.</summary>
    public static void UnlockUnit(UnitBaseRequest request, NetworkCallback callback)
    {
        var error = UserInfo.Get()?.GetUnitManager().HasUnit(request.unitId) == true ? "PLAYER_ALREADY_OWN_UNIT"
            : GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(request.unitId)?.ShardItem is null ? "ERROR_ITEM_NOT_FOUND" : null;
        OfflineService.Call(callback, error is null ? new NetworkResult() : NetworkResult.Failure(error));
    }

    public static void LevelUpUnit(UnitLevelUpRequest request, NetworkCallback callback)
    {
        User.GetInstance()?.SaveLocally();
        OfflineService.Call(callback, null);
    }

    public static void UpgradeUnit(UnitUpgradeRequest request, NetworkCallback callback)
    {
        const ReceivableSourceEnum source = ReceivableSourceEnum.UNIT_DETAILS_SPENDING;
        var changes = new List<ChangeTracer>();
        OfflineHelper.CreateMissionChangetracers(changes, 1, source, MissionObjectiveType.EVOLVE_HERO);
        UserInfo.Get()?.UpdateChanges(changes, source, false);
        User.GetInstance()?.SaveLocally();
        OfflineService.Call(callback, null);
    }

    // The gear and upgrade screens do these on their own: nobody is called back.
    public static void EquipGear(EquipGearRequest request, NetworkCallback callback) { }
    public static void CraftGear(CraftGearRequest request, NetworkCallback callback) { }
    public static void MergeGear(UnitBaseRequest request, NetworkCallback callback) { }
    public static void UpgradeMultipleUnits(UpgradeMultipleUnitsRequest request, NetworkCallback callback) { }
}
