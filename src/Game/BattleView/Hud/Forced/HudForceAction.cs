namespace TinAndThread;

/// <summary>A battle script lets the player press one button of the HUD.</summary>
public sealed class HudForceAction(HudForceActionConfig hudConfig, Func<string, SceneObject?> find, Func<HudForceActionLayer> displayLayer) : ForcedAction(hudConfig, find)
{
    /// <summary>Whoever forces a choice on the field hears of it there.</summary>
    bool isWaitOver;
    Button? shown;

    protected override string WhyMissing => $"There is no button {hudConfig.buttonName} that the player could press.";

    /// <summary>Nobody can press a button that went away.</summary>
    protected override bool IsDone => isWaitOver || shown is not null && !(shown.Exists() && shown.Object.IsActiveInTree);
    protected override void OnDisplayed(Button target) => shown = target;

    /// <summary>The skills are hidden until the player's turn, which waits for the script.</summary>
    protected override Button? FindTarget()
    {
        isWaitOver = !hudConfig.isSingleActionButton;
        return !isWaitOver && Find(hudConfig.buttonName ?? "")?.GetInChildren<Button>() is { } button && Focus.IsReachable(button) ? button : null;
    }

    protected override ForceActionLayerBase MakeLayer()
    {
        var layer = displayLayer();
        layer.InitWithHudConfig(hudConfig);
        return layer;
    }
}
