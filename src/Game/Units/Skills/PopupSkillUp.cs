/*
 * Announces a skill gained or improved, on a card that can change before the player's eyes. A new
 * skill is shown at once as it is. For an improved one, Init shows the old level, keeps the new
 * skill aside and starts a timer that calls UpgradeSkillText. Until that has happened, the return
 * button only hurries the timer; afterwards it passes to the base class. Close stops the jingle
 * and tells whoever registered a callback.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>A toy has learnt a skill, or has become better at one: the old card then turns into the new one.</summary>
public sealed class PopupSkillUp : BasePopup
{
    const float TurnAfter = 0.8f, PopTime = 0.35f;

    public MenuSound skillUpJingle = new() { clip = new("music/grown") };
    SkillCard skillCard = null!;
    Label titleText = null!;
    /// <summary>
    /// Set only while the card still has to turn, which is how OnReturnButton tells a first tap
    /// from a second.
    /// </summary>
    SkillData? unlockedSkill;
    Tween? playingCardAnimation;
    Action? onPopupSkillUpCloseCallback;

    /// <summary>Whoever raises his toy tap by tap is still tapping when it learns something.</summary>
    protected override float SettlingTime => 1.5f;

    [Screen(ScreenType.SKILL_UP_POPUP)]
    static SceneObject Template() => Ui.For<PopupSkillUp>(popup => Ui.Layers(
        Ui.Make(new LightRays(), []).Size(2200, 2200).At(Align.Centre),
        Ui.Make(new Appear(), [
            (popup.titleText = Ui.Text("", Style.Reward)).Aligned(Align.Centre).Object,
            Ui.Row(0, popup.skillCard = SkillCard.Make()).Aligned(Align.Centre).Object,
            Ui.Row(0, Ui.Button("GREAT", Look.Go, popup.OnReturnButton, height: 96).Width(320)).Aligned(Align.Centre).Object,
        ], new StackLayout(isColumn: true) { Spacing = 34 }, new CanvasGroup()).Width(1200).At(Align.Centre)).Fill()).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var news = (SkillUpPopupData)navigationData;
        var isFirst = news.previousTierSkill is null;
        titleText.Says(isFirst ? "UNIT_DETAIL_SKILL_UNLOCK_TEXT" : "UNIT_DETAIL_SKILL_UP_TEXT");
        // The old skill is shown one tier lower, because UpgradeSkill adds that tier again: news
        // of tier 3 starts as 2 and turns into 3. A new skill starts at its own tier.
        skillCard.Init(news.unitData, news.playableUnitConfig, MenuManager.GetInstance()?.RewardDetail,
            new SkillCardData { skill = news.previousTierSkill ?? news.skill, tier = isFirst ? news.tier : news.tier - 1, skillType = news.skillType });
        if (!isFirst)
        {
            unlockedSkill = news.skill;
            // Serves as a timer: its steps do nothing and only the end matters. It is tied to this
            // object and runs on unscaled time.
            playingCardAnimation = Tween.Start(TurnAfter, static _ => { }).Unscaled().Of(Object).Then(UpgradeSkillText);
        }
        SoundManager.GetInstance()?.PlayJingle(skillUpJingle);
    }

    /// <summary>
    /// Holds a single callback, so a second call replaces the first.
    /// </summary>
    public void SetOnPopupSkillUpCloseCallback(Action callback) => onPopupSkillUpCloseCallback = callback;

    public void UpgradeSkillText()
    {
        if (unlockedSkill is not { } next) return;
        // Cleared before the change, so that a second call finds nothing to do and cannot raise
        // the tier twice.
        unlockedSkill = null;
        skillCard.UpgradeSkill(next);
        var card = (RectTransform)skillCard.Transform;
        // The card springs from 92 percent to full size, going slightly past it on the way.
        Tween.Value(0.92f, 1, PopTime, scale => card.Scale = new Vector2(scale)).Ease(Easing.BackOut).Unscaled().Of(Object);
    }

    /// <summary>An impatient tap first turns the card.</summary>
    public void SpeedUpAnim() => playingCardAnimation?.Complete();

    public override void OnReturnButton()
    {
        // The button on the popup comes through here too, so it cannot close the popup before the
        // new card has been shown.
        if (unlockedSkill is null) base.OnReturnButton();
        else SpeedUpAnim();
    }

    public override void Close()
    {
        base.Close();
        SoundManager.GetInstance()?.StopJingle();
        var closed = onPopupSkillUpCloseCallback;
        // Forgotten before it is called, so closing again, even from within the callback, does not
        // run it twice. It comes last, when the popup's own closing work is done.
        onPopupSkillUpCloseCallback = null;
        closed?.Invoke();
    }
}

/// <param name="skill">As it is from now on.</param>
/// <param name="tier">Its level.</param>
/// <param name="previousTierSkill">None for a skill that is new.</param>
public sealed class SkillUpPopupData(PlayableUnitData unitData, PlayableUnitConfig playableUnitConfig, SkillData skill, int tier, SkillType skillType, SkillData? previousTierSkill)
    : NavigationLayerData(SceneType.MENU, ScreenType.SKILL_UP_POPUP)
{
    public PlayableUnitData unitData = unitData;
    public PlayableUnitConfig playableUnitConfig = playableUnitConfig;
    public SkillData skill = skill;
    public int tier = tier;
    public SkillType skillType = skillType;
    public SkillData? previousTierSkill = previousTierSkill;
}
