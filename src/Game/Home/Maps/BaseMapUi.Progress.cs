using System.Collections;

namespace TinAndThread;

/// <summary>What a win has changed on the map: the battle gets its stars, the toy walks on, and the next battle or region opens.</summary>
public abstract partial class BaseMapUi
{
    /// <summary>Seconds.</summary>
    const float Breath = 0.3f, Joy = 0.7f, WalkTime = 1.1f, VeilFalls = 0.2f, VeilRises = 0.35f;

    public MenuSound beatenSound = new() { clip = new SoundReference("interface/star") };

    static bool IsCurtainClosed => SceneFieldManager.GetInstance()!.IsFadingInOrActive;

    /// <param name="won">A battle that was won for the first time just now.</param>
    IEnumerator TellNews(BattleNode? won)
    {
        var next = currentRegion!.GetCurrentBattleNode();
        if (next == won) next = null;
        if (won is not null)
        {
            AreActionsLocked = true;
            currentRegion.ShowBefore(won, next);
        }
        while (IsCurtainClosed || veil.Object.IsActive) yield return null;
        Introduce(CurrentRegionData!);
        while (MenuManager.GetInstance()?.IsPopupActive == true) yield return null;
        if (won is not null) yield return StartRoutine(ShowWin(won, next));
    }

    IEnumerator ShowWin(BattleNode won, BattleNode? next)
    {
        History.ClearNewlyUnlockedBattles(gameMode);
        // Whoever is in a hurry fights on while the toy still walks.
        if (next?.GetBattleData() is { } battle) battleCard.Show(battle, currentRegion!);
        yield return Wait.Seconds(Breath);

        SoundManager.GetInstance()?.PlayMenuSound(beatenSound);
        won.view.PlayBeatenAnimation();
        yield return Wait.Seconds(Joy);
        if (next is not null) yield return StartRoutine(WalkOn(won, next));
        AreActionsLocked = false;
        if (next is null && IsRegionOpen(currentRegionIndex + 1)) yield return StartRoutine(ChangeRegion(currentRegionIndex + 1));
    }

    IEnumerator WalkOn(BattleNode from, BattleNode to)
    {
        mapCamera.ScrollTo(to.Place, speed: 0.4f);
        yield return Tween.Start(WalkTime, done => currentRegion?.Walk(from, to, done)).Ease(Easing.Linear).Of(Object);
        to.PlayUnlockNode();
        to.view.PlayChange(isSelected: true);
        SelectBattleNode(to);
    }

    IEnumerator ChangeRegion(int index)
    {
        AreActionsLocked = true;
        veil.Object.IsActive = true;
        yield return Tween.Value(0, 1, VeilFalls, SetVeil).Of(Object);
        SetCurrentRegion(index);
        while (currentRegionIndex != index) yield return null;
        // The new region is painted behind the veil.
        yield return null;
        yield return Tween.Value(1, 0, VeilRises, SetVeil).Of(Object);
        veil.Object.IsActive = false;
        AreActionsLocked = false;
    }

    void SetVeil(float opacity) => veil.OwnMaterial.Opacity = opacity;

    /// <summary>Once, when the player first comes to fight there.</summary>
    void Introduce(RegionData region)
    {
        if (region.IntroWatched() || region.internalId != ProgressRegion) return;
        TutorialManager.GetInstance()?.SaveState(region.AssetName);
        User.GetInstance()?.SaveLocally();
        PopupManager.OpenPopup(new RegionIntroLayerData(region));
    }
}
