namespace TinAndThread.Tests;

public sealed class DownloadTests : IDisposable
{
    readonly ContentServerStandIn server = new();
    readonly string folder = Directory.CreateTempSubdirectory("downloads").FullName;
    readonly PlayerStandIn player = new();
    readonly List<string> events = [];
    World world = new();
    DLCManager downloads;

    public DownloadTests() => downloads = Start();

    DLCManager Start()
    {
        var manager = new DLCManager { dlcServerUrl = server.Address, cacheFolder = folder, downloadTagOrder = ["Data", "step"], Host = player, measureFreeSpace = _ => long.MaxValue };
        manager.OnDlcUpdateStartPreparation += () => events.Add("prepare");
        manager.OnDlcUpdateStart += () => events.Add("start");
        manager.OnDlcStepDownloadCompleted += () => events.Add("step " + manager.currentTag);
        manager.OnDlcUpdateEnd += success => events.Add("end " + success);
        world.Scenes.Keep(new SceneObject("downloads", manager));
        world.Step(0.02);
        return manager;
    }

    void Until(Func<bool> condition)
    {
        for (var frame = 0; frame < 3_000_000; frame++)
        {
            if (condition()) return;
            world.Step(0.02);
            Thread.Yield();
        }
        throw new TimeoutException($"Only {string.Join(", ", events)} happened. {string.Join('\n', world.Log.Errors)}");
    }

    void Update(bool isFirstRun = true)
    {
        events.Clear();
        downloads.CheckForUpdates(isFirstRun);
        Until(() => events.Any(line => line.StartsWith("end")));
    }

    void OfferThree()
    {
        server.Offer("first.bundle", "data", ContentServerStandIn.Zip("new/first.json", "1"));
        server.Offer("second.bundle", "step", ContentServerStandIn.Zip("new/second.json", "2"));
        server.Offer("third.bundle", "late", ContentServerStandIn.Zip("new/third.json", "3"));
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void WithoutAServerEverythingIsThereAtOnce()
    {
        downloads.Object.DestroyNow();
        downloads = new DLCManager { cacheFolder = folder };
        downloads.OnDlcUpdateStartPreparation += () => events.Add("prepare");
        downloads.OnDlcUpdateEnd += success => events.Add("end " + success);
        world.Scenes.Keep(new SceneObject("downloads", downloads));
        Update();
        Assert.Equal(["end True"], events);
        Assert.True(downloads.IsTagDownloaded("DATA"));
        Assert.True(downloads.IsTagDownloaded("all"));
        Assert.Empty(server.Requests);
    }

    [Fact]
    public void AFirstRunTakesGroupAfterGroupAndTheNextOneFindsNothingMissing()
    {
        OfferThree();
        Update();
        Assert.Equal(["prepare", "start", "step data", "step step", "step all", "end True"], events);
        Assert.Equal("123", world.Content.Text("new/first.json") + world.Content.Text("new/second.json") + world.Content.Text("new/third.json"));
        Assert.Equal(downloads.GetTotalDownloadSize(), downloads.GetAlreadyDownloadedSize());

        downloads.Object.DestroyNow();
        world = new World();
        downloads = Start();
        Update();
        Assert.Equal(["step ", "end True"], events);
        Assert.Equal("1", world.Content.Text("new/first.json"));
    }

    [Fact]
    public void AChangedBundleReplacesTheOldOneAndClearingRemovesAll()
    {
        OfferThree();
        Update();
        server.Offer("first.bundle", "data", ContentServerStandIn.Zip("new/first.json", "one"));
        Update(isFirstRun: false);
        Assert.Equal("one", world.Content.Text("new/first.json"));

        downloads.ClearCachedDownloads();
        Until(() => player.Seen.Contains("INFO_DLC_CLEAN_TITLE"));
        Assert.False(world.Content.Has("new/first.json"));
        Assert.False(downloads.IsTagDownloaded("data"));
        Update();
        Assert.True(world.Content.Has("new/third.json"));
    }

    [Theory]
    [InlineData(Trouble.Missing)]
    [InlineData(Trouble.CutOff)]
    [InlineData(Trouble.OtherBytes)]
    [InlineData(Trouble.TooMany)]
    public void AfterAFailureThePlayerMayTryAgain(Trouble trouble)
    {
        OfferThree();
        server.Troubles.Enqueue(trouble);
        server.Troubles.Enqueue(trouble);
        player.Answers.Enqueue(popup => popup.Retry!());
        player.Answers.Enqueue(popup => popup.Closed!());
        Update();
        Assert.Equal(["DLC_NETWORK_ERROR_TITLE", "DLC_NETWORK_ERROR_TITLE"], player.Seen);
        Assert.Equal("end True", events[^1]);
        Assert.Equal("1", world.Content.Text("new/first.json"));
        Assert.Empty(Directory.GetFiles(folder, "*.part"));
    }

    [Theory]
    [InlineData(true, new[] { "prepare", "start", "end False" }, 1)]
    [InlineData(false, new[] { "prepare", "start", "step all", "step all", "end True" }, 0)]
    public void GivingUpEndsAFirstRunOnly(bool isFirstRun, string[] expected, int returns)
    {
        OfferThree();
        server.Troubles.Enqueue(Trouble.Missing);
        player.Answers.Enqueue(popup => popup.Cancel!());
        Update(isFirstRun);
        Assert.Equal(expected, events);
        Assert.Equal(returns, player.Returns);
    }

    [Fact]
    public void ASlowServerShowsItsProgressAndASecondCheckIsIgnored()
    {
        server.Offer("big.bundle", "data", ContentServerStandIn.Zip("new/big.txt", new string('x', 300_000)));
        var progress = new List<float>();
        downloads.OnDlcUpdatePercentChange += progress.Add;
        server.Halt();
        downloads.CheckForUpdates(true);
        Until(() => downloads.GetDownloadPercentage() > 0.4f);
        downloads.CheckForUpdates(true);
        Assert.InRange(downloads.GetCurrentDownloadedSize(), 100_000, 200_000);
        server.GoOn();
        Until(() => events.Contains("end True"));
        Assert.Equal(1, progress[^1]);
        Assert.Equal(progress.Order(), progress);
        Assert.Single(events, "end True");
        Assert.Equal(2, server.Requests.Count);
    }

    [Fact]
    public void AServerThatFallsSilentIsGivenUp()
    {
        OfferThree();
        // The catalog has arrived by then, however busy the machine is.
        downloads.OnDlcUpdateStart += () => downloads.Patience = TimeSpan.FromSeconds(0.1);
        server.Halt();
        player.Answers.Enqueue(popup => popup.Cancel!());
        Update();
        Assert.Equal("end False", events[^1]);
        Assert.Contains(world.Log.Errors, line => line.Contains("no answer"));
    }

    [Fact]
    public void TooLittleSpaceIsToldWithWhatIsMissing()
    {
        OfferThree();
        downloads.measureFreeSpace = _ => 800 << 10;
        world.Scenes.Keep(new SceneObject("texts", new TextProvider { PreferredLanguage = () => "en" }));
        player.Answers.Enqueue(popup => popup.Closed!());
        player.Answers.Enqueue(popup => popup.Ok!());
        Update();
        Assert.Equal(["DLC_POPUP_TITLE", "DLC_POPUP_TITLE"], player.Seen);
        Assert.Contains("1.000", player.LastText);
        Assert.Equal("end False", events[^1]);
        Assert.DoesNotContain(server.Requests, path => path.EndsWith(".bundle"));
    }

    [Fact]
    public void ADiskThatIsFullHalfWayIsNoLostConnection()
    {
        if (!OperatingSystem.IsLinux()) return;
        OfferThree();
        File.CreateSymbolicLink(Path.Combine(folder, "first.bundle.part"), "/dev/full");
        player.Answers.Enqueue(popup => popup.Retry!());
        Update();
        Assert.Equal(["DLC_POPUP_TITLE"], player.Seen);
        Assert.Equal("end True", events[^1]);
    }

    [Theory]
    [InlineData("ok.bundle", "../outside.json")]
    [InlineData("ok.bundle", "new/program.dll")]
    [InlineData("ok.bundle", "/absolute.json")]
    public void ABundleHoldsDataInsideItsFolderOnly(string name, string entry) => AssertRefused(name, ContentServerStandIn.Zip(entry, "1"));

    [Fact]
    public void ABundleThatWouldFillTheDiskIsNotUnpacked() =>
        AssertRefused("small.bundle", ContentServerStandIn.Zip("new/large.txt", new string(' ', 10_000_000), System.IO.Compression.CompressionLevel.SmallestSize));

    void AssertRefused(string name, byte[] bundle)
    {
        server.Offer(name, "data", bundle);
        player.Answers.Enqueue(popup => popup.Cancel!());
        Update();
        Assert.Equal("end False", events[^1]);
        Assert.Equal(["catalog.json"], Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("http://example.com/x.bundle")]
    [InlineData("file:///etc/x.bundle")]
    public void OnlySafeAddressesAreRead(string location)
    {
        server.Offer("x.bundle", "data", [1], location);
        player.Answers.Enqueue(popup => popup.Cancel!());
        Update();
        Assert.Contains(world.Log.Errors, line => line.Contains("neither an HTTPS address"));
    }

    [Fact]
    public void WithARevisionTheServerMustKnowIt()
    {
        OfferThree();
        downloads.SetDLCActiveDataRevision("m-T1");
        Update();
        Assert.Equal(["end False"], events);
        Assert.Equal(["DLC_NETWORK_ERROR_TITLE"], player.Seen);
        Assert.Equal(["/m/Android/catalog_T1.json"], server.Requests);
        Assert.Equal($"{server.Address}/m/x/catalog_T1.hash", downloads.UpdateDlcURL($"{DLCManager.PlaceholderServer}/x/catalog_abc.hash"));
        Assert.Equal($"{server.Address}/m/Android/a.bundle", downloads.UpdateDlcURL(@"aa\b\a.bundle"));
        downloads.localbundles = ["/a.bundle"];
        Assert.Equal("aa/a.bundle", downloads.UpdateDlcURL("aa/a.bundle"));

        server.OfferCatalog("/m/Android/catalog_T1.json");
        Update();
        Assert.Equal("end True", events[^1]);
        downloads.SetDLCActiveDataRevision("m-T2");
        player.Answers.Enqueue(popup => popup.Ok!());
        Assert.True(downloads.HasPendingDLCRevisionUpdate());
        Assert.Equal(1, player.Returns);
    }

    sealed class PlayerStandIn : IDlcHost
    {
        public Queue<Action<DlcPopup>> Answers { get; } = new();
        public List<string> Seen { get; } = [];
        public string LastText { get; private set; } = "";
        public int Returns { get; private set; }
        public bool IsAccountLoaded => false;
        public bool IsSceneLoading => false;
        public bool MayInterrupt => true;
        public bool IsAsking => false;
        public void ShowLoading(bool instantly) { }
        public void HideLoading() { }
        public void ReturnToStart() => Returns++;
        public void Report(DlcReport report, float mebibytes) { }

        public void Open(DlcPopup popup)
        {
            Seen.Add(popup.Title);
            LastText = popup.Text;
            if (Answers.TryDequeue(out var answer)) answer(popup);
            else popup.Ok!();
        }
    }
}
