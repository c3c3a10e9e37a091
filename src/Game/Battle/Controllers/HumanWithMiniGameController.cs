using System.Collections;

namespace TinAndThread;

/// <summary>
/// The player's side in battles with a game between their waves. Beaten foes drop marbles; after some waves the player digs with them for star
/// dust and buys blessings with it, and the battle waits for him. It fights by itself until he wants otherwise.
/// </summary>
public sealed partial class HumanWithMiniGameController : HumanManualController
{
    /// <summary>Makes the game, which stands in the battle as long as this side does; the one that suits the battle when none is set.</summary>
    public Template? miniGamePrefab;

    /// <summary>Dust at the start of the battle: enough for one blessing, however badly one digs.</summary>
    public int initialAmount = 30;

    /// <summary>Marbles that come without any foe.</summary>
    public int minimalItemsToDrop = 4;

    IMiniGameManager? miniGameManager;
    HUDCurWaveWidget? waveWidget;
    bool miniGameRunning, hasBegun;
    int finishedWave;

    static ItemData? ItemData => GameDataManager.Current?.GetCurrencyItemData(CurrencyEnum.MAGIC_DUST);
    BattleData Battle => battleRunner.GetBattleData();

    /// <summary>The player digs or chooses: nothing moves on the field, and nothing should.</summary>
    public override bool IsBusyElsewhere => miniGameRunning;
    public IMiniGameManager? Game => miniGameManager;

    public override bool IsReady() => !miniGameRunning && !DropLootAnimRunning && miniGameManager?.IsReadyToPlay() != false && ArePoolEffectsLoaded && AreScriptsReady && base.IsReady();
    public override bool IsReadyToStartTurn() => !miniGameRunning && !DropLootAnimRunning && base.IsReadyToStartTurn();

    public override void Init(BattleLib.Player battleLibPlayer, BattleSceneManager battleSceneManager, BattleSceneManager.TeamSide teamSide, int teamSlotId, bool instantiateHud, bool instantiateCamera)
    {
        base.Init(battleLibPlayer, battleSceneManager, teamSide, teamSlotId, instantiateHud, instantiateCamera);
        if (miniGameManager is not null) return;
        waveWidget = (hud as Hud)?.Object.GetInChildren<HUDCurWaveWidget>(alsoInactive: true);
        battleRunner.OnStartWaveEvent += OnStartWaveEvent;
        battleRunner.OnEndWaveEvent += OnEndWaveEvent;
        battleRunner.OnUnitCreatedEvent += OnUnitCreated;
        battleRunner.OnUnitDestroyedEvent += OnUnitDestroyed;
        InitMiniGame();
    }

    void InitMiniGame()
    {
        var game = miniGamePrefab ?? BattleMinigames.Of(Battle);
        miniGameManager = game.Place(Object).GetInChildren<IMiniGameManager>(alsoInactive: true) ?? throw new InvalidOperationException($"{game.Id} is no game for battles.");
        miniGameManager.SetGameplayEndedCallBack(OnMiniGameEnded);
        if (Battle.miniGameConfigOverride is { } own) miniGameManager.SetLevelsListOverride(own);
        PrepareScripts();
        miniGameManager.LoadLevel();
        if (GetPlayerCamera()?.GetCamera() is { } camera) miniGameManager.SetupCamera(camera);
    }

    public override void CreateTeam(IReadOnlyList<PlayableWaveReadOnly> waves)
    {
        base.CreateTeam(waves);
        TakePool(waves);
        Begin();
    }

    /// <summary>Another try begins with nothing but the first dust, also out of the middle of a dig.</summary>
    public override void Restart()
    {
        base.Restart();
        LeaveGame();
        battleScriptRunner?.Restart();
        ForgetDrops();
        Begin();
    }

    /// <summary>The game would go on below the result, and then offer blessings for a battle that is over.</summary>
    public override void WithdrawChoices()
    {
        base.WithdrawChoices();
        LeaveGame();
    }

    void LeaveGame()
    {
        StopRoutines();
        miniGameManager?.LoadLevel();
    }

    public override void OnTurnIntroFinished()
    {
        if (!hasBegun && !isAutoBattleRunning) SetAutoBattle();
        hasBegun = true;
        base.OnTurnIntroFinished();
    }

    void Begin()
    {
        (miniGameRunning, hasBegun) = (false, false);
        waveWidget?.Init(battleRunner);
        blessingLevels.Clear();
        SetDust(initialAmount);
    }

    /// <summary>The first marbles of a try come as soon as its blessings are known.</summary>
    void OnStartWaveEvent()
    {
        if (!hasBegun) AddInitialMinigameItems();
    }

    void AddInitialMinigameItems()
    {
        var count = minimalItemsToDrop + battleRunner.AllPlayer1Blessings.Sum(static blessing => blessing.GetBoostAddBlessing(ItemData, false));
        for (var i = 0; i < count; i++) miniGameManager?.SpawnItem();
    }

    public override void OnEndTurnEvent(PlayerController playerController)
    {
        base.OnEndTurnEvent(playerController);
        if (playerController == this) GrabDropsOnField();
    }

    /// <summary>What lies on the field is gathered first; the next foes wait behind the curtain until the player is back.</summary>
    void OnEndWaveEvent()
    {
        GrabDropsOnField();
        CheckMiniGameLaunch();
    }

    void CheckMiniGameLaunch()
    {
        var opponents = battleRunner.GetPlayers()[1].battleLibPlayer;
        // The player's next team comes in the middle of a wave.
        if (opponents.GetCurrentTeam().TeamIsAlive()) return;
        finishedWave = opponents.currentTeam;
        if (!Battle.GetWaves()[finishedWave].hasPostWaveGame || finishedWave + 1 >= Battle.GetWaves().Count) return;
        miniGameRunning = true;
        StartRoutine(StartMiniGame());
    }

    IEnumerator StartMiniGame()
    {
        yield return Wait.While(() => DropLootAnimRunning);
        yield return TutorialManager.GetInstance()?.Tell(miniGameManager is FireMinigameManager ? "first-visit-fire-training" : "first-visit-star-dust-dig");
        StartScripts();
        miniGameManager!.StartRound();
    }

    void OnMiniGameEnded()
    {
        miniGameManager!.LoadNextRound();
        AddInitialMinigameItems();
        waveWidget?.SetupNextWave();
        StartRoutine(ShowBlessingChoice());
        EndScripts();
    }

    static void SetDust(long amount)
    {
        if (UserInfo.Get() is { } player)
            player.GetCurrencyManager().SetCurrency(CurrencyEnum.MAGIC_DUST, amount, ReceivableSourceEnum.MINIGAME, ReceivableSourceEnum.MINIGAME, false);
    }
}
