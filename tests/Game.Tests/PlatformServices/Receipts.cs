/*
 * Notes each amount of currency that analytics report as taken from the player, as the amount, a
 * space and the currency, and ignores the other reports; Collect puts a fresh recorder into the
 * shared TrackingManager, where it stays until another replaces it.
 */
namespace TinAndThread.Tests;

/// <summary>What the reports say that the player has paid.</summary>
sealed class Receipts : IAnalytics
{
    public readonly List<string> Paid = [];

    /// <summary>From now on.</summary>
    public static Receipts Collect()
    {
        var receipts = new Receipts();
        TrackingManager.Analytics = receipts;
        return receipts;
    }

    void IAnalytics.GameStarted(string mode, string stage, string loop) { }
    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop) { }
    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) { }
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => Paid.Add($"{amount} {currency}");
    void IAnalytics.Upgraded(string? category, string name, int level) { }
    void IAnalytics.CustomEvent(string name) { }
}
