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
        var battle = new BattleData { AssetName = "fight", battleSceneRef = new("grounds/meadows"), waves = [FightTeams.Foes(data)] };
        var config = new BattleLaunchConfig(battle, [new(FightTeams.Toys(data))], 7, () => false, null)
        {
            offlineMode = true, disableRecord = true, loadMusic = false, instantiateHud = false,
        };
        config.AddOnWinCallback(() => isOver = true);
        config.AddOnLooseCallback(() => isOver = true);
        runner.OnNewTurnEvent += side =>
        {
            if (side is HumanController { } human && !human.IsAutoBattleRunning()) human.ToggleAutoBattle();
        };
        runner.LoadBattle(config);
    }

    public override void Play(GalleryVisit visit)
    {
        var host = visit.Host;
        UnitDamageInfo? blow = null, heal = null;
        host.Until(() => Units().Any(), "the teams have come");
        foreach (var unit in Units())
        {
            unit.OnDamageReceivedEvent += (_, info, _, _) => blow = info;
            unit.OnHealReceivedEvent += (_, info) => heal = info;
        }
        host.Until(() => runner.GetPlayers().Any(side => side.selectedUnit is not null), "somebody has the turn");
        visit.Picture("idle");
        host.Until(() => blow is not null, "a blow lands");
        host.Run(3);
        visit.Picture("blow");
        host.Until(() => heal is not null, "a heal arrives");
        host.RunSeconds(0.15f);
        visit.Picture("heal");
        host.Until(() => runner.GetPlayers()[1].isMyTurn, "the foes have the turn");
        host.RunSeconds(0.2f);
        visit.Picture("effects");
        host.Until(() => runner.ultimateSkillCinematicController!.IsPlaying, "the king does his worst");
        host.RunSeconds(0.7f);
        visit.Picture("ultimate");
        host.Until(() => isOver, "one side has won");
        host.RunSeconds(1);
        visit.Picture("cheer");
    }

    IEnumerable<Unit> Units() => runner.GetPlayers().SelectMany(side => side.GetUnits());
}
