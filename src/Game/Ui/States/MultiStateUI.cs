namespace TinAndThread;

/// <summary>A widget with several looks. Each state says what changes when it comes and, if need be, when it goes.</summary>
public partial class MultiStateUI : Component
{
    public class State
    {
        public Action? changes, onStateLeave;

        public State() { }
        public State(Action? changes, Action? onStateLeave = null) => (this.changes, this.onStateLeave) = (changes, onStateLeave);

        public static implicit operator State(Action changes) => new(changes);
    }

    public Label? text;
    State? current;

    /// <summary>Without a state the present one is left but stays the present one.</summary>
    public void ChangeState(State? state)
    {
        current?.onStateLeave?.Invoke();
        if (state is null) return;
        current = state;
        state.changes?.Invoke();
    }
}
