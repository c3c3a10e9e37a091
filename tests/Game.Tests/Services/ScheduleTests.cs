/*
 * Checks which occurrences a schedule yields for a date, and how the running game opens, closes
 * and announces them. The first two tests hand a date straight to LocalSchedulerConfig.Generate.
 * The others use the ScheduleManager: StartUpdateSchedule opens what is due, and after Wait has
 * moved the clock, UpdateSchedule brings the events up to date. The effects are then read from the
 * player's managers for missions, castles and events.
 */
using System.Globalization;

namespace TinAndThread.Tests;

public class ScheduleTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    static ScheduleManager Schedule => ScheduleManager.GetInstance()!;
    /// <summary>
    /// Looked up on each use, so it follows whatever GameDataManager.Current holds at that moment.
    /// </summary>
    static GameDataManager Data => GameDataManager.Current!;

    /// <summary>
    /// In March a day comes with the one before and the one after. Nothing starts before 5 January,
    /// so on the 4th, and even on the 1st, that first day is the only one known.
    /// </summary>
    [Theory]
    [InlineData("2026-03-02T12:00", "2026-03-01 2026-03-02 2026-03-03")]
    [InlineData("2026-01-04T12:00", "2026-01-05")]
    [InlineData("2026-01-01T12:00", "2026-01-05")]
    public void ADailyOccurrenceIsKnownWithItsNeighbours(string now, string starts)
    {
        var config = new LocalSchedulerConfig { schedulerElements = [new MissionSchedule { item = Data.GetMissionListDataList()[1] }] };
        // Sorted here, so the test does not depend on the order in which Generate returns them.
        var found = config.Generate(DateTime.Parse(now, CultureInfo.InvariantCulture)).OrderBy(occurrence => occurrence.startTimeTicks).ToList();
        Assert.Equal(starts, string.Join(' ', found.Select(occurrence => new DateTime(occurrence.startTimeTicks).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture))));
        // Neighbouring days must not share an id.
        Assert.Equal(found.Count, found.DistinctBy(occurrence => occurrence.id).Count());
    }

    /// <summary>On the first day of the week, and on the third.</summary>
    [Theory, InlineData(5, true), InlineData(6, false), InlineData(7, true)]
    public void WhatOpensOnTwoDaysOfTheWeekHasTwoLines(int day, bool isOpen)
    {
        var stall = Data.GetRegistryShopSectionData().Records.First();
        var now = new DateTime(2026, 1, day, 12, 0, 0, DateTimeKind.Utc);
        // Both lines repeat every seven days and stay open for one: the first from Monday 5
        // January, its default start, the second from Wednesday the 7th. Tuesday the 6th falls
        // between them.
        var config = new LocalSchedulerConfig { schedulerElements = [new ShopRefreshSchedule { item = stall, stride = 7 }, new ShopRefreshSchedule { item = stall, stride = 7, startTime = new(2026, 1, 7, 0, 0, 0, DateTimeKind.Utc) }] };
        // The start belongs to an occurrence and the end does not, so at midnight one day gives
        // way to the next without overlap.
        Assert.Equal(isOpen, config.Generate(now).Exists(occurrence => occurrence.startTimeTicks <= now.Ticks && now.Ticks < occurrence.endTimeTicks));
    }

    [Fact]
    public void EveryKindOpensAndItsReadersFindIt()
    {
        // The fair comes on Friday.
        game.Wait(TimeSpan.FromDays(5));
        Schedule.StartUpdateSchedule();
        var running = Schedule.GetRunningEvents().Select(occurrence => occurrence.kind).ToHashSet();
        // Assert.Subset takes the larger set first: each kind listed must be running, while
        // further kinds may run too.
        Assert.Subset(running, new HashSet<ScheduleManager.Kind>
        {
            ScheduleManager.Kind.Mission, ScheduleManager.Kind.DailyLogin, ScheduleManager.Kind.Castle, ScheduleManager.Kind.ShopRefresh,
            ScheduleManager.Kind.PlayerEvent, ScheduleManager.Kind.EventGameplay, ScheduleManager.Kind.Leaderboard,
        });
        Assert.True(game.Player.GetMissionsStatusManager().GetMissionListStatus(1)!.IsActiveAndRunning());
        Assert.NotEmpty(game.Player.GetCastleHistoryManager().waitingCastles);
    }

    [Fact]
    public void AWeekGoesBy()
    {
        Schedule.StartUpdateSchedule();
        var player = game.Player;
        var missions = player.GetMissionsStatusManager();
        // A tower, a castle and a mining event are begun before the days pass, so that each has
        // something to finish or expire by the end.
        player.GetIdleManager().AddTower(Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleIds()[0]);
        var castle = Data.GetRegistryCastleData().Records.First().internalId;
        player.GetCastleHistoryManager().StartCastle(castle, () => { });
        var mine = Data.GetRegistryEventData().Records.OfType<MiningEventData>().First();
        player.GetEventHistoryManager().StartEvent(mine, (_, _) => { });
        Assert.True(player.GetEventHistoryManager().EventIsRunning(mine));
        // Add returns false for an id seen before, so each evening must bring a new occurrence of
        // the mission list.
        var occurrences = new HashSet<int>();
        for (var day = 0; day < 8; day++)
        {
            var tonight = missions.GetMissionListStatus(1)!;
            Assert.True(tonight.IsActiveAndRunning());
            Assert.True(occurrences.Add(tonight.eventId));
            Assert.Empty(tonight.missionCollectedStatus);
            // Claimed today so that tomorrow's empty list proves a reset and not merely that
            // nothing was ever claimed.
            missions.SetMissionsClaimed(1, [101]);
            game.Wait(TimeSpan.FromDays(1));
            // Must follow the wait: the mission list moves to its next occurrence when the
            // schedule is updated.
            Schedule.UpdateSchedule();
        }
        Assert.True(player.GetIdleManager().IsFinished());
        Assert.NotEmpty(player.GetIdleManager().GetRewards());
        // The castle stands in both lists: the run that was started has expired, and a new one is
        // waiting.
        Assert.Contains(castle, player.GetCastleHistoryManager().expiredCastles);
        Assert.Contains(castle, player.GetCastleHistoryManager().waitingCastles);
        Assert.False(player.GetEventHistoryManager().EventIsRunning(mine));
        Assert.True(player.GetEventHistoryManager().DoesEventNeedStartRequest(mine));
        game.User.SaveLocally();
        // Eight days have passed in this game, so the next one starts equally late and must still
        // load the save.
        Assert.True(PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(8)).User.IsAccountLoaded());
    }

    [Fact]
    public void NothingClosesWhileRecordsAreReadAnew()
    {
        Schedule.StartUpdateSchedule();
        var running = Schedule.GetRunningEvents().Count;
        var records = GameDataManager.Current;
        // With no records at hand the update cannot tell what should be open, and it must leave
        // the running events as they are.
        GameDataManager.Current = null;
        Schedule.UpdateSchedule();
        GameDataManager.Current = records;
        // Without this, two empty lists would count as equal and the test would prove nothing.
        Assert.NotEqual(0, running);
        Assert.Equal(running, Schedule.GetRunningEvents().Count);
    }

    [Fact]
    public void UnchangedOccurrencesTellNobody()
    {
        Schedule.StartUpdateSchedule();
        var told = 0;
        // Listens only after the schedule has started, and ignores earlier notifications, so that
        // the opening itself is not counted.
        NotificationManager.GetInstance()!.AddListener(Notification.Type.SCHEDULEDEVENT_UPDATED, _ => told++, ignorePreviousNotifications: true);
        var first = Schedule.GetRunningEvents()[0];
        Schedule.UpdateSchedule();
        Assert.Equal(0, told);
        // The very same object must remain, not an equal one made anew.
        Assert.Same(first, Schedule.GetEventInfo(first.id));
    }
}
