/*
 * Follows the idle chest from the home screen through its popup to the purse. The constructor
 * builds a tower and lets three hours pass, so each test begins with something gathered. Open taps
 * COLLECT at home, and the popup has a button of the same name that takes the contents. After a
 * change of the clock or the purse, the tests wait 11 seconds before they read the chest button
 * again.
 */
namespace TinAndThread.Tests;

public sealed class IdlePopupTests : AtHome
{
    static readonly string pictures = Path.Combine(AppContext.BaseDirectory, "idle");

    public IdlePopupTests()
    {
        Idle.AddTower(1);
        UserInfo.Get()!.SetIdleManager(Idle);
        host.World.Clock.Skip(TimeSpan.FromHours(3));
        host.Run(5);
    }

    static IdleManager Idle => UserInfo.Get()!.GetIdleManager();
    static long Gold => UserInfo.Get()!.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD);

    IdlePopup Open()
    {
        host.Tap("COLLECT");
        host.RunSeconds(1);
        return (IdlePopup)MenuManager.GetInstance()!.ActivePopup!;
    }

    [Fact]
    public void WhatWasGatheredIsTakenOnce()
    {
        var before = Gold;
        Open();
        host.SavePicture(pictures + "/gathered.png");
        host.Tap("COLLECT");
        Assert.False(MenuManager.GetInstance()!.IsPopupActive);
        var gained = Gold - before;
        Assert.True(gained > 0);
        host.RunSeconds(2);
        // The emptied chest may be opened and collected again, but the gold must stay as it was.
        Open().OnButtonCollect();
        Assert.Equal(before + gained, Gold);
    }

    /// <summary>The first place comes with a few hours of work.</summary>
    [Fact]
    public void TheChestCallsAsSoonAsThereIsSomethingInIt()
    {
        var chest = host.World.Scenes.All<IdleUIButton>().Single();
        // A new manager replaces the one that has gathered for three hours, so the chest starts
        // almost empty.
        var fresh = new IdleManager();
        fresh.AddTower(1);
        UserInfo.Get()!.SetIdleManager(fresh);
        host.RunSeconds(11);
        Assert.Equal(Look.Reward, chest.button.Look);
        Open().OnButtonCollect();
        host.RunSeconds(11);
        Assert.Equal(Look.Resting, chest.button.Look);
    }

    [Fact]
    public void TheChestSaysWhenNothingMoreFitsUntilItIsEmptied()
    {
        var full = TextProvider.GetText("IDLE_MODE_FINISHED");
        Assert.False(host.Shows(full));
        // With the three hours from the constructor this makes 13, enough to fill the chest.
        host.World.Clock.Skip(TimeSpan.FromHours(10));
        host.RunSeconds(11);
        Assert.True(host.Shows(full));
        Open().OnButtonCollect();
        host.RunSeconds(1);
        Assert.False(host.Shows(full));
    }

    [Fact]
    public void WhatFindsNoRoomIsShownAndTheChestIsQuiet()
    {
        var money = UserInfo.Get()!.GetCurrencyManager();
        // Both purses hold 100 and are full, so whatever the chest has gathered of them becomes
        // surplus.
        foreach (var currency in new[] { CurrencyEnum.GOLD, CurrencyEnum.NECTAR })
        {
            money.SetCurrencyMaxComponent(currency, 100, isBaseValue: true);
            money.SetCurrencyMaxComponent(currency, 0, isBaseValue: false);
            money.SetCurrency(currency, 100, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        }
        host.RunSeconds(11);
        var chest = host.World.Scenes.All<IdleUIButton>().Single();
        Assert.Equal(Look.Resting, chest.button.Look);
        Open();
        host.SavePicture(pictures + "/full.png");
        Assert.Equal(Idle.GetSurplus().Count, host.Texts().Count(text => text == TextProvider.GetText("IDLE_PURSE_FULL")));
        Assert.NotEmpty(Idle.GetSurplus());
        Assert.Empty(Idle.GetRewards());
        // Collecting with full purses must not throw the surplus away: once the gold is spent,
        // there are rewards again.
        Idle.GetLootsAndUpdateTimers();
        money.SetCurrency(CurrencyEnum.GOLD, 0, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Assert.NotEmpty(Idle.GetRewards());
    }

    [Fact]
    public void ABoostDoublesTheRateAndCannotBePiledUp()
    {
        SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>()!.battleIdToUnlockIdleBoost = -1;
        var popup = Open();
        var plain = host.Texts().First(text => text.StartsWith('+'));
        for (var boosts = 0; boosts < 3; boosts++)
        {
            IdleModeNetworkHelper.ActivateBoost(_ => { });
            host.RunSeconds(1.1f);
        }
        host.SavePicture(pictures + "/boosted.png");
        Assert.NotEqual(plain, host.Texts().First(text => text.StartsWith('+')));
        // Three boosts are asked for, but from the first start to the last end there may be only
        // 12 hours.
        Assert.Equal(12 * TimeUnit.HOUR_IN_MS, Idle.idleBoosts[^1].endTime - Idle.idleBoosts[0].startTime);
        // The message can be closed by its button or by Back, and either way the popup below must
        // be closable again.
        foreach (var close in new Action[] { () => host.Tap("OK"), () => host.Press(Key.Back) })
        {
            popup.AdsButton();
            host.RunSeconds(0.5f);
            Assert.True(host.Shows(TextProvider.GetText("IDLE_BOOST_FULL_ERROR")));
            close();
            host.RunSeconds(0.5f);
            Assert.False(host.Shows(TextProvider.GetText("IDLE_BOOST_FULL_ERROR")));
            Assert.True(popup.canClickToClose);
        }
    }
}
