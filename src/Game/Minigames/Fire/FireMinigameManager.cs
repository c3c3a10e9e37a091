using System.Numerics;

namespace TinAndThread;

/// <summary>
/// Fire training: things fly by, and a toy throws match heads at them. Throwing costs breath, so that aiming is better than hurrying; every throw
/// feeds a great fire in which he neither tires nor waits.
/// </summary>
public sealed partial class FireMinigameManager : Component, IMiniGameManager
{
    enum TrainingState { None, TapToStart, Training, Exiting }
    enum TrainingCharacterState { Idle, Tired, Ultimate }

    const float runTimer = 20, endTimerWarning = 4, safeguardExitTimer = 2;
    const float defaultTimeBetweenAttacks = 0.6f, defaultUltimateAttackSpeedUp = 0.6f, ultimateDuration = 5;

    /// <summary>Shares of the whole breath: what comes back in a second, and from where on he throws again.</summary>
    const float initialStaminaRefillRate = 0.2f, minStaminaAfterFatigue = 0.4f;

    /// <summary>What a throw adds to the great fire, by the row of hits.</summary>
    static readonly float[] comboBonusUltimateGain = [0.035f, 0.065f, 0.085f, 0.105f, 0.125f, 0.145f, 0.165f];

    readonly FireBallDropItemList dropItemList = new();
    readonly MinigameScore purse = new();
    readonly NoteLadder notes = new("minigames/plink");
    Action? gameplayEndedCallBack;
    Camera? covered;
    TrainingState trainingState;
    TrainingCharacterState trainingCharacterState;
    FireBallConfig fireBallConfig;
    float curTimer, curStamina, maxStamina, throwCost, curUltimate, attackCooldown, staminaUsageModifier = 1.25f, minigameSpeed, minigameUltaModifier;
    int lastSecond;

    /// <summary>What the dust is; without it one only trains.</summary>
    public ItemData? ScoreItem { get; set; }
    public Action? Pausing { get; set; }
    public int Score { get; private set; }

    /// <summary>The longest row of hits in this round.</summary>
    public int BestCombo { get; private set; }
    public bool IsPlaying => trainingState is TrainingState.TapToStart or TrainingState.Training;

    bool CanThrow => attackCooldown <= 0 && trainingCharacterState != TrainingCharacterState.Tired;

    /// <summary>What flies by now, in pixels of the window.</summary>
    public Vector2? Target => air.Thing is { } thing ? air.ToWindow(thing.Body.Place) : null;

    public void LoadLevel()
    {
        curUltimate = 0;
        LoadNextRound();
    }

    /// <summary>The great fire burns on from round to round.</summary>
    public void LoadNextRound()
    {
        EndExitTraining();
        Cover(false);
    }

    public void SetGameplayEndedCallBack(Action callback) => gameplayEndedCallBack = callback;
    public void SetupCamera(Camera camera) => covered = camera;
    public bool IsReadyToPlay() => true;

    /// <summary>Foes drop nothing that could be thrown at: everybody trains with the same things.</summary>
    public MiniGameItemInitSettings? PullDropSetting() => null;
    public void SpawnItem(MiniGameItemInitSettings? setting = null) { }

    public void SetLevelsListOverride(IMinigameConfigOverride overrides)
    {
        if (overrides is not FireMinigameConfigOverride own) return;
        dropItemList.ApplyOverride(own);
        if (own.staminaModifier > 0) staminaUsageModifier = own.staminaModifier;
    }

    public void StartRound()
    {
        if (trainingState != TrainingState.None) return;
        (trainingState, trainingCharacterState, curTimer, Score, BestCombo, lastSecond) = (TrainingState.TapToStart, TrainingCharacterState.Idle, runTimer, 0, 0, 0);
        SetRoundValues();
        dropItemList.Reset();
        Cover(true);
        ShowRound();
        SpawnItem(freezes: true);
        air.ShowFirstMove(air.Thing!.Body.Place);
    }

    /// <summary>The first toy of the team that still stands. Alone at home it is one who was made for it.</summary>
    static Unit? Trainee => BattleRunner.instance?.GetPlayers()[0].GetUnits().FirstOrDefault(static unit => !unit.IsDead());

    void SetRoundValues()
    {
        attackCooldown = 0;
        var unit = Trainee?.battleLibUnit;
        // Whoever is under a spell trains as himself.
        var own = unit?.GetBaseUnitConfig().baseStats ?? usualStats;
        var total = unit is null ? own : own + unit.GetAdditionalStats();
        fireBallConfig = new(total.attack, total.critRate, total.critDamage / 100);
        curStamina = maxStamina = MathF.Max(1, total.stamina);
        // What makes him stronger tires him less than what he is born with.
        throwCost = staminaUsageModifier * (own.attack + (total.attack - own.attack) * 0.25f);
        (minigameSpeed, minigameUltaModifier) = (total.minigameSpeed > 0 ? total.minigameSpeed : 1, total.minigameUltaModifier > 0 ? total.minigameUltaModifier : 1);
    }

    void SpawnItem(bool freezes)
    {
        var next = dropItemList.GetNextItem();
        air.Put(next, freezes);
        UpdateObjectTypeDisplay(next);
    }

    void OnTapped(Vector2 at)
    {
        if (trainingState == TrainingState.TapToStart)
        {
            trainingState = TrainingState.Training;
            air.Thing?.Freeze(false);
        }
        if (trainingState != TrainingState.Training) return;
        if (!CanThrow)
        {
            ShowRefusal(at);
            return;
        }
        var isUltimate = trainingCharacterState == TrainingCharacterState.Ultimate;
        attackCooldown = defaultTimeBetweenAttacks * (isUltimate ? defaultUltimateAttackSpeedUp / minigameSpeed : 1);
        if (at.X < FireField.LeastAim) return;
        // The throw that lights the great fire burns already, and costs no breath.
        if (!isUltimate) FeedFire();
        FireballLaunch(at, trainingCharacterState == TrainingCharacterState.Ultimate);
        if (trainingCharacterState == TrainingCharacterState.Idle) SpendBreath();
    }

    void FireballLaunch(Vector2 at, bool isUltimate)
    {
        var isCrit = BattleLib.RandomHelper.GetNextSingle() * 100 <= fireBallConfig.unitCritRate;
        air.Throw(new FireMiniGameFireBall(fireBallConfig, isCrit, isUltimate), air.FromWindow(character.Attack(air.ToWindow(at))), at);
        ShowThrow(isUltimate);
    }

    void FeedFire()
    {
        curUltimate += comboBonusUltimateGain[Math.Min(comboDisplay.CurrentCombo, comboBonusUltimateGain.Length - 1)] * minigameUltaModifier;
        if (curUltimate < 1) return;
        (curUltimate, trainingCharacterState) = (1, TrainingCharacterState.Ultimate);
        ShowUltimate(true);
    }

    void SpendBreath()
    {
        if ((curStamina -= throwCost) > 0) return;
        (curStamina, trainingCharacterState) = (0, TrainingCharacterState.Tired);
        ShowFatigue(true);
    }

    void OnItemDestroyed(FireMinigameDestructibleObject thing)
    {
        comboDisplay.IncreaseCombo();
        BestCombo = Math.Max(BestCombo, comboDisplay.CurrentCombo);
        notes.Next();
        var paid = purse.Pay(ScoreItem, thing.score);
        Score += paid;
        ShowScore(thing, paid);
        if (trainingState == TrainingState.Training) SpawnItem(freezes: false);
        else air.Put(null, false);
    }

    protected override void OnFrame()
    {
        if (Clock.Scale <= 0 || trainingState == TrainingState.None) return;
        var seconds = Clock.UnscaledDelta;
        character.Advance(seconds, air, IsPlaying && CanThrow);
        if (trainingState == TrainingState.Exiting && (curTimer -= seconds) <= 0)
        {
            EndExitTraining();
            gameplayEndedCallBack?.Invoke();
        }
        if (trainingState != TrainingState.Training) return;
        (curTimer, attackCooldown, curStamina) = (curTimer - seconds, attackCooldown - seconds, MathF.Min(maxStamina, curStamina + maxStamina * initialStaminaRefillRate * seconds));
        if (trainingCharacterState == TrainingCharacterState.Ultimate && (curUltimate -= seconds / ultimateDuration) <= 0)
        {
            (curUltimate, trainingCharacterState) = (0, TrainingCharacterState.Idle);
            ShowUltimate(false);
        }
        if (trainingCharacterState == TrainingCharacterState.Tired && curStamina > maxStamina * minStaminaAfterFatigue)
        {
            trainingCharacterState = TrainingCharacterState.Idle;
            ShowFatigue(false);
        }
        UpdateHUD();
        if (curTimer < endTimerWarning && (int)MathF.Ceiling(curTimer) is var second && second != lastSecond)
        {
            lastSecond = second;
            ShowLastSecond();
        }
        if (curTimer > 0) return;
        (trainingState, curTimer) = (TrainingState.Exiting, safeguardExitTimer);
        ShowEnd();
    }

    public void End() => curTimer = 0;

    void EndExitTraining()
    {
        trainingState = TrainingState.None;
        air.Clear();
    }

    void Cover(bool covers)
    {
        screen.Object.IsActive = covers;
        if (covered.Exists()) covered.IsEnabled = !covers;
    }
}
