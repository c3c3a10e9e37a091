namespace TinAndThread.Gallery;

/// <summary>Living toys in a menu, their shards, and the button that leads to a battle.</summary>
public sealed class ViewersPage : GalleryPage
{
    UnitViewerImage changing = null!;

    public override void Open()
    {
        Player.Begin();
        Backdrop.Place(0.4f);
        StackLayout toys = Ui.Row(24), below = Ui.Row(60);
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Safe(Ui.Column(40, toys, below).Pad(40))));
        string[] looks = ["tin-soldier", "bear-medic", "volt-robot", "rag-witch"];
        for (var i = 0; i < looks.Length; i++)
        {
            var viewer = new Template<UnitViewerImage>(() => UnitViewerImage.Make(400, 460)).Place(toys);
            viewer.Init(Unit(looks[i]), null, layer: i, trigger: i == 1 ? "Victory" : "");
            if (i == 2) viewer.ForceGreyout(true);
            if (i == 3) viewer.SetTeamSide(BattleSceneManager.TeamSide.Right);
            changing = viewer;
        }
        var shards = new Template<ShardProgressBar>(() => ShardProgressBar.Make()).Place(below);
        shards.Init();
        shards.UpdateDisplay(Toys.Data(1), false, 0);
        var battle = GameDataManager.Current!.GetBattleDataList().Values.First();
        new Template<BattleButton>(() => BattleButton.Make()).Place(below).SelectBattle(battle, null, null);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.InBothLanguages();
        changing.SetUnit(Unit("crane-archer"));
        changing.SetUnit(Unit("nut-knight"));
        visit.Settle();
    }

    static PlayableUnitData Unit(string look) => new() { prefabAssetReference = new(look) };
}
