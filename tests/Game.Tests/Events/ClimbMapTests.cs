namespace TinAndThread.Tests;

/// <summary>Whoever has won a floor finds himself on the next one, and the map has followed.</summary>
public sealed class ClimbMapTests : AtHome
{
    static BattleHistoryManager History => Player.GetBattleHistoryManager();

    [Theory]
    [InlineData(ScreenType.MAGIC_BEAN)]
    [InlineData(ScreenType.FACTION_TOWER)]
    public void TheMapClimbsWithThePlayer(ScreenType screen)
    {
        var data = GameDataManager.Current!;
        foreach (var battle in new[] { 31, 41 }) History.FinishBattle(data.GetBattleDataList()[battle], 3, []);
        var tower = data.GetRegistryEventData().Records.OfType<TowerEventData>().First();
        var region = screen == ScreenType.FACTION_TOWER ? tower.Region : data.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList[0];
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        schedule.UpdateScheduledEventList(
            [new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = tower.schedulerId }, startTimeTicks = 0, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay }]);
        host.Run(30);
        foreach (var (won, next) in region.GetBattleDatas().Take(10).Zip(region.GetBattleDatas().Skip(1)))
        {
            History.FinishBattle(won!, 3, []);
            if (won!.internalId % 5 is not (1 or 0)) continue;
            if (screen == ScreenType.FACTION_TOWER) EventManager.GetInstance()!.GoTowerEvent(tower);
            else MenuLoader.BasicMenuOpen(screen);
            host.Run(10);
            Settle();
            var menu = (ClimbMenu)Scenes.CurrentMenu!;
            host.Until(() => !menu.AreActionsLocked, "the way up", 900);
            host.RunSeconds(1);
            var map = menu.Get<ClimbMapUi>()!;
            var node = map.GetSelectedBattleNode()!;
            Assert.Equal(next, node.GetBattleData());
            Assert.InRange(node.Place.Y, map.mapCamera.Seen.Top, map.mapCamera.Seen.Bottom);
            Scenes.ForceBackMenu(ScreenType.HOME, needTransition: false);
            host.RunSeconds(1);
        }
    }
}
