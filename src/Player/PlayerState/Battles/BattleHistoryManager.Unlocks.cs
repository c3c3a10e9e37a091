/*
 * Works out which battles are open from the win records. A region takes part once RegisterRegion
 * has listed its battles; until then CheckUnlockedBattles returns at once for it. CheckUnlock
 * tests each battle that isn't open yet against its stars and conditions, stores it if it passes,
 * and on request also notes it as news for its mode. A stored battle stays open until
 * ForgetUnlocks drops its region or everything.
 */
namespace TinAndThread;

/// <summary>Which battles are open. Worked out anew in every run, for the regions that a screen has shown.</summary>
public sealed partial class BattleHistoryManager
{
    readonly Dictionary<int, List<int>> unlockedBattles = [];
    readonly Dictionary<int, List<BattleData>> allBattles = [];
    readonly Dictionary<BattleModeEnum, List<int>> newlyUnlockedBattles = [];

    public void RegisterRegion(int regionId)
    {
        if (RegionWithId(regionId) is { } region) RegisterRegion(region);
    }

    public void RegisterRegion(RegionData region)
    {
        // A region is listed only once. The list must be stored before the check below, which
        // gives up on a region it can't find.
        if (allBattles.ContainsKey(region.internalId)) return;
        allBattles[region.internalId] = [.. region.GetBattleDatas().OfType<BattleData>()];
        // A win can come before its region is registered, so what it opened becomes news here if
        // the last win matches the region's mode; without a last win, battles open silently.
        CheckUnlockedBattles(region.internalId, registerNewUnlocks: lastBeatenBattle?.IsRegionSameMode(region) == true);
    }

    public void CheckUnlockedBattles(int regionId, bool registerNewUnlocks)
    {
        if (!allBattles.TryGetValue(regionId, out var battles)) return;
        // Conditions look at wins and stars, not at what is open, so one pass in any order is
        // enough.
        foreach (var battle in battles) CheckUnlock(battle, registerNewUnlocks);
        // A win may also open the first battle of another region.
        foreach (var first in allBattles.Values.Select(region => region.FirstOrDefault()).OfType<BattleData>()) CheckUnlock(first, registerNewUnlocks);
    }

    void CheckUnlock(BattleData battle, bool registerNewUnlocks)
    {
        if (IsUnlocked(battle) || !CheckUnlockedBattle(battle)) return;
        unlockedBattles.AddInKey(battle.regionDataId, battle.internalId);
        // A battle that was already won opens again in a new run, but isn't news.
        if (registerNewUnlocks && !IsBattleFinished(battle)) newlyUnlockedBattles.AddInKey(battle.mode, battle.internalId);
    }

    /// <summary>Whether what the battle asks for is done; open battles stay open whatever this says later.</summary>
    public bool CheckUnlockedBattle(BattleData battle)
    {
        if (battle.regionDataId == -1)
        {
            Log.Error("RegionData should not be null");
            return true;
        }
        if (battle.nodeType == BattleNodeEnum.Type.SPOT_STAR && Region(battle.regionDataId)?.totalStars < battle.numUnlockStars) return false;
        // With an empty list TrueForAll passes and Exists fails.
        return battle.anyConditionValidatesUnlock
            ? battle.unlockConditions.Exists(IsUnlockConditionMet)
            : battle.unlockConditions.TrueForAll(IsUnlockConditionMet);
    }

    public bool IsUnlockConditionMet(BattleData.UnlockCondition? condition)
    {
        if (condition is null) return true;
        if (condition.GetBattle() is not { } battle)
        {
            Log.Error("unlockCondition.battle is null");
            return false;
        }
        if (battle.regionDataId == -1)
        {
            Log.Error($"unlockCondition.battle has no region data: {battle.GetNodeText()}");
            return false;
        }
        // One win with two stars meets a plain condition, but not one with require3Stars.
        return GetBattleHistorySummary(battle) is { count: > 0 } won && (!condition.require3Stars || won.star > 2);
    }

    /// <summary>What still closes the battle; where there are several ways, the one on which the player can fight by now.</summary>
    public BattleData.UnlockCondition? GetMissingCondition(BattleData battle) =>
        battle.unlockConditions.Where(condition => !IsUnlockConditionMet(condition)).OrderByDescending(condition => condition.GetBattle() is { } before && IsUnlocked(before)).FirstOrDefault();

    public bool IsUnlocked(BattleData battle) => unlockedBattles.GetValueOrDefault(battle.regionDataId)?.Contains(battle.internalId) == true;
    /// <summary>
    /// Hands out the live list, which ClearNewlyUnlockedBattles empties in place.
    /// </summary>
    public List<int>? GetNewlyUnlockedBattles(BattleModeEnum mode) => newlyUnlockedBattles.GetValueOrDefault(mode);
    public void ClearNewlyUnlockedBattles(BattleModeEnum mode) => newlyUnlockedBattles.GetValueOrDefault(mode)?.Clear();

    void ForgetUnlocks(int regionId)
    {
        // Both entries must go: if allBattles kept the region, RegisterRegion would return early
        // and check nothing.
        unlockedBattles.Remove(regionId);
        allBattles.Remove(regionId);
    }

    void ForgetUnlocks()
    {
        unlockedBattles.Clear();
        allBattles.Clear();
        newlyUnlockedBattles.Clear();
    }

    static RegionData? RegionWithId(int id) => GameDataManager.Current?.GetRegistryRegionData().GetRegistryPairWithId(id)?.dataObject as RegionData;
}
