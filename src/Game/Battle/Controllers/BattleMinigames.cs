namespace TinAndThread;

/// <summary>The games that battles can be played with. The battle's own settings say which one it is.</summary>
public static class BattleMinigames
{
    public static readonly Template
        Sand = new("minigames/sand", static () =>
        {
            var table = SandGameManager.Template();
            var game = table.Get<SandGameManager>()!;
            (game.ScoreItem, game.Pausing) = (Dust, Pause);
            return table;
        }),
        Fire = new("minigames/fire", static () =>
        {
            var stage = FireMinigameManager.Template();
            var game = stage.Get<FireMinigameManager>()!;
            (game.ScoreItem, game.Pausing) = (Dust, Pause);
            return stage;
        });

    public static Template Of(BattleData battle) => battle.miniGameConfigOverride is FireMinigameConfigOverride ? Fire : Sand;

    static ItemData? Dust => GameDataManager.Current?.GetCurrencyItemData(CurrencyEnum.MAGIC_DUST);
    static void Pause() => BattleRunner.instance?.OpenPauseMenu();
}
