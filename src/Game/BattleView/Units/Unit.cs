using System.Numerics;

namespace TinAndThread;

/// <summary>
/// Shows one unit of a battle. The rules have decided everything before; the view plays it back, keeps the hit points that
/// are seen, and holds the turn open until all that it started is over.
/// </summary>
public sealed partial class Unit : Component, IUnitColor
{
    /// <summary>What a unit can be shown doing.</summary>
    public enum State { Idle, PrepareAction, MoveToTarget, Action, ReturnToPos, FinishAction, Hit, Dying, Dead, Resurrect, Dodge }

    static readonly (State From, State[] To)[] transitions =
    [
        (State.Idle, [State.PrepareAction, State.MoveToTarget, State.Hit, State.Action, State.Dying, State.Dodge]),
        (State.PrepareAction, [State.MoveToTarget, State.Action]),
        (State.MoveToTarget, [State.Action]),
        (State.Action, [State.Idle, State.ReturnToPos, State.FinishAction]),
        (State.ReturnToPos, [State.FinishAction, State.Idle]),
        (State.FinishAction, [State.Idle]),
        (State.Hit, [State.Dying]),
        (State.Dying, [State.Dead]),
        (State.Dead, [State.Resurrect]),
        (State.Resurrect, [State.Idle]),
        (State.Dodge, [State.Idle]),
    ];

    public Controller? controller;
    public BattleLib.Unit battleLibUnit = null!;
    public AbstractUnitConfig? unitConfig;
    public BattleUnitSlot? unitSlot;
    public SlotSelecter? slotSelecter;
    public BattleSceneManager.TeamSide teamSide;

    /// <summary>The steps forward that the unit has made since it came.</summary>
    public Vector3 positionShiftFromSlot;
    public StateMachine stateMachine = new();
    public UnitAIData? currentAI, startingAI;

    /// <summary>The unit can use none of its skills.</summary>
    public bool incapacitatedStatus;

    /// <summary>It may lie on the field as a skeleton when it is dead.</summary>
    public bool canBeSkeleton = true;
    public bool loaded;

    bool firstInit = true;

    public Transform transform => Transform;

    /// <summary>In the scene, with the depth as the third.</summary>
    public Vector3 Position
    {
        get => new(Transform.WorldPosition, Transform.WorldZ);
        set
        {
            Transform.WorldPosition = new Vector2(value.X, value.Y);
            Transform.Z += value.Z - Transform.WorldZ;
        }
    }

    internal UltimateSkillCinematicController? Cinematic => BattleRunner.instance?.ultimateSkillCinematicController.OrNull();

    /// <summary>Binds the view to a unit of the rules and begins to load its look; also again for another unit.</summary>
    public void Init(BattleUnitSlot unitSlot, BattleSceneManager.TeamSide teamSide, AbstractUnitConfig unitConfig, BattleLib.Unit battleLibUnit,
        UnitAIData? startingAI, SlotSelecter slotSelecter, Controller controller)
    {
        loaded = false;
        this.battleLibUnit = battleLibUnit;
        battleLibUnit.clientRef = this;
        (this.unitConfig, this.unitSlot, this.teamSide, this.slotSelecter) = (unitConfig, unitSlot, teamSide, slotSelecter);
        positionShiftFromSlot = default;
        Position = HomePosition;
        this.startingAI = currentAI = startingAI;
        unitConfig.PreloadSkillFxs();
        currentAI?.PreloadContent();
        if (firstInit) OnUnitDeathEvent += RemoveSkillEffectsOnDeath;
        firstInit = false;
        EndAction();
        InitStateMachine();
        ShowRulesState();
        SetController(controller);
        LoadLook();
    }

    internal bool HasLook => loaded;

    /// <summary>The look has come, and all that its skills show.</summary>
    public bool IsLoaded() => loaded && currentAI?.IsContentPreloaded() != false && unitConfig?.AreSkillFxsPreloaded() != false;

    /// <summary>It can take part in the battle.</summary>
    public bool IsReady() => IsLoaded() && Look?.IsReady() == true;

    public Controller? GetController() => controller;

    public void SetController(Controller? controller)
    {
        this.controller = controller;
        if (currentUnitVisual.Exists() && controller is PlayerController side && side.IsHuman()) currentUnitVisual.SetCurrentPlayerUnit(true);
    }

    /// <summary>Puts what is shown back to what the rules say.</summary>
    public void ResetUnit()
    {
        currentAI = startingAI;
        EndAction();
        ShowRulesState();
        RemoveSkillEffects();
    }

    /// <summary>Ends every effect shown and lets go of what was loaded for the unit's skills.</summary>
    public void ResetLoadedEffects()
    {
        RemoveSkillEffects();
        unitConfig?.UnloadPreloadedFx();
        startingAI?.UnloadPreloadedContent();
        if (currentAI != startingAI) currentAI?.UnloadPreloadedContent();
    }

    protected override void OnCreated()
    {
        unitViewSharedConfig = UnitViewSharedConfig.GetInstance();
        CreateNodes();
    }

    protected override void OnFrame()
    {
        stateMachine.Update();
        FallWhenFree();
    }

    protected override void OnDestroyed()
    {
        if (BattleRunner.instance is { } runner) runner.UnregisterUnit(this);
        ResetLoadedEffects();
        stateMachine.Clear();
        if (controller is PlayerController side) side.RemoveUnit(this);
        ReleaseLook();
    }

    /// <summary>Where the unit belongs, with the steps that it has made.</summary>
    Vector3 HomePosition => unitSlot is { } slot ? new Vector3(slot.Transform.WorldPosition, slot.Transform.WorldZ) + positionShiftFromSlot : Position;

    void ShowRulesState()
    {
        shouldMoveBeforeAttacking = false;
        delayedEffectsInQueue = 0;
        resultsToCome.Clear();
        life.Follow(battleLibUnit);
        canBeSkeleton = true;
    }

    void InitStateMachine()
    {
        stateMachine.Clear();
        stateMachine = new StateMachine();
        Register<UnitStateIdle>(State.Idle);
        Register<UnitStatePrepareAction>(State.PrepareAction);
        Register<UnitStateMoveTo>(State.MoveToTarget);
        Register<UnitStateAction>(State.Action);
        Register<UnitStateMoveTo>(State.ReturnToPos);
        Register<UnitStateFinishAction>(State.FinishAction);
        Register<UnitStateHit>(State.Hit);
        Register<UnitStateDying>(State.Dying);
        Register<UnitStateDead>(State.Dead);
        Register<UnitStateResurrect>(State.Resurrect);
        Register<UnitStateDodge>(State.Dodge);
        foreach (var (from, to) in transitions) stateMachine.RegisterTransitionList((int)from, to.Select(state => (int)state));
        Request(State.Idle, null, new StateMachineStateParameters(this, () => idleFeedbacks));
    }

    void Register<T>(State state) where T : StateMachineState, new() => stateMachine.RegisterState((int)state, static () => new T());

    bool Request(State state, Action? finished, StateMachineStateParameters parameters) =>
        stateMachine.SetCurrentState((int)state, finished is null ? null : _ => finished(), parameters);
}
