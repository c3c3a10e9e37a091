/*
 * Tests the popups through which an event gives more energy: their titles, a sponsor's film, a
 * boost with extra loot and a drink that costs gold. EnterTheFair writes a running fair into the
 * schedule and walks into it, and the tests that spend or gain something call it first. The class
 * is itself the IAnalytics receiver: a test that hands itself to TrackingManager can read in the
 * list what was given and taken from then on.
 */
namespace TinAndThread.Tests;

/// <summary>More energy for a fair.</summary>
public sealed class EventEnergyTests : AtHome, IAnalytics
{
    /// <summary>
    /// Filled by CurrencyGiven and CurrencyTaken as a signed amount and the item id, for instance
    /// "+5 name". It stays empty until a test sets TrackingManager.Analytics to this object.
    /// </summary>
    readonly List<string> written = [];

    static SeasonalEventData Fair => GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First();

    void IAnalytics.GameStarted(string mode, string stage, string loop) { }
    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop) { }
    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) => written.Add($"+{amount} {itemId}");
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => written.Add($"-{amount} {itemId}");
    void IAnalytics.Upgraded(string? category, string name, int level) { }
    void IAnalytics.CustomEvent(string name) { }

    [Theory]
    [InlineData("winter-fair", "ENERGY_POPUP_TITLE")]
    [InlineData("playroom-arena", "ARENA_ENERGY_MORE")]
    public void EachEventAsksInItsOwnWords(string name, string title)
    {
        PopupManager.OpenPopup(new EnergyEventLayerData((IEnergyEvent)GameDataManager.Current!.GetRegistryEventData().Records.Single(data => data.AssetName == name)));
        host.RunSeconds(1);
        Assert.True(host.Shows(TextProvider.GetText(title)));
    }

    void EnterTheFair()
    {
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        // The start lies one tick in the past, so both entries are already running when the list
        // is handed over.
        var (start, end) = (TickSpan.Now - 1, TickSpan.Now + TimeSpan.TicksPerDay);
        // The fair needs two entries, and they name it by different ids: the player event by
        // schedulerId, the gameplay by internalId.
        schedule.UpdateScheduledEventList(
        [
            new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = Fair.schedulerId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 2, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = Fair.internalId }, startTimeTicks = start, endTimeTicks = end },
        ]);
        EventManager.GetInstance()!.Go(Fair);
        Settle();
        // The choice of difficulty stands before the fair's own page and has to be passed to get
        // there.
        host.Tap("EVENT_DIFFICULTY_GO");
        Settle();
    }

    [Fact]
    public void WhatASponsorGivesIsWrittenDownAndFliesToItsCounter()
    {
        EnterTheFair();
        // Six are spent so that the counter has room for a gift. What is left is read only
        // afterwards, as the mark from which the gain is measured.
        OfflineHelper.TakeCosts([new Cost(Fair.energyConfig.Item, 6)], 0, 0);
        var left = Fair.energyConfig.Item.GetQuantity();
        // Set after the six were spent, so that this cost cannot turn up in the list, which is
        // compared as a whole below.
        TrackingManager.Analytics = this;

        PopupManager.OpenPopup(new EnergyEventLayerData(Fair));
        host.RunSeconds(0.5f);
        host.Tap(TextProvider.GetText("ENERGY_WATCH"));
        // The close button has to be waited for while the film runs, hence the long patience.
        host.Tap("SPONSOR_CLOSE", patience: 1200);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the end of the popup", 120);
        var gain = Fair.energyConfig.Item.GetQuantity() - left;
        Assert.True(gain > 0);
        // Exactly one entry is expected, so the gift may be booked only once, and with the amount
        // by which the counter really rose.
        Assert.Equal([$"+{gain} Instant_Replay_Refresh_Transaction"], written);
        host.RunSeconds(0.5f);
        // Half a second after the popup has gone, one particle rect must still have living
        // particles: the gift on its way to the counter.
        Assert.NotEmpty(Assert.Single(host.World.Scenes.All<UIParticleRect>()).System.Living.ToArray());
    }

    [Fact]
    public void WhatABoostGivesBesideItIsCountedAtOnce()
    {
        EnterTheFair();
        var coin = Fair.GachaItem!;
        // Seven coins are added to the loot before the popup opens, as a second gift beside the
        // boost itself.
        Fair.boostAd.ad!.loots.Add(new() { lootData = new SimpleLootData { itemData = coin, quantity = 7 } });
        PopupManager.OpenPopup(new EventMenuNavigationData(ScreenType.HERO_EVENT_BOOST_POPUP, Fair, false));
        host.RunSeconds(0.5f);
        host.Tap(TextProvider.GetText("ENERGY_WATCH"));
        host.Tap("SPONSOR_CLOSE", patience: 1200);
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is null, "the end of the popup", 120);
        host.RunSeconds(3);
        // The player must have held no coins before for this to be 7. The next check reads the
        // same number from the header, which has to have followed by now.
        Assert.Equal(7, coin.GetQuantity());
        Assert.Equal("7", Header.GetInstance()!.FindActiveHeaderComponent<EventItemComponent>(HeaderEnum.EVENT_GACHA_ITEM)!.count.text.PlainText);
    }

    /// <summary>However many are drunk at once.</summary>
    [Theory, InlineData(10, true), InlineData(9, false)]
    public void ADrinkMayHaveAPrice(int held, bool canPay)
    {
        EnterTheFair();
        var (cocoa, energy, gold) = (Fair.Energy.Potion!, Fair.Energy.Item, GameDataManager.Current!.GetItemDataList().Values.OfType<CurrencyItemData>().First(static item => item.currencyType == CurrencyEnum.GOLD));
        // The costs are kept by conversion type, with the enum's value as the index. The 10 gold
        // is added before the popup opens, so the popup is built with the price.
        GameDataManager.Current.conversionCosts.costsPerType[(int)ItemData.Conversion.Type.ENERGY].costs.Add(new(gold, 10));
        Player.GetInventoryManager().UpdateItem(cocoa.itemType, cocoa.internalId, 2, false, 0, 0);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, held, 0, 0, false);
        var before = energy.GetQuantity();
        PopupManager.OpenPopup(new EnergyEventLayerData(Fair));
        host.RunSeconds(0.5f);
        // The count is part of the button's text, so this tap relies on the two cups put into the
        // inventory above.
        host.Tap(TextProvider.GetText("FAIR_DRINK") + " ×2");
        host.RunSeconds(0.5f);
        // With 10 gold both cups go, the gold falls to 0 and the energy rises by twice the amount
        // of one cup. With 9 gold nothing moves: 2 cups, 9 gold and no gain. The price is
        // therefore paid once for both cups, not 10 for each.
        Assert.Equal(canPay ? (0, 0, 2 * cocoa.conversion.amount) : (2, held, 0), (cocoa.GetQuantity(), Held(CurrencyEnum.GOLD), energy.GetQuantity() - before));
    }
}
