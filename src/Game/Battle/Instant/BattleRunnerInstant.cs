using BattleLib;

namespace TinAndThread;

/// <summary>
/// Plays a whole battle in one call, both sides by their AIs: the same calls of the rules as in a battle that is seen.
/// </summary>
public class BattleRunnerInstant
{
    /// <summary>Then the player has lost.</summary>
    const int MostTurns = 500;

    readonly List<InstantPlayerController> playerControllers = [];
    readonly Battle battle = new();
    InstantBattleLaunchConfig battleConfig = null!;
    BattleConfigData battleConfigData = null!;
    BattleScriptRunnerInstant battleScriptRunner = null!;
    List<List<Blessing>>? libBlessingsList;
    bool isPlayerVictorious;

    public IReadOnlyList<InstantPlayerController> GetPlayers() => playerControllers;
    public int GetCurrentUnitIndex() => playerControllers[battle.currentPlayerTurnIndex].GetCurrentUnitIndex();

    public void LoadBattle(InstantBattleLaunchConfig battleConfig, BattleConfigData battleConfigData)
    {
        (this.battleConfig, this.battleConfigData) = (battleConfig, battleConfigData);
        AddPlayer(controller =>
        {
            controller.SetupAutoBattleAI(battleConfig.autoBattleAI);
            controller.CreateTeam(battleConfig.playerWaveList);
        }).GoesForTheStrongest = battleConfig.goesForTheStrongest;
        AddPlayer(controller => controller.CreateTeam(battleConfig.battle.GetWaves()));
        battleScriptRunner = new(this);
        foreach (var script in battleConfig.battle.battleScripts) battleScriptRunner.AddScript(InstantBattleScriptFactory.CreateBattleScript(script));
        battle.Init(BattleRunner.RulesOf(battleConfigData, battleConfig.battle), battleConfig.battleToken);
        SetupBlessings();
        battle.ApplyPassivesEffects(out _, libBlessingsList);
    }

    InstantPlayerController AddPlayer(Action<InstantPlayerController> createTeam)
    {
        var player = battle.CreatePlayer();
        player.teamPos = playerControllers.Count;
        player.ultimateSkillGaugeSize = GameConstants.ultimateSkillGaugeSize;
        var controller = new InstantPlayerController(player, this);
        player.SetClientRef(controller);
        createTeam(controller);
        player.AddUltimateSkillEnergy(battleConfig.battle.initialUltimateGaugeValue);
        playerControllers.Add(controller);
        return controller;
    }

    /// <summary>Everybody has his blessings already.</summary>
    public void AddUnit(int player, AbstractUnitConfig unitConfig, UnitAIData? ai)
    {
        playerControllers[player].AddUnit(unitConfig, ai);
        battle.ApplyPassivesEffects(out _, null);
    }

    public void AddCustomSkillEnergy(float energy) => playerControllers[0].GetBattleLibPlayer().AddUltimateSkillEnergy(energy);

    internal bool HasLivingEnemies(InstantPlayerController side) =>
        playerControllers.Exists(other => other != side && other.GetBattleLibPlayer().GetAliveUnitsCount() > 0);

    public void ExecuteBattle(out BattleExecutionResult result)
    {
        StartBattle();
        var turnCount = 0;
        while (StartTurn())
        {
            turnCount++;
            playerControllers[battle.currentPlayerTurnIndex].PlayTurn();
            if (!EndTurn()) break;
            if (turnCount < MostTurns) continue;
            OnPlayerLose();
            break;
        }
        result = new BattleExecutionResult(isPlayerVictorious, turnCount);
    }

    protected virtual void OnPlayerWin() => isPlayerVictorious = true;
    protected virtual void OnPlayerLose() => isPlayerVictorious = false;

    void StartBattle()
    {
        battleScriptRunner.SetFlagValue(BattleScriptRunner.Flag.StartBattle, 1);
        if (!battleScriptRunner.HasUnitConditionScript()) return;
        foreach (var side in playerControllers) side.OnUnitActionStartEvent += () => battleScriptRunner.CheckForUnitScriptToStart();
    }

    /// <summary>Whether the battle goes on.</summary>
    bool StartTurn()
    {
        battleScriptRunner.SetFlagValue(BattleScriptRunner.Flag.PlayerTurnId, battle.currentPlayerTurnIndex);
        if (battle.currentPlayerTurnIndex == 0) battleScriptRunner.IncreaseFlagValue(BattleScriptRunner.Flag.TurnCount, 1);
        battleScriptRunner.CheckForScriptToStart();
        while (battleScriptRunner.IsScriptRunning()) battleScriptRunner.Update(1);
        if (battleScriptRunner.IsVictoryFlagSet()) OnPlayerWin();
        else if (battleScriptRunner.IsDefeatFlagSet()) OnPlayerLose();
        else return battle.StartTurn(out _);
        return false;
    }

    /// <summary>Whether the battle goes on. When both sides fall together, the player has won.</summary>
    bool EndTurn()
    {
        battle.EndTurn(battle.currentPlayerTurn!, out _);
        var beaten = Enumerable.Range(0, battle.players.Count).Where(i => !battle.players[i].isDead && !battle.players[i].GetCurrentTeam().TeamIsAlive()).ToList();
        foreach (var i in beaten) battle.players[i].isDead = !battle.players[i].IsAlive();

        if (battle.players[1].isDead || battleScriptRunner.IsVictoryFlagSet()) OnPlayerWin();
        else if (battle.players[0].isDead || battleScriptRunner.IsDefeatFlagSet()) OnPlayerLose();
        else
        {
            if (beaten.Count > 0) LoadNewWave(beaten);
            return true;
        }
        return false;
    }

    void LoadNewWave(List<int> sides)
    {
        SetupBlessings();
        battle.RemovePassiveSwitchTeam(out _, sides);
        foreach (var i in sides) battle.players[i].EndWave();
        battle.EndWave();
        foreach (var i in sides) battle.players[i].StartWave();
        battle.RemovePassiveNewOpponentWaveTeam(out _, sides);
        battle.RemovePassiveRestartRespawnTeam(out _, sides);
        battle.ApplyPassiveNewWave(out _, sides, libBlessingsList);
    }

    /// <summary>The blessings of both sides, for the classes of the waves just played. Made once in a battle.</summary>
    void SetupBlessings()
    {
        if (libBlessingsList is not null) return;
        libBlessingsList = [];
        var classes = new[]
        {
            battleConfig.playerWaveList[battle.players[0].currentTeam].GetClasses(),
            battleConfig.battle.GetEnemyClasses(battle.players[1].currentTeam),
        };
        for (var side = 0; side < classes.Length; side++)
        {
            var blessings = SideBlessings.Of(battleConfig, side, battleConfigData, classes[side]);
            libBlessingsList.Add(BlessingFactory.CreateBlessings(blessings)!);
            battle.players[side].blessingrarityCount = SideBlessings.CountRarities(battleConfig, side, blessings);
        }
    }
}
