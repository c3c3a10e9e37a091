/*
 * Plays the story map through a headless host: which battle is chosen, what is locked, how news
 * such as a freed lord is told, and how dragging and resizing move the view. A test writes wins
 * into the battle history, opens the map from the home page and waits until the news is told
 * before it reads the chosen node. The order of the wins matters, because the map may open at the
 * battle that was won last. In these tests battles 1 to 9 belong to the first region, 10 to 18 to
 * the second, and so on.
 */
namespace TinAndThread.Tests;

public sealed class StoryMapTests : AtHome
{
    const int LongFight = 60 * 120;

    /// <summary>
    /// Runs before each case. The region intros are recorded as seen, and three toys are raised so
    /// that a battle on auto can be won.
    /// </summary>
    public StoryMapTests()
    {
        foreach (var region in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList) region.SaveIntroCinematic();
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(3)) Player.GetUnitManager().CreateUnitConfig(toy).UpdateStats(5, 40, 0, [], 0);
    }

    /// <summary>
    /// Looked up on each use, since leaving the map and coming back may bring another one. It fails
    /// while the story map isn't the current menu.
    /// </summary>
    static BaseMapUi Map => Scenes.GetCurrentMenu<MenuStory>()!.MapUI;
    static BattleData Battle(int id) => GameDataManager.Current!.GetBattleDataList()[id];

    /// <summary>
    /// For a visit on which the region announces itself and has to be entered with a tap. Where no
    /// such announcement is expected, the tests tap MAP and call AwaitMap.
    /// </summary>
    void OpenMap()
    {
        host.Tap("MAP");
        host.Tap("REGION_ENTER");
        host.RunSeconds(0.5f);
        AwaitMap();
    }

    /// <summary>
    /// Being ready for display is not enough: the map can be visible while its actions are still
    /// locked because it is telling news. Positions and the chosen node are settled only when the
    /// lock and the fading are over.
    /// </summary>
    void AwaitMap() => host.Until(() => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true, AreActionsLocked: false } && Scenes.fading.IsInStandBy(), "the map, with all news told");

    /// <summary>
    /// Wins from and to included, three stars each, in rising order, so that the last id is also
    /// the battle won last. Nothing is won when to is below from, as in Win(1, 0).
    /// </summary>
    void Win(int from, int to)
    {
        for (var id = from; id <= to; id++) Player.GetBattleHistoryManager().FinishBattle(Battle(id), 3, []);
    }

    /// <summary>The battle that the map offers, until its gifts are taken.</summary>
    void WinOnAuto()
    {
        host.Tap("BATTLE");
        host.Tap("TEAM_START");
        host.Tap("AUTO", LongFight);
        host.Until(() => host.CanTap("CONTINUE"), "the end of the battle");
        host.RunSeconds(5);
        host.Tap("CONTINUE");
    }

    [Fact]
    public void AWonBattleOpensTheNextOne()
    {
        OpenMap();
        host.Tap(Map.GetBattleNode(2)!);
        Assert.True(host.Shows(TextProvider.GetText("BATTLE_LOCKED", Battle(1).GetNameLoca())));
        // The tap on a closed battle gives a message and leaves the choice where it was.
        Assert.Equal(1, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);

        WinOnAuto();
        AwaitMap();
        Assert.Equal(2, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        Assert.Equal(UiBattleNodeState.COMPLETE, Map.GetBattleNode(1)!.view.State);
        Assert.True(host.Shows(Battle(2).GetNameLoca()));
    }

    /// <summary>It covers the foot of the view wherever the player looks, and passes before the land.</summary>
    [Fact]
    public void TheNearEdgePassesFasterThanTheLand()
    {
        Win(1, 20);
        OpenMap();
        // The x of the leftmost edge image, measured in the same space as the land so that the two
        // movements can be compared.
        float Edge() => Map.mapCamera.Land.Object.All<WideImage>().Where(static image => image.Picture!.Id.EndsWith("/edge")).Min(static image => image.Rect.WorldPosition.X);
        var view = Map.mapCamera;
        view.SnapTo(new(1400, 0));
        var (land, edge) = (view.Land.WorldPosition.X, Edge());
        view.SnapTo(new(1600, 0));
        // For every 100 that the land moves the edge moves 125.
        Assert.Equal(1.25f, (Edge() - edge) / (view.Land.WorldPosition.X - land), 2);
        view.SnapTo(default);
        host.Until(() => Edge() <= 0, "the edge of the first region");
    }

    [Fact]
    public void WhatLiesBesideTheWayOpensToo()
    {
        var regions = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;
        foreach (var region in regions) Win(region.GetBattleDatas()[0]!.internalId, region.EndBattleId);
        var beside = regions.SelectMany(static region => region.sideBattles).ToList();
        var history = Player.GetBattleHistoryManager();
        // A win alone isn't enough here: the region of a side battle is registered too before its
        // lock is asked.
        foreach (var battle in beside) history.RegisterRegion(battle.regionDataId);
        // Without this check the next one would pass on an empty list.
        Assert.NotEmpty(beside);
        Assert.Empty(beside.Where(battle => !history.IsUnlocked(battle)).Select(static battle => battle.AssetName));
    }

    [Fact]
    public void ALockThatAsksForAllStarsSaysSo()
    {
        // Two stars win battle 1 but don't satisfy this condition, so the message must be the one
        // that asks for all stars.
        Battle(2).unlockConditions[0].require3Stars = true;
        Player.GetBattleHistoryManager().FinishBattle(Battle(1), 2, []);
        host.Tap("MAP");
        AwaitMap();
        host.Tap(Map.GetBattleNode(2)!);
        Assert.True(host.Shows(TextProvider.GetText("BATTLE_LOCKED_PERFECT", Battle(1).GetNameLoca())));
        Assert.Equal(1, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
    }

    /// <summary>Though it has no other gifts left.</summary>
    [Fact]
    public void ABattleWhoseStarsOpenTheWayCanBeWonAgain()
    {
        Battle(2).unlockConditions[0].require3Stars = true;
        // Only gifts for a first win remain, and the win with one star below uses them up. What
        // keeps battle 1 playable is that battle 2 still needs its stars.
        Battle(1).loots.RemoveAll(static loot => !loot.IsFirstLootOnly);
        Player.GetBattleHistoryManager().FinishBattle(Battle(1), 1, []);
        Player.GetBattleHistoryManager().lastBeatenBattle = null;
        OpenMap();
        WinOnAuto();
        AwaitMap();
        Assert.Equal(2, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        host.Tap(Map.GetBattleNode(1)!);
        // Now battle 1 has neither gifts nor missing stars to offer, so it can be chosen but not
        // fought.
        Assert.False(host.CanTap("BATTLE"));
    }

    [Fact]
    public void ADoubleClickOnBattleShowsTheTeamAndPaysNothing()
    {
        OpenMap();
        var keys = Player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY);
        // The place is remembered before the first tap, because by the second one the button is
        // gone and the team screen lies there instead.
        var place = ScreenReader.Middle(host.Find("BATTLE")!);
        host.Tap(place);
        host.Run(15);
        host.Tap(place);
        host.RunSeconds(2);
        // The second tap must not start the fight, which would cost keys.
        Assert.Equal((true, keys), (Scenes.CurrentMenu is EditTeam, Player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY)));
    }

    [Fact]
    public void WhoIsInAHurryNeedNotWaitForTheNews()
    {
        OpenMap();
        host.Press(Key.Back);
        Win(1, 1);
        host.Tap("MAP");
        // Tapped without AwaitMap, while the map may still be telling that battle 2 is open. The
        // team must already be the one for battle 2.
        host.Tap("BATTLE");
        host.Until(() => host.CanTap("TEAM_START") && Scenes.fading.IsInStandBy(), "the team for the next battle");
        Assert.True(host.Shows(Battle(2).GetNameLoca()));
        host.Press(Key.Back);
        AwaitMap();
        Assert.Equal((2, UiBattleNodeState.ONGOING), (Map.GetSelectedBattleNode()!.GetBattleData()!.internalId, Map.GetBattleNode(2)!.view.State));
    }

    [Fact]
    public void WhoPreparesAnOldBattleOnTheWayToItsRegionComesBackToIt()
    {
        Win(1, 12);
        TutorialManager.GetInstance()!.SaveState("rug-meadows");
        OpenMap();
        Map.GoToNeighbour(-1);
        // Tapped while the view is still travelling back to the first region. The battle meant is
        // 9, the last one there.
        host.Tap("BATTLE");
        host.Until(() => host.CanTap("TEAM_START") && Scenes.fading.IsInStandBy(), "the team for the old battle");
        host.Press(Key.Back);
        AwaitMap();
        // ONGOING is the state of the chosen node, so battle 9 shows it although it was won long
        // ago.
        Assert.Equal((1, 9, UiBattleNodeState.ONGOING), (Map.CurrentRegionData!.internalId, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId, Map.GetBattleNode(9)!.view.State));
    }

    [Fact]
    public void WhoGoesOnWhileALordIsFreedFindsHimFree()
    {
        Win(1, 9);
        host.Tap("MAP");
        host.Until(() => host.Shows(TextProvider.GetText("REGION_FREED")), "the lamp");
        Assert.Equal(UiBattleNodeState.COMPLETE, Map.GetBattleNode(9)!.view.State);
        // Taken in the middle of the news, so the rest of the scene with the lamp is cut short.
        host.Tap("BATTLE");
        host.Tap("REGION_ENTER");
        host.Until(() => host.CanTap("TEAM_START") && Scenes.fading.IsInStandBy(), "the team for the next battle");
        host.Press(Key.Back);
        AwaitMap();
        host.Run(2);
        // The news counts as told although it was interrupted. The castle is lit and the message
        // doesn't come again.
        Assert.False(host.Shows(TextProvider.GetText("REGION_FREED")));
        Assert.Equal((10, true), (Map.GetSelectedBattleNode()!.GetBattleData()!.internalId, ((UiBattleNodeCastle)Map.GetBattleNode(9)!.view).Light.Object.IsActive));
    }

    /// <summary>The fight may begin elsewhere, and others may follow before the map is opened.</summary>
    [Theory]
    [InlineData(9, 10)]
    [InlineData(27, 1)]
    public void ALordIsSeenGoingFreeHoweverLateThePlayerComes(int lord, int foughtLater)
    {
        // The lord is won through BattleSettlement and the battles around him directly in the
        // history, so another battle is the last one fought when the map opens.
        Win(1, lord - 1);
        BattleSettlement.Win(new(Battle(lord), [], 1, static () => true, null), 3, [1], [1]);
        Win(foughtLater, foughtLater);
        // The story goes on after the farthest win: battle 11 in the first case and battle 28 in
        // the second.
        var next = Math.Max(lord, foughtLater) + 1;
        // Where he fought last the lord may be out of sight.
        if (foughtLater < lord) Look(foughtLater);
        host.Tap("MAP");
        host.Until(() => host.Shows(TextProvider.GetText("REGION_FREED")), "the lamp");
        host.Tap("REGION_ENTER");
        AwaitMap();
        Assert.Equal(next, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        host.Press(Key.Back);
        // A further visit must open at the next battle and not return to the lord.
        Look(next);

        // Opens the map, checks where it stands and goes home again. It taps no REGION_ENTER, so
        // it also fails if news or a region announcement holds the map up.
        void Look(int chosen)
        {
            host.Tap("MAP");
            AwaitMap();
            Assert.Equal(chosen, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
            host.Press(Key.Back);
        }
    }

    /// <summary>What is still to be seen elsewhere waits, and what is seen there doesn't lead him away.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void WhoChoosesARegionStaysThere(int chosen, bool isFreedThere)
    {
        Win(1, 26);
        BattleSettlement.Win(new(Battle(27), [], 1, static () => true, null), 3, [1], [1]);
        // Battle 1 becomes the last one won, so the map opens in the first region while the news
        // of lord 27 is still waiting in the third.
        Win(1, 1);
        foreach (var region in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList) TutorialManager.GetInstance()!.SaveState(region.AssetName);
        host.Tap("MAP");
        AwaitMap();
        host.Tap("MAP_WHOLE_HOUSE");
        host.Until(() => Scenes.CurrentMenu is WorldMapMenu && SceneFieldManager.IsAtRest, "the whole house");
        // The list counts from 0 and the regions from 1.
        PopupManager.OpenPopup(new WorldMapPopup.NavigationData(GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[chosen - 1]));
        host.Tap("WORLD_MAP_GO");
        // AwaitMap would be too late here, for it returns only after the news, and the next check
        // has to catch the news on the screen.
        host.Until(static () => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the map");
        host.RunSeconds(2);
        Assert.Equal(isFreedThere, host.Shows(TextProvider.GetText("REGION_FREED")));
        AwaitMap();
        // In regions 2 and 4 the waiting news must not pull the view to region 3, and in region 3
        // the freed lord must not send it on to region 4.
        Assert.Equal((chosen, chosen), (Map.CurrentRegionData!.internalId, Map.GetSelectedBattleNode()!.GetBattleData()!.regionDataId));
    }

    [Fact]
    public void TheLordOfARegionOpensTheNextOne()
    {
        Win(1, 8);
        OpenMap();
        // Battle 9 is still open, so the step into region 2 is refused and the message names the
        // lord who bars it.
        Map.GoToNeighbour(1);
        Assert.True(host.Shows(TextProvider.GetText("BATTLE_LOCKED", Battle(9).GetNameLoca())));
        host.Press(Key.Back);
        host.Until(() => host.CanTap("MAP"), "the home page");

        Win(9, 9);
        host.Tap("MAP");
        host.Tap("REGION_ENTER");
        Assert.Equal((2, 10), (Map.CurrentRegionData!.internalId, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId));
    }

    [Fact]
    public void NobodyDragsTheMapAwayWhileItTellsItsNews()
    {
        Win(1, 9);
        host.Tap("MAP");
        host.Until(static () => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true }, "the map");
        // Pulls at the map until the region can be entered, 200 times at most. If one of these
        // drags took hold, battle 10 would not be in view afterwards.
        for (var i = 0; i < 200 && !host.CanTap("REGION_ENTER"); i++) host.Drag(new(500, 300), new(1100, 300));
        host.Tap("REGION_ENTER");
        AwaitMap();
        Assert.InRange(ScreenReader.Middle(Map.GetBattleNode(10)!).X, 0, 1400);
        // The same drag once the news is over. It must move the map now, which shows that the
        // earlier ones failed because of the lock and not because of how they were made.
        host.Drag(new(500, 300), new(1100, 300));
        Assert.NotInRange(ScreenReader.Middle(Map.GetBattleNode(10)!).X, 0, 1000);
    }

    /// <summary>Who joins after the lord has a page of his own, and the map waits behind it.</summary>
    [Fact]
    public void ANewToyDoesNotKeepThePlayerFromTheNextRegion()
    {
        // Nobody speaks up before the first steps are done.
        FtueManager.GetInstance()!.isComplete = true;
        // Lessons are marked as seen so that they don't cut in, now that the first steps count as
        // done.
        foreach (var lesson in GameDataManager.Current!.TutorialSequenceListData.GetSequences()) TutorialManager.GetInstance()!.SaveState(lesson.sequenceName);
        Win(1, 8);
        // The lord is a harder fight than the first battle, so the team is raised above what the
        // constructor gave it.
        foreach (var toy in Player.GetUnitManager().GetUnitList()) toy.UpdateStats(5, 60, 0, [], 0);
        OpenMap();
        WinOnAuto();
        host.Until(() =>
        {
            // The condition also acts: on each check it skips a dialogue line or accepts the new
            // toy's page, until the announcement of the next region lies open.
            if (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.CurrentLine is not null) host.Tap("SKIP");
            else if (host.CanTap("GREAT")) host.Tap("GREAT");
            return host.CanTap("REGION_ENTER");
        }, "the next region", 60 * 120);
        Assert.True(Player.GetUnitManager().HasUnit(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => toy.AssetName == "crane-archer").internalId));
        Assert.Equal((10, UiBattleNodeState.ONGOING), (Map.GetSelectedBattleNode()!.GetBattleData()!.internalId, Map.GetBattleNode(10)!.view.State));
    }

    [Fact]
    public void WhoFightsAnOldBattleAgainComesBackToIt()
    {
        Win(1, 10);
        // An old battle won again becomes the last one won, and the next visit opens there.
        Win(3, 3);
        host.Tap("MAP");
        AwaitMap();
        Assert.Equal(3, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        host.Press(Key.Back);
        host.Tap("MAP");
        host.Tap("REGION_ENTER");
        // The return to the old battle holds for one visit. The second one goes to battle 11,
        // after the farthest win.
        Assert.Equal(11, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
    }

    /// <summary>However far he has come since.</summary>
    [Theory, InlineData(7), InlineData(12)]
    public void WhatWasWonBesideTheWayLeadsBackToTheStory(int won)
    {
        Win(1, won);
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList().Values.Single(static battle => battle.AssetName == "rug-dig"), 3, []);
        // The lesson for a first visit to the side battle is marked as seen, so that it doesn't
        // hold up the map.
        TutorialManager.GetInstance()!.SaveState("first-visit-star-dust-dig");
        host.Tap("MAP");
        AwaitMap();
        // The side battle was won last, yet the map goes to the story: battle 8 after 7 wins, and
        // battle 13 after 12, which already lies in the second region.
        Assert.Equal(won + 1, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        Assert.True(host.Shows(Battle(won + 1).GetNameLoca()));
    }

    [Theory]
    [InlineData("rug-3")]
    [InlineData("rug-dig")]
    public void WhoGivesUpComesBackToTheBattleThatHeChose(string name)
    {
        Win(1, 12);
        Player.GetBattleHistoryManager().lastBeatenBattle = null;
        foreach (var known in new[] { "rug-meadows", "first-visit-star-dust-dig" }) TutorialManager.GetInstance()!.SaveState(known);
        // Opened for region 1 directly, because after 12 wins the map would go to the second
        // region by itself.
        MenuLoader.GetInstance()!.OpenMenu(new MenuMapLayerData(1, ScreenType.STORY_MAP));
        AwaitMap();
        var battle = GameDataManager.Current!.GetBattleDataList().Values.Single(battle => battle.AssetName == name);
        Map.SelectBattleNode(Map.GetBattleNode(battle.internalId)!);
        host.Tap("BATTLE");
        host.Tap("TEAM_START");
        // Waits for the player's own turn, so that Back reaches a battle that has really begun.
        host.Until(() => BattleRunner.instance?.GetHumanController() is { isMyTurn: true } && Scenes.fading.IsInStandBy(), "the battle");
        host.Press(Key.Back);
        host.Tap("GIVE_UP");
        // The first tap asks and the second confirms.
        host.Tap("GIVE_UP");
        host.Tap("BATTLE_LEAVE");
        AwaitMap();
        Assert.Equal(name, Map.GetSelectedBattleNode()!.GetBattleData()!.AssetName);
    }

    /// <summary>Such battles lie on the way, but no win opens them by itself: the stars may come from an old battle that is won better.</summary>
    [Fact]
    public void ABattleThatStarsOpenIsSeenOpening()
    {
        var starry = Battle(8);
        (starry.nodeType, starry.numUnlockStars, starry.unlockConditions) = (BattleNodeEnum.Type.SPOT_STAR, 15, []);
        // Four battles with three stars and one with a single star make 13, two short of the 15.
        for (var id = 1; id <= 5; id++) Player.GetBattleHistoryManager().FinishBattle(Battle(id), id == 3 ? 1 : 3, []);
        OpenMap();
        Assert.Equal(UiBattleNodeState.LOCKED, Map.GetBattleNode(8)!.view.State);
        host.Press(Key.Back);
        host.Until(() => host.CanTap("MAP"), "the home page");

        // Battle 3 rises from one star to three, which brings the total to exactly 15.
        Win(3, 3);
        host.Tap("MAP");
        host.Until(static () => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true } && Scenes.fading.IsInStandBy(), "the map");
        // The map is visible but locked while it shows battle 8 opening. Without news it would be
        // free by now, so this proves that something is being shown.
        Assert.True(Map.AreActionsLocked);
        AwaitMap();
        // Battle 3 stays chosen because it was won last. Battle 8 is open but not chosen, hence
        // UNLOCKED and not ONGOING.
        Assert.Equal((3, UiBattleNodeState.UNLOCKED), (Map.GetSelectedBattleNode()!.GetBattleData()!.internalId, Map.GetBattleNode(8)!.view.State));
    }

    [Fact]
    public void WhereTheBattlesBeginAgainEveryWinLeadsOn()
    {
        var mode = GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.NORMAL)!;
        mode.loopForInfiniteLevels = true;
        // Only the first region is left, and it may be used for the loop, so after battle 9 the
        // way has to begin again at battle 1.
        mode.regionListData!.regionList.RemoveRange(1, mode.regionListData.regionList.Count - 1);
        mode.regionListData.regionList[0].canBeUsedForEndGameLoop = true;
        Win(1, 9);
        OpenMap();
        Assert.Equal(1, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        host.Press(Key.Back);
        Win(1, 1);
        host.Tap("MAP");
        AwaitMap();
        // Battle 2 was already won in the first round, so this choice shows that the map follows
        // the new round and not the old wins.
        Assert.Equal(2, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void AWonBattleIsFoughtAgainOnlyWhereItsModeAllowsIt(bool isAllowed)
    {
        GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.NORMAL)!.canReplayBattle = isAllowed;
        Win(1, 3);
        OpenMap();
        // Battle 4 has not been won yet, so it can be fought whatever the mode allows.
        Assert.True(host.CanTap("BATTLE"));
        host.Tap(Map.GetBattleNode(2)!);
        host.Run(2);
        Assert.Equal(isAllowed, host.CanTap("BATTLE"));
    }

    [Fact]
    public void AWonBattleIsFoughtAgainWhereChanceMayBringSomething()
    {
        var gold = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.GOLD)!;
        // A nested group in place of the usual gifts: 7 gold that can still be won after the first
        // victory, which is reason enough to fight battle 2 again.
        Battle(2).loots = [new() { lootData = new NestedLootData { lootGroupData = new() { lootGroupDataPairs = [new() { lootGroupData = new NormalLootGroupData { itemData = gold, quantity = 7 } }] } } }];
        Win(1, 3);
        OpenMap();
        host.Tap(Map.GetBattleNode(2)!);
        host.Run(2);
        Assert.True(host.CanTap("BATTLE"));
        // The quantity of the gift is shown beside the won battle.
        Assert.True(host.Shows("7"));
    }

    /// <summary>As after a level of the hangar, which lies beside the way of an old region.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHasBeenHomeSinceAnOldFightFindsTheMapWhereHisWayGoesOn(bool hasWonAgain)
    {
        Win(1, 12);
        Player.GetBattleHistoryManager().lastBeatenBattle = null;
        // Battle 3 is either won again or merely fought, and neither may hold the map back later.
        if (hasWonAgain) Win(3, 3);
        else Player.GetBattleHistoryManager().lastFoughtBattle = Battle(3);
        // Loading the home scene is the step that counts. Without it the map would open at battle
        // 3, as in WhoFightsAnOldBattleAgainComesBackToIt.
        Scenes.OpenMenuScene();
        Settle();
        OpenMap();
        Assert.Equal(13, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
    }

    [Fact]
    public void AChapterLeadsToItsRegion()
    {
        Win(1, 10);
        OpenMap();
        MenuLoader.GetInstance()!.OpenMenu(new MenuChapterLayerData(Scenes.GetCurrentMenu<MenuStory>()!));
        host.Tap(TextProvider.GetText("RUG_MEADOWS"));
        AwaitMap();
        Assert.Equal(1, Map.CurrentRegionData!.internalId);
        // The list of chapters leaves no entry behind, so Back from the map leads home and not
        // through the list again.
        Assert.Equal("HOME STORY_MAP", string.Join(" ", Scenes.NavigationHistories.Select(entry => entry.screenType)));
    }

    [Fact]
    public void TheMapIsDraggedAndEndsAtItsEdges()
    {
        OpenMap();
        var node = ScreenReader.Middle(Map.GetBattleNode(1)!);
        host.Drag(new(900, 300), new(500, 300));
        // A drag of 400 to the left has to move the battle left by at least 300; it may go
        // farther, since the movement isn't held to the length of the drag.
        Assert.InRange(node.X - ScreenReader.Middle(Map.GetBattleNode(1)!).X, 300, 1000);
        // Far more than is needed to come back, so the map is pushed hard against its left edge.
        for (var i = 0; i < 6; i++) host.Drag(new(200, 300), new(1300, 300));
        host.RunSeconds(2);
        // Exactly the first position: the map rests at its edge and is neither past it nor short
        // of it.
        Assert.Equal(node, ScreenReader.Middle(Map.GetBattleNode(1)!));
    }

    [Fact]
    public void WhoResizesTheWindowWhileTheMapGoesSomewhereArrivesThere()
    {
        Win(1, 30);
        OpenMap();
        Map.GoToNeighbour(-1);
        host.RunSeconds(0.3f);
        // Makes sure that the resize falls into the movement and not after it.
        Assert.True(Map.mapCamera.IsAutoScrolling);
        host.World.Screen.Resize(1600, 1200);
        AwaitMap();
        var chosen = ScreenReader.Middle(Map.GetSelectedBattleNode()!);
        Assert.Equal(27, Map.GetSelectedBattleNode()!.GetBattleData()!.internalId);
        // Battle 27 is the last of region 3, the neighbour the view was heading for, and it must
        // be visible at the new size.
        Assert.InRange(chosen.X, 0, 1200);
    }

    /// <summary>In a wide window the ends of the map keep it from the middle.</summary>
    [Theory, InlineData(0), InlineData(53)]
    public void TheFirstAndTheLastBattleStayInViewWhenAWideWindowBecomesNarrow(int won)
    {
        // No win leaves battle 1 chosen, and 53 wins leave battle 54, so both ends of the map are
        // tried.
        Win(1, won);
        OpenMap();
        var before = Chosen();
        host.World.Screen.Resize(3840, 1080);
        host.Run(2);
        host.World.Screen.Resize(1920, 1080);
        host.Run(2);
        // Going wide and back must not shift the battle by more than one unit, although the wide
        // window has moved the view in between.
        Assert.Equal(before, Chosen(), 1f);

        static float Chosen() => ScreenReader.Middle(Map.GetSelectedBattleNode()!).X;
    }

    [Fact]
    public void TheWayLeadsThroughAllOpenRegionsWithoutAStop()
    {
        Win(1, 30);
        OpenMap();
        Assert.Equal(4, Map.CurrentRegionData!.internalId);
        var seen = new List<int>();
        Map.RegionChanged += region => seen.Add(region.internalId);
        // Each drag pulls the land 700 to the right. The limit of 40 keeps a map that sticks from
        // looping for ever.
        for (var i = 0; i < 40 && Map.CurrentRegionData.internalId > 1; i++) host.Drag(new(150, 300), new(850, 300));
        // Each region is reported once and in order; a stop at a border or a jump over a region
        // would show here.
        Assert.Equal([3, 2, 1], seen);
        // What is far away is let go after a while, or at once when memory runs low; what is near is there.
        Assert.NotNull(Map.GetBattleNode(10));
        host.World.ReportLowMemory();
        // Battle 28 belongs to region 4, three regions away from the view, and goes at once.
        Assert.Null(Map.GetBattleNode(28));
        host.RunSeconds(11);
        // Battle 19 lies in region 3, two regions away, and must be gone after eleven seconds at
        // the latest.
        Assert.Null(Map.GetBattleNode(19));
        Assert.NotNull(Map.GetBattleNode(1));

        // Whoever turns round finds his battle still chosen.
        for (var i = 0; i < 40 && Map.CurrentRegionData.internalId < 4; i++) host.Drag(new(850, 300), new(150, 300));
        host.RunSeconds(1);
        // Battle 31 follows the 30 wins. Its region was let go and built again in the meantime,
        // and still the node comes back as the chosen one.
        Assert.Equal(UiBattleNodeState.ONGOING, Map.GetBattleNode(31)!.view.State);
    }

    [Fact]
    public void DustLiesBeyondTheFirstClosedDoor()
    {
        OpenMap();
        // Far more than the first region is wide, so the view comes to rest at its right end.
        for (var i = 0; i < 12; i++) host.Drag(new(850, 300), new(150, 300));
        host.RunSeconds(2);
        var farthest = ScreenReader.Middle(Map.GetBattleNode(10)!);
        // Battle 10 is the first one behind the closed door. It can still be seen, and one more
        // drag must not bring it any nearer.
        Assert.InRange(farthest.X, 0, 900);
        host.Drag(new(850, 300), new(150, 300));
        host.RunSeconds(2);
        Assert.Equal(farthest, ScreenReader.Middle(Map.GetBattleNode(10)!));
    }

    [Fact]
    public void TheHouseShowsHowFarThePlayerIsAndLeadsToEachRoom()
    {
        Win(1, 20);
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        host.Tap("REGION_ENTER");
        MenuLoader.BasicMenuOpen(ScreenType.WORLD_MAP);
        host.Until(() => Scenes.GetCurrentMenu<WorldMapMenu>() is not null && Scenes.fading.IsInStandBy(), "the house");
        host.Tap(TextProvider.GetText("KITCHEN_DUNES"));
        // After 20 wins the room is closed, and the message names battle 27, the lord of the
        // region before it.
        Assert.True(host.Shows(TextProvider.GetText("BATTLE_LOCKED", Battle(27).GetNameLoca())));
        Assert.False(host.CanTap("WORLD_MAP_GO"));
        host.Press(Key.Back);
        host.Tap(TextProvider.GetText("RUG_MEADOWS"));
        host.Tap("WORLD_MAP_GO");
        AwaitMap();
        Assert.Equal(1, Map.CurrentRegionData!.internalId);
        // The house was opened on top of the map, yet neither it nor a second map remains in the
        // history, so Back leads home in one step.
        Assert.Equal("HOME STORY_MAP", string.Join(" ", Scenes.NavigationHistories.Select(entry => entry.screenType)));
    }
}
