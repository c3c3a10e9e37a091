/*
 * Starts the battle whose asset is rug-dig and leads it through a fight, a dig, the choice of a
 * blessing and on to the next wave. Play waits for each stage to be reached before it acts,
 * because the battle runs at its own pace.
 */
namespace TinAndThread.Gallery;

/// <summary>A battle with digs between its waves, from the first foe to the blessing.</summary>
public sealed class DigBattlePage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        var data = GameDataManager.Current!;
        var battle = data.GetBattleDataList().Values.First(static battle => battle.AssetName == "rug-dig");
        SceneFieldManager.GetInstance()!.StartBattle(new BattleLaunchConfig(battle, [new(FightTeams.Toys(data))], 5, static () => true, static answer => answer(null)) { offlineMode = true });
    }

    /// <summary>
    /// Null while there is no battle, when the controller is of another kind or when its game isn't
    /// this one, so Play can ask at any time.
    /// </summary>
    static SandGameManager? Game => (BattleRunner.instance?.GetHumanController() as HumanWithMiniGameController)?.Game as SandGameManager;

    public override void Play(GalleryVisit visit)
    {
        var host = visit.Host;
        host.Until(static () => BattleRunner.instance?.GetHumanController() is { isMyTurn: true }, "the player's turn", 3000);
        host.RunSeconds(1.5f);
        visit.Picture("fight");
        visit.Await(static () => Game is { IsPlaying: true }, "the first dig", 9000);
        host.RunSeconds(3);
        // The table has its own coordinates, so both ends of the drag are converted to the window.
        host.Drag(Game!.Table.ToWindow(new(0, -0.3f)), Game.Table.ToWindow(new(1.6f, -1)), 20);
        visit.Picture("dig");
        Game.Skip();
        host.Until(static () => MenuManager.GetInstance()?.ActivePopup is CastleBlessingChoosePopup, "the blessings", 900);
        host.RunSeconds(1);
        visit.Picture("blessings");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.Until(static () => BattleRunner.instance?.GetHumanController() is { isMyTurn: true, IsBusyElsewhere: false }, "the next wave", 900);
        host.RunSeconds(1);
    }
}
