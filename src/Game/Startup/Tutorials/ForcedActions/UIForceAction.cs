using System.Numerics;

namespace TinAndThread;

/// <summary>A tutorial lets the player press one button of the menus.</summary>
public sealed class UIForceAction(TutorialForceActionStepData step) : ForcedAction(
    new ForceActionConfig(step.displayDelayInSeconds, step.additionnalHighlights, step.showCharacter, step.showTextBox, step.text, step.safeArea), World.Current.Scenes.Find)
{
    /// <summary>Seconds after a press in which a toy's level has to rise.</summary>
    const float LevelTime = 1.5f;

    Button? shown;
    (int Level, double At)? pressed;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;

    protected override string TargetName => step.stepName;
    protected override bool IsScreenReady => !SceneFieldManager.IsSceneLoading && !Scenes.IsFadingInOrActive && Scenes.CurrentMenu.OrNull() is { IsReadyForDisplay: true, AreActionsLocked: false };

    protected override bool IsAnywhere => step.clickAnywhere;
    protected override bool MayBeAbsent => step.skipIfAbsent;

    /// <summary>Nobody can press a button that went away, or pay for a level without honey.</summary>
    protected override bool IsDone => shown is not null && !IsVisible(shown) || Level >= TargetLevel || pressed is { } last && Level == last.Level && Clock.UnscaledTime > last.At + LevelTime;

    int? Level => step is TutorialForceLevelUpStepData { unitData: { } toy } ? UserInfo.Get()?.GetUnitManager().GetUnitConfig(toy)?.GetLevel() : null;
    int TargetLevel => (step as TutorialForceLevelUpStepData)?.targetLevel ?? int.MaxValue;

    /// <summary>Several levels are several presses.</summary>
    protected override bool EndsWithPress()
    {
        if (step is not TutorialForceLevelUpStepData { buttonName: "level-up" } || Level is not { } level || level + 1 >= TargetLevel) return true;
        pressed = (level, Clock.UnscaledTime);
        return false;
    }

    /// <summary>Until the button is there, nothing else may be pressed either.</summary>
    protected override void OnCreated() => PopupManager.BlockInputs(true);

    public override void Remove()
    {
        PopupManager.BlockInputs(false);
        base.Remove();
    }

    protected override Button? FindTarget() => Target is { } button && IsVisible(button) ? button : null;

    static bool IsVisible(Button button) => button.Exists() && button.Object.IsActiveInTree;

    Button? Target => step switch
    {
        TutorialForceLevelUpStepData { buttonName: "", unitData: var unit } => CardOf(unit),
        TutorialForceButtonCustomLevelUpStepData { secondArrowButtonName: not "" and var second, firstUnit: { } one, secondUnit: { } other } when LevelOf(one) < LevelOf(other) => Find(second)?.GetInChildren<Button>(),
        TutorialForceButtonStepData { buttonName: var name } => Find(name)?.GetInChildren<Button>(),
        TutorialForceUnitItemStepData { unitData: { } unit } => CardOf(unit),
        TutorialForceShopItemStepData { shopData: { } offer } => World.Current.Scenes.All<UiShopItemBase>().FirstOrDefault(item => item.ShopData == offer)?.Object.GetInChildren<Button>(),
        _ => step.GetParams("ButtonName") is { stringData: var name } ? Find(name)?.GetInChildren<Button>() : null,
    };

    static int LevelOf(PlayableUnitData toy) => UserInfo.Get()?.GetUnitManager().GetUnitConfig(toy)?.GetLevel() ?? 0;

    static Button? CardOf(PlayableUnitData unit) => (Scenes.CurrentMenu.OrNull() as IUnitList)?.GetUnitButton(unit);

    protected override ForceActionLayerBase MakeLayer()
    {
        var layer = Object.Add(FtueForceActionLayer.Make());
        if (step.customCharacterReference is { } guide) layer.SetGuide(guide.id.Split('/')[^1]);
        layer.Init(new ForceActionConfig(0, null, step.showCharacter, step.showTextBox, step.text, step.safeArea));
        return layer;
    }

    protected override void OnDisplayed(Button target)
    {
        shown = target;
        PopupManager.BlockInputs(false);
        if (!step.showArrow || step.clickAnywhere) return;
        if (step.arrowDelayInSeconds > 0) Tween.Start(step.arrowDelayInSeconds, static _ => { }).Of(Object).Then(() => PointAt(target));
        else PointAt(target);
    }

    void PointAt(Button target)
    {
        var pointer = TutorialPointer.Make();
        target.Object.Add(pointer);
        var rect = (RectTransform)pointer.Transform;
        rect.SetAnchors(new Vector2(0.5f, 0), new Vector2(0.5f, 0));
        rect.Position = step.offsetPosition;
        onActionComplete += () =>
        {
            if (pointer.Exists()) pointer.Destroy();
        };
    }
}
