namespace TinAndThread;

/// <summary>Shows an effect on things of the screen; nothing can be pressed meanwhile.</summary>
public sealed class TutorialFxRunner : TutorialStepRunner
{
    readonly List<Component> shown = [];

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        PopupManager.BlockInputs(true);
        var step = (TutorialFxStepData)stepData;
        foreach (var thing in step.uiNames.Select(World.Current.Scenes.Find).OfType<SceneObject>())
            if (step.fxToDisplay is { } effect) AddressableAssetManager.GetInstance()!.InstantiateDecoration(effect, thing, (made, _) => Show(made, thing, step.fitScaleWithParent));
        TutorialStepHelper.GetInstance()!.EndDelay(step.timeToNextStep);
    }

    public override void End()
    {
        PopupManager.BlockInputs(false);
        foreach (var effect in shown.Where(effect => effect.Exists())) effect.Object.Destroy();
        shown.Clear();
        base.End();
    }

    void Show(Component? effect, SceneObject thing, bool fits)
    {
        if (effect is null) return;
        shown.Add(effect);
        if (fits && effect.Transform is RectTransform rect && thing.Transform is RectTransform) rect.Fill();
    }
}
