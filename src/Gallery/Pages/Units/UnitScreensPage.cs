namespace TinAndThread.Gallery;

/// <summary>The toys' cabinet and the page of each toy, with a player who has some of them.</summary>
public sealed class UnitScreensPage : GalleryPage
{
    static readonly (string Look, int Level, int Star)[] owned =
    [
        ("tin-soldier", 24, 4), ("rag-witch", 22, 4), ("volt-robot", 20, 3), ("crane-archer", 19, 3), ("bear-medic", 18, 3), ("nut-knight", 16, 2), ("mitten", 20, 1), ("quill", 100, 10), ("cork-cannon", 20, 1),
    ];

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        foreach (var (currency, amount) in new[] { (CurrencyEnum.GOLD, 128_450), (CurrencyEnum.NECTAR, 3_180) })
            player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var story = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;
        foreach (var battle in story.Take(4).SelectMany(region => region.GetBattleDatas())) player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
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
        visit.SettleScreen();
        Open(visit, new NavigationLayerData(SceneType.MENU, ScreenType.UNIT_LIST), "list");
        Open(visit, new EditTeamMenuData(GameDataManager.Current!.GetBattleDataList()[9], null), "team");
        foreach (var look in new[] { "mitten", "quill", "bramble", "tin-soldier" }) Open(visit, new UnitDetailMenuData(Owned(look), Unit(look)), look);
        ShowGun(visit);
        var page = MenuManager.GetInstance()!.GetCurrentMenu<UnitDetail>()!;
        ShowPopup(visit, "more", page.OnOpenMoreDetails);
        Grow(visit, page);
        page.OpenMenuFindShards();
        visit.SettleScreen();
        visit.InBothLanguages("find");
        visit.Host.Press(Key.Back);
        visit.SettleScreen();
        visit.Host.Tap(TextProvider.GetText("UNIT_TAB_SKILLS"));
        visit.InBothLanguages("skills");
        ReadSkills(visit, page);
        ShowPopup(visit, "skill", () => page.ShowUnitSkillDetails(page.Object.All<UnitDetailSkill>().Last()));
        ShowPopup(visit, "skill-list", () => PopupManager.OpenPopup(new PopupSkillList.NavigationData(Unit("rag-witch"), null, 12)));
        ShowPopup(visit, "skill-up", () => page.DisplaySkillUpSequence(20, 20));
        MenuLoader.GetInstance()!.OpenMenu(new NewUnitMenuData(Unit("bramble"), null));
        visit.Host.Until(() => MenuManager.GetInstance()!.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        visit.Strip("reveal", 1.6f);
        visit.InBothLanguages("new");
        ShowPopup(visit, "new-skill", static () => MenuManager.GetInstance()!.GetCurrentMenu<MenuNewUnit>()!.Object.All<SkillIcon>().Last().OnClick());
    }

    /// <summary>Some toys can do more than others, and it takes more words.</summary>
    static void ReadSkills(GalleryVisit visit, UnitDetail page)
    {
        var first = page.UnitData;
        foreach (var language in new[] { "fr", "en" })
        {
            TextProvider.GetInstance()!.SetLang(language);
            do
            {
                page.OnNextUnitButtonClick();
                visit.Host.Run(3);
                visit.ReadTexts($"{page.UnitData.AssetName}, {language}");
            }
            while (page.UnitData != first);
        }
    }

    /// <summary>How it shoots, and where its pieces are.</summary>
    static void ShowGun(GalleryVisit visit)
    {
        Open(visit, new UnitDetailMenuData(Owned("cork-cannon"), Unit("cork-cannon")), "gun");
        visit.Host.Tap(TextProvider.GetText("UNIT_TAB_SHOOTING"));
        visit.InBothLanguages("gun-shoots");
        MenuManager.GetInstance()!.GetCurrentMenu<UnitDetail>()!.OpenMenuFindShards();
        visit.SettleScreen();
        visit.InBothLanguages("gun-find");
        for (var i = 0; i < 2; i++)
        {
            visit.Host.Press(Key.Back);
            visit.SettleScreen();
        }
    }

    static void Grow(GalleryVisit visit, UnitDetail page)
    {
        visit.Host.Tap("UNIT_LEVEL_UP");
        visit.Strip("level-up", 1.2f);
        visit.Host.RunSeconds(2);
        UserInfo.Get()!.GetInventoryManager().SetShardQuantityForUnit(page.UnitData.internalId, 500, ReceivableSourceEnum.GIFT);
        page.OnStarLevelUpButtonClick();
        visit.Strip("star-up", 2);
        visit.Host.RunSeconds(2);
    }

    static void Open(GalleryVisit visit, NavigationLayerData screen, string name)
    {
        MenuLoader.GetInstance()!.OpenMenu(screen);
        visit.SettleScreen();
        visit.InBothLanguages(name);
    }

    /// <summary>Anew for each language.</summary>
    static void ShowPopup(GalleryVisit visit, string name, Action open)
    {
        visit.InBothLanguages(name, () =>
        {
            MenuManager.GetInstance()!.ActivePopup?.Close();
            open();
            visit.Host.RunSeconds(2);
        });
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Host.Run(30);
    }

    static PlayableUnitData Unit(string look) => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == look);
    static PlayableUnitConfig? Owned(string look) => UserInfo.Get()!.GetUnitManager().GetUnitConfig(Unit(look));
}
