namespace TinAndThread;

/// <summary>What goes on around a round: scripts that belong to the game between the waves, and here and there a sponsor.</summary>
public sealed partial class HumanWithMiniGameController
{
    public AdsConfig interstitialAd = new() { placementId = "between-waves" };

    /// <summary>After the round before each of these waves a sponsor shows his card, once; 0 stands for every round.</summary>
    public List<int> wavesWithInterstitial = [];

    /// <summary>It runs beside the one of the battle, which rests meanwhile.</summary>
    BattleScriptRunner? battleScriptRunner;

    bool AreScriptsReady => battleScriptRunner?.IsContentPreloaded() != false;

    protected override void OnFrame()
    {
        base.OnFrame();
        battleScriptRunner?.Update(Clock.Delta);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        battleScriptRunner?.UnloadPreloadedContent();
    }

    void PrepareScripts()
    {
        if (Battle.GetMinigameBattleScripts() is not { Count: > 0 } scripts) return;
        battleScriptRunner = new BattleScriptRunner(battleRunner);
        foreach (var script in scripts) battleScriptRunner.AddScript(BattleScriptFactory.CreateBattleScript(script));
        battleScriptRunner.PreloadContent();
    }

    void StartScripts()
    {
        battleScriptRunner?.SetFlagValue(BattleScriptRunner.Flag.Wave, finishedWave);
        battleScriptRunner?.SetFlagValue(BattleScriptRunner.Flag.StartBattle, 1);
        battleScriptRunner?.CheckForScriptToStart();
    }

    void EndScripts()
    {
        battleScriptRunner?.SetFlagValue(BattleScriptRunner.Flag.StartBattle, 0);
        battleScriptRunner?.CheckForScriptToStart();
    }
}
