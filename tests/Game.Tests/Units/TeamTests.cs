/*
 * Drives the team page through taps, drags and held presses, and checks who is chosen, where they
 * stand, what is saved and what a battle costs. The constructor starts a game with seven owned
 * toys and taps its way to the page, which has six places. Helpers such as Places, Members and Toy
 * read the current page or player anew at each use, so the page helpers work only while that page
 * is open. Preferences lie in a temporary folder, which lets a test quit, call StartGame again and
 * find what was saved. Dispose fails a test whose host has logged an error.
 */
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>Who fights is chosen by taps and pulls, and stays chosen.</summary>
public sealed class TeamTests : IDisposable
{
    /// <summary>
    /// Seven toys for six places: with a full team exactly one of them is left outside, and several
    /// tests rely on this when they call Single.
    /// </summary>
    static readonly string[] toys = ["tin-soldier", "bear-medic", "nut-knight", "crane-archer", "rag-witch", "volt-robot", "rosie-watt"];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("team");
    HeadlessHost host;

    public TeamTests()
    {
        host = StartGame();
        foreach (var toy in toys) Player.GetUnitManager().CreateUnitConfig(Data(toy));
        host.Tap("BATTLE");
        // Battle, skip and region are tapped one after the other as a player would do it, because
        // the page is reached through the real menus here and not opened directly.
        host.Tap("SKIP");
        host.Tap("REGION_ENTER");
        host.Until(() => Scenes.GetCurrentMenu<EditTeam>() is not null, "the team", 300);
        Settle();
    }

    static UserInfo Player => UserInfo.Get()!;
    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static EditTeam Page => Scenes.GetCurrentMenu<EditTeam>()!;
    /// <summary>
    /// Has one entry for each of the six places, with null where nobody stands, so an index here is
    /// a place. Members leaves the empty places out and serves for counting and searching.
    /// </summary>
    static IReadOnlyList<PlayableUnitConfig?> Places => Page.teamViewer.GetTeamUnitConfigs(numberMax: true);
    static IReadOnlyList<PlayableUnitConfig?> Members => Page.teamViewer.GetTeamUnitConfigs(numberMax: false);
    static PlayableUnitData Data(string name) => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name);
    static PlayableUnitConfig Toy(string name) => Player.GetUnitManager().GetUnitConfig(Data(name))!;
    /// <summary>
    /// An empty place becomes an empty string, so a team can be compared with a plain array of
    /// names. The result is a new array, which later taps do not change.
    /// </summary>
    static string[] Names(IEnumerable<PlayableUnitConfig?> team) => [.. team.Select(unit => unit?.unitData!.AssetName ?? "")];
    static string[] SavedTeam => Names(Player.GetTeamManager().GetDefaultActiveTeam()!.GetUnits());

    public void Dispose()
    {
        // The host is let go before the folder is deleted, as its preferences file lies in there.
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
        folder.Delete(recursive: true);
    }

    HeadlessHost StartGame()
    {
        // The field is set here and not only by the caller, because Settle already uses it before
        // this method returns. The same preferences path is used at each call, which is what makes
        // a second call a restart.
        host = new HeadlessHost(GameWorld.Create(preferences: new Preferences(Path.Combine(folder.FullName, "preferences.json"))), 1920, 1080);
        GameServices.StartAtHome();
        Settle();
        return host;
    }

    void Settle() => host.AwaitScreen();
    void TapCard(string toy) => host.Tap(Page.GetUnitButton(Data(toy))!);
    void TapFigure(string toy) => host.Tap(Page.teamViewer.GetUnitViewer(Toy(toy))!);

    [Fact]
    public void TheChosenTeamFightsAndIsThereAfterARestart()
    {
        // Names has already copied the members, so taking them out one by one does not disturb the
        // loop.
        foreach (var toy in Names(Members)) TapFigure(toy);
        Assert.Empty(Members);
        host.Tap("TEAM_START");
        Assert.True(host.Shows(TextProvider.GetText("STORY_EDIT_TEAM_NOT_ENOUGH_UNIT")));

        // Whoever comes, the short arms stand in front.
        TapCard("crane-archer");
        TapCard("nut-knight");
        // The first tap adds the medic and the second takes her out again, so she must be missing
        // from the places and must not count a battle.
        TapCard("bear-medic");
        TapCard("bear-medic");
        // The archer was tapped first but stands second: places follow the toys' reach and not the
        // order of the taps.
        string[] chosen = ["nut-knight", "crane-archer", "", "", "", ""];
        Assert.Equal(chosen, Names(Places));

        host.Tap("TEAM_START");
        host.Until(() => host.CanTap("AUTO"), "the battle", 1200);
        Assert.Equal(chosen, SavedTeam);
        // The count rises for who fought and stays 0 for who was only tried out on the page.
        Assert.Equal((1, 0), (Toy("nut-knight").battleCount, Toy("bear-medic").battleCount));

        host.World.Quit();
        StartGame();
        Assert.Equal(chosen, SavedTeam);
    }

    [Fact]
    public void AHeldCardSaysWhatItsToyCanDoAndChoosesNobody()
    {
        var (before, card) = (Names(Members), Page.GetUnitButton(Data("bear-medic"))!);
        // A point inside the card, 60 to the right and 60 down from its origin. It is kept in a
        // variable, so the release happens where the press was and does not count as a pull.
        var at = card.Object.Transform.ToWorld(default) + new Vector2(60, 60);
        host.World.Input.Press(Input.Mouse, at);
        // After 0.3 s the details must still be hidden, and after 0.9 s in all they must be there.
        // The delay may lie anywhere between.
        host.RunSeconds(0.3f);
        Assert.False(MenuManager.GetInstance()!.RewardDetail!.Object.IsActive);
        host.RunSeconds(0.6f);
        Assert.True(host.Shows(TextProvider.GetText("BEAR_MEDIC_GIFT")));
        host.World.Input.Release(Input.Mouse, at);
        host.Run(3);
        // Letting go after a long hold is no tap, so the team is unchanged. The ordinary tap that
        // follows shows that the card does still choose.
        Assert.Equal(before, Names(Members));
        host.Tap(card);
        Assert.NotEqual(before, Names(Members));
    }

    [Fact]
    public void AFullTeamLetsItsWeakestGo()
    {
        var outside = toys.Except(Names(Members)).Single();
        // The fourth member is made the weakest on purpose: a page that simply dropped the first
        // or the last one would fail here.
        var weakest = Toy(Names(Members)[3]);
        foreach (var toy in toys) Toy(toy).UpdateStats(1, toy == weakest.unitData!.AssetName ? 1 : 9, 0, [], 0);
        TapCard(outside);
        Assert.Equal((6, true, false), (Members.Count, Page.teamViewer.TeamContains(Toy(outside)), Page.teamViewer.TeamContains(weakest)));
    }

    /// <summary>Bunnies of wind wait here, who take little from electric toys. Power says nothing of that.</summary>
    [Theory]
    [InlineData(10, "rosie-watt")]
    [InlineData(20, "bear-medic")]
    public void TheBestTeamLeavesOutWhoDoesBadlyHereUnlessHeIsMuchStronger(int level, string leftOut)
    {
        // Only the electric toys get the level of the test case, the others have 9. One level more
        // does not make up for their disadvantage here, so at 10 rosie-watt stays out, but at 20
        // the bear-medic has to go.
        foreach (var toy in toys) Toy(toy).UpdateStats(1, Data(toy).classMask == ClassEnum.Electric ? level : 9, 0, [], 0);
        host.Tap("TEAM_FILL");
        Assert.Equal([leftOut], toys.Except(Names(Members)));
    }

    /// <summary>They try them out meanwhile. Whoever pulls one of them has chosen himself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBestTeamWalksToItsPlaces(bool isPulled)
    {
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[9], null));
        Settle();
        string[] natural = [], best = [];
        // At some levels the best order is the one the toys take anyway, and then no walk could be
        // seen. The loop raises the level from 5 until the two differ, and the assertion below it
        // fails if none up to 19 does. Both arrays begin empty, hence equal, so the first round
        // runs.
        for (var level = 5; level < 20 && natural.SequenceEqual(best); level++)
        {
            foreach (var toy in toys) Toy(toy).UpdateStats(1, level, 0, [], 0);
            natural = Choose();
            // Time for the page to try the orders and for the toys to walk. Natural is read before
            // this wait and best after it.
            host.RunSeconds(2);
            best = Names(Places);
        }
        Assert.NotEqual(natural, best);
        host.Tap("TEAM_FILL");
        // Filling the team again uses the order already found, so the toys stand there at once and
        // without a wait.
        Assert.Equal(best, Names(Places));
        Assert.Equal(natural, Choose());
        if (isPulled)
        {
            var toy = ScreenReader.Middle(Page.teamViewer.GetUnitViewer(Toy(natural[0]))!);
            // A pull of only 20 pixels changes nobody's place, yet it counts as the player's own
            // choice. The toys must then stay in their natural order instead of walking on.
            host.Drag(toy, toy + new Vector2(20, 0));
        }
        host.RunSeconds(2);
        Assert.Equal(isPulled ? natural : best, Names(Places));

        // So does one that is chosen because nobody has fought there yet.
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[9], null) { teamSlotId = 9 });
        Settle();
        host.RunSeconds(2);
        Assert.Equal(best, Names(Places));

        string[] Choose()
        {
            // One member has to leave first, because the button reads TEAM_ROOM only while a place
            // is free.
            TapFigure(Names(Members)[0]);
            host.Tap("TEAM_ROOM");
            return Names(Places);
        }
    }

    [Fact]
    public void TheBestTeamIsAnotherOneWhenSomebodyHasGrownWhileItLookedForItsPlaces()
    {
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[9], null));
        Settle();
        host.Tap("TEAM_FILL");
        var outside = toys.Except(Names(Members)).Single();
        // The page is left before its search for places has had time to end. The result for the
        // old levels must not be used once the toy outside has reached level 20.
        MenuLoader.BasicMenuOpen(ScreenType.LINKED_LVL);
        Settle();
        Toy(outside).UpdateStats(1, 20, 0, [], 0);
        host.Press(Key.Back);
        Settle();
        host.RunSeconds(2);
        host.Tap("TEAM_FILL");
        Assert.Contains(outside, Names(Members));
    }

    /// <summary>What both sides add up to says little about who wins.</summary>
    [Fact]
    public void ThePageWarnsOfNoFoesBeforeItHasTriedThem()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[9];
        var powers = Header.GetInstance()!.teamPowerComponent;
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(battle, null));
        host.Until(() => powers.Object.IsActiveInTree && powers.enemyPower.Text == TextProvider.BigNumbers(battle.GetBattlePower()), "the foes' power", 300);
        // The sums already speak against the player, yet the background is still the normal one.
        // Both must be read as soon as the foes' power appears, because the warning follows when
        // the trial battles are done.
        Assert.True(Page.ComputePower() < battle.GetBattlePower());
        Assert.Equal(powers.normalBackground, powers.image!.Piece);
        host.Until(() => powers.image.Piece == powers.warningBackground, "the warning", 300);
    }

    [Fact]
    public void WhatIsSaidOfATeamStaysUntilItIsAnotherOneAndWaitsForWhoeverCouldStillJoin()
    {
        bool IsForetold() => host.Shows(TextProvider.GetText("OUTLOOK_AUTO_WILL_DO"));
        host.Tap("TEAM_FILL");
        host.Until(IsForetold, "the forecast", 300);
        // Looked up once before the loop, so the tap in the middle goes to this very button
        // whatever its label says by then.
        var button = host.World.Scenes.All<Button>().Single(static button => button.Label?.Key == "TEAM_FILL");
        for (var frame = 0; frame < 60; frame++)
        {
            // Filling a team that is already the best gives the same team. The forecast must
            // therefore not vanish for even one of the 60 frames.
            if (frame == 5) host.Tap(button);
            host.Run();
            Assert.True(IsForetold());
        }

        TapFigure(Names(Members)[0]);
        host.RunSeconds(2);
        // With a free place and toys left to fill it, a forecast would speak of a team that is not
        // finished, so it stays away even after two seconds.
        Assert.Equal((true, false), (host.CanTap("TEAM_ROOM"), IsForetold()));
    }

    [Fact]
    public void ToysCanBePulledToWhereTheyShallStand()
    {
        var before = Names(Places);
        // These are the figures of two toys, not of two places. After the swap, first still means
        // the toy that began in front, which now stands on the last place.
        var (first, last) = (Page.teamViewer.GetUnitViewer(Toy(before[0]))!, Page.teamViewer.GetUnitViewer(Toy(before[5]))!);
        host.Drag(ScreenReader.Middle(last), ScreenReader.Middle(first));
        // Dropping one toy on another swaps the two, and the four between them keep their places.
        Assert.Equal([before[5], .. before[1..5], before[0]], Names(Places));

        // Pulled out of the team, and from its card onto a place of its own choice.
        host.RunSeconds(1);
        host.Drag(ScreenReader.Middle(first), new(200, 1000));
        Assert.Equal("", Names(Places)[5]);
        var card = ScreenReader.Middle(Page.GetUnitButton(Data(before[0]))!);
        host.World.Input.Press(Input.Mouse, card);
        // Pulling the card 60 upwards takes the toy off it before the drag to its place begins.
        host.World.Input.Move(Input.Mouse, card - new Vector2(0, 60));
        host.Run();
        host.Drag(card, ScreenReader.Middle(Page.teamViewer.GetUnitViewer(Toy(before[1]))!));
        // The toy from the card takes the place it was dropped on. The one who stood there moves
        // to the last place, which the drag before had emptied.
        Assert.Equal((before[0], before[1]), (Names(Places)[1], Names(Places)[5]));

        // Leaving the page is what saves the order. No battle is needed for it.
        host.Press(Key.Back);
        Settle();
        Assert.Equal(before[5], SavedTeam[0]);
    }

    /// <summary>The weakest makes room for who is pulled up, and is back when nothing comes of it.</summary>
    [Fact]
    public void WhoIsDroppedBesideAFullTeamLeavesItAsItWas()
    {
        var before = Names(Places);
        var card = ScreenReader.Middle(Page.GetUnitButton(Data(toys.Except(before).Single()))!);
        host.World.Input.Press(Input.Mouse, card);
        host.World.Input.Move(Input.Mouse, card - new Vector2(0, 60));
        host.Run();
        // The full team changes as soon as the toy is in hand, not only when it is dropped.
        // Without this check the comparison at the end could pass although nothing had been picked
        // up.
        Assert.NotEqual(before, Names(Places));
        host.Drag(card, new(200, 1000));
        Assert.Equal(before, Names(Places));
    }

    [Fact]
    public void ABattleThatCannotBePaidChangesNothing()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.ENERGY, 0, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);
        host.Tap("TEAM_START");
        host.Until(() => host.Shows(TextProvider.GetText("NOT_ENOUGH_RESOURCE_ENERGY")), "the player is told", 60);
        // The player is still in the menus and no member has counted a battle, so the refusal came
        // before anything was booked.
        Assert.Equal((SceneType.MENU, 0), (Scenes.CurrentSceneType, Members.Sum(unit => unit!.battleCount)));
    }

    /// <summary>The page sends him to the shop and to the music box itself.</summary>
    [Fact]
    public void WhoComesBackFindsHisToysAsTheyAreNow()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[1];
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(battle, null) { restriction = new() { classes = Data("tin-soldier").classMask } });
        Settle();
        // A toy that shares no class with the allowed mask, so the page has to lock it.
        var refused = Toy(toys.First(toy => (Data(toy).classMask & Data("tin-soldier").classMask) == 0));
        Assert.True(refused.Locked);
        MenuLoader.BasicMenuOpen(ScreenType.LINKED_LVL);
        Settle();
        // The lock sits on the player's own toy and not on the page. It has to be lifted when the
        // page is left, or other screens would see the toy as locked too.
        Assert.False(refused.Locked);

        // A toy of the allowed class, gained while the page is covered. The page must offer a card
        // for it on return, although it was built before the player had it.
        var friend = Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current.GetPlayableUnitDataList().Values.First(toy => !toy.hideInUnitList && !Player.GetUnitManager().HasUnit(toy.internalId) && toy.classMask == Data("tin-soldier").classMask));
        friend.UpdateStats(3, 60, 0, [], 0);
        Toy("tin-soldier").UpdateStats(3, 50, 0, [], 0);
        host.Press(Key.Back);
        Settle();
        Assert.True(refused.Locked);
        // The level is that of tin-soldier as raised a moment ago. The friend has 60 but has not
        // joined yet, so 60 must not show.
        Assert.True(host.Shows(TextProvider.GetText("TEAM_LEVEL", "50")));
        Assert.NotNull(Page.GetUnitButton(friend.unitData!));
        host.Tap("TEAM_ROOM");
        Assert.Contains(friend, Members);
        Assert.DoesNotContain(refused, Members);
    }

    /// <summary>Nobody wins cups while he guards.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void AGuardIsOnlyHelpedByWhatHelpsHimToGuard(bool givesCups, bool isBoosted)
    {
        var arena = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        // The same blessing is tried once with the arena's score item and once with GOLD. Only the
        // second is of use to a guard, so the first must neither mark the toy as boosted nor add
        // an entry to shown.
        var item = givesCups ? arena.scoreItem! : GameDataManager.Current.GetCurrencyItemData(CurrencyEnum.GOLD)!;
        arena.blessings.Add(new() { targetType = BlessingData.TargetType.SpecificUnit, targetUnit = Data("tin-soldier").unitNameReference, lootBoosts = [new() { itemData = item, multiplier = 0.2f }] });
        var guard = new DefenseEditTeam.NavigationData(arena).boostConfig!;
        var shown = new Dictionary<string, BoostData>();
        guard.GetStartingBoost(Data("tin-soldier"), shown, 1);
        Assert.Equal((isBoosted, isBoosted ? 1 : 0), (guard.IsUnitBoosted(Data("tin-soldier"), 1), shown.Count));
    }

    /// <summary>Each event is played for something of its own.</summary>
    [Theory]
    [InlineData(typeof(SeasonalEventData), typeof(EventEnergyComponent))]
    [InlineData(typeof(PvpEventData), typeof(EventEnergyComponent))]
    [InlineData(typeof(MiningEventData), typeof(EventItemComponent))]
    [InlineData(null, typeof(CurrencyComponent))]
    public void TheTeamPageCountsWhatTheBattleTakes(Type? kind, Type counter)
    {
        // Types are compared exactly. A null kind matches no record, so played stays null and an
        // ordinary battle is taken below.
        var played = GameDataManager.Current!.GetRegistryEventData().Records.FirstOrDefault(data => data.GetType() == kind);
        var battle = played switch
        {
            SeasonalEventData fair => fair.difficulties[0].region.GetBattleDatas()[0]!,
            PvpEventData arena => arena.Region.GetBattleDatas()[0]!,
            MiningEventData mine => mine.regionData.GetBattleDatas()[0]!,
            _ => GameDataManager.Current!.GetBattleDataList()[1],
        };
        var paid = battle.costs[0].item;
        if (played is not null)
        {
            ScheduleManager.GetInstance()!.EndUpdateSchedule();
            // An event needs two entries: one under its scheduler id and one for its play under
            // its internal id. Both began one tick ago and last a day, so the event is open now
            // whatever the real calendar says.
            ScheduleManager.GetInstance()!.UpdateScheduledEventList(
            [
                new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = played.schedulerId }, startTimeTicks = TickSpan.Now - 1, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay },
                new() { id = 2, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = played.internalId }, startTimeTicks = TickSpan.Now - 1, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay },
            ]);
            Player.GetEventHistoryManager().StartEvent(played, (_, isError) => Assert.False(isError));
        }
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(battle, played));
        Settle();
        var counters = Header.GetInstance()!.Object.All<ResourceComponent>().Where(shown => shown.Object.IsActiveInTree).ToList();
        // Exactly one counter may be visible, and it must show the item that the battle really
        // takes, with the right kind of component.
        Assert.Equal((counter, paid.iconRef!.id), (Assert.Single(counters).GetType(), counters[0].Icon!.id));
        Assert.Equal(CostButton.State.CAN_BUY, Page.validate.CurrentState);
    }

    /// <summary>A lost battle pays for the waves it reached: without a price for the next try that would never end.</summary>
    [Fact]
    public void AnotherTryCostsWhatItSays()
    {
        var battle = GameDataManager.Current!.GetBattleDataList()[1];
        var price = battle.costs.Single().quantity;
        // Copied now, because Members reads the team page, which is gone once the battle has
        // begun.
        var members = Members.ToList();
        // Enough for exactly two tries: the first leaves one price, the second leaves 0, and a
        // third has to be refused.
        Keys = 2 * price;
        host.Tap("TEAM_START");
        GiveUp();
        Assert.Equal((price, 1), (Keys, members.Max(unit => unit!.battleCount)));
        host.Tap("BATTLE_AGAIN");
        host.Until(() => !BattleRunner.instance!.IsEndRegistered(), "the next try", 1200);
        Assert.Equal((0, 2), (Keys, members.Max(unit => unit!.battleCount)));

        // The battle goes on, and after its end the player stays where he is.
        BattleRunner.instance!.RetryBattle();
        Refused();
        Assert.False(BattleRunner.instance.IsEndRegistered());
        GiveUp();
        var reports = ((LocalAnalytics)TrackingManager.Analytics).Counts;
        // The refused try must leave no trace in the reports either: two starts, two defeats and
        // two prices.
        Assert.Equal((2, 2, 2 * price), (reports["started 1_NORMAL"], reports["lost 1_NORMAL"], reports["taken ENERGY"]));
        BattleRunner.instance.StartBattle(() => { });
        Refused();
        Assert.Equal((SceneType.BATTLE, ScreenType.BATTLE_RESULT, 2), (Scenes.CurrentSceneType, MenuManager.GetInstance()!.ActivePopup!.Data!.screenType, members.Max(unit => unit!.battleCount)));

        void GiveUp()
        {
            // The runner does not exist while the battle loads, hence the null check. Giving up
            // waits until it is the player's turn and the fade is over.
            host.Until(() => BattleRunner.instance?.GetHumanController() is { IsWaitingForPlayer: true } && Scenes.fading.IsInStandBy(), "the player's turn", 3000);
            BattleRunner.instance!.ForfeitBattle();
            host.Until(() => host.CanTap("BATTLE_LEAVE"), "the result", 600);
        }

        void Refused()
        {
            host.Until(() => host.Shows(TextProvider.GetText("ERROR_START_BATTLE_TEXT")), "the player is told", 60);
            host.RunSeconds(1);
            host.Tap("OK");
            host.RunSeconds(1);
        }
    }

    static long Keys
    {
        get => Player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY);
        set => Player.GetCurrencyManager().SetCurrency(CurrencyEnum.ENERGY, value, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);
    }

    /// <summary>Makes one toy stronger.</summary>
    sealed class Help(string toy) : IBoostConfig
    {
        public BattleModeEnum battleMode => BattleModeEnum.NORMAL;
        public bool IsUnitBoosted(UnitData unit, int teamId) => unit.AssetName == toy;

        /// <summary>
        /// Adds a bonus of 25 percent under the effect's name for the one toy and leaves the
        /// dictionary untouched for the others.
        /// </summary>
        public void GetStartingBoost(UnitData unitData, Dictionary<string, BoostData> boostDatas, int teamId)
        {
            if (IsUnitBoosted(unitData, teamId)) boostDatas["EFFECT_BONUS_HP"] = new() { value = 25, percent = true, valueType = BoostData.ValueType.ADD };
        }
    }

    [Fact]
    public void NoToyStandsBeforeTheLevelOfAnother()
    {
        // The lowest index among the level chips must exceed the highest among the figures, so no
        // figure is drawn over a chip, not even over that of another place. It is checked again
        // after a toy has left and after a tap on a card, as both may reorder the objects.
        void Check() => Assert.True(host.World.Scenes.All<TeamPlace>().Min(place => place.chip.Object.Index) > host.World.Scenes.All<EditTeamUnitViewer>().Max(toy => toy.Object.Index));
        Check();
        TapFigure(Names(Members)[0]);
        Settle();
        Check();
        TapCard("rag-witch");
        Check();
    }

    [Fact]
    public void ToysShowWhatMakesThemStronger()
    {
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[1], null) { boostConfig = new Help("tin-soldier") });
        Settle();
        // The text appears once, for the one toy that Help favours. It goes when this toy leaves
        // the team.
        Assert.Equal(1, host.Texts().Count(text => text == $"{TextProvider.GetText("EFFECT_BONUS_HP")} +25%"));
        TapFigure("tin-soldier");
        Assert.False(host.Shows($"{TextProvider.GetText("EFFECT_BONUS_HP")} +25%"));
    }

    /// <summary>Nobody has learned one yet.</summary>
    [Fact]
    public void ToysOfOneTradeShowWhatTheyShare()
    {
        const int Learned = 1000;
        var (master, friend) = (Data("tin-soldier"), Data("bear-medic"));
        friend.traitMask = master.traitMask;
        // The game's toys have nothing to share yet, so a real skill is borrowed as the third
        // passive one, and the level below is high enough for it to count as learned.
        master.skills.passiveSkills = [new(), new(), new() { skillList = [master.Actions[0].skillList[0]] }];
        Toy("tin-soldier").UpdateStats(1, Learned, 0, [], 0);
        var shared = $"{TextProvider.GetText("UNIT_DETAIL_SYNERGY_TEXT")} 1";
        // The medic starts in the team, so this tap takes her out and nobody is left to share
        // with. The next one brings her back, and both toys show the line.
        TapCard("bear-medic");
        Assert.Equal(0, Shown());
        TapCard("bear-medic");
        Assert.Equal(2, Shown());
        host.Tap(host.World.Scenes.All<EditTeamBoostUnit>().First());
        Settle();
        Assert.True(host.Shows(TextProvider.GetText(master.Actions[0].skillList[0]!.GetNameLoca())));

        int Shown() => host.Texts().Count(text => text == shared);
    }

    [Fact]
    public void OnlyTheRarestOfBlessingsThatDoNotAddUpMakesATeamStronger()
    {
        BlessingData Blessing(int id, float power, BlessingRarity rarity) => new() { internalId = id, blessingId = 7, isStackable = false, powerValue = power, rarity = rarity };
        MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[1], null)
        {
            blessings = [[Blessing(1, 10, BlessingRarity.Rare), Blessing(2, 20, BlessingRarity.Epic)]],
        });
        Settle();
        // Only the Epic blessing counts: 1000 plus 20 percent is 1200. The Rare one alone would
        // give 1100, and both added up 1300.
        Assert.Equal(1200, Page.ComputePowerWithBlessing(1000, 0));
    }
}
