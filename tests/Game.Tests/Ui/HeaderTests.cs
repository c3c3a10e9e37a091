/*
 * Checks the header with its currency counters, and how gains are held back until a menu counts
 * them up. The constructor starts a whole game without a window and opens the home page; Show then
 * chooses the counters and Gain raises a currency. A gain waits in CurrencyIncrementManager until
 * IncrementCurrencies hands it to its counter, which climbs to the new value over time. Since much
 * happens over several frames, the tests run the host before they look.
 */
namespace TinAndThread.Tests;

public sealed class HeaderTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());
    readonly User user = new();

    public HeaderTests()
    {
        // Services and game data come first, then the kept player object, then navigation. The
        // account is checked before the menu scene opens, because the header shows what this user
        // owns.
        CoreServices.Place();
        GameDataManager.Current = GameContent.Load(host.World.Content);
        host.World.Scenes.Keep(new SceneObject("Player", new ScheduleManager(), new TutorialManager(), new ShopManager(), user));
        NavigationScenes.PlaceNavigation();
        user.CheckAccount();
        SceneFieldManager.GetInstance()!.OpenMenuScene();
        host.Run(2);
        host.AwaitScreen();
        host.Run(5);
    }

    static Header Header => Header.GetInstance()!;
    static CurrencyIncrementManager Gains => CurrencyIncrementManager.GetInstance()!;

    public void Dispose()
    {
        // Every test therefore also fails if anything was logged as an error on the way.
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    /// <summary>
    /// Replaces all parts on the right side with the given ones, in that order. Called without
    /// parts it leaves the panel empty.
    /// </summary>
    void Show(params HeaderEnum[] parts)
    {
        Header.Object.IsActive = true;
        Header.Clear();
        foreach (var part in parts) Header.AddComponent(new HeaderParam(part, HeaderSide.RIGHT));
        Header.Show();
        host.Run(3);
    }

    /// <summary>
    /// SetCurrency takes the new total, so the gain is added to the current holding first. The
    /// source matters, because menus decide by it what to count up.
    /// </summary>
    void Gain(CurrencyEnum currency, long amount, ReceivableSourceEnum source = ReceivableSourceEnum.BATTLE) => user.GetUserInfo().GetCurrencyManager()
        .SetCurrency(currency, user.GetUserInfo().GetCurrencyManager().GetCurrency(currency) + amount, source, source, false);

    [Fact]
    public void EachPartIsShownOnceInTheOrderOfTheMenu()
    {
        // Gold is asked for twice but may appear only once, at its first place.
        Show(HeaderEnum.GOLD, HeaderEnum.ENERGY, HeaderEnum.GOLD);
        var gold = Header.FindActiveHeaderComponent(HeaderEnum.GOLD);
        Assert.Equal([HeaderEnum.GOLD, HeaderEnum.ENERGY], Header.rightPanel.Children.Select(part => part.GetInChildren<HeaderComponent>()!.type));
        Show(HeaderEnum.ENERGY, HeaderEnum.GOLD);
        // The counter is reused and moved, not built anew: the same object now stands second. Once
        // removed, it is kept inactive for the next time.
        Assert.Same(gold, Header.FindActiveHeaderComponent(HeaderEnum.GOLD));
        Assert.Same(gold!.Object, Header.rightPanel.Children[1]);
        Show();
        Assert.Empty(Header.rightPanel.Children);
        Assert.False(gold.Object.IsActive);
        Assert.Same(gold, Header.FindInactiveHeaderComponent(HeaderEnum.GOLD));
    }

    [Fact]
    public void GainsAreAddedUpAndCountedUpOnce()
    {
        Show(HeaderEnum.GOLD);
        var gold = (CurrencyComponent)Header.FindActiveHeaderComponent(HeaderEnum.GOLD)!;
        // Forgets what starting the game may have gained, so that only the next two gains are
        // pending.
        Gains.ResetIncrements();
        Gain(CurrencyEnum.GOLD, 50);
        Gain(CurrencyEnum.GOLD, 30);
        var pending = Gains.GetIncrement(CurrencyEnum.GOLD)!;
        // Both gains merge into one entry: 50 and 30 make a difference of 80.
        Assert.Equal(80, pending.newValue - pending.oldValue);
        Header.IncrementCurrencies();
        // The entry is gone as soon as the counter has taken it over, so a second call cannot
        // count it again.
        Assert.Null(Gains.GetIncrement(CurrencyEnum.GOLD));
        host.RunSeconds(0.3f);
        // The text may carry a limit after a slash and commas between thousands; both must go
        // before it can be parsed. After 0.3 seconds the number has to lie strictly between old
        // and new.
        var between = long.Parse(gold.count.text.Text.Split('/')[0].Replace(",", ""));
        Assert.InRange(between, pending.oldValue + 1, pending.newValue - 1);
        host.RunSeconds(1);
        Assert.StartsWith(pending.newValue.ToString("n0", TextProvider.NumberFormat), gold.count.text.Text);
        Assert.Null(gold.count.Increment);
    }

    /// <summary>The album of a fair pays coins, but has no counter for them.</summary>
    [Fact]
    public void ACounterKnowsWhatWasGainedWhileItWasAway()
    {
        var coins = GameDataManager.Current!.castleItem!;
        HoldCoins(10);
        Header.AddComponent(HeaderEnum.CASTLE_CURRENCY, HeaderSide.RIGHT);
        Header.Show();
        Header.IncrementCurrencies();
        host.Run(5);
        Show(HeaderEnum.GOLD);
        // The holding rises from 10 to 20 while only gold is shown, and IncrementCurrencies finds
        // no counter for the coins. When the counter returns it must read 20, not the 10 it last
        // showed.
        HoldCoins(20);
        Header.IncrementCurrencies();
        Show(HeaderEnum.CASTLE_CURRENCY);
        Assert.Equal("20", ((EventItemComponent)Header.FindActiveHeaderComponent(HeaderEnum.CASTLE_CURRENCY)!).count.text.Text);

        void HoldCoins(int amount) => user.GetUserInfo().GetInventoryManager().UpdateItem(coins.itemType, coins.internalId, amount, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);
    }

    [Fact]
    public void AMenuCountsUpOnlyWhatItsResultScreensShowed()
    {
        var rule = new ResultScreenIncrement([ReceivableSourceEnum.SHOP], true, ScreenType.SHOP_RESULT_POPUP);
        Gain(CurrencyEnum.GOLD, 5, ReceivableSourceEnum.SHOP);
        // The result popup itself does not count up, and the gain stays pending for the menu below
        // it.
        Assert.False(rule.ShouldIncrement(ScreenType.SHOP_RESULT_POPUP, isPopup: true));
        Assert.NotNull(Gains.GetIncrement(CurrencyEnum.GOLD));
        // The first menu after the popup may count up, and only once: asking again yields false.
        Assert.True(rule.ShouldIncrement(ScreenType.SHOP, isPopup: false));
        Assert.False(rule.ShouldIncrement(ScreenType.SHOP, isPopup: false));
        // A mission is not among the sources of this rule, so the answer is no and the pending
        // gain is dropped.
        Gain(CurrencyEnum.GOLD, 5, ReceivableSourceEnum.MISSION);
        Assert.False(rule.ShouldIncrement(ScreenType.SHOP, isPopup: false));
        Assert.Null(Gains.GetIncrement(CurrencyEnum.GOLD));
    }

    [Fact]
    public void AConfirmationClosesBeforeItActs()
    {
        var did = new List<string>();
        // The action notes whether a popup is still active while it runs. "yes False" proves that
        // the window had closed before.
        PopupManager.OpenPopup(new ConfirmPopupData("", "Really?", () => did.Add($"yes {MenuManager.GetInstance()!.IsPopupActive}"), onCancel: () => did.Add("no")));
        host.Run(3);
        ((ConfirmPopup)MenuManager.GetInstance()!.ActivePopup!).Confirm();
        host.Run(3);
        PopupManager.OpenPopup(new ConfirmPopupData("", "Really?", null, onCancel: () => did.Add("no")));
        host.Run(3);
        // Back closes the popup without calling onCancel, so "no" never reaches the list.
        host.Press(Key.Back);
        Assert.False(MenuManager.GetInstance()!.IsPopupActive);
        Assert.Equal(["yes False"], did);
    }

    [Fact]
    public void EarnedItemsFlyToTheirCounterAndAreGone()
    {
        Show(HeaderEnum.GOLD);
        var gold = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.GOLD)!;
        var flying = ParticleToHeader.Of(gold);
        ParticleMenuCreator.CreateParticle(flying.particlesToSpawn, gold.internalId, Header.Object, new(600, 500));
        // No counter belongs to the id -5, so this call must spawn nothing and a single burst
        // remains.
        ParticleMenuCreator.CreateParticle(flying.particlesToSpawn, -5, Header.Object, new(600, 500));
        var burst = Assert.Single(Header.Object.All<UIParticleRect>());
        // After 0.6 seconds particles are still in flight; after 3.1 seconds in all, the burst has
        // removed itself from the header.
        host.RunSeconds(0.6f);
        Assert.NotEmpty(burst.System.Living.ToArray());
        host.RunSeconds(2.5f);
        Assert.Empty(Header.Object.All<UIParticleRect>());
    }

    [Fact]
    public void GainsOfABattleAreCountedUpWhenTheHomePageIsBack()
    {
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        Settle();
        // Only the 700 gold gained away from the home page should be pending on the way back.
        Gains.ResetIncrements();
        Gain(CurrencyEnum.GOLD, 700);
        SceneFieldManager.GetInstance()!.NavigationGoBack();
        // The entry vanishes when counting begins, not when it ends, hence the two further seconds
        // before the text is compared.
        host.Until(() => Gains.GetIncrement(CurrencyEnum.GOLD) is null, "the gain is counted up", 300);
        Settle();
        host.RunSeconds(2);
        Assert.Equal(user.GetUserInfo().GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD).ToString("n0", TextProvider.NumberFormat),
            ((CurrencyComponent)Header.FindActiveHeaderComponent(HeaderEnum.GOLD)!).count.text.Text);
    }

    /// <summary>At midnight something else may be given before the popup with a gift has closed.</summary>
    [Fact]
    public void WhatIsNotCountedUpShowsAtOnce()
    {
        PopupManager.OpenPopup(new ConfirmPopupData("", "A gift", null));
        host.Run(3);
        // Two gains from different sources arrive while the popup is open. Even if the gold is not
        // counted up step by step, its counter must show the full amount after closing.
        Gain(CurrencyEnum.GOLD, 700, ReceivableSourceEnum.DAILY_LOGIN);
        Gain(CurrencyEnum.HARD, 1, ReceivableSourceEnum.MISSION);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.RunSeconds(2);
        Assert.Equal(user.GetUserInfo().GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD).ToString("n0", TextProvider.NumberFormat),
            ((CurrencyComponent)Header.FindActiveHeaderComponent(HeaderEnum.GOLD)!).count.text.Text);
    }

    void Settle()
    {
        // Lets a scene change begin first; otherwise a fade that has not started would already
        // pass for finished.
        host.Run(2);
        host.Until(() => SceneFieldManager.GetInstance()!.fading.IsInStandBy(), "the screen is free", 600);
    }
}
