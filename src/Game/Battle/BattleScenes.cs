namespace TinAndThread;

/// <summary>The scene that battles are opened in: the runner, and the screens that may lie over a battle.</summary>
public static class BattleScenes
{
    [Template("scenes/battle")]
    static SceneObject Battle()
    {
        var scene = NavigationScenes.Screens("Battle");
        var banner = scene.Add(BattleBanner.Make());
        var (victory, defeat, wave) = (BattleEndings.Victory(), BattleEndings.Defeat(), BattleEndings.Wave());
        scene.Add(new SceneObject("Endings", victory, defeat, wave));
        scene.Add(new SceneObject("Runner", new BattleRunner
        {
            humanControllerTemplate = static () => new HumanManualController { hudPrefab = Hud.Prefab },
            minigameControllerTemplate = static () => new HumanWithMiniGameController
            {
                hudPrefab = Hud.StagePrefab, minimalItemsToDrop = 6, initialRefreshCost = 10, incrementRefreshCost = 10,
            },
            startBattleFb = banner.BattleFeedback, startWaveEnemyFb = banner.WaveFeedback, startWaveBossFb = banner.BossFeedback,
            endBattleVictoryFb = victory, endBattleDefeatFb = defeat, endWaveEnemyFb = wave,
            delayBeforeEndBattle = 1.5f, delayAfterBattle = 0.3f, resetDelay = 0.2f,
        }));
        return scene;
    }
}
