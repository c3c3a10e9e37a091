namespace TinAndThread.Gallery;

/// <summary>A player with something in his pockets, for pages whose widgets ask for one.</summary>
static class Player
{
    public static void Begin()
    {
        CoreServices.Place();
        PlatformServices.Place();
        GameDataManager.Current = GameContent.Load(World.Current.Content);
        var user = new User();
        World.Current.Scenes.Keep(new SceneObject("Player", new ScheduleManager(), new TutorialManager(), new TutorialStepHelper(), new ShopManager(), user));
        NavigationScenes.PlaceNavigation();
        user.CheckAccount();
        TextProvider.GetInstance()!.SetLang("en");
        var money = UserInfo.Get()!.GetCurrencyManager();
        Have(CurrencyEnum.GOLD, 128_450);
        Have(CurrencyEnum.HARD, 1_260);
        Have(CurrencyEnum.ENERGY, 48);
        Have(CurrencyEnum.PLAYER_XP, 60);

        void Have(CurrencyEnum currency, long amount) => money.SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    public static ItemData Item(CurrencyEnum currency) => GameDataManager.Current!.GetCurrencyItemData(currency)!;
}
