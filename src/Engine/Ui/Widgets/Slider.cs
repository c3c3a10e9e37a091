/*
 * Turns a finger's place or the arrow keys into a value between two bounds. Each change goes
 * through Set, which snaps, clamps, redraws and raises Changed if the value is new and the caller
 * wants it told. Value is clamped by the bounds of that moment, so set Lowest and Highest before
 * it.
 */
using System.Numerics;

namespace Engine;

/// <summary>A value that the player sets by dragging a knob, or with the arrow keys.</summary>
public class Slider : Control, IDragged
{
    float value, lowest, highest = 1;

    public event Action<float>? Changed;

    /// <summary>
    /// A moved bound can move the value too, but Changed is not raised for that.
    /// </summary>
    public float Lowest { get => lowest; set { lowest = value; Set(this.value, false); } }
    public float Highest { get => highest; set { highest = value; Set(this.value, false); } }

    /// <summary>Values lie so far apart; 0 = anywhere.</summary>
    public float Step { get; set; }
    public float Value { get => value; set => Set(value, tells: true); }
    public float Fraction => highest > lowest ? (value - lowest) / (highest - lowest) : 0;

    /// <summary>The way of the knob; without it the slider's own rectangle.</summary>
    public RectTransform? Track { get; set; }
    public Image? Fill { get; set; }
    public RectTransform? Knob { get; set; }
    public Label? Number { get; set; }
    public Func<float, string> Format { get; set; } = static value => MathF.Round(value * 100).ToString("0");

    public void Set(float to, bool tells)
    {
        // Steps count from lowest, and the clamp comes after: from 0 to 1 with step 0.35, 1 snaps
        // to 1.05 and is clamped to 1.
        if (Step > 0) to = lowest + MathF.Round((to - lowest) / Step) * Step;
        // Clamp throws when its bounds are crossed; with Max the value is lowest as long as
        // highest lies below it.
        to = Math.Clamp(to, lowest, MathF.Max(lowest, highest));
        var isNew = to != value;
        value = to;
        // Needed even for an equal value, as a moved bound changes Fraction.
        Show();
        if (isNew && tells) Changed?.Invoke(value);
    }

    public override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        if (Way.Contains(Way.ToLocal(finger.Position))) Follow(finger);
    }

    public virtual bool WantsDrag(Vector2 moved) => IsUsable && MathF.Abs(moved.X) >= MathF.Abs(moved.Y);
    void IDragged.OnDragBegan(Finger finger) => Follow(finger);
    void IDragged.OnDragged(Finger finger) => Follow(finger);
    void IDragged.OnDragEnded(Finger finger) { }

    protected internal override void HandleKeys(Input input)
    {
        var step = Step > 0 ? Step : (highest - lowest) / 20;
        if (input.IsPressed(Key.Left)) Value -= step;
        if (input.IsPressed(Key.Right)) Value += step;
    }

    protected override void OnStateChanged(ControlState state)
    {
        Show();
        if (Knob is { } knob) knob.Scale = new Vector2(state == ControlState.Pressed ? 1.12f : state == ControlState.Hovered ? 1.05f : 1);
    }

    RectTransform Way => Track ?? Rect;

    void Follow(Finger finger)
    {
        // From 10 to 30 on a way of 200, a finger at 50 gives 15. Set clamps a finger beyond the
        // ends, and Max avoids dividing by a width of 0.
        if (IsUsable) Value = lowest + (highest - lowest) * Way.ToLocal(finger.Position).X / MathF.Max(1, Way.Width);
    }

    void Show()
    {
        if (Fill is not null) Fill.Fill = Fraction;
        if (Knob is { } knob) knob.SetAnchors(new Vector2(Fraction, 0.5f), new Vector2(Fraction, 0.5f));
        if (Number is not null) Number.Text = Format(value);
    }
}
