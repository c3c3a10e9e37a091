namespace TinAndThread;

/// <summary>What makes toys and lets them grow. Everything is checked before anything is taken.</summary>
public static partial class UnitNetworkHelper
{
    const ReceivableSourceEnum Source = ReceivableSourceEnum.UNIT_DETAILS_SPENDING;

    static UserInfo Player => UserInfo.Get()!;

    /// <summary>Shards become the toy that they belong to.</summary>
    public static void UnlockUnit(UnitBaseRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Player.GetUnitManager().HasUnit(request.unitId)) return NetworkResult.Failure("PLAYER_ALREADY_OWN_UNIT");
        if (GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(request.unitId) is not { ShardItem: { } shards } unit)
            return NetworkResult.Failure("ERROR_ITEM_NOT_FOUND");
        if (!Pay(new Cost(shards, UnitItemUtils.InitialRequiredShards(unit)))) return NetworkResult.Failure("Not enough shards");
        Player.GetUnitManager().CreateUnitConfig(unit);
        UserHelper.AwaitWelcome(unit.internalId);
        return Grown(new BaseLootResponse());
    });

    /// <summary>One level more, for money.</summary>
    public static void LevelUpUnit(UnitLevelUpRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Player.GetUnitManager().GetUnitConfig(request.unitId) is not { IsLinkedLvl: false } unit || request.targetLevel != unit.level + 1 || !unit.IsNotMaxLevel())
            return NetworkResult.Failure("MATERIALS_ERROR_MAXED_OUT");
        if (!unit.HasEnoughResources() || !Pay([.. unit.GetLevelingCosts()!.Select(cost => new Cost(GameDataManager.Current!.GetItemData(cost.costId)!, cost.quantity))]))
            return NetworkResult.Failure("MATERIALS_ERROR_INSUFFICIENT");
        unit.IncreaseLevel();
        return Grown(new UnitLevelUpResponse { unit = new() { id = request.unitId, level = unit.level, starLevel = unit.star } }, MissionObjectiveType.LEVEL_UP_UNIT);
    });

    /// <summary>One star more, for shards.</summary>
    public static void UpgradeUnit(UnitUpgradeRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Player.GetUnitManager().GetUnitConfig(request.unitId) is not { unitData.ShardItem: { } shards } unit) return NetworkResult.Failure("ERROR_ITEM_NOT_FOUND");
        var status = new UnitItemUtils(unit.unitData, unit);
        if (request.targetStarLevel != unit.star + 1 || status.MaxedOut) return NetworkResult.Failure("UPGRADE_ERROR_MAXED_OUT");
        if (!Pay(new Cost(shards, status.ShardsRequired))) return NetworkResult.Failure("Not enough shards");
        unit.IncreaseStarLevel();
        return Grown(new BaseLootResponse(), MissionObjectiveType.EVOLVE_HERO);
    });

    static bool Pay(params Cost[] costs) => OfflineHelper.TakeCosts(costs, Source, Source);

    static NetworkResult Grown(BaseLootResponse response, MissionObjectiveType? counted = null)
    {
        response.baseSource = Source;
        if (counted is { } objective) OfflineHelper.CreateMissionChangetracers(response.changes, 1, Source, objective);
        GameDataManager.Current!.InvalidateSortedPlayableUnitDataListOrder();
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.UnitList);
        return new NetworkResult(response);
    }

    // Nothing asks for several at once: nobody is called back.
    public static void UpgradeMultipleUnits(UpgradeMultipleUnitsRequest request, NetworkCallback callback) { }
}
