namespace TinAndThread.Gallery;

/// <summary>The climb through a castle: its floors, its rooms, the tea, what waits behind the doors, and the stall.</summary>
public sealed class CastlePage : GalleryPage
{
    static AccountCastle Run => UserInfo.Get()!.GetCastleHistoryManager().GetAccountCastle(GameDataManager.Current!.GetCastleId())!;
    static MenuCastle Menu => (MenuCastle)SceneFieldManager.GetInstance()!.CurrentMenu!;

    public override void Open()
    {
        BattleLib.RandomHelper.SetSeed(7);
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var units = UserInfo.Get()!.GetUnitManager();
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static toy => !toy.hideInUnitList).Take(12)) units.CreateUnitConfig(toy);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        ScheduleManager.GetInstance()!.UpdateSchedule();
        MenuLoader.BasicMenuOpen(ScreenType.CASTLE);
        visit.SettleScreen();
        visit.InBothLanguages("start");
        Look(visit, CastleCellType.STANDARD_BATTLE, "fight");
        for (var floor = 0; floor < 3; floor++)
        {
            while (!Run.IsFloorDone) Step(visit, floor);
            if (floor == 2) break;
            Run.MoveUpAFloor();
            Menu.MapView.CreateFloor();
            Menu.Refresh();
            visit.SettleScreen();
        }
        visit.Picture("end");
        MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(GameDataManager.Current!.shopMenuList.Single(static shop => shop.AssetName == "castle-shop"), title: "CASTLE_STALL"));
        visit.SettleScreen();
        visit.InBothLanguages("stall");
    }

    /// <summary>On to the first room behind the doors, as if its fight were won.</summary>
    static void Step(GalleryVisit visit, int floor)
    {
        var next = Run.Rooms.DoorsOf(Run.currentPosition.GetLine(), Run.currentPosition.cell).First();
        Run.MoveToOtherCell(next);
        if (Run.Room == CastleCellType.ELITE_BATTLE || Run.Room == CastleCellType.BOSS_BATTLE) Run.blessingList.Add(GameDataManager.Current!.GetRegistryCastleData().Get(Run.castleId)!.blessingList[Run.blessingList.Count * 5 + 3].internalId);
        Menu.MapView.CreateFloor();
        Menu.Refresh();
        visit.Host.RunSeconds(0.5f);
        if (floor == 0)
            foreach (var (room, name) in new[] { (CastleCellType.BOSS_BATTLE, "lord"), (CastleCellType.FLOOR_END_CHEST, "room") })
                if (Menu.MapView.Cells.Any(cell => cell.CellType == room && cell.Column == Run.currentPosition.GetLine() + 1)) Look(visit, room, name);
        if (Run.currentPosition.line != 3) return;
        if (floor == 0) Hurt();
        visit.SettleScreen();
        visit.InBothLanguages($"floor-{floor + 1}");
        if (floor != 0) return;
        Menu.OnPotionButton();
        visit.InBothLanguages("tea");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Host.Run(3);
    }

    static void Hurt()
    {
        var hurt = 0;
        foreach (var unit in UserInfo.Get()!.GetUnitManager().GetUnitList()) Run.RegenUnit(unit.unitData!.internalId, hurt++ % 4 * 30 + 10, CastleUnitType.OWNED);
        Run.RegenUnit(UserInfo.Get()!.GetUnitManager().GetUnitList()[2].unitData!.internalId, 0, CastleUnitType.OWNED);
    }

    static void Look(GalleryVisit visit, CastleCellType room, string name)
    {
        Menu.MapView.ShowCell(Menu.MapView.Cells.First(cell => cell.CellType == room));
        visit.InBothLanguages(name);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Host.Run(3);
    }
}
