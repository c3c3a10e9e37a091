namespace TinAndThread.Tests;

public class CastleTests
{
    [Fact]
    public void ARunIsMadeFromTheCastleWalkedAndFoundAgain()
    {
        var game = PlayedGame.Begin();
        var castle = GameDataManager.Current!.GetRegistryCastleData().Records.First();
        while (castle.floorDatas.Count < 3) castle.floorDatas.Add(castle.floorDatas[0]);
        var run = new AccountCastle(castle.internalId, new ScheduleEvent { id = 8, startTimeTicks = 0, endTimeTicks = 0 }).Enter(castle);
        game.Player.GetCastleHistoryManager().UpdateAccountCastle(castle.internalId, run);
        for (var floor = 0; floor < 3; floor++)
        {
            var rooms = Convert.FromBase64String(run.GetFloorString());
            Assert.Equal((byte)CastleCellType.START_NODE, rooms[2]);
            Assert.Equal((byte)CastleCellType.FLOOR_END_CHEST, rooms[^1]);
            Assert.Equal(floor * rooms[0], run.GetColumnCompletedCountInPreviousFloors());
            if (floor < 2) run.MoveUpAFloor();
        }
        run.RegenUnit(12, 35, CastleUnitType.OWNED);
        run.SetTeam([new UnitBattleData { id = 12, currentHp = 35 }, new UnitBattleData { id = 13, currentHp = 0 }]);
        run.RegenUnit(13, 0, CastleUnitType.OWNED);
        game.User.SaveLocally();

        var again = PlayedGame.Begin(game.Preferences).Player.GetCastleHistoryManager();
        var found = again.castles.Values.Concat(again.expiredCastles.Values).Single();
        Assert.Equal((run.castleCode, run.castleSeed, 3, 8), (found.castleCode, found.castleSeed, found.currentPosition.floor, found.schedulerEventId));
        Assert.Equal([12], found.GetTeam().Select(unit => unit.id));
        Assert.Equal(35, found.GetUnitHp(12));
    }
}
