namespace TinAndThread;

/// <summary>
/// Fights a battle ahead with the player's own team, out of sight. What both sides add up to says little about who wins.
/// A page plays one fight a frame, so that nobody notices.
/// </summary>
public sealed class BattleForecast(BattleData battle, IReadOnlyList<PlayableUnitConfig?> team, List<List<BlessingData>>? blessings = null)
{
    const int TriesOfAuto = 5, Tries = 10;

    int tried, won;

    public BattleOutlook Outlook { get; private set; }

    /// <summary>The first as auto battle aims, the others as somebody who looks for the weakest. Answers whether the outlook is known now.</summary>
    public bool PlayOne()
    {
        if (Outlook != BattleOutlook.Unknown) return true;
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new() { battle = battle, battleToken = ++tried, playerWaveList = [new([.. team])], blessingToAdds = blessings, aimsLikeAutoBattle = tried <= TriesOfAuto }, GameDataManager.Current!.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        if (result.victory) won++;
        if (won == tried) Outlook = tried == TriesOfAuto ? BattleOutlook.AutoWillDo : BattleOutlook.Unknown;
        else if (won > 0) Outlook = BattleOutlook.NeedsYourHand;
        else if (tried == Tries) Outlook = BattleOutlook.GrowFirst;
        return Outlook != BattleOutlook.Unknown;
    }
}
