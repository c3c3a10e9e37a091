/*
 * Gives the player VIP tickets and checks what the levels reached with them unlock, show and pay
 * out. Earn is the way in for the tests: it sends tickets through the same local reward and loot
 * steps as a mission, after which the level is read from the VIP manager. Tests that need other
 * level data change it before earning, then open the VIP popup and tap through it on the running
 * host that the base class supplies.
 */
namespace TinAndThread.Tests;

/// <summary>Levels are reached by playing, felt at once, and pay once.</summary>
public sealed class FriendsOfTheHouseTests : AtHome
{
    static VIPManager Vip => Player.VipManager;

    static void Earn(int tickets)
    {
        var response = new BaseLootResponse();
        // The reward is first written into the response and reaches the player's managers with
        // TakeLoots, so both calls are needed.
        OfflineHelper.AddRewardsLocally([new(GameDataManager.Current!.vipData.item!, tickets)], response, ReceivableSourceEnum.MISSION);
        Player.TakeLoots(response, null, false);
    }

    [Fact]
    public void EveryLevelIsFeltAtOnce()
    {
        // Limits are noted before any ticket is earned, since the last check compares against
        // them. The drawer is the first shop unlock of the highest level.
        var (keys, hours, drawer) = (Player.GetCurrencyManager().GetCurrencyMax(CurrencyEnum.ENERGY), Vip.IdleAfk, GameDataManager.Current!.vipData.lvls[^1].shopUnlock[0]);
        // The first level costs 20 tickets: 19 leave the player at level 0 and one more lifts him
        // to 1. With 700 on top he has 720, which is level 8, and several levels are passed in one
        // go.
        Earn(19);
        Assert.Equal((0, false), (Vip.lvl, Vip.IsBypassed(VipLevel.AdsBypass.IDLE)));
        Earn(1);
        Assert.Equal((1, true), (Vip.lvl, Vip.IsBypassed(VipLevel.AdsBypass.IDLE)));
        Earn(700);
        Assert.Equal((8, keys + 10, hours + 120, 1, true), (Vip.lvl, Player.GetCurrencyManager().GetCurrencyMax(CurrencyEnum.ENERGY), Vip.IdleAfk, BattleRunner.addMaxSpeed, drawer.IsOpen()));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void WhatASeatOpensIsShownInTheShopWhereThePlayerIsOrCanBeHadAtOnce(bool isInShop)
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        Earn(720);
        MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(null));
        host.Until(() => Scenes.GetCurrentMenu<MenuShop>() is not null, "the shop", 300);
        Settle();
        var shop = Scenes.GetCurrentMenu<MenuShop>();
        // Emptying the tabs leaves the drawer without a place in the shop, so the tap has to open
        // it as a pack of its own.
        if (!isInShop) ShopManager.GetMenuShop(0)!.tabs.ForEach(static tab => tab.sections.Clear());
        PopupManager.BasicOpenPopup(ScreenType.VIP_POPUP);
        host.RunSeconds(1);
        host.Tap(TextProvider.GetText("VIP_SHOP_UNLOCK_BOOST", TextProvider.GetText("GRANDMAS_DRAWER")));
        host.RunSeconds(1);
        // The same shop object must still be there, which shows that the popup led back to it and
        // did not open a second one.
        if (isInShop) Assert.True(Scenes.GetCurrentMenu<MenuShop>() == shop && host.CanTap("GRANDMAS_DRAWER"));
        else Assert.NotNull(Scenes.GetCurrentMenu<MenuCustomPack>());
    }

    [Theory]
    [InlineData("ui/icon-mark-gift")]
    [InlineData(null)]
    public void ALevelNeedsNoSeatOfItsOwn(string? picture)
    {
        // The picture is changed before the popup is built, and the gift must be collectable with
        // an icon or with none.
        GameDataManager.Current!.vipData.lvls[0].icon = picture is null ? null : new(picture);
        Earn(20);
        PopupManager.BasicOpenPopup(ScreenType.VIP_POPUP);
        host.RunSeconds(1);
        Assert.True(host.CanTap("COLLECT"));
    }

    [Fact]
    public void AToyThatASeatGivesIsWelcomed()
    {
        // The toy must be one that the player lacks and that the unit list shows, otherwise there
        // would be no newcomer to welcome.
        var toy = GameDataManager.Current!.GetItemDataList().Values.OfType<UnitItemData>().First(static item => item.GetPlayableUnitData() is { hideInUnitList: false } toy && !Player.GetUnitManager().HasUnit(toy.internalId));
        GameDataManager.Current.vipData.lvls[0].rewards = [new(toy, 1)];
        Earn(20);
        PopupManager.BasicOpenPopup(ScreenType.VIP_POPUP);
        host.RunSeconds(1);
        host.Tap("COLLECT");
        host.Until(() => Scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        host.Tap("GREAT");
        host.Until(() => Scenes.GetCurrentMenu<Homepage>() is not null && SceneFieldManager.IsAtRest, "home again", 600);
        // Being welcomed once has to clear the waiting list, or the toy would be greeted again
        // later.
        Assert.Empty(UserHelper.GetToysToWelcome());
    }

    [Fact]
    public void EachGiftIsHandedOverOnce()
    {
        // Sixty tickets reach level 2, so two gifts of 50 marbles are waiting.
        Earn(60);
        var marbles = Held(CurrencyEnum.HARD);
        // The button is found by the badge it carries, a concierge badge that tracks the VIP one.
        // Single fails the test if no button or more than one matches.
        host.Tap(Scenes.GetCurrentMenu<Homepage>()!.Object.All<Button>().Single(button => button.Object.All<ButtonBadge>().Any(badge => badge.badge.updater is ConciergeBadge { tracked: [{ updater: VIPBadgeUpdater }] })));
        host.Until(() => Scenes.GetCurrentMenu<ConciergeMenu>() is not null, "the porter", 300);
        Settle();
        host.Tap("VIP_TITLE");
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is VipPopup, "the seats", 300);
        for (var gift = 1; gift <= 2; gift++)
        {
            Settle();
            host.RunSeconds(1);
            host.Tap("COLLECT");
            host.Tap("GREAT");
            host.RunSeconds(1);
            Assert.Equal((marbles + gift * 50, gift), (Held(CurrencyEnum.HARD), Vip.lastCollected));
        }
        // A third request goes past the popup straight to the helper. It must be answered with an
        // error and leave the purse at 100 more than before, and the saved account must also
        // remember gift 2 as the last.
        VipNetworkHelper.Collect(result => Assert.NotNull(result!.error));
        Assert.Equal((marbles + 100, 2, 2), (Held(CurrencyEnum.HARD), AccountJson.Read(UserHelper.GetAccountLocalSave())!.player!.vipManager!.lastCollected, Vip.lvl));
    }
}
