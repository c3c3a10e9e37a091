namespace TinAndThread.Gallery;

/// <summary>A whole battle on the rug meadows, played by the game's own rules, flow and views.</summary>
public sealed class FightPage : GalleryPage
{
    BattleRunner runner = null!;
    bool isOver;

    public override void Open()
    {
        isOver = false;
        var data = GameDataManager.Current ??= GameContent.Load(World.Current.Content);
        var scenes = World.Current.Scenes;
        if (AddressableAssetManager.GetInstance() is null) scenes.Place(new SceneObject("Assets", new AddressableAssetManager()));
        runner = new BattleRunner();
        scenes.Place(new SceneObject("Battle", runner));
        var battle = new BattleData { AssetName = "fight", battleSceneRef = new("grounds/meadow"), waves = [FightTeams.Foes(data)] };
        var config = new BattleLaunchConfig(battle, [new(FightTeams.Toys(data))], 7, () => false, null)
        {
            offlineMode = true, disableRecord = true, loadMusic = false, instantiateHud = false,
        };
        config.AddOnWinCallback(() => isOver = true);
        config.AddOnLooseCallback(() => isOver = true);
        runner.OnNewTurnEvent += side =>
        {
            if (side is HumanController { } human && !human.IsAutoBattleRunning()) human.SetAutoBattle(true);
        };
        runner.LoadBattle(config);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.Until(() => runner.GetPlayers().Any(side => side.selectedUnit is not null), "somebody has the turn");
        visit.Picture("idle");
        visit.Host.Until(() => isOver, "one side has won");
        visit.Host.RunSeconds(1);
        visit.Picture("cheer");
    }
}
