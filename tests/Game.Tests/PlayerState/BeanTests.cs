/*
 * Wins the last battle of the magic bean and spends the item it leaves behind. The wins go through
 * BattleSettlement, the choice through the same shop request that a gacha uses, and a reload in
 * between shows that the item was saved.
 */
namespace TinAndThread.Tests;

/// <summary>What waits on the last leaf of the magic bean.</summary>
public class BeanTests
{
    [Fact]
    public void TheLastLeafGivesOneLegendOfThePlayersChoice()
    {
        var game = PlayedGame.Begin();
        var top = GameDataManager.Current!.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList[0].GetBattleDatas()[^1]!;
        void Climb() => BattleSettlement.Win(new BattleLaunchConfig(top, [], 1, () => false, null), 5, [1], [1]);
        Climb();
        Climb();
        game = PlayedGame.Begin(game.Preferences);
        // Two wins lie behind this, yet one blossom is held: the second win adds none.
        var blossom = GameDataManager.Current!.GetItemDataList().Values.OfType<ShopItemData>().Single(item => item.GetQuantity() > 0);
        Assert.Equal(1, blossom.GetQuantity());

        var choices = blossom.shopData.GetCustomGroups().Single().GetChoices();
        Assert.True(choices.Count > 2);
        var toy = ((UnitItemData)choices[2].itemData).GetPlayableUnitData()!;
        string? Wake(params List<GroupPairId> chosen)
        {
            string? error = "";
            ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = blossom.shopData.internalId, scope = (int)blossom.shopData.scope, lootGroupChoices = chosen }, answer => error = answer!.error);
            return error;
        }
        // A request without a choice is refused and gives no unit. Pair (0, 2) then brings
        // choices[2] and uses up the blossom, so the last request fails although its choice
        // exists.
        Assert.NotNull(Wake());
        Assert.Null(game.Player.GetUnitManager().GetUnitConfig(toy));
        Assert.Null(Wake(new GroupPairId(0, 2)));
        Assert.NotNull(game.Player.GetUnitManager().GetUnitConfig(toy));
        Assert.Equal(0, blossom.GetQuantity());
        Assert.NotNull(Wake(new GroupPairId(0, 1)));
    }
}
