namespace TinAndThread.Tests;

public sealed class HomepageTests : AtHome
{
    static Homepage Home => SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>()!;

    [Fact]
    public void AWayShowsWhichBattleOpensItAndOpensWithIt()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[1];
        var way = Home.modes.First(mode => mode.battleID >= 0);
        (Home.modeLockedId, way.battleID) = (-1, battle.internalId);
        Reopen();
        host.Tap(way.modeButton.condition!);
        Assert.True(host.Shows(TextProvider.GetText("LOCKED_MODE_BUTTON", battle.GetNameLoca())));

        Player.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        Reopen();
        host.RunSeconds(3);
        Assert.Contains(way.modeButton.Object.All<Label>(), label => label is { Key: "MISSIONS", Object.IsActive: true });
        Assert.Contains(battle.internalId, UserHelper.GetBattleIDAnim());
    }

    [Fact]
    public void AGreatDoorOpensWithAWordAndLeadsIn()
    {
        FtueManager.GetInstance()!.isComplete = true;
        var door = GameDataManager.Current!.features.Find(static door => door.type == GameDataManager.LockedFeature.Feature.MIRROR)!;
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(door.BattleId, 2), forced: true);
        host.RunSeconds(1);
        Assert.False(host.Shows(TextProvider.GetText(door.promiseLoca)));
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(door.BattleId, 1), forced: true);
        host.Tap("DOOR_GO");
        host.Until(static () => Scenes.GetCurrentMenu<MenuMirror>() is not null, "the mirror", 300);
    }

    [Fact]
    public void AfterTheStoryTheWayLeadsUpTheBeanstalk()
    {
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas())) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        Scenes.ForceBackMenu(ScreenType.HOME, true);
        MenuLoader.BasicMenuOpen(ScreenType.HOME);
        Settle();
        Assert.True(host.Shows(TextProvider.GetText("HOME_LEAF", "1", "100")));
        host.Tap("BATTLE");
        host.Until(static () => Scenes.GetCurrentMenu<EditTeam>() is not null, "the team for the first leaf", 300);
    }

    void Reopen()
    {
        Home.Object.IsActive = false;
        Home.Object.IsActive = true;
        host.Run(3);
    }
}
