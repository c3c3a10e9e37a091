using System.Numerics;

namespace TinAndThread;

/// <summary>A tutorial lets the player press one button of the menus.</summary>
public sealed class UIForceAction(TutorialForceActionStepData step) : ForcedAction(
    new ForceActionConfig(step.displayDelayInSeconds, step.additionnalHighlights, step.showCharacter, step.showTextBox, step.text, step.safeArea), World.Current.Scenes.Find)
{
    Button? shown;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;

    protected override string TargetName => step.stepName;
    protected override bool IsScreenReady => !SceneFieldManager.IsSceneLoading && !Scenes.IsFadingInOrActive && Scenes.CurrentMenu.OrNull() is { IsReadyForDisplay: true, AreActionsLocked: false };

    /// <summary>Nobody can press a button that went away.</summary>
    protected override bool IsDone => shown is not null && !IsVisible(shown) || step is TutorialForceLevelUpStepData levelUp
        && UserInfo.Get()?.GetUnitManager().GetUnitConfig(levelUp.unitData) is { } unit && unit.GetLevel() >= levelUp.targetLevel;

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
        TutorialForceButtonStepData { buttonName: var name } => Find(name)?.GetInChildren<Button>(),
        TutorialForceUnitItemStepData { unitData: { } unit } => CardOf(unit),
        _ => null,
    };

    static Button? CardOf(PlayableUnitData unit) => (Scenes.CurrentMenu.OrNull() as IUnitList)?.GetUnitButton(unit);

    protected override ForceActionLayerBase MakeLayer()
    {
        var layer = Object.Add(FtueForceActionLayer.Make());
        layer.Init(new ForceActionConfig(0, null, step.showCharacter, step.showTextBox, step.text, step.safeArea));
        return layer;
    }

    protected override void OnDisplayed(Button target)
    {
        shown = target;
        PopupManager.BlockInputs(false);
        if (!step.showArrow) return;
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
