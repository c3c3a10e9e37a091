using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>Plays one turn-based battle in its scene: the rules decide, the runner sets the pace and shows what they decided.</summary>
public partial class BattleRunner : AbstractBattleRunner
{
    static readonly GameLocal<BattleRunner?> current = new(() => null);

    /// <summary>The runner of the battle scene that is open; none outside battle.</summary>
    public static BattleRunner? instance => World.IsRunning ? current.Value.OrNull() : null;

    /// <summary>Speed steps that the player's rank grants.</summary>
    public static int addMaxSpeed => UserInfo.Get()?.VipManager.AddMaxSpeed ?? 0;

    public Func<HumanController> humanControllerTemplate = static () => new HumanManualController();

    /// <summary>The human side of battles with a game between their waves.</summary>
    public Func<HumanController> minigameControllerTemplate = static () => new HumanWithMiniGameController();
    public Func<BotController> botControllerTemplate = static () => new BotController();
    public Func<Unit> unitTemplate = static () => new Unit();
    public Func<SlotSelecter> slotSelecterTemplate = static () => new SlotSelecter();
    public Template<DeathAnim>? deathAnimTemplate;
    public UltimateSkillCinematicController? ultimateSkillCinematicController;

    /// <summary>Each may be absent.</summary>
    public FeedbackPlayer? startBattleFb, endBattleVictoryFb, endBattleDefeatFb, startWavePlayerFb, endWavePlayerFb, startWaveEnemyFb, endWaveEnemyFb, startWaveBossFb, endWaveBossFb;

    /// <summary>In seconds of the battle.</summary>
    public float delayBetweenTurns = 0.35f, delayAfterBattle = 1, delayBeforeEndBattle = 2, resetDelay = 1;

    readonly List<PlayerController> playerControllers = [];
    HumanController? humanController;
    BattleConfigData battleConfigData = null!;
    Battle battle = null!;
    BattleScriptRunner? battleScriptRunner;
    BattleRecorder? battleRecorder;
    BattleWatchdog watchdog = null!;

    /// <summary>The animations that the battle waits for.</summary>
    AnimationRound? round;

    /// <summary>The intro runs or has run.</summary>
    bool battleStarted;

    public event Action? OnBattleStartEvent, OnTurnIntroFinishedEvent, OnReset, OnStartWaveEvent, OnEndWaveEvent;
    public event Action<PlayerController>? OnNewTurnEvent, OnEndTurnEvent;
    public event Action<Unit>? OnUnitActionFinishedEvent, OnUnitCreatedEvent, OnUnitLeavingEvent, OnUnitDestroyedEvent;
    public event Action<SlotSelecter>? OnSlotCreatedEvent;

    /// <summary>Where the unit stands that has its turn now; none when the side has finished.</summary>
    public event Action<Vector2?>? OnUnitTurn;

    public static BattleRunner? GetInstance() => instance;
    public static bool IsBattleScriptRunning() => instance?.battleScriptRunner?.IsScriptRunning() == true;

    public IReadOnlyList<PlayerController> GetPlayers() => playerControllers;
    public HumanController? GetHumanController() => humanController;
    public Battle GetBattle() => battle;
    public BattleLaunchConfig GetBattleConfig() => battleConfig;
    public BattleData GetBattleData() => battleConfig.battle;
    public BattleModeEnum GetCurrentModeEnum() => GetBattleData().mode;
    public string GetNameBattle() => GetBattleData().GetNameLoca();
    public int GetNumberTurn() => battle.turns;
    public BattleRecorder? Recorder => battleRecorder;
    public BattleScriptRunner? ScriptRunner => battleScriptRunner;
    public UltimateSkillCinematicController? GetUltimateSkillCinematicController() => ultimateSkillCinematicController;
    internal AnimationRound? Round => round;
    IBattleHud? Hud => humanController?.GetHud();

    IEnumerable<FeedbackPlayer> WaveFeedbacks => new[] { startWavePlayerFb, endWavePlayerFb, startWaveEnemyFb, endWaveEnemyFb, startWaveBossFb, endWaveBossFb }.OfType<FeedbackPlayer>();

    public Unit GenerateUnit(SceneObject parent) => PlaceNew(unitTemplate(), parent);
    public SlotSelecter GenerateSlotSelecter(SceneObject parent) => PlaceNew(slotSelecterTemplate(), parent);
    public DeathAnim? GetDeathAnim() => deathAnimTemplate?.Place(Object);

    public void RegisterUnit(Unit unit) => OnUnitCreatedEvent?.Invoke(unit);
    public void RegisterSlot(SlotSelecter slotSelecter) => OnSlotCreatedEvent?.Invoke(slotSelecter);
    public void UnregisterUnit(Unit unit) => OnUnitDestroyedEvent?.Invoke(unit);
    public void RaiseUnitTurn(Vector2? cameraPosition) => OnUnitTurn?.Invoke(cameraPosition);

    public override void OnReturnButton() => OpenPauseMenu();

    protected override void OnCreated()
    {
        current.Value = this;
        ultimateSkillCinematicController ??= PlaceNew(UltimateCutIn.Make(), Object);
        watchdog = new(this);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        battleScriptRunner?.Update(Clock.Delta);
        CheckTimer();
        watchdog.Step(Clock.Delta);
    }

    protected override void OnDestroyed()
    {
        if (previousTimeScale >= 0) Clock.Scale = previousTimeScale;
        battleScriptRunner?.UnloadPreloadedContent();
        if (battleConfig is not null)
        {
            KeepScreenAwake(false);
            DLCManager.GetInstance()?.ReleaseAllAtlases();
            UnloadBlessing(battleConfigData ?? GameDataManager.Current!.defaultBattleConfig);
            battleConfig.ResetBattleSpecificConfig();
        }
        if (sceneAsyncLoadHandler?.Scene is { IsLoaded: true } place) World.Current.Scenes.Unload(place);
    }

    /// <summary>The controllers stand below the runner, and the units below their places.</summary>
    static T PlaceNew<T>(T component, SceneObject parent) where T : Component
    {
        parent.Add(component.Object ?? new SceneObject(typeof(T).Name, component));
        return component;
    }
}
