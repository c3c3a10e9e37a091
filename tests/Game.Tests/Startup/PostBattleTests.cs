/*
 * Checks what is said after a victory: the beaten opponent speaks once on whichever screen the
 * player returns to, and the next-evening talk waits for another day. Wins are written straight
 * into the history and announced by hand, so no battle is fought.
 */
namespace TinAndThread.Tests;

public sealed class PostBattleTests : AtHome
{
    const int CanKing = 9;

    public PostBattleTests()
    {
        FtueManager.GetInstance()!.isComplete = true;
        var toy = GameDataManager.Current!.GetPlayableUnitDataList().Values.First();
        Player.GetUnitManager().CreateUnitConfig(toy);
    }

    static bool IsTalking => PopupManager.GetInstance()!.IsDialogRunning();

    /// <summary>
    /// The win is recorded before it is announced, so that listeners already find it in the
    /// history.
    /// </summary>
    static void Beat(int battle, int times)
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[battle], 3, []);
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(battle, times), forced: true);
    }

    /// <summary>
    /// Twenty taps at most, so a talk that will not end fails the last assertion instead of
    /// hanging.
    /// </summary>
    void HearHimOut()
    {
        host.Until(() => IsTalking, "somebody speaks");
        Assert.True(host.Shows(TextProvider.GetText("BEAR_MEDIC")));
        for (var i = 0; i < 20 && IsTalking; i++)
        {
            host.Tap(new(900, 400));
            host.RunSeconds(0.4f);
        }
        Assert.False(IsTalking);
    }

    [Theory]
    [InlineData(ScreenType.HOME)]
    [InlineData(ScreenType.STORY_MAP)]
    public void WhoIsBeatenSpeaksOnceWhereverThePlayerComesBackTo(ScreenType screen)
    {
        for (var id = 1; id < CanKing; id++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[id], 3, []);
        // Starts away from both tested screens, so that arriving there is a real return.
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        Settle();
        Beat(CanKing, times: 1);
        if (screen == ScreenType.HOME) host.Press(Engine.Key.Back);
        else MenuLoader.BasicMenuOpen(screen);
        HearHimOut();
        Assert.Equal(screen, Scenes.CurrentMenu!.Data!.screenType);

        Beat(CanKing, times: 2);
        host.RunSeconds(6);
        Assert.False(IsTalking);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    [InlineData(null, true)]
    public void TheLightIsSpokenOfOnAnotherEvening(int? daysAgo, bool isDue)
    {
        const int last = 54;
        var talk = GameDataManager.Current!.TutorialSequenceListData.GetSequences().Find(static sequence => sequence.sequenceName == "next-evening")!;
        var moment = new TutorialSequenceValidator(talk, static _ => { });
        // Before the last battle is won there is no evening to count from.
        Assert.False(moment.CheckAllConditions(forceCheck: true));
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[last], 3, []);
        var won = Player.GetBattleHistoryManager().GetBattleHistorySummary(last)!;
        // Older saves don't know when it was.
        won.wonAt = daysAgo is { } days ? won.wonAt - days * TimeSpan.TicksPerDay : 0;
        // Won just now is too early, two days ago is due, and an unknown time, kept as 0, counts
        // as long ago.
        Assert.Equal(isDue, moment.CheckAllConditions(forceCheck: true));
    }
}
