namespace TinAndThread.Gallery;

/// <summary>Ten chests on the round table: closed, one opened by hand, all in a row, and everything open. Then a golden one on its stage.</summary>
public sealed class ChestsPage : GalleryPage
{
    static readonly (string Item, int Quantity)[] loots =
    [
        ("mitten-shard", 10), ("nut-knight-shard", 10), ("rollo-marble-shard", 10), ("bluecap-shard", 10), ("tilly-tinder-shard", 10),
        ("sprocket-unit", 1), ("quill-shard", 10), ("lumi-lantern-shard", 10), ("bramble-unit", 1), ("wax-magus-shard", 10),
    ];

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1_260, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var items = GameDataManager.Current!.GetItemDataList().Values.ToDictionary(item => item.AssetName);
        var offer = GameDataManager.Current.GetShopDataList().Values.Single(offer => offer.AssetName == "ten-tin-chests");
        MenuLoader.GetInstance()!.OpenMenu(new MenuMultiGacha.NavigationData([.. loots.Select(Loot)], new ShopPurchase(offer, offer.FindSection(), "SHOP")));
        visit.Host.Run(30);
        visit.Settle();
        visit.Host.RunSeconds(2);
        visit.InBothLanguages();
        var table = SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuMultiGacha>()!;
        table.Open(table.Object.All<ChestPlace>().First(chest => !chest.IsNewToy));
        visit.Strip("one", seconds: 2, frames: 8);
        visit.Host.Tap("SHOP_OPEN_ALL");
        visit.Host.RunSeconds(0.5f);
        visit.Host.Tap("SKIP");
        for (var toy = 0; toy < 2; toy++)
        {
            visit.Host.Run(30);
            visit.Settle();
            visit.Host.RunSeconds(2);
            visit.Host.Press(Key.Back);
        }
        visit.Host.Run(30);
        visit.Settle();
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("open");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(3);
        visit.Picture("result");
        visit.Host.Tap("GREAT");
        visit.Host.Run(30);
        visit.Settle();
        MenuLoader.GetInstance()!.OpenMenu(new MenuGacha.NavigationData([Loot(("bramble-shard", 30))], GameDataManager.Current.GetShopDataList().Values.Single(offer => offer.AssetName == "golden-chest")));
        visit.Host.Run(30);
        visit.Host.Until(() => !SceneFieldManager.GetInstance()!.IsFadingInOrActive, "the stage is seen", 300);
        visit.Strip("golden", seconds: 7, frames: 8);
        visit.Host.Until(() => MenuManager.GetInstance()!.ActivePopup is PopupResultRewards, "the list", 600);

        Receivable Loot((string Item, int Quantity) loot) =>
            new() { source = (int)ReceivableSourceEnum.SHOP, type = (int)items[loot.Item].itemType, instanceId = items[loot.Item].internalId, quantity = loot.Quantity };
    }
}
