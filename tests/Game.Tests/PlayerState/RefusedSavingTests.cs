namespace TinAndThread.Tests;

/// <summary>The disk is full or held by somebody else just when the player has won something.</summary>
public sealed class RefusedSavingTests : IDisposable
{
    /// <summary>Takes no byte, as a full disk does. Where there is none, a folder is in the way.</summary>
    const string FullDevice = "/dev/full";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("refused");
    readonly Dictionary<UiNotification, string> notices = [];
    readonly Newcomer player;

    public RefusedSavingTests()
    {
        player = new Newcomer(FilePath);
        player.Host.World.Every(FramePhase.LateSteps, () =>
        {
            foreach (var notice in player.Host.World.Scenes.All<UiNotification>()) notices.TryAdd(notice, notice.Object.GetInChildren<Label>()!.Text);
        });
    }

    string FilePath => Path.Combine(folder.FullName, "preferences.json");
    string Obstacle => FilePath + ".new";
    static string Refusal => TextProvider.GetText(File.Exists(FullDevice) ? "SAVING_DISK_FULL" : "SAVING_REFUSED");

    public void Dispose()
    {
        player.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void AWonBattleIsKeptAndSavedAsSoonAsThereIsRoom()
    {
        while (player.TapNext() is { } tapped && tapped != "AUTO") { }
        Refuse();
        while (player.TapNext() is not null) { }
        Assert.Single(notices.Values, Refusal);

        Allow();
        notices.Clear();
        player.Host.RunSeconds(6);
        Assert.Equal([TextProvider.GetText("SAVING_WORKS_AGAIN")], notices.Values);
        Assert.Empty(player.Host.World.Log.Errors);

        player.StartGame();
        Assert.True(UserHelper.IsFtueFinished());
        Assert.Null(player.TapNext() is "TAP_TO_START" ? player.TapNext() : "no title");
        Assert.Equal(1, UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(JourneyTests.FirstBattle)!.count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AClosingWindowWaitsForAMomentAndSaysWhatIsLost(bool isOverInTime)
    {
        var said = new List<string>();
        var world = player.Host.World;
        world.ShowNotice = (_, text) => said.Add(text);
        player.Host.Run(3);
        world.Preferences.Set("word", "last");
        Refuse();
        // On a thread of its own: the shared ones may all be busy with other tests for longer than a window waits.
        var room = new Thread(() =>
        {
            Thread.Sleep(300);
            Allow();
        });
        if (isOverInTime) room.Start();
        world.Quit();
        if (isOverInTime) room.Join();
        Assert.Equal(isOverInTime ? [] : [Refusal], said);
        Assert.Equal(isOverInTime, new Preferences(FilePath).GetText("word") == "last");
    }

    void Refuse()
    {
        if (File.Exists(FullDevice)) File.CreateSymbolicLink(Obstacle, FullDevice);
        else Directory.CreateDirectory(Obstacle);
    }

    void Allow()
    {
        if (File.Exists(FullDevice)) File.Delete(Obstacle);
        else Directory.Delete(Obstacle);
    }
}
