/*
 * Tests lessons in three ways: their starting conditions through TutorialSequenceValidator, single
 * steps through TutorialStepHelper, and whole lessons played by taps. The constructor brings up a
 * game at home whose preferences lie in a temporary folder, and a further StartGame shows what was
 * really saved. Validators get a callback that only sets a flag, so a condition can be judged
 * without playing its lesson. Dispose also asserts that the last host logged no errors, which
 * makes this part of each test.
 */
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>After the first battle of the story the player learns what buttons and honey are for.</summary>
public sealed class TutorialTests : IDisposable
{
    /// <summary>
    /// Besides being tested here, this lesson is marked as finished by tests of later ones, so that
    /// it does not get in their way.
    /// </summary>
    const string Lesson = "level-up-lesson";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tutorial");
    HeadlessHost host;

    public TutorialTests() => host = StartGame();

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static TutorialManager Tutorials => TutorialManager.GetInstance()!;
    /// <summary>
    /// Looked up anew at each use, because a restart loads the player again; it needs unit 1 to be
    /// owned.
    /// </summary>
    static PlayableUnitConfig Corky => UserInfo.Get()!.GetUnitManager().GetUnitConfig(1)!;

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Stores the host and also returns it, so that the constructor can assign the field in a way
    /// the compiler recognises.
    /// </summary>
    HeadlessHost StartGame()
    {
        host = new HeadlessHost(GameWorld.Create(preferences: new Preferences(Path.Combine(folder.FullName, "preferences.json"))), 1920, 1080);
        GameServices.StartAtHome();
        host.AwaitScreen();
        FtueManager.GetInstance()!.isComplete = true;
        return host;
    }

    /// <summary>
    /// Settles the victory directly, without a fight. Toy 1 is created first if the player lacks
    /// it, because the settled result and the lesson both concern it.
    /// </summary>
    void WinTheFirstBattle()
    {
        var units = UserInfo.Get()!.GetUnitManager();
        if (!units.HasUnit(1)) units.CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[1]);
        BattleSettlement.Win(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[1], [], 1, () => true, null), 3, [1], [1]);
    }

    /// <summary>
    /// Waits until a forced action is displayed and then taps what it should be pointing at. The
    /// name is that of a scene object, except for "the toy", whose button the unit list finds by
    /// its data.
    /// </summary>
    void PressWhatIsShown(string wanted)
    {
        // A player in a hurry meanwhile taps a filter that hides the toy.
        for (var frames = 0; !host.World.Scenes.All<UIForceAction>().Any(action => action.IsDisplayed); frames++)
        {
            // Each turn runs the host twice, once with the mouse down and once with it up, so the
            // limit allows some 1,200 runs.
            Assert.True(frames < 600, $"{wanted} is not shown");
            // Null when the unit list is not open or has fewer than two filters; the press then
            // falls on the point (0, 0).
            var filter = Scenes.GetCurrentMenu<UnitList>()?.Object.All<FilterButton>().ElementAtOrDefault(1);
            var place = filter is null ? default : ScreenReader.Middle(filter);
            host.World.Input.Press(Input.Mouse, place);
            host.Run();
            host.World.Input.Release(Input.Mouse, place);
            host.Run();
        }
        var button = wanted == "the toy" ? Scenes.GetCurrentMenu<UnitList>()!.GetUnitButton(Corky.unitData!)! : host.World.Scenes.Find(wanted)!.GetInChildren<Button>()!;
        host.Tap(button);
    }

    /// <summary>
    /// With money the toy reaches level 2. Without it the toy stays at level 1, yet the lesson must
    /// still end and count as finished, or a poor player would be stuck at a button he cannot use.
    /// </summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void TheLessonLeadsToAStrongerToyAndHoldsNobodyWhoIsPoor(bool canPay, int level)
    {
        var money = UserInfo.Get()!.GetCurrencyManager();
        WinTheFirstBattle();
        // Emptied after the win, so that gold earned by the victory is gone as well.
        if (!canPay) money.SetCurrency(CurrencyEnum.GOLD, 0, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);
        PressWhatIsShown("nav-heroes");
        PressWhatIsShown("the toy");
        PressWhatIsShown("level-up");
        host.Until(() => !Tutorials.IsRunning, "the end of the lesson", 60);
        Assert.Equal((level, true), (Corky.GetLevel(), Tutorials.IsFinished(Lesson)));

        // An orderly end this time, after which the new game must know from the save that the
        // lesson is over.
        host.World.Quit();
        StartGame();
        host.RunSeconds(3);
        Assert.Equal((true, false), (Tutorials.IsFinished(Lesson), Tutorials.IsRunning));
    }

    /// <summary>Whichever toy he has learnt it with.</summary>
    [Theory, InlineData(1), InlineData(2)]
    public void WhoKnowsItAlreadyIsNotTaught(int toy)
    {
        var units = UserInfo.Get()!.GetUnitManager();
        if (!units.HasUnit(toy)) units.CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[toy]);
        // The toy is raised before the win, so the lesson's conditions already find it so when the
        // battle is settled.
        units.GetUnitConfig(toy)!.UpdateStats(1, 2, 0, [], 0);
        WinTheFirstBattle();
        host.RunSeconds(5);
        Assert.False(Tutorials.IsRunning);
    }

    /// <summary>
    /// The rows that are met rest on a new player's state: he does not own unit 2 and has at least
    /// 1 of the hard currency. The others show that a missing parameter counts as not met, and is
    /// not read as some default.
    /// </summary>
    [Theory]
    [InlineData(TutorialLaunchConditionType.UNIT_NOT_OWNED, "UnitId", 2, true)]
    [InlineData(TutorialLaunchConditionType.UNIT_NOT_OWNED, "", 2, false)]
    [InlineData(TutorialLaunchConditionType.FTUE_STEP_FINISHED, "", 0, false)]
    [InlineData(TutorialLaunchConditionType.HARD_CURRENCY_OWNED, "Amount", 1, true)]
    [InlineData(TutorialLaunchConditionType.HARD_CURRENCY_OWNED, "", 1, false)]
    public void AConditionThatLacksItsParameterIsNeverMet(TutorialLaunchConditionType type, string name, int value, bool isMet)
    {
        var isReady = false;
        // InitListeners checks the conditions at once, so the flag can be read without running a
        // frame.
        new TutorialSequenceValidator(new() { conditions = [new() { conditionType = type, conditionParams = [new() { name = name, intData = value }] }] }, _ => isReady = true).InitListeners();
        Assert.Equal(isMet, isReady);
    }

    /// <summary>Nothing in the schedule changes when its doors open.</summary>
    [Fact]
    public void ALessonMayWaitForAnEventThatWasAnnounced()
    {
        var isReady = false;
        var ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        var opening = TickSpan.Now + TimeSpan.TicksPerMinute;
        // Both entries have been running since 0 and last a day beyond the opening, but the
        // event's own start lies a minute ahead. It is thus announced while its doors are still
        // closed.
        schedule.UpdateScheduledEventList(
        [
            new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = ball.schedulerId, subEventStartTimeTicks = opening }, startTimeTicks = 0, endTimeTicks = opening + TimeSpan.TicksPerDay },
            new() { id = 2, kind = ScheduleManager.Kind.Castle, data = new CastleScheduleEventData { castleId = ball.castleData.internalId }, startTimeTicks = 0, endTimeTicks = opening + TimeSpan.TicksPerDay },
        ]);
        host.Run();
        new TutorialSequenceValidator(new() { conditions = [new() { conditionType = TutorialLaunchConditionType.EVENT_RUNNING, conditionParams = [new() { name = "EventId", intData = ball.internalId }] }] }, _ => isReady = true).InitListeners();
        host.RunSeconds(1);
        Assert.False(isReady);
        // Two minutes pass the opening set one minute ahead. No notification is sent and the
        // schedule stays as it is, so the condition has to follow the clock by itself.
        host.World.Clock.Skip(TimeSpan.FromMinutes(2));
        host.RunSeconds(1);
        Assert.True(isReady);
    }

    [Fact]
    public void AFirstStepMayNameOnlyItsScreen()
    {
        // The step gives a menu type and nothing else about its destination. The helper has to
        // open that screen before the talk begins; which dialog is spoken does not matter, so the
        // first record will do.
        TutorialStepHelper.GetInstance()!.TryBeginFTUEStep(new TutorialDialogStepData
        {
            nature = TutorialStepNature.FTUE, dialogSequence = GameContent.ReadRecords(host.World.Content).All<DialogSequence>().First(),
            ftueParams = new TutorialStepDataFtueParams { navigationData = new() { menuType = ScreenType.INBOX } },
        });
        host.Until(() => IsTalking, "the first words", 600);
        Assert.IsType<MenuInbox>(MenuManager.GetInstance()!.CurrentMenu);
    }

    /// <summary>Here the page of a toy, which nobody leaves open until he has won enough marbles.</summary>
    [Fact]
    public void WhatWasMetOnceNeedNotWaitForWhatStandsBeforeIt()
    {
        var isReady = false;
        var money = UserInfo.Get()!.GetCurrencyManager();
        money.SetCurrency(CurrencyEnum.HARD, 0, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // The conditions are met in reverse order: the toy's page is opened and left while the
        // player has 0 marbles, and the 10 come later. The second condition must be remembered
        // after the page is closed, though the one before it was still unmet.
        new TutorialSequenceValidator(new()
        {
            conditions =
            [
                new() { conditionType = TutorialLaunchConditionType.HARD_CURRENCY_OWNED, conditionParams = [new() { name = "Amount", intData = 10 }] },
                new() { conditionType = TutorialLaunchConditionType.UNIT_DETAIL_LEVEL, conditionParams = [new() { name = "UnitLevel", intData = 1 }] },
            ],
        }, _ => isReady = true).InitListeners();
        if (!UserInfo.Get()!.GetUnitManager().HasUnit(1)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[1]);
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(Corky));
        host.AwaitScreen();
        Scenes.NavigationGoBack();
        host.AwaitScreen();
        // The page alone is not enough, as the marbles are still missing.
        Assert.False(isReady);
        money.SetCurrency(CurrencyEnum.HARD, 10, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // Forced, so that the listeners hear of the new amount at once and the flag can be read on
        // the next line.
        NotificationManager.GetInstance()!.Notify(new Notification(Notification.Type.CURRENCY_UPDATE), forced: true);
        Assert.True(isReady);
    }

    /// <summary>
    /// The player's team has three toys. A battle that names none keeps all three, one that names
    /// two is fought by those two, and one that names three by these three.
    /// </summary>
    [Theory, InlineData(0, 3), InlineData(2, 2), InlineData(3, 3)]
    public void ABattleOfALessonKeepsThePlayersTeamUnlessItWantsAnother(int named, int fighting)
    {
        var player = UserInfo.Get()!;
        // ToArray fixes the three toys, so that the later uses do not run the query, and with it
        // the creation, again.
        var toys = GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(3).Select(toy => player.GetUnitManager().GetUnitConfig(toy) ?? player.GetUnitManager().CreateUnitConfig(toy)).ToArray();
        var team = player.GetTeamManager().GetDefaultActiveTeam() ?? player.GetTeamManager().CreateTeamConfig(TeamType.DEFAULT, 0);
        // The nulls fill the team up to six places.
        team.SetTeam([.. toys, null, null, null]);
        TutorialStepHelper.GetInstance()!.RunStep(new TutorialBattleStepData { battle = GameDataManager.Current.GetBattleDataList()[1], usePlayerTeam = true, waves = [new() { units = [.. toys.Take(named)] }] });
        // Compared as sets, because the places in the team do not matter here.
        Assert.Equal(toys.Take(fighting).ToHashSet(), team.GetUnits().OfType<PlayableUnitConfig>().ToHashSet());
    }

    /// <summary>A fight that has to be won can only be begun anew; any other one ends with its defeat.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void APauseOffersOnlyWaysThatLeadSomewhere(bool hasToBeWon)
    {
        // This toy is made for the step alone and is not added to the player's own.
        var toy = new PlayableUnitConfig();
        toy.Init(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(), 1, 10, 1, [], 0);
        TutorialStepHelper.GetInstance()!.RunStep(new TutorialBattleStepData { battle = GameDataManager.Current.GetBattleDataList()[1], restartOnLost = hasToBeWon, waves = [new() { units = [toy] }] });
        // The pause menu is opened only once the fight waits for the player, when a human
        // controller surely exists.
        host.Until(static () => BattleRunner.instance?.GetHumanController() is { IsWaitingForPlayer: true }, "the fight", 3000);
        host.AwaitScreen();
        BattleRunner.instance!.OpenPauseMenu();
        host.RunSeconds(1);
        // A fight that must be won hides GIVE_UP, and trying again brings a question. Any other
        // shows GIVE_UP, and trying again brings the notice that this is not available.
        Assert.Equal(!hasToBeWon, host.CanTap("GIVE_UP"));
        host.Tap("BATTLE_AGAIN");
        host.RunSeconds(0.5f);
        Assert.True(host.Shows(TextProvider.GetText(hasToBeWon ? "BATTLE_AGAIN_ASK" : "RETRY_NOT_AVAILABLE")));
    }

    /// <summary>With a result or without one, won, lost or given up, and also when nothing lies below the page on which it began.</summary>
    [Theory, InlineData(true, false, 9999, false), InlineData(true, true, 1, false), InlineData(false, true, 9999, false), InlineData(false, false, 1, false), InlineData(true, false, 9999, true)]
    public void ALessonLeadsBackOutOfItsBattle(bool isOffline, bool popsBack, int strength, bool givesUp)
    {
        // Without popping back, the battle begins on a page opened above home; with it, home is
        // the only page, so there is nothing below to return to.
        if (!popsBack) MenuLoader.BasicMenuOpen(ScreenType.UNIT_LIST);
        host.AwaitScreen();
        var toy = new PlayableUnitConfig();
        toy.Init(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(), 1, 10, 1, [], 0);
        // Strength is that of the player's side: 9999 leaves the foe 1 hp and 1 attack, so he
        // falls, while 1 leaves him 9999 of each, so he wins.
        var foe = new BattleData.Enemy { unitData = GameDataManager.Current.GetBattleDataList()[1].GetWaves()[0].enemies.First(static foe => foe is not null)!.unitData, hp = 10000 - strength, attack = 10000 - strength, level = 1, starLevel = 1 };
        TutorialStepHelper.GetInstance()!.RunStep(new TutorialBattleStepData
        {
            battle = new() { internalId = 999, waves = [new() { enemies = [foe] }] }, offlineBattle = isOffline, requireNavigationPopBack = popsBack, waves = [new() { units = [toy] }],
        });
        // Each turn opens the pause menu or hands the fight to the computer, then taps whichever
        // way out is offered. It ends only when the menu scene is back and no change of scene is
        // under way.
        host.Until(() =>
        {
            if (BattleRunner.instance?.GetHumanController() is { IsWaitingForPlayer: true } side)
            {
                if (givesUp) BattleRunner.instance.OpenPauseMenu();
                else side.SetAutoBattle(true);
            }
            foreach (var way in new[] { "CONTINUE", "GIVE_UP", "BATTLE_LEAVE" })
                if (host.CanTap(way)) host.Tap(way);
            return Scenes.CurrentSceneType == SceneType.MENU && SceneFieldManager.IsAtRest;
        }, "the way back", 6000);
        // Only an offline battle that does not pop back returns to the unit list it began on; in
        // the other rows the player ends at home.
        Assert.IsType(isOffline && !popsBack ? typeof(UnitList) : typeof(Homepage), Scenes.CurrentMenu);
        Assert.False(TutorialStepHelper.GetInstance()!.IsStepRunning);
    }

    [Fact]
    public void WhoHasPlayedTheAdventureOfALessonHearsWhatFollows()
    {
        var data = GameDataManager.Current!;
        var words = data.TutorialSequenceListData.sequences.SelectMany(static lesson => lesson.stepListData.steps).OfType<TutorialDialogStepData>().First();
        // A lesson made up for this test: a minigame without a victory screen, then a talk
        // borrowed from an existing lesson. It is the passage from one to the other that is
        // tested.
        data.TutorialSequenceListData.sequences.Insert(0, new()
        {
            sequenceName = "adventure-lesson", startTutorialScreen = ScreenType.HOME,
            stepListData = new() { steps = [new TutorialMinigameStepData { minigameData = data.GetMinigameDataList().Values.First(), showVictoryScreen = false }, words] },
        });
        // Loading the player again makes the game take up the changed list. Nothing else here
        // starts the lesson, so it has to begin at home by itself.
        User.GetInstance()!.Load();
        host.Until(static () => MinigameManager.GetInstance() is not null && SceneFieldManager.IsAtRest, "the adventure", 1200);
        // Completes the minigame directly, as playing it is not the point here.
        MinigameManager.GetInstance()!.Complete();
        host.Until(() =>
        {
            if (IsTalking) host.Tap(new Vector2(960, 300));
            return Tutorials.IsFinished("adventure-lesson");
        }, "the end of the talk", 1200);
        Assert.Equal(SceneType.MENU, Scenes.CurrentSceneType);
    }

    /// <summary>
    /// The step lasts 0.5 seconds, so after one second it is over while its burst is still on the
    /// screen. Two seconds later the burst has to be gone from the button too.
    /// </summary>
    [Fact]
    public void AnEffectOfAStepPlaysToItsOwnEnd()
    {
        var step = new TutorialFxStepData { uiNames = ["nav-heroes"], fxToDisplay = new("star-burst"), timeToNextStep = 0.5f };
        TutorialStepHelper.GetInstance()!.RunStep(step);
        host.RunSeconds(1);
        Assert.False(TutorialStepHelper.GetInstance()!.IsStepRunning);
        var (burst, button) = (Assert.Single(host.World.Scenes.All<StarBurst>()), host.World.Scenes.Find("nav-heroes")!);
        // The burst is stretched to the button, each axis by itself: a burst 200 wide on a button
        // 100 wide would get a scale of 0.5.
        Assert.Equal(((RectTransform)button.Transform).Size / ((RectTransform)burst.Transform).Size, burst.Transform.Scale);
        host.RunSeconds(2);
        Assert.Empty(button.All<AppearFxMonoReference>());
    }

    static bool IsTalking => PopupManager.GetInstance()?.IsDialogRunning() == true;

    /// <summary>
    /// The place is visited three times: the first talk is cut off by a restart and so must come
    /// again, the second is heard to its end, and the third visit must be silent.
    /// </summary>
    [Theory]
    [InlineData(ScreenType.FACTION_TOWER_HUB, "first-visit-towers")]
    [InlineData(ScreenType.LINKED_LVL, "first-visit-music-box")]
    [InlineData(ScreenType.SHOP, "first-visit-first-chest")]
    public void ANewPlaceIsIntroducedUntilThePlayerHasHeardIt(ScreenType screen, string lesson)
    {
        MenuLoader.BasicMenuOpen(screen);
        host.Until(() => IsTalking, "the first words", 600);
        // The power fails before they are over.
        StartGame();
        MenuLoader.BasicMenuOpen(screen);
        host.Until(() => IsTalking, "the first words again", 600);
        // Thirty taps at most, so a talk that never ends fails the assertion below instead of
        // hanging.
        for (var i = 0; i < 30 && IsTalking; i++)
        {
            host.Tap(new Vector2(960, 300));
            host.RunSeconds(0.3f);
        }
        Assert.True(Tutorials.IsFinished(lesson));
        // Leaves the place first, so that opening it again is a new visit.
        host.Press(Key.Back);
        host.AwaitScreen();
        MenuLoader.BasicMenuOpen(screen);
        host.RunSeconds(2);
        Assert.False(IsTalking);
    }

    /// <summary>
    /// The toy may be put into the team by a drag or by a tap, and the lesson has to accept either.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void TheTeamLessonPutsTheNewToyInAndGoesOnWithATapAnywhere(bool isPulled)
    {
        var (history, battles) = (UserInfo.Get()!.GetBattleHistoryManager(), GameDataManager.Current!.GetBattleDataList());
        if (!UserInfo.Get()!.GetUnitManager().HasUnit(1)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[1]);
        UserInfo.Get()!.GetTeamManager().GetOrCreateDefaultTeam();
        UserInfo.Get()!.GetUnitManager().CreateUnitConfig(Knight());
        // Prepares the moment of the lesson: the earlier one is over, two battles are won, and the
        // next to be opened is the third. All of it is saved before the restart, which then reads
        // it back.
        Tutorials.SaveState(Lesson);
        for (var id = 1; id <= 2; id++) history.FinishBattle(battles[id], 3, []);
        User.GetInstance()!.SaveLocally();
        host.World.Quit();
        StartGame();
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[3], null));
        AwaitLine("LESSON_TEAM_LESSON_1");
        // Fetched after the restart, so both belong to the game that is now running.
        var (team, knight) = (Scenes.GetCurrentMenu<EditTeam>()!, Knight());
        var card = ScreenReader.Middle(team.GetUnitButton(knight)!);
        // Only the height changes, so the card is pulled straight out of the list.
        if (isPulled) host.Drag(card, card with { Y = 450 });
        else host.Tap(team.GetUnitButton(knight)!);
        AwaitLine("LESSON_TEAM_LESSON_2");
        // The second line alone would not prove that the toy was put in, so the team itself is
        // asked.
        Assert.NotNull(team.teamViewer.GetUnitViewer(UserInfo.Get()!.GetUnitManager().GetUnitConfig(knight)!));
        host.Tap(new Vector2(1500, 300));
        host.Until(() => !Tutorials.IsRunning, "the end of the lesson", 60);
        Assert.True(Tutorials.IsFinished("team-lesson"));

        static PlayableUnitData Knight() => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(toy => toy.AssetName == "nut-knight");
        void AwaitLine(string line) =>
            host.Until(() => host.World.Scenes.All<UIForceAction>().Any(action => action.IsDisplayed) && host.Shows(TextProvider.GetText(line)), line, 600);
    }

    [Theory, InlineData(""), InlineData("https://example.org/tin-and-thread")]
    public void OnlyWhereThereIsAPlaceToRateTheGameIsThePlayerAskedAndOnce(string store)
    {
        var asked = new List<string>();
        // Takes the place of the browser and keeps each page that would have been opened, so that
        // a second request would show in the list.
        Links.Opener = page =>
        {
            asked.Add(page.ToString());
            return true;
        };
        GameDataManager.Current!.storeUrl = store;
        // These two lessons could become due through the same victories and are marked as
        // finished, so that the question of the rating is not held up.
        Tutorials.SaveState(Lesson);
        Tutorials.SaveState("the-big-one");
        for (var id = 1; id <= 18; id++) UserInfo.Get()!.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[id], 3, []);
        // The victories are in the history before this notification, which makes the game check
        // its conditions.
        NotificationManager.GetInstance()!.Notify(new BattleCompletedNotification(18, 2), forced: true);
        host.Until(() =>
        {
            // Other news may come first.
            if (host.CanTap("RATING_RATE")) host.Tap("RATING_RATE");
            else if (MenuManager.GetInstance()!.IsPopupActive) host.Press(Key.Back);
            return Tutorials.IsFinished("rating");
        }, "the end of the question", 1200);
        Assert.Equal(store == "" ? [] : [store], asked);
        // Whether or not a page was opened, the matter is closed and the question must not come up
        // again.
        Assert.False(RatingPopup.IsDue);
    }
}
