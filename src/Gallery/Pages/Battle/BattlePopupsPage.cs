namespace TinAndThread.Gallery;

/// <summary>Everything that opens over a battle: both results, the pause, the offer to go on, the aura and the score.</summary>
public sealed class BattlePopupsPage : GalleryPage
{
    BattleLaunchConfig config = null!;

    public override void Open()
    {
        Player.Begin();
        Backdrop.Place();
        World.Current.Scenes.Place(NavigationScenes.Screens("Battle"));
        config = new BattleLaunchConfig(Data.GetBattleDataList()[2], [Team("tin-soldier", "bear-medic", "rusty-nick", "nut-knight")], 1, static () => true, null);
        Show(BattleResultScreen.NavigationData.Result.VICTORY, 3, Loot(("gold", 1250), ("player-xp", 320), ("stuffing", 18), ("bear-medic-unit", 1)));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Host.RunSeconds(3);
        visit.Picture("victory");
        Next(visit, "stars", () =>
        {
            config = new BattleLaunchConfig(new BattleData { mode = BattleModeEnum.SPECIAL, nameLoca = "TOY_SHOP_SUPPLIES" }, config.playerWaveList, 1, static () => true, null);
            Show(BattleResultScreen.NavigationData.Result.VICTORY, 2, Loot(("gold", 1250), ("player-xp", 320), ("stuffing", 18), ("gems", 10), ("energy", 3), ("castle-stars", 4)));
        });
        Next(visit, "rank", () =>
        {
            config = new BattleLaunchConfig(new BattleData { mode = BattleModeEnum.PVP_ARENA, nameLoca = "PVP_PLAYROOM_ARENA_NAME" }, config.playerWaveList, 1, static () => true, null) { currentRank = 31, pvpOpponent = new() { rank = 24 } };
            Show(BattleResultScreen.NavigationData.Result.VICTORY, 0, Loot(("gold", 50)));
            var screen = (BattleResultScreen)MenuManager.GetInstance()!.ActivePopup!;
            screen.OnContinue();
            screen.OnContinue();
        });
        config = new BattleLaunchConfig(Data.GetBattleDataList()[2], config.playerWaveList, 1, static () => true, null);
        Next(visit, "defeat", () => Show(BattleResultScreen.NavigationData.Result.DEFEAT, 0, Loot(("gold", 240)), lastWave: 1));
        Next(visit, "forfeit", () => Show(BattleResultScreen.NavigationData.Result.FORFEIT, 0, null));
        Next(visit, "pause", () => PopupManager.OpenPopup(new BattlePauseData(config, new RunningBattle())));
        Next(visit, "revive", static () => PopupManager.OpenPopup(new BattleRevivePopup.NavigationData(SceneType.BATTLE, null, null)));
        Next(visit, "aura", static () => PopupManager.OpenPopup(new DivineAuraPopup.NavigationData([ClassEnum.Fire, ClassEnum.Water, ClassEnum.Nature, ClassEnum.Wind, ClassEnum.Earth, ClassEnum.Electric], [ClassEnum.Earth], default)));
        Next(visit, "score", static () => PopupManager.OpenPopup(new ScoreDetailData(SceneType.BATTLE, ScreenType.SCORE_DETAIL, [(1200, "Foes beaten"), (240, "Captain Corky"), (90, "Quick victory")], 1530)));
    }

    static GameDataManager Data => GameDataManager.Current!;

    static void Next(GalleryVisit visit, string name, Action open)
    {
        visit.InBothLanguages(name, () =>
        {
            MenuManager.GetInstance()!.ActivePopup?.Close();
            open();
            visit.Host.RunSeconds(2);
        });
    }

    void Show(BattleResultScreen.NavigationData.Result result, int stars, List<Receivable>? loots, int lastWave = -1) =>
        PopupManager.OpenPopup(new BattleResultScreen.NavigationData(config, result, stars, loots, lastWave) { standing = stars == 2 ? [ResultToy.TeamOf(config)[1].internalId] : null });

    static PlayableWaveReadOnly Team(params string[] names) => new([.. names.Select(static name =>
    {
        var unit = new PlayableUnitConfig();
        unit.Init(Data.GetPlayableUnitDataList().Values.First(data => data.AssetName == name), 1, 1, 1, [], 0);
        return unit;
    })]);

    static List<Receivable> Loot(params (string Item, long Amount)[] items) =>
        [.. items.Select(entry => (Item: Data.GetItemDataList().Values.First(item => item.AssetName == entry.Item), entry.Amount)).Select(static entry =>
            new Receivable { type = (int)entry.Item.itemType, instanceId = entry.Item.internalId, quantity = entry.Amount })];

    /// <summary>Only a battle that runs can be given up or begun anew.</summary>
    sealed class RunningBattle : BattleRunner
    {
        public RunningBattle() => battleEndRegistered = false;
    }
}
