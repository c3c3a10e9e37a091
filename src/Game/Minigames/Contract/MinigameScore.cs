namespace TinAndThread;

/// <summary>What a minigame pays while it is played. It is in the player's hands at once; who plays on saves it with the rest.</summary>
static class MinigameScore
{
    public static void Pay(ItemData item, int score)
    {
        if (UserInfo.Get() is not { } player || score <= 0) return;
        if (item is CurrencyItemData currency)
        {
            var money = player.GetCurrencyManager();
            money.SetCurrency(currency.currencyType, money.GetCurrency(currency.currencyType) + score, ReceivableSourceEnum.MINIGAME, ReceivableSourceEnum.MINIGAME, false);
        }
        else
        {
            var things = player.GetInventoryManager();
            things.UpdateItem(item.GetItemType(), item.internalId, things.GetQuantityOfItem(item) + score, true, ReceivableSourceEnum.MINIGAME, ReceivableSourceEnum.MINIGAME);
        }
        Header.GetInstance()?.IncrementCurrencies();
    }
}
