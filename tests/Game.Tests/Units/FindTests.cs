/*
 * Tests the page that lists ways to get an item: battles, shop shelves, offers and events. A test
 * first shapes game data and battle history, then LookFor opens the page with its shortcuts and
 * battle ids and lets it settle. Way fetches the page's panel anew at each use, and
 * CanFightQuickly reads its quick button. Several tests then move the clock or the history and
 * expect the page to follow.
 */
namespace TinAndThread.Tests;

/// <summary>What a toy needs can be won from the page that names the ways to it.</summary>
public sealed class FindTests : AtHome
{
    static BattleHistoryManager History => Player.GetBattleHistoryManager();
    /// <summary>
    /// Single throws unless there is exactly one panel, so using Way also checks that no other way
    /// is listed.
    /// </summary>
    static ShortcutPanel Way => Scenes.GetCurrentMenu<FindShortcutMenu>()!.Object.All<ShortcutPanel>().Single();
    static bool CanFightQuickly => Way.instantFightButton.Object.IsActive;

    /// <summary>
    /// Tests that look for a battle's prize pass its icon along; those for shops and events leave
    /// it out.
    /// </summary>
    void LookFor(List<IShortcutData> ways, List<int> battles, PictureReference? icon = null)
    {
        MenuLoader.GetInstance()!.OpenMenu(new FindShortcutData(ScreenType.FIND_GEAR, "UNIT_FIND", icon, ways, battles));
        Settle();
    }

    /// <summary>The first of what it gives again and again.</summary>
    static PictureReference? PrizeOf(BattleData battle) => battle.GetLoots().First(static loot => !loot.IsFirstLootOnly).lootData.GetFeatureItem()!.GetIcon();

    [Fact]
    public void AWornOutMirrorOffersNoQuickFightUntilTheNextNight()
    {
        var mirror = GameDataManager.Current!.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas()[0]!;
        // Opens the mirror on all weekdays, so that the day skipped below can't close it and only
        // the used-up tries matter.
        GameDataManager.Current.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR)!.weekdays = [.. Enum.GetValues<DayOfWeek>()];
        // Two victories are needed: one to unlock the mirror and one in the mirror battle itself,
        // as a quick fight is expected only for a battle already won.
        History.FinishBattle(GameDataManager.Current.GetBattleDataList()[MenuLoader.MirrorUnlockId], 3, []);
        History.FinishBattle(mirror, 3, []);
        LookFor([], [mirror.internalId], PrizeOf(mirror));
        Assert.True(CanFightQuickly);
        while (History.CanStart(mirror)) History.FinishBattle(mirror, 3, []);
        // The page isn't opened again. It has to notice by itself that the tries are gone, and
        // after the skipped day that they are back.
        host.RunSeconds(1.5f);
        Assert.False(CanFightQuickly);
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.True(CanFightQuickly);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AtMidnightTheMirrorOpensOrClosesUnderTheOpenPage(bool opens)
    {
        var mirror = GameDataManager.Current!.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas()[0]!;
        var today = new DateTime(TickSpan.Now).DayOfWeek;
        // Reads as (day == today) != opens. On a Monday, true gives Tuesday to Sunday and false
        // gives Monday alone, so in both cases the next day turns the answer round.
        GameDataManager.Current.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR)!.weekdays = [.. Enum.GetValues<DayOfWeek>().Where(day => day == today != opens)];
        History.FinishBattle(GameDataManager.Current.GetBattleDataList()[MenuLoader.MirrorUnlockId], 3, []);
        History.FinishBattle(mirror, 3, []);
        LookFor([], [mirror.internalId], PrizeOf(mirror));
        // The panel is there on a closed day as well; just its two buttons are missing.
        Assert.Equal((!opens, !opens), (Way.fightButton.Object.IsActive, CanFightQuickly));
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal((opens, opens), (Way.fightButton.Object.IsActive, CanFightQuickly));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void AWonBattleIsAWayOnlyWhereItCanBeFoughtAgain(bool again, int ways)
    {
        var battle = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[0]!;
        // This switch alone differs between the two cases. The battle is won in both, so without
        // replay its panel must disappear.
        GameDataManager.Current.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.NORMAL)!.canReplayBattle = again;
        History.FinishBattle(battle, 3, []);
        LookFor([], [battle.internalId], PrizeOf(battle));
        Assert.Equal(ways, Scenes.GetCurrentMenu<FindShortcutMenu>()!.Object.All<ShortcutPanel>().Count());
    }

    /// <summary>
    /// The helmet is the one-time prize of the third battle. With two battles won that fight comes
    /// next and is a way to it; with three won the prize is taken and no way is left.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 0)]
    public void WhatTheNextVictoryGivesOnlyOnceIsFoundThereUntilItIsWon(int won, int ways)
    {
        var battles = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas();
        // Single demands that the battle has exactly one piece of gear among its one-time prizes.
        var helmet = battles[2]!.GetLoots().Where(static loot => loot.IsFirstLootOnly).Select(static loot => loot.lootData.GetFeatureItem()).OfType<GearData>().Single();
        foreach (var battle in battles.Take(won)) History.FinishBattle(battle!, 3, []);
        LookFor([], helmet.BattleShortcutIds, helmet.GetIcon());
        Assert.Equal(ways, Scenes.GetCurrentMenu<FindShortcutMenu>()!.Object.All<ShortcutPanel>().Count());
    }

    [Fact]
    public void AWayToAShelfThatIsNotThereHidesNoOther()
    {
        var (shop, shelves) = (GameDataManager.Current!.shopMenuList[0], GameDataManager.Current.GetRegistryShopSectionData().Records);
        var chests = shelves.Single(static shelf => shelf.AssetName == "chests");
        // Both shortcuts name the same shelf in the same shop, on tab 7 and on tab 1. Way accepts
        // one panel only, so the wrong tab has to drop out without taking the right one along.
        LookFor([new ShopShortcutData { menuShopData = shop, section = chests, tab = 7 }, new ShopShortcutData { menuShopData = shop, section = chests, tab = 1 }], []);
        Assert.Equal(ShortcutEnum.Section, Way.GetShortcutEnum());
    }

    [Fact]
    public void AFreeOfferIsHadHereAndThenSaysItsOwnWord()
    {
        var chest = GameDataManager.Current!.GetShopDataList().Values.Single(static offer => offer.AssetName == "little-chest");
        chest.scope = ShopData.Scope.SHOP;
        LookFor([new PurchaseShortcutData { shopDatas = [chest] }], []);
        host.Tap(Way.cost);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupShopConfirmation, "the question", 100);
        // The question must have stood for a moment before its button takes a tap.
        host.RunSeconds(1);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        Assert.Equal(1, Player.GetAccountShopManager().GetShopRecord(chest.internalId)?.count);
        Settle();
        // Opens the page again after the offer was taken. A tap on its price must now show the
        // text for later, and no question.
        LookFor([new PurchaseShortcutData { shopDatas = [chest] }], []);
        host.Tap(Way.cost);
        Assert.True(host.Shows(TextProvider.GetText("SHOP_FREE_LATER")));
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
    }

    [Fact]
    public void NobodyIsMissedWhomOneOfTheWaysHasLedHome()
    {
        // Takes a toy that the player lacks and that the unit list shows.
        var toy = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => !toy.hideInUnitList && !Player.GetUnitManager().HasUnit(toy.internalId));
        MenuLoader.GetInstance()!.OpenMenu(new FindShortcutData(ScreenType.FIND_SHARD, "UNIT_FIND", toy.GetShardIcon(), [], []) { toy = toy });
        Settle();
        Assert.True(host.Shows(TextProvider.GetText("FIND_POSTER")));
        MenuLoader.BasicMenuOpen(ScreenType.MISSIONS);
        Settle();
        // The toy comes home while the missions cover the page. Going back must bring a text that
        // fits the new state, not the one shown before.
        Player.GetUnitManager().CreateUnitConfig(toy);
        Scenes.NavigationGoBack();
        Settle();
        Assert.True(host.Shows(TextProvider.GetText("FIND_POSTER_PIECES")));
    }

    [Fact]
    public void AKnownTunnelIsDugFromHereWhileItsMineIsOpen()
    {
        var mine = GameDataManager.Current!.GetRegistryEventData().Records.OfType<MiningEventData>().First(mine => mine.MiningEventType == MiningEventData.MiningType.GEAR);
        foreach (var battle in GameDataManager.Current.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()) History.FinishBattle(battle!, 3, []);
        // The tunnels have to be won beforehand, as the quick dig is expected only for known ones.
        foreach (var tunnel in mine.Battles) History.FinishBattle(tunnel!, 3, []);
        // Goes on a day at a time until the mine runs, for four days at most. The schedule is
        // updated by hand after each skip so that the event's state follows the clock.
        for (var day = 0; day < 4 && EventManager.GetInstance()!.FindEventState(mine) != EventData.EventState.RUNNING; day++)
        {
            host.World.Clock.Skip(TimeSpan.FromDays(1));
            host.Run();
            ScheduleManager.GetInstance()!.UpdateSchedule();
        }
        LookFor([new EventShortcutData { eventData = mine }], []);
        Assert.True(CanFightQuickly);
        host.Tap(Way.instantFightButton);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is MiningInstantReplayPopup, "the quick dig", 100);
        // A day later the mine is closed. The open popup must go without a key or tap, and the
        // quick button below it must disappear too.
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the mine has closed", 300);
        Assert.False(CanFightQuickly);
    }
}
