namespace TinAndThread;

/// <summary>The player's castle runs, by the castle's number.</summary>
public sealed partial class CastleHistoryManager
{
    public Dictionary<int, AccountCastle> castles = [];
    public readonly Dictionary<int, AccountCastle> expiredCastles = [];

    /// <summary>Open, but not yet entered.</summary>
    public readonly Dictionary<int, AccountCastle> waitingCastles = [];

    public AccountCastle? GetAccountCastle(int castleId) => castles.GetValueOrDefault(castleId) ?? expiredCastles.GetValueOrDefault(castleId);

    /// <summary>The victories in castles with that tag.</summary>
    public int GetCompletedCountFormissionTag(CastleData.CastleMissionTag tag) => castles.Values.Concat(expiredCastles.Values)
        .Where(run => (GameDataManager.Current?.GetRegistryCastleData().GetRegistryPairWithId(run.castleId)?.dataObject as CastleData)?.missionTag == tag)
        .Sum(run => run.victoryCount);
}
