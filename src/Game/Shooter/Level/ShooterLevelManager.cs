using System.Numerics;

namespace TinAndThread;

/// <summary>
/// One level of the shooter mode, from its first step to its end. It knows neither screens nor files and runs in steps of a fixed length,
/// so a computer plays it as fast as it can, and the same seed and the same orders bring the same level.
/// </summary>
public sealed partial class ShooterLevelManager
{
    public enum GameState { None, Start, Wave, MiniGame, BlessingChoice, End }

    /// <summary>Seconds.</summary>
    public const float StepTime = 1 / 60f;

    readonly Dictionary<ShooterLevelStructure.GameStep.GameStepType, AbstractShooterGameStepRunner> gameSteprunnerCollection;
    readonly List<ShooterProjectile> projectiles = [];
    readonly GroundBox[] lowBoxes;
    readonly float difficultyScale;
    float ahead;
    bool shouldMoveToNextStepAfterBlessingSelection;
    int openedParcels;

    /// <param name="loops">Rounds of the story behind the player.</param>
    public ShooterLevelManager(ShooterLevelStructure structure, int seed, int loops = 0)
    {
        difficultyScale = structure.DifficultyAfter(loops);
        (Structure, Map, Dice) = (structure, structure.map!, new Random(seed));
        foreach (var box in Map.boxes)
        {
            var size = box.size == default ? ShooterBoxes.SizeOf(box.art) : box.size;
            Ground.Add(new GroundBox(box.at, new Vector2(size.X, size.Z), size.Y, box.turn, box.bottom) { Owner = box });
        }
        lowBoxes = [.. Ground.Shapes.OfType<GroundBox>().Where(static box => box is { Bottom: 0, High: > 0.45f and < 0.82f })];
        Ways = new GroundWays(Ground, Map.corner, Map.size);
        foreach (var (name, positions) in Map.places) wayPoints[name] = new ShooterSpawnPositionHandler(positions);
        foreach (var (name, at) in Map.entrances)
        {
            enemySpawnPoints[name] = new ShooterSpawnPositionHandler(at) { distanceBetweenPoints = 0.75f, desiredCount = Map.view == ShooterMapData.View.Gunship ? 16 : 10 };
            enemySpawnPoints[name].GenerateSpawnList();
        }
        gameSteprunnerCollection = new()
        {
            [ShooterLevelStructure.GameStep.GameStepType.MoveTo] = new ShooterGameSteprunnerMoveTo(this),
            [ShooterLevelStructure.GameStep.GameStepType.HoldPosition] = new ShooterGameStepRunnerHold(this),
            [ShooterLevelStructure.GameStep.GameStepType.KillAll] = new ShooterGameStepRunnerKillAll(this),
        };
        Control = new ShooterControl(this);
    }

    public ShooterLevelStructure Structure { get; }
    public ShooterMapData Map { get; }
    public ShooterGround Ground { get; } = new();
    public GroundWays Ways { get; }
    public Random Dice { get; }

    /// <summary>For whoever shows the level; nobody listens when a computer plays it.</summary>
    public ShooterNews News { get; } = new();

    /// <summary>What the player's hands do.</summary>
    public ShooterControl Control { get; }

    /// <summary>Over the squad, on maps that are seen from it.</summary>
    public Gunship? Gunship { get; private set; }

    /// <summary>Seconds that have been played; everybody's pauses are measured by it, and it goes on after the end.</summary>
    public float Time { get; private set; }

    /// <summary>Seconds of fight.</summary>
    public float MissionTime { get; private set; }
    public GameState CurrentState { get; private set; }
    public bool IsWon { get; private set; }
    public bool IsGivenUp { get; private set; }
    public int CurrentStepIndex { get; private set; } = -1;
    public int StepCount => Structure.gameSteps.Count;
    public ShooterLevelStructure.GameStep? CurrentStep => Structure.gameSteps.ElementAtOrDefault(CurrentStepIndex);
    public AbstractShooterGameStepRunner? CurrentRunner { get; private set; }

    /// <summary>Seconds until everything is lost; 0 = without end.</summary>
    public float GlobalTimer { get; private set; }
    public IReadOnlyList<ShooterProjectile> Projectiles => projectiles;

    /// <summary>Opens a choice, as between two steps; without it the next step comes at once.</summary>
    public Action? ChoiceWanted { get; set; }

    /// <summary>Opens a small game before a step, and before its choice; it ends with <see cref="OnMiniGameEnded"/>.</summary>
    public Action? GameWanted { get; set; }

    /// <summary>Everybody stands; the first step begins.</summary>
    public void StartGame()
    {
        (CurrentState, GlobalTimer, CurrentStepIndex) = (GameState.Start, Structure.globalTimer, -1);
        if (!Structure.startWithMiniGame || !StartMiniGame()) MoveToNextStep();
    }

    /// <summary>Runs as many steps as fit into the time that has passed.</summary>
    public void Run(float seconds)
    {
        RunDeferred();
        for (ahead += seconds; ahead >= StepTime; ahead -= StepTime) Step();
    }

    public void Step()
    {
        if (IsGivenUp || CurrentState is not (GameState.Wave or GameState.End)) return;
        Time += StepTime;
        if (CurrentState == GameState.Wave) MissionTime += StepTime;
        if (CurrentState == GameState.Wave && !IsInTime()) return;
        if (CurrentState == GameState.Wave) HandleEnemySpawnTimer();
        FindDangers();
        // Nobody leads or shoots from above any more when it is over.
        if (CurrentState == GameState.Wave)
        {
            Control.Step(StepTime);
            Gunship?.Step(StepTime);
        }
        var everybody = characters.ToArray();
        foreach (var character in everybody) character.Step(StepTime);
        PartCrowd();
        FlyOn();
        Ground.Step();
        if (Time >= nextMarks) MarkStanding();
        if (CurrentState == GameState.Wave) CurrentRunner?.UpdateStep();
    }

    public T Add<T>(T projectile) where T : ShooterProjectile
    {
        projectiles.Add(projectile);
        return projectile;
    }

    public void StartWave(int index)
    {
        (spawnTimer, CurrentRunner, CurrentStepIndex) = (0, null, index);
        var step = Structure.gameSteps[index];
        if (!gameSteprunnerCollection.TryGetValue(step.type, out var runner))
        {
            Log.Error($"========Game step not found: {step.type}");
            return;
        }
        CurrentState = GameState.Wave;
        (CurrentRunner = runner).StartStep(step);
        if (step.targetPoint != "") currentSpawnPoint = step.targetPoint;
        News.StepStarted?.Invoke(step);
        Raise(step.startingFeedbackEvent);
    }

    static void Raise(string? eventName)
    {
        if (eventName is { Length: > 0 }) GameEventChannel.Raise(new NamedGameEvent(eventName));
    }

    /// <summary>The running step is done.</summary>
    public void OnStepFinished()
    {
        SetPlayerUnitsInvulnerable(true);
        News.StepFinished?.Invoke(CurrentStep!);
        Raise(CurrentStep!.endingFeedbackEvent);
        if (CurrentStepIndex >= StepCount - 1 || !StartMiniGame()) Choose();
    }

    bool StartMiniGame()
    {
        if (GameWanted is null) return false;
        CurrentState = GameState.MiniGame;
        // The next step announces itself before the small game, and once more when it begins.
        Raise(Structure.gameSteps.ElementAtOrDefault(CurrentStepIndex + 1)?.startingFeedbackEvent);
        GameWanted();
        return true;
    }

    /// <summary>The small game before a step is over.</summary>
    public void OnMiniGameEnded()
    {
        if (CurrentState == GameState.MiniGame) Choose();
    }

    void Choose()
    {
        if (CurrentStepIndex < StepCount - 1 && ChoiceWanted is not null)
        {
            (CurrentState, shouldMoveToNextStepAfterBlessingSelection) = (GameState.BlessingChoice, true);
            ChoiceWanted();
        }
        else MoveToNextStep();
    }

    /// <summary>Each parcel holds a choice of its own: the step waits for it and goes on.</summary>
    public void OnBlessingCrateDestroyed()
    {
        if (ChoiceWanted is null) return;
        // One blast may open several.
        if (CurrentState == GameState.BlessingChoice) openedParcels++;
        if (CurrentState != GameState.Wave) return;
        (CurrentState, shouldMoveToNextStepAfterBlessingSelection) = (GameState.BlessingChoice, false);
        ChoiceWanted();
    }

    /// <summary>The player has chosen, or not.</summary>
    public void OnblessingChoiceFinished()
    {
        if (CurrentState != GameState.BlessingChoice) return;
        if (openedParcels > 0)
        {
            openedParcels--;
            ChoiceWanted!();
        }
        else if (shouldMoveToNextStepAfterBlessingSelection) MoveToNextStep();
        else CurrentState = GameState.Wave;
    }

    /// <summary>Given up: nobody wins, and nothing moves any more.</summary>
    public void ForfeitBattle()
    {
        if (CurrentState == GameState.End) return;
        IsGivenUp = true;
        End(false);
        foreach (var character in characters) character.Halt();
    }

    void MoveToNextStep()
    {
        if (CurrentStepIndex + 1 >= StepCount)
        {
            End(true);
            return;
        }
        SetPlayerUnitsInvulnerable(false);
        StartWave(CurrentStepIndex + 1);
    }

    void End(bool isWon)
    {
        if (CurrentState == GameState.End) return;
        (CurrentState, IsWon) = (GameState.End, isWon);
        if (isWon) SetPlayerUnitsInvulnerable(true);
        News.Ended?.Invoke(isWon);
    }

    bool IsInTime()
    {
        if (GlobalTimer <= 0 || (GlobalTimer -= StepTime) > 0) return true;
        GlobalTimer = 0;
        foreach (var toy in Players.ToArray()) toy.Health.Kill();
        End(false);
        return false;
    }

    void SetPlayerUnitsInvulnerable(bool isOn)
    {
        foreach (var toy in Players) toy.Health.ImmuneToDamage = isOn;
    }

    void FlyOn()
    {
        for (var i = 0; i < projectiles.Count; i++) projectiles[i].Step(StepTime);
        projectiles.RemoveAll(static projectile => projectile.IsOver);
    }
}
