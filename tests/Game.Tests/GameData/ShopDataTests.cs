/*
 * Checks when shop tabs open, where an offer is found and when promotion popups appear. Each test
 * case loads the game data, sets a new current player and places a scene object with the shop and
 * popup managers, which the static lookups rely on. Tests then change the level, the battle
 * history or the owned units and ask the same condition again.
 */
namespace TinAndThread.Tests;

public class ShopDataTests
{
    readonly LoadedGame game = new();
    readonly UserInfo player = new();

    public ShopDataTests()
    {
        UserInfo.Set(player);
        // Both managers have to be in a scene of this world before a test uses ShopManager or
        // PromoPopupManager.GetInstance.
        game.World.Scenes.Place(new SceneObject("shop", new ShopManager(), new PromoPopupManager()));
    }

    /// <summary>
    /// A new player has not reached VIP level 9, so this condition keeps a tab closed. These static
    /// objects are shared by all test cases and must stay unchanged.
    /// </summary>
    static readonly GlobalUnlockCondition locked = new() { unlockType = GlobalUnlockType.VipLvl, vipLvl = 9 };
    static readonly ShopData open = new() { internalId = 500 };
    static readonly ShopData scheduled = new() { internalId = 501, promoType = ShopPromoType.SCHEDULED, shopDataSpecialParameters = new ShopDataScheduledParameters { schedulerId = 77 } };
    static readonly ShopData forMoney = new() { internalId = 502, costConfig = new RealCurrencyConfig { IAPId = "x" } };

    /// <summary>
    /// One offer that can be bought is enough to open a tab, even next to a scheduled one. Hiding
    /// takes effect just when an unlock condition fails: a tab without anything to sell stays
    /// LOCKED although hide is set.
    /// </summary>
    public static TheoryData<string, bool, bool, TabShopData.State> Tabs => new()
    {
        { "open", false, false, TabShopData.State.BASIC },
        { "scheduled", false, true, TabShopData.State.LOCKED },
        { "forMoney", false, false, TabShopData.State.LOCKED },
        { "none", false, true, TabShopData.State.LOCKED },
        { "open", true, false, TabShopData.State.LOCKED },
        { "open", true, true, TabShopData.State.HIDDEN },
    };

    [Theory]
    [MemberData(nameof(Tabs))]
    public void ATabIsOpenWithSomethingToBuy(string offer, bool isLocked, bool hide, TabShopData.State state)
    {
        // The test cases name their offers by text, and this table turns the names into the shared
        // objects.
        var offers = new Dictionary<string, List<ShopData>> { ["open"] = [scheduled, open], ["scheduled"] = [scheduled], ["forMoney"] = [forMoney], ["none"] = [] };
        var tab = new TabShopData { hide = hide, sections = [new() { internalId = 5, shopDatas = offers[offer] }], unlockConditions = isLocked ? [locked] : [] };
        Assert.Equal(state, tab.GetState());
        // A section is handed out just while its tab is open, so the two answers must agree.
        Assert.Equal(state == TabShopData.State.BASIC, tab.IsShopSectionAvailable(5) is not null);
    }

    [Fact]
    public void TheShopFindsWhereAnOfferIsSold()
    {
        // The numbers come from the loaded shop data, so a change of sections or tabs there has to
        // be followed here. An offer that cannot be reached gives -1 for section and tab.
        Assert.Equal((1, 1), (ShopManager.GetSectionByItemId(1), ShopManager.GetForceSectionByItemId(1).tab));
        Assert.Equal("toy-shop", ShopManager.GetMenuShopByItemId(1)!.AssetName);
        // The supplies wait for the first battle.
        Assert.Equal((-1, -1), (ShopManager.GetSectionByItemId(13), ShopManager.GetForceSectionByItemId(13).tab));
        Assert.Null(ShopManager.GetMenuShop(9));
        Assert.Equal(4, game.Data.GetShopDataList()[11].FindSection());
        // Supplies are sold day by day, and no day has begun.
        Assert.Equal(-1, game.Data.GetShopDataList()[13].FindSection());
        Assert.Equal(1, game.Data.MissionGetUnitGetForceSection().tab);
    }

    [Fact]
    public void MissionsThatAskForAToyLeadToTheShopThatHasThem()
    {
        // Set to the last shop so that it differs from the first one, which missions of another
        // kind fall back to.
        game.Data.missionGetUnitShopToOpen = game.Data.shopMenuList[^1];
        Assert.Same(game.Data.shopMenuList[^1], new MissionData { stepType = MissionObjectiveType.SUMMON_UNIT }.GetShopGo());
        Assert.Same(game.Data.shopMenuList[0], new MissionData { stepType = MissionObjectiveType.TOTAL_ITEM }.GetShopGo());
    }

    /// <summary>
    /// Both bounds belong to the range: 5 and 10 are shown, 4 and 11 are not. An until of -1 means
    /// there is no upper bound.
    /// </summary>
    [Theory]
    [InlineData(5, -1, 4, false)]
    [InlineData(5, -1, 5, true)]
    [InlineData(5, 10, 10, true)]
    [InlineData(5, 10, 11, false)]
    public void APromotionWaitsForItsLevel(int from, int until, int level, bool isShown)
    {
        player.SetLevel(level);
        Assert.Equal(isShown, new ShopPromoPopupData { condition = new PopupCondition.LevelCondition { lvl = from, until = until } }.IsAvailable());
    }

    [Fact]
    public void APromotionAfterADefeatIsShownOnce()
    {
        // The level condition holds with its default values, so the result of the battle decides
        // alone.
        var popup = new ShopPromoPopupData { condition = new PopupCondition.CombinedCondition { conditions = [new PopupCondition.LevelCondition(), new PopupCondition.BattleResultCondition()] } };
        Assert.False(popup.IsAvailable());
        PromoPopupManager.GetInstance()!.OnBattleResult(BattleModeEnum.NORMAL, false);
        Assert.True(popup.IsAvailable());
        // Being seen uses up the reported defeat, so the popup needs another one to return.
        popup.OnSeen();
        Assert.False(popup.IsAvailable());
    }

    [Fact]
    public void APromotionBetweenTwoBattlesEndsWithTheSecond()
    {
        // Holds from the win of battle 1 until the win of battle 2, both looked up in the history
        // of the player.
        var condition = new PopupCondition.StageCondition { id = 1, unitl = 2 };
        Assert.False(condition.IsValidated(""));
        player.GetBattleHistoryManager().battleHistorySummaries[1] = new() { regionBattleHistories = { [1] = new() { count = 1 } } };
        Assert.True(condition.IsValidated(""));
        player.GetBattleHistoryManager().battleHistorySummaries[1].regionBattleHistories[2] = new() { count = 1 };
        Assert.False(condition.IsValidated(""));
    }

    [Fact]
    public void AUnitIsPresentedOnceInARunToWhoDoesntHaveIt()
    {
        player.SetLevel(4);
        var popup = (UnitPromoPopupData)game.Data.shopPopups.popups.Single(popup => popup is UnitPromoPopupData);
        Assert.Equal((1000, 0, true), (popup.Prio, popup.DisplayedInc, popup.IsAvailable()));
        var met = player.GetUnitManager().CreateUnitConfig(popup.unit);
        Assert.False(popup.IsAvailable());
        // The unit is taken away again so that the last answer can come just from OnSeen and not
        // from owning it.
        player.GetUnitManager().RemoveUnitConfig(met);
        popup.OnSeen();
        Assert.False(popup.IsAvailable());
    }
}
