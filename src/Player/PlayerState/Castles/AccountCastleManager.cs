namespace TinAndThread;

/// <summary>The saved form of <see cref="CastleHistoryManager"/>.</summary>
public sealed class AccountCastleManager
{
    /// <summary>By the castle's number.</summary>
    public Dictionary<int, AccountCastle> accountCastleMap = [];
}
