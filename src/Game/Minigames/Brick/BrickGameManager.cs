using BattleLib;

namespace TinAndThread;

/// <summary>
/// Bricks: the player hooks a block, a toy pulls on it, and what leaves its place is collected. Three hooks for each building; the buildings
/// come one after the other, and begin again after the last.
/// </summary>
public sealed partial class BrickGameManager : Component, IMiniGameManager
{
    enum BrickMinigameState { None, WaitingForTry, VehicleRunning, TriesEnded, Judged }

    const int tryCount = 3, Avalanche = 6;
    const float tractionDuration = 3, actionableTractionDuration = 0.5f, settlingDuration = 6, pauseDuration = 0.3f, collectionDuration = 1.8f, minVehicleStrenghtModifier = 0.8f, maxVehicleStrenghtModifier = 3;

    /// <summary>What each block with a toy's sign adds to the pull, once it lies in the chest, for all buildings of this game.</summary>
    const float PowerOfASign = 0.05f;

    static readonly TraitEnum[] traits = [.. Enum.GetValues<TraitEnum>().Where(static trait => trait > TraitEnum.Gunship_Secondary)];
    static List<BrickBuildingConfig> Usual => [.. new[] { "tower", "gatehouse", "bridge" }.Select(static name => new BrickBuildingConfig
    {
        building = new(name, World.Current.Content.Text($"levels/bricks/{name}.json")),
        colorBrickCount = 4,
        colors = traits.Aggregate(static (all, trait) => all | trait),
        actionableBrickCount = 3,
        actions = [BrickActionType.Explosion, BrickActionType.Fire, BrickActionType.Earthquake],
    })];

    readonly NoteLadder notes = new("minigames/plink");
    readonly Queue<double> moved = [];
    List<BrickBuildingConfig> buildingconfigs = Usual;
    Action? gameplayEndedCallBack;
    Camera? covered;
    BrickMinigameState state;
    float curStateTimer, resistance = 1, powerUp;
    int curBuilding, remainingTries, buildingsResistanceLevel = 1, brickCount;

    /// <summary>Nothing gave way at the last pull.</summary>
    bool wasInVain;

    /// <summary>Against this the building's resistance is measured: 1 is an equal match.</summary>
    public float VehiclePower { get; set; } = 1;

    /// <summary>Who pulls.</summary>
    public string Toy { get; set; } = "tin-soldier";
    public Action? Pausing { get; set; }

    /// <summary>One more block lies in the chest.</summary>
    public Action? BrickSent { get; set; }

    /// <summary>Blocks in the chest, of this building and of all since the game began.</summary>
    public int Score { get; private set; }
    public int TotalScore { get; private set; }
    public bool IsPlaying => state is BrickMinigameState.WaitingForTry or BrickMinigameState.VehicleRunning;

    /// <summary>A round has begun, and its end hasn't been told yet.</summary>
    public bool IsOn => state != BrickMinigameState.None;

    /// <summary>A hook would land now.</summary>
    public bool IsWaiting => state == BrickMinigameState.WaitingForTry;

    /// <summary>What still stands or lies about.</summary>
    public IReadOnlyList<BrickBlock> Bricks => shelf.Bricks;

    /// <summary>Where a block is in the window.</summary>
    public System.Numerics.Vector2 PlaceOf(BrickBlock brick) => shelf.ToWindow(brick.Body.Place);

    public void LoadLevel()
    {
        (curBuilding, TotalScore, powerUp) = (0, 0, 0);
        LoadNextRound();
    }

    /// <summary>The old building goes before the new one comes.</summary>
    public void LoadNextRound()
    {
        Cover(false);
        state = BrickMinigameState.None;
        var config = buildingconfigs[curBuilding];
        curBuilding = (curBuilding + 1) % buildingconfigs.Count;
        var building = BrickBuilding.Read(config.building);
        Furnish(building.Bricks, config);
        brickCount = building.Bricks.Count;
        shelf.Build(building);
        resistance = Math.Max(1, buildingsResistanceLevel) * building.GetResistanceModifier();
    }

    /// <summary>Chance says which blocks get colours and signs; the others stay plain.</summary>
    static void Furnish(IReadOnlyList<BrickBlock> bricks, BrickBuildingConfig config)
    {
        var colours = traits.Where(trait => (config.colors & trait) != 0).ToList();
        foreach (var brick in Draw(BrickType.Special, colours.Count > 0 ? config.colorBrickCount : 0))
            (brick.FinalType, brick.Colour) = (BrickType.Special, colours[RandomHelper.GetNext(colours.Count)]);
        foreach (var brick in Draw(BrickType.Actionable, config.actions.Count > 0 ? config.actionableBrickCount : 0))
            (brick.FinalType, brick.Action) = (BrickType.Actionable, config.actions[RandomHelper.GetNext(config.actions.Count)]);

        List<BrickBlock> Draw(BrickType type, int count)
        {
            var left = bricks.Where(brick => brick.GetBrickType() == type).ToList();
            foreach (var brick in left) brick.FinalType = BrickType.Basic;
            while (left.Count > count) left.RemoveAt(RandomHelper.GetNext(left.Count));
            return left;
        }
    }

    /// <summary>A toy twice as strong as the building pulls twice as hard, but nobody more than three times.</summary>
    float VehiclePowerModifier
    {
        get
        {
            var ratio = VehiclePower / resistance;
            var (k, limit) = ratio >= 1 ? (1 / ratio, maxVehicleStrenghtModifier) : (ratio, minVehicleStrenghtModifier);
            return (limit - 1) * (1 - k) + 1;
        }
    }

    public void SetGameplayEndedCallBack(Action callback) => gameplayEndedCallBack = callback;
    public void SetupCamera(Camera camera) => covered = camera;
    public bool IsReadyToPlay() => true;
    public MiniGameItemInitSettings? PullDropSetting() => null;
    public void SpawnItem(MiniGameItemInitSettings? setting = null) { }

    public void SetLevelsListOverride(IMinigameConfigOverride overrides)
    {
        var own = overrides as BrickMinigameConfigOverride;
        buildingconfigs = own?.buildingConfigs?.FindAll(Exists) is { Count: > 0 } list ? list : Usual;
        if (own?.buildingsResistanceLevel > 1) buildingsResistanceLevel = own.buildingsResistanceLevel;
    }

    /// <summary>A building that is missing is left out, or the battle could not go on.</summary>
    static bool Exists(BrickBuildingConfig config)
    {
        if (config.building is not null) return true;
        Log.Error("A battle's list of buildings has one without a file.");
        return false;
    }

    public void StartRound()
    {
        (remainingTries, Score, wasInVain) = (tryCount, 0, false);
        Cover(true);
        StartTry();
        ShowRound();
        // The first building shows how it goes; what to pull of the others is for the player to find out.
        if (TotalScore == 0 && shelf.Bricks.FirstOrDefault(static brick => brick.IsFoot) is { } best) shelf.ShowFirstMove(best.Body.Place);
    }

    void StartTry()
    {
        state = BrickMinigameState.WaitingForTry;
        shelf.ResetVehicle();
        ShowTry();
    }

    void OnTapped(BrickBlock brick)
    {
        if (state != BrickMinigameState.WaitingForTry || MenuManager.GetInstance()?.ActivePopup is not null) return;
        remainingTries--;
        wasInVain = true;
        (state, curStateTimer) = (BrickMinigameState.VehicleRunning, tractionDuration);
        shelf.AttachBrick(brick, VehiclePowerModifier * (1 + powerUp));
        ShowTry();
    }

    /// <summary>Signs do their work at about the moment in which the toy lets go.</summary>
    void OnHooked(BrickBlock brick)
    {
        if (brick.GetBrickType() == BrickType.Actionable)
        {
            (curStateTimer, wasInVain) = (actionableTractionDuration, false);
            brick.ApplyAction(actionableTractionDuration);
        }
    }

    /// <summary>Many at once are a feast.</summary>
    void OnMoved(BrickBlock brick)
    {
        wasInVain = false;
        notes.Next();
        var now = Clock.UnscaledTime;
        while (moved.TryPeek(out var first) && now - first > 1) moved.Dequeue();
        moved.Enqueue(now);
        if (moved.Count != Avalanche + 1) return;
        shelf.Shake(8);
        ShowPride();
    }

    /// <summary>It will never lie in the chest, so nobody waits for it there.</summary>
    void OnSpent()
    {
        brickCount--;
        ShowCount();
    }

    void OnBrickSent(BrickBlock brick)
    {
        (Score, TotalScore) = (Score + 1, TotalScore + 1);
        BrickSent?.Invoke();
        ShowSent();
        if (brick.GetBrickType() != BrickType.Special) return;
        powerUp += PowerOfASign;
        powerUpWidget.UpdateValue(powerUp);
        PlaygroundSounds.Play("battle/ready", 1.2f);
    }

    protected override void OnFrame()
    {
        if (Clock.Scale <= 0 || state == BrickMinigameState.None) return;
        var seconds = Clock.UnscaledDelta;
        ShowToy(seconds);
        if (IsPlaying && shelf.Bricks.Count == 0) EndTries();
        curStateTimer -= seconds;
        switch (state)
        {
            case BrickMinigameState.VehicleRunning:
                if (shelf.HasLetGo && shelf.IsQuiet) curStateTimer = MathF.Min(curStateTimer, pauseDuration);
                if (curStateTimer > 0) break;
                if (remainingTries > 0) StartTry();
                else EndTries();
                break;
            case BrickMinigameState.TriesEnded when curStateTimer <= 0 || shelf.IsQuiet:
                Judge();
                break;
            case BrickMinigameState.Judged when curStateTimer <= 0 && shelf.Treadmill.IsEmpty:
                state = BrickMinigameState.None;
                banner.Object.IsActive = false;
                gameplayEndedCallBack?.Invoke();
                break;
        }
    }

    /// <summary>After the try that is on: what it brings down counts, too. Nobody mocks whoever stops.</summary>
    public void End()
    {
        remainingTries = 0;
        banner.Object.IsActive = false;
        if (state == BrickMinigameState.WaitingForTry) EndTries();
    }

    void EndTries()
    {
        (state, curStateTimer) = (BrickMinigameState.TriesEnded, settlingDuration);
        shelf.ResetVehicle();
    }

    /// <summary>Only when the last block has come down one knows how many are left.</summary>
    void Judge()
    {
        (state, curStateTimer) = (BrickMinigameState.Judged, collectionDuration);
        ShowEnd();
    }

    void Cover(bool covers)
    {
        screen.Object.IsActive = covers;
        if (covered.Exists()) covered.IsEnabled = !covers;
    }
}
