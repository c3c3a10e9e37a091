namespace TinAndThread;

/// <summary>
/// What a unit is shown doing. States lie on a stack: a new one suspends the one below, which goes on when the new one is over.
/// </summary>
public sealed class StateMachine
{
    readonly Stack<StateStackElement> states = new();
    readonly Dictionary<int, Func<StateMachineState>> statesList = [];
    readonly Dictionary<int, HashSet<int>> allowedTransitions = [];

    public void RegisterState(int id, Func<StateMachineState> stateClass) => statesList.Add(id, stateClass);

    public void RegisterTransitionList(int fromState, params IEnumerable<int> toStates)
    {
        if (!allowedTransitions.TryGetValue(fromState, out var allowed)) allowedTransitions[fromState] = allowed = [];
        allowed.UnionWith(toStates);
    }

    public StateMachineState? GetCurrentState() => states.TryPeek(out var top) ? top.State : null;
    public int GetCurrentStateId() => states.TryPeek(out var top) ? top.Type : -1;

    /// <summary>Answers whether the state was entered. A refused request changes nothing and never calls back.</summary>
    public bool SetCurrentState(int state, Action<StateMachineState>? stateFinishedCallback, StateMachineStateParameters parameters)
    {
        if (!statesList.TryGetValue(state, out var create))
        {
            Log.Error($"StateMachine.SetCurrentState: no state found for {state}");
            parameters.Dispose();
            return false;
        }
        if (!CanMoveToState(state))
        {
            PopFinishedStates();
            if (!CanMoveToState(state))
            {
                Log.Warning($"StateMachine.SetCurrentState: moving to state {state} is not allowed from current {GetCurrentStateId()}");
                parameters.Dispose();
                return false;
            }
        }
        var next = create();
        next.Init(parameters);
        if (stateFinishedCallback is not null) next.OnStateFinished += stateFinishedCallback;
        PushState(new StateStackElement(state, next));
        return true;
    }

    public bool CanMoveToState(int state)
    {
        if (states.Count == 0) return true;
        if (allowedTransitions.TryGetValue(GetCurrentStateId(), out var allowed)) return allowed.Contains(state);
        Log.Warning($"StateMachine.CanMoveToState: no rules found for current state{GetCurrentStateId()}");
        return false;
    }

    /// <summary>Whether a request would be granted, also once what is already over has left the stack.</summary>
    public bool WouldMoveToState(int state)
    {
        if (states.Count > 0 && allowedTransitions.GetValueOrDefault(GetCurrentStateId())?.Contains(state) == true) return true;
        PopFinishedStates();
        return states.Count == 0 || allowedTransitions.GetValueOrDefault(GetCurrentStateId())?.Contains(state) == true;
    }

    public void Update()
    {
        PopFinishedStates();
        GetCurrentState()?.Update();
    }

    /// <summary>Lets go of everything that the states listen to.</summary>
    public void Clear()
    {
        while (states.TryPop(out var element)) element.State.Release();
    }

    void PushState(StateStackElement element)
    {
        PopFinishedStates();
        GetCurrentState()?.OnLeaveState();
        states.Push(element);
        element.State.OnEnter();
    }

    void PopState()
    {
        var state = states.Pop().State;
        state.OnExit();
        state.Release();
        GetCurrentState()?.OnBackToState();
    }

    void PopFinishedStates()
    {
        while (GetCurrentState() is { } top && !top.IsStateRunning()) PopState();
    }

    readonly record struct StateStackElement(int Type, StateMachineState State);
}
