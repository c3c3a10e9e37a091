/*
 * Follows missions from the deed that counts, through collecting, to the chests that stamps open.
 * Tests bring about progress directly, by settling battles or adding stamps to the inventory, then
 * open the missions page and tap as a player would. Open and Reach wait until the wanted menu is
 * current and settled before anything is tapped. Many tests interrupt a running animation on
 * purpose, by leaving, switching lists or tapping on, and check that rewards and pages still come
 * out right. The last two look mostly at the counting itself, without much of the page.
 */
namespace TinAndThread.Tests;

/// <summary>From what the player does to what it brings, by taps.</summary>
public sealed class MissionMenuTests : AtHome
{
    /// <summary>
    /// Keys into the mission list data. Missions 101 and 102 belong to the first list, 401 and 402
    /// to the second.
    /// </summary>
    const int Tonight = 1, FirstSteps = 4;

    readonly PlayableUnitConfig toy;

    /// <summary>
    /// xUnit builds a new instance for each test, so each one starts its schedule and gets a toy of
    /// its own here.
    /// </summary>
    public MissionMenuTests()
    {
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        toy = Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[1]);
    }

    static MissionListData List(int id) => GameDataManager.Current!.GetMissionListDataList()[id];
    /// <summary>
    /// Counts the item that the chests of Tonight ask for, read from the inventory anew at each
    /// use.
    /// </summary>
    static long Stamps => Player.GetInventoryManager().GetQuantityOfItem(List(Tonight).chestData.chestItem);
    /// <summary>
    /// Adds stamps without claiming a mission, so a chest can be made ready while the missions stay
    /// untouched.
    /// </summary>
    static void GiveStamps(int count) =>
        Player.GetInventoryManager().UpdateItem(ItemType.MISSIONCHEST, List(Tonight).chestData.chestItem!.internalId, count, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);

    /// <summary>
    /// Looked up anew at each use. Rows[0] after a collection may therefore be another mission than
    /// Rows[0] before it.
    /// </summary>
    UIMission[] Rows => [.. host.World.Scenes.All<UIMission>()];

    /// <summary>
    /// Without an entry the page opens as it does by default. An entry made from a mission id and a
    /// list id leads to that mission, which then stands in the first row.
    /// </summary>
    void Open(NavigationLayerData? entry = null)
    {
        MenuLoader.GetInstance()!.OpenMenu(entry ?? new(SceneType.MENU, ScreenType.MISSIONS));
        Reach<MenuMissions>();
        host.RunSeconds(1);
    }

    void Reach<T>() where T : BaseMenu
    {
        host.Until(() => Scenes.GetCurrentMenu<T>() is not null, typeof(T).Name, 300);
        Settle();
    }

    /// <summary>
    /// Settles won battles without playing them. Three wins of battle 1 complete mission 101, which
    /// otherwise stands at 0/3.
    /// </summary>
    static void Win(int times, int battle = 1)
    {
        for (var i = 0; i < times; i++)
            BattleSettlement.Win(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[battle], [], 1, () => true, null), 3, [1], [1]);
    }

    void RaiseToy(int levels)
    {
        // Gold and nectar are set to a fixed amount to pay for the levels. A test that measures
        // gold has to read its starting balance after this call.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 5000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.NECTAR, 5000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // The list opens at a toy that waits to join, if there is one.
        UnitList.OpenUnitDetail(toy, toy.unitData!);
        Reach<UnitDetail>();
        for (var i = 0; i < levels; i++)
        {
            host.Tap("UNIT_LEVEL_UP");
            host.RunSeconds(1);
        }
    }

    [Fact]
    public void WhatWasDoneIsCollectedAndOpensAChestForGood()
    {
        Win(3);
        RaiseToy(levels: 5);
        Open();
        // Read only now, because RaiseToy has both set and spent gold.
        var (gold, reports) = (Held(CurrencyEnum.GOLD), new MoneyReports());
        host.Tap("COLLECT");
        host.RunSeconds(3);
        // One tap has collected both finished missions: 20 stamps each make 40, and an hour's
        // worth of gold has come along.
        Assert.Equal((40, gold + AnHour), (Stamps, Held(CurrencyEnum.GOLD)));

        var chest = host.World.Scenes.All<ChestButton>().First();
        Assert.Equal(ChestVisualState.Ready, chest.GetState());
        host.Tap(chest);
        host.RunSeconds(2);
        host.Tap("GREAT");
        // The chest adds two more hours of gold to the one from the missions, hence three in all.
        Assert.Equal((ChestVisualState.Opened, gold + 3 * AnHour), (chest.GetState(), Held(CurrencyEnum.GOLD)));
        // All money reported since the page opened must be a gain and be booked under the name of
        // the list.
        Assert.All(reports.Lines, static line => Assert.StartsWith("tonight_Transaction: +", line));
        Assert.Contains($"tonight_Transaction: +{AnHour} GOLD", reports.Lines);
        // Reads the saved account back, to prove that the claims have reached the save and not
        // just the running game. The chest is kept by its index, 0 for the first.
        var saved = AccountJson.Read(UserHelper.GetAccountLocalSave())!.player!.accountMissionsManager!.missions[Tonight];
        Assert.Equal([101, 102], saved.missionStatus.Keys.Order());
        Assert.Equal([0], saved.chestStatus.Keys);
    }

    [Fact]
    public void StampsOnTheirWayStayWithTheirList()
    {
        Win(3);
        Open();
        host.Tap("COLLECT");
        // Long enough for the stamps to take off and too short for them to arrive. Later than
        // that, the switch of lists would have nothing to clear away.
        host.RunSeconds(0.2f);
        Assert.NotEmpty(InFlight());
        host.Tap(Scenes.GetCurrentMenu<MenuMissions>()!.Object.All<MissionTab>().First(static tab => tab.MissionList.internalId != Tonight));
        Assert.Empty(InFlight());

        // A burst counts as in flight while its particle system still holds particles. The query
        // runs again at each call, so both checks see the current state.
        IEnumerable<UIParticleRect> InFlight() => host.World.Scenes.All<UIParticleRect>().Where(static burst => burst.System.Count > 0);
    }

    [Theory]
    [InlineData(1, "SCHEDULED_MISSION_NOT_STARTED")]
    [InlineData(-3, "SCHEDULED_MISSION_ENDED")]
    public void AListThatDoesNotRunIsToComeOrOver(int begins, string said)
    {
        var timer = MissionListTimer.Chip();
        // The timer belongs to no page of its own, so it is hung into the current menu for the
        // host to find its text.
        MenuManager.GetInstance()!.CurrentMenu!.Object.Add(timer.Object);
        // The span is always one hour long. With 1 it runs from one to two hours ahead and hasn't
        // begun; with -3 it ran from three to two hours ago and is over.
        timer.SetMissionList(List(Tonight), new() { eventId = 1, startTimeTick = TickSpan.Now + begins * TimeSpan.TicksPerHour, endTimeTick = TickSpan.Now + (begins + 1) * TimeSpan.TicksPerHour });
        Assert.True(host.Shows(TextProvider.GetText(said)));
    }

    [Fact]
    public void WhoLeavesWhileAChestOpensSeesFirstWhatWasInIt()
    {
        GiveStamps(100);
        Open();
        var marbles = Held(CurrencyEnum.HARD);
        host.Tap(host.World.Scenes.All<ChestButton>().First());
        // Back is pressed with no time in between, while the chest is still opening. The 25
        // marbles are already credited, and the way home is free only after the reward popup has
        // been confirmed.
        host.Press(Key.Back);
        Assert.Equal(marbles + 25, Held(CurrencyEnum.HARD));
        host.Tap("GREAT");
        Reach<Homepage>();
    }

    [Fact]
    public void WhoLeavesWhileAChestWithAToyOpensStillWelcomesHim()
    {
        Player.GetInventoryManager().UpdateItem(ItemType.MISSIONCHEST, List(FirstSteps).chestData.chestItem!.internalId, 120, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);
        // The first two chests are marked as claimed, so the third, at index 2, is the one left to
        // open.
        Player.GetMissionsStatusManager().SetChestClaimed(FirstSteps, [0, 1]);
        Open(new MenuMissions.NavigationData(new(401, FirstSteps)));
        host.Tap(host.World.Scenes.All<ChestButton>().ElementAt(2));
        host.Press(Key.Back);
        Reach<MenuNewUnit>();
        host.RunSeconds(2);
        // The new toy's page lies on top of the missions page, so the Back pressed during the
        // opening hasn't dropped the missions from the path.
        Assert.Equal("Menu_HOME/Menu_MISSIONS/Menu_NEW_UNIT/", Scenes.GetStringNavigation(false));
    }

    [Fact]
    public void AChestThatIsReadyCountsAsAGiftUntilItIsOpened()
    {
        var gifts = new MissionBadgeUpdater();
        Assert.Equal(0, gifts.ComputeValue());
        // 40 stamps make just the first chest ready: the count goes from 0 to 1, and back to 0
        // once that chest is opened.
        GiveStamps(40);
        Assert.Equal(1, gifts.ComputeValue());
        Open();
        var tab = host.World.Scenes.All<MissionTab>().First(tab => tab.MissionList == List(Tonight));
        Assert.True(IsMarked());
        host.Tap(host.World.Scenes.All<ChestButton>().First());
        host.Tap("GREAT");
        Assert.Equal((0, false), (gifts.ComputeValue(), IsMarked()));

        // The mark on the tab is shown by an active child of the badge, so the state is read from
        // there.
        bool IsMarked() => tab.badge.Object.Children.Any(part => part.IsActive);
    }

    /// <summary>The chest still opens, and the player is gone to another list or page.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLooksElsewhereWhileAChestOpensCanOpenTheNextOne(bool isOtherList)
    {
        GiveStamps(40);
        Open();
        host.Tap(Chest(0));
        if (isOtherList) host.Tap(Tab(hasChests: false));
        else
        {
            MenuLoader.GetInstance()!.OpenMenu(new UnitListMenuData());
            Reach<UnitList>();
            host.Press(Key.Back);
            Reach<MenuMissions>();
        }
        // The reward popup of the first chest comes up although the player has gone elsewhere, and
        // it has to be confirmed before the page can be used again.
        host.Tap("GREAT");
        GiveStamps(100);
        // Going to the list without chests and back brings both cases to the same place, whichever
        // way the player had left.
        host.Tap(Tab(hasChests: false));
        host.Tap(Tab(hasChests: true));
        host.RunSeconds(1);
        host.Tap(Chest(1));
        host.Tap("GREAT");
        Assert.Equal(ChestVisualState.Opened, Chest(1).GetState());

        ChestButton Chest(int index) => host.World.Scenes.All<ChestButton>().ElementAt(index);
        // The null test binds more tightly than the comparison, so this reads as "has a chest
        // item" equals hasChests.
        MissionTab Tab(bool hasChests) => host.World.Scenes.All<MissionTab>().First(tab => tab.MissionList.chestData.chestItem is not null == hasChests);
    }

    [Fact]
    public void ANewNightBringsNewMissionsToTheOpenPage()
    {
        Win(3);
        Open();
        host.Tap("COLLECT");
        host.RunSeconds(2);
        Assert.Equal(20, Stamps);
        // A day later the list begins again: the 20 stamps are gone, and mission 101, collected a
        // moment ago, is first once more and stands at 0/3.
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal((0, 101), (Stamps, Rows[0].Id));
        Assert.Contains(host.Texts(), text => text == "0/3");
    }

    [Fact]
    public void GoLeadsToWhereItCanBeDone()
    {
        Open(new MenuMissions.NavigationData(new(102, Tonight)));
        Assert.Equal(102, Rows[0].Id);
        host.Tap(Rows[0].button);
        Reach<UnitList>();
        host.Press(Key.Back);
        Reach<MenuMissions>();
        host.RunSeconds(1);
        // This way is taken by calling MissionWay directly with the mission; the other two go
        // through the button of their row.
        MissionWay.Go(Rows.First(row => row.Mission!.goType == MissionGoScreenType.SHOP).Mission!);
        Reach<MenuShop>();
        host.Press(Key.Back);
        Reach<MenuMissions>();
        host.RunSeconds(1);
        host.Tap(Rows.First(row => row.Mission!.stepType == MissionObjectiveType.COLLECT_NOT_EMPTY_IDLE_LOOT).button);
        Reach<Homepage>();
    }

    /// <summary>A finger that goes on collecting doesn't mean the mission that came under it, however long it taps. Once it has been elsewhere it does.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void OnlyAMissionThatSlidUnderTheFingerWaits(bool choosesOtherList)
    {
        Win(3);
        Open();
        // The same button is kept for all later taps, so the finger stays at one place while the
        // missions change beneath it.
        var place = Rows[0].button;
        host.Tap(place);
        for (var i = 0; i < 4; i++)
        {
            // The taps come 1.2 seconds apart, four times over, so a block that merely ran out
            // after a short while would let one through and lead off the page.
            host.RunSeconds(1.2f);
            Assert.Equal(UIMissionBase.State.GO, Rows[0].MissionState);
            host.Tap(place);
        }
        host.RunSeconds(1);
        Assert.NotNull(Scenes.GetCurrentMenu<MenuMissions>());

        // Two ways of having been elsewhere: a tap on another tab, or a pointer that only moves
        // away.
        if (choosesOtherList) host.Tap(host.World.Scenes.All<MissionTab>().First(static tab => tab.MissionList.internalId != Tonight));
        else host.World.Input.Move(Input.Mouse, default);
        host.RunSeconds(0.5f);
        host.Tap(Rows.First(static row => row.MissionState == UIMissionBase.State.GO).button);
        host.Until(() => Scenes.GetCurrentMenu<MenuMissions>() is null, "the mission leads away", 120);
    }

    [Fact]
    public void EverythingThatTheListsAskForCounts()
    {
        Player.GetIdleManager().AddTower(1);
        Player.SetIdleManager(Player.GetIdleManager());
        // Three hours let the tower gather loot, so that the collection below isn't an empty one.
        // The clock moves before the first values are taken, which leaves them out of the
        // comparison.
        host.World.Clock.Skip(TimeSpan.FromHours(3));
        host.Run(5);
        var before = Values();
        Win(1);
        IdleModeNetworkHelper.CollectRewards(_ => { });
        // The shards have to be there before the upgrade to the next star that uses them.
        Player.GetInventoryManager().SetShardQuantityForUnit(toy.unitData!.internalId, 100, ReceivableSourceEnum.GIFT);
        UnitNetworkHelper.UpgradeUnit(new UnitUpgradeRequest(toy.unitData.internalId, toy.star + 1), _ => { });
        toy.UpdateLevel(2);
        Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList()[13]);
        Player.SetLevel(Player.GetLevel() + 1);
        foreach (var chest in new[] { 1, 4 }) Buy(chest);
        RaiseToy(levels: 1);
        MinigameNetworkHelper.Complete(new MinigameEndRequest { minigameId = 1 }, null);
        var gathered = new EndBattleResponse();
        // Looks up which items the missions of type TOTAL_ITEM ask for, by their first parameter,
        // and gives 20 of each that is an event item. A list added later with a new item of that
        // kind is covered without a change here.
        foreach (var item in GameDataManager.Current.GetMissionListDataList().Values.SelectMany(list => list.missions).Where(mission => mission is { stepType: MissionObjectiveType.TOTAL_ITEM }).Select(mission => mission.stepParams[0]).Distinct())
            if (GameDataManager.Current.GetItemData(item) is EventItemData score) OfflineHelper.GenerateAndHandleReward(gathered, ReceivableSourceEnum.BATTLE, score, 20);
        Player.TakeLoots(gathered, null, false);
        foreach (var battle in new[] { 5, 9, 18, 27, 36, 45, 54 }) Win(1, battle);
        Open();
        Rows[0].Collect();
        host.RunSeconds(1);
        // Each value must have grown, not just stayed. The names of those that didn't are what a
        // failure prints.
        Assert.Empty(Values().Where(now => now.Value <= before[now.Key]).Select(now => now.Key));

        // The index is part of the name because a list may hold two missions of one type, and
        // ToDictionary throws on equal keys.
        static Dictionary<string, long> Values() => GameDataManager.Current!.GetMissionListDataList().Values.SelectMany(list => list.missions.Select((mission, i) =>
            (Name: $"{list.AssetName} {i} {mission.stepType}", Value: mission.CurrentValue(Player.GetMissionsStatusManager(), list.internalId)))).ToDictionary(entry => entry.Name, entry => entry.Value);

        static void Buy(int offer)
        {
            var shop = GameDataManager.Current!.GetShopDataList()[offer];
            ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = offer, listId = shop.FindSection(), scope = (int)ShopData.Scope.GACHA },
                _ => { });
        }
    }

    [Fact]
    public void AStepThatWaitsForAnotherComesAfterIt()
    {
        // Both battles are finished before anything is claimed. Mission 402 is therefore complete
        // from the start and held back only by 401.
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[5], 3, []);
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[9], 3, []);
        Assert.Equal([401], Claimable());
        Player.GetMissionsStatusManager().SetMissionsClaimed(FirstSteps, [401]);
        Assert.Equal([402], Claimable());
        // Once claimed, a step moves to the end of the list.
        Assert.Equal(401, UIMissionInfo.Of(List(FirstSteps), true, null)[^1].step.id);

        static IEnumerable<int> Claimable()
        {
            var ready = UIMissionInfo.Of(List(FirstSteps), true, null).Where(info => info is { claimed: false, Completed: true }).Select(info => info.step.id).ToArray();
            // The number that the manager reports must agree with the rows built for the page, as
            // the two are asked separately.
            Assert.Equal(ready.Length, Player.GetMissionsStatusManager().GetNumberOfClaimableMissions(FirstSteps));
            return ready;
        }
    }
}
