/*
 * Plays the shop through the running game: the tests tap, drag and press keys on the host, let
 * time pass, and then compare screens, live balances and the saved account. Enter leads to the
 * shop, and Ask builds on it to reach an offer's question and tap its price, which is how most
 * purchases here begin. Where a state would take too long to reach by hand, a test sets
 * currencies, unlock records, schedules or offers directly first. Waits between steps matter,
 * since menus and popups need time to arrive.
 */
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>A visit to the shop, by taps alone.</summary>
public sealed class ShopTests : AtHome
{
    /// <summary>
    /// Reads the stored account anew at each use, so it shows what a restart would find and not
    /// what the running game holds.
    /// </summary>
    static AccountPlayer Saved => AccountJson.Read(UserHelper.GetAccountLocalSave())!.player!;
    static ShopData Offer(string name) => GameDataManager.Current!.GetShopDataList().Values.First(offer => offer.AssetName == name);
    static long SavedAmount(CurrencyEnum currency) => Saved.currencies![(int)currency].currentValue;
    /// <summary>
    /// Adds up the shards of all toys, so a test can count what a chest gave without knowing which
    /// toy was rolled.
    /// </summary>
    static int Pieces => GameDataManager.Current!.GetPlayableUnitDataList().Keys.Sum(unit => (int)Player.GetInventoryManager().GetShardQuantityForUnit(unit));

    void Enter()
    {
        host.Tap("SHOP");
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop", 300);
        Settle();
    }

    /// <summary>Opens an offer and taps its price.</summary>
    /// <returns>Where the price is.</returns>
    Vector2 Ask(string offer)
    {
        // Enters only when the shop is not already open, so a test can ask several times during
        // one visit.
        if (Scenes.GetCurrentMenu<MenuShop>() is null) Enter();
        Scenes.GetCurrentMenu<MenuShop>()!.Show(Offer(offer));
        host.Run(2);
        host.Tap(Offer(offer).nameLoca);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupShopConfirmation, "the question", 60);
        host.RunSeconds(0.2f);
        // Worked out before the tap, because the popup may be gone afterwards; Single fails if the
        // question shows no price or more than one.
        var price = ScreenReader.Middle(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        host.Tap(price);
        return price;
    }

    [Fact]
    public void WhatIsPaidForIsThePlayersForGood()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 800, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var honey = Held(CurrencyEnum.NECTAR);
        Ask("spoon-of-honey");
        host.Tap("GREAT");
        // 800 gold less a price of 600 leaves 200. The next line expects the same in the saved
        // account although the test saves nothing, so the purchase has to do it.
        Assert.Equal((200, honey + 150), (Held(CurrencyEnum.GOLD), Held(CurrencyEnum.NECTAR)));
        Assert.Equal((200, honey + 150), (SavedAmount(CurrencyEnum.GOLD), SavedAmount(CurrencyEnum.NECTAR)));
    }

    /// <summary>An offer lies under the finger, and then its price.</summary>
    [Fact]
    public void WhoTapsOnAfterAGiftBuysNothingThatHeHasNotSeen()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var place = Ask("little-chest");
        host.Tap("GREAT");
        Settle();
        // The first tap can land on an offer and open its question, and the others then fall on
        // the price at the same spot. Taps 0.3 seconds apart must not buy; the one after another
        // half second of rest must.
        for (var i = 0; i < 20; i++)
        {
            host.Tap(place);
            host.RunSeconds(0.3f);
        }
        Assert.Equal((1000, true), (Held(CurrencyEnum.HARD), MenuManager.GetInstance()!.ActivePopup is PopupShopConfirmation));
        // Who has calmed down means it.
        host.RunSeconds(0.5f);
        host.Tap(place);
        Assert.True(Held(CurrencyEnum.HARD) < 1000);
    }

    [Fact]
    public void TheBookmarksFollowTheHand()
    {
        Enter();
        Assert.Equal("TOY_SHOP_DAILY", Open());
        // The finger goes 1200 to the left, which brings the next shelf in and must move the
        // selected bookmark with it.
        host.Drag(new(1700, 600), new(500, 600));
        host.RunSeconds(2);
        Assert.Equal("TOY_SHOP_GACHA", Open());
        host.Tap(TextProvider.GetText("TOY_SHOP_DAILY"));
        host.RunSeconds(2);
        Assert.Equal("TOY_SHOP_DAILY", Open());
        Assert.True(host.CanTap("LITTLE_CHEST"));

        // Whoever needs pieces of a toy is led right to the chests.
        MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(ShopManager.GetMenuShop(0), ShopManager.GetForceSectionByItemId(Offer("tin-chest").internalId)));
        Settle();
        Assert.Equal("TOY_SHOP_GACHA", Open());
        Assert.True(host.CanTap("TIN_CHEST"));

        // The selected bookmark is the one whose background shows the selected picture. Single
        // also proves that exactly one is marked.
        static string Open() => Scenes.GetCurrentMenu<MenuShop>()!.Object.All<ShopTab>().Single(tab => tab.bg!.Piece == tab.bgSelected).Object.Name.Replace("Tab_", "");
    }

    [Fact]
    public void WhoCannotPayIsToldAndKeepsEverything()
    {
        // Nothing is added to the balance, so the test needs a new player to own less than the 600
        // that the chest costs.
        var marbles = Held(CurrencyEnum.HARD);
        Ask("golden-chest");
        Assert.True(host.Shows(TextProvider.GetText("ERROR_NOT_ENOUGH_HARD")));
        Assert.False(CanBeHad("golden-chest"));
        host.Tap("OK");
        Assert.Equal(marbles, Held(CurrencyEnum.HARD));
        // A refused purchase must leave no record either, or it could count towards the offer's
        // limit.
        Assert.Null(Player.GetAccountShopManager().GetShopRecord(Offer("golden-chest").internalId));
    }

    [Theory]
    [InlineData(ScreenType.SHOP)]
    [InlineData(ScreenType.FIND_SHARD)]
    [InlineData(ScreenType.MULTIPLE_GACHA_OPENING)]
    public void WhoLooksAtTheChancesIsAskedAgainWhereverHeWas(ScreenType page)
    {
        var offer = Offer("ten-tin-chests");
        // Each page needs its own data to open. The table of chests gets an empty list of loot
        // here, because only the way back to it matters.
        MenuLoader.GetInstance()!.OpenMenu(page switch
        {
            ScreenType.SHOP => new MenuShopLayerData(null),
            ScreenType.FIND_SHARD => new FindShortcutData(page, "UNIT_FIND", null, [], []),
            _ => new MenuMultiGacha.NavigationData([], new(offer, offer.FindSection(), "SHOP")),
        });
        Arrive(page);
        PopupManager.OpenPopup(new ShopPurchaseData(new ShopPurchase(offer, offer.FindSection(), "SHOP")));
        host.Tap("SHOP_CHANCES");
        Arrive(ScreenType.GACHA_RATES_DETAILS);
        // The question has to give way to the page of chances, and must return by itself, for the
        // same offer, once the player is back where he was.
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        host.Press(Key.Back);
        Arrive(page);
        host.RunSeconds(1);
        Assert.Equal(offer, ((ShopPurchaseData)Assert.IsType<PopupShopConfirmation>(MenuManager.GetInstance()!.ActivePopup).Data!).shopData);

        void Arrive(ScreenType at)
        {
            host.Until(() => Scenes.CurrentMenu?.Data?.screenType == at, $"{at}", 300);
            Settle();
        }
    }

    [Fact]
    public void ASpentChanceStaysSoldOutInItsPlace()
    {
        // Tests that need more than the daily and the chest shelves finish battle 1 first, before
        // the shop is opened.
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        var sock = Offer("sock-of-pieces");
        // Two chances, ending in one and in two hours, give the offer two cards. The purchase
        // spends one, whose card has to stay in front as sold out while the other can still be
        // bought.
        for (var hours = 1; hours <= 2; hours++) Player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = hours, unlockId = sock.UnlockId, endTimestamp = TimeSyncManager.GetCurrentServerTime() + hours * TimeUnit.HOUR_IN_MS });
        Ask("sock-of-pieces");
        host.Tap("GREAT");
        host.RunSeconds(1.5f);
        Assert.Equal([true, false], Scenes.GetCurrentMenu<MenuShop>()!.Object.All<UiShopItemBase>().Where(card => card.ShopData == sock).Select(static card => card.IsSoldOut));
    }

    [Fact]
    public void WhoFindsASockInAChestFindsItsShelfWhenHeIsBack()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        Enter();
        MenuLoader.BasicMenuOpen(ScreenType.CONCIERGE);
        host.Until(() => Scenes.GetCurrentMenu<ConciergeMenu>() is not null, "another page", 300);
        Settle();
        // The chance is added while another page is open, after the shop has been visited once, so
        // the shelf has to appear on the way back and not only on a first visit.
        Player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = 1, unlockId = Offer("sock-of-pieces").UnlockId, endTimestamp = TimeSyncManager.GetCurrentServerTime() + TimeUnit.HOUR_IN_MS });
        host.Press(Key.Back);
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop again", 300);
        Settle();
        host.Tap(TextProvider.GetText("TOY_SHOP_MARKET"));
        host.RunSeconds(2);
        Assert.True(host.CanTap("SOCK_OF_PIECES"));
    }

    [Fact]
    public void ABookmarkSaysFreeForAsLongAsAGiftWaitsBehindIt()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        // One pull and no refresh time, so that the single pull recorded below uses the gift up.
        var gift = Offer("grandmas-drawer");
        (gift.maxPull, gift.activeRefreshTime) = (1, 0);
        Enter();
        Assert.False(SaysFree());
        // The gift is kept for VIP level 8, so the bookmark may say free only from here on. The
        // label is read without opening the shop again.
        Player.VipManager.UpdateLvl(8);
        Assert.True(SaysFree());
        // Records the pull directly and not through a purchase, which is why CheckShops has to be
        // called before the label is read again.
        OfflineHelper.UpdateShopRecord(OfflineHelper.GetOrCreateAccountShopRecord(gift), gift);
        ShopManager.GetInstance()!.CheckShops();
        Assert.False(SaysFree());

        static bool SaysFree() => Scenes.GetCurrentMenu<MenuShop>()!.Object.All<ShopTab>().Single(static tab => tab.Data.AssetName == "toy-shop-supplies").badge.Object.All<Label>().Any(static label => label.Key == "BADGE_FREE");
    }

    [Fact]
    public void AGiftThatIsStillToComeIsNotCounted()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var hamper = Offer("fair-hamper");
        hamper.costConfig = new VirtualCurrencyConfig { isFree = true };
        Assert.Equal("2", Waiting());
        // Ties the hamper to a scheduler whose event the test does not open, so one gift fewer is
        // waiting: 2 becomes 1.
        hamper.shopDataSpecialParameters = new ShopDataScheduledParameters { schedulerId = 1000 };
        Assert.Equal("1", Waiting());

        static string? Waiting()
        {
            var badge = Scenes.GetCurrentMenu<Homepage>()!.Object.All<ShopBadge>().Single();
            // The offers were changed behind the badge's back, so it is set again before each
            // reading of its text.
            badge.ChangeMenuID(0);
            return badge.notificationText?.Text;
        }
    }

    [Fact]
    public void TheFreeChestOpensOnceADay()
    {
        var pieces = Pieces;
        OpenFreeChest();
        Assert.Equal(pieces + 5, Pieces);
        Assert.Equal(1, Saved.shopManager!.shopRecords[Offer("little-chest").internalId].count);

        // The question still opens on the same day, but its price now leads to the message instead
        // of a chest. The number of pieces has to stay where it was.
        Ask("little-chest");
        Assert.True(host.Shows(TextProvider.GetText("ERROR_SHOP_NOT_REFRESHED")));
        host.Tap("OK");
        host.Press(Key.Back);
        Assert.Equal(pieces + 5, Pieces);

        Assert.False(CanBeHad("little-chest"));
        // A day is skipped and then two seconds run, so that the open shop notices by itself that
        // the chest is back.
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.True(CanBeHad("little-chest"));
        OpenFreeChest();
        Assert.Equal(pieces + 10, Pieces);
    }

    /// <summary>
    /// False covers two cases: the price cannot be tapped, or Show returns another kind of card, as
    /// it does for an offer that is sold out.
    /// </summary>
    static bool CanBeHad(string offer) => Scenes.GetCurrentMenu<MenuShop>()!.Show(Offer(offer)) is UiShopItem { cost.button.IsInteractable: true };

    void OpenFreeChest()
    {
        Ask("little-chest");
        host.Until(() => Scenes.GetCurrentMenu<MenuGacha>() is not null, "the chest", 300);
        // Back cuts the opening short. The reward button can take long to appear, hence the
        // greater patience.
        host.Press(Key.Back);
        host.Tap("GREAT", patience: 1200);
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop again", 300);
        Settle();
    }

    [Fact]
    public void ASponsorPaysOnlySoOften()
    {
        var gold = Held(CurrencyEnum.GOLD);
        // Taken from the offer's own settings, so the test still holds when the limit in the game
        // data changes.
        var allowed = Offer("bag-of-gold").GetConfig<ShopAdsConfig>()!.useLimit;
        for (var card = 1; card <= allowed; card++)
        {
            Ask("bag-of-gold");
            host.Tap("SPONSOR_CLOSE", patience: 1200);
            host.Tap("GREAT");
            host.RunSeconds(0.5f);
            // Gold is compared with the amount at the start: after the second card it must be
            // higher by two rewards, so a film paid twice or not at all shows at once.
            Assert.Equal(gold + card * AnHour, Held(CurrencyEnum.GOLD));
        }
        Ask("bag-of-gold");
        Assert.True(host.Shows(TextProvider.GetText("ERROR_SHOP_NOT_REFRESHED")));
        Assert.Equal(gold + allowed * AnHour, SavedAmount(CurrencyEnum.GOLD));
    }

    [Fact]
    public void WhatIsSoldOnceIsSoldOutAndWhatIsSoldForADayComesBack()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        Ask("first-night-bag");
        host.Tap("GREAT");
        // An offer sold once loses its ordinary card for another kind, while the daily one below
        // gets a new end.
        Assert.IsNotType<UiShopItem>(Scenes.GetCurrentMenu<MenuShop>()!.Show(Offer("first-night-bag")));

        var today = ShopManager.GetExpiringTime(Offer("fair-hamper"));
        Assert.InRange(today - TimeSyncManager.GetCurrentServerTime(), 1, TimeUnit.DAY_IN_MS);
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(1);
        // The end has to move by one day exactly, whatever the hour at which the test runs. The
        // 1000 milliseconds are slack for the comparison.
        Assert.Equal(today + TimeUnit.DAY_IN_MS, ShopManager.GetExpiringTime(Offer("fair-hamper")), 1000d);
    }

    [Fact]
    public void AShelfWhoseOffersHaveNoLookIsNotThere()
    {
        // Takes away the look of each chest on that shelf but leaves the offers themselves, so the
        // shelf has nothing to show and its bookmark must go too.
        foreach (var chest in new[] { "golden-chest", "velvet-chest", "tin-chest", "ten-tin-chests" }) Offer(chest).prefabs.Clear();
        Enter();
        Assert.Equal(["toy-shop-daily"], Scenes.GetCurrentMenu<MenuShop>()!.Object.All<ShopTab>().Select(static tab => tab.Data.AssetName));
    }

    [Fact]
    public void AShelfThatOpensForGoodIsNotCalledClosed()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        // Has to happen before the schedule is started, since the events are made from these
        // elements. The 40 days then show that the shelf stays open without being repeated.
        GameDataManager.Current.schedule.schedulerElements.OfType<ShopRefreshSchedule>().Single(static element => element.item.AssetName == "market-stall").recurring = false;
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        host.World.Clock.Skip(TimeSpan.FromDays(40));
        host.RunSeconds(1);
        Enter();
        Scenes.GetCurrentMenu<MenuShop>()!.Show(Offer("market-thimble"));
        host.Run(2);
        Assert.True(host.CanTap("MARKET_THIMBLE"));
        Assert.False(host.Shows(TextProvider.GetText("SHOP_TIME_OUT")));
    }

    [Fact]
    public void TheStallOfTheFairIsFilledForTheNextOne()
    {
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var marbles = Offer("fair-marbles");
        // Records as many pulls as the offer allows, without paying for them, to empty the stall.
        for (var i = 0; i < marbles.maxPull; i++) OfflineHelper.UpdateShopRecord(OfflineHelper.GetOrCreateAccountShopRecord(marbles), marbles);
        Assert.True(ShopManager.IsAtMaxPull(marbles));
        host.World.Clock.Skip(TimeSpan.FromDays(14));
        host.RunSeconds(1);
        // Both are checked together: the count must have been cleared, and the offer must be open
        // at that moment.
        Assert.Equal((false, true), (ShopManager.IsAtMaxPull(marbles), marbles.IsOpen()));
    }

    [Fact]
    public void TenChestsOpenByTapInARowOrAtOnceAndAreBoughtAgainOnTheSpot()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 2000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var before = Pieces;
        Ask("ten-tin-chests");
        host.Until(() => Scenes.GetCurrentMenu<MenuMultiGacha>() is not null, "the table", 300);
        Settle();
        host.RunSeconds(2);
        var table = Scenes.GetCurrentMenu<MenuMultiGacha>()!;
        // Looks at the table anew with each call, so it also counts rightly after a second
        // purchase has laid out new chests.
        ChestPlace[] Closed() => [.. table.Object.All<ChestPlace>().Where(chest => !chest.IsOpen)];
        // The 100 pieces are already the player's while all ten chests are closed: opening only
        // shows what the purchase gave. The price of 900 leaves 1100 of 2000.
        Assert.Equal((10, before + 100, 1100), (Closed().Length, Pieces, Held(CurrencyEnum.HARD)));

        host.Tap(Closed()[0]);
        host.RunSeconds(3);
        Assert.Equal(9, Closed().Length);
        // Buying again is refused while chests are still closed. The wait after the message comes
        // before the next button is tapped.
        host.Tap("SHOP_AGAIN");
        Assert.True(host.Shows(TextProvider.GetText("MENU_GACHA10_ERROR_OPEN_CHEST")));
        host.RunSeconds(3);
        host.Tap("SHOP_OPEN_ALL");
        host.Until(() => Closed().Length == 0, "all to open one after another", 3000);

        host.Tap("SHOP_AGAIN");
        host.RunSeconds(1);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        host.RunSeconds(2);
        Assert.Equal((10, before + 200, 200), (Closed().Length, Pieces, Held(CurrencyEnum.HARD)));
        host.Tap("SHOP_OPEN_ALL");
        // The first skip leaves chests closed, and only the second opens all that remain.
        host.Tap("SKIP");
        host.RunSeconds(0.5f);
        Assert.NotEmpty(Closed());
        host.Tap("SKIP");
        host.RunSeconds(0.5f);
        Assert.Empty(Closed());
        // Two purchases have left 200, less than the 900 needed, so the third attempt must end in
        // a message.
        host.Tap("SHOP_AGAIN");
        host.RunSeconds(0.5f);
        Assert.True(host.Shows(TextProvider.GetText("NOT_ENOUGH_ITEM", TextProvider.GetText(GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.HARD)!.nameLoca))));
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "shop", "again.png"));

        host.Tap(Header.GetInstance()!.Object.All<BackButtonComponent>().Single());
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupResultRewards, "all that came out", 120);
        // Leaving the table shows the loot of both purchases together, 100 pieces from each.
        Assert.Equal(200, ((ResultRewardsData)MenuManager.GetInstance()!.ActivePopup!.Data!).shownLoots.Sum(loot => loot.quantity));
        host.Tap("GREAT");
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop again", 300);
        Settle();
        Assert.Equal(200, SavedAmount(CurrencyEnum.HARD));
    }

    /// <summary>Or at home, when he never opened its chest.</summary>
    [Theory]
    [InlineData("leaves")]
    [InlineData("buys again")]
    [InlineData("fetches marbles")]
    [InlineData("opens nothing")]
    public void WhateverSomebodyDoesWhileANewToyComesOutHeMeetsItFirst(string does)
    {
        var toy = GameDataManager.Current!.GetItemDataList().Values.Single(item => item.AssetName == "bramble-unit");
        // Hands the toy to the table as loot, without a purchase, so that the table holds exactly
        // one chest and its content is known.
        MenuLoader.GetInstance()!.OpenMenu(new MenuMultiGacha.NavigationData([new() { source = (int)ReceivableSourceEnum.SHOP, type = (int)toy.itemType, instanceId = toy.internalId, quantity = 1 }], new(Offer("ten-tin-chests"), Offer("ten-tin-chests").FindSection(), "SHOP")));
        host.Until(() => Scenes.GetCurrentMenu<MenuMultiGacha>() is not null, "the table", 300);
        Settle();
        host.RunSeconds(2);
        if (does != "opens nothing") host.Tap(Scenes.GetCurrentMenu<MenuMultiGacha>()!.Object.All<ChestPlace>().Single());
        // Three ways out of the table: back, another purchase, or the header's way to more
        // currency. Each could bring up something of its own, and the new toy has to come before
        // it.
        if (does is "leaves" or "opens nothing") host.Press(Key.Back);
        else if (does == "buys again") host.Tap("SHOP_AGAIN");
        else host.Tap(Header.GetInstance()!.Object.All<CurrencyComponent>().Single().more!);
        // During the first steps nobody speaks up at home.
        FtueManager.GetInstance()!.isComplete = true;
        // Whoever opened nothing first closes the list of what he got, and meets the toy after
        // that.
        if (does == "opens nothing") host.Tap("GREAT");
        host.Until(() => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
    }

    [Fact]
    public void ANewToyHasAChestHoweverManyThingsComeWithIt()
    {
        // False sorts before true, so the shard comes first and the toy second, whatever order the
        // game data has. The toy then goes behind 20 shards as the 21st thing, where a table that
        // only took the first few would lose it.
        var items = GameDataManager.Current!.GetItemDataList().Values.Where(static item => item.AssetName is "mitten-shard" or "bramble-unit").OrderBy(static item => item.AssetName == "bramble-unit").ToArray();
        var loots = Enumerable.Repeat(items[0], 20).Append(items[1]).Select(static item => new Receivable { source = (int)ReceivableSourceEnum.SHOP, type = (int)item.itemType, instanceId = item.internalId, quantity = 1 });
        MenuLoader.GetInstance()!.OpenMenu(new MenuMultiGacha.NavigationData([.. loots], new(Offer("ten-tin-chests"), Offer("ten-tin-chests").FindSection(), "SHOP")));
        host.Until(() => Scenes.GetCurrentMenu<MenuMultiGacha>() is not null, "the table", 300);
        Assert.Single(Scenes.GetCurrentMenu<MenuMultiGacha>()!.Object.All<ChestPlace>(), static chest => chest.IsNewToy);
    }

    [Fact]
    public void ABoxIsPackedByItsOwner()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 150, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var stuffing = Held(CurrencyEnum.UNIT_LEVELING);
        // A fixed part that nobody chooses, added beside the choices. It has to appear in the
        // question as ×7 as well.
        Offer("travel-box").loots.Add(new() { lootData = new SimpleLootData { itemData = GameDataManager.Current.GetCurrencyItemData(CurrencyEnum.NECTAR)!, quantity = 7 } });
        Enter();
        Scenes.GetCurrentMenu<MenuShop>()!.Show(Offer("travel-box"));
        host.Run(2);
        host.Tap("TRAVEL_BOX");
        host.Until(() => Scenes.GetCurrentMenu<MenuCustomPack>() is not null, "the box", 300);
        Settle();
        // The button looks at rest while the box is incomplete, yet it can still be tapped and
        // then says what is missing.
        Assert.Same(Look.Resting, Scenes.GetCurrentMenu<MenuCustomPack>()!.Object.All<UIShopCost>().Single().button.Look);
        host.Tap("SHOP_TIE_RIBBON");
        Assert.True(host.Shows(TextProvider.GetText("CUSTOM_NOT_SELECTED_ALERT")));
        host.RunSeconds(3);
        host.Tap("STUFFING");
        host.RunSeconds(0.5f);
        host.Tap(Toy("quill"));
        host.RunSeconds(0.5f);
        // Whoever thinks better of it chooses again.
        host.Tap(Scenes.GetCurrentMenu<MenuCustomPack>()!.Object.All<PackCell>().Last());
        // Tapping the last cell opens its choice again, and the mitten takes the place of the
        // quill.
        host.Tap(Toy("mitten"));
        host.RunSeconds(0.5f);
        host.Tap("SHOP_TIE_RIBBON");
        host.RunSeconds(1);
        Assert.True(host.Shows("×7"));
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        host.Tap("GREAT");
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop again", 300);
        Settle();
        var mitten = GameDataManager.Current.GetPlayableUnitDataList().Values.Single(toy => toy.AssetName == "mitten").internalId;
        // 150 less a price of 120 leaves 30. Mitten pieces and all pieces are both 10, which
        // proves that nothing came for the quill.
        Assert.Equal((30, stuffing + 15, 10, 10), (SavedAmount(CurrencyEnum.HARD), SavedAmount(CurrencyEnum.UNIT_LEVELING), Player.GetInventoryManager().GetShardQuantityForUnit(mitten), Pieces));

        static string Toy(string name) => GameDataManager.Current!.GetPlayableUnitDataList().Values.Single(toy => toy.AssetName == name).nameLoca;
    }

    [Fact]
    public void ADoubleClickPutsOneThingIntoABox()
    {
        MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(new ShopPurchase(Offer("travel-box"), Offer("travel-box").FindSection(), "SHOP")));
        host.Until(() => Scenes.GetCurrentMenu<MenuCustomPack>() is not null, "the box", 300);
        Settle();
        host.RunSeconds(1);
        // The spot is kept from before the first tap, so the second hits the same place even if
        // the screen has moved on to the next cell.
        var stuffing = ScreenReader.Middle(host.Find("STUFFING")!);
        host.Tap(stuffing);
        host.Run(6);
        host.Tap(stuffing);
        // One cell is filled and the next is still empty: the second tap must not count as a
        // choice for it.
        Assert.Equal([true, false], Scenes.GetCurrentMenu<MenuCustomPack>()!.Object.All<PackCell>().Select(static cell => cell.full.IsActive));
    }

    [Fact]
    public void TheClockOverABoxRuns()
    {
        // Moves the clock to a whole number of weeks after a fixed day. At 10.25 days after it,
        // the remainder is 3.25, so 3.75 days are skipped and day 14 is reached. This makes the
        // time left on the offer the same whenever the test runs.
        host.World.Clock.Skip(TimeSpan.FromDays(7 - (TickSpan.Now - new DateTime(2026, 1, 7, 0, 0, 0, DateTimeKind.Utc).Ticks) / (double)TimeSpan.TicksPerDay % 7));
        host.Run();
        ScheduleManager.GetInstance()!.UpdateSchedule();
        MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(new ShopPurchase(Offer("friends-box"), Offer("friends-box").FindSection(), "SHOP")));
        host.Until(() => Scenes.GetCurrentMenu<MenuCustomPack>() is not null, "the box", 300);
        Settle();
        Assert.Equal("4 d 23 h", Left());
        host.World.Clock.Skip(TimeSpan.FromDays(2));
        host.RunSeconds(2);
        Assert.Equal("2 d 23 h", Left());
        // Enough to pay, so that the button can be tapped now and only the end of the offer can be
        // what disables it later.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var price = Scenes.GetCurrentMenu<MenuCustomPack>()!.Object.All<UIShopCost>().Single().button;
        host.RunSeconds(2);
        Assert.True(price.IsInteractable);
        // Two days and then three make up the five that the offer lasts. The schedule is updated
        // by hand, and the open box has to notice the end.
        host.World.Clock.Skip(TimeSpan.FromDays(3));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        host.RunSeconds(2);
        Assert.False(price.IsInteractable);

        static string Left() => Scenes.GetCurrentMenu<MenuCustomPack>()!.Object.All<UiTimer>().Single().timerText!.Text;
    }

    [Fact]
    public void WhoMayChooseAFriendChoosesANewOneWhileThereIsOne()
    {
        var friends = Offer("bean-friend").GetCustomGroups().Single().GetChoices().ConvertAll(static thing => ((UnitItemData)thing.itemData).GetPlayableUnitData()!);
        // The player gets all friends but the last, so only that one is offered, as a whole toy.
        // Once he has them all, each is offered again as the pieces that replace it.
        Welcome(friends[..^1]);
        Assert.Equal<(string?, string)>((friends[^1].nameLoca, "×1"), Assert.Single(Offered()));
        Welcome(friends);
        Assert.Equal(friends.Select(static toy => ((string?)toy.nameLoca, $"×{toy.numShardsReplacement}")), Offered());

        void Welcome(List<PlayableUnitData> toys)
        {
            // Skips toys the player already has, so the second call adds just the one that was
            // missing.
            foreach (var toy in toys.Where(static toy => Player.GetUnitManager().GetUnitConfig(toy) is null)) Player.GetUnitManager().CreateUnitConfig(toy);
        }

        IEnumerable<(string?, string)> Offered()
        {
            MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(new ShopPurchase(Offer("bean-friend"), -1, "")));
            host.RunSeconds(2);
            // A card counts only with exactly two labels, amount before name. Any other layout
            // gives an empty pair, which fails the comparison.
            return Scenes.GetCurrentMenu<MenuCustomPack>()!.Object.GetInChildren<GridLayout>()!.Object.Children.Select(static card => card.All<Label>().ToArray() is [var count, var name] ? (name.Key, count.Text) : default);
        }
    }

    [Fact]
    public void ANewToyOutOfABoxIsWelcomedToo()
    {
        var friend = Offer("bean-friend");
        // Made free so that the test depends on no balance.
        friend.costConfig = new VirtualCurrencyConfig { isFree = true };
        MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(new ShopPurchase(friend, -1, "")));
        host.Until(() => Scenes.GetCurrentMenu<MenuCustomPack>() is not null, "the box", 300);
        Settle();
        Scenes.GetCurrentMenu<MenuCustomPack>()!.OnCustomLootSelected(0);
        host.Tap("SHOP_TIE_RIBBON");
        host.RunSeconds(1);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        host.Until(() => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        host.Tap("GREAT");
        // The box was opened straight from home and not from the shop, so the way back after the
        // welcome ends at home.
        host.Until(() => Scenes.GetCurrentMenu<Homepage>() is not null, "home again", 600);
    }

    [Fact]
    public void AWholeNewToyIsWelcomedAndStays()
    {
        // Exactly the price of the chest, which is why nothing is left at the end.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 600, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var toys = Player.GetUnitManager().GetUnitList().Count;
        Ask("golden-chest");
        host.Until(() => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 1200);
        // The toy's page is there before its button can be tapped, so the test waits for the
        // button as well.
        host.Until(() => host.CanTap("GREAT"), "a look at it", 300);
        host.Tap("GREAT");
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupResultRewards, "what was in it", 1200);
        host.Tap("GREAT");
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop again", 300);
        // The toys are counted in the saved account, which shows that the new one was stored and
        // not only shown.
        Assert.Equal((toys + 1, 0), (Saved.unitInventory!.content!.Count, Held(CurrencyEnum.HARD)));
    }
}
