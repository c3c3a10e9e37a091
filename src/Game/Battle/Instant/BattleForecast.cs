namespace TinAndThread;

/// <summary>
/// Fights a battle ahead with the player's own team, out of sight. What both sides add up to says little about who wins.
/// A page plays one fight a frame, so that nobody notices.
/// </summary>
public sealed class BattleForecast(BattleData battle, IReadOnlyList<PlayableUnitConfig?> team, List<List<BlessingData>>? blessings = null)
{
    /// <summary>Bad luck now and then makes no battle hard: auto battle may lose one in five.</summary>
    const int WinsOfAuto = 20, LossesOfAuto = 6, Losses = LossesOfAuto + 5;

    int tried, won;

    public BattleOutlook Outlook { get; private set; }

    /// <summary>As auto battle aims, until it has lost too often; then as somebody who looks for the weakest. Answers whether the outlook is known now.</summary>
    public bool PlayOne()
    {
        if (Outlook != BattleOutlook.Unknown) return true;
        if (IsWon(aimsLikeAutoBattle: tried - won < LossesOfAuto)) won++;
        if (won == WinsOfAuto) Outlook = BattleOutlook.AutoWillDo;
        else if (won > 0 && tried - won >= LossesOfAuto) Outlook = BattleOutlook.NeedsYourHand;
        else if (tried - won == Losses) Outlook = BattleOutlook.GrowFirst;
        return Outlook != BattleOutlook.Unknown;
    }

    bool IsWon(bool aimsLikeAutoBattle)
    {
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new() { battle = battle, battleToken = ++tried, playerWaveList = [new([.. team])], blessingToAdds = blessings, aimsLikeAutoBattle = aimsLikeAutoBattle }, GameDataManager.Current!.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        return result.victory;
    }
}
