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
        var bars = Ui.Column(24);
        below.Object.Add(bars.Object);
        foreach (var count in new[] { 0, 4, 200 })
        {
            var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.ElementAt(count % 2);
            UserInfo.Get()!.GetInventoryManager().UpdateItem(ItemType.SHARD, unit.shard!.internalId, count, boundingText: false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
            var shards = new Template<ShardProgressBar>(() => ShardProgressBar.Make()).Place(bars);
            shards.Init();
            shards.UpdateDisplay(unit, animate: false, 0);
        }
        foreach (var price in new[] { 6, 600 })
        {
            var battle = new BattleData { internalId = 9000, costs = [new(Player.Item(CurrencyEnum.ENERGY), price)] };
            var button = new Template<BattleButton>(() => BattleButton.Make()).Place(below);
            button.SelectBattle(battle, null, null);
            if (price > 100) button.OnClick();
        }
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
