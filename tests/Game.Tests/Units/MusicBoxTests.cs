/*
 * Checks the page that lends a weak toy the level of stronger ones: placing a toy, freeing its
 * slot, ending the slot's rest and buying further slots. The constructor sets five toys to known
 * levels before it opens the page, so a test begins on a settled page with a known shared level.
 * The tests then act through the page or its slots, answer questions with Agree, and compare slot
 * states with the player's balances. Menu and Slot look the page up at each use, so they work only
 * while it is the current menu.
 */
namespace TinAndThread.Tests;

/// <summary>A weak toy is lifted to the level of the best, fights at it, and loses it with its place.</summary>
public sealed class MusicBoxTests : AtHome
{
    readonly PlayableUnitConfig weak;

    public MusicBoxTests()
    {
        var units = GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(unit => !unit.hideInUnitList).Take(5).ToArray();
        // Zip pairs the first toy with level 30 and the fifth with level 4. A toy the player
        // already owns is reused, a missing one is created. The shared level expected below is 24,
        // the lowest of the four strong toys and not the highest.
        foreach (var (unit, level) in units.Zip([30, 28, 26, 24, 4]))
            (Player.GetUnitManager().GetUnitConfig(unit) ?? Player.GetUnitManager().CreateUnitConfig(unit)).UpdateStats(2, level, 0, [], 0);
        weak = Player.GetUnitManager().GetUnitConfig(units[4])!;
        Player.LinkedLvlManager.Init(null);
        MenuLoader.BasicMenuOpen(ScreenType.LINKED_LVL);
        host.Until(() => Scenes.GetCurrentMenu<MenuLinkedLvl>() is not null, "the music box", 300);
        Settle();
    }

    static MenuLinkedLvl Menu => Scenes.GetCurrentMenu<MenuLinkedLvl>()!;
    static LinkedLvlSlot Slot(int place) => Menu.Object.All<LinkedLvlSlot>().ElementAt(place);
    /// <summary>
    /// Sets the balance outright instead of adding to it, so the amounts asserted later do not
    /// depend on what the player began with.
    /// </summary>
    static void Have(CurrencyEnum currency, long amount) => Player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);

    /// <summary>
    /// The question must be a ConfirmPopup. The half second afterwards lets the answer take effect
    /// before a test reads balances or slot states.
    /// </summary>
    void Agree()
    {
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is not null, "the question", 100);
        MenuManager.GetInstance()!.ActivePopup!.Get<ConfirmPopup>()!.Confirm();
        host.RunSeconds(0.5f);
    }

    [Fact]
    public void AWeakToyFightsAtTheSharedLevelWhileItDances()
    {
        var own = weak.GetBattleLibBaseStats().attack;
        Menu.UseSlot(Slot(0));
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is not null, "the choice", 100);
        var choice = MenuManager.GetInstance()!.ActivePopup!.Get<UnitSelectPopup>()!;
        // Single fails the test when the weak toy is missing from the choice or is offered twice.
        choice.OnClick(Enumerable.Range(0, choice.unitList.Count).Select(i => choice.unitList[i]).Single(card => card.UnitConfig == weak));
        choice.OnConfirm();
        // The lent level shows in GetLevel, while RealLevel stays 4. That is what lets the toy
        // fall back to its own attack once the slot is freed.
        Assert.Equal((24, 4, LinkedLvlSlot.State.USED), (weak.GetLevel(), weak.RealLevel, Slot(0).Current));
        Assert.True(weak.GetBattleLibBaseStats().attack > own);

        Menu.FreeSlot(Slot(0));
        Agree();
        Assert.Equal((4, own, LinkedLvlSlot.State.CD), (weak.GetLevel(), weak.GetBattleLibBaseStats().attack, Slot(0).Current));
        // Ending the rest early takes 20 of these 25, which leaves the 5 asserted below.
        Have(CurrencyEnum.HARD, 25);
        Menu.SlotCD(Slot(0));
        Agree();
        Assert.Equal((5L, LinkedLvlSlot.State.BASIC), (Held(CurrencyEnum.HARD), Slot(0).Current));
    }

    [Fact]
    public void ARestThatEndsWhileThePlayerIsAskedCostsNothing()
    {
        // The manager counts places from 1 and Slot counts from 0, so both lines mean the first
        // place.
        Player.LinkedLvlManager.Set(1, new() { refreshEndTime = TimeSyncManager.GetCurrentServerTime() + TimeUnit.HOUR_IN_MS });
        Have(CurrencyEnum.HARD, 25);
        Menu.SlotCD(Slot(0));
        // The question is already open when the hour runs out. The price must therefore be judged
        // when the answer comes: all 25 remain and the slot is ready.
        host.World.Clock.Skip(TimeSpan.FromHours(1));
        host.Run();
        Agree();
        Assert.Equal((25L, LinkedLvlSlot.State.BASIC), (Held(CurrencyEnum.HARD), Slot(0).Current));
    }

    /// <summary>In buttons, or in marbles by whoever has too few of them.</summary>
    [Fact]
    public void PlacesAreBoughtInTheirOrder()
    {
        Assert.Equal([LinkedLvlSlot.State.BASIC, LinkedLvlSlot.State.CAN_BUY, LinkedLvlSlot.State.LOCKED], Enumerable.Range(0, 3).Select(place => Slot(place).Current));
        var slots = GameDataManager.Current!.LinkedLvlData.Slots;
        Have(CurrencyEnum.GOLD, slots[1].costs[0].quantity + 1);
        Have(CurrencyEnum.HARD, slots[2].hardCosts[0].quantity + 1);
        var receipts = Receipts.Collect();
        // This place is still locked, so the click must do nothing. Had it bought anything, HARD
        // would not be untouched in the next assertion.
        Slot(2).Click();
        Slot(1).Click();
        Assert.Equal((1L, slots[2].hardCosts[0].quantity + 1L, LinkedLvlSlot.State.CAN_BUY), (Held(CurrencyEnum.GOLD), Held(CurrencyEnum.HARD), Slot(2).Current));
        // Only 1 GOLD is left, so the price in HARD is taken instead. That needs the player's
        // consent, unlike the purchase in GOLD above.
        Slot(2).Click();
        Agree();
        Assert.Equal((1L, 1L, LinkedLvlSlot.State.BASIC, LinkedLvlSlot.State.CAN_BUY), (Held(CurrencyEnum.GOLD), Held(CurrencyEnum.HARD), Slot(2).Current, Slot(3).Current));
        Assert.Equal([$"{slots[1].costs[0].quantity} GOLD", $"{slots[2].hardCosts[0].quantity} HARD"], receipts.Paid);
        Assert.Equal([1, 2, 3], AccountJson.Read(UserHelper.GetAccountLocalSave())!.player!.accountLinkedLvlManager!.Slots.Keys.Order());
    }

    [Fact]
    public void WhoCannotPayIsShownWhatWouldBringTheRest()
    {
        var data = GameDataManager.Current!;
        // With no price in HARD and no GOLD, the place cannot be paid at all, and the click has to
        // lead to the offer registered for this screen.
        data.LinkedLvlData.slots[1].hardCosts = [];
        data.shopPopups!.popups.Add(new ShopPromoPopupData { id = "purse", screen = ScreenType.LINKED_LVL, shops = [data.GetShopDataList().Values.Single(offer => offer.AssetName == "first-night-bag")] });
        Player.GetBattleHistoryManager().FinishBattle(data.GetBattleDataList()[1], 3, []);
        Have(CurrencyEnum.GOLD, 0);
        Slot(1).Click();
        host.RunSeconds(0.5f);
        Assert.Equal("purse", (MenuManager.GetInstance()!.ActivePopup as PopupPromo)?.Shown.id);
    }
}
