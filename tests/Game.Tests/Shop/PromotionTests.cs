/*
 * Checks which promotional popups greet the player on a screen, in what order, how often, and how
 * they go away. Most tests prepare a player with won battles, a level and marbles, then go from
 * the shop to the home screen with Visit or ComeHome and read the popup through Greeting. Time is
 * moved by skipping the world's clock, and Init makes the promotion manager start again from what
 * was saved. Buy and OpenAChestFromAGreeting go through a purchase inside a greeting, to see what
 * follows it.
 */
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>The house greets with a few offers, and knows when to be quiet.</summary>
public sealed class PromotionTests : AtHome
{
    /// <summary>
    /// Null when no popup is open and also when the open one is of another kind, so a null here
    /// does not prove an empty screen.
    /// </summary>
    static PopupPromo? Greeting => MenuManager.GetInstance()!.ActivePopup as PopupPromo;

    /// <summary>Somebody who has had all lessons.</summary>
    public PromotionTests()
    {
        FtueManager.GetInstance()!.isComplete = true;
        // With the list cut down to this entry, no other default interruption takes the place of a
        // greeting.
        ScreenInterruptionManager.GetInstance()!.defaultInterruptionList = [ScreenInterruptionType.SHOP_POPUP];
    }

    void Visit(ScreenType screen)
    {
        MenuLoader.BasicMenuOpen(screen);
        host.Run(30);
        // The waits let the screen arrive and a greeting come up, and give it time to accept input
        // before a test touches it.
        Settle();
        host.RunSeconds(1);
    }

    /// <summary>Names of what is shown until the player is left alone.</summary>
    List<string> ComeHome()
    {
        // The shop comes first so that home is really entered anew; greetings come on arrival.
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        var shown = new List<string>();
        while (Greeting is { } popup)
        {
            shown.Add(popup.Shown.AssetName);
            // A greeting ignores input for a moment after it appears, so Back is pressed a second
            // later. The next one may then come up, and the loop ends when none does.
            host.RunSeconds(1);
            host.Press(Key.Back);
            host.RunSeconds(1);
        }
        return shown;
    }

    [Fact]
    public void OneOfferGreetsAnEveningAndOnlyWhatCanBePaid()
    {
        Win(5);
        Player.SetLevel(5);
        // Ninety marbles are the measure for the offers: those that cost more must not be used for
        // a greeting.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 90, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        PromoPopupManager.GetInstance()!.OnBattleResult(BattleModeEnum.NORMAL, false);

        // Two greetings belong to one evening. The second homecoming brings none, and neither does
        // the one after Init, so the showing has been saved and not just kept in memory.
        Assert.Equal(["meet-bramble", "first-bag"], ComeHome());
        Assert.Empty(ComeHome());
        PromoPopupManager.GetInstance()!.Init();
        Assert.Empty(ComeHome());

        // Seven hours are too short a pause, while 19 in all are enough for the next greeting.
        host.World.Clock.Skip(TimeSpan.FromHours(7));
        Assert.Empty(ComeHome());
        host.World.Clock.Skip(TimeSpan.FromHours(12));
        Assert.Equal(["after-a-defeat"], ComeHome());

        // There are chests too, for more marbles than he has.
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        Assert.Empty(ComeHome());
        // Together with the earlier skips this makes 117.4 hours since the first evening, long
        // enough for first-bag to come round again.
        host.World.Clock.Skip(TimeSpan.FromDays(3.1));
        Assert.Equal("first-bag", ComeHome()[0]);
    }

    [Fact]
    public void NobodyIsConsoledForTheDefeatOfAnotherPlayer()
    {
        PromoPopupManager.GetInstance()!.OnBattleResult(BattleModeEnum.NORMAL, false);
        User.GetInstance()!.ResetGuestAccount(forceSplash: false);
        // The defeat was noted for the guest before the reset, so it must be gone once the new
        // account has been checked.
        User.GetInstance()!.CheckAccount();
        Assert.False(PromoPopupManager.GetInstance()!.HasBattleResult(BattleModeEnum.NORMAL, false));
    }

    [Fact]
    public void ADoubleClickSendsOnlyOneGreetingAway()
    {
        Win(5);
        Player.SetLevel(5);
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        Assert.Equal("meet-bramble", Greeting!.Shown.AssetName);
        // The spot is measured once and tapped twice, as a double click would do, even though
        // another popup lies there by the second tap.
        var later = ScreenReader.Middle(host.Find("PROMO_LATER")!);
        host.Tap(later);
        // Six frames are enough for the next greeting to take over but too few for it to accept
        // the tap, so first-bag must remain.
        host.Run(6);
        host.Tap(later);
        Assert.Equal("first-bag", Greeting?.Shown.AssetName);
    }

    /// <summary>A finger may be on its way to the page below when it comes.</summary>
    [Fact]
    public void NobodySendsAGreetingAwayBeforeHeHasSeenIt()
    {
        // The player's level is left as it is here, and first-bag then comes without meet-bramble
        // before it.
        Win(5);
        Visit(ScreenType.SHOP);
        host.Press(Key.Back);
        host.Until(static () => Greeting is not null, "the greeting", 300);
        host.RunSeconds(0.6f);
        host.Tap(new Vector2(30, 900));
        host.RunSeconds(0.5f);
        Assert.Equal("first-bag", Greeting?.Shown.AssetName);
        // The same spot that did nothing at 0.6 seconds closes the greeting at 1.1, so the first
        // tap was refused for its time and not for its place.
        host.Tap(new Vector2(30, 900));
        Assert.Null(Greeting);
    }

    [Fact]
    public void AGreetingComesOnItsOwnScreen()
    {
        Win(5);
        // Home must stay quiet although the offer could otherwise be shown there, and the greeting
        // appears once its new screen is visited.
        GameDataManager.Current!.shopPopups.popups.Single(static popup => popup.AssetName == "first-bag").screen = ScreenType.CONCIERGE;
        Assert.Empty(ComeHome());
        Visit(ScreenType.CONCIERGE);
        Assert.Equal("first-bag", Greeting?.Shown.AssetName);
    }

    [Fact]
    public void AGreetingWhoseOffersLackItsLookStaysAway()
    {
        Win(5);
        GameDataManager.Current!.shopPopups.popups.OfType<ShopPromoPopupData>().Single(static popup => popup.AssetName == "first-bag").prefabId = 1;
        Assert.Empty(ComeHome());
    }

    [Fact]
    public void AWrongDateFarAheadSilencesNoGreeting()
    {
        Win(5);
        // The saved time lies 1000 days ahead, and Init reads it in. If it were believed,
        // first-bag would be silent for years; instead it is shown, and the second homecoming is
        // quiet because that showing has replaced the wrong time.
        UserHelper.SetShopPopupSave(new() { ["first-bag"] = TimeSyncManager.GetCurrentServerTime() + 1000 * TimeUnit.DAY_IN_MS });
        PromoPopupManager.GetInstance()!.Init();
        Assert.Equal(["first-bag"], ComeHome());
        Assert.Empty(ComeHome());
    }

    [Fact]
    public void WhoLacksMarblesForAGreetingGoesToTheShopAndIsGreetedAgain()
    {
        Win(5);
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        Assert.Equal("first-bag", Greeting!.Shown.AssetName);
        // The way to the shop is taken from the header while the greeting is still open. Leaving
        // it like this is no dismissal, so Back from the shop must bring the same one again.
        host.Tap(Header.GetInstance()!.Object.All<CurrencyComponent>().Single().more!);
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop", 300);
        Settle();
        host.Press(Key.Back);
        host.Until(() => Greeting is { Shown.AssetName: "first-bag" }, "the greeting again", 600);
    }

    [Fact]
    public void WhoFindsAGiftAtHomeIsGreetedOnHisNextVisit()
    {
        Win(5);
        Player.SetLevel(5);
        Player.GetIdleManager().AddTower(1);
        UserHelper.FinishFtue(true);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        // The calendar is kept in a variable so that the wait ends when this very popup is gone,
        // even if another has taken its place.
        while (MenuManager.GetInstance()!.ActivePopup is DailyLoginPopup calendar)
        {
            host.Tap("COLLECT");
            host.Until(() => MenuManager.GetInstance()!.ActivePopup != calendar, "the calendar closes", 120);
            host.RunSeconds(2);
        }
        Assert.Equal(1, Player.GetDailyLoginManager().TotalCollected);
        // The calendar has used up this visit: no greeting follows it, and the next homecoming
        // starts with meet-bramble as if nothing had been shown.
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        Assert.Equal("meet-bramble", ComeHome()[0]);
    }

    void Win(int battles)
    {
        // Battles are counted from index 1 of the list, so Win(5) finishes those at 1 to 5 and
        // leaves index 0 out.
        for (var battle = 1; battle <= battles; battle++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[battle], 3, []);
    }

    void Buy(string offer)
    {
        // The greeting may have just come up and would ignore an earlier tap.
        host.RunSeconds(0.5f);
        host.Tap(offer);
        host.RunSeconds(1);
        // Tapping the offer opens a confirmation, and its price is the button that pays. Single
        // fails if the popup on top shows no price or several.
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
    }

    [Fact]
    public void EveryOfferOfAGreetingCanBeTakenUntilNoneIsLeft()
    {
        GameDataManager.Current!.shopPopups.limit = 2;
        Win(5);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 500, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        PromoPopupManager.GetInstance()!.OnBattleResult(BattleModeEnum.NORMAL, false);
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);

        Assert.Equal("first-bag", Greeting!.Shown.AssetName);
        Buy("FIRST_NIGHT_BAG");
        host.Tap("GREAT");
        // Each offer can be had twice. The greeting has to stay through all four purchases and
        // close after the last one.
        foreach (var offer in new[] { "JAR_OF_HONEY", "JAR_OF_HONEY", "PURSE_OF_BUTTONS", "PURSE_OF_BUTTONS" })
        {
            host.RunSeconds(0.5f);
            Assert.Equal("after-a-defeat", Greeting!.Shown.AssetName);
            Buy(offer);
            host.RunSeconds(1);
            host.Tap("GREAT");
            host.RunSeconds(1);
            // Once the honey has been bought twice it must be gone, so it may not be tappable
            // after either purchase of the purse.
            Assert.False(offer == "PURSE_OF_BUTTONS" && host.CanTap("JAR_OF_HONEY"));
        }
        Assert.Null(Greeting);
        // One bag at 50 and four offers at 40 leave 290 of the 500 marbles.
        Assert.Equal(500 - 50 - 4 * 40, Held(CurrencyEnum.HARD));
    }

    /// <summary>
    /// The marbles are what the player has before he pays for the chest, so the caller decides
    /// whether he could afford another one afterwards.
    /// </summary>
    void OpenAChestFromAGreeting(int marbles)
    {
        Win(4);
        Player.SetLevel(2);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, marbles, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Player.GetAccountShopManager().shopRecords[11] = new() { count = 1 };
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        Buy("TIN_CHEST");
        host.Until(() => Scenes.GetCurrentMenu<MenuGacha>() is not null, "the chest", 300);
        // The chest plays its opening first, so the button is awaited and not tapped straight
        // away.
        host.Until(() => host.CanTap("GREAT"), "what was in it", 1200);
        host.Tap("GREAT");
    }

    [Fact]
    public void WhoOpensAChestFromAGreetingIsGreetedFurtherAfterwards()
    {
        OpenAChestFromAGreeting(marbles: 1000);
        // Opening the chest left the home screen, and with marbles to spare the greeting has to
        // return. Once closed it counts as shown, so the next homecoming is quiet.
        host.Until(() => Greeting is not null, "the greeting again", 300);
        Assert.Equal("welcome-chest", Greeting!.Shown.AssetName);
        host.RunSeconds(1);
        host.Press(Key.Back);
        host.RunSeconds(1);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        Assert.Empty(ComeHome());
    }

    /// <summary>Not each time that he can pay another one.</summary>
    [Fact]
    public void WhoSpendsHisLastMarblesOnAGreetingHasBeenGreeted()
    {
        OpenAChestFromAGreeting(marbles: 150);
        // An absence cannot be waited for, so three seconds give a wrong greeting the chance to
        // appear.
        host.RunSeconds(3);
        Assert.Null(Greeting);
        // The purse is filled again to what the chest needed. The greeting must still stay away,
        // since it was already used up by the purchase.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 150, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Assert.Empty(ComeHome());
    }

    [Fact]
    public void AGreetingForABookOfErrandsLeadsToItsPageAndItsOffer()
    {
        Win(5);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var errands = GameDataManager.Current!.GetMissionListDataList().Values.Single(static list => list.AssetName == "quill-errands");
        var chest = GameDataManager.Current.GetShopDataList().Values.Single(static offer => offer.AssetName == "tin-chest");
        // The chest is tied to the errands before the schedule is updated and before the greeting
        // is built from it.
        chest.missionListShortcutId = errands.internalId;
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // This greeting is made by hand and opened directly, so the manager's rules on timing and
        // screens play no part.
        PopupManager.OpenPopup(new PromoPopupNavigationData([new ShopPromoPopupData { id = "errands", title = "MISSIONS", shops = [chest], redirect = ShopPromoPopupData.ShopPopupRedirect.RoyalPass }]));
        host.RunSeconds(1);
        host.Tap("TIN_CHEST");
        // Both must hold at once: the errands' page is open and the purchase confirmation lies on
        // top of it.
        host.Until(() => Scenes.GetCurrentMenu<MenuMissions>() is not null && MenuManager.GetInstance()!.ActivePopup is PopupShopConfirmation, "the offer of the errands", 300);
    }
}
