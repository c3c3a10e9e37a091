/*
 * Plays the game from its first start as a newcomer would, tapping whatever comes next, and checks
 * what is left at the end, also after restarts, a fresh beginning and torn saves. PlayUntil drives
 * the journey through Newcomer.TapNext and watches the log and the order of events after each tap.
 * The preferences lie in a temporary folder of the test, so StartGame can begin again from what
 * was saved, and Dispose ends the player before it deletes them.
 */
namespace TinAndThread.Tests;

/// <summary>From the first tap to the home page, with nothing but taps.</summary>
public sealed class JourneyTests : IDisposable
{
    public const int FirstBattle = 901;
    /// <summary>
    /// Bounds a journey that goes round in circles, which would otherwise never end.
    /// </summary>
    const int TooManyTaps = 400;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("journey");
    readonly Newcomer player;

    public JourneyTests() => player = new Newcomer(Path.Combine(folder.FullName, "preferences.json"));

    public void Dispose()
    {
        player.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFirstNightEndsAtHomeWithAFriend(bool stopsOnceAfterEachStep)
    {
        PlayUntil(null, stopsOnceAfterEachStep);
        // One entry even when the game was started anew along the way: no restart may lose the
        // battle or count it twice.
        Assert.Equal(1, UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(FirstBattle)!.count);
        Assert.Equal(2, UserInfo.Get()!.GetTeamManager().GetTeamWithSlot(0, TeamType.DEFAULT)!.GetUnits().Count(unit => unit is not null));
        Assert.Contains("BATTLE", player.Host.Labels().Select(label => label.Key));
        Assert.False(NewUnitsManager.GetInstance()!.IsWaiting, "The friend was not welcomed.");
        // Home is where all ways begin, so the next step back leads out of the game.
        player.Host.Press(Key.Back);
        Assert.Equal(ScreenType.GENERIC_ERROR_POPUP, MenuManager.GetInstance()!.ActivePopup?.Data.screenType);
    }

    [Fact]
    public void TheFirstBattleIsFoughtUntilItIsWon()
    {
        // Stops right after AUTO was tapped, so the fight is under way when it is paused and begun
        // again.
        PlayUntil("AUTO");
        player.Host.Tap(player.Host.World.Scenes.All<Hud>().First().pauseButton);
        player.Host.Tap("BATTLE_AGAIN");
        player.Host.Tap("BATTLE_AGAIN");
        PlayUntil("CONTINUE");
    }

    [Fact]
    public void TheNextBattleIsAFewTapsAway()
    {
        PlayUntil(null);
        player.Host.Tap("BATTLE");
        player.Host.Tap("SKIP");
        player.Host.Tap("REGION_ENTER");
        player.Host.Tap("TEAM_START");
        PlayUntil(null);
        Assert.True(UserInfo.Get()!.GetBattleHistoryManager().IsBattleFinished(1));
        Assert.True(player.Host.Shows(GameDataManager.Current!.GetBattleDataList()[2].GetNameLoca()));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void WhoBeginsAnewMeetsTheCaptainAgain(bool comesFromHome)
    {
        PlayUntil(null);
        // An amount that a new game does not reach: finding at most 7,777 at the end proves that
        // the old account is gone. It is saved so that a restart would bring it back.
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 77_777, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);
        User.GetInstance()!.SaveLocally();
        // Reaches the title in two ways, from within the running game or through a fresh start.
        if (comesFromHome) SceneFieldManager.GetInstance()!.OpenSplashScene();
        else player.StartGame();
        player.Host.Until(() => player.Host.CanTap("TAP_TO_START"), "the title");
        player.Host.World.Scenes.All<MenuStart>().First().OnResetButton();
        player.Host.Tap("BEGIN_ANEW");
        PlayUntil("TERMS_GO");
        PlayUntil(null);
        Assert.InRange(UserInfo.Get()!.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD), 0, 7_777);
        Assert.Equal(1, UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(FirstBattle)!.count);
    }

    /// <summary>He was at home, or still in his first fight; his account is torn, or all that was saved.</summary>
    [Theory, InlineData(null, false), InlineData("AUTO", false), InlineData(null, true)]
    public void WhoseSavedGameIsTornMeetsTheCaptainAgain(string? last, bool isAllTorn)
    {
        PlayUntil(last);
        UserHelper.SaveAccountLocally("torn");
        // Saved a second time, so that an earlier copy, if one is kept, is torn as well.
        UserHelper.SaveAccountLocally("torn");
        // The pattern also takes in files whose names go on after the extension.
        if (isAllTorn)
            foreach (var file in folder.GetFiles("preferences.json*")) File.WriteAllText(file.FullName, "torn");
        player.StartGame();
        player.Host.Tap("TAP_TO_START");
        player.Host.Tap("OK");
        // Taps on without PlayUntil, which would fail on any log line that is not mere
        // information, such as a report of the torn save.
        while (player.TapNext() is not null) { }
        Assert.Equal(1, UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(FirstBattle)!.count);
    }

    /// <summary>The captain comes with the first victory, and without him nobody could fight.</summary>
    [Fact]
    public void WhoseFirstBattleCannotBeginFightsItFromTheTitle()
    {
        PlayUntil("TERMS_GO");
        var battle = GameDataManager.Current!.GetBattleDataList()[FirstBattle];
        var waves = battle.waves;
        // A battle without waves cannot begin. The record is shared game data, so the waves are
        // kept aside and put back below.
        battle.waves = [];
        string? next = null;
        // FindNext only looks, so the loop taps what it found on the round before. It ends with
        // TAP_TO_START found but not yet tapped, and the waves are back before the player goes on.
        while (next != "TAP_TO_START")
        {
            if (next is not null) player.Host.Tap(next);
            player.Host.Until(() => (next = Newcomer.FindNext(player.Host)) is not null, "something to tap");
        }
        battle.waves = waves;
        while (player.TapNext() is not null) { }
        Assert.Equal(2, UserInfo.Get()!.GetTeamManager().GetTeamWithSlot(0, TeamType.DEFAULT)!.GetUnits().Count(static unit => unit is not null));
    }

    /// <summary>
    /// Taps until last has been tapped, or, if it is null, until nothing is left to tap. Running
    /// out of taps before last was met fails the test.
    /// </summary>
    void PlayUntil(string? last, bool stopsOnceAfterEachStep = false)
    {
        var seen = new HashSet<string>();
        for (var taps = 0; player.TapNext() is { } tapped; taps++)
        {
            Assert.DoesNotContain(player.Host.World.Log.Lines, line => line.Level != LogLevel.Information);
            Assert.True(taps < TooManyTaps, $"The player still taps \"{tapped}\".");
            // The welcome of a new friend comes before any talk, so a line on screen while one
            // still waits means the wrong order.
            Assert.False(NewUnitsManager.GetInstance()!.IsWaiting && PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.CurrentLine is not null, "Somebody speaks before the friend is welcomed.");
            if (tapped == last) return;
            // Add comes first so that a label counts as seen either way. Each label restarts the
            // game only once; otherwise the first tap after a restart would cause the next one
            // without end.
            if (seen.Add(tapped) && stopsOnceAfterEachStep) player.StartGame();
        }
        Assert.Null(last);
    }
}
