namespace TinAndThread.Gallery;

/// <summary>Before the first attack on the fort blocks are pulled down, and then the cards come.</summary>
public sealed class ShooterBricksPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        var data = GameDataManager.Current!;
        var battle = data.GetBattleDataList().Values.First(static one => one.AssetName == "shooter-2");
        SceneFieldManager.GetInstance()!.StartBattle(new BattleLaunchConfig(battle, [new([]), new(ShooterPage.Squad(data))], 5, static () => true, static answer => answer(null)));
    }

    public override void Play(GalleryVisit visit)
    {
        var host = visit.Host;
        host.Until(static () => Level is not null, "the level", 3000);
        var level = Level!;
        visit.Await(static () => Game is { IsWaiting: true }, "the blocks");
        host.RunSeconds(1.2f);
        visit.Picture("blocks");
        while (Game is { IsPlaying: true } game)
        {
            if (game.IsWaiting && game.Bricks.Count > 0) host.Tap(game.PlaceOf(game.Bricks.MaxBy(static brick => brick.IsFoot)!));
            host.RunSeconds(1);
        }
        host.Until(static () => MenuManager.GetInstance()?.ActivePopup is CastleBlessingChoosePopup, "the cards", 900);
        host.RunSeconds(1);
        visit.Picture("cards");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.Until(() => level is { CurrentState: ShooterLevelManager.GameState.Wave, CurrentStepIndex: 0 }, "the first attack", 900);
    }

    static ShooterLevelManager? Level => World.Current.Scenes.All<ShooterBattleRunner>().FirstOrDefault()?.levelManager;
    static BrickGameManager? Game => World.Current.Scenes.All<BrickGameManager>().FirstOrDefault();
}
