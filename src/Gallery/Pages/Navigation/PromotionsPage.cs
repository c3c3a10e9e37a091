namespace TinAndThread.Gallery;

/// <summary>What greets a player at home: a toy and some offers.</summary>
public sealed class PromotionsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        PackPage.AwaitMarket(visit);
        var player = UserInfo.Get()!;
        foreach (var battle in new[] { 1, 2, 3, 4, 5, 6 }) player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[battle], 3, []);
        player.SetLevel(5);
        // Nobody is offered what he can't pay.
        player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 500, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = 1, unlockId = 700, endTimestamp = TimeSyncManager.GetCurrentServerTime() + 5 * TimeUnit.HOUR_IN_MS });
        PromoPopupManager.GetInstance()!.OnBattleResult(BattleModeEnum.NORMAL, false);
        foreach (var promotion in GameDataManager.Current!.shopPopups.popups)
        {
            PopupManager.OpenPopup(new PromoPopupNavigationData([promotion], seenNotIgnored: false));
            visit.Host.RunSeconds(1.5f);
            visit.InBothLanguages(promotion.AssetName);
            visit.Host.Press(Key.Back);
            visit.Host.RunSeconds(0.5f);
        }
    }
}
