/*
 * Checks the season page and the passes sold on it: levels reached by stamps, a free and a paid
 * track, offers, and the change from one season to the next. Stamps come in through the game's own
 * loot path, and claims are checked against the missions manager, which keeps them by list id.
 * Much depends on time, so tests skip the world's clock to a point measured from the end of the
 * running season and then let the host run until page and schedule have caught up. Purchases are
 * made with a balance set to exactly the price.
 */
namespace TinAndThread.Tests;

public sealed class SeasonPassTests : AtHome
{
    /// <summary>
    /// The first three are keys of mission lists, the last two are ids of items.
    /// </summary>
    const int Season = 5, Errands = 24, ArenaPass = 32, Stamps = 36, Album = 42;

    public SeasonPassTests()
    {
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
    }

    static MissionsStatusManager Missions => Player.GetMissionsStatusManager();

    static void GetStamps(int count) => Get(Stamps, count);

    /// <summary>
    /// Builds a reward and hands it to TakeLoots, instead of writing to the inventory as the
    /// mission tests do.
    /// </summary>
    static void Get(int item, int count)
    {
        var response = new BaseLootResponse();
        OfflineHelper.GenerateAndHandleReward(response, ReceivableSourceEnum.MISSION, GameDataManager.Current!.GetItemData(item)!, count);
        Player.TakeLoots(response, null, false);
    }

    /// <summary>
    /// Goes by way of the missions page, so that Back from the season leads to a page with the
    /// MOTH_SEASON button. ComeBackAndCollect needs that.
    /// </summary>
    void Open()
    {
        MenuLoader.BasicMenuOpen(ScreenType.MISSIONS);
        host.Until(() => host.CanTap("MOTH_SEASON"), "the way to the season", 300);
        Settle();
        host.Tap("MOTH_SEASON");
        host.Until(() => Scenes.GetCurrentMenu<MenuSeasonPass>() is not null, "the season", 300);
        Settle();
        host.RunSeconds(1);
    }

    [Fact]
    public void EveryLevelPaysOnceAndThePassPaysAgain()
    {
        // 230 stamps reach two levels. The free track pays an hour of gold for each, and the pass
        // later opens the same two levels once more.
        GetStamps(230);
        Player.GetIdleManager().AddTower(1);
        Open();
        var (gold, keys) = (Held(CurrencyEnum.GOLD), Held(CurrencyEnum.ENERGY));
        host.Tap("COLLECT");
        host.RunSeconds(2);
        Assert.Equal((gold + 2 * AnHour, 0), (Held(CurrencyEnum.GOLD), Missions.GetNumberOfClaimableMissions(Season)));

        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 300, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        host.Tap("PASS_UNLOCK");
        host.RunSeconds(1);
        host.Tap("300");
        host.RunSeconds(1);
        host.Tap("GREAT");
        host.RunSeconds(1);
        // The price is gone, and the two levels already reached are at once claimable on the paid
        // track, with no new stamps.
        Assert.Equal((0, 2), (Held(CurrencyEnum.HARD), Missions.GetNumberOfClaimableMissions(Season)));
        Assert.False(host.CanTap("PASS_UNLOCK"));
        host.Tap("COLLECT");
        host.RunSeconds(2);
        Assert.Equal((keys + 30, 0), (Held(CurrencyEnum.ENERGY), Missions.GetNumberOfClaimableMissions(Season)));
        host.Until(() => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        Assert.Contains(Player.GetUnitManager().GetUnitList(), unit => unit.unitData!.AssetName == "bramble");
    }

    [Fact]
    public void ADoubleClickOnALockedRewardBuysNothing()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 300, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Open();
        host.Tap("PASS_UNLOCK");
        // Comes right after the popup was opened, as the second half of a double click would. It
        // must not buy; the same tap a second later does.
        host.Tap("300");
        host.RunSeconds(1);
        Assert.Equal(300, Held(CurrencyEnum.HARD));
        host.Tap("300");
        host.RunSeconds(1);
        Assert.Equal(0, Held(CurrencyEnum.HARD));
    }

    /// <summary>The way to a toy that only the album gives leads to the album's offer. Its track may be the longer one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoHasTheAlbumIsNotOfferedItAgain(bool hasAlbum)
    {
        if (hasAlbum) Get(Album, 1);
        // Makes the second track longer than the first, so the page has to cope with tracks of
        // unequal length.
        GameDataManager.Current!.GetMissionListDataList()[Season].missions[1].steps.Add(new() { id = 599, goal = 9999 });
        MenuLoader.GetInstance()!.OpenMenu(new MenuSeasonPass.NavigationData(GameDataManager.Current!.GetMissionListDataList()[Season], openPremiumRewards: true));
        host.Until(() => Scenes.GetCurrentMenu<MenuSeasonPass>() is not null, "the season", 300);
        Settle();
        host.RunSeconds(1);
        // The data asks for the premium rewards in both cases, but the purchase popup may come up
        // only for a player without the album.
        Assert.Equal(!hasAlbum, MenuManager.GetInstance()!.ActivePopup is PassPurchasePopup);
    }

    /// <summary>The pages are built anew after a battle, and then nobody has asked for the offer.</summary>
    [Theory, InlineData(Season), InlineData(Errands)]
    public void WhoHasDeclinedAnOfferIsLeftAlone(int list)
    {
        MenuLoader.GetInstance()!.OpenMenu(MenuMissions.WithOffer(new(-1, list)));
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is not null, "the offer", 300);
        Settle();
        host.Press(Key.Back);
        host.RunSeconds(1);
        // Builds the menu scene again from the same navigation path, which still contains the
        // entry that asked for the offer. The declined popup must not return with it.
        Scenes.StartRoutine(Scenes.ReconstructScene(SceneType.MENU, keeploadingScreen: false));
        host.RunSeconds(1);
        Settle();
        host.RunSeconds(1);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
    }

    /// <summary>An offer of the shop may lead to the season, too, and the player comes back to the page that he left.</summary>
    [Fact]
    public void WhatWasCollectedOnAnotherPageWaitsNoMore()
    {
        GetStamps(230);
        Open();
        Assert.True(host.CanTap("COLLECT"));
        // Opens the season a second time on top of the first, so the claims are made on one page
        // while the other still remembers two open rewards.
        MenuLoader.GetInstance()!.OpenMenu(MenuMissions.WithOffer(new(-1, Season)));
        host.RunSeconds(1);
        Settle();
        host.Press(Key.Back);
        host.RunSeconds(1);
        host.Tap("COLLECT");
        host.RunSeconds(2);
        // Brings the total to 340 stamps, enough for one more level. After Back, the first page
        // must offer that one reward and not three.
        GetStamps(110);
        Assert.Equal(1, Missions.GetNumberOfClaimableMissions(Season));
        host.Press(Key.Back);
        host.RunSeconds(1);
        Settle();
        Assert.Equal(1, host.World.Scenes.All<PassReward>().Count(static reward => reward.CanCollect));
    }

    [Fact]
    public void NobodyPaysForTheLastHour()
    {
        var left = Missions.GetMissionListStatus(Season)!.getMillisecondsBeforeEnd();
        // Leaves half an hour of the season, in which the pass is no longer for sale.
        host.World.Clock.Skip(TimeSpan.FromMilliseconds(left) - TimeSpan.FromMinutes(30));
        host.RunSeconds(1);
        Open();
        Assert.False(host.CanTap("PASS_UNLOCK"));
    }

    [Fact]
    public void ANewSeasonReplacesTheOldOneOnTheOpenPage()
    {
        GetStamps(230);
        Open();
        Assert.True(host.CanTap("COLLECT"));
        var left = TimeSpan.FromMilliseconds(Missions.GetMissionListStatus(Season)!.getMillisecondsBeforeEnd());
        // The change is approached in two steps: first to 30 minutes before the end, where the
        // sale is closed, then 31 minutes on, which is one minute into the new season.
        host.World.Clock.Skip(left - TimeSpan.FromMinutes(30));
        host.RunSeconds(2);
        Assert.False(host.CanTap("PASS_UNLOCK"));
        host.World.Clock.Skip(TimeSpan.FromMinutes(31));
        // The schedule looks up a moment after the page.
        ScheduleManager.GetInstance()!.IsEnabled = false;
        host.RunSeconds(2);
        ScheduleManager.GetInstance()!.IsEnabled = true;
        host.RunSeconds(3);
        // The two uncollected levels went with the old season, and the pass is for sale again.
        Assert.False(host.CanTap("COLLECT"));
        Assert.True(host.CanTap("PASS_UNLOCK"));
        ComeBackAndCollect();
        Assert.Equal(0, Missions.GetNumberOfClaimableMissions(Season));
    }

    [Fact]
    public void AnAlbumThatIsOverWaitsUntilItsOwnerHasSeenWhatHeGot()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 300, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        MenuLoader.GetInstance()!.OpenMenu(new MenuSeasonPass.NavigationData(GameDataManager.Current!.GetMissionListDataList()[ArenaPass], screen: ScreenType.PVP_EVENTPASS));
        host.Tap("PASS_UNLOCK");
        host.RunSeconds(1);
        host.Tap("100");
        host.RunSeconds(1);
        // The pass runs out while the popup showing the purchase is still open. That popup has to
        // wait for its GREAT; only then does the page give way to the home screen.
        host.World.Clock.Skip(TimeSpan.FromMilliseconds(Missions.GetMissionListStatus(ArenaPass)!.getMillisecondsBeforeEnd()) + TimeSpan.FromMinutes(1));
        host.RunSeconds(3);
        host.Tap("GREAT");
        host.RunSeconds(3);
        Settle();
        Assert.Equal((ScreenType.HOME, true), (Scenes.CurrentNavigationData!.screenType, MenuManager.GetInstance()!.CurrentMenu is Homepage));
    }

    /// <summary>
    /// Earns 110 stamps, leaves the season page and enters it again, so the reward is collected on
    /// a freshly opened page. It expects that page to be open, with the missions page behind it.
    /// </summary>
    void ComeBackAndCollect()
    {
        GetStamps(110);
        host.Tap(host.World.Scenes.All<BackButtonComponent>().Single());
        Settle();
        host.Tap("MOTH_SEASON");
        Settle();
        host.Tap("COLLECT");
        host.RunSeconds(2);
    }

    [Fact]
    public void AShorterSeasonLeavesNoLevelsBehindAndMayShowItsGiftsInAPopup()
    {
        const int levels = 12;
        Open();
        var season = GameDataManager.Current!.GetMissionListDataList()[Season];
        // Keeps the first 12 steps of each track: of 20 steps, for example, it removes 8 from
        // index 12 on. A track with fewer than 12 would throw.
        foreach (var track in season.missions) track.steps.RemoveRange(levels, track.steps.Count - levels);
        // Makes the rewards of this list appear in a result popup, which is checked after the
        // collection.
        season.resultType = MissionListData.ResultType.SCREEN;
        host.World.Clock.Skip(TimeSpan.FromMilliseconds(Missions.GetMissionListStatus(Season)!.getMillisecondsBeforeEnd()) + TimeSpan.FromMinutes(1));
        host.RunSeconds(3);
        // The page was built for the longer season. Its surplus steps may still exist, but none of
        // them may be active.
        Assert.Equal(levels, host.World.Scenes.All<PassStep>().Count(static step => step.Object.IsActive));
        ComeBackAndCollect();
        Assert.IsType<PopupResultRewards>(MenuManager.GetInstance()!.ActivePopup);
        host.Tap("GREAT");
        host.RunSeconds(1);
        Assert.True(host.CanTap("PASS_UNLOCK"));
        Assert.Equal(0, Missions.GetNumberOfClaimableMissions(Season));
    }
}
