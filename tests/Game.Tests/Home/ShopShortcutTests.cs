/*
 * Follows the free chest from the home page to the shop and back, and checks that its stored
 * status turns from not ready to ready a day after it was taken.
 */
namespace TinAndThread.Tests;

/// <summary>The free chest on the home page.</summary>
public sealed class ShopShortcutTests : AtHome
{
    [Fact]
    public void ItLeadsToTheShopAndThenTellsTheTimeUntilTheNextOne()
    {
        var offer = GameDataManager.Current!.GetShopDataShortcut()!;
        host.Tap("SHOP_FREE");
        Settle();
        Assert.Equal(ScreenType.SHOP, MenuManager.GetInstance()!.CurrentMenu?.Data.screenType);
        // Taken by a direct request, so the test doesn't depend on the shop's layout.
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = offer.internalId, scope = (int)offer.scope }, static result => Assert.Null(result!.error));
        host.Press(Key.Back);
        Settle();
        host.RunSeconds(2);
        Assert.Equal((int)UIShopShortcut.ShortcutStatus.NOT_READY, UserHelper.GetShortcutStatut());
        host.World.Clock.Skip(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal((int)UIShopShortcut.ShortcutStatus.READY, UserHelper.GetShortcutStatut());
    }
}
