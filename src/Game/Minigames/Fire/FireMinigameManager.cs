using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>
/// Fire training: things fly by, and a toy throws match heads at them. Throwing costs breath, so that aiming is better than hurrying; every throw
/// feeds a great fire in which he neither tires nor waits.
/// </summary>
public sealed partial class FireMinigameManager : Component, IMiniGameManager
{
    enum TrainingState { None, TapToStart, Training, Exiting }
    enum TrainingCharacterState { Idle, Tired, Ultimate }

    const float RunTimer = 20, EndTimerWarning = 4, TimeBetweenAttacks = 0.6f, UltimateSpeedUp = 0.6f, UltimateDuration = 5, ExitTime = 1.6f;

    /// <summary>Shares of the whole breath: what a throw costs, what comes back in a second, and from where on he throws again.</summary>
    const float ThrowCost = 0.2f, StaminaRefill = 0.2f, StaminaAfterFatigue = 0.4f;

    /// <summary>What a throw adds to the great fire, by the row of hits.</summary>
    static readonly float[] comboBonusUltimateGain = [0.03f, 0.04f, 0.05f, 0.06f, 0.08f, 0.1f, 0.12f];

    readonly FireBallDropItemList dropItemList = new();
    readonly NoteLadder notes = new("minigames/plink");
    Action? gameplayEndedCallBack;
    Camera? covered;
    TrainingState trainingState;
    TrainingCharacterState characterState;
    float curTimer, curStamina = 1, curUltimate, attackCooldown, staminaUsageModifier = 1, speed = 1, ultimateGain = 1;
    float attack = 1, baseAttack = 1;
    int combo, hits, lastSecond;

    /// <summary>What the dust is; without it one only trains.</summary>
    public ItemData? ScoreItem { get; set; }
    public Action? Pausing { get; set; }
    public int Score { get; private set; }
    public bool IsPlaying => trainingState is TrainingState.TapToStart or TrainingState.Training;

    /// <summary>What flies by now, in pixels of the window.</summary>
    public System.Numerics.Vector2? Target => air.Thing is { } thing ? air.ToWindow(thing.Body.Place) : null;

    /// <summary>Every round begins with the first things.</summary>
    public void LoadLevel() => dropItemList.Reset();

    /// <summary>Also in the middle of a training.</summary>
    public void LoadNextRound()
    {
        StopRoutines();
        trainingState = TrainingState.None;
        air.Clear();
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
        (trainingState, characterState, curTimer, combo, hits, Score, lastSecond) = (TrainingState.TapToStart, TrainingCharacterState.Idle, RunTimer, 0, 0, 0, 0);
        SetRoundValues();
        dropItemList.Reset();
        Cover(true);
        ShowRound();
        Next(freezes: true);
        air.ShowFirstMove(air.Thing!.Body.Place);
    }

    /// <summary>The first toy of the team trains; a strong one needs more breath, a quick one throws faster.</summary>
    void SetRoundValues()
    {
        (attackCooldown, curStamina) = (0, 1);
        if (BattleRunner.instance?.GetPlayers()[0].GetUnits().FirstOrDefault()?.battleLibUnit is not { } unit) return;
        var (total, own) = (unit.GetTotalStats(), unit.GetBaseStats());
        (attack, baseAttack) = (MathF.Max(1, total.attack), MathF.Max(1, own.attack));
        (speed, ultimateGain) = (total.minigameSpeed > 0 ? total.minigameSpeed : 1, total.minigameUltaModifier > 0 ? total.minigameUltaModifier : 1);
    }

    void Next(bool freezes) => air.Put(dropItemList.GetNextItem(), freezes);

    void OnTapped(System.Numerics.Vector2 at)
    {
        if (trainingState == TrainingState.TapToStart)
        {
            trainingState = TrainingState.Training;
            air.Thing?.Freeze(false);
        }
        if (trainingState != TrainingState.Training || attackCooldown > 0 || characterState == TrainingCharacterState.Tired || at.X < FireField.Hand.X + 0.5f) return;
        var isStrong = characterState == TrainingCharacterState.Ultimate;
        attackCooldown = TimeBetweenAttacks * (isStrong ? UltimateSpeedUp / speed : 1);
        ShowThrow(at, isStrong);
        air.Throw(at, isStrong);
        if (isStrong) return;
        curUltimate += comboBonusUltimateGain[Math.Min(combo, comboBonusUltimateGain.Length - 1)] * ultimateGain;
        curStamina -= ThrowCost * staminaUsageModifier * (baseAttack + (attack - baseAttack) * 0.25f) / baseAttack;
        if (curUltimate >= 1)
        {
            (curUltimate, characterState) = (1, TrainingCharacterState.Ultimate);
            ShowUltimate(true);
        }
        else if (curStamina <= 0)
        {
            (curStamina, characterState) = (0, TrainingCharacterState.Tired);
            ShowFatigue(true);
        }
    }

    void OnLanded(FireMinigameDestructibleObject? thing, bool isHit)
    {
        if (!isHit)
        {
            combo = characterState == TrainingCharacterState.Ultimate ? combo : 0;
            ShowCombo();
            return;
        }
        combo++;
        hits++;
        Score += thing!.score;
        if (ScoreItem is not null) MinigameScore.Pay(ScoreItem, thing.score);
        notes.Next();
        air.Numbers.Add(thing.score, thing.Body.Place + new System.Numerics.Vector2(0, 1), 0.8f, Palette.Gold);
        ShowCombo();
        if (trainingState == TrainingState.Training) Next(freezes: false);
        else air.Put(null, false);
    }

    protected override void OnFrame()
    {
        if (Clock.Scale <= 0 || trainingState != TrainingState.Training) return;
        var seconds = Clock.UnscaledDelta;
        (curTimer, attackCooldown, curStamina) = (curTimer - seconds, attackCooldown - seconds, MathF.Min(1, curStamina + StaminaRefill * seconds));
        if (characterState == TrainingCharacterState.Ultimate && (curUltimate -= seconds / UltimateDuration) <= 0)
        {
            (curUltimate, characterState) = (0, TrainingCharacterState.Idle);
            ShowUltimate(false);
        }
        if (characterState == TrainingCharacterState.Tired && curStamina > StaminaAfterFatigue)
        {
            characterState = TrainingCharacterState.Idle;
            ShowFatigue(false);
        }
        ShowGauges();
        if (curTimer < EndTimerWarning && (int)MathF.Ceiling(curTimer) is var second && second != lastSecond)
        {
            lastSecond = second;
            ShowClockHop();
        }
        if (curTimer > 0) return;
        trainingState = TrainingState.Exiting;
        StartRoutine(Exit());
    }

    IEnumerator Exit()
    {
        ShowEnd();
        yield return Wait.Seconds(ExitTime);
        trainingState = TrainingState.None;
        air.Clear();
        Cover(false);
        gameplayEndedCallBack?.Invoke();
    }

    void Cover(bool covers)
    {
        screen.Object.IsActive = covers;
        if (covered.Exists()) covered.IsEnabled = !covers;
    }
}
