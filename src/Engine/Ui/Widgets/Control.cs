namespace Engine;

public enum ControlState { Normal, Hovered, Pressed, Disabled }

/// <summary>The common part of what the player operates: its state, and the focus.</summary>
public abstract class Control : UiBehaviour, IPressed, IHovered
{
    bool isInteractable = true, isHovered, isPressed;
    Image? ring;

    public ControlState State { get; private set; }
    public bool IsFocused => Focus.Current == this;

    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            isInteractable = value;
            Refresh();
        }
    }

    /// <summary>Interactable itself and in all groups around it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!isInteractable || !IsRunning) return false;
            for (var at = Object; at is not null; at = at.Parent)
            {
                if (at.Transform is not RectTransform rect) continue;
                if (rect.Group is { IsRunning: true, IsInteractable: false }) return false;
                if (rect.Canvas is { IgnoresGroups: true }) return true;
            }
            return true;
        }
    }

    /// <summary>Can be reached with the Tab key.</summary>
    public virtual bool TakesFocus => true;

    /// <summary>Shows the state; called when it changes and once at the start.</summary>
    protected virtual void OnStateChanged(ControlState state) { }

    /// <summary>Drawn round it while it has the focus.</summary>
    public Piece? FocusRing { get; set; } = Kit.FocusRing;

    protected internal virtual void FocusChanged(bool isFocused)
    {
        if (FocusRing is null || !isFocused && ring is null) return;
        ring ??= Object.Add(Ui.Piece(FocusRing).Fill().Object).Get<Image>()!;
        ring.Object.IsActive = isFocused;
    }

    /// <summary>Called every frame while it has the focus.</summary>
    protected internal virtual void HandleKeys(Input input) { }

    protected override void OnEnabled() => Refresh(always: true);

    protected override void OnDisabled()
    {
        isHovered = isPressed = false;
        if (IsFocused) Focus.Set(null);
    }

    protected internal void Refresh() => Refresh(always: false);

    void Refresh(bool always)
    {
        if (Object is null || !IsRunning) return;
        var state = !IsUsable ? ControlState.Disabled : isPressed ? ControlState.Pressed : isHovered ? ControlState.Hovered : ControlState.Normal;
        if (state == State && !always) return;
        State = state;
        OnStateChanged(state);
    }

    public virtual void OnPressed(Finger finger)
    {
        isPressed = true;
        Refresh();
    }

    public virtual void OnReleased(Finger finger)
    {
        isPressed = false;
        Refresh();
    }

    /// <summary>A finger that slides off takes its press back.</summary>
    public virtual void OnSlid(Finger finger, bool isOver)
    {
        isPressed = isOver;
        Refresh();
    }

    void IHovered.OnHovered(bool isOver)
    {
        isHovered = isOver;
        Refresh();
    }
}
