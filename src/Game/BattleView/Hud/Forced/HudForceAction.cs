namespace TinAndThread;

/// <summary>Waits for the one thing that the player may do: a button that is lifted over a dark layer.</summary>
public sealed class HudForceAction(HudForceActionConfig hudConfig, Func<string, SceneObject?> find, Func<HudForceActionLayer> displayLayer) : Component
{
    /// <summary>Seconds that a button may take to appear.</summary>
    const float Patience = 5;

    readonly List<(Component Part, SavedCanvas? Before)> lifted = [];
    HudForceActionLayer? forceActionLayer;
    Button? targetButton;
    float elapsedSeconds;
    bool isClosed;

    /// <summary>Once, when the player has done it.</summary>
    public event Action? onActionComplete;

    public bool IsDisplayed => forceActionLayer is not null;

    /// <summary>Puts everything back; nobody is told.</summary>
    public void Remove()
    {
        isClosed = true;
        if (targetButton is not null) targetButton.Clicked -= OnTargetButtonClick;
        foreach (var (part, before) in lifted)
        {
            if (!part.Exists()) continue;
            if (before is null) part.Lower();
            else before.GetCanvas();
        }
        lifted.Clear();
        if (forceActionLayer.Exists()) forceActionLayer.Object.Destroy();
        if (this.Exists()) Destroy();
    }

    protected override void OnLateFrame()
    {
        if (isClosed || forceActionLayer is not null) return;
        elapsedSeconds += Clock.Delta;
        if (elapsedSeconds < hudConfig.delaySeconds) return;
        // Whoever forces a choice on the field hears of it there.
        if (!hudConfig.isSingleActionButton) Close();
        else if (find(hudConfig.buttonName!)?.GetInChildren<Button>() is { } button) Display(button);
        else if (elapsedSeconds > hudConfig.delaySeconds + Patience)
        {
            Log.Error($"There is no button {hudConfig.buttonName} that the player could press.");
            Close();
        }
    }

    void Display(Button button)
    {
        targetButton = button;
        targetButton.Clicked += OnTargetButtonClick;
        forceActionLayer = displayLayer();
        forceActionLayer.InitWithHudConfig(hudConfig);
        Lift(button);
        foreach (var name in hudConfig.additionnalHighlights)
            if (find(name)?.GetInChildren<UiBehaviour>() is { } part) Lift(part);
    }

    void Lift(Component part)
    {
        lifted.Add((part, part.Get<Canvas>() is { } own ? new SavedCanvas(own) : null));
        part.Lift(ForceActionLayerBase.AboveAll, order: 1);
    }

    void OnTargetButtonClick() => Close();

    void Close()
    {
        if (isClosed) return;
        Remove();
        onActionComplete?.Invoke();
    }
}
