/*
 * Checks when the shop marks an offer or a section as new and how many such marks the shop
 * notification counts. Each test works on a section of its own with two offers, one opened by an
 * unlock record and one by a scheduled event. Open and the unlock records begin an occasion,
 * AddItemSaves stands for the player's look at the section, and News reads the marks that remain.
 */
namespace TinAndThread.Tests;

/// <summary>What is offered for a while is new until the player has looked at it, and new again the next time.</summary>
public sealed class ShopNewsTests
{
    const int Chance = 77, Window = 78, Section = 79;

    /// <summary>
    /// Not readonly, because a test puts a second game in its place, begun from the preferences of
    /// the first.
    /// </summary>
    PlayedGame game = PlayedGame.Begin();
    static ShopManager Shop => ShopManager.GetInstance()!;
    /// <summary>
    /// Read once at the start as well, so that marks from other offers do not disturb the
    /// comparison.
    /// </summary>
    static int Waiting => ((ShopCheckNotification)NotificationManager.GetInstance()!.GetLastNotification(Notification.Type.SHOP_CHECK)!).count;

    readonly ShopData onceOpened = new() { internalId = 9001, prefabs = [new()], promoType = ShopPromoType.UNLOCK, shopDataSpecialParameters = new ShopDataUnlockParameters { unlockId = Chance } };
    readonly ShopData onDays = new() { internalId = 9002, prefabs = [new()], promoType = ShopPromoType.SCHEDULED, shopDataSpecialParameters = new ShopDataScheduledParameters { schedulerId = Window } };
    readonly ShopSectionData market = new() { internalId = Section, isScheduled = true };

    public ShopNewsTests() => Stock();

    /// <summary>
    /// Apart from the constructor because the section has to be registered again whenever a new
    /// game has begun.
    /// </summary>
    void Stock()
    {
        market.shopDatas = [onceOpened, onDays];
        GameDataManager.Current!.GetRegistryShopSectionData().Add(market);
    }

    /// <summary>
    /// The id of an event is id + list, so Open(1000) makes 1078 and 1079. The same numbers again
    /// are the same occasion, while 2000 makes 2078 and 2079, which are new.
    /// </summary>
    void Open(int id, int hours) => ScheduleManager.GetInstance()!.UpdateScheduledEventList(
    [
        .. new[] { Window, Section }.Select(list => new ScheduleEvent
        {
            id = id + list, kind = ScheduleManager.Kind.ShopRefresh, data = new SectionSecheduleEventData { listId = list },
            startTimeTicks = TickSpan.Now, endTimeTicks = TickSpan.Now + hours * TimeSpan.TicksPerHour,
        })
    ]);

    string News => string.Join(' ', new[] { (Shop.HasNewBadge(onceOpened), "chance"), (Shop.HasNewBadge(onDays), "offer"), (Shop.HasNewBadge(market), "section") }.Where(mark => mark.Item1).Select(mark => mark.Item2));

    [Fact]
    public void MarksComeWithEachTimeAndGoWithALook()
    {
        var before = Waiting;
        Assert.Equal("", News);
        Open(id: 1000, hours: 2);
        game.Player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = 5, unlockId = Chance, endTimestamp = TimeSyncManager.GetCurrentServerTime() + 3 * TimeUnit.HOUR_IN_MS });
        Shop.CheckShops();
        Assert.Equal(("chance offer section", before + 3), (News, Waiting));

        Shop.AddItemSaves(market);
        Assert.Equal(("", before), (News, Waiting));

        // The look has to outlive a restart: the second game opens the same events and must show
        // no marks.
        game.User.SaveLocally();
        game = PlayedGame.Begin(game.Preferences);
        Stock();
        Open(id: 1000, hours: 2);
        Assert.Equal("", News);
        Open(id: 2000, hours: 2);
        game.Player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = 6, unlockId = Chance, endTimestamp = TimeSyncManager.GetCurrentServerTime() + TimeUnit.HOUR_IN_MS });
        Assert.Equal("chance offer section", News);
        Assert.Equal([false, true], ShopManager.GetUnlocked(Chance).OrderBy(static chance => chance.id).Select(chance => Shop.HasNewBadge(onceOpened, chance)));

        // After 1.5 hours chance 6 is over and chance 5 has been looked at, so only the two-hour
        // events keep their marks; an hour later they have ended too.
        game.Wait(TimeSpan.FromHours(1.5));
        Assert.Equal("offer section", News);
        game.Wait(TimeSpan.FromHours(1));
        Assert.Equal("", News);
    }

    [Fact]
    public void WhatWasStillLockedIsNewWhenItOpens()
    {
        Open(id: 1000, hours: 2);
        onDays.conditions = [new() { unlockType = GlobalUnlockType.VipLvl, vipLvl = 8 }];
        // A look at the section while the offer is locked must not count for that offer. Once the
        // condition is gone only "offer" shows, as the section itself has been seen.
        Shop.AddItemSaves(market);
        Assert.Equal("", News);
        onDays.conditions = [];
        Assert.Equal("offer", News);
    }
}
