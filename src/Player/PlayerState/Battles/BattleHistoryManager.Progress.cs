namespace TinAndThread;

/// <summary>What the maps, the home page, missions and the profile show of the player's way.</summary>
public sealed partial class BattleHistoryManager
{
    readonly Dictionary<BattleModeEnum, BattleProgress> battleProgresses = [];

    /// <summary>None for modes that keep no progress.</summary>
    public T? GetBattleProgress<T>(BattleModeEnum mode) where T : BattleProgress
    {
        if (battleProgresses.TryGetValue(mode, out var known)) return known as T;
        BattleProgress? created = mode switch
        {
            BattleModeEnum.NORMAL => new StoryProgress(),
            BattleModeEnum.MIRROR => new MirrorProgress(),
            BattleModeEnum.MAGIC_BEAN => new MagicBeanProgress(),
            BattleModeEnum.FARMING => new FarmingProgress(),
            BattleModeEnum.SPECIAL => new SpecialProgress(),
            BattleModeEnum.FACTION_TOWER => new FactionTowerProgress(),
            _ => null,
        };
        if (created is null) return null;
        created.type = (int)mode;
        battleProgresses[mode] = created;
        return created as T;
    }

    public void ResetBattleProgress(BattleModeEnum mode) => battleProgresses.Remove(mode);

    /// <summary>After a win: the battle that the region's map shows next. False while everything left is locked.</summary>
    public bool UpdateBattleProgress(int regionId, int battleId)
    {
        if (allBattles.GetValueOrDefault(regionId) is not { Count: > 0 } battles || battles.Find(battle => battle.internalId == battleId) is not { } beaten) return false;
        if (GetBattleProgress<BattleProgress>(beaten.mode) is not { } progress) return false;
        if (progress is StoryProgress story && RegionWithId(regionId)?.GetBossBattleSequence() is { } bosses && bosses.ToList().IndexOf(battleId) is >= 0 and var boss)
            story.bossBattleId = bosses.ElementAtOrDefault(boss + 1);

        var unfinished = battles.FindAll(battle => !IsBattleFinished(battle));
        progress.firstUnfinishedBattle = unfinished.FirstOrDefault();
        var onTheWay = unfinished.FindAll(battle => battle.nodeType != BattleNodeEnum.Type.SPOT_STAR);
        if (onTheWay.Count == 0)
        {
            (progress.bestBattle, progress.firstUnfinishedBattle) = (null, null);
            return true;
        }
        if (onTheWay.Find(CheckUnlockedBattle) is not { } next) return false;
        progress.bestBattle = next;
        return true;
    }

    public void RecomputeLastUnlocks(BattleModeEnum gameMode, List<RegionData>? regionList)
    {
        if (regionList is not { Count: > 0 } || GetBattleProgress<BattleProgress>(gameMode) is not { } progress) return;
        (progress.bestBattle, progress.firstUnfinishedBattle) = (null, null);
        if (progress is StoryProgress story) story.bossBattleId = regionList.SelectMany(region => region.GetBossBattleSequence()).FirstOrDefault(id => !IsBattleFinished(id), -1);

        var reached = regionList.Select(Battles).TakeWhile(battles => battles.Count > 0 && IsUnlocked(battles[0])).LastOrDefault();
        foreach (var battle in reached?.TakeWhile(IsUnlocked) ?? [])
        {
            progress.bestBattle = battle;
            if (!IsBattleFinished(battle)) progress.firstUnfinishedBattle ??= battle;
        }
    }

    /// <summary>In a loop the weakest battle comes next: the first that was never won, else the one won least often.</summary>
    public BattleData? RecomputeFirstBattleWithLessVictoryThanPrevious(GameModeConfigData config)
    {
        if (GetBattleProgress<BattleProgress>(config.modeEnum) is not { } progress) return null;
        (progress.battleWithLessVictoryThanPrevious, progress.battleWithLessVictoryThanPreviousCount, progress.totalBattleCount) = (null, 0, 0);
        foreach (var region in config.regionListData?.regionList ?? [])
            foreach (var battle in Battles(region))
            {
                var wins = GetBattleHistorySummary(battle)?.count ?? 0;
                if (wins == 0)
                {
                    (progress.battleWithLessVictoryThanPrevious, progress.battleWithLessVictoryThanPreviousCount) = (battle, 0);
                    return battle;
                }
                if (!region.canBeUsedForEndGameLoop) continue;
                progress.totalBattleCount += wins;
                if (progress.battleWithLessVictoryThanPrevious is null || wins < progress.battleWithLessVictoryThanPreviousCount)
                    (progress.battleWithLessVictoryThanPrevious, progress.battleWithLessVictoryThanPreviousCount) = (battle, wins);
            }
        return progress.battleWithLessVictoryThanPrevious;
    }

    public int GetRegionIdIncludingLoops(BattleData? battle) => battle is null ? 1 : RegionWithId(battle.regionDataId) is { } region ? GetRegionIdIncludingLoops(region) : 0;

    /// <summary>The region's number on the way, on which every further round through the loop counts as new regions.</summary>
    public int GetRegionIdIncludingLoops(RegionData region)
    {
        var sum = 0;
        foreach (var walked in GameDataManager.Current?.GetRegionList(region.mode)?.regionList ?? [])
        {
            if (Battles(walked) is not { Count: > 0 } battles) continue;
            if (GetBattleHistorySummary(battles[0]) is not { count: > 0 and var wins }) return walked == region ? sum + 1 : sum;
            if (!region.canBeUsedForEndGameLoop)
            {
                sum++;
                if (walked == region) return sum;
                continue;
            }
            sum += wins;
            if (walked == region && battles.Count > 1 && GetBattleHistorySummary(battles[^1])?.count == wins) sum++;
        }
        return sum;
    }

    /// <summary>How many battles are won from the first on.</summary>
    public int GetLastBeatenBattleIndex(RegionData region) => Battles(region).TakeWhile(IsBattleFinished).Count();
    public int GetLastBeatenBattleIndex(RegionListData? list) => list?.regionList.Select(GetLastBeatenBattleIndex).TakeWhile(count => count > 0).Sum() ?? 0;
    public int GetLastBeatenBattleId(RegionData region) => Battles(region).TakeWhile(IsBattleFinished).LastOrDefault()?.internalId ?? 0;
    public int GetLastBeatenBattleId(RegionListData? list) => list?.regionList.Select(GetLastBeatenBattleId).TakeWhile(id => id != 0).LastOrDefault() ?? 0;
    public int GetNextBattleIndex(RegionData region) => Math.Clamp(GetLastBeatenBattleIndex(region), 0, Math.Max(0, Battles(region).Count - 1));
    public static int GetTotalBattleNumber(RegionListData? list) => list?.regionList.Sum(region => region.GetBattleIds().Count) ?? 0;

    /// <summary>How many regions are finished from the first on.</summary>
    public int GetCompletedRegionCount(RegionListData? list) =>
        list?.regionList.TakeWhile(region => Region(region.internalId)?.IsBattleCompleted(region.EndBattleId) == true).Count() ?? 0;

    public bool IsRegionCompleted(RegionData region) => Region(region.internalId) is { } record && region.GetBattleIds().All(record.IsBattleCompleted);

    /// <summary>The one that the player climbs: of those that are open the first whose top he hasn't reached, else the last.</summary>
    public RegionData GetBeanstalk()
    {
        var all = GameDataManager.Current!.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList;
        var open = all.FindAll(bean => bean == all[0] || Battles(bean) is [var first, ..] && CheckUnlockedBattle(first));
        return open.Find(bean => !IsRegionCompleted(bean)) ?? open[^1];
    }

    public bool IsLastBeatenBattleFirstTime(BattleModeEnum mode) =>
        lastBeatenBattle is { } battle && battle.mode == mode && GetBattleHistorySummary(battle)?.count == 1;

    static List<BattleData> Battles(RegionData region) => [.. region.GetBattleDatas().OfType<BattleData>()];
}
