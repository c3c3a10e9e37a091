/*
 * Checks that two events made from the same record can be played one after the other without
 * disturbing each other. RecordsWithASecond writes a copy of the event and its schedule into a
 * temporary folder, mounts that over the content and loads the records. The test then enters the
 * first event, gives it points and boosts, enters the second, and looks at what the first still
 * has. Unless the event is a HeroEventData, it goes on to fight a battle in the second and follows
 * its energy.
 */
using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

/// <summary>Somebody writes an event "like" one of ours, and opens it half a day later.</summary>
public class SecondEventTests
{
    const string Clock = "data/schedules/house-clock.json", Second = "second";

    static GameDataManager RecordsWithASecond(string name)
    {
        var (world, folder) = (new World(), Directory.CreateTempSubdirectory());
        try
        {
            var clock = JObject.Parse(world.Content.Text(Clock));
            var elements = (JArray)clock["house-clock"]!["schedulerElements"]!;
            // ToArray takes a copy first, because the loop adds to the very array it searches.
            foreach (var element in elements.Where(element => (string?)element["item"] == name && (string?)element["kind"] is "event" or "event-gameplay").ToArray())
                elements.Add(new JObject((JObject)element) { ["item"] = Second, ["startTime"] = ((DateTime?)element["startTime"] ?? new PlayerEventSchedule().startTime).AddHours(12) });
            Write(Clock, clock.ToString());
            // The copy needs ids of its own, while like supplies the rest from the named event.
            Write("data/events/zz.json", $$"""{ "{{Second}}": { "like": "{{name}}", "id": 990, "schedulerId": 990 } }""");
            world.Content.Mount(folder.FullName);
            return GameContent.Load(world.Content);
        }
        finally { folder.Delete(recursive: true); }

        void Write(string file, string text)
        {
            var path = Path.Combine(folder.FullName, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
    }

    [Theory]
    [InlineData("winter-fair")]
    [InlineData("bookshelf-trail")]
    [InlineData("playroom-arena")]
    [InlineData("moths-ball")]
    [InlineData("gold-mine")]
    [InlineData("tower-of-tins")]
    public void WhoGoesOnToItPlaysItWithItsEnergyAndLosesNothingInTheFirst(string name)
    {
        var game = PlayedGame.Begin(data: RecordsWithASecond(name));
        var (history, events) = (game.Player.GetEventHistoryManager(), GameDataManager.Current!.GetRegistryEventData());
        var first = Enter(name);
        var (points, boosts) = ((first as RulesEventData)?.RunScoreItem, first.GetAdsIds() ?? []);
        if (points is not null) game.Player.GetInventoryManager().UpdateItem(points.itemType, points.internalId, 70, false, 0, 0);
        foreach (var id in boosts) game.Player.UpdateBoost(id, new());
        var run = (first as HeroEventData)?.GetAccountCastle();

        var second = Enter(Second);
        // An event without points compares 0 with 0; otherwise the 70 given above must still be
        // there.
        Assert.Equal(points is null ? 0 : 70, points?.GetQuantity() ?? 0);
        Assert.All(boosts, id => Assert.NotNull(game.Player.GetBoost(id)));
        // Events of this kind share one castle: it must now belong to the second event while the
        // account's castle stays the same object. There is no battle to check, so the test ends
        // here.
        if (second is HeroEventData ball)
        {
            Assert.Same(second, CastleBoosts.EventOf(ball.castleData));
            Assert.Same(run, ball.GetAccountCastle());
            return;
        }
        // Also when the first is over.
        Await(() => !first.IsEventEnteredAndRunning() || !first.IsCurrentGameplayRunning());
        Enter(Second);
        var battle = second.Regions.First().GetBattleDatas()[0]!;
        // What is held has to be read before the battle starts, as both later checks count from
        // it: first less the cost, then full again after one RefillTime.
        var (energy, held) = (battle.costs[0].item, EventEnergy.GetSpendable(battle.costs[0].item));
        Assert.True(PlayedGame.Succeeds(done => BattleNetworkHelper.StartBattle(new(), battle, done)));
        Assert.Equal(held - battle.costs[0].quantity, EventEnergy.GetSpendable(energy));
        if (second is not IEnergyEvent energetic) return;
        game.Wait(TimeSpan.FromMilliseconds(energetic.Energy.RefillTime));
        Assert.Equal(held, EventEnergy.GetSpendable(energy));

        EventData Enter(string sought)
        {
            // Single also fails the test if the name is missing or given twice.
            var data = events.Records.Single(data => data.AssetName == sought);
            Await(() => EventManager.GetInstance()!.FindEventState(data) == EventData.EventState.RUNNING);
            history.StartEvent(data, static (_, isError) => Assert.False(isError));
            return data;
        }

        void Await(Func<bool> isSo)
        {
            // Tests the condition before any waiting, so no time passes if it holds already.
            // Otherwise it goes on in steps of six hours, two of which cover the gap between the
            // events, and updates the schedule after each.
            for (ScheduleManager.GetInstance()!.StartUpdateSchedule(); !isSo(); ScheduleManager.GetInstance()!.UpdateSchedule()) game.Wait(TimeSpan.FromHours(6));
        }
    }
}
