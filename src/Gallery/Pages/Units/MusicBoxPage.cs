namespace TinAndThread.Gallery;

/// <summary>The music box with a place in every state, and who may dance.</summary>
public sealed class MusicBoxPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        foreach (var (currency, amount) in new[] { (CurrencyEnum.GOLD, 128_450), (CurrencyEnum.HARD, 1_260) })
            player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        foreach (var (name, level) in new[] { ("rag-witch", 31), ("tin-soldier", 28), ("old-bristle", 26), ("volt-robot", 24), ("mitten", 7), ("quill", 12), ("nurse-tansy", 4), ("bear-medic", 9) })
        {
            var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name);
            (player.GetUnitManager().GetUnitConfig(unit) ?? player.GetUnitManager().CreateUnitConfig(unit)).UpdateStats(2, level, 0, [], 0);
        }
        player.LinkedLvlManager.Init(null);
        foreach (var (slot, unit) in new[] { (1, 3), (2, 18) }) player.LinkedLvlManager.Set(slot, new() { unitId = unit });
        player.LinkedLvlManager.Set(4, new());
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        UserInfo.Get()!.LinkedLvlManager.Set(3, new() { refreshEndTime = TimeSyncManager.GetCurrentServerTime() + 11 * TimeUnit.HOUR_IN_MS });
        MenuLoader.BasicMenuOpen(ScreenType.LINKED_LVL);
        visit.SettleScreen();
        visit.InBothLanguages("box");
        var menu = MenuManager.GetInstance()!.GetCurrentMenu<MenuLinkedLvl>()!;
        menu.UseSlot(menu.Object.All<LinkedLvlSlot>().ElementAt(3));
        visit.Host.RunSeconds(1.5f);
        visit.InBothLanguages("who");
        var popup = MenuManager.GetInstance()!.ActivePopup!.Get<UnitSelectPopup>()!;
        popup.OnClick(popup.unitList[0]);
        popup.OnConfirm();
        visit.Strip("lifted", 1.2f);
    }
}
