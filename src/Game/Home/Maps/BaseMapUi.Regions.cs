using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// The regions that are there: the one that the player looks at and those beside it, which are loaded and painted before they come
/// into sight. Others stay for a while, in case he turns round.
/// </summary>
public abstract partial class BaseMapUi
{
    /// <summary>Seconds that a region stays after the player has gone on.</summary>
    const float Patience = 10;

    /// <summary>How far he sees into the first closed region.</summary>
    const float Preview = 800;

    readonly SortedDictionary<int, UIRegionCache> loadedRegionCache = [];
    int currentRegionIndex = None;
    SKSize seenSize;

    sealed class UIRegionCache(UIRegionAssetReference assetReference)
    {
        public readonly UIRegionAssetReference assetReference = assetReference;
        public UiRegion? uiRegion;

        /// <summary>When it goes; none while it is in use.</summary>
        public double? expirationDate;
        public bool IsUsed => expirationDate is null;
        public bool IsExpired(double now) => expirationDate <= now;
    }

    IEnumerable<UiRegion> Regions => loadedRegionCache.Values.Select(entry => entry.uiRegion).OfType<UiRegion>();

    /// <summary>How long each region is, along the way.</summary>
    protected virtual float LengthOf(RegionData region) => UiRegion.Size.X;

    /// <summary>Ways that lead upwards begin at the foot of the map.</summary>
    bool IsUpwards => mapCamera is { Down: true, Across: false };

    float LengthBefore(int index) => regionList.Take(index).Sum(LengthOf);

    Vector2 StartOf(int index) => IsUpwards ? new Vector2(0, mapCamera.Reach.Y - LengthBefore(index + 1)) : new Vector2(LengthBefore(index), 0);

    /// <summary>None when it isn't near enough to be loaded.</summary>
    public BattleNode? GetBattleNode(int battleId) => Regions.Select(region => region.GetBattleNode(battleId)).FirstOrDefault(node => node is not null);

    UiRegion? RegionOf(BattleNode node) => Regions.FirstOrDefault(region => region.BattleNodes.Contains(node));

    int FirstClosedRegion => regionList.FindIndex(region => !IsRegionOpen(regionList.IndexOf(region)));

    /// <summary>The way can be followed as far as it is open, and a little beyond, where the dust begins.</summary>
    void CoverClosedRegions()
    {
        var closed = FirstClosedRegion;
        dust.LieOn(closed > 0 ? LengthBefore(closed) : null);
        SetReach(closed);
    }

    void SetReach(int closed)
    {
        var length = closed > 0 ? LengthBefore(closed) + Math.Min(Preview, LengthOf(regionList[closed])) : LengthBefore(regionList.Count);
        mapCamera.Reach = IsUpwards ? UiRegion.Size with { Y = length } : UiRegion.Size with { X = length };
        foreach (var (index, entry) in loadedRegionCache)
            if (entry.uiRegion is { } region) region.Start = StartOf(index);
    }

    BattleNode? NextIn(UiRegion region) => (NextBattle is { } battle ? region.GetBattleNode(battle.internalId) : null) ?? region.GetCurrentBattleNode();

    IEnumerator OpenOn(int index)
    {
        SetCurrentRegion(index);
        while (loadedRegionCache.Values.Any(entry => entry.uiRegion is not { Object.IsActive: true })) yield return null;
        OnInitialRegionLoadedAndReady(loadedRegionCache[index].uiRegion!);
    }

    /// <summary>The map shows where the player fought last, else the next battle of the region.</summary>
    protected virtual void OnInitialRegionLoadedAndReady(UiRegion region)
    {
        var fought = LastFought is { } battle ? region.GetBattleNode(battle.internalId) : null;
        // Where the battles begin again, every win opens the next one.
        var isNews = fought is not null && (Loops ? History.lastBeatenBattle is not null : History.IsLastBeatenBattleFirstTime(gameMode) || HaveStarsOpenedTheWay);
        (History.lastBeatenBattle, History.lastFoughtBattle) = (null, null);
        var won = FindFreedLord(region) ?? (isNews ? fought : null);
        if ((won ?? fought ?? NextIn(region)) is { } node) Open(node);
        OnCameraMoved();
        IsReadyForDisplay = true;
        StartRoutine(CheckStartAnimations(won));
    }

    /// <summary>An old battle was won better than before, and the next one had waited for that.</summary>
    bool HaveStarsOpenedTheWay => History.lastBeatenBattle is { } won && NextBattle is { } next && History.GetNewlyUnlockedBattles(gameMode)?.Contains(next.internalId) == true
        && (next.nodeType == BattleNodeEnum.Type.SPOT_STAR || next.GetUnlockConditions().Any(condition => condition.require3Stars && condition.GetBattle() == won));

    /// <summary>Other fights may have followed, or other maps, since he was beaten. From too far away he is seen another time, and from a region that the player has chosen.</summary>
    BattleNode? FindFreedLord(UiRegion opened)
    {
        if (gameMode != BattleModeEnum.NORMAL) return null;
        var lord = History.GetNewlyUnlockedTowers().Select(GetBattleNode).LastOrDefault(node => node is not null && (!IsRegionChosen || RegionOf(node) == opened));
        if (lord is not null) History.ClearNewlyUnlockedTowers();
        return lord;
    }

    /// <summary>Loads it and its neighbours; the others may go.</summary>
    void SetCurrentRegion(int index)
    {
        currentRegionIndex = index;
        for (var near = Math.Max(0, index - 1); near <= Math.Min(index + 1, regionList.Count - 1); near++) LoadRegion(near);
        foreach (var (other, entry) in loadedRegionCache)
            entry.expirationDate = Math.Abs(other - index) <= 1 ? null : entry.expirationDate ?? Clock.Time + Patience;
        RegionChanged?.Invoke(regionList[index]);
    }

    void LoadRegion(int index)
    {
        if (loadedRegionCache.ContainsKey(index)) return;
        if (regionList[index].regionAssetReference is not { } reference)
        {
            Log.Error("Region not properly configured");
            return;
        }
        var entry = loadedRegionCache[index] = new UIRegionCache(reference);
        AddressableAssetManager.GetInstance()!.InstantiateRegionAsync(reference, mapCamera.Land.Object, (region, _) =>
        {
            if (region is not null) OnRegionLoaded(index, entry, region);
        });
    }

    /// <summary>It is seen as soon as it is painted. Each lies over the one before, so that the door between them is whole.</summary>
    void OnRegionLoaded(int index, UIRegionCache entry, UiRegion region)
    {
        entry.uiRegion = region;
        if (!this.Exists() || loadedRegionCache.GetValueOrDefault(index) != entry)
        {
            Drop(entry);
            return;
        }
        region.Object.MoveTo(mapCamera.Land.Object, loadedRegionCache.Count(other => other.Key < index && other.Value.uiRegion is not null));
        region.Start = StartOf(index);
        region.Init(regionList[index], OnPressNode);
        // Its sign went with the region when the player looked elsewhere; his choice did not.
        if (selectedBattleNode is { } chosen && !chosen.Exists() && region.GetBattleNode(chosen.GetBattleData()!.internalId) is { } again) SelectBattleNode(again);
        if (index == 0) region.BeginHere();
        if (index == regionList.Count - 1) region.EndHere();
        if (!Ui.ReducesMotion) region.AddDepth(depth ??= new(mapCamera), edge.Object);
        region.Object.IsActive = false;
        region.Prepare(mapCamera.Zoom, () =>
        {
            if (!region.Exists()) return;
            region.Object.IsActive = true;
            OnCameraMoved();
        });
    }

    void OnCameraMoved()
    {
        var seen = mapCamera.Seen;
        if (seen.Size != seenSize)
        {
            seenSize = seen.Size;
            FightNearPlayer();
        }
        foreach (var region in Regions) region.Look(region.Part(seen));
        depth?.Follow();
        if (!IsReadyForDisplay) return;
        var middle = IsUpwards ? mapCamera.Reach.Y - seen.MidY : seen.MidX;
        var index = 0;
        while (index < regionList.Count - 1 && middle >= LengthBefore(index + 1)) index++;
        if (index != currentRegionIndex) SetCurrentRegion(index);
    }

    protected override void OnFrame()
    {
        // One at a time, so that no frame is long.
        foreach (var (index, entry) in loadedRegionCache)
        {
            if (!entry.IsExpired(Clock.Time)) continue;
            Drop(index);
            return;
        }
    }

    void DropUnusedRegions()
    {
        foreach (var index in loadedRegionCache.Where(entry => !entry.Value.IsUsed).Select(entry => entry.Key).ToArray()) Drop(index);
    }

    void DropAllRegions()
    {
        foreach (var index in loadedRegionCache.Keys.ToArray()) Drop(index);
    }

    void Drop(int index)
    {
        if (loadedRegionCache.Remove(index, out var entry) && entry.uiRegion is not null) Drop(entry);
    }

    static void Drop(UIRegionCache entry)
    {
        if (entry.uiRegion.Exists()) entry.uiRegion.Object.DestroyNow();
        AddressableAssetManager.GetInstance()?.ReleaseRegion(entry.assetReference);
    }
}
