/*
 * Plays 200 days of random visits and checks at each look that progress belongs to the opening
 * that runs now. Each visit starts a new game on the same preferences, looks one to three times
 * with hours in between, and saves before the player leaves. Look claims something from whatever
 * is open, and Check compares the next count with the start time remembered in known. Faults are
 * gathered and reported together at the end.
 */
namespace TinAndThread.Tests;

/// <summary>Missions, passes and calendars begin again with each of their times, whenever the player looks in and however long he stays away.</summary>
public sealed class SeasonTests
{
    const int Days = 200, LongestStay = 3;

    readonly Dictionary<string, long> known = [];
    readonly List<string> faults = [];

    [Theory, InlineData(1), InlineData(2)]
    public void ProgressBelongsToTheTimeThatRuns(int seed)
    {
        // Seeded, so a failing run can be repeated exactly.
        var luck = new Random(seed);
        var game = PlayedGame.Begin();
        var data = GameDataManager.Current!;
        for (var day = 0.0; day < Days;)
        {
            game = PlayedGame.Begin(game.Preferences, TimeSpan.FromDays(day), data);
            ScheduleManager.GetInstance()!.StartUpdateSchedule();
            for (var stay = luck.Next(LongestStay); stay >= 0; stay--)
            {
                Look(game.Player, data);
                var hours = luck.Next(15);
                game.Wait(TimeSpan.FromHours(hours));
                for (var frame = 0; frame < 10; frame++) game.World.Step(0.02);
                // Keeps day level with the game's clock, since the next start is placed by it; 12
                // hours add 0.5.
                day += hours / 24.0;
            }
            game.User.SaveLocally();
            // About one absence in four lasts 0 to 13 whole days, so that openings can be missed
            // entirely; the others are shorter than a day.
            day += luck.Next(4) == 0 ? luck.Next(14) : luck.NextDouble();
        }
        Assert.Equal("", string.Join('\n', faults));
    }

    void Look(UserInfo player, GameDataManager data)
    {
        var (missions, calendars) = (player.GetMissionsStatusManager(), player.GetDailyLoginManager());
        foreach (var list in data.GetMissionListDataList().Values)
        {
            var status = missions.GetMissionListStatus(list.internalId)!;
            // Claiming one step makes the count differ from zero, which is how the next look tells
            // kept progress from a fresh start.
            if (Check(list, status, status.missionCollectedStatus.Count, static data => (data as MissionScheduleEventData)?.missionListId)) missions.SetMissionsClaimed(list.internalId, [list.missions[0].steps[0].id]);
        }
        foreach (var calendar in data.GetDailyLoginList().Values)
        {
            var status = calendars.GetDailyLoginStatus(calendar.internalId)!;
            if (Check(calendar, status, status.totalCollected, static data => (data as DailyLoginScheduleEventData)?.dailyListId)) calendars.CollectDay(calendar.internalId);
        }
    }

    /// <summary>Whether it runs now.</summary>
    bool Check(RegistryDataObject record, ScheduledProgress status, int collected, Func<BaseScheduleEventData?, int?> ownerOf)
    {
        var now = new DateTime(TickSpan.Now, DateTimeKind.Utc);
        var open = GameDataManager.Current!.schedule.Generate(now).Find(occurrence => ownerOf(occurrence.data) == record.internalId && occurrence.IsActiveAndRunning());
        if (open is null)
        {
            if (status.IsActiveAndRunning()) faults.Add($"{now} {record.AssetName} runs although it is closed");
            return false;
        }
        if (!status.IsActiveAndRunning() || status.startTimeTick != open.startTimeTicks) faults.Add($"{now} {record.AssetName} belongs to another time");
        var isNew = known.GetValueOrDefault(record.AssetName) != open.startTimeTicks;
        // New must go with nothing collected, and known with something. If the start time moves
        // from A to B while the count is still 1, the old progress was carried over; if it stays A
        // and the count is 0, progress was lost. This relies on the caller claiming after each
        // true.
        if (isNew != (collected == 0)) faults.Add($"{now} {record.AssetName} {(isNew ? "began with what was collected before" : "forgot what was collected")}");
        known[record.AssetName] = open.startTimeTicks;
        return true;
    }
}
