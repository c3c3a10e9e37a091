namespace TinAndThread;

public class CurrencyItemData : ItemData
{
    public CurrencyEnum currencyType;

    public CurrencyItemData() : this(ItemType.CURRENCY) { }
    protected CurrencyItemData(ItemType type) : base(type) { }

    public CurrencyEnum GetCurrencyType() => currencyType;
    public override long GetQuantity() => UserInfo.Get()?.GetCurrencyManager().GetCurrency(currencyType) ?? 0;
}

/// <summary>Raises the cap of its currency.</summary>
public sealed class MaxCurrencyItemData() : CurrencyItemData(ItemType.MAX_CURRENCY)
{
    public int addedMaxValue;

    public int GetAddedMaxValue() => addedMaxValue;
}
