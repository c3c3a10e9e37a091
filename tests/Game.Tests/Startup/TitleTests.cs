/*
 * Covers what happens around the title screen: reading settings and records without a running
 * game, taking in content mounted late, opening the terms and surviving a failed download. Extra
 * content is written to a temporary folder laid out like the game's own data and then mounted.
 */
namespace TinAndThread.Tests;

/// <summary>What is read before the title, beside it and after the tap on it.</summary>
public sealed class TitleTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("title");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void TheSettingsNeedNoOtherRecords()
    {
        Assert.Empty(GameContent.ReadSettings(new World().Content).Faults);
        Assert.NotNull(StaticGameConfigData.Current?.startMusic);
    }

    /// <summary>
    /// Reading on a thread of its own shows that it needs neither a started game nor the main
    /// thread. Join comes before the assertion, so the result is complete.
    /// </summary>
    [Fact]
    public void RecordsAreReadWithoutARunningGame()
    {
        var content = new World().Content;
        RecordSet? records = null;
        var thread = new Thread(() => records = GameContent.ReadFiles(content));
        thread.Start();
        thread.Join();
        Assert.Empty(records!.Faults);
    }

    [Fact]
    public void ContentThatComesWhileTheTitleIsShownIsReadToo()
    {
        using var player = new Newcomer(Path.Combine(folder.FullName, "preferences.json"));
        var world = player.Host.World;
        var errors = new List<string>();
        world.Log.Written += line => { if (line.Level == LogLevel.Error) errors.Add(line.Text); };
        player.Host.Until(() => player.Host.CanTap("TAP_TO_START"), "the title");
        Directory.CreateDirectory(Path.Combine(folder.FullName, "data", "mobs"));
        File.WriteAllText(Path.Combine(folder.FullName, "data", "mobs", "late.json"), """{ "late-moth": { "wings": 4 } }""");
        // Mounted only once the title is up, so an earlier reading cannot have met the file. The
        // tap must read again and report the wings field by file, record and field.
        world.Content.Mount(folder.FullName);
        player.Host.Tap("TAP_TO_START");
        player.Host.Until(() => errors.Count > 0, "the fault");
        Assert.Contains("data/mobs/late.json: late-moth.wings", errors[0]);
    }

    [Fact]
    public void AnEditionMayPublishItsFullTexts()
    {
        const string build = "data/build/build.json", page = "https://example.org/terms";
        using var host = new HeadlessHost(GameWorld.Create(), 1920, 1080);
        Directory.CreateDirectory(Path.Combine(folder.FullName, "data", "build"));
        // Slips the new key in before appId and keeps the rest of the build file. It is mounted
        // before GameServices.Start, so that the start already sees it.
        File.WriteAllText(Path.Combine(folder.FullName, build), host.World.Content.Text(build).Replace("\"appId\"", $"\"termsOfUseUrl\": \"{page}\", \"appId\""));
        host.World.Content.Mount(folder.FullName);
        Uri? opened = null;
        // Catches the page instead of opening a browser, and reports success.
        Links.Opener = asked => (opened = asked) is not null;
        GameServices.Start();
        host.Tap("TAP_TO_START");
        host.Tap("TERMS_OF_USE");
        Assert.Equal(new(page), opened);
        Assert.False(host.CanTap("PRIVACY_POLICY"));
    }

    /// <summary>Each tap looks for content anew, and only one of them begins the game.</summary>
    [Fact]
    public void WhoTapsAgainAfterALostConnectionBeginsOnce()
    {
        using var player = new Newcomer(Path.Combine(folder.FullName, "preferences.json"));
        var downloads = DLCManager.GetInstance()!;
        downloads.dlcServerUrl = "http://127.0.0.1:9";
        // A revision of another build sends the tap to a server that does not answer; the build's
        // own revision, set later, lets the second tap through.
        downloads.SetDLCActiveDataRevision("m-elsewhere");
        player.Host.Tap("TAP_TO_START");
        AwaitConnection(() => player.Host.Shows(TextProvider.GetText("DLC_NETWORK_ERROR_TITLE")), "the bad news");
        player.Host.Tap("OK");
        downloads.SetDLCActiveDataRevision($"m-{Versioning.GetBuildCommitHash()}");
        player.Host.Tap("TAP_TO_START");
        AwaitConnection(() => player.Host.CanTap("TERMS_GO"), "the terms");
        // Gives a second beginning time to write its line, which Single would then catch.
        player.Host.RunSeconds(1);
        Assert.Single(player.Host.World.Log.Lines, static line => line.Text == "start FTUE");

        // It takes its own time, whatever the frames do.
        void AwaitConnection(Func<bool> isAnswered, string what) => player.Host.Until(() =>
        {
            // At no less than 1 ms a turn, the 60,000 turns allow the network at least a minute of
            // real time.
            Thread.Sleep(1);
            return isAnswered();
        }, what, 60_000);
    }
}
