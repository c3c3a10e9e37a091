/*
 * Plays dialogs through PopupManager in a headless game that has already reached its home screen,
 * and checks tapping, leaving, portraits and the modes that need no taps. Launch starts the
 * tutorial's last dialog and collects its callbacks in progress, where the tests read how far it
 * has come. Dispose asserts an empty error log before it ends the host, so a test also fails on an
 * error that its own checks would miss.
 */
namespace TinAndThread.Tests;

public sealed class DialogTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create(), 1920, 1080);
    readonly List<(int, int, DialogStatus)> progress = [];

    public DialogTests()
    {
        GameServices.StartAtHome();
        host.AwaitScreen();
    }

    /// <summary>
    /// Looked up anew at each use, and valid only once a dialog has been launched.
    /// </summary>
    static DialogRunner Dialog => PopupManager.GetInstance()!.CurrentDialogRunner!;
    /// <summary>
    /// The tests count on this dialog having three lines: that is the 3 in the expected progress.
    /// </summary>
    static DialogSequence Talk => GameDataManager.Current!.FtueStepListData.steps.OfType<TutorialDialogStepData>().Last().dialogSequence!;

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    void Launch() => PopupManager.GetInstance()!.LaunchDialog(Talk, (index, total, status) => progress.Add((index, total, status)));

    [Fact]
    public void ATapCompletesALineAndTheNextOneGoesOn()
    {
        Launch();
        host.RunSeconds(0.3f);
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "journey", "dialog.png"));
        Dialog.OnPointerClick();
        Dialog.OnPointerClick();
        Assert.Equal([(0, 3, DialogStatus.LINE_STARTED)], progress);
        host.RunSeconds(0.3f);
        Dialog.OnPointerClick();
        Assert.Equal((1, 3, DialogStatus.LINE_STARTED), progress[^1]);
    }

    [Fact]
    public void WhoWantsToLeaveCanStillReadWhatIsSaid()
    {
        Launch();
        host.RunSeconds(0.3f);
        host.Press(Key.Back);
        host.RunSeconds(0.5f);
        var notice = host.World.Scenes.All<UiNotification>().Single().Rect;
        // Y grows downwards, so the notice's lower edge has to lie between the top of the picture
        // and the top of the bubble.
        Assert.InRange(notice.ToWorld(notice.Size).Y, 0, Dialog.Bubble.ToWorld(default).Y);
    }

    /// <summary>A mood without one has the usual portrait.</summary>
    [Theory]
    [InlineData(DialogMood.NEUTRAL, "can-king", "")]
    [InlineData(DialogMood.LAUGHING, "can-king", "")]
    [InlineData(DialogMood.ANGRY, "moth-queen", "emotional")]
    public void WhoSpeaksLooksAsOnThePortraitOfHisMood(DialogMood mood, string look, string face)
    {
        // The moods pick from this list: NEUTRAL the first entry, LAUGHING the null, which falls
        // back to the first, and ANGRY the third, whose path splits into the look "moth-queen" and
        // the mood "emotional".
        var speaker = new DialogCharacter { characterName = "CAN_KING", dialogMoodSpritesRef = [new("faces/can-king"), null, new("faces/moth-queen/emotional")] };
        PopupManager.GetInstance()!.LaunchDialog(new DialogSequence { leftCharacter = speaker, dialogElements = [new() { speakingCharacterMood = mood, locaWords = "CAN_KING" }] }, static (_, _, _) => { });
        host.Run(3);
        var figure = host.World.Scenes.All<FigureView>().Single(static view => view.IsRunning && view.Object.GetInParents<DialogRunner>() is not null).Figure;
        Assert.Equal((look, face), (figure.Look.Id, figure.Mood));
    }

    [Theory]
    [InlineData("AUTO", 6, 30)]
    [InlineData("SKIP", 1, 2)]
    public void ADialogEndsByItself(string button, int atLeast, int atMost)
    {
        Launch();
        host.Run(5);
        host.Tap(button);
        var start = host.World.Clock.UnscaledTime;
        host.Until(() => !Dialog.IsDialogRunning(), "the end", 60 * 60);
        Assert.InRange(host.World.Clock.UnscaledTime - start, atLeast, atMost);
        Assert.Equal((3, 3, DialogStatus.LINE_ENDED), progress[^1]);
        // The mode is set through a static method and could outlast this host, so it is put back
        // for later dialogs.
        DialogRunner.SetDefaultPlayMode(DialogPlayMode.DEFAULT);
    }
}
