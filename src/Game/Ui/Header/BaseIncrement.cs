namespace TinAndThread;

/// <summary>A change of an amount that a counter has still to show.</summary>
public abstract class BaseIncrement(long oldValue, long newValue, bool bouncingText)
{
    public long oldValue = oldValue, newValue = newValue;

    /// <summary>The number jumps up and down while it counts.</summary>
    public bool bouncingText = bouncingText;

    public void AddIncrement(BaseIncrement increment)
    {
        oldValue += increment.oldValue;
        newValue += increment.newValue;
    }

    public void UpdateIncrementTarget(BaseIncrement increment) => newValue += increment.newValue - increment.oldValue;

    /// <summary>A later change of the same amount. One that does not follow on begins anew where it began itself.</summary>
    internal void Follow(long oldAmount, long newAmount, bool bouncing)
    {
        if (newValue != oldAmount) oldValue = oldAmount;
        newValue += newAmount - oldAmount;
        bouncingText = bouncing;
    }
}

public sealed class CurrencyIncrement(CurrencyEnum currencyType, long oldValue, long newValue, bool bouncingText) : BaseIncrement(oldValue, newValue, bouncingText)
{
    public CurrencyEnum currencyType = currencyType;

    public override string ToString() => $"{currencyType} changed from {oldValue} to {newValue}";
}

public sealed class ItemIncrement(ItemType itemType, int itemId, long oldValue, long newValue, bool bouncingText) : BaseIncrement(oldValue, newValue, bouncingText)
{
    public ItemType itemType = itemType;
    public int itemId = itemId;
}
