/*
 * Plays evenings with a saved game, moves the date forwards and backwards between starts, and
 * checks that progress is neither lost nor gifts given twice. Each test hands game.Preferences
 * from one start to the next. Begin counts its time from one fixed date and not from the start
 * before, so a smaller number turns the clock back. PlayAnEvening fills the save with progress,
 * Saved flattens it into paths and values, and AssertNothingIsLost compares two such pictures once
 * the date is right again.
 */
using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

public sealed class WrongClockTests
{
    /// <summary>The player goes on as if nothing was wrong, and sees it at a later start.</summary>
    /// <param name="day">Of the evening that must not be lost. The first day is a Monday, and who was away until then has one behind him.</param>
    /// <param name="wrong">The starts with a wrong date, in hours from that evening.</param>
    [Theory]
    // An empty battery, a wrong week, a wrong year.
    [InlineData(0, new[] { -2000 * 24 }), InlineData(0, new[] { 9 * 24 }), InlineData(0, new[] { 400 * 24 })]
    // Some hours, over a change of week.
    [InlineData(6, new[] { 16 }), InlineData(7, new[] { -20 })]
    // After an absence.
    [InlineData(10, new[] { -8 * 24 }), InlineData(10, new[] { -365 * 24 }), InlineData(10, new[] { 9 * 24 }), InlineData(45, new[] { -8 * 24 })]
    // Several in a row.
    [InlineData(0, new[] { 9 * 24, 16 * 24, 17 * 24 }), InlineData(10, new[] { 400 * 24, -2000 * 24 }), InlineData(10, new[] { -8 * 24, -5 * 24 })]
    public void AWrongDateCostsNothing(int day, int[] wrong)
    {
        // On day 0 the evening under test is also the player's first. For any other day he plays
        // on day 0, stays away, and plays again on that evening.
        var evening = TimeSpan.FromDays(day);
        var game = Begin(null, TimeSpan.Zero);
        if (day > 0)
        {
            PlayAnEvening(game);
            game.User.SaveLocally();
            game = Begin(game.Preferences, evening);
            game.User.GetInbox().CollectAllRewards(null);
        }
        PlayAnEvening(game);
        game.User.SaveLocally();
        // The picture is read from the local save, so it must follow SaveLocally and come before
        // the first wrong start writes over it.
        var before = Saved();

        // Each wrong date is met twice, an hour apart: first the player takes what is open there,
        // then he only starts and saves. For 9 * 24 that is 216 and 217 hours after the evening.
        // The hours count from the evening, but the save goes on from one wrong date to the next.
        foreach (var hours in wrong)
        {
            game = Begin(game.Preferences, evening + TimeSpan.FromHours(hours));
            EnterWhatIsOpen(game);
            game.User.SaveLocally();
            game = Begin(game.Preferences, evening + TimeSpan.FromHours(hours + 1));
            game.User.SaveLocally();
        }

        AssertNothingIsLost(game.Preferences, evening, before);
    }

    /// <summary>The evening comes again while the game still runs with the wrong date.</summary>
    [Theory]
    [InlineData(2, 1), InlineData(5, 3), InlineData(7, 1), InlineData(9, 3), InlineData(9, 7)]
    public void ADateThatIsTooEarlyCostsNothingWhenItsMidnightPasses(int day, int daysEarly)
    {
        var evening = TimeSpan.FromDays(day);
        var game = Begin(null, TimeSpan.Zero);
        game.User.SaveLocally();
        game = Begin(game.Preferences, evening);
        PlayAnEvening(game);
        game.User.SaveLocally();
        var before = Saved();

        game = Begin(game.Preferences, evening - TimeSpan.FromDays(daysEarly));
        game.User.SaveLocally();
        // One step is an hour, so three days early makes 72 steps and the clock ends at the
        // evening again. The schedule is updated before the events are entered, so that each
        // midnight takes effect without a new start.
        for (var hour = 0; hour < 24 * daysEarly; hour++)
        {
            game.Wait(TimeSpan.FromHours(1));
            ScheduleManager.GetInstance()!.UpdateSchedule();
            EnterEvents(game);
            game.User.SaveLocally();
        }
        AssertNothingIsLost(game.Preferences, evening, before);
    }

    static void AssertNothingIsLost(Preferences preferences, TimeSpan evening, Dictionary<string, string> before)
    {
        Begin(preferences, evening + TimeSpan.FromMinutes(10)).User.SaveLocally();
        var after = Saved();
        // Only paths of the old save are looked up, so something new is no loss. A value counts
        // when it differs in either direction. A missing path gives null, so a 40 that is gone is
        // reported as "path: 40 -> ".
        var lost = before.Where(entry => !GoesOn(entry.Key) && after.GetValueOrDefault(entry.Key) != entry.Value).Select(entry => $"{entry.Key}: {entry.Value} -> {after.GetValueOrDefault(entry.Key)}").ToList();
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>Energy comes back, the towers work, and visits are counted.</summary>
    static bool GoesOn(string path) => path.Contains("idleManager") || path.Contains("energy") || path is "player.savedAt" or "player.letterBox.lastVisit" or "player.letterBox.lastId" or "player.dateLeaptAt" || path.StartsWith("player.past") || path.StartsWith("player.currencies");

    /// <summary>Nothing is given twice when the date really comes.</summary>
    [Fact]
    public void WhatWasDoneOnAWrongDateIsDone()
    {
        // Day 9 is played ahead of its time, then the clock returns to an hour after the first
        // evening. When day 9 really comes, its missions must still be claimed and its calendars
        // empty.
        var game = Begin(null, TimeSpan.Zero);
        PlayAnEvening(game);
        game.User.SaveLocally();
        game = Begin(game.Preferences, TimeSpan.FromDays(9));
        PlayAnEvening(game);
        game.User.SaveLocally();
        Begin(game.Preferences, TimeSpan.FromHours(1)).User.SaveLocally();

        game = Begin(game.Preferences, TimeSpan.FromDays(9));
        var missions = game.Player.GetMissionsStatusManager();
        Assert.All(GameDataManager.Current!.GetMissionListDataList().Values.Where(list => missions.GetMissionListStatus(list.internalId)!.IsActiveAndRunning()),
            list => Assert.True(missions.IsMissionClaimed(list.internalId, list.missions[0].steps[0].id), list.AssetName));
        Assert.DoesNotContain(GameDataManager.Current.GetDailyLoginList().Keys, game.Player.GetDailyLoginManager().HasDayToCollect);
    }

    /// <summary>
    /// The start on day 8 brings the letter for the first week's arena. Its reward is taken and the
    /// letter deleted, so the box no longer tells of it. Going back 400 days and on to day 8 passes
    /// the end of that week again, and no second letter may come.
    /// </summary>
    [Fact]
    public void APrizeComesOnceAlsoWhenItsLetterIsThrownAway()
    {
        var game = Begin(null, TimeSpan.Zero);
        EnterWhatIsOpen(game);
        foreach (var arena in GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>()) game.Player.GetEventHistoryManager().ScoreOnBoard(arena, 5000);
        game.User.SaveLocally();
        game = Begin(game.Preferences, TimeSpan.FromDays(8));
        Assert.Single(game.Player.LetterBox.letters, static letter => letter.title == "LETTER_ARENA");
        game.User.GetInbox().CollectAllRewards(null);
        game.User.GetInbox().DeleteAllNotifications(null);
        foreach (var days in new[] { -400, 8 })
        {
            game = Begin(game.Preferences, TimeSpan.FromDays(days));
            game.User.SaveLocally();
        }
        Assert.DoesNotContain(game.Player.LetterBox.letters, static letter => letter.title == "LETTER_ARENA");
    }

    /// <summary>The calendar of his first week begins with him, in the middle of everybody's week.</summary>
    [Fact]
    public void ADateBeforeTheFirstEveningCostsNoNight()
    {
        // Day 2 is a Wednesday, and the wrong clock then shows the Tuesday before he began. The
        // gifts he took on Wednesday must still count as taken when it returns.
        var game = Begin(null, TimeSpan.FromDays(2));
        PlayAnEvening(game);
        game.User.SaveLocally();
        Begin(game.Preferences, TimeSpan.FromDays(1)).User.SaveLocally();

        game = Begin(game.Preferences, TimeSpan.FromDays(2));
        Assert.DoesNotContain(GameDataManager.Current!.GetDailyLoginList().Keys, game.Player.GetDailyLoginManager().HasDayToCollect);
    }

    /// <summary>The clock goes half a day ahead, so that the week ends while he plays.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhatIsWonRightBeforeAWrongMidnightIsKept(bool isFirstEvening)
    {
        // Day 6 is a Sunday. The clock starts 13 hours ahead and three hours of play take it to
        // 16, with the change of week in between.
        var evening = TimeSpan.FromDays(6);
        Preferences? saved = null;
        if (!isFirstEvening)
        {
            var before = Begin(null, evening);
            EnterWhatIsOpen(before);
            before.User.SaveLocally();
            saved = before.Preferences;
        }
        var game = Begin(saved, evening + TimeSpan.FromHours(13));
        EnterWhatIsOpen(game);
        game.Player.GetCastleHistoryManager().castles.Values.First().MoveToOtherCell(1);
        game.User.SaveLocally();
        game.Wait(TimeSpan.FromHours(3));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        EnterWhatIsOpen(game);
        // The castle entered after the false midnight is a new one without a move. At 4 hours the
        // old week runs again, and the move made in it must be back.
        Assert.False(game.Player.GetCastleHistoryManager().castles.Values.First().HasBegun);
        game.User.SaveLocally();

        game = Begin(game.Preferences, evening + TimeSpan.FromHours(4));
        Assert.True(game.Player.GetCastleHistoryManager().castles.Values.First().HasBegun);
    }

    /// <summary>
    /// The date stays ahead here, so the absence is real and the castles and boards of the first
    /// evening must not return on any of the three days. The last start is only two hours back from
    /// day 45, and what was entered that day has to survive it.
    /// </summary>
    [Fact]
    public void WhoWasReallyAwayBeginsAnew()
    {
        var game = Begin(null, TimeSpan.Zero);
        PlayAnEvening(game);
        game.User.SaveLocally();
        foreach (var days in new[] { 9, 10, 45 })
        {
            game = Begin(game.Preferences, TimeSpan.FromDays(days));
            Assert.Empty(game.Player.GetCastleHistoryManager().castles);
            Assert.Empty(game.Player.GetEventHistoryManager().boards);
            game.User.SaveLocally();
        }
        EnterWhatIsOpen(game);
        game.User.SaveLocally();
        game = Begin(game.Preferences, TimeSpan.FromDays(45) - TimeSpan.FromHours(2));
        Assert.NotEmpty(game.Player.GetCastleHistoryManager().castles);
        Assert.DoesNotContain(game.User.GetInbox().messages.Values, letter => letter.GetRemainingTime() < 0);
    }

    /// <summary>What comes back by time comes back, although its last time lies years ahead.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void AWrongDateHoldsNothingUp(bool isFirstStart)
    {
        // A first start on day 800 gives a player who was himself created on the wrong date. The
        // other case creates him on day 0 and goes only three days ahead.
        var game = isFirstStart ? null : Begin(null, TimeSpan.Zero);
        game?.User.SaveLocally();
        game = Begin(game?.Preferences, TimeSpan.FromDays(isFirstStart ? 800 : 3));
        var data = GameDataManager.Current!;
        var daily = data.GetShopDataList().Values.Where(static offer => offer is { activeRefreshTime: > 0, IsHidden: false } && offer.IsFree() && offer.IsNotLocked()).ToList();
        var mirror = data.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas().OfType<BattleData>().First();
        var minigame = data.GetRegistryMinigameData().Records.First().internalId;
        var calendar = data.GetDailyLoginList().Keys.First(game.Player.GetDailyLoginManager().HasDayToCollect);
        var castle = data.GetRegistryCastleData().Records.First().internalId;
        Assert.NotEmpty(daily);
        // From here to the save, each call uses up something that comes back by time, or starts a
        // time that runs out, all under the wrong date.
        game.Player.GetCastleHistoryManager().StartCastle(castle, () => { });
        foreach (var offer in daily) Assert.True(PlayedGame.Succeeds(done => ShopNetworkHelper.DoShopGacha(new() { shopId = offer.internalId, scope = (int)offer.scope }, done)));
        for (var win = 0; win < 9; win++) game.Player.GetBattleHistoryManager().FinishBattle(mirror, 3, [1]);
        game.Player.GetBattleHistoryManager().IncrementMirrorRefreshCount();
        MinigameNetworkHelper.Complete(new() { minigameId = minigame }, null);
        game.Player.GetDailyLoginManager().CollectDay(calendar);
        game.Player.LinkedLvlManager.Set(1, new() { refreshEndTime = TimeSyncManager.GetCurrentServerTime() + TimeUnit.HOUR_IN_MS });
        game.User.SaveLocally();

        game = Begin(game.Preferences, TimeSpan.FromMinutes(10));
        foreach (var offer in daily) Assert.True(ShopManager.GetInstance()!.CanDoShop(offer).IsAvailable(), offer.AssetName);
        game.Player.GetCastleHistoryManager().StartCastle(castle, () => { });
        // The castle must end within a week of the true date. An end kept from day 800 would leave
        // about 800 days.
        Assert.InRange(game.Player.GetCastleHistoryManager().castles[castle].getMillisecondsBeforeEnd(), 1, 7 * TimeUnit.DAY_IN_MS);
        var history = game.Player.GetBattleHistoryManager();
        Assert.True(history.CanStart(mirror));
        Assert.Equal(mirror.GetInstantModeConfig()!.NumPlaysPerDay, InstantFightNetworkHelper.GetRemainingFights(mirror));
        Assert.Equal(0, history.GetCurrentMirrorRefreshCount());
        Assert.True(game.Player.GetMinigameStatusManager().MayReward(minigame));
        Assert.True(game.Player.GetDailyLoginManager().HasDayToCollect(calendar));
        // Either -1 or an end up to half a day from now is accepted. An end kept from day 3 would
        // lie about 73 hours ahead.
        Assert.InRange(game.Player.LinkedLvlManager.Slots[1].refreshEndTime, -1, TimeSyncManager.GetCurrentServerTime() + TimeUnit.DAY_IN_MS / 2);
    }

    /// <summary>
    /// Null begins a new player. Closed boards are paid once the schedule runs and before the inbox
    /// is read, so that their letters are there when a test looks for them.
    /// </summary>
    static PlayedGame Begin(Preferences? preferences, TimeSpan later)
    {
        var game = PlayedGame.Begin(preferences, later);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        game.Wait(TimeSpan.FromSeconds(2));
        game.Player.GetEventHistoryManager().PayClosedBoards();
        game.User.GetInbox().CheckUpdateStats();
        game.User.GetInbox().LoadNotifications();
        return game;
    }

    /// <summary>
    /// The events are entered before the castle is moved, because First() throws while no castle
    /// has been started.
    /// </summary>
    static void PlayAnEvening(PlayedGame game)
    {
        var (player, data) = (game.Player, GameDataManager.Current!);
        foreach (var battle in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas().OfType<BattleData>())
            BattleSettlement.Win(new BattleLaunchConfig(battle, [], 0, () => false, null), turns: 4, units: [1], alive: [1]);
        EnterWhatIsOpen(game);
        player.GetCastleHistoryManager().castles.Values.First().MoveToOtherCell(1);
        foreach (var arena in data.GetRegistryEventData().Records.OfType<PvpEventData>())
        {
            player.GetInventoryManager().UpdateItem(arena.scoreItem!.itemType, arena.scoreItem.internalId, 40, false, 0, 0);
            player.GetEventHistoryManager().ScoreOnBoard(arena);
        }
        var missions = player.GetMissionsStatusManager();
        foreach (var list in data.GetMissionListDataList().Values.Where(list => missions.GetMissionListStatus(list.internalId)!.IsActiveAndRunning())) Collect(list);
        // The letter is sent but not opened, so its reward is still inside when the date goes
        // wrong.
        LetterService.Send(new() { title = "LETTER_ARENA", content = "LETTER_ARENA_TEXT", sender = "tin-judges" }, [new Loot { lootData = new SimpleLootData { itemData = data.GetCurrencyItemData(CurrencyEnum.HARD)!, quantity = 40 } }], "12");
        player.GetCurrencyManager().SetCurrency(CurrencyEnum.ENERGY, 3, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);

        void Collect(MissionListData list)
        {
            missions.SetMissionsClaimed(list.internalId, [list.missions[0].steps[0].id]);
            if (list.chestData.chestItem is { } stamps) player.GetInventoryManager().UpdateItem(stamps.itemType, stamps.internalId, 40, false, 0, 0);
        }
    }

    static void EnterWhatIsOpen(PlayedGame game)
    {
        EnterEvents(game);
        foreach (var calendar in GameDataManager.Current!.GetDailyLoginList().Keys) game.Player.GetDailyLoginManager().CollectDay(calendar);
    }

    static void EnterEvents(PlayedGame game)
    {
        var (player, data) = (game.Player, GameDataManager.Current!);
        player.GetCastleHistoryManager().StartCastle(data.GetRegistryCastleData().Records.First().internalId, () => { });
        // The pattern covers both kinds of record before && applies, so mining events are also
        // asked whether they need a start. A repeated call, as in the hourly loop, leaves running
        // events alone.
        foreach (var open in data.GetRegistryEventData().Records.Where(record => record is MiningEventData or PvpEventData && player.GetEventHistoryManager().DoesEventNeedStartRequest(record)))
            player.GetEventHistoryManager().StartEvent(open, (_, _) => { });
    }

    /// <summary>
    /// Each leaf of the save becomes one entry: {"player":{"energy":3}} gives "player.energy" with
    /// "3". Empty objects and arrays have no leaf and so no entry.
    /// </summary>
    static Dictionary<string, string> Saved() => JObject.Parse(UserHelper.GetAccountLocalSave()).Descendants().OfType<JValue>().ToDictionary(value => value.Path, value => value.ToString());
}
