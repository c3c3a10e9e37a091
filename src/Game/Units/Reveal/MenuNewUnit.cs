/*
 * Welcomes a queue of toys on one screen. LoadUnit takes the first toy from the menu data, fills
 * the screen with it and starts Reveal, which waits for the transition before it lights the toy
 * up. OnReturnButton goes back when the queue is empty; otherwise it starts a new transition, and
 * WaitToChangeUnit swaps the toy once the screen is covered. The callback of whoever opened the
 * menu runs when the menu is destroyed.
 */
using System.Collections;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Welcomes new toys, one after the other: first their shadow, then the whole toy, its rarity and what it can do.</summary>
public sealed partial class MenuNewUnit : BaseMenu
{
    const float InTheDark = 0.3f, BeforeAction = 0.2f;

    /// <summary>A tap that was meant for the wrapping paper doesn't send the toy away unseen.</summary>
    const float ShortestWelcome = 2.5f;

    public float fadeOutDuration = 0.6f;
    public MenuSound revealSound = new() { clip = new("music/joy") };
    UnitTemple unitTemple = null!;
    LoadedImage background = null!;
    Button great = null!;
    SceneObject skillsContainer = null!;
    Label rarityText = null!;
    TempleUnitVisualModifier unitModifier = null!;
    readonly List<SkillIcon> skillIcons = [];
    PlayableUnitData unitData = null!;
    NewUnitMenuData newUnitMenuData = null!;
    Action? onNewUnitClosedCallback;
    double arrivedAt;

    public MenuNewUnit() => (disableDuringLoading, musicConfig) = (false, MusicEnum.NEW_UNIT);

    /// <summary>
    /// Holds the menu back until the toy's visual is loaded.
    /// </summary>
    public override bool IsReadyForDisplay => unitTemple.UnitViewer.IsVisualLoaded();
    public override RectTransform ReadBelowNotices => (RectTransform)unitTemple.Transform;

    /// <summary>They come wrapped up.</summary>
    public static void Welcome(List<PlayableUnitData> toys, Action? seen = null, MenuSound? sound = null)
    {
        // The wrapping is chosen for the first toy, so the list must hold at least one.
        WrappingPaper.ChooseFor(toys[0], sound);
        MenuLoader.GetInstance()!.OpenMenu(new NewUnitMenuData(toys, seen), SKColors.White);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        newUnitMenuData = (NewUnitMenuData)navigationData;
        onNewUnitClosedCallback += newUnitMenuData.onNewUnitClosedCallback;
        LoadUnit();
    }

    /// <summary>Welcomes others than those it was opened for.</summary>
    public void UpdateMenu(NewUnitMenuData navData)
    {
        // The old callback has to go before newUnitMenuData is replaced, as it is found through
        // it. The toy on screen stays; the new ones follow with the next LoadUnit.
        onNewUnitClosedCallback -= newUnitMenuData.onNewUnitClosedCallback;
        newUnitMenuData = navData;
        onNewUnitClosedCallback += navData.onNewUnitClosedCallback;
    }

    public void LoadUnit()
    {
        // Set anew for each toy, so the button stays away for 2.5 seconds every time.
        arrivedAt = Clock.UnscaledTime;
        // Comes first because it sets unitData, which EndWelcome needs in the next step.
        InitUnitUi(newUnitMenuData.unitDatas[0]);
        UserHelper.EndWelcome(unitData.internalId);
        // Leaves only those still waiting in the list, which is how OnReturnButton knows whether
        // another one follows.
        newUnitMenuData.unitDatas.RemoveAt(0);
        StartRoutine(Reveal());
    }

    protected override void OnFrame() => great.Object.IsActive = Clock.UnscaledTime >= arrivedAt + ShortestWelcome;

    void InitUnitUi(PlayableUnitData unit)
    {
        unitData = unit;
        rarityText.Object.IsActive = false;
        unitTemple.InitUnit(unit);
        background.LoadIcon(unit.unitDetailBackground);
        unitModifier.ResetColor();
        foreach (var kind in unit.SkillsToLearn)
        {
            var levels = unit.LevelsOf(kind);
            var icon = new Template<SkillIcon>(SkillIcon.Make).Place(skillsContainer);
            // Shows the last of the skill's levels along with their number; a kind without levels
            // would fail here.
            icon.Init(levels[^1], kind, levels.Count);
            icon.SetOnClickCallback(ShowUnitSkillDetails);
            skillIcons.Add(icon);
        }
    }

    IEnumerator Reveal()
    {
        yield return null;
        // Nothing is revealed until the transition fades out or stands by, otherwise the light and
        // the jingle would come while the toy is still covered.
        var fade = SceneFieldManager.GetInstance()!.GetFadingTransition();
        while (!fade.IsFadingOut() && !fade.IsInStandBy()) yield return null;
        yield return Wait.Seconds(InTheDark);
        unitModifier.FadeOut(fadeOutDuration);
        SoundManager.GetInstance()?.PlayJingle(revealSound);
        ShowRarity();
        yield return Wait.Seconds(BeforeAction);
        // A toy without a matching trigger of its own falls back to the common one.
        if (!unitTemple.TriggerUnitAnimator(unitData.newUnitScreenAnimationTrigger)) unitTemple.TriggerUnitAnimator("Victory");
    }

    /// <summary>The next toy, or back to where they came from.</summary>
    public override void OnReturnButton()
    {
        if (newUnitMenuData.unitDatas.Count == 0)
        {
            Back();
            return;
        }
        var fade = SceneFieldManager.GetInstance()!.GetFadingTransition();
        WrappingPaper.ChooseFor(newUnitMenuData.unitDatas[0], newUnitMenuData.transitionSound);
        // Has to start before the coroutine below, which takes the end of fading in as the sign
        // that the toy can be swapped unseen.
        fade.Transition(autoFadeOut: true, showText: false);
        StartRoutine(WaitToChangeUnit(fade));
    }

    IEnumerator WaitToChangeUnit(FadingTransition fade)
    {
        while (fade.IsFadingIn()) yield return null;
        // InitUnitUi only adds icons, so those of the last toy must be gone before LoadUnit.
        foreach (var icon in skillIcons) icon.Object.Destroy();
        skillIcons.Clear();
        LoadUnit();
    }

    /// <summary>As the toy's own page will explain it.</summary>
    void ShowUnitSkillDetails(SkillIcon skillIcon) =>
        PopupManager.OpenPopup(SkillCardPopupData.AtHome(unitData, UserInfo.Get()?.GetUnitManager().GetUnitConfig(unitData), skillIcon.GetSkillType()));

    /// <summary>
    /// The callback belongs here and not in OnReturnButton, so it also runs when the menu is closed
    /// some other way.
    /// </summary>
    protected override void OnDestroyed()
    {
        SoundManager.GetInstance()?.StopJingle();
        onNewUnitClosedCallback?.Invoke();
    }
}
