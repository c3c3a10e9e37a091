/*
 * Adds up reports in memory under short text keys; modes and currencies are kept apart, while
 * stages, loops and items are not.
 */
namespace TinAndThread;

/// <summary>Counts what happened in this run, for the developer's eyes only.</summary>
public sealed class LocalAnalytics : IAnalytics
{
    /// <summary>
    /// Ordinal order keeps the listing the same in every culture.
    /// </summary>
    readonly SortedDictionary<string, long> counts = new(StringComparer.Ordinal);

    public IReadOnlyDictionary<string, long> Counts => counts;

    public void GameStarted(string mode, string stage, string loop) => Count($"started {mode}");
    public void GameFinished(bool levelComplete, float score, string mode, string stage, string loop) => Count($"{(levelComplete ? "won" : "lost")} {mode}");
    public void CurrencyGiven(string currency, int amount, string itemType, string itemId) => Count($"given {currency}", amount);
    public void CurrencyTaken(string currency, int amount, string itemType, string itemId) => Count($"taken {currency}", amount);
    /// <summary>
    /// The category wins over the name, so all units that level up share one count.
    /// </summary>
    public void Upgraded(string? category, string name, int level) => Count($"upgraded {category ?? name}");
    public void CustomEvent(string name) => Count(name);

    /// <summary>
    /// A new key starts from 0: amounts of 30 and 20 give 50.
    /// </summary>
    void Count(string what, long by = 1) => counts[what] = counts.GetValueOrDefault(what) + by;
}
