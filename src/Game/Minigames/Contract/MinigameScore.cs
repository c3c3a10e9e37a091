namespace TinAndThread;

/// <summary>What a minigame pays while it is played. It is in the player's hands at once; who plays on saves it with the rest.</summary>
public sealed class MinigameScore
{
    /// <summary>What blessings have added to single points, until it is a whole one.</summary>
    decimal rest;

    /// <summary>Answers what the score became by the blessings of the battle. Without an item nothing is paid.</summary>
    public int Pay(ItemData? item, int score)
    {
        if (item is null || UserInfo.Get() is not { } player || score <= 0) return score;
        rest += score * (decimal)(1 + (BattleRunner.instance?.AllPlayer1Blessings.Sum(blessing => blessing.GetBoostMultBlessing(item)) ?? 0));
        score = (int)rest;
        rest -= score;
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
        return score;
    }
}
