/*
 * Checks how rewards are gathered and sorted into lines, and how a new level is celebrated on the
 * home page. The first test works on plain data, while the other two start the game in a headless
 * host and report a level change through UpdateChanges. Both need the first steps marked as
 * complete before that change is reported.
 */
namespace TinAndThread.Tests;

public sealed class LevelUpTests
{
    sealed class Thing(ItemType type) : ItemData(type);

    static ItemData Item(int id, ItemType type, Rarity rarity, bool hidden = false) => new Thing(type) { internalId = id, rarity = rarity, hide = hidden };

    [Fact]
    public void WhatWasReceivedIsOneLineAnItemInOrder()
    {
        // Created only for what its construction sets up; nothing here reads it.
        _ = new World();
        var items = new[]
        {
            Item(1, ItemType.SHARD, Rarity.LEGENDARY), Item(2, ItemType.UNIT, Rarity.EPIC), Item(3, ItemType.UNIT, Rarity.MYTHIC),
            Item(4, ItemType.CURRENCY, Rarity.RARE), Item(5, ItemType.GEAR, Rarity.MYTHIC), Item(6, ItemType.CURRENCY, Rarity.MYTHIC, hidden: true),
        }.ToDictionary(item => item.internalId);
        var data = new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP);
        // Quantities of one item are added up, so 50 and 75 make one line of 125, and the 0 for
        // item 3 changes nothing. The unknown id 99 is dropped.
        foreach (var (id, quantity) in ((int, long)[])[(1, 5), (5, 1), (4, 50), (2, 1), (6, 9), (4, 75), (3, 1), (3, 0), (99, 4)])
            ResultRewardsData.AddLoot(items, id, quantity, data.shownLoots, data.allDict);
        data.shownLoots.Sort(new LongRewardComparer());
        // Type goes before rarity: the legendary shard stands ahead of the mythic gear, and only
        // among the two units does mythic precede epic. The hidden item 6 has no line here but is
        // kept in allLoots.
        Assert.Equal([(4, 125L), (3, 1L), (2, 1L), (1, 5L), (5, 1L)], data.shownLoots.Select(line => (line.ID, line.quantity)));
        Assert.Equal([1, 2, 3, 4, 5, 6], data.allLoots.Select(line => line.ID).Order());
    }

    [Fact]
    public void ANewLevelIsCelebratedOnTheHomePageAndItsRewardsShowAfterwards()
    {
        using var host = new HeadlessHost(GameWorld.Create(), 1920, 1080);
        GameServices.StartAtHome();
        host.AwaitScreen();
        var money = UserInfo.Get()!.GetCurrencyManager();
        // The reward is booked at once, from 100 to 120, with the level reward as the source of
        // the rise. The shown amount lags behind until the celebration is closed.
        money.SetCurrency(CurrencyEnum.HARD, 100, 120, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.PLAYER_LEVEL_REWARD, false, ignoreTotal: false);

        FtueManager.GetInstance()!.isComplete = true;
        UserInfo.Get()!.UpdateChanges([new CurrencyChangeTracer { changeType = ChangeType.Level, newValue = 3 }], ReceivableSourceEnum.BATTLE, false);
        host.RunSeconds(2);
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "journey", "level-up.png"));
        Assert.Equal(100, money.GetVisualCurrency(CurrencyEnum.HARD));
        host.Tap("GREAT");
        Assert.Equal((120, false), (money.GetVisualCurrency(CurrencyEnum.HARD), LevelUpPopupManager.GetInstance()!.IsRunning));
        Assert.Empty(host.World.Log.Errors);
    }

    /// <summary>The fanfare answers the tap that made room for it.</summary>
    [Fact]
    public void APopupThatMakesRoomForANewLevelClosesInSilence()
    {
        using var host = new HeadlessHost(GameWorld.Create(), 1920, 1080);
        GameServices.StartAtHome();
        host.AwaitScreen();
        FtueManager.GetInstance()!.isComplete = true;
        // The call with a new level must be the second one, since it leaves the level popup open.
        // A plain closing plays one sound, and the closing that makes way for the fanfare plays
        // none.
        Assert.Equal((1, 0), (SoundsOfClosing(isNewLevel: false), SoundsOfClosing(isNewLevel: true)));
        host.Run(3);
        Assert.IsType<PopupLevelUp>(MenuManager.GetInstance()!.ActivePopup);

        int SoundsOfClosing(bool isNewLevel)
        {
            PopupManager.OpenPopup(new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP));
            // Lets the popup finish opening, so that the count taken after Close isn't raised by
            // sounds from before.
            host.RunSeconds(2);
            // Reported while the popup is still open, so the celebration has to wait until that
            // popup closes.
            if (isNewLevel) UserInfo.Get()!.UpdateChanges([new CurrencyChangeTracer { changeType = ChangeType.Level, newValue = 3 }], ReceivableSourceEnum.BATTLE, false);
            MenuManager.GetInstance()!.ActivePopup!.Close();
            host.Run();
            return host.World.Sound.PlayingCount;
        }
    }
}
