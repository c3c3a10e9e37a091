using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>What a win has changed on the map: the battle gets its stars, the dust flies off, the toy walks on, and the next battle opens.</summary>
public abstract partial class BaseMapUi
{
    /// <summary>Seconds.</summary>
    const float Breath = 0.3f, Joy = 0.7f, WalkTime = 1.1f, DoorTime = 1.9f;

    /// <summary>How much faster than by itself the map goes to another region.</summary>
    const float Hurry = 2.4f;

    public MenuSound beatenSound = new() { clip = new SoundReference("interface/star") }, dustSound = new() { clip = new SoundReference("interface/reveal") };

    static bool IsCurtainClosed => SceneFieldManager.GetInstance()!.IsFadingInOrActive;

    /// <param name="won">A battle that was won for the first time just now.</param>
    IEnumerator TellNews(BattleNode? won)
    {
        var next = won is { IsSide: false } && NextBattle is { } battle ? GetBattleNode(battle.internalId) : null;
        if (next == won) next = null;
        if (won is not null)
        {
            AreActionsLocked = true;
            ShowBefore(won, next);
        }
        while (IsCurtainClosed) yield return null;
        if (won is null) Introduce(CurrentRegionData!);
        while (MenuManager.GetInstance()?.IsPopupActive == true) yield return null;
        if (won is not null) yield return StartRoutine(ShowWin(won, next));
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

    IEnumerator ShowWin(BattleNode won, BattleNode? next)
    {
        History.ClearNewlyUnlockedBattles(gameMode);
        // Whoever is in a hurry fights on while the toy still walks.
        if (next?.GetBattleData() is { } battle) BattleSelected?.Invoke(battle, RegionOf(next)!);
        yield return Wait.Seconds(Breath);

        SoundManager.GetInstance()?.PlayMenuSound(beatenSound);
        won.view.PlayBeatenAnimation();
        yield return Wait.Seconds(Joy);
        if (next is not null && RegionOf(next) != RegionOf(won)) yield return StartRoutine(LetOthersSpeak());
        if (next is not null) yield return StartRoutine(WalkOn(won, next));
        AreActionsLocked = false;
        if (next is not null) Introduce(RegionOf(next)!.RegionData!);
    }

    /// <summary>New toys, a new level, and whoever was beaten come before the way into another region.</summary>
    IEnumerator LetOthersSpeak()
    {
        AreActionsLocked = false;
        while (ScreenInterruptionManager.GetInstance()?.IsBusy == true) yield return null;
        AreActionsLocked = true;
    }

    IEnumerator WalkOn(BattleNode from, BattleNode to)
    {
        UiRegion before = RegionOf(from)!, after = RegionOf(to)!;
        var isNewRegion = before != after;
        if (isNewRegion)
        {
            SoundManager.GetInstance()?.PlayMenuSound(dustSound);
            var closed = FirstClosedRegion;
            dust.FlyTo(closed > 0 ? LengthBefore(closed) : null);
        }
        mapCamera.ScrollTo(after.PlaceOf(to), speed: 0.4f);
        Vector2 start = before.CrownOf(from), end = after.CrownOf(to);
        yield return Tween.Start(isNewRegion ? DoorTime : WalkTime, done =>
        {
            if (!before.Exists() || !after.Exists()) return;
            playerToken?.Walk(start, end, done);
            var gone = float.Lerp(before.PlaceOf(from).X, after.PlaceOf(to).X, done);
            before.ShowWay(gone - before.Start.X);
            if (isNewRegion) after.ShowWay(gone - after.Start.X);
        }).Ease(Easing.Linear).Of(Object);
        to.PlayUnlockNode();
        to.view.PlayChange(isSelected: true);
        SelectBattleNode(to);
    }

    /// <summary>Along the way, to the battle that comes next there.</summary>
    IEnumerator GoToRegion(int index)
    {
        AreActionsLocked = true;
        LoadRegion(index);
        while (loadedRegionCache.GetValueOrDefault(index)?.uiRegion is not { Object.IsActive: true }) yield return null;
        if (NextIn(loadedRegionCache[index].uiRegion!) is { } node)
        {
            SelectBattleNode(node);
            mapCamera.ScrollTo(RegionOf(node)!.PlaceOf(node), speed: Hurry);
            while (mapCamera.IsAutoScrolling) yield return null;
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
        if (region.IntroWatched()) return;
        TutorialManager.GetInstance()?.SaveState(region.AssetName);
        User.GetInstance()?.SaveLocally();
        PopupManager.OpenPopup(new RegionIntroLayerData(region));
    }
}
