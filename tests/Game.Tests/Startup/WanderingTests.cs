using System.Collections.Concurrent;

namespace TinAndThread.Tests;

/// <summary>
/// Somebody taps whatever lies on the screen, night after night. He wins fights, loses them, gives them up and begins them anew, and on many nights
/// several things have opened at once. Wherever he is, he finds the way home.
/// </summary>
public sealed class WanderingTests : IDisposable
{
    const int TapsPerNight = 60, LongestWayHome = 150;

    /// <summary>The last battle of the story.</summary>
    const int LastBattle = 54;

    /// <summary>Who wants to go home prefers these to whatever else lies there.</summary>
    static readonly string[] waysOut = ["TAP_TO_START", "GIVE_UP", "CONTINUE", "GREAT", "SKIP", "PROMO_LATER", "RATING_LATER", "BLESSING_LEAVE_YES", "ADVENTURE_STOP_YES", "CANCEL", "NO", "OK"];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("wanderer");
    readonly List<string> way = [];
    HeadlessHost host = null!;
    Random random = new();
    TimeSpan passed;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static GameDataManager Data => GameDataManager.Current!;
    static BasePopup? Popup => MenuManager.GetInstance()?.ActivePopup;

    static bool IsAtHome => SceneFieldManager.IsAtRest && Scenes.CurrentMenu is Homepage { AreActionsLocked: false } && Popup is null
        && ScreenInterruptionManager.GetInstance()!.IsBusy == false && TutorialStepHelper.GetInstance()?.IsStepRunning != true;

    public void Dispose()
    {
        host?.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory, InlineData(1, 6), InlineData(7, 6), InlineData(24, 6)]
    public void WhoeverGotLostFindsTheWayHome(int seed, int nights)
    {
        (random, passed) = (new Random(seed), TimeSpan.Zero);
        way.Clear();
        StartGame();
        for (var night = 0; night < nights; night++)
        {
            SleepAndWin(random.Next(5));
            for (var tap = 0; tap < TapsPerNight; tap++) TapAnything();
            GoHome();
            Assert.Equal("", string.Join('\n', host.World.Log.Errors));
        }
    }

    [Fact, Trait("Category", "Slow")]
    public void SoDoForty() => Parallel.ForEach(Partitioner.Create(Enumerable.Range(100, 40), EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
    {
        using var wanderer = new WanderingTests();
        wanderer.WhoeverGotLostFindsTheWayHome(seed, 8);
    });

    void StartGame()
    {
        BattleLib.RandomHelper.SetSeed(1);
        host = new HeadlessHost(GameWorld.Create(new Clock(new DateTime(2026, 3, 2, 19, 0, 0, DateTimeKind.Utc) + passed), new Preferences(Path.Combine(folder.FullName, "preferences.json"))));
        GameServices.StartAtHome();
        UserHelper.FinishFtue(true);
        FtueManager.GetInstance()!.isComplete = true;
        host.AwaitScreen();
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
    }

    /// <summary>Some days go by, and some battles are won on the way that nobody needs to see.</summary>
    void SleepAndWin(int battles)
    {
        var days = TimeSpan.FromDays(random.Next(1, 4));
        passed += days;
        host.World.Clock.Skip(days);
        var player = UserInfo.Get()!;
        foreach (var toy in Data.GetPlayableUnitDataList().Values.Where(toy => !toy.hideInUnitList && !player.GetUnitManager().HasUnit(toy.internalId)).Take(battles)) player.GetUnitManager().CreateUnitConfig(toy);
        var next = Enumerable.Range(1, LastBattle).FirstOrDefault(id => !player.GetBattleHistoryManager().IsBattleFinished(id), LastBattle);
        for (var id = next; id < Math.Min(next + battles, LastBattle); id++)
            BattleSettlement.Win(new BattleLaunchConfig(Data.GetBattleDataList()[id], [], 1, () => true, null), 3, [1], [1]);
        way.Add($"night, {battles} battles from {next}");
    }

    void TapAnything()
    {
        StrengthenFoes(random.Next(2) == 0 ? 1 : 100_000);
        if (random.Next(10) == 0) Press(Key.Back);
        else if (host.FindControl(random) is { } button) Tap(button);
        Wait(random.Next(4) == 0 ? 5 : 0.5f);
    }

    /// <summary>Fights are over with the first blow, whoever gives it.</summary>
    static void StrengthenFoes(int strength)
    {
        if (GameDataManager.Current is not { } data) return;
        foreach (var foe in data.GetBattleDataList().Values.SelectMany(battle => battle.waves).SelectMany(wave => wave.enemies).OfType<BattleData.Enemy>()) (foe.hp, foe.attack) = (strength, strength);
    }

    /// <summary>Some fights have to be won first: then he begins anew, and lets his toys do it. Some ways out lead over a question, so he doesn't turn back at each second step.</summary>
    void GoHome()
    {
        StrengthenFoes(1);
        for (var tries = 0; tries < LongestWayHome; tries++)
        {
            Wait(1);
            if (IsAtHome) return;
            if (BattleRunner.instance.OrNull()?.GetHumanController() is { } side && !side.IsAutoBattleRunning() && tries > 5 && host.CanTap("AUTO")) Tap(host.Find("AUTO")!);
            else if (tries % 3 == 0 && !host.CanTap("TAP_TO_START")) Press(Key.Back);
            else if (waysOut.FirstOrDefault(host.CanTap) is { } wayOut)
            {
                way.Add(wayOut);
                host.Tap(wayOut);
            }
            else if (host.FindControl(random) is { } button) Tap(button);
        }
        Assert.Fail($"No way home from {Scenes.GetStringNavigation(removeLastNav: false)}, where one reads {string.Join(" | ", host.Texts())}. The way there:\n{string.Join('\n', way)}");
    }

    void Press(Key key)
    {
        way.Add($"{key}");
        host.Press(key);
    }

    void Tap(Component button)
    {
        way.Add($"{button.Object.Name} \"{button.Object.GetInChildren<Label>()?.PlainText}\" on {Scenes.GetStringNavigation(removeLastNav: false)}");
        host.Tap(button);
    }

    /// <summary>Who has closed the window opens it again.</summary>
    void Wait(float seconds)
    {
        if (host.World.HasQuit) StartGame();
        host.RunSeconds(seconds);
    }
}
