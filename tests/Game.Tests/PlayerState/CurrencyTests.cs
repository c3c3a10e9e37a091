/*
 * Checks how the CurrencyManager books gains and spending, and what it tells about them. Each
 * currency has a real amount and a shown one, which lags behind while a gain waits for its reward
 * screen. The constructor sets up a world with a notification bus and writes both kinds of update
 * into news as short texts, so the tests can compare amounts and also the order of the messages.
 */
using static TinAndThread.CurrencyEnum;
using static TinAndThread.ReceivableSourceEnum;

namespace TinAndThread.Tests;

public class CurrencyTests
{
    readonly CurrencyManager currencies = new();
    readonly List<string> news = [];

    public CurrencyTests()
    {
        _ = new World();
        var bus = new NotificationManager();
        World.Current.Scenes.Keep(new SceneObject("bus", bus));
        // One entry is made for each enum value, in enum order. The listeners are added after this
        // and ignore earlier messages, so news starts empty.
        currencies.SetCurrencies([.. Enum.GetValues<CurrencyEnum>().Select(_ => new AccountCurrency { currentValue = 0, totalCurrency = 0 })], LOADING);
        foreach (var type in (Notification.Type[])[Notification.Type.CURRENCY_UPDATE, Notification.Type.CURRENCY_VISUAL_UPDATE])
            bus.AddListener(type, message =>
            {
                var update = (CurrencyUpdateNotification)message;
                news.Add(FormattableString.Invariant($"{(type == Notification.Type.CURRENCY_UPDATE ? "real" : "shown")} {update.oldAmount} {update.newAmount}"));
            }, ignorePreviousNotifications: true);
    }

    /// <summary>
    /// Writes both amounts directly, past SetCurrency, so that no message is sent and the total
    /// stays 0.
    /// </summary>
    void Hold(CurrencyEnum currency, long amount)
    {
        currencies.GetAccountCurrency(currency).currentValue = amount;
        currencies.GetAccountCurrency(currency).visualValue = amount;
    }

    [Theory]
    [InlineData(20, 80, 50)]
    [InlineData(100, 0, 50)]
    [InlineData(130, 0, 20)]
    public void PremiumCurrencyIsPaidFromWhatWasEarnedFirst(long price, long earned, long paid)
    {
        Hold(HARD, 100);
        Hold(HARD_PAID, 50);
        // GetCurrency gives earned and paid together, 150 here. A price of 130 takes the 100
        // earned and then 30 of the 50 paid, which leaves 20.
        currencies.SetCurrency(HARD, currencies.GetCurrency(HARD) - price, SHOP, SHOP, false);
        Assert.Equal((earned, paid), (currencies.GetAccountCurrency(HARD).currentValue, currencies.GetAccountCurrency(HARD_PAID).currentValue));
        Assert.Equal(150 - price, currencies.GetVisualCurrency(HARD_PAID));
        Assert.Equal([$"shown 150 {150 - price}", $"real 150 {150 - price}"], news);
    }

    [Fact]
    public void AGainWaitsForItsRewardScreenUnlessItIsSpentBefore()
    {
        Hold(GOLD, 10);
        currencies.SetCurrency(GOLD, 10, 40, BATTLE, MISSION, false, ignoreTotal: false);
        // The 30 gained count as held and in the total, but the shown amount stays 10.
        Assert.Equal((40, 10, 30), (currencies.GetCurrency(GOLD), currencies.GetVisualCurrency(GOLD), currencies.GetCurrencyTotal(GOLD)));

        // Spending first brings the waiting 30 into view, 10 to 40, and then goes from 40 to 20.
        // Otherwise the shown amount would seem to rise with a purchase.
        currencies.SetCurrency(GOLD, 20, SHOP, SHOP, false);
        Assert.Equal(["real 10 40", "shown 10 40", "shown 40 20", "real 40 20"], news);

        news.Clear();
        currencies.SetCurrency(GOLD, 20, 25, BATTLE, MISSION, false, ignoreTotal: false);
        // The waiting gain belongs to MISSION, so releasing GIFT shows nothing.
        currencies.OnForceReceivable(GIFT);
        currencies.OnForceReceivable(MISSION);
        Assert.Equal(["real 20 25", "shown 20 25"], news);
    }

    [Fact]
    public void ExperienceBeginsAgainWithEachLevel()
    {
        Hold(PLAYER_XP, 900);
        // Going from 900 to 120 is a new level and not a loss, so the total gains 120 instead of
        // losing 780.
        currencies.SetCurrency(PLAYER_XP, 900, 120, BATTLE, BATTLE, false, ignoreTotal: false);
        Assert.Equal((120, 120, 120), (currencies.GetCurrency(PLAYER_XP), currencies.GetVisualCurrency(PLAYER_XP), currencies.GetCurrencyTotal(PLAYER_XP)));
    }

    [Theory]
    [InlineData(-1, 20, -1)]
    [InlineData(0, 0, 0)]
    [InlineData(100, 20, 120)]
    public void AMaximumHasABaseAndAnExtension(long basis, long extension, long max)
    {
        // A base of -1 is not extended: with 20 it stays -1 and does not become 19.
        currencies.SetCurrencyMaxComponent(ENERGY, basis, isBaseValue: true);
        currencies.SetCurrencyMaxComponent(ENERGY, extension, isBaseValue: false);
        Assert.Equal(max, currencies.GetCurrencyMax(ENERGY));
    }

    [Fact]
    public void AnOlderAccountGetsTheNewCurrencies()
    {
        // The saved list is shorter than the enum. Its one entry goes to NECTAR, with the shown
        // amount taken from the real one, and a currency beyond it reads -1.
        currencies.SetCurrencies([new() { currentValue = 5 }], LOADING);
        Assert.Equal((5, 5, -1), (currencies.GetCurrency(NECTAR), currencies.GetVisualCurrency(NECTAR), currencies.GetCurrency(MAGIC_DUST)));
    }
}
