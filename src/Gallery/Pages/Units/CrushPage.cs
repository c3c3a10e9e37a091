namespace TinAndThread.Gallery;

/// <summary>The crush machine with a full tray, at work and with nothing to do.</summary>
public sealed class CrushPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        Have(CurrencyEnum.GOLD, 128_450);
        Have(CurrencyEnum.UNIT_LEVELING, 240);
        Fill(13);

        static void Have(CurrencyEnum currency, long amount) => UserInfo.Get()!.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    static void Fill(int seed)
    {
        foreach (var item in GameDataManager.Current!.GetItemDataList().Values.Where(item => item.IsCrushable))
            UserInfo.Get()!.GetInventoryManager().UpdateItem(item.itemType, item.internalId, seed * item.internalId % 61, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        MenuLoader.BasicMenuOpen(ScreenType.CRUSH_MACHINE);
        visit.SettleScreen();
        visit.InBothLanguages("full");
        visit.Host.Tap(TextProvider.GetText("CRUSH_MACHINE_CRUSH"));
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("sure");
        MenuManager.GetInstance()!.ActivePopup!.Get<CrushMachineConfirmPopup>()!.OnOkButton();
        visit.Strip("at-work", 2.4f);
        Fill(0);
        MenuManager.GetInstance()!.GetCurrentMenu<MenuCrushMachine>()!.Redraw();
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("empty");
    }
}
