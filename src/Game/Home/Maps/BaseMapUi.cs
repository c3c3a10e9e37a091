namespace TinAndThread;

/// <summary>
/// A map of battles: regions one behind the other on one way. It opens where the player fights; he looks around, chooses a battle and
/// goes on to other regions.
/// </summary>
public abstract partial class BaseMapUi : Component
{
    const int None = -1;

    /// <summary>Their pixels are kept while a map is open.</summary>
    const string Pictures = "maps";

    public BattleModeEnum gameMode;
    public required MapCamera mapCamera;
    readonly MapDust dust = MapDust.Make();
    readonly PlayerToken playerToken = PlayerToken.Make();

    /// <summary>The near edges of all regions.</summary>
    readonly LayerLayout edge = Ui.Layers().At(Align.TopLeft);
    MapDepth? depth;

    List<RegionData> regionList = [];
    BattleNode? selectedBattleNode;
    int forceRegion = None;

    /// <summary>The player looks at another region.</summary>
    public event Action<RegionData>? RegionChanged;

    /// <summary>Another battle is chosen; the screen tells about it and offers the fight.</summary>
    public event Action<BattleData, UiRegion>? BattleSelected;

    public BattleModeEnum GameMode => gameMode;
    public RegionData? CurrentRegionData => regionList.ElementAtOrDefault(currentRegionIndex);
    public BattleNode? GetSelectedBattleNode() => selectedBattleNode;

    /// <summary>Opens on this region instead of the one in which the player fights.</summary>
    public int ForceRegion { set => forceRegion = value; }
    bool IsRegionChosen => forceRegion != None;
    public bool IsReadyForDisplay { get; private set; }

    /// <summary>What leads along the way; there while it can be used.</summary>
    public SceneObject? interfacePanel;

    /// <summary>While it tells its news the map leads the view, and no finger moves it.</summary>
    public bool AreActionsLocked
    {
        get;
        private set
        {
            mapCamera.IsEnabled = !(field = value);
            NullCheck.SetActive(interfacePanel, !value);
        }
    }

    protected static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();
    protected BattleProgress? Progress => History.GetBattleProgress<BattleProgress>(gameMode);

    /// <summary>The battles begin again after the last one.</summary>
    protected bool Loops => GameDataManager.Current?.GetRegistryGameModeConfig().GetGameModeConfigData(gameMode)?.loopForInfiniteLevels == true;

    /// <summary>The battle to fight next.</summary>
    protected BattleData? NextBattle => Loops ? Progress?.battleWithLessVictoryThanPrevious : Progress?.firstUnfinishedBattle ?? Progress?.bestBattle;

    protected override void OnCreated()
    {
        DLCManager.GetInstance()?.RetainAtlas(Pictures);
        World.Current.MemoryRanLow += DropUnusedRegions;
        mapCamera.Scrolled += OnCameraMoved;
    }

    /// <summary>Who left in the middle of the news finds them told, and who left on the way to another region is there.</summary>
    protected override void OnEnabled()
    {
        if (intoNextRegion is { } way && way.Won.Exists() && way.Next.Exists())
        {
            StartRoutine(EnterNextRegion());
            return;
        }
        if (!AreActionsLocked || !IsReadyForDisplay) return;
        AreActionsLocked = false;
        regionBanner?.Disappear(0);
        foreach (var region in Regions) region.UpdateBattleProgress();
        CoverClosedRegions();
        var here = destination ?? (NextBattle is { } next ? GetBattleNode(next.internalId) : null) ?? selectedBattleNode;
        if (here.Exists()) Open(here);
        destination = null;
    }

    /// <summary>Maps of events set their regions themselves.</summary>
    protected override void OnStarted()
    {
        if (GameDataManager.Current?.GetRegionList(gameMode) is { } list) OnRegionListLoaded(list.regionList);
    }

    public void OnRegionListLoaded(List<RegionData> regions)
    {
        regionList = regions;
        foreach (var region in regionList) History.RegisterRegion(region);
        History.RecomputeLastUnlocks(gameMode, regionList);
        if (Loops) History.RecomputeFirstBattleWithLessVictoryThanPrevious(GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(gameMode)!);
        mapCamera.Land.Object.Add(edge.Object);
        mapCamera.Land.Object.Add(dust.Object);
        mapCamera.Land.Object.Add(playerToken.Object);
        CoverClosedRegions();
        StartRoutine(OpenOn(GetRegionIndex(IsRegionChosen ? forceRegion : FindStartRegion())));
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
        if (IsRegionOpen(index)) StartRoutine(GoToRegion(index));
        else ExplainLock(regionList[index].GetBattleDatas()[0]!);
    }

    public bool IsNeighbourOpen(int step) => IsRegionOpen(currentRegionIndex + step);
    public bool HasNeighbour(int step) => currentRegionIndex + step is >= 0 and var index && index < regionList.Count;

    void OnPressNode(BattleNode node)
    {
        if (node.GetBattleData() is not { } battle || AreActionsLocked) return;
        if (History.IsUnlocked(battle)) SelectBattleNode(node, autoScroll: true);
        else ExplainLock(battle);
    }

    /// <summary>Only battles that are open can be chosen.</summary>
    public virtual void SelectBattleNode(BattleNode node, bool autoScroll = false)
    {
        if (node.GetBattleData() is not { } battle || RegionOf(node) is not { } region || !region.CanStartBattle(battle)) return;
        if (selectedBattleNode.Exists() && selectedBattleNode != node)
        {
            selectedBattleNode.Select(false);
            node.PlaySoundSelectNode();
            playerToken.JumpTo(region.CrownOf(node));
        }
        else playerToken.StandOn(region.CrownOf(node));
        selectedBattleNode = node;
        node.Select(true);
        FightNearPlayer();
        BattleSelected?.Invoke(battle, region);
        if (autoScroll) mapCamera.ScrollTo(region.PlaceOf(node));
    }

    /// <summary>Where the toys fight depends on what is seen from there.</summary>
    void FightNearPlayer()
    {
        if (!selectedBattleNode.Exists() || RegionOf(selectedBattleNode) is not { } region) return;
        var seen = mapCamera.SeenAround(region.PlaceOf(selectedBattleNode));
        foreach (var other in Regions) other.FightNear(other == region ? selectedBattleNode : null, other.Part(seen));
    }

    /// <summary>Chosen, and in the middle of the view.</summary>
    void Open(BattleNode node)
    {
        SelectBattleNode(node);
        mapCamera.SnapTo(RegionOf(node)!.PlaceOf(node));
    }

    static void ExplainLock(BattleData battle)
    {
        if (History.GetMissingCondition(battle) is { } missing) PopupManager.NotifyUser(missing.Explanation);
        else if (battle.nodeType == BattleNodeEnum.Type.SPOT_STAR) PopupManager.NotifyUserLoca("BATTLE_LOCKED_STARS", $"{battle.numUnlockStars}");
    }

    /// <summary>Back from a battle the player finds himself where he fought, else where the next one is.</summary>
    int FindStartRegion() => (LastFought ?? NextBattle) is { } battle ? RegionDataOf(battle)?.internalId ?? None : None;

    /// <summary>Whose way it is on, or beside whose way.</summary>
    RegionData? RegionDataOf(BattleData battle) => regionList.Find(region => region.internalId == battle.regionDataId || region.sideBattles.Contains(battle));

    /// <summary>The battle that the player comes back from, won or not; none for those of other maps.</summary>
    BattleData? LastFought => (History.lastBeatenBattle ?? History.lastFoughtBattle) is { } battle && battle.mode == gameMode && RegionDataOf(battle) is not null ? battle : null;

    protected override void OnDestroyed()
    {
        World.Current.MemoryRanLow -= DropUnusedRegions;
        DropAllRegions();
        DLCManager.GetInstance()?.ReleaseAtlas(Pictures);
    }
}

/// <summary>The map of the story.</summary>
public sealed class MapUi : BaseMapUi;
