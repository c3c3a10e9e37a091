/*
 * Drives the castle's pages with taps, keys and simulated time, and checks what is then shown or
 * stored. Enter gives the player a toy and opens the castle; EnterBall opens a hero event, whose
 * page has a castle of its own. From there OpenTeam goes on to the page of the team, and
 * FightInTheFirstRoom goes straight into a battle. Tests often change the run or the game data
 * directly, and call CreateFloor where the map has to be drawn anew from it.
 */
namespace TinAndThread.Tests;

/// <summary>An evening in the castle as it is seen: the way between its pages.</summary>
public sealed class CastleVisitTests : AtHome
{
    /// <summary>
    /// Looked up at each read, so it means the ball's castle once EnterBall has run, and the cast
    /// fails while another kind of page is open.
    /// </summary>
    static MenuCastle Menu => (MenuCastle)Scenes.CurrentMenu!;

    /// <summary>
    /// Waits for the page to be ready and for the fading to be over, so that taps and keys which
    /// follow meet a page at rest.
    /// </summary>
    void Enter()
    {
        Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => !toy.hideInUnitList));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        MenuLoader.BasicMenuOpen(ScreenType.CASTLE);
        host.Until(() => Scenes.CurrentMenu is MenuCastle { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the castle");
    }

    [Fact]
    public void RoomsThatWereSeenOnceStay()
    {
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // As its button at home does.
        Player.GetCastleHistoryManager().StartCastle(GameDataManager.Current!.GetCastleId(), static () => { });
        Enter();
        // The run must be in the local save as soon as its page is seen. The ball has another
        // castle, so the second check looks for another code.
        Assert.Contains(Menu.MapView.Run.castleCode, UserHelper.GetAccountLocalSave());
        EnterBall();
        Assert.Contains(Menu.MapView.Run.castleCode, UserHelper.GetAccountLocalSave());
    }

    [Fact]
    public void WhoLooksAtAToyOverHisTeaComesBackToTheTea()
    {
        Enter();
        Menu.OnPotionButton();
        host.RunSeconds(0.5f);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.GetInChildren<UnitMiniItem>()!.Get<Button>()!);
        host.Until(() => Scenes.CurrentMenu is UnitDetail && Scenes.fading.IsInStandBy(), "the toy");
        host.Press(Key.Back);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is CastlePotionPopup, "the tea");
        // Only one Back follows, so the last check also fails if the tea was opened twice, one
        // above the other.
        host.RunSeconds(1);
        host.Press(Key.Back);
        host.RunSeconds(1);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
    }

    [Fact]
    public void ACupHelpsAndTheKettleGoesAway()
    {
        Enter();
        var hurt = Player.GetUnitManager().GetUnitList()[0].unitData!.internalId;
        // Sets the health to 30 rather than adding to it. The free cup then gives 40, which makes
        // the 70 expected below.
        Menu.MapView.Run.RegenUnit(hurt, 30, CastleUnitType.OWNED);
        Menu.OnPotionButton();
        host.RunSeconds(0.5f);
        host.Tap("CASTLE_DRINK_FREE");
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the end of the tea");
        Assert.Equal(70, Menu.MapView.Run.GetUnitHp(hurt));
    }

    [Fact]
    public void ANarrowerWindowShowsTheSameRoom()
    {
        Enter();
        host.World.Screen.Resize(1200, 1200);
        host.Run(2);
        var camera = World.Current.Scenes.All<CastleMapCamera>().First();
        // The middle is read back after the jump and kept, so the test does not depend on the
        // camera reaching 1000 exactly.
        camera.SnapTo(new(1000, 0));
        var before = Middle();
        // All of the floor at once, in between.
        host.World.Screen.Resize(4800, 1200);
        host.Run(2);
        host.World.Screen.Resize(700, 1200);
        host.Run(2);
        Assert.Equal(before, Middle(), 1f);
        // While the view is still on its way.
        camera.ScrollTo(new(800, 0));
        // Two frames are too few for the view to arrive, so the window changes while it is moving;
        // it must still end at its goal of 800.
        host.Run(2);
        host.World.Screen.Resize(1200, 1200);
        host.RunSeconds(1);
        Assert.Equal(800, Middle(), 1f);

        // The middle of the view in the map's own measure, free of window size and zoom. A camera
        // at 300 with a width of 1200 over land at 100 with scale 2 gives (300 + 600 - 100) / 2 =
        // 400.
        float Middle() => (camera.Position.X + camera.Rect.Width / 2 - camera.Land.Position.X) / camera.Land.Scale.X;
    }

    /// <summary>
    /// Walks through the first door each time until a chest lies behind one of the next doors, then
    /// goes there and leaves the page before its gift has been shown.
    /// </summary>
    [Fact]
    public void WhoWantsToLeaveOnTheWayToAChestSeesItsGiftFirst()
    {
        Enter();
        Player.GetTeamManager().GetOrCreateDefaultTeam();
        var (map, run) = (Menu.MapView, Menu.MapView.Run);
        while (!Doors().Any(IsChest)) run.MoveToOtherCell(Doors().First());
        // The run was moved without the map, so its cells must be built anew before they are asked
        // which of them can be reached.
        map.CreateFloor();
        map.ShowCell(map.Cells.First(cell => map.CanMoveToCell(cell) && IsChest(cell.Cell)));
        ((CastleCellDetailPopup)MenuManager.GetInstance()!.ActivePopup!).OnPressGoButton();
        // Long enough for the popup to close and the gift to be given, which the count shows, yet
        // short enough that the gift is not on screen.
        host.RunSeconds(0.4f);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        Assert.Contains(((LocalAnalytics)TrackingManager.Analytics).Counts, static count => count.Key.StartsWith("given"));
        Menu.GoTo(UnitList.Whole());
        host.Press(Key.Back);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupResultRewards, "the gift");

        IEnumerable<int> Doors() => run.Rooms.DoorsOf(run.currentPosition.GetLine(), run.currentPosition.cell);
        // Doors are cells of the next column, hence the + 1.
        bool IsChest(int door) => run.Rooms[run.currentPosition.GetLine() + 1, door] is CastleCellType.CHEST or CastleCellType.FLOOR_END_CHEST;
    }

    /// <summary>
    /// Nothing is asserted: the test fails only if hiding the arrows, or the second that follows,
    /// throws.
    /// </summary>
    [Fact]
    public void TheArrowsOverTheNextRoomsGoAwayWhenTheClimbIsOver()
    {
        Enter();
        host.RunSeconds(1);
        Menu.MapView.DisappearHandOnNextCells();
        host.RunSeconds(1);
    }

    [Fact]
    public void TheEndCountsOnlyTheStarsOfThisClimb()
    {
        var stars = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First().castleData.scoreResourceItem!;
        // The player owns 860 stars from elsewhere, while this climb earned 120. A label must read
        // exactly 120, so neither 860 nor a sum will do.
        Player.GetInventoryManager().UpdateItem(stars.itemType, stars.internalId, 860, false, 0, 0);
        var end = PopupManager.OpenPopup<CastleEndPopup>(new CastleEndPopup.NavigationData(new AccountCastle { score = 120 }, null))!;
        Assert.Contains("120", end.Object.All<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void TheEventOfATutorialEndsWithItsCastle()
    {
        // Enter is not used here, so the toy has to be made before the ball is opened.
        Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => !toy.hideInUnitList));
        var ball = EnterBall();
        var run = Menu.MapView.Run;
        host.RunSeconds(1);
        Assert.True(OffersMoreStars());
        // A ball of a tutorial has no time at which it ends, so only its castle can end it.
        Assert.Null(ball.GetRemainingGameplay());
        while (!run.IsFloorDone || run.currentPosition.floor < ball.castleData.GetFloorCount())
        {
            // Going up comes first, since a finished floor has no further room; the same pass then
            // enters the first room of the new floor.
            if (run.IsFloorDone) run.MoveUpAFloor();
            run.MoveToOtherCell(run.Rooms.DoorsOf(run.currentPosition.GetLine(), run.currentPosition.cell).First());
        }
        Menu.MapView.CheckForEndOfEvent();
        host.RunSeconds(1);
        Assert.False(OffersMoreStars());
        // The tutorial lasts until the last page is closed. Only then are both the tutorial and
        // the entry among the entered events gone, as the final check demands.
        Assert.NotNull(ball.GetTuto());
        host.Tap("GREAT");
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the end of the last page");
        Assert.Equal((null, false), (ball.GetTuto(), Player.GetEventHistoryManager().enteredEvents.ContainsKey(ball.internalId)));

        bool OffersMoreStars() => Menu.Object.GetInChildren<EventBoostButton>() is not null;
    }

    /// <summary>That of a tutorial is open every night.</summary>
    HeroEventData EnterBall()
    {
        // This changes the record in the game data itself. With the tutorial flag, no schedule and
        // an empty condition the ball is open whatever the clock says.
        var ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        (ball.eventSharedData.isTutorial, ball.schedulerId, ball.eventSharedData.unlockCondtion) = (true, 0, new());
        // Without difficulties the button leads straight to the ball; otherwise
        // EventDifficultyMenu would come first and the wait below would not end.
        ball.difficulties.Clear();
        Assert.NotNull(ball.GetTuto());
        EventManager.GetInstance()!.OnEventButton(ball);
        host.Until(() => Scenes.CurrentMenu is MenuHeroEvent { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the ball");
        return ball;
    }

    [Fact]
    public void TheCardThatPoursTheTeaOfTheBallMayGiveMore()
    {
        Enter();
        var (ball, card) = (EnterBall(), new SimpleLootData { quantity = 7 });
        // Seven is a quantity found nowhere else in the test, so the same number in the bag and in
        // the header can be traced to this loot.
        card.itemData = ball.GachaItem!;
        ball.adPotion!.loots.Add(new() { lootData = card });
        Menu.MapView.Run.RegenUnit(Player.GetUnitManager().GetUnitList()[0].unitData!.internalId, 30, CastleUnitType.OWNED);
        Menu.OnPotionButton();
        host.RunSeconds(0.5f);
        host.Tap("CASTLE_DRINK_FREE");
        // The sponsor's page can be closed only after a while, hence the long patience.
        host.Tap("SPONSOR_CLOSE", patience: 1200);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the end of the tea");
        // Gives the header time to catch up with the bag before its text is read.
        host.RunSeconds(3);
        Assert.Equal(7, ball.GachaItem!.GetQuantity());
        Assert.Equal("7", Header.GetInstance()!.FindActiveHeaderComponent<EventItemComponent>(HeaderEnum.EVENT_GACHA_ITEM)!.count.text.PlainText);
    }

    [Fact]
    public void WhoComesBackFromTheBallNextDoorIsInHisCastleAgain()
    {
        Enter();
        var castle = Menu.MapView.Castle;
        EnterBall();
        // Shows that the ball really brought another castle; without this the last check would
        // pass even if nothing had ever changed.
        Assert.NotEqual(castle, Menu.MapView.Castle);
        host.Press(Key.Back);
        // The ball's page is a MenuCastle too, so waiting for that type would be over at once. The
        // wait asks for the ball to be gone instead.
        host.Until(() => Scenes.CurrentMenu is not MenuHeroEvent && Scenes.fading.IsInStandBy(), "the castle");
        host.RunSeconds(1);
        Assert.Equal(castle, Menu.MapView.Castle);
    }

    /// <summary>Once: at the door, or when it happens around him.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoComesBackToABallThatHasOpenedAgainIsToldAndBeginsAnew(bool isThere)
    {
        var (ball, castles) = (GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First(), Player.GetCastleHistoryManager());
        ball.eventSharedData.unlockCondtion = new();
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Goes forward day by day until the schedule opens the ball, at most 15 days. EnterBall
        // would not do here, since its tutorial ball follows no schedule.
        for (var day = 0; day < 15 && !ball.IsGameplayRunning(); day++)
        {
            host.World.Clock.Skip(TimeSpan.FromDays(1));
            host.Run(1);
            ScheduleManager.GetInstance()!.UpdateSchedule();
        }
        EventManager.GetInstance()!.OnEventButton(ball);
        Choose();
        // The score and the boost belong to the old opening and must be gone in the new one.
        // Refreshing the ranks first puts the 40 on the board, where it has to stay.
        ball.GetAccountCastle()!.score = 40;
        Player.GetEventHistoryManager().RefreshEventCurrentRanks(ball);
        Player.UpdateBoost(ball.boostAd.ID, new() { boostedFloors = [1] });
        if (!isThere) GoHome();

        // Plays the reopening by hand: the old run is taken out, and one with the next
        // schedulerEventId waits in its place.
        castles.castles.Remove(ball.castleData.internalId, out var before);
        castles.waitingCastles[ball.castleData.internalId] = new() { castleId = before!.castleId, schedulerEventId = before.schedulerEventId + 1, endTimeTick = before.endTimeTick };
        if (isThere)
        {
            // Whoever is in the ball learns of it through this notification; whoever is at home
            // hears it when he presses the event's button.
            NotificationManager.GetInstance()!.Notify(new GameplayUpdateNotification(ball.internalId), forced: true);
            Hear("EVENT_RESET_CASTLE_TITLE");
            GoHome();
        }
        EventManager.GetInstance()!.OnEventButton(ball);
        if (!isThere) Hear("EVENT_OPENED_ANEW");
        Choose();
        Assert.Equal((0, null), (ball.Score, Player.GetBoost(ball.boostAd.ID)));
        Assert.Equal(40, Player.GetEventHistoryManager().GetBoard(ball)!.score);

        void GoHome()
        {
            // When the player was inside, the OK of the message already leads home, so Back is
            // pressed only in the other case.
            if (!isThere) host.Press(Key.Back);
            host.Until(() => Scenes.CurrentMenu is Homepage && Scenes.fading.IsInStandBy(), "home");
        }

        void Hear(string word)
        {
            host.RunSeconds(1);
            Assert.True(host.Shows(TextProvider.GetText(word)));
            // Each message also leaves a picture in the test's output folder.
            host.SavePicture(Path.Combine(AppContext.BaseDirectory, "castle", $"opened-again-{word}.png"));
            host.Tap("OK");
        }

        void Choose()
        {
            host.Until(() => Scenes.CurrentMenu is EventDifficultyMenu && Scenes.fading.IsInStandBy(), "the moons");
            host.Tap("EVENT_DIFFICULTY_GO");
            host.Until(() => Scenes.CurrentMenu is MenuHeroEvent { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the ball");
        }
    }

    /// <summary>He had chosen one that a new version has taken away.</summary>
    [Fact]
    public void ABallWithFewerMoonsLetsThePlayerIn()
    {
        var ball = EnterBall();
        host.Press(Key.Back);
        host.Until(() => Scenes.CurrentMenu is Homepage && Scenes.fading.IsInStandBy(), "home");
        // EnterBall has emptied the list of difficulties, so the stored choice of 2 points to
        // nothing. It is stored under the current schedulerEventId, so that it counts for this
        // opening.
        UserHelper.SetEventDifficulty(ball.internalId, Player.GetEventHistoryManager().enteredEvents[ball.internalId].schedulerEventId, 2);
        EventManager.GetInstance()!.OnEventButton(ball);
        host.Until(() => Scenes.CurrentMenu is MenuHeroEvent { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the ball", 600);
    }

    [Fact]
    public void TheWoundsThatFoesKeepAreSeenAtTheirDoorAndBeforeTheFight()
    {
        Enter();
        var (map, run) = (Menu.MapView, Menu.MapView.Run);
        // Sets up a fight broken off in the first column, with foe 0 fallen and foe 1 at 22 of
        // 100.
        run.MoveToOtherCell(1);
        (run.lastCastleBattle.lastBattleUnfinished, run.lastCastleBattle.mapEnemyHp) = (true, new() { [0] = 0, [1] = 22 });
        map.CreateFloor();
        // Single also checks that an unfinished fight leaves only one cell to go to.
        var door = map.Cells.Single(map.CanMoveToCell);
        // One bar only: the fallen foe has none. The popup and the page of the team must show the
        // same.
        Assert.Equal([0.22f], BarsOf(door.Object));
        map.ShowCell(door);
        Assert.Equal([0.22f], BarsOf(MenuManager.GetInstance()!.ActivePopup!.Object));
        host.RunSeconds(0.5f);
        host.Tap("CASTLE_FIGHT_ON");
        host.Until(() => Scenes.CurrentMenu is EditTeam && Scenes.fading.IsInStandBy(), "the team");
        Assert.Equal([0.22f], BarsOf(((EditTeam)Scenes.CurrentMenu!).enemyWidgetTeam.Object));
    }

    [Fact]
    public void WhoIsHurtFightsHurtAlsoWhenThePlayerLookedElsewhereFirst()
    {
        Enter();
        var hurt = Player.GetUnitManager().GetUnitList()[0];
        Menu.MapView.Run.RegenUnit(hurt.unitData!.internalId, 30, CastleUnitType.OWNED);
        Menu.MapView.ShowCell(Menu.MapView.Cells.First(static cell => cell.Column == 1 && cell.IsBattle));
        host.RunSeconds(0.5f);
        host.Tap("CASTLE_FIGHT_ON");
        host.Until(() => Scenes.CurrentMenu is EditTeam && Scenes.fading.IsInStandBy(), "the team");
        // Leaving the page of the team must take the lent health back, so the toy reads 100
        // elsewhere. Coming back has to lend it again, or the fight would begin with a full bar.
        MenuLoader.BasicMenuOpen(ScreenType.LINKED_LVL);
        Settle();
        Assert.Equal(100, hurt.startingHpPercentage);
        host.Press(Key.Back);
        Settle();
        host.Tap("TEAM_START");
        host.Until(() => BattleRunner.instance?.GetHumanController()?.isMyTurn == true, "the first turn");
        // The health has passed through the battle's own numbers, so one point of rounding either
        // way is allowed.
        Assert.InRange(CastleBattles.GetBattlePlayerUnitHpsByIndex(BattleRunner.instance!.GetPlayers()[0].GetBattleLibPlayer()).Values.Min(), 29, 31);
    }

    [Fact]
    public void ToysStandWhereThePlayerPutThemInTheNextFightToo()
    {
        Enter();
        // Together with the toy from Enter this makes three, enough to tell a moved toy from one
        // that merely closed up.
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static toy => !toy.hideInUnitList).Skip(1).Take(2)) Player.GetUnitManager().CreateUnitConfig(toy);
        var page = OpenTeam();
        page.ChooseBest();
        var front = page.teamViewer.GetUnitViewer(Places(page)[0]!)!;
        var at = ScreenReader.Middle(front);
        host.Drag(at, at + new System.Numerics.Vector2(-680, -180));
        var chosen = Places(page);
        // The drag carries the front toy from place 0 to place 5 and leaves place 0 empty. This
        // arrangement is what each later opening of the page must show.
        Assert.Equal((null, front.Unit), (chosen[0], chosen[5]));
        host.Press(Key.Back);
        host.Until(() => Scenes.CurrentMenu is MenuCastle && Scenes.fading.IsInStandBy(), "the castle");
        Assert.Equal(chosen, Places(OpenTeam()));

        host.Tap("TEAM_START");
        host.Until(() => BattleRunner.instance?.GetHumanController() is { IsWaitingForPlayer: true } && Scenes.fading.IsInStandBy(), "the player's turn", 3000);
        // The fight is given up at once; it matters only that a battle lies between two openings
        // of the page.
        BattleRunner.instance!.ForfeitBattle();
        host.Tap("BATTLE_LEAVE", patience: 1200);
        host.Until(() => Scenes.CurrentMenu is MenuCastle { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the castle");
        Assert.Equal(chosen, Places(OpenTeam()));

        // Nobody steps forward for a friend who has fallen.
        host.Press(Key.Back);
        host.Until(() => Scenes.CurrentMenu is MenuCastle && Scenes.fading.IsInStandBy(), "the castle");
        // The toy at place 1 falls, and the expected array gets a gap there, so a page that moves
        // another toy up would fail.
        Menu.MapView.Run.RegenUnit(chosen[1]!.unitData!.internalId, 0, CastleUnitType.OWNED);
        chosen[1] = null;
        Assert.Equal(chosen, Places(OpenTeam()));

        // With numberMax the empty places come back as null, so the comparison covers where each
        // toy stands and not only who is there.
        static PlayableUnitConfig?[] Places(EditTeam page) => [.. page.teamViewer.GetTeamUnitConfigs(numberMax: true)];
    }

    /// <summary>
    /// The blessing is in the run before the page opens. Its gain is worked out from the team's
    /// bare power, so a page that adds it twice, or not at all, misses the sum.
    /// </summary>
    [Theory]
    [InlineData("tin-coat")]
    [InlineData("overslept")]
    [InlineData("double-or-quits")]
    public void EveryChosenBlessingCountsOnceForTheTeamsPower(string name)
    {
        Enter();
        var blessing = GameDataManager.Current!.GetRegistryBlessingData().Records.Single(record => record.AssetName == name);
        Menu.MapView.Run.blessingList.Add(blessing.internalId);
        var page = OpenTeam();
        var power = UnitStatsHelpers.ComputePlayerTeamPower(page.teamViewer.GetTeamUnitConfigs(numberMax: false));
        Assert.Equal(power + blessing.GetPower(power), page.ComputePower());
    }

    /// <summary>
    /// Needs the castle's page to be current and a room with foes within reach; it takes the first
    /// such room and leaves the page of the team open.
    /// </summary>
    EditTeam OpenTeam()
    {
        host.RunSeconds(1);
        Menu.MapView.ShowCell(Menu.MapView.Cells.First(cell => cell.IsBattle && Menu.MapView.CanMoveToCell(cell)));
        host.RunSeconds(0.5f);
        host.Tap("CASTLE_FIGHT_ON");
        host.Until(() => Scenes.CurrentMenu is EditTeam && Scenes.fading.IsInStandBy(), "the team");
        return (EditTeam)Scenes.CurrentMenu!;
    }

    static IEnumerable<float> BarsOf(SceneObject shown) => shown.All<ProgressBar>().Select(static bar => bar.Value);

    [Fact]
    public void TheFoesDrinkTooAndTheirDoorShowsIt()
    {
        Enter();
        var (map, run) = (Menu.MapView, Menu.MapView.Run);
        run.RegenUnit(Player.GetUnitManager().GetUnitList()[0].unitData!.internalId, 30, CastleUnitType.OWNED);
        run.MoveToOtherCell(1);
        (run.lastCastleBattle.lastBattleUnfinished, run.lastCastleBattle.mapEnemyHp) = (true, new() { [0] = 0, [1] = 22 });
        map.CreateFloor();
        Menu.OnPotionButton();
        host.RunSeconds(0.5f);
        host.Tap("CASTLE_DRINK_FREE");
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the end of the tea");
        // The cup gives the foes 40 as well: 22 becomes 62, while the fallen foe stays without a
        // bar. The test does not rebuild the floor after the tea, so the door must have renewed
        // itself.
        Assert.Equal([0.62f], BarsOf(map.Cells.Single(map.CanMoveToCell).Object));
    }

    /// <summary>
    /// The player stands before column 1, so a range of 1 opens column 1 but not column 2, and a
    /// range of 2 opens both.
    /// </summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 2, false)]
    [InlineData(2, 2, true)]
    public void OnlyNearRoomsCanBeLookedInto(int viewRange, int column, bool opens)
    {
        Enter();
        Menu.MapView.Castle.playerViewRange = viewRange;
        Menu.MapView.CreateFloor();
        Menu.MapView.ShowCell(Menu.MapView.Cells.First(cell => cell.Column == column));
        Assert.Equal(opens, MenuManager.GetInstance()!.ActivePopup is not null);
    }

    [Fact]
    public void WhoseCastleClosesDuringAFightHearsOfIt()
    {
        Enter();
        FightInTheFirstRoom();
        // A week passes in the middle of the battle, so the castle is closed by the time the
        // victory is reported.
        host.World.Clock.Skip(TimeSpan.FromDays(7));
        host.Run();
        CastleBattles.End(isVictory: true, [.. BattleRunner.instance!.GetPlayers().Select(static side => side.GetBattleLibPlayer())], []);
        host.RunSeconds(0.5f);
        Assert.True(host.Shows(TextProvider.GetText("CASTLE_CLOSED")));
    }

    [Fact]
    public void AGaugeThatWasFilledInOneFightIsFullInTheNext()
    {
        Enter();
        // The charge lies in the run, not in the toy. The team has a single toy, so its gauge must
        // show all 7.
        Menu.MapView.Run.lastCastleBattle.ultimate = 7;
        FightInTheFirstRoom();
        Assert.Equal(7, BattleRunner.instance!.GetHumanController()!.GetUnits().Single().GetUltimateGauge());
    }

    /// <summary>
    /// The two flags stand for the player's side and the foes' side, in the order in which
    /// SidesWith returns them.
    /// </summary>
    [Theory]
    [InlineData("overslept", false, true)]
    [InlineData("double-or-quits", true, true)]
    [InlineData("tin-coat", true, false)]
    public void ABlessingReachesThoseForWhomItIs(string name, bool own, bool foes)
    {
        Enter();
        var blessing = GameDataManager.Current!.GetRegistryBlessingData().Records.Single(record => record.AssetName == name);
        Menu.MapView.Run.blessingList.Add(blessing.internalId);
        FightInTheFirstRoom();
        Assert.Equal([own, foes], SidesWith(blessing));
    }

    [Fact]
    public void WhoseHealthGrowsWithHisBlessingsCountsThoseForHisFoes()
    {
        Enter();
        // "overslept" reaches only the foes, as ABlessingReachesThoseForWhomItIs shows, yet it has
        // to be counted among the blessings from which the toy's own health grows.
        foreach (var blessing in GameDataManager.Current!.GetRegistryBlessingData().Records.Where(static record => record.AssetName is "collectors-pride" or "overslept")) Menu.MapView.Run.blessingList.Add(blessing.internalId);
        FightInTheFirstRoom();
        var toy = BattleRunner.instance!.GetPlayers()[0].GetUnits().Single().battleLibUnit;
        Assert.Equal(1.24f, toy.totalStats.hp / toy.GetBaseStats().hp, 2);
    }

    [Fact]
    public void WhatThePageOfTheBallPromisesIsTrueInItsFights()
    {
        Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => !toy.hideInUnitList));
        host.World.Clock.Skip(TimeSpan.FromDays(11));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        var ball = EnterBall();
        FightInTheFirstRoom();
        // The test never puts this blessing into the run's list; it must come from the ball itself
        // and rest on the foes alone.
        Assert.Equal([false, true], SidesWith(Assert.Single(ball.GetStartingBlessings())));
    }

    /// <summary>
    /// A side answers true only if all its units carry an effect of the blessing. A side without
    /// units would answer true as well.
    /// </summary>
    static IEnumerable<bool> SidesWith(BlessingData blessing) => BattleRunner.instance!.GetPlayers().Select(side =>
        side.GetUnits().All(unit => unit.battleLibUnit.attachedSkillEffects.Exists(effect => effect.skillEffectData.GetParentBlessing()?.GetSkill()?.clientRef == blessing.skillData)));

    /// <summary>
    /// Passes over the page of the team and launches the battle with the first toy alone, which is
    /// why callers may use Single on the player's units. It returns on the player's first turn, so
    /// effects of the start are already in place.
    /// </summary>
    void FightInTheFirstRoom()
    {
        var (run, castle) = (Menu.MapView.Run, Menu.MapView.Castle);
        var door = Menu.MapView.Cells.First(cell => cell.Column == 1 && cell.IsBattle);
        var team = Player.GetUnitManager().GetUnitList().Take(1).ToList();
        var battle = CastleBattles.Make(castle, run, door.CellType, new CastleLineups(castle, run).Draw(door.CellType, 1, door.Cell));
        Assert.True(EditTeam.LaunchBattle(new EditTeamMenuData(battle, Menu.CurrentEvent) { castleCell = door.Cell }, [team], isEventBattle: false, navigationPopBack: false));
        host.Until(() => BattleRunner.instance?.GetHumanController()?.isMyTurn == true, "the first turn");
    }
}
