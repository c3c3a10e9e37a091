namespace TinAndThread.Gallery;

/// <summary>The gear of toys in all its states, and the page of a piece.</summary>
public sealed class GearPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        foreach (var (currency, amount) in new[] { (CurrencyEnum.GOLD, 128_450), (CurrencyEnum.UNIT_LEVELING, 240) })
            player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[GameConstants.gearsBattleId], 3, []);
        foreach (var (name, level, star, tier, slots) in new (string, int, int, int, SlotType[])[]
                 {
                     ("tin-soldier", 99, 5, 1, [SlotType.HEAD, SlotType.CHEST]), ("quill", 96, 5, 1, [SlotType.HEAD, SlotType.CHEST, SlotType.HANDS, SlotType.FEET]),
                     ("bear-medic", 25, 2, 0, [SlotType.HEAD]), ("mitten", 9, 2, 0, []),
                 })
            (player.GetUnitManager().GetUnitConfig(Unit(name)) ?? player.GetUnitManager().CreateUnitConfig(Unit(name))).UpdateStats(star, level, tier, [.. slots], 0);
        foreach (var (name, quantity) in new[] { ("magnet-gloves", 1), ("cork-boots", 3), ("button-mail", 2), ("peg-gauntlets", 1), ("thimble-helm", 1) })
            player.GetInventoryManager().UpdateItem(ItemType.GEAR, Gear(name).internalId, quantity, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        foreach (var name in new[] { "tin-soldier", "quill", "bear-medic", "mitten", "rag-witch" })
        {
            Show(visit, new UnitDetailMenuData(UserInfo.Get()!.GetUnitManager().GetUnitConfig(Unit(name)), Unit(name)));
            visit.Host.Tap(TextProvider.GetText("UNIT_TAB_GEAR"));
            visit.InBothLanguages(name);
        }
        foreach (var (toy, piece) in new[] { ("tin-soldier", "spring-boots"), ("bear-medic", "button-mail"), ("mitten", "needle-and-thread"), ("bear-medic", "magnet-gloves") })
        {
            var config = UserInfo.Get()!.GetUnitManager().GetUnitConfig(Unit(toy))!;
            Show(visit, new MenuGearOverview.NavigationData(config, config.GearTier![Gear(piece).slotType]!));
            visit.InBothLanguages(piece);
            if (piece == "button-mail") Sew(visit);
        }
        var story = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;
        foreach (var battle in story.Take(4).SelectMany(region => region.GetBattleDatas())) UserInfo.Get()!.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        var wanted = Gear("cork-boots");
        Show(visit, new FindShortcutData(ScreenType.FIND_GEAR, wanted.nameLoca, wanted.iconRef, wanted.shortcuts, wanted.battleShortcutIds));
        visit.InBothLanguages("find");
    }

    /// <summary>The moment that rewards.</summary>
    static void Sew(GalleryVisit visit)
    {
        visit.Host.Tap(TextProvider.GetText("GEAR_PUT_ON"));
        visit.Host.RunSeconds(0.5f);
        visit.Picture("sewn");
    }

    static void Show(GalleryVisit visit, NavigationLayerData screen)
    {
        MenuLoader.GetInstance()!.OpenMenu(screen);
        visit.SettleScreen();
    }

    static PlayableUnitData Unit(string name) => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name);
    static GearData Gear(string name) => GameDataManager.Current!.GetItemDataList().Values.OfType<GearData>().First(gear => gear.AssetName == name);
}
