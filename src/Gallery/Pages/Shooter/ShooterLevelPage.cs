namespace TinAndThread.Gallery;

/// <summary>A level as players meet it: launched, led by hand, paused, and given up.</summary>
public sealed class ShooterLevelPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        var data = GameDataManager.Current!;
        var battle = data.GetBattleDataList().Values.First(static one => one.AssetName == "shooter-1");
        SceneFieldManager.GetInstance()!.StartBattle(new BattleLaunchConfig(battle, [new([]), new(ShooterPage.Squad(data))], 5, static () => true, static answer => answer(null)));
    }

    public override void Play(GalleryVisit visit)
    {
        var host = visit.Host;
        host.Until(static () => Runner?.levelManager is not null, "the level", 3000);
        host.RunSeconds(3);
        visit.Picture("begin");
        while (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.CurrentLine is not null)
        {
            host.Tap(new System.Numerics.Vector2(640, 600));
            host.RunSeconds(0.5f);
        }
        var theatre = World.Current.Scenes.All<ShooterTheatre>().First();
        host.Until(() => theatre.Puppets.Keys.Any(static foe => foe is { Side: GroundLayers.Enemy, IsDead: false }), "somebody to shoot at");
        var foe = theatre.Puppets.First(static pair => pair.Key is { Side: GroundLayers.Enemy, IsDead: false }).Value;
        host.World.Input.Press(Input.Mouse, new(foe.Bounds.MidX, foe.Bounds.Top + foe.Bounds.Height * 0.3f));
        host.RunSeconds(0.6f);
        visit.Picture("shoot");
        host.World.Input.Release(Input.Mouse, new(foe.Bounds.MidX, foe.Bounds.MidY));
        host.RunSeconds(6);
        visit.InBothLanguages("fight");
        Runner!.OpenPauseMenu();
        visit.Settle();
        visit.Picture("pause");
    }

    static ShooterBattleRunner? Runner => World.Current.Scenes.All<ShooterBattleRunner>().FirstOrDefault();
}
