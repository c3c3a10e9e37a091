namespace TinAndThread.Gallery;

/// <summary>A box to fill oneself: empty, half full, and ready for its ribbon.</summary>
public sealed class PackPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1_260, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        AwaitMarket(visit);
        foreach (var (name, taps) in new[] { ("travel-box", 1), ("friends-box", 2) })
        {
            var offer = GameDataManager.Current!.GetShopDataList().Values.Single(offer => offer.AssetName == name);
            MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(new ShopPurchase(offer, offer.FindSection(), "SHOP")));
            visit.Host.Run(30);
            visit.Settle();
            var menu = SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuCustomPack>()!;
            for (var i = 0; i < taps; i++) menu.OnCustomLootSelected(i + 1);
            visit.Host.RunSeconds(1);
            visit.InBothLanguages(name);
        }
        visit.Host.Tap("SHOP_TIE_RIBBON");
        visit.Host.RunSeconds(1);
        visit.Picture("question");
    }

    /// <summary>It isn't open every day.</summary>
    internal static void AwaitMarket(GalleryVisit visit)
    {
        var market = GameDataManager.Current!.GetRegistryShopSectionData().Records.Single(section => section.AssetName == "rag-market");
        ScheduleManager.GetInstance()!.UpdateSchedule();
        for (var day = 0; day < 7 && !market.IsAvailable(); day++)
        {
            visit.Host.World.Clock.Skip(TimeSpan.FromDays(1));
            visit.Host.Run(1);
            ScheduleManager.GetInstance()!.UpdateSchedule();
        }
    }
}
