using System.Diagnostics;
using TinAndThread;

namespace StageBench;

/// <summary>How long a player waits from the start of the program until the title stands, from a tap on it until home is clear, and from there until the first turn of a battle.</summary>
static class Waiting
{
    const int Starts = 9;

    /// <summary>Each start needs a process of its own, as a warm one has nothing left to load.</summary>
    public static void Measure()
    {
        var folder = Directory.CreateTempSubdirectory("tin-and-thread-start");
        var save = Path.Combine(folder.FullName, "preferences.json");
        PlayBefore(save);
        var waits = Enumerable.Range(0, Starts).Select(_ => StartOnce(save)).ToArray();
        folder.Delete(recursive: true);
        string[] names = ["until the title", "from a tap until home", "from there until the first turn"];
        for (var i = 0; i < names.Length; i++)
        {
            var sorted = waits.Select(wait => wait[i]).Order().ToArray();
            Console.WriteLine($"{names[i],-34}{sorted[Starts / 2],6:0} ms, at best {sorted[0]:0} ms");
        }
    }

    /// <summary>What a start of the program does; prints its three times.</summary>
    public static void Start(string save)
    {
        // As in the game: what was painted once is read from the disk from then on.
        Pictures.CacheFolder = Path.Combine(Path.GetDirectoryName(save)!, "pictures");
        var watch = new Stopwatch();
        var sinceStart = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        watch.Start();
        var world = GameWorld.Create(new Clock(DateTime.UtcNow), new Preferences(save));
        using var target = Target.Open(world);
        using var player = new HeadlessHost(world);
        GameServices.Start();

        Until(() => player.CanTap("TAP_TO_START") && IsClear());
        var title = sinceStart + watch.Elapsed.TotalMilliseconds;
        // Nobody taps sooner than he can read.
        var shown = watch.Elapsed;
        Until(() => (watch.Elapsed - shown).TotalSeconds > 1);

        watch.Restart();
        player.Tap("TAP_TO_START");
        Until(() => SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>() is not null && IsClear());
        var home = watch.Elapsed.TotalMilliseconds;

        watch.Restart();
        SceneFieldManager.GetInstance()!.StartBattle(Evening.Launch(GameDataManager.Current!.GetBattleDataList()[1]));
        Until(() => BattleRunner.instance?.GetHumanController() is { isMyTurn: true });
        Console.WriteLine(FormattableString.Invariant($"{title:0} {home:0} {watch.Elapsed.TotalMilliseconds:0}"));

        void Until(Func<bool> condition)
        {
            var last = watch.Elapsed;
            do
            {
                var now = watch.Elapsed;
                world.Step((now - last).TotalSeconds);
                last = now;
                world.Draw(target.Begin());
                target.Show();
            }
            while (!condition());
        }
    }

    static bool IsClear() => !SceneFieldManager.IsSceneLoading && SceneFieldManager.GetInstance()!.GetFadingTransition().IsInStandBy();

    /// <summary>Somebody who knows the first steps goes straight home.</summary>
    static void PlayBefore(string save)
    {
        var world = GameWorld.Create(preferences: new Preferences(save));
        GameServices.StartAtHome();
        UserHelper.FinishFtue(true);
        User.GetInstance()!.SaveLocally();
        world.Quit();
    }

    static double[] StartOnce(string save)
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["start", save]) { RedirectStandardOutput = true })!;
        var printed = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return [.. printed.Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1].Split(' ').Select(double.Parse)];
    }
}
