namespace Engine;

/// <summary>A small state machine that plays one clip after the other on an object, led by parameters and triggers.</summary>
public sealed class Animator : MovingComponent
{
    readonly Dictionary<string, AnimatorState> states = [];
    readonly Dictionary<string, float> parameters = [];
    readonly HashSet<string> triggers = [];
    readonly AnimatorState first;
    ClipPlayer? player;

    /// <summary>The first state is the one that it starts in.</summary>
    public Animator(params AnimatorState[] states)
    {
        if (states.Length == 0) throw new ArgumentException("An animator needs a state.");
        first = states[0];
        foreach (var state in states) this.states.Add(state.Name, state);
    }

    /// <summary>Transitions that are tried in every state, before its own.</summary>
    public IReadOnlyList<Transition> FromAnywhere { get; init; } = [];

    /// <summary>What the clips move; the object itself unless set before the first frame.</summary>
    public IAnimated? Target { get; set; }
    public AnimatorState? State { get; private set; }
    public float Speed { get; set; } = 1;
    public IEnumerable<Clip> Clips => states.Values.Select(state => state.Clip).OfType<Clip>();

    public event Action<AnimatorState>? Entered, Stepped, Exited;
    public event Action<ClipEvent>? Happened;

    public void SetTrigger(string name) => triggers.Add(name);
    /// <summary>Set, and not yet used by any way.</summary>
    public bool IsTriggered(string name) => triggers.Contains(name);
    public void ResetTrigger(string name) => triggers.Remove(name);
    public void Set(string name, bool value) => Set(name, value ? 1 : 0);
    public void Set(string name, float value) => parameters[name] = value;
    public float Get(string name) => parameters.GetValueOrDefault(name);
    public bool Is(string name) => Get(name) != 0;

    /// <summary>Whether some way between the states asks for this trigger.</summary>
    public bool Knows(string trigger) => FromAnywhere.Concat(states.Values.SelectMany(state => state.Transitions)).Any(way => way.Trigger == trigger);

    /// <summary>Goes to a state at once, whatever the transitions say.</summary>
    public void Play(string state)
    {
        if (!states.TryGetValue(state, out var next)) throw new ArgumentException($"{this} has no state {state}.");
        if (State is { } old) Exited?.Invoke(old);
        State = next;
        if (next.Clip is { } clip) Player.Play(clip);
        else Player.Stop();
        Entered?.Invoke(next);
    }

    ClipPlayer Player
    {
        get
        {
            if (player is not null) return player;
            player = new ClipPlayer(Target ?? new ObjectChannels(Object));
            player.Happened += happened => Happened?.Invoke(happened);
            return player;
        }
    }

    protected override void OnMotion()
    {
        if (State is null) Play(first.Name);
        if (Next() is { } next) Play(next);
        var state = State!;
        Player.Speed = Speed * state.Speed;
        Player.Step(Clock.Delta);
        if (State == state) Stepped?.Invoke(state);
    }

    string? Next()
    {
        foreach (var transition in FromAnywhere)
            if (transition.To != State!.Name && IsOpen(transition)) return transition.To;
        foreach (var transition in State!.Transitions)
            if (IsOpen(transition)) return transition.To;
        return null;
    }

    bool IsOpen(Transition transition)
    {
        if (transition.AfterClip && Player.IsPlaying) return false;
        if (transition.Trigger is { } name && !triggers.Contains(name)) return false;
        if (transition.When is { } condition && !condition(this)) return false;
        if (transition.Trigger is { } used) triggers.Remove(used);
        return true;
    }
}
