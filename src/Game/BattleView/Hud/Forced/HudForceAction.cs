namespace TinAndThread;

/// <summary>A battle script lets the player press one button of the HUD.</summary>
public sealed class HudForceAction(HudForceActionConfig hudConfig, Func<string, SceneObject?> find, Func<HudForceActionLayer> displayLayer) : ForcedAction(hudConfig, find)
{
    /// <summary>Whoever forces a choice on the field hears of it there.</summary>
    bool isWaitOver;

    protected override string WhyMissing => $"There is no button {hudConfig.buttonName} that the player could press.";
    protected override bool IsDone => isWaitOver;

    protected override Button? FindTarget()
    {
        isWaitOver = !hudConfig.isSingleActionButton;
        return isWaitOver ? null : Find(hudConfig.buttonName ?? "")?.GetInChildren<Button>();
    }

    protected override ForceActionLayerBase MakeLayer()
    {
        var layer = displayLayer();
        layer.InitWithHudConfig(hudConfig);
        return layer;
    }
}
