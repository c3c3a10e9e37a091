using System.Numerics;

namespace TinAndThread;

/// <summary>
/// The fingers as the scenes behind the interface see them: one that is followed from press to release, and with
/// <see cref="enableMultiTouch"/> all of them. What the interface has taken is marked, so that maps leave it alone.
/// </summary>
public sealed class InputManager : Component
{
    static readonly GameLocal<State> state = new(() => new State());

    public bool enableMultiTouch;

    /// <summary>The back key went down.</summary>
    public static event Action? ReturnPressed
    {
        add => state.Value.ReturnPressed += value;
        remove => state.Value.ReturnPressed -= value;
    }

    /// <summary>The same object in every frame: read it, don't keep it.</summary>
    public static InputEvent GetInputEvent() => state.Value.Primary;
    public static IReadOnlyList<InputEvent> GetInputEvents() => state.Value.All;

    /// <summary>The followed finger went down on the interface, wherever it is now.</summary>
    public static bool IsPointerOverUIElement() => state.Value.PointerIsOverUI;

    public static InputType GetInputTypeFromTouchPhase(FingerPhase phase) => phase switch
    {
        FingerPhase.Began => InputType.Press,
        FingerPhase.Held => InputType.Move,
        FingerPhase.Ended or FingerPhase.Cancelled => InputType.Release,
        _ => InputType.None,
    };

    public void SetMultiTouch(bool enable)
    {
        enableMultiTouch = enable;
        World.Current.Input.TakesSeveralFingers = enable;
    }

    protected override void OnCreated() => SetMultiTouch(enableMultiTouch);

    protected override void OnFrame()
    {
        var now = state.Value;
        var input = World.Current.Input;
        now.Follow(input.Fingers);
        now.All.Clear();
        if (enableMultiTouch) now.All.AddRange(input.Fingers.Select(finger => Fill(new InputEvent { inputId = finger.Id }, finger)));
        if (input.IsPressed(Key.Back)) now.ReturnPressed?.Invoke();
    }

    static InputEvent Fill(InputEvent record, Finger finger)
    {
        record.position = new Vector3(finger.Position, 0);
        record.inputType = GetInputTypeFromTouchPhase(finger.Phase);
        return record;
    }

    sealed class State
    {
        int touchId = -1;

        public InputEvent Primary { get; } = new();
        public List<InputEvent> All { get; } = [];
        public bool PointerIsOverUI { get; private set; }
        public Action? ReturnPressed;

        public void Follow(IReadOnlyList<Finger> fingers)
        {
            if (fingers.Count == 0)
            {
                (Primary.position, Primary.inputType) = (default, InputType.None);
                return;
            }
            var finger = fingers.FirstOrDefault(other => other.Id == touchId) ?? fingers[0];
            touchId = finger.Id;
            Fill(Primary, finger);
            if (Primary.inputType == InputType.Press) PointerIsOverUI = finger.Owner is not null;
        }
    }
}
