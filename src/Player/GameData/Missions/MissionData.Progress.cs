using static TinAndThread.MissionObjectiveType;

namespace TinAndThread;

public sealed partial class MissionData
{
    /// <summary>What the goal of a battle mission is shown as.</summary>
    enum BattleGoal { Region = 0, Battle = 2 }

    int P0 => stepParams.ElementAtOrDefault(0);
    BattleData? Battle => GameDataManager.Current?.GetBattleDataList().GetValueOrDefault(P0);
    RegionListData? Map => Battle is { } battle ? GameDataManager.Current?.GetRegionList(battle.mode) : null;
    bool Shows(BattleGoal goal) => stepType == COMPLETE_BATTLE_WITH_ID && stepParams.ElementAtOrDefault(1) == (int)goal;

    public long CurrentValue(MissionsStatusManager statusManager, int missionListId) =>
        IsSaveDependent() ? GetSaveDependentCurrentValue(stepType, stepParams) : statusManager.GetCriteriaCurrentValue(missionListId, stepType, stepParams);

    public bool HasPass(MissionsStatusManager statusManager, int missionListId) =>
        passItem is null || statusManager.GetCriteriaCurrentValue(missionListId, TOTAL_ITEM, [passItem.internalId]) > 0;

    public bool IsCompleted(MissionsStatusManager statusManager, int missionListId, int goal) =>
        HasPass(statusManager, missionListId) && CurrentValue(statusManager, missionListId) >= goal;

    public static bool IsCompleteCompleted(int battleId) => UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(battleId) == true;

    /// <summary>The progress of objectives that are read from the saved state.</summary>
    public static long GetSaveDependentCurrentValue(MissionObjectiveType type, List<int> paramList)
    {
        if (UserInfo.Get() is not { } player) return 0;
        var p0 = paramList.ElementAtOrDefault(0);
        return type switch
        {
            COMPLETE_BATTLE_WITH_ID => player.GetBattleHistoryManager().GetBattleHistorySummary(p0)?.count ?? 0,
            GET_STARS_IN_MODE => GameDataManager.Current?.GetRegionList((BattleModeEnum)p0)?.regionList
                .Sum(region => player.GetBattleHistoryManager().battleHistorySummaries.GetValueOrDefault(region.internalId)?.totalStars ?? 0) ?? 0,
            UPGRADE_UNITS_TO_LEVEL => player.GetUnitManager().GetUnitList().Select(unit => unit.level).DefaultIfEmpty().Max(),
            COLLECT_HEROES => player.GetUnitManager().GetUnitList().Count,
            TOTAL_CURRENCY => player.GetCurrencyManager().GetCurrencyTotal((CurrencyEnum)p0),
            UP_PLAYER_LEVEL => player.GetLevel(),
            COMPLETE_MINIGAMES => player.GetMinigameStatusManager().GetCompletedCount(),
            COMPLETE_CASTLE_TYPE => player.GetCastleHistoryManager().GetCompletedCountFormissionTag((CastleData.CastleMissionTag)p0),
            HAS_ITEM => GameDataManager.Current?.GetItemDataList().GetValueOrDefault(p0)?.GetQuantity() > 0 ? 1 : 0,
            HAS_UNIT => player.GetUnitManager().HasUnit(p0) ? 1 : 0,
            EQUIP_GEAR => player.GetUnitManager().GetUnitList().Where(unit => unit.GetLevel() >= GameConstants.gearsUnitLevel).Sum(EquippedGears),
            CRUSH => player.GetInventoryManager().crushTimes,
            IN_GUILD => player.GuildManager.HasGuild ? 1 : 0,
            WEBSITE => UserHelper.GetGenericMissionDone(p0),
            BIND_SNS_ACCOUNT => UserHelper.GetSessionProvider() is { Length: > 0 } provider && !provider.Equals("guest", StringComparison.OrdinalIgnoreCase) ? 1 : 0,
            _ => 0,
        };
    }

    static int EquippedGears(PlayableUnitConfig unit) =>
        unit.equippedSlots.Count + (unit.unitData?.gearSet?.gears.Take(unit.tier).Sum(tier => tier.slots.Count) ?? 0);

    public ItemData? GetItemData() => stepType is TOTAL_ITEM or HAS_ITEM ? GameDataManager.Current?.GetItemDataList().GetValueOrDefault(P0) : null;

    public string GetGoalText(Step step)
    {
        if (Shows(BattleGoal.Region) || Shows(BattleGoal.Battle)) return GetVisualGoal(step).ToString();
        return stepType switch
        {
            HAS_ITEM when GetItemData() is { } item => TextProvider.GetText(item.nameLoca),
            HAS_UNIT when GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(P0) is { } unit => unit.GetNameLoca(),
            _ => TextProvider.BigNumbers(step.goal),
        };
    }

    public string GetDescriptionText(Step step) => TextProvider.GetText(loca, GetGoalText(step));

    /// <summary>Goals on the map are shown as the number of the region or of the battle.</summary>
    public long GetVisualGoal(Step step) =>
        Shows(BattleGoal.Region) && Battle is { } inRegion ? Map?.GetRegionIndex(inRegion) ?? 0
        : Shows(BattleGoal.Battle) && Battle is { } battle ? Map?.GetBattleIndex(battle) ?? 0
        : step.goal;

    public long GetVisualValue(MissionsStatusManager statusManager, int missionListId, int goal)
    {
        var history = UserInfo.Get()?.GetBattleHistoryManager();
        if (Shows(BattleGoal.Region)) return history?.GetCompletedRegionCount(Map) ?? 0;
        return Shows(BattleGoal.Battle) ? history?.GetLastBeatenBattleIndex(Map) ?? 0 : CurrentValue(statusManager, missionListId);
    }

    /// <summary>The shop where the mission can be done.</summary>
    public MenuShopData? GetShopGo() => stepType switch
    {
        COLLECT_GACHA => ShopManager.GetMenuShopByItemId(P0),
        BUY_ITEM_FROM_SECTION => ShopManager.GetMenuShopBySectionId(P0),
        SUMMON_UNIT or COLLECT_HEROES when GameDataManager.Current?.missionGetUnitShopToOpen is { } shop => shop,
        _ => ShopManager.GetMenuShop(0),
    };

    public MenuShopData.ForceSection GetShopSectionGo() => stepType switch
    {
        COLLECT_GACHA => ShopManager.GetForceSectionByItemId(P0),
        SUMMON_UNIT or COLLECT_HEROES => GameDataManager.Current?.MissionGetUnitGetForceSection() ?? new(),
        _ => new(),
    };

    /// <summary>The address, and the number that its visit is stored under.</summary>
    public (string Address, int Id) GetWebsiteGo() => (stepStrParams[0], stepParams[0]);
}
