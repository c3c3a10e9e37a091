/*
 * Checks that a hasty second click on the price of new fights does not also start a fight. The
 * test uses up the fights of a battle, opens the popup at its price and taps the same point three
 * times.
 */
namespace TinAndThread.Tests;

public sealed class InstantReplayTests : AtHome
{
    /// <summary>The fights lie where their price was.</summary>
    [Fact]
    public void ADoubleClickThatBuysTheNightAnewFightsNothing()
    {
        var mirror = GameDataManager.Current!.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas()[0]!;
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 500, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.ENERGY, 50, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        while (InstantFightNetworkHelper.GetRemainingFights(mirror) > 0) Player.GetBattleHistoryManager().FinishBattle(mirror, 3, []);
        PopupManager.OpenPopup(new InstantFightData(mirror, 0, null, instantAfterRefresh: true, null, null));
        host.RunSeconds(1);
        var keys = Held(CurrencyEnum.ENERGY);
        // Kept as a point and not as a button, because the taps must hit the same place whatever
        // lies there after the purchase.
        var price = ScreenReader.Middle(host.Find("INSTANT_REFRESH")!);
        host.Tap(price);
        host.RunSeconds(0.1f);
        host.Tap(price);
        Assert.True(Held(CurrencyEnum.HARD) < 500);
        // The first tap has spent HARD; the second, a tenth of a second later, must leave the
        // energy alone.
        Assert.Equal(keys, Held(CurrencyEnum.ENERGY));
        host.RunSeconds(1);
        host.Tap(price);
        // A second later the same point does start a fight, so the pause is a short one.
        Assert.True(Held(CurrencyEnum.ENERGY) < keys);
    }
}
