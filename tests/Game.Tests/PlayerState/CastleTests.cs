/*
 * Follows castle runs from the entrance through floors, fights and saves. A run is made by
 * entering an AccountCastle and is then handed to the CastleHistoryManager, where the network
 * helper and a later game find it by its castle id. Several tests save, begin a second game from
 * the same preferences and look at what became of the run. Others check the drawn material itself:
 * the rooms of a floor with CastleLayout and CastleRooms, the foes with CastleLineups.
 */
namespace TinAndThread.Tests;

public class CastleTests
{
    [Fact]
    public void ARunIsMadeFromTheCastleWalkedAndFoundAgain()
    {
        var game = PlayedGame.Begin();
        var castle = GameDataManager.Current!.GetRegistryCastleData().Records.First();
        var run = new AccountCastle(castle.internalId, new ScheduleEvent { id = 8, startTimeTicks = 0, endTimeTicks = 0 }).Enter(castle);
        game.Player.GetCastleHistoryManager().UpdateAccountCastle(castle.internalId, run);
        var passed = 0;
        for (var floor = 0; floor < 3; floor++)
        {
            // The floor string is Base64. Byte 0 holds the number of columns that the floor adds
            // to the completed count, the start node is at index 2 and the chest is the last byte.
            var rooms = Convert.FromBase64String(run.GetFloorString());
            Assert.Equal((byte)CastleCellType.START_NODE, rooms[2]);
            Assert.Equal((byte)CastleCellType.FLOOR_END_CHEST, rooms[^1]);
            Assert.Equal(passed, run.GetColumnCompletedCountInPreviousFloors());
            passed += rooms[0];
            // Two moves for three floors leave the run on floor 3, as floors count from 1.
            if (floor < 2) run.MoveUpAFloor();
        }
        run.RegenUnit(12, 35, CastleUnitType.OWNED);
        // Unit 13 has no health left, so the team found after the load holds 12 alone.
        run.SetTeam([new UnitBattleData { id = 12, currentHp = 35 }, new UnitBattleData { id = 13, currentHp = 0 }]);
        run.RegenUnit(13, 0, CastleUnitType.OWNED);
        game.User.SaveLocally();

        var again = PlayedGame.Begin(game.Preferences).Player.GetCastleHistoryManager();
        // Looks in both dictionaries, as the run's end time of 0 may have it sorted among the
        // expired ones. Single also shows that it is held once.
        var found = again.castles.Values.Concat(again.expiredCastles.Values).Single();
        Assert.Equal((run.castleCode, run.castleSeed, 3, 8), (found.castleCode, found.castleSeed, found.currentPosition.floor, found.schedulerEventId));
        Assert.Equal([12], found.GetTeam().Select(unit => unit.id));
        Assert.Equal(35, found.GetUnitHp(12));
    }

    [Fact]
    public void AClimbGoesOnToItsOwnEndWhenANewVersionPlansTheCastleOtherwise()
    {
        var game = PlayedGame.Begin();
        var castle = GameDataManager.Current!.GetRegistryCastleData().Records.First();
        // The event is handed to the run alone and not added to the schedule, so the run has just
        // its own end, two days ahead, to go by.
        var run = new AccountCastle(castle.internalId, new ScheduleEvent { id = 8, startTimeTicks = 0, endTimeTicks = TickSpan.Now + 2 * TimeSpan.TicksPerDay }).Enter(castle);
        game.Player.GetCastleHistoryManager().UpdateAccountCastle(castle.internalId, run);
        game.User.SaveLocally();
        // Both turns load the same save. One day later the end is still ahead and the climb goes
        // on; three days later it has passed and the castle waits for a new entry.
        foreach (var (days, isClimbing) in new[] { (1, true), (3, false) })
        {
            var castles = PlayedGame.Begin(game.Preferences, TimeSpan.FromDays(days)).Player.GetCastleHistoryManager();
            ScheduleManager.GetInstance()!.StartUpdateSchedule();
            Assert.Equal((isClimbing, !isClimbing), (castles.castles.ContainsKey(castle.internalId), castles.waitingCastles.ContainsKey(castle.internalId)));
        }
    }

    [Fact]
    public void EveryWayThroughADrawnFloorLeadsPastOneLordToTheChest()
    {
        PlayedGame.Begin();
        var floors = GameDataManager.Current!.GetRegistryCastleData().Records.SelectMany(castle => castle.floorDatas).ToList();
        // Each layout holds one drawing of every floor, so the count rises by the number of floors
        // until 20,000 are drawn.
        for (var drawn = 0; drawn < 20_000; drawn += floors.Count)
        {
            var layout = CastleLayout.Generate(floors);
            Assert.True(CastleLayout.IsWhole(layout, floors.Count));
            // A layout that lacks just its last element must not count as whole.
            Assert.False(CastleLayout.IsWhole(layout[..^1], floors.Count));
            for (var floor = 0; floor < floors.Count; floor++) Walk(CastleRooms.Read(CastleLayout.Floor(layout, floor))!);
        }

        // Goes through the floor column by column with the set of cells that can be reached.
        // Columns count from 0 and cells from 1. With 5 columns, column 3 must be all bosses and
        // column 4 the chest.
        static void Walk(CastleRooms rooms)
        {
            HashSet<int> reached = [1];
            for (var column = 0; column + 1 < rooms.ColumnCount; column++)
            {
                // No reached cell may be a dead end.
                Assert.All(reached, cell => Assert.NotEmpty(rooms.DoorsOf(column, cell)));
                reached = [.. reached.SelectMany(cell => rooms.DoorsOf(column, cell))];
                // As many cells are reached as the column has rooms, so no room is cut off.
                Assert.Equal(rooms.CountIn(column + 1), reached.Count);
                Assert.DoesNotContain(reached, cell => rooms[column + 1, cell] is CastleCellType.MERCENARY_CAMP or CastleCellType.EMPTY);
                // Compares two truths: the column before the last is all bosses, and no earlier
                // one is, which puts one boss on each way.
                Assert.Equal(column + 1 == rooms.ColumnCount - 2, reached.All(cell => rooms[column + 1, cell] == CastleCellType.BOSS_BATTLE));
            }
            Assert.Equal(CastleCellType.FLOOR_END_CHEST, rooms[rooms.ColumnCount - 1, 1]);
        }
    }

    /// <summary>
    /// The first case cuts the castle code to 40 characters; the second leaves it whole but puts
    /// the player in cell 99, a room that does not exist.
    /// </summary>
    [Theory, InlineData(40, 2), InlineData(int.MaxValue, 99)]
    public void ARunWithDamagedRoomsOrInNoneGoesOnAtTheEntranceOfItsFloor(int readable, int cell)
    {
        var game = PlayedGame.Begin();
        var run = Enter(game);
        run.MoveUpAFloor();
        run.MoveToOtherCell(cell);
        run.blessingList.Add(7);
        // Min keeps the range within the code when readable is larger than its length.
        run.castleCode = run.castleCode[..Math.Min(readable, run.castleCode.Length)];
        game.User.SaveLocally();

        var found = PlayedGame.Begin(game.Preferences).Player.GetCastleHistoryManager().GetAccountCastle(run.castleId)!;
        // The floor and the blessings survive, and only the place on the floor falls back to its
        // entrance.
        Assert.Equal((2, 1, 1), (found.currentPosition.floor, found.currentPosition.line, found.currentPosition.cell));
        Assert.Equal(CastleCellType.START_NODE, found.Room);
        Assert.Equal([7], found.blessingList);
        // The history must again match the columns of the floors below, without steps from the
        // floor that is begun anew.
        Assert.Equal(found.GetColumnCompletedCountInPreviousFloors(), found.selectedCellHistory.Count);
    }

    [Fact]
    public void ABlessingThatANewVersionNoLongerKnowsNeedNotBeChosen()
    {
        var game = PlayedGame.Begin();
        var run = Enter(game);
        // This id stands for a blessing missing from the game data. If it stayed in the list, the
        // player would be asked to choose something that cannot be shown.
        run.chooseOneBlessingList = [999_999];
        game.User.SaveLocally();
        Assert.Empty(PlayedGame.Begin(game.Preferences).Player.GetCastleHistoryManager().GetAccountCastle(run.castleId)!.chooseOneBlessingList);
    }

    [Fact]
    public void AWonFightCountsForMissionsOfItsKindOfCastleAndSoDoesWhatItBrings()
    {
        var game = PlayedGame.Begin();
        var run = Enter(game);
        var castle = GameDataManager.Current!.GetRegistryCastleData().Get(run.castleId)!;
        var tag = (int)castle.missionTag;
        List<int> stars = [castle.scoreResourceItem!.internalId, (int)BattleModeEnum.CASTLE];
        // The objectives must be in mission list 1 before the fight ends, since the fight is
        // counted as it is settled.
        GameDataManager.Current.GetMissionListDataList()[1].missions.AddRange([
            new() { stepType = MissionObjectiveType.COMPLETE_CASTLE_TYPE, stepParams = [tag] }, new() { stepType = MissionObjectiveType.COLLECT_ITEM_IN_MODE, stepParams = stars }]);
        // No battle is started through the service here, so the flag that one is under way is set
        // by hand.
        run.lastCastleBattle.lastBattleUnfinished = true;
        CastleNetworkHelper.EndBattle(new() { castleId = run.castleId, isVictory = true }, result => Assert.Null(result!.error));
        var missions = game.Player.GetMissionsStatusManager();
        Assert.Equal(1, missions.GetCriteriaCurrentValue(1, MissionObjectiveType.COMPLETE_CASTLE_TYPE, [tag]));
        Assert.Equal(run.score, missions.GetCriteriaCurrentValue(1, MissionObjectiveType.COLLECT_ITEM_IN_MODE, stars));
        // Without this, a win that brought nothing would pass the comparison above as 0 and 0.
        Assert.True(run.score > 0);
    }

    [Fact]
    public void WhoFellInOneTryIsMissingInAllLaterOnes()
    {
        var run = Enter(PlayedGame.Begin());
        run.lastCastleBattle.lastBattleUnfinished = true;
        // The second report no longer names foe 0, who fell in the first. The run merges the
        // reports, so foe 0 stays at 0 while foe 1 goes from 40 to 20.
        foreach (var left in new Dictionary<int, float>[] { new() { [0] = 0, [1] = 40 }, new() { [1] = 20 } })
            CastleNetworkHelper.EndBattle(new() { castleId = run.castleId, mapEnemyHp = left }, result => Assert.Null(result!.error));
        Assert.Equal(new Dictionary<int, float> { [0] = 0, [1] = 20 }, run.lastCastleBattle.mapEnemyHp);
    }

    [Fact]
    public void TheSameRunMeetsTheSameFoesAndOthersMeetOthers()
    {
        var game = PlayedGame.Begin();
        var run = Enter(game);
        run.playerPowerAtStart = 2000;
        var castle = GameDataManager.Current!.GetRegistryCastleData().Get(run.castleId)!;
        Assert.Equal(Draw(run), Draw(run));
        // Equal bounds ask for exactly 4 foes, whatever the seed.
        Assert.All(Enumerable.Range(1, 20), _ => Assert.InRange(new CastleLineups(castle, Reseed()).Draw(CastleCellType.ELITE_BATTLE, 2, 1).Count, 4, 4));
        // Different seeds may still draw the same foes, so more than 15 different line-ups out of
        // 20 are enough.
        Assert.True(Enumerable.Range(1, 20).Select(_ => Draw(Reseed())).Distinct().Count() > 15);

        // Changes the one run in place. Draw turns each line-up into text at once, so later seeds
        // do not alter what was drawn before.
        AccountCastle Reseed()
        {
            run.castleSeed = BattleLib.RandomHelper.GetNext();
            return run;
        }

        string Draw(AccountCastle drawn) => string.Join(" ", new CastleLineups(castle, drawn).Draw(CastleCellType.STANDARD_BATTLE, 1, 2).Select(unit => $"{unit.unitData!.AssetName}{unit.star}.{unit.level}"));
    }

    /// <summary>
    /// Makes a run of the first castle and gives it to the player's manager, without which
    /// EndBattle could not find it by id.
    /// </summary>
    static AccountCastle Enter(PlayedGame game)
    {
        var castle = GameDataManager.Current!.GetRegistryCastleData().Records.First();
        var run = new AccountCastle(castle.internalId, new ScheduleEvent { id = 8, startTimeTicks = 0, endTimeTicks = 0 }).Enter(castle);
        game.Player.GetCastleHistoryManager().UpdateAccountCastle(castle.internalId, run);
        return run;
    }
}
