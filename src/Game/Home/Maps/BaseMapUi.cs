namespace TinAndThread;

/// <summary>
/// A map of battles. It shows one region at a time, first the one in which the player fights; he looks around, chooses a battle and
/// goes on to other regions.
/// </summary>
public abstract partial class BaseMapUi : Component
{
    const int None = -1;

    /// <summary>Their pixels are kept while a map is open.</summary>
    const string Pictures = "maps";

    public BattleModeEnum gameMode;
    public required MapCamera mapCamera;
    public required MapBattleCard battleCard;

    /// <summary>Lies over the map while the region changes.</summary>
    public required Image veil;

    List<RegionData> regionList = [];
    UiRegion? currentRegion;
    BattleNode? selectedBattleNode;
    int currentRegionIndex = None, forceRegion = None;

    /// <summary>Another region is shown.</summary>
    public event Action<RegionData>? RegionChanged;

    public BattleModeEnum GameMode => gameMode;
    public RegionData? CurrentRegionData => regionList.ElementAtOrDefault(currentRegionIndex);
    public BattleNode? GetSelectedBattleNode() => selectedBattleNode;
    public BattleNode? GetBattleNode(int battleId) => currentRegion?.GetBattleNode(battleId);

    /// <summary>Opens on this region instead of the one in which the player fights.</summary>
    public int ForceRegion { set => forceRegion = value; }
    public bool IsReadyForDisplay { get; private set; }
    public bool AreActionsLocked { get; private set; }

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    protected override void OnCreated()
    {
        veil.Object.IsActive = false;
        DLCManager.GetInstance()?.RetainAtlas(Pictures);
    }

    /// <summary>Who left in the middle of the news finds them told.</summary>
    protected override void OnEnabled()
    {
        if (!AreActionsLocked || !currentRegion.Exists()) return;
        (AreActionsLocked, veil.Object.IsActive) = (false, false);
        currentRegion.UpdateBattleProgress();
        if (currentRegion.GetCurrentBattleNode() is not { } next) return;
        SelectBattleNode(next);
        mapCamera.SnapTo(next.Place);
    }

    protected override void OnStarted() => OnRegionListLoaded(GameDataManager.Current!.GetRegionList(gameMode)!);

    public void OnRegionListLoaded(RegionListData list)
    {
        regionList = list.regionList;
        foreach (var region in regionList) History.RegisterRegion(region);
        History.RecomputeLastUnlocks(gameMode, regionList);
        SetCurrentRegion(GetRegionIndex(forceRegion != None ? forceRegion : FindStartRegion()));
    }

    /// <summary>The first one when none has that number.</summary>
    public int GetRegionIndex(int regionId) => Math.Max(0, regionList.FindIndex(region => region.internalId == regionId));

    /// <summary>A region is open as soon as its first battle is.</summary>
    public bool IsRegionOpen(int index) => regionList.ElementAtOrDefault(index)?.GetBattleDatas().FirstOrDefault() is { } first && History.IsUnlocked(first);

    /// <summary>To the region before or after this one; a closed one says what opens it.</summary>
    public void GoToNeighbour(int step)
    {
        var index = currentRegionIndex + step;
        if (AreActionsLocked || index < 0 || index >= regionList.Count) return;
        if (IsRegionOpen(index)) StartRoutine(ChangeRegion(index));
        else ExplainLock(regionList[index].GetBattleDatas()[0]!);
    }

    public bool IsNeighbourOpen(int step) => IsRegionOpen(currentRegionIndex + step);
    public bool HasNeighbour(int step) => currentRegionIndex + step is >= 0 and var index && index < regionList.Count;

    public void SetCurrentRegion(int index)
    {
        if (regionList[index].regionAssetReference is not { } reference)
        {
            Log.Error("Region not properly configured");
            return;
        }
        AddressableAssetManager.GetInstance()!.InstantiateRegionAsync(reference, mapCamera.Content.Object, (region, _) =>
        {
            if (region is not null) OnCurrentRegionLoaded(index, region);
        });
    }

    void OnCurrentRegionLoaded(int index, UiRegion region)
    {
        Leave();
        (currentRegionIndex, currentRegion) = (index, region);
        region.Init(regionList[index], OnPressNode);
        mapCamera.Show(region);
        RegionChanged?.Invoke(regionList[index]);
        var fought = LastBeaten is { } battle ? GetBattleNode(battle.internalId) : null;
        var isNews = fought is not null && History.IsLastBeatenBattleFirstTime(gameMode);
        History.lastBeatenBattle = null;
        if ((fought ?? region.GetCurrentBattleNode()) is { } node)
        {
            SelectBattleNode(node);
            mapCamera.SnapTo(node.Place);
        }
        IsReadyForDisplay = true;
        StartRoutine(TellNews(isNews ? fought : null));
    }

    void Leave()
    {
        selectedBattleNode = null;
        if (!currentRegion.Exists()) return;
        currentRegion.Object.DestroyNow();
        AddressableAssetManager.GetInstance()?.ReleaseRegion(CurrentRegionData!.regionAssetReference!);
    }

    void OnPressNode(BattleNode node)
    {
        if (node.GetBattleData() is not { } battle || AreActionsLocked) return;
        if (currentRegion!.CanStartBattle(battle)) SelectBattleNode(node, autoScroll: true);
        else ExplainLock(battle);
    }

    /// <summary>Only battles that are open can be chosen.</summary>
    public virtual void SelectBattleNode(BattleNode node, bool autoScroll = false)
    {
        if (node.GetBattleData() is not { } battle || currentRegion?.CanStartBattle(battle) != true) return;
        if (selectedBattleNode is { } last && last != node)
        {
            last.Select(false);
            node.PlaySoundSelectNode();
        }
        currentRegion.SelectBattleNode(node, atOnce: selectedBattleNode is null);
        selectedBattleNode = node;
        node.Select(true);
        battleCard.Show(battle, currentRegion);
        if (autoScroll) mapCamera.ScrollTo(node.Place);
    }

    static void ExplainLock(BattleData battle)
    {
        var missing = battle.GetUnlockConditions().FirstOrDefault(condition => !History.IsUnlockConditionMet(condition))?.GetBattle();
        if (missing is not null) PopupManager.NotifyUserLoca("BATTLE_LOCKED", missing.GetNameLoca());
    }

    /// <summary>Back from a battle the player finds himself where he fought, else where the next one is.</summary>
    int FindStartRegion() => LastBeaten?.regionDataId ?? ProgressRegion;

    BattleData? LastBeaten => History.lastBeatenBattle is { } battle && battle.mode == gameMode ? battle : null;
    int ProgressRegion => History.GetBattleProgress<BattleProgress>(gameMode)?.GetRegionId() ?? None;

    protected override void OnDestroyed()
    {
        Leave();
        DLCManager.GetInstance()?.ReleaseAtlas(Pictures);
    }
}

/// <summary>The map of the story.</summary>
public sealed class MapUi : BaseMapUi;
