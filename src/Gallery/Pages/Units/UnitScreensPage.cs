using BattleLib;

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
        Open(visit, new NavigationLayerData(SceneType.MENU, ScreenType.UNIT_LIST), "list");
        foreach (var look in new[] { "mitten", "quill", "bramble", "tin-soldier" }) Open(visit, new UnitDetailMenuData(Owned(look), Unit(look)), look);
        MenuManager.GetInstance()!.GetCurrentMenu<UnitDetail>()!.OnOpenMoreDetails();
        ShowPopup(visit, "more");
        visit.Host.Tap("UNIT_LEVEL_UP");
        visit.Strip("level-up", 1.2f);
        visit.Host.RunSeconds(2);
        UserInfo.Get()!.GetInventoryManager().SetShardQuantityForUnit(Unit("tin-soldier").internalId, 500, ReceivableSourceEnum.GIFT);
        MenuManager.GetInstance()!.GetCurrentMenu<UnitDetail>()!.OnStarLevelUpButtonClick();
        visit.Strip("star-up", 2);
        visit.Host.RunSeconds(2);
        visit.Host.Tap(TextProvider.GetText("UNIT_TAB_SKILLS"));
        visit.InBothLanguages("skills");
        visit.Host.Tap(TextProvider.GetText(Unit("tin-soldier").GetSkill(SkillType.ActionB, 1)!.nameLoca));
        ShowPopup(visit, "skill");
        PopupManager.OpenPopup(new PopupSkillList.NavigationData(Unit("rag-witch"), null, 12));
        ShowPopup(visit, "skill-list");
        MenuManager.GetInstance()!.GetCurrentMenu<UnitDetail>()!.DisplaySkillUpSequence(20, 20);
        visit.Host.RunSeconds(2);
        ShowPopup(visit, "skill-up");
        MenuLoader.GetInstance()!.OpenMenu(new NewUnitMenuData(Unit("bramble"), null));
        visit.Host.Until(() => MenuManager.GetInstance()!.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        visit.Strip("reveal", 1.6f);
        visit.InBothLanguages("new");
    }

    static PlayableUnitData Unit(string look) => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == look);
    static PlayableUnitConfig? Owned(string look) => UserInfo.Get()!.GetUnitManager().GetUnitConfig(Unit(look));

    static void Open(GalleryVisit visit, NavigationLayerData screen, string name)
    {
        MenuLoader.GetInstance()!.OpenMenu(screen);
        SettleScreen(visit);
        visit.InBothLanguages(name);
    }

    static void ShowPopup(GalleryVisit visit, string name)
    {
        visit.Settle();
        visit.InBothLanguages(name);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Host.Run(30);
    }

    static void SettleScreen(GalleryVisit visit)
    {
        visit.Host.Run(30);
        visit.Host.Until(() => SceneFieldManager.GetInstance()!.fading.IsInStandBy() && !SceneFieldManager.IsSceneLoading, "the next screen", 1200);
        visit.Host.RunSeconds(1.5f);
    }
}
