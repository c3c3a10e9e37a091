using BattleLib;

namespace TinAndThread;

/// <summary>A battle with the player's own teams or with lent units. It ends with a victory, or with a defeat that need not be made good.</summary>
public sealed class TutorialBattleRunner : TutorialStepRunner
{
    const int OfflineToken = 123456789;

    TutorialBattleStepData Step => (TutorialBattleStepData)stepData;

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        if (stepData is TutorialBattleStepData) LaunchBattle(tryAgain: false);
        else GiveUp("it says no battle.");
    }

    void LaunchBattle(bool tryAgain)
    {
        var waves = Step.usePlayerTeam ? PlayerWaves() : Step.waves.Select(wave => new PlayableWaveReadOnly([.. wave.units]));
        var config = new BattleLaunchConfig(Step.battle, [.. waves], OfflineToken, canRetry: () => true, restartBattle: null)
        {
            offlineMode = Step.offlineBattle, isTutorialStep = Step.IsFTUE,
        };
        if (!Step.offlineBattle) config.battleToken = RandomHelper.GetNext();
        config.AddOnWinCallback(End);
        config.AddOnLooseCallback(OnBattleLost);

        var scenes = SceneFieldManager.GetInstance()!;
        if (!tryAgain && Step.requireNavigationPopBack) scenes.NavigationPopBack();
        scenes.StartBattle(config, needOneOnHistory: !Step.offlineBattle);
    }

    void OnBattleLost()
    {
        if (Step.restartOnLost) LaunchBattle(tryAgain: true);
        else End();
    }

    IEnumerable<PlayableWaveReadOnly> PlayerWaves()
    {
        var count = GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(Step.battle.mode)?.numberWavePlayer ?? 1;
        for (var slot = 0; slot < count; slot++) yield return PlayerWave(slot);
    }

    /// <summary>A saved team of another size gives way to the step's units, as far as the player owns them.</summary>
    PlayableWaveReadOnly PlayerWave(int slot)
    {
        var player = UserInfo.Get()!;
        var saved = player.GetTeamManager().GetTeamWithSlot(slot, TeamType.DEFAULT) ?? player.GetTeamManager().CreateTeamConfig(TeamType.DEFAULT, slot);
        if (Step.waves.ElementAtOrDefault(slot) is { } wave && wave.units.Count != saved.teamUnitIds.Count)
            saved.SetTeam(wave.units.OfType<PlayableUnitConfig>().Select(unit => player.GetUnitManager().GetUnitConfig(unit.unitData!.internalId))
                .OfType<PlayableUnitConfig>().OrderBy(static unit => unit.unitData!.positionPriority));
        PlayableUnitConfig?[] units = [.. saved.GetUnits()];
        foreach (var unit in units) unit?.BattleStarted();
        return new PlayableWaveReadOnly(units);
    }
}
