namespace TinAndThread;

/// <summary>Where reports on the game end. Nothing needs to leave the device.</summary>
public interface IAnalytics
{
    void GameStarted(string mode, string stage, string loop);
    void GameFinished(bool levelComplete, float score, string mode, string stage, string loop);
    void CurrencyGiven(string currency, int amount, string itemType, string itemId);
    void CurrencyTaken(string currency, int amount, string itemType, string itemId);
    void Upgraded(string? category, string name, int level);
    void CustomEvent(string name);
}
