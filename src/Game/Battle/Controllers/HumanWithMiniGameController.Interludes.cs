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

    /// <summary>Nobody waits for it, and who has bought peace from ads has it here too.</summary>
    void ShowInterstitial()
    {
        if (GameDataManager.Current?.GetNoAdsUnlockItem() is { } peace && UserInfo.Get()?.GetInventoryManager().GetQuantityOfItem(peace) > 0) return;
        var index = wavesWithInterstitial.FindIndex(wave => wave <= finishedWave + 1);
        if (index < 0) return;
        if (wavesWithInterstitial[index] != 0) wavesWithInterstitial.RemoveAt(index);
        AdsManager.GetInstance()?.ShowInterstitial(interstitialAd.GetTrackingName(), interstitialAd.GetIdForCurrentPlatform(), null, static state =>
        {
            if (state == AdsShowCompletionState.UNKNOWN) Log.Warning("The ad did not finish due to an error.");
            if (state == AdsShowCompletionState.SKIPPED) Log.Error("Interstitial ad should not be interrupted");
        });
    }
}
