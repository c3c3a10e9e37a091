namespace TinAndThread.Gallery;

/// <summary>The shop of a player with a full purse: its offers, a chest that opens, and its chances.</summary>
public sealed class ShopPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        foreach (var (currency, amount) in new[] { (CurrencyEnum.GOLD, 8_450), (CurrencyEnum.HARD, 1_260) })
            player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        PackPage.AwaitMarket(visit);
        UserInfo.Get()!.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = 1, unlockId = 700, endTimestamp = TimeSyncManager.GetCurrentServerTime() + 5 * TimeUnit.HOUR_IN_MS });
        MenuLoader.BasicMenuOpen(ScreenType.SHOP);
        visit.SettleScreen();
        visit.InBothLanguages();
        visit.Host.Tap("GOLDEN_CHEST");
        visit.InBothLanguages("question");
        visit.Host.Tap("SHOP_CHANCES");
        visit.SettleScreen();
        visit.InBothLanguages("chances");
        visit.Host.Press(Key.Back);
        visit.SettleScreen();
        visit.Host.Press(Key.Back);
        visit.Host.Tap("LITTLE_CHEST");
        visit.Host.RunSeconds(1);
        visit.Host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single().button);
        visit.Host.Until(() => MenuManager.GetInstance()!.GetCurrentMenu<MenuGacha>() is not null, "the chest", 300);
        visit.Host.Until(() => !SceneFieldManager.GetInstance()!.IsFadingInOrActive, "the chest is seen", 300);
        visit.Strip("opening", seconds: 5.5f, frames: 12);
        visit.Host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupResultRewards, "the list", 600);
        visit.Host.RunSeconds(2);
        visit.Picture("result");
        // A list of one thing closes by itself.
        if (visit.Host.CanTap("GREAT")) visit.Host.Tap("GREAT");
        visit.SettleScreen();
        Tab(3);
        visit.SettleScreen();
        visit.InBothLanguages("market");
        Tab(2);
        visit.SettleScreen();
        visit.InBothLanguages("supplies");
        SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuShop>()!.Show(GameDataManager.Current!.GetShopDataList().Values.Single(offer => offer.AssetName == "first-night-bag"));
        visit.Host.RunSeconds(1);
        visit.Host.Tap("FIRST_NIGHT_BAG");
        visit.InBothLanguages("bundle");
        visit.Host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single().button);
        visit.Host.Tap("GREAT");
        visit.Host.RunSeconds(3);
        visit.Picture("sold-out");
    }

    static void Tab(int place) => SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuShop>()!.Object.All<ShopTab>().ElementAt(place).button.Click();
}
