/*
 * Checks the climbing pages, that is the map of a tower or the bean and the hub where towers are
 * chosen. WakeUp makes a tower's event run now, whatever the real schedule holds. The tests then
 * change progress, conditions or tickets directly and look at what the page shows. Changes to a
 * tower's data are made before WakeUp, so that the event starts with them.
 */
namespace TinAndThread.Tests;

/// <summary>Whoever has won a floor finds himself on the next one, and the map has followed.</summary>
public sealed class ClimbMapTests : AtHome
{
    static BattleHistoryManager History => Player.GetBattleHistoryManager();
    static TowerEventData Tower => GameDataManager.Current!.GetRegistryEventData().Records.OfType<TowerEventData>().First();

    void WakeUp(TowerEventData tower)
    {
        var schedule = ScheduleManager.GetInstance()!;
        // The running update is ended before the list is replaced. The tower is then the only
        // event in it, begun at tick 0 and open for one more day, and thirty frames let the game
        // take notice.
        schedule.EndUpdateSchedule();
        schedule.UpdateScheduledEventList(
            [new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = tower.schedulerId }, startTimeTicks = 0, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay }]);
        host.Run(30);
    }

    [Theory]
    [InlineData(ScreenType.MAGIC_BEAN)]
    [InlineData(ScreenType.FACTION_TOWER)]
    public void TheMapClimbsWithThePlayer(ScreenType screen)
    {
        var data = GameDataManager.Current!;
        foreach (var battle in new[] { 31, 41 }) History.FinishBattle(data.GetBattleDataList()[battle], 3, []);
        var tower = Tower;
        var region = screen == ScreenType.FACTION_TOWER ? tower.Region : data.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList[0];
        WakeUp(tower);
        // Pairs each of the first ten battles with its successor, which is the one that must be
        // selected once the first is won.
        foreach (var (won, next) in region.GetBattleDatas().Take(10).Zip(region.GetBattleDatas().Skip(1)))
        {
            History.FinishBattle(won!, 3, []);
            // Every battle is won, but the page is opened only after those whose number leaves 0
            // or 1 when divided by 5, such as 5, 6, 10 and 11.
            if (won!.internalId % 5 is not (1 or 0)) continue;
            if (screen == ScreenType.FACTION_TOWER) EventManager.GetInstance()!.GoTowerEvent(tower);
            else MenuLoader.BasicMenuOpen(screen);
            host.Run(10);
            Settle();
            var menu = (ClimbMenu)Scenes.CurrentMenu!;
            // The map moves to the new floor by itself and holds the player's actions until it is
            // there.
            host.Until(() => !menu.AreActionsLocked, "the way up", 900);
            host.RunSeconds(1);
            var map = menu.Get<ClimbMapUi>()!;
            var node = map.GetSelectedBattleNode()!;
            Assert.Equal(next, node.GetBattleData());
            // Being selected is not enough: the node must also lie within what the camera sees.
            Assert.InRange(node.Place.Y, map.mapCamera.Seen.Top, map.mapCamera.Seen.Bottom);
            // Goes home so that the next round opens the page afresh with the new progress.
            Scenes.ForceBackMenu(ScreenType.HOME, needTransition: false);
            host.RunSeconds(1);
        }
    }

    /// <summary>Also one whose floors were all written by hand.</summary>
    [Theory, InlineData(GlobalUnlockType.UnitUnlock, "Captain Corky"), InlineData(GlobalUnlockType.VipLvl, "Seat 2")]
    public void ATowerMayWaitForAToyOrASeat(GlobalUnlockType type, string missing)
    {
        var tower = Tower;
        tower.regionData.climb = null;
        // Both the toy and the seat are filled in, and unlockType decides which of them counts, so
        // one setup serves both cases.
        tower.eventSharedData.unlockCondtion = new() { unlockType = type, unitUnlock = GameDataManager.Current!.GetPlayableUnitDataList()[1], vipLvl = 2 };
        WakeUp(tower);
        MenuLoader.BasicMenuOpen(ScreenType.FACTION_TOWER_HUB);
        Settle();
        host.Tap(missing);
        host.RunSeconds(1);
        Assert.True(host.Shows(TextProvider.GetText("FACTION_TOWER_LOCKED_TEXT", missing)));
        // A locked tower may only say what is missing; the tap must not lead away from the hub.
        Assert.IsType<FactionTowerHubMenu>(Scenes.CurrentMenu);
    }

    [Fact]
    public void ATowerMayHaveANumberOfTries()
    {
        var tower = Tower;
        var ticket = tower.tryResource = GameDataManager.Current!.GetItemDataList().Values.First(static item => item.AssetName == "mine-ticket");
        tower.tryCount = 2;
        // Each battle costs one ticket, so two tickets are two tries.
        foreach (var battle in tower.Region.GetBattleDatas()) battle!.costs = [new(ticket, 1)];
        WakeUp(tower);
        EventManager.GetInstance()!.GoTowerEvent(tower);
        host.Run(10);
        Settle();
        // The test hands out no tickets itself; opening the tower must have filled them up to
        // tryCount.
        Assert.Equal(2, ticket.GetQuantity());
        Assert.True(host.Shows("2/2"));
        // The costs of one battle are joined to themselves, which takes both tickets at once and
        // leaves none. The tower must then be ending although its day is not over.
        OfflineHelper.TakeCosts(tower.Region.GetBattleDatas()[0]!.costs.Concat(tower.Region.GetBattleDatas()[0]!.costs).ToList(), 0, 0);
        host.RunSeconds(1);
        Assert.Equal(EventData.EventState.ENDING, EventManager.GetInstance()!.FindEventState(tower));
    }
}
