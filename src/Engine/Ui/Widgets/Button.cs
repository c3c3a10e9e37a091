using System.Numerics;

namespace Engine;

/// <summary>
/// Calls when it is clicked. With a look it is moulded plastic: the face goes down with its content; without one it only reacts.
/// </summary>
public class Button : Control, IClicked
{
    const float DownTime = 0.06f, UpTime = 0.14f;

    Tween? motion;
    TextStyle? labelStyle;

    /// <summary>Clicks closer together than this count once, so that a nervous finger buys nothing twice.</summary>
    public float Pause { get; set; }
    double lastClick = double.MinValue;

    public event Action? Clicked;

    /// <summary>Tapped while disabled: the place to say why.</summary>
    public event Action? Refused;

    public ButtonLook? Look
    {
        get;
        set
        {
            field = value;
            if (Object is not null && IsRunning) OnStateChanged(State);
        }
    }

    /// <summary>What moves with the face.</summary>
    public RectTransform? Content { get; set; }

    /// <summary>The text on it, if it has one.</summary>
    public Label? Label { get; set; }
    public Image? Icon { get; set; }

    public string Text
    {
        get => Label?.Text ?? "";
        set { if (Label is not null) Label.Text = value; }
    }

    /// <summary>Does what a click does.</summary>
    public void Click()
    {
        if (!IsUsable)
        {
            Refused?.Invoke();
            return;
        }
        if (Clock.UnscaledTime - lastClick < Pause) return;
        lastClick = Clock.UnscaledTime;
        OnClicked();
        Clicked?.Invoke();
    }

    protected virtual void OnClicked() { }
    void IClicked.OnClicked(Finger finger) => Click();

    protected internal override void HandleKeys(Input input)
    {
        if (!input.IsPressed(Key.Enter) && !input.IsPressed(Key.Space)) return;
        Click();
        Pointers.TellClicked(this);
    }

    protected override void OnStateChanged(ControlState state)
    {
        if (Look is { } look) ShowLook(look, state);
        else if (Content is not null) Move(state == ControlState.Pressed ? 4 : 0);
    }

    void ShowLook(ButtonLook look, ControlState state)
    {
        if (Get<Image>() is { } face)
        {
            face.Piece = state switch { ControlState.Pressed => look.Pressed, ControlState.Disabled => look.Disabled, _ => look.Normal };
            face.OwnMaterial.Flash = state == ControlState.Hovered ? 0.08f : 0;
        }
        if (Label is { } label && state == ControlState.Disabled != labelStyle is not null)
        {
            (labelStyle, label.Style) = labelStyle is null
                ? (label.Style, label.Style with { Colour = look.DisabledText, Outline = 0, Drop = 0 })
                : (null, labelStyle);
        }
        if (Icon is { } icon) icon.OwnMaterial.Opacity = state == ControlState.Disabled ? 0.55f : 1;
        Rect.Shift = state == ControlState.Hovered ? new Vector2(0, -2) : default;
        Move(state == ControlState.Pressed ? look.Travel : 0);
    }

    void Move(float down)
    {
        if (Content is not { } content || content.Shift.Y == down) return;
        motion?.Kill();
        motion = Tween.Value(content.Shift.Y, down, down > 0 ? DownTime : UpTime, y => content.Shift = new Vector2(0, y))
            .Ease(down > 0 ? Easing.QuadOut : Easing.BackOut).Unscaled().Of(Object);
    }
}
