namespace TinAndThread.Gallery;

/// <summary>The toys' cabinet and the page of each toy, with a player who has some of them.</summary>
public sealed class UnitScreensPage : GalleryPage
{
    static readonly (string Look, int Level, int Star)[] owned =
    [
        ("tin-soldier", 24, 4), ("rag-witch", 22, 4), ("volt-robot", 20, 3), ("crane-archer", 19, 3), ("bear-medic", 18, 3), ("nut-knight", 16, 2), ("mitten", 20, 1), ("quill", 100, 10),
    ];

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        foreach (var (currency, amount) in new[] { (CurrencyEnum.GOLD, 128_450), (CurrencyEnum.NECTAR, 3_180) })
            player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var shards = 7;
        foreach (var unit in GameDataManager.Current!.GetPlayableUnitDataList().Values)
        {
            player.GetInventoryManager().SetShardQuantityForUnit(unit.internalId, shards = shards * 5 % 97, ReceivableSourceEnum.GIFT);
            if (Array.Find(owned, toy => toy.Look == unit.AssetName) is not { Look: not null } toy) continue;
            var config = player.GetUnitManager().GetUnitConfig(unit) ?? player.GetUnitManager().CreateUnitConfig(unit);
            config.UpdateStats(toy.Star, toy.Level, 0, [], 0);
        }
    }

    public override void Play(GalleryVisit visit)
    {
        SettleScreen(visit);
        Show(new NavigationLayerData(SceneType.MENU, ScreenType.UNIT_LIST), "list");
        foreach (var look in new[] { "tin-soldier", "mitten", "quill", "bramble" })
        {
            var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == look);
            Show(new UnitDetailMenuData(UserInfo.Get()!.GetUnitManager().GetUnitConfig(unit), unit), look);
        }

        void Show(NavigationLayerData screen, string name)
        {
            MenuLoader.GetInstance()!.OpenMenu(screen);
            SettleScreen(visit);
            visit.InBothLanguages(name);
        }
    }

    static void SettleScreen(GalleryVisit visit)
    {
        visit.Host.Run(30);
        visit.Host.Until(() => SceneFieldManager.GetInstance()!.fading.IsInStandBy() && !SceneFieldManager.IsSceneLoading, "the next screen", 1200);
        visit.Host.RunSeconds(1.5f);
    }
}
