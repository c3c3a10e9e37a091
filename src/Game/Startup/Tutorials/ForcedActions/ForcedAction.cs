namespace TinAndThread;

/// <summary>Waits for the one thing that the player may do: a button that is lifted over a dark layer.</summary>
public abstract class ForcedAction(ForceActionConfig config, Func<string, SceneObject?> find) : Component
{
    /// <summary>Seconds that a button may take to appear, and one that need not come at all.</summary>
    const float Patience = 5, delayBeforeAutoClose = 1;

    readonly List<(Component Part, SavedCanvas? Before)> lifted = [];
    readonly List<ScrollView> held = [];
    ForceActionLayerBase? layer;
    Button? target;
    float elapsedSeconds;
    bool isClosed;

    /// <summary>Once, when the player has done it.</summary>
    public event Action? onActionComplete;

    public bool IsDisplayed => layer is not null && !isClosed;

    /// <summary>The screen may still be on its way.</summary>
    protected virtual bool IsScreenReady => true;

    /// <summary>There is nothing, or nothing more, to be done.</summary>
    protected virtual bool IsDone => false;

    /// <summary>The whole screen may be pressed.</summary>
    protected virtual bool IsAnywhere => false;

    /// <summary>What isn't there is no fault, and nobody waits for it long.</summary>
    protected virtual bool MayBeAbsent => false;

    /// <summary>Why nothing can be pressed, for whoever wrote the step.</summary>
    protected abstract string WhyMissing { get; }
    protected abstract Button? FindTarget();
    protected abstract ForceActionLayerBase MakeLayer();

    protected SceneObject? Find(string name) => find(name);

    /// <summary>Puts everything back; nobody is told.</summary>
    public virtual void Remove()
    {
        isClosed = true;
        if (target is not null) target.Clicked -= OnPressed;
        foreach (var (part, before) in lifted)
        {
            if (!part.Exists()) continue;
            if (before is null) part.Lower();
            else before.GetCanvas();
        }
        lifted.Clear();
        foreach (var list in held)
            if (list.Exists()) list.IsEnabled = true;
        held.Clear();
        if (layer.Exists()) layer.Object.Destroy();
        if (this.Exists()) Destroy();
    }

    protected virtual void OnDisplayed(Button target) { }

    /// <summary>False when it has to be pressed again.</summary>
    protected virtual bool EndsWithPress() => true;

    void OnPressed()
    {
        if (EndsWithPress()) Close();
    }

    protected override void OnLateFrame()
    {
        if (isClosed || !IsScreenReady) return;
        if (IsDone) Close();
        if (isClosed || layer is not null) return;
        elapsedSeconds += Clock.Delta;
        if (elapsedSeconds < config.delaySeconds) return;
        if (IsAnywhere) Display(null);
        else if (FindTarget() is { } button) Display(button);
        else if (elapsedSeconds > config.delaySeconds + (MayBeAbsent ? delayBeforeAutoClose : Patience))
        {
            if (!MayBeAbsent) Log.Error(WhyMissing);
            Close();
        }
    }

    void Display(Button? button)
    {
        layer = MakeLayer();
        target = button ?? layer.MakeClickAnywhereButton();
        target.Clicked += OnPressed;
        if (button is not null)
        {
            HoldInView(button);
            Lift(button);
            layer.MakeWayFor(button.Rect);
        }
        foreach (var name in config.additionnalHighlights)
            if (Find(name)?.GetInChildren<UiBehaviour>() is { } part) Lift(part);
        OnDisplayed(target);
    }

    /// <summary>Nobody could look for it in the dark, nor bring it back when it was dragged away.</summary>
    void HoldInView(Button button)
    {
        for (var around = button.Object.Parent; around is not null; around = around.Parent)
        {
            if (around.Get<ScrollView>() is not { } list) continue;
            list.Show(button.Rect, atOnce: true);
            if (!list.IsEnabled) continue;
            list.IsEnabled = false;
            held.Add(list);
        }
    }

    void Lift(Component part)
    {
        lifted.Add((part, part.Get<Canvas>() is { } own ? new SavedCanvas(own) : null));
        part.Lift(ForceActionLayerBase.AboveAll, order: 1);
    }

    void Close()
    {
        if (isClosed) return;
        Remove();
        onActionComplete?.Invoke();
    }
}
