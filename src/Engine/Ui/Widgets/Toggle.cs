using System.Numerics;

namespace Engine;

/// <summary>On or off.</summary>
public class Toggle : Control, IClicked
{
    const float SlideTime = 0.14f;

    bool isOn;

    public event Action<bool>? Changed;

    public bool IsOn { get => isOn; set => Set(value, tells: true); }

    /// <summary>Shown while on, or while off.</summary>
    public SceneObject? On { get; set; }
    public SceneObject? Off { get; set; }

    /// <summary>Slides from the left to the right end of its parent when switched on.</summary>
    public RectTransform? Knob { get; set; }

    public void Set(bool value, bool tells)
    {
        if (isOn == value) return;
        isOn = value;
        Show(isLive: IsRunning);
        if (!tells) return;
        OnChanged(value);
        Changed?.Invoke(value);
    }

    protected virtual void OnChanged(bool value) { }

    void IClicked.OnClicked(Finger finger)
    {
        if (IsUsable) IsOn = !isOn;
    }

    protected internal override void HandleKeys(Input input)
    {
        if (!input.IsPressed(Key.Enter) && !input.IsPressed(Key.Space)) return;
        IsOn = !isOn;
        Pointers.TellClicked(this);
    }

    protected override void OnStateChanged(ControlState state) => Show(isLive: false);

    protected virtual void Show(bool isLive)
    {
        if (On is not null) On.IsActive = isOn;
        if (Off is not null) Off.IsActive = !isOn;
        if (Knob is not { } knob) return;
        var end = new Vector2(isOn ? 1 : 0, 0.5f);
        if (isLive) Tween.Value(knob.AnchorMin, end, SlideTime, Slide).Ease(Easing.BackOut).Unscaled().Of(Object);
        else Slide(end);

        void Slide(Vector2 at)
        {
            knob.SetAnchors(at, at);
            knob.Pivot = at;
        }
    }
}
