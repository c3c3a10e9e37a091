using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>New waves, helpers and new opponents.</summary>
public partial class BattleRunner
{
    public enum FeedbackType { StartWave, EndWave }

    readonly Dictionary<PlayerController, List<Transform>> unitInitialPlacement = [];
    readonly Dictionary<Unit, Action<Unit>> unitsInAdditionHandlers = [];

    /// <summary>Sides whose team is leaving, and helpers who come with the next one.</summary>
    List<int> sidesInChange = [];
    readonly List<Action> helpersToCome = [];

    public IEnumerator LoadNewWave(List<int> newWavePlayer)
    {
        sidesInChange = newWavePlayer;
        SetupBlessings(battleConfigData);
        RemoveOnSwitchTeamPassive(newWavePlayer);
        OnEndWaveEvent?.Invoke();
        foreach (var i in newWavePlayer)
        {
            yield return PlayFeedback(i, FeedbackType.EndWave);
            playerControllers[i].battleLibPlayer.EndWave();
        }
        battle.EndWave();
        yield return EverybodyIsReady();
        foreach (var i in newWavePlayer)
        {
            yield return PlayFeedback(i, FeedbackType.StartWave);
            playerControllers[i].battleLibPlayer.StartWave();
        }
        ShowAuras();
        yield return EverybodyIsReady();
        ApplyNewWavePassive(newWavePlayer);
        sidesInChange = [];
        foreach (var come in helpersToCome) come();
        helpersToCome.Clear();
        yield return EverybodyIsReady();
        yield return Wait.Until(IsAutoReady);

        round = new(() =>
        {
            OnStartWaveEvent?.Invoke();
            if (humanController?.IsAutoBattleRunning() == true) Hud?.DisplayAutoTargetOnUnit(GetAutoTarget());
            StartRoutine(StartTurn(0));
        });
        var units = newWavePlayer.SelectMany(i => playerControllers[i].GetUnits()).Select(unit => (unit, Shown: round.Add($"the intro of {unit.Object.Name}"))).ToList();
        foreach (var (unit, shown) in units) PlayIntro(unit, shown);
        foreach (var i in newWavePlayer)
        {
            battleScriptRunner!.SetFlagValue(BattleScriptRunner.Flag.PlayerTurnId, i);
            battleScriptRunner.SetFlagValue(BattleScriptRunner.Flag.Wave, playerControllers[i].battleLibPlayer.currentTeam);
            yield return PlayScripts();
        }
        round.Start();
    }

    /// <summary>The enemies of the decorative battle are beaten: the next ones come, and the human side stays.</summary>
    public void LoadNewEnemy() => Load(LoadNewEnemyAsync());

    IEnumerator LoadNewEnemyAsync()
    {
        BeginAnew();
        var staying = battle.players[0];
        CreateBattle();
        InitializePlayers(staying);
        SetupBlessings(battleConfigData);
        playerControllers[1].battleLibPlayer.StartWave();
        GiveInitialEnergy(onlyOpponents: true);
        yield return LoadBlessings(battleConfigData);
        yield return EverybodyIsReady();
        RecordPlayers(GetCurrentModeEnum() is BattleModeEnum.CASTLE or BattleModeEnum.PVP_ARENA);
        ComputeFxPositions();
        yield return LoadScripts();
        InitBattleConfig(battleConfigData);
        ApplyPassiveEffects();
        yield return null;
        foreach (var unit in playerControllers[0].GetUnits()) unit.GetVisualConfig()?.StopVictoryFeedback();
        PlayIntro([playerControllers[1]]);
    }

    /// <summary>A script brings a helper.</summary>
    public void AddUnit(int player, AbstractUnitConfig unitConfig, UnitAIData? ai)
    {
        if (sidesInChange.Contains(player))
        {
            helpersToCome.Add(() => AddUnit(player, unitConfig, ai));
            return;
        }
        var slot = playerControllers[player].AddUnit(unitConfig, ai);
        battleRecorder?.AddAdditionalUnit(playerControllers[player], slot.unitOnSpot!);
        ApplyPassiveOnSpecificUnit(slot.unitSlot!);
    }

    /// <summary>The rules have brought somebody; its passives are shown once its view has its look.</summary>
    public void AddUnitDuringBattle(int player, AbstractUnitConfig unitConfig, UnitAIData? ai, UnitSlot battleUnitSlot, bool canBeSkeleton)
    {
        var added = playerControllers[player].AddUnitDuringBattle(unitConfig, ai, battleUnitSlot);
        added.SetBeSkeleton(canBeSkeleton);
        battleRecorder?.AddAdditionalUnit(playerControllers[player], added);
        if (unitsInAdditionHandlers.Remove(added, out var earlier)) OnUnitCreatedEvent -= earlier;

        void WhenReady(Unit unit)
        {
            if (unit != added) return;
            OnUnitCreatedEvent -= WhenReady;
            unitsInAdditionHandlers.Remove(added);
            added.SendTriggerToAnimator("Appear");
            ApplyPassiveOnSpecificUnit(battleUnitSlot);
        }
        unitsInAdditionHandlers[added] = WhenReady;
        OnUnitCreatedEvent += WhenReady;
        // A look that somebody else wears already has come at once.
        if (added.HasLook) WhenReady(added);
    }

    public void AddPlayerPlacement(PlayerController playerController, Transform place)
    {
        if (!unitInitialPlacement.TryGetValue(playerController, out var places)) unitInitialPlacement[playerController] = places = [];
        places.Add(place);
    }

    /// <summary>Where the enemies stand; the loot of the idle battle comes from there.</summary>
    public IReadOnlyList<Transform> GetEnemyUnitsPlacement() =>
        unitInitialPlacement.TryGetValue(playerControllers[1], out var noted) ? noted : [.. playerControllers[1].GetSlotSelecters().Select(slot => slot.Transform)];

    IEnumerator PlayFeedback(int playerIndex, FeedbackType type)
    {
        if (FeedbackOf(playerIndex, type) is not { } feedback) yield break;
        var isShown = false;
        round = new(() => isShown = true);
        var shown = round.Add($"{type} of side {playerIndex}");
        round.Start();
        FeedbackRound.Play([feedback], shown);
        yield return Wait.Until(() => isShown);
    }

    FeedbackPlayer? FeedbackOf(int playerIndex, FeedbackType type)
    {
        var (ofPlayer, ofEnemy, ofBoss) = type == FeedbackType.StartWave
            ? (startWavePlayerFb, startWaveEnemyFb, startWaveBossFb)
            : (endWavePlayerFb, endWaveEnemyFb, endWaveBossFb);
        if (playerIndex == 0) return ofPlayer;
        return playerControllers[playerIndex].IsBossWave() ? ofBoss ?? ofEnemy : ofEnemy;
    }
}
