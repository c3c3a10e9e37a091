using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>What a win has changed on the map: the battle gets its stars, a lord is free, the dust flies off, the toy walks on, and other battles open.</summary>
public abstract partial class BaseMapUi
{
    /// <summary>How much faster than by itself the map goes to another region.</summary>
    const float Hurry = 2.4f;

    public BaseMapAnimationParameters animParams = new()
    {
        beatenTower = new(waitTime: 0.9f), finalTowerAnimationWaitTime = 2.4f,
        unlockRegion = new() { timeBeforeUnlock = 0.3f, timeToAppearRegionName = 0.3f, timeToDisappearRegionName = 0.4f, unlockNodeRegion = new(Easing.InOut, 0.4f, 0.7f) },
    };

    public MenuSound beatenSound = new() { clip = new SoundReference("interface/star") }, dustSound = new() { clip = new SoundReference("interface/reveal") };

    /// <summary>Names what happens to regions, where the screen has room for it.</summary>
    public RegionBanner? regionBanner;

    /// <summary>The way that the toy still has to go, from the lord through the door.</summary>
    (BattleNode Won, BattleNode Next)? intoNextRegion;

    /// <summary>Where the map is going at the player's wish.</summary>
    BattleNode? destination;

    static bool IsCurtainClosed => SceneFieldManager.GetInstance()!.IsFadingInOrActive;

    /// <param name="won">A battle that was won for the first time just now.</param>
    IEnumerator CheckStartAnimations(BattleNode? won)
    {
        var next = won is { IsSide: false } && NextBattle is { } battle ? GetBattleNode(battle.internalId) : null;
        // Whoever has chosen a region isn't led out of it.
        if (next == won || next is not null && IsRegionChosen && RegionOf(next) != RegionOf(won!)) next = null;
        BattleNode[] beside = [.. OpenedBesideTheWay(won)];
        foreach (var node in beside) node.view.SetStateLocked();
        AreActionsLocked = won is not null || beside.Length > 0;
        if (won is not null) ShowBefore(won, next);
        while (IsCurtainClosed) yield return null;
        if (won is null) Introduce(CurrentRegionData!);
        while (MenuManager.GetInstance()?.IsPopupActive == true) yield return null;
        if (won is not null) yield return StartRoutine(ShowWin(won, next, beside));
        else if (beside.Length > 0) yield return StartRoutine(ShowOpened(beside));
    }

    /// <summary>Those that waited for this win, or for the stars of any.</summary>
    IEnumerable<BattleNode> OpenedBesideTheWay(BattleNode? won)
    {
        var opened = History.GetNewlyUnlockedBattles(gameMode);
        return from node in Regions.SelectMany(static region => region.BattleNodes)
               let battle = node.GetBattleData()
               where battle is not null && History.IsUnlocked(battle) && !History.IsBattleFinished(battle)
               where node.IsSide ? won is not null && battle.GetUnlockConditions().Any(condition => condition.GetBattle() == won.GetBattleData()) : battle != NextBattle && opened?.Contains(battle.internalId) == true
               select node;
    }

    /// <summary>An old battle was won better than before.</summary>
    IEnumerator ShowOpened(BattleNode[] opened)
    {
        History.ClearNewlyUnlockedBattles(gameMode);
        yield return StartRoutine(PlayNodeUnlockAnimations(opened));
        if (selectedBattleNode.Exists()) yield return StartRoutine(MoveToNode(selectedBattleNode, animParams.unlockedBattle));
        AreActionsLocked = false;
    }

    /// <summary>As it was before that battle was won.</summary>
    void ShowBefore(BattleNode won, BattleNode? next)
    {
        won.view.SetStateLockedForBeatenAnim();
        if (next is null) return;
        next.view.SetStateLocked();
        RegionOf(won)!.ShowWay(won.Place.X);
        if (RegionOf(next) is not { } region || region == RegionOf(won)) return;
        region.ShowWay(0);
        dust.LieOn(region.Start.X);
    }

    IEnumerator ShowWin(BattleNode won, BattleNode? next, BattleNode[] beside)
    {
        History.ClearNewlyUnlockedBattles(gameMode);
        // Whoever is in a hurry fights on while the toy still walks.
        if (next?.GetBattleData() is { } battle) BattleSelected?.Invoke(battle, RegionOf(next)!);
        yield return StartRoutine(won.view is UiBattleNodeCastle castle ? PlayTowerUnlockAnimation(won, castle) : PlayBeatenNodeAnimation(won));
        if (beside.Length > 0) yield return StartRoutine(PlayNodeUnlockAnimations(beside));
        if (next is not null && RegionOf(next) != RegionOf(won))
        {
            intoNextRegion = (won, next);
            yield return StartRoutine(EnterNextRegion());
            yield break;
        }
        if (next is not null) yield return StartRoutine(WalkOn(won, next, animParams.unlockedBattleCrownSpeed));
        // What lay beside the way is done: back to it.
        if (won.IsSide && NextBattle is { } story && !History.IsBattleFinished(story)) yield return StartRoutine(GoToRegion(GetRegionIndex(story.regionDataId)));
        // After the last battle nothing follows: it stays chosen.
        if (selectedBattleNode == won) won.Select(true);
        AreActionsLocked = false;
        if (next is not null) Introduce(RegionOf(next)!.RegionData!);
    }

    /// <summary>Begins anew when somebody who had to speak took the player away from the map.</summary>
    IEnumerator EnterNextRegion()
    {
        var (won, next) = intoNextRegion!.Value;
        yield return StartRoutine(LetOthersSpeak());
        while (IsCurtainClosed) yield return null;
        yield return StartRoutine(PlayUnlockRegion(won, next));
        intoNextRegion = null;
        AreActionsLocked = false;
        Introduce(RegionOf(next)!.RegionData!);
    }

    IEnumerator PlayBeatenNodeAnimation(BattleNode won) => MoveToNode(won, animParams.beatenBattle, () =>
    {
        SoundManager.GetInstance()?.PlayMenuSound(beatenSound);
        won.view.PlayBeatenAnimation();
    });

    /// <summary>A lord struggles, then what held him lets go, and his lamp shines for the whole region.</summary>
    IEnumerator PlayTowerUnlockAnimation(BattleNode won, UiBattleNodeCastle castle)
    {
        castle.Struggle(animParams.beatenTower.waitTime);
        yield return StartRoutine(MoveToNode(won, animParams.beatenTower));
        castle.PlayBeatenAnimation();
        Thump(won, strength: 3);
        regionBanner?.Appear(TextProvider.GetText("REGION_FREED"), TextProvider.GetText(RegionOf(won)!.RegionData!.NameLocaKey), animParams.unlockRegion.timeToAppearRegionName);
        yield return Wait.Seconds(animParams.finalTowerAnimationWaitTime);
        regionBanner?.Disappear(animParams.unlockRegion.timeToDisappearRegionName);
    }

    IEnumerator PlayNodeUnlockAnimations(BattleNode[] opened)
    {
        foreach (var node in opened)
            yield return StartRoutine(MoveToNode(node, animParams.unlockedBattle, () =>
            {
                node.PlayUnlockNode();
                node.view.PlayChange(isSelected: false);
            }, scrollTimeRatio: 2));
    }

    /// <summary>New toys, a new level, and whoever was beaten come before the way into another region.</summary>
    IEnumerator LetOthersSpeak()
    {
        AreActionsLocked = false;
        while (ScreenInterruptionManager.GetInstance()?.IsBusy == true) yield return null;
        AreActionsLocked = true;
    }

    IEnumerator PlayUnlockRegion(BattleNode from, BattleNode to)
    {
        var (region, pace) = (RegionOf(to)!.RegionData!, animParams.unlockRegion);
        SoundManager.GetInstance()?.PlayMenuSound(dustSound);
        var closed = FirstClosedRegion;
        dust.FlyTo(closed > 0 ? LengthBefore(closed) : null);
        yield return Wait.Seconds(pace.timeBeforeUnlock);
        regionBanner?.Appear(TextProvider.GetText(region.NameLocaKey), TextProvider.GetText("CHAPTER_NUMBER", $"{regionList.IndexOf(region) + 1}"), pace.timeToAppearRegionName);
        mapCamera.ScrollTo(RegionOf(to)!.PlaceOf(to), pace.unlockNodeRegion.scrollEase, pace.unlockNodeRegion.scrollSpeed);
        yield return StartRoutine(WalkOn(from, to, mapCamera.AutoScrollDuration));
        yield return Wait.Seconds(pace.unlockNodeRegion.waitTime);
        regionBanner?.Disappear(pace.timeToDisappearRegionName);
    }

    /// <summary>The toy goes to the next battle, and the way grows behind him.</summary>
    IEnumerator WalkOn(BattleNode from, BattleNode to, float seconds)
    {
        UiRegion before = RegionOf(from)!, after = RegionOf(to)!;
        if (before == after) mapCamera.ScrollTo(after.PlaceOf(to), speed: 0.4f);
        Vector2 start = before.CrownOf(from), end = after.CrownOf(to);
        yield return Tween.Start(seconds, done =>
        {
            if (!before.Exists() || !after.Exists()) return;
            playerToken.Walk(start, end, done);
            var gone = float.Lerp(before.PlaceOf(from).X, after.PlaceOf(to).X, done);
            before.ShowWay(gone - before.Start.X);
            if (before != after) after.ShowWay(gone - after.Start.X);
        }).Ease(Easing.Linear).Of(Object);
        to.PlayUnlockNode();
        to.view.PlayChange(isSelected: true);
        SelectBattleNode(to);
        Thump(to, strength: 1);
    }

    /// <summary>The ground feels it, and what lies near hops.</summary>
    void Thump(BattleNode at, float strength)
    {
        mapCamera.Shake(animParams.unlockedBattleShakeReach * strength, animParams.unlockedBattleShakePower, animParams.unlockedBattleShakeVibrato);
        foreach (var region in Regions)
            foreach (var node in region.BattleNodes)
                if (node != at) node.view.Hop(Vector2.Distance(region.PlaceOf(node), RegionOf(at)!.PlaceOf(at)), strength);
    }

    IEnumerator MoveToNode(BattleNode node, NodeMovementParameters movement, Action? arrived = null, float scrollTimeRatio = 1)
    {
        mapCamera.ScrollTo(RegionOf(node)!.PlaceOf(node), movement.scrollEase, movement.scrollSpeed);
        yield return Wait.Seconds(mapCamera.AutoScrollDuration / scrollTimeRatio);
        arrived?.Invoke();
        yield return Wait.Seconds(movement.waitTime);
    }

    /// <summary>Along the way, to the battle that comes next there.</summary>
    IEnumerator GoToRegion(int index)
    {
        AreActionsLocked = true;
        LoadRegion(index);
        while (loadedRegionCache.GetValueOrDefault(index)?.uiRegion is not { Object.IsActive: true }) yield return null;
        if (NextIn(loadedRegionCache[index].uiRegion!) is { } node)
        {
            SelectBattleNode(destination = node);
            mapCamera.ScrollTo(RegionOf(node)!.PlaceOf(node), speed: Hurry);
            while (mapCamera.IsAutoScrolling) yield return null;
            destination = null;
        }
        AreActionsLocked = false;
    }

    /// <summary>Once, when the player first comes to fight there: first its film, which leads back to this map, then what it is about.</summary>
    void Introduce(RegionData region)
    {
        if (region.internalId != NextBattle?.regionDataId) return;
        if (!region.CinematicIsWatched())
        {
            RegionFilm.Play(region);
            return;
        }
        RegionPopup.Introduce(region);
    }
}
