using Engine;

namespace TinAndThread.Tests;

public class AccountTests
{
    [Fact]
    public void WhatAPlayerGainsIsThereAfterTheNextStart()
    {
        var game = PlayedGame.Begin();
        var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.First();
        var shard = GameDataManager.Current.GetRegistryItemData().Records.First(item => item.itemType == ItemType.SHARD);
        game.Player.GetUnitManager().CreateUnitConfig(unit).level = 7;
        game.Player.UpdateChanges(
            [
                new CurrencyChangeTracer { changeType = ChangeType.Currency, currencyType = (int)CurrencyEnum.GOLD, oldValue = 500, newValue = 740 },
                new ItemChangeTracer { changeType = ChangeType.Item, itemType = (int)ItemType.SHARD, itemId = shard.internalId, newValue = 12 },
                new CurrencyChangeTracer { changeType = ChangeType.Level, oldValue = 1, newValue = 3 },
            ],
            ReceivableSourceEnum.BATTLE, false);
        game.Player.SetName("Thimble");
        game.Player.ProfilePicture = 4;
        game.User.SaveLocally();
        var (id, uid) = (game.User.GetGameAccountId(), game.Player.GetAccountId());

        var again = PlayedGame.Begin(game.Preferences);

        Assert.True(again.User.IsAccountLoaded());
        Assert.Equal((id, uid, "Thimble", 3, 4), (again.User.GetGameAccountId(), again.Player.GetAccountId(), again.Player.GetName(), again.Player.GetLevel(), again.Player.ProfilePicture));
        Assert.Equal(740, again.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD));
        Assert.Equal(12, again.Player.GetInventoryManager().GetQuantityOfItem(shard));
        Assert.Equal(7, again.Player.GetUnitManager().GetUnitConfig(unit)!.level);
    }
}
