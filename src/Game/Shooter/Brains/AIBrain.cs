using System.Numerics;

namespace TinAndThread;

/// <summary>Decides for a character while no player does. It is in one state at a time, does what belongs to it, and leaves it when one of its questions is answered.</summary>
public sealed class AIBrain
{
    readonly AIState[] states;
    GroundLayers targetSide;

    /// <param name="states">The first is where it begins.</param>
    public AIBrain(ShooterCharacter owner, params AIState[] states)
    {
        (Owner, this.states) = (owner, states);
        foreach (var action in states.SelectMany(static state => state.Actions)) action.Initialization(this);
        foreach (var transition in states.SelectMany(static state => state.Transitions)) Prepare(transition);
    }

    /// <summary>Asked before everything else, whatever it is about.</summary>
    public AITransition? FromAnywhere
    {
        get;
        init
        {
            field = value;
            if (value is not null) Prepare(value);
        }
    }

    public ShooterCharacter Owner { get; }
    public AIState? CurrentState { get; private set; }
    public float TimeInThisState { get; private set; }

    /// <summary>Whom it is about: to shoot, to bite or to heal. Who falls, can't be seen any more or changes sides is lost.</summary>
    public ShooterCharacter? Target
    {
        get => field is { IsDead: false, invisibiltyRate: <= 0 } && field.Side == targetSide ? field : null;
        set
        {
            HasNewTarget |= field != value;
            (field, targetSide) = (value, value?.Side ?? default);
        }
    }

    /// <summary>Since this state began.</summary>
    public bool HasNewTarget { get; private set; }

    /// <summary>Nobody can be seen: it aims where its target has to come up again.</summary>
    public bool IsCheating { get; set; }

    /// <summary>How it can be made bolder or more careful; not every brain can.</summary>
    public BrainBehaviorConfig? BehaviorConfig { get; init; }

    /// <summary>Where its gun points.</summary>
    public Vector3 Aim { get; set; }

    /// <summary>Hit on the head since this state began.</summary>
    public bool WasStruckHard { get; private set; }

    /// <summary>Seconds since somebody has hurt it.</summary>
    public float Unhurt { get; private set; }

    public void Step(float time)
    {
        if (CurrentState is null) TransitionToState(states[0].Name);
        if (FromAnywhere is { } first && first.TrueState != CurrentState!.Name && first.Decision.Decide()) TransitionToState(first.TrueState);
        TimeInThisState += time;
        Unhurt += time;
        foreach (var action in CurrentState!.Actions) action.PerformAction(time);
        foreach (var transition in CurrentState.Transitions)
        {
            if (!transition.Decision.Decide()) continue;
            TransitionToState(transition.TrueState);
            return;
        }
    }

    /// <summary>Begins anew, as after it has fought for the other side.</summary>
    public void ResetBrain()
    {
        Leave();
        (CurrentState, Target) = (null, null);
    }

    public void OnHit(bool isWeakSpot)
    {
        Unhurt = 0;
        WasStruckHard |= isWeakSpot;
    }

    void Prepare(AITransition transition)
    {
        transition.Decision.Initialization(this);
        if (!Array.Exists(states, state => state.Name == transition.TrueState)) throw new ArgumentException($"No state is called {transition.TrueState}.");
    }

    void TransitionToState(string name)
    {
        Leave();
        (CurrentState, TimeInThisState, WasStruckHard, HasNewTarget) = (Array.Find(states, state => state.Name == name)!, 0, false, false);
        foreach (var action in CurrentState.Actions) action.OnEnterState();
        foreach (var transition in CurrentState.Transitions) transition.Decision.OnEnterState();
    }

    void Leave()
    {
        foreach (var action in CurrentState?.Actions ?? []) action.OnExitState();
    }
}

/// <summary>What somebody does for a while, and what leads on.</summary>
public sealed record AIState(string Name, AIAction[] Actions, AITransition[] Transitions);

/// <summary>A question, and where a yes leads.</summary>
public sealed record AITransition(AIDecision Decision, string TrueState);

/// <summary>Belongs to a brain and hears when its state begins.</summary>
public abstract class AIPart
{
    protected AIBrain Brain { get; private set; } = null!;
    protected ShooterCharacter Owner => Brain.Owner;
    protected ShooterLevelManager Level => Brain.Owner.Level;

    public virtual void Initialization(AIBrain brain) => Brain = brain;
    public virtual void OnEnterState() { }
}

public abstract class AIAction : AIPart
{
    public virtual void PerformAction(float time) { }
    public virtual void OnExitState() { }
}

public abstract class AIDecision : AIPart
{
    public abstract bool Decide();
}
