namespace TinAndThread;

/// <summary>The games that battles can be played with.</summary>
public static class BattleMinigames
{
    public static readonly Template Sand = new("minigames/sand", static () =>
    {
        var table = SandGameManager.Template();
        var game = table.Get<SandGameManager>()!;
        (game.ScoreItem, game.Pausing) = (GameDataManager.Current?.GetCurrencyItemData(CurrencyEnum.MAGIC_DUST), static () => BattleRunner.instance?.OpenPauseMenu());
        return table;
    });
}
