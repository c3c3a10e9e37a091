using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>From the launch to the end of the intro.</summary>
public partial class BattleRunner
{
    /// <summary>So few would look lost on the whole field.</summary>
    const int Few = 4;
    const float NearFew = 1.25f;

    SceneLoad? sceneAsyncLoadHandler;

    protected override IEnumerator Loading()
    {
        DLCManager.GetInstance()?.RetainAllAtlases();
        BeginAnew();
        if (battleConfig.loadBattleScene && GetBattleData().battleSceneRef is { id.Length: > 0 } place)
        {
            sceneAsyncLoadHandler = World.Current.Scenes.Load(place.id, additive: true);
            yield return sceneAsyncLoadHandler;
        }
        yield return Wait.Until(static () => GameDataManager.Current is not null);
        CreateBattle();
        SetBattleTimer();
        InitializePlayers();
        if (humanController!.GetPlayerCamera()?.GetCamera() is { } camera) PaintEffects(camera.PixelsPerUnit);
        battleConfigData = GameDataManager.Current!.defaultBattleConfig;
        SetupBlessings(battleConfigData);
        battle.StartWave();
        GiveInitialEnergy();
        OnStartWaveEvent?.Invoke();
        yield return LoadBlessings(battleConfigData);
        yield return EverybodyIsReady();
        RecordPlayers(GetCurrentModeEnum() == BattleModeEnum.CASTLE);
        ComputeFxPositions();
        yield return LoadScripts();
        InitBattleConfig(battleConfigData);
        ApplyPassiveEffects();
        yield return null;
        PlayIntro(playerControllers);
    }

    /// <summary>While the curtain is down, and before anybody strikes.</summary>
    void PaintEffects(float pixels) =>
        PictureToCome.Paint(playerControllers.SelectMany(static side => side.UnitsToCome).SelectMany(unit => SkillVisuals.PicturesOf(unit, BattleFields.Nearest * pixels, BattleFields.Farthest * pixels)));

    /// <summary>Both sides for a new battle, or new opponents for a side that stays.</summary>
    protected virtual void InitializePlayers(Player? humanBattlePlayer = null)
    {
        var place = World.Current.Scenes.All<BattleSceneManager>().FirstOrDefault() ?? PlaceNew(BattleFields.Bare(), Object);
        if (humanController is null)
        {
            humanController = PlaceNew((Array.Exists(GetBattleData().waves, static wave => wave.hasPostWaveGame) ? minigameControllerTemplate : humanControllerTemplate)(), Object);
            humanController.OnBattleIntroAnimEnd += () => battleIntroShown?.Invoke();
            humanController.OnTurnIntroAnimEnd += () => OnTurnIntroFinishedEvent?.Invoke();
            playerControllers.Add(humanController);
        }
        if (humanBattlePlayer is null)
        {
            humanController.Init(NewPlayer(0), place, BattleSceneManager.TeamSide.Left, 0, battleConfig.instantiateHud, battleConfig.instantiateCamera);
            humanController.CreateTeam(battleConfig.playerWaveList);
        }
        else
        {
            battle.CreatePlayer(humanBattlePlayer);
            humanController.ResetController();
            foreach (var unit in humanController.GetUnits()) unit.ResetUnit();
        }
        if (playerControllers.Count == 1) playerControllers.Add(PlaceNew(botControllerTemplate(), Object));
        var bot = playerControllers[1];
        bot.Init(NewPlayer(1), place, BattleSceneManager.TeamSide.Right, GetBattleData().enemyTeamSlotIndex);
        bot.CreateTeam(GetBattleData().GetWaves());

        ComeNearerToFew();
        ShowAuras();
    }

    /// <summary>Each try begins with the camera where the place wants it.</summary>
    void ComeNearerToFew()
    {
        if (MostFigures <= Few && !IsFarPlaceTaken) humanController?.GetPlayerCamera()?.ComeNearer(NearFew);
    }

    /// <summary>From nearby the last place of a side is out of sight.</summary>
    bool IsFarPlaceTaken => battleConfig.playerWaveList.Any(static wave => wave.units.ElementAtOrDefault(GameConstants.maxUnitsPerTeam - 1) is not null)
        || GetBattleData().GetWaves().Any(static wave => wave.enemies.ElementAtOrDefault(GameConstants.maxUnitsPerTeam - 1)?.unitData is not null);

    /// <summary>At once, in any wave.</summary>
    int MostFigures => battleConfig.playerWaveList.Max(static wave => wave.units.Count(static unit => unit is not null))
        + GetBattleData().GetWaves().Max(static wave => wave.enemies.Count(static enemy => enemy?.unitData is not null));

    /// <summary>Of those who stand on the field: each wave brings its own.</summary>
    void ShowAuras() => Hud?.SetupAuraWidgets(battleConfig.playerWaveList.ElementAtOrDefault(playerControllers[0].battleLibPlayer.currentTeam)?.units ?? [],
        GetBattleData().GetEnemyList(playerControllers[1].battleLibPlayer.currentTeam), GetCurrentModeEnum());

    public void InitBattleConfig(BattleConfigData battleConfigData) => battle.Init(RulesOf(battleConfigData, GetBattleData()), battleConfig.battleToken);

    /// <summary>The settings of the rules for a battle, seen or not.</summary>
    public static BattleConfig RulesOf(BattleConfigData config, BattleData battle) => new()
    {
        elementalModifierGrid = config.GetElementalModifiers(),
        effectsPriority = config.effectsPriority,
        incompatibleEffects = config.GetEffectsOpposition(),
        fixedRandomSeedValue = battle.fixedRandomSeedValue,
        ultimateEnergyOnDeath = GameConstants.ultimateSkillPointOnDeath,
        ultimateEnergyOnHit = GameConstants.ultimateEnergyOnBeingHit,
        gameMode = 1u << (int)battle.mode,
    };

    Action? battleIntroShown;

    /// <summary>Everything is counted before anything plays, so that the battle begins once and after the last of them.</summary>
    void PlayIntro(IEnumerable<PlayerController> coming)
    {
        battleConfig.ResetBattleSpecificConfig();
        round = new(StartBattle);
        battleIntroShown = round.Add("the camera's battle intro");
        var startBattleShown = startBattleFb is null ? null : round.Add("the start of the battle");
        var units = coming.SelectMany(side => side.GetUnits()).Select(unit => (unit, Shown: round.Add($"the intro of {unit.Object.Name}"))).ToList();
        round.Start();

        OnBattleStartEvent?.Invoke();
        foreach (var (unit, shown) in units) PlayIntro(unit, shown);
        if (startBattleShown is not null) FeedbackRound.Play([startBattleFb!], startBattleShown);
        battleStarted = true;
        OnTurnIntroFinishedEvent -= SetAutoBattle;
        OnTurnIntroFinishedEvent += SetAutoBattle;
    }

    /// <summary>Who has no look has no intro either, nor has who lies there from the start.</summary>
    static void PlayIntro(Unit unit, Action shown)
    {
        if (unit.GetVisualConfig() is { } look && !unit.IsVisuallyDead()) look.PlayIntroFeedback(shown);
        else shown();
    }

    void BeginAnew()
    {
        round?.Cancel();
        round = null;
        unitInitialPlacement.Clear();
        sidesInChange = [];
        helpersToCome.Clear();
        foreach (var feedback in WaveFeedbacks) feedback.Stop();
        startBattleFb?.Stop();
        endBattleVictoryFb?.Stop();
        endBattleDefeatFb?.Stop();
    }

    void CreateBattle()
    {
        battle = new Battle();
        if (previousTimeScale < 0) previousTimeScale = Clock.Scale;
        (globalTimeScale, battleTimeScale) = (1, 1);
        SetTimeScale();
        battleRecorder = null;
        if (battleConfig.disableRecord) return;
        battleRecorder = new BattleRecorder(this);
        battleRecorder.Init(battleConfig);
    }

    void SetBattleTimer() => (battleTimer, battleStartTime) = (battleConfig.eventData?.BattleTimeLimit is > 0 and var limit ? limit : -1, 0);

    Player NewPlayer(int teamPos)
    {
        var player = battle.CreatePlayer();
        player.teamPos = teamPos;
        player.ultimateSkillGaugeSize = GameConstants.ultimateSkillGaugeSize;
        return player;
    }

    /// <summary>Once the first units stand: the rules keep the energy with them.</summary>
    void GiveInitialEnergy(bool onlyOpponents = false)
    {
        var ofBattle = GetBattleData().initialUltimateGaugeValue;
        if (!onlyOpponents) AddCustomSkillEnergy(battleConfig.initialUltimateGauge == -1 ? ofBattle : battleConfig.initialUltimateGauge, null);
        playerControllers[1].battleLibPlayer.AddUltimateSkillEnergy(ofBattle);
    }

    IEnumerator EverybodyIsReady()
    {
        foreach (var side in playerControllers) yield return Wait.Until(side.IsReady);
    }

    void RecordPlayers(bool savePlayableUnits)
    {
        battleRecorder?.AddHumanPlayer(playerControllers[0], battleConfig.playerWaveList);
        battleRecorder?.AddBotPlayer(playerControllers[1], GetBattleData().GetWaves(), savePlayableUnits);
    }

    IEnumerator LoadScripts()
    {
        battleScriptRunner?.UnloadPreloadedContent();
        battleScriptRunner = new BattleScriptRunner(this);
        foreach (var script in GetBattleData().battleScripts) battleScriptRunner.AddScript(BattleScriptFactory.CreateBattleScript(script));
        battleScriptRunner.PreloadContent();
        yield return Wait.Until(battleScriptRunner.IsContentPreloaded);
    }
}
