/*
 * Holds one currency's amounts, limits and lifetime gain, each starting at -1.
 */
namespace TinAndThread;

public sealed partial class AccountCurrency
{
    public long currentValue = -1;
    public long currentMaxValue = -1;
    public long extendedMaxValue = -1;

    /// <summary>Everything ever gained.</summary>
    public long totalCurrency = -1;
}
