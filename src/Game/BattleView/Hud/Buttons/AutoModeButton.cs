/*
 * Shows one of four auto battle states on a round button. A press only runs the action given to
 * Make; the look changes when SetAutoMode is called with the new state.
 */
namespace TinAndThread;

/// <summary>Turns auto battle on and off, and shows when that is not allowed.</summary>
public sealed class AutoModeButton : Component
{
    public enum AutoState { AUTO, MANUAL, DISABLE_AUTO, DISABLE_MANUAL }

    public Button button = null!;
    public MultiStateUI multiStateUI = null!;

    /// <summary>By <see cref="AutoState"/>.</summary>
    public MultiStateUI.State[] states = [];
    AutoState currentState;

    public AutoState CurrentState => currentState;
    public MultiStateUI MultiStateUI => multiStateUI;
    public bool Interactable { set => button.IsInteractable = value; }

    public static AutoModeButton Make(Action clicked)
    {
        var button = HudButtons.Round("AUTO", clicked);
        var running = Ui.Picture("ui/icon-mark-refresh", 40, 40).At(Align.BottomRight, 8, 2);
        button.Object.Add(running);
        return button.With(new AutoModeButton
        {
            button = button, multiStateUI = button.With(new MultiStateUI()),
            states = [Look(Engine.Look.Go, true), Look(Engine.Look.Second, false), Locked(true), Locked(false)],
        });

        MultiStateUI.State Look(ButtonLook look, bool runs) => new(() => (button.Look, running.Object.IsActive) = (look.Round, runs));
        // Locked only greys the button and keeps telling whether auto runs; whether it takes
        // presses is set apart, through Interactable.
        MultiStateUI.State Locked(bool runs) => new(() => (button.Look, running.Object.IsActive) = (HudButtons.Greyed, runs));
    }

    public void SetAutoMode(AutoState state)
    {
        currentState = state;
        // The enum value is the index, so DISABLE_AUTO, which is 2, picks Locked(true). Enum and
        // array must keep the same order.
        multiStateUI.ChangeState(states[(int)state]);
    }
}
