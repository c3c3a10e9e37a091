/*
 * Records currency reports for tests to compare. Creating one puts it into the static
 * TrackingManager.Analytics, so reports from then on become text in Lines, in the order they
 * arrive, until another takes its place.
 */
namespace TinAndThread.Tests;

/// <summary>Writes down which money came and went, and under which name it was reported.</summary>
sealed class MoneyReports : IAnalytics
{
    public readonly List<string> Lines = [];

    public MoneyReports() => TrackingManager.Analytics = this;

    /// <summary>
    /// The sign comes from the method called, not from the amount: 5 given under "chest" reads
    /// "chest: +5", then the currency. The item type is left out.
    /// </summary>
    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) => Lines.Add($"{itemId}: +{amount} {currency}");
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => Lines.Add($"{itemId}: -{amount} {currency}");
    void IAnalytics.GameStarted(string mode, string stage, string loop) { }
    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop) { }
    void IAnalytics.Upgraded(string? category, string name, int level) { }
    void IAnalytics.CustomEvent(string name) { }
}
