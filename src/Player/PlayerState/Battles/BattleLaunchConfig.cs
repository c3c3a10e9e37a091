using System.Text;

namespace TinAndThread;

/// <summary>Everything that a screen decides about one battle before it hands it to a runner.</summary>
public sealed class BattleLaunchConfig : BattleLaunchConfigBase
{
    public delegate bool Available();

    /// <summary>Energy of the human side at the start; -1 takes the battle's own value.</summary>
    public float initialUltimateGauge;

    /// <summary>A battle without rewards and reports.</summary>
    public bool offlineMode;

    /// <summary>Part of the first steps of the game: its end shows no result, whoever runs the steps goes on.</summary>
    public bool isTutorialStep;

    /// <summary>Whoever has begun the battle begins it again until it is won.</summary>
    public bool beginsAnewWhenLost;
    public Action? onWin, onLoose;
    public Available canRetry;

    /// <summary>Prepares the next run of the same battle; answers with an error text or null.</summary>
    public Action<Action<string?>>? restartBattle;
    public bool disableRecord;

    /// <summary>The player's place in the arena, and whom the fight is about; none elsewhere.</summary>
    public int currentRank = -1;
    public PvpNetworkHelper.Opponent? pvpOpponent;
    public int currentLoop;
    public bool loadBattleScene = true, loadMusic = true, instantiateHud = true, instantiateCamera = true;
    public EventData? eventData;

    /// <summary>Extra score: a factor and the text key shown with it.</summary>
    public List<(float, string)> boostBlessings;

    public BattleLaunchConfig(BattleData battle, IReadOnlyList<PlayableWaveReadOnly> playerWaveList, int battleToken, Available canRetry,
        Action<Action<string?>>? restartBattle, List<List<BlessingData>>? blessingToAdds = null, float initialUltimateGauge = -1,
        List<(float, string)>? boostBlessings = null, int currentLoop = 0)
    {
        (this.battle, this.playerWaveList, this.battleToken, this.blessingToAdds) = (battle, playerWaveList, battleToken, blessingToAdds);
        (this.canRetry, this.restartBattle) = (canRetry, restartBattle);
        (this.initialUltimateGauge, this.boostBlessings, this.currentLoop) = (initialUltimateGauge, boostBlessings ?? [], currentLoop);
    }

    IEnumerable<PlayableUnitConfig> Units => playerWaveList.SelectMany(wave => wave.units).OfType<PlayableUnitConfig>();

    public void AddOnWinCallback(Action callback) => onWin += callback;
    public void AddOnLooseCallback(Action callback) => onLoose += callback;
    public void InvokeOnBattleWonCallback() => onWin?.Invoke();
    public void InvokeOnBattleLostCallback() => onLoose?.Invoke();
    public bool CanRetry() => canRetry();
    public void StartBattle(Action<string?> callback) => restartBattle?.Invoke(callback);

    /// <summary>Begins to load what the units look like, for a mode that shows them itself.</summary>
    public void PreloadAssets()
    {
        foreach (var unit in Units) unit.unitData?.LoadCharacterPrefab();
    }

    public bool IsReady() => Units.All(static unit => unit.unitData?.IsLoaded() != false);

    public void ReleaseAssets()
    {
        foreach (var unit in Units) unit.unitData?.ReleaseCharacter();
    }

    public void ResetBattleSpecificConfig()
    {
        foreach (var unit in Units) unit.ResetBattleSpecificConfig();
    }

    /// <summary>Lets a crash report tell which battle ran.</summary>
    public void TrackBattle()
    {
        if (offlineMode) return;
        CrashReportManager.AddKey("last battle id", battle.internalId.ToString());
        CrashReportManager.AddKey("last battle units", DescribeUnits());
        CrashReportManager.AddKey("battleToken", battleToken.ToString());
    }

    string DescribeUnits()
    {
        var text = new StringBuilder();
        for (var wave = 0; wave < playerWaveList.Count; wave++)
        {
            text.Append("\n wave ").Append(wave);
            foreach (var unit in playerWaveList[wave].units)
                if (unit is not null) text.Append($"\n{unit.unitData?.GetNameLoca()} lvl{unit.GetLevel()} {unit.GetStar()} stars");
        }
        return text.ToString();
    }
}
