namespace TinAndThread;

/// <summary>Knows when a step of the level is done.</summary>
public abstract class AbstractShooterGameStepRunner(ShooterLevelManager levelManager)
{
    protected readonly ShooterLevelManager levelManager = levelManager;
    protected ShooterLevelStructure.GameStep gameStep = null!;
    protected float stepTimer;
    bool endTriggered;

    /// <summary>When the last foes of the step come.</summary>
    public float LastSpawnTime { get; private set; }

    /// <summary>Seconds left to hold out; none when the step doesn't count them.</summary>
    public virtual float? Remaining => null;

    /// <summary>What is asked of the player, as a text key.</summary>
    public abstract string BaseText { get; }

    public virtual void StartStep(ShooterLevelStructure.GameStep step)
    {
        (gameStep, stepTimer, endTriggered) = (step, 0, false);
        LastSpawnTime = step.enemySpawnConfigs.Count == 0 ? 0 : Math.Max(0, step.enemySpawnConfigs.Max(static entry => entry.spawnTime));
    }

    public void UpdateStep()
    {
        if (endTriggered) return;
        stepTimer += ShooterLevelManager.StepTime;
        if (!IsDone()) return;
        endTriggered = true;
        levelManager.OnStepFinished();
    }

    protected abstract bool IsDone();

    protected bool ValidateAllEnemiesKilled() => levelManager.SpawnTimer >= LastSpawnTime && levelManager.Enemies.Count == 0;
}

/// <summary>The squad goes to a place.</summary>
public sealed class ShooterGameSteprunnerMoveTo(ShooterLevelManager levelManager) : AbstractShooterGameStepRunner(levelManager)
{
    const float StartCheckDelay = 0.5f;

    public override string BaseText => "OBJECTIVE_MOVE";

    public override void StartStep(ShooterLevelStructure.GameStep step)
    {
        base.StartStep(step);
        if (!levelManager.WayPoints.TryGetValue(step.targetPoint, out var place))
        {
            // Nobody can go there, so nobody has to.
            Log.Error($"========Waypoint not found: {step.targetPoint}");
            return;
        }
        var number = 0;
        foreach (var toy in levelManager.Players.Where(static toy => !toy.IsDead))
        {
            var at = place.Positions[number % place.Positions.Count];
            toy.Errand = toy.Place = number < place.Positions.Count ? at : levelManager.Beside(toy, at, number);
            number++;
            toy.Duck(false);
            toy.Pathfinder.SetNewDestination(toy.Place);
        }
    }

    protected override bool IsDone() =>
        stepTimer > StartCheckDelay && (!gameStep.requireAllEnemiesKilled || ValidateAllEnemiesKilled())
        && levelManager.Players.TrueForAll(static toy => toy.IsDead || toy.Pathfinder.NextWaypointIndex < 0);
}

/// <summary>The squad holds out for a time.</summary>
public sealed class ShooterGameStepRunnerHold(ShooterLevelManager levelManager) : AbstractShooterGameStepRunner(levelManager)
{
    public override float? Remaining => gameStep.time > stepTimer ? gameStep.time - stepTimer : null;
    public override string BaseText => Remaining is null && gameStep.requireAllEnemiesKilled ? "OBJECTIVE_KILL_ALL" : "OBJECTIVE_HOLD";

    protected override bool IsDone() => stepTimer >= gameStep.time && (!gameStep.requireAllEnemiesKilled || ValidateAllEnemiesKilled());
}

/// <summary>Nobody may be left.</summary>
public sealed class ShooterGameStepRunnerKillAll(ShooterLevelManager levelManager) : AbstractShooterGameStepRunner(levelManager)
{
    public override string BaseText => "OBJECTIVE_KILL_ALL";

    protected override bool IsDone() => ValidateAllEnemiesKilled();
}
