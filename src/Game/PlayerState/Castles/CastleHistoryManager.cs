namespace TinAndThread;

/// <summary>The player's castle runs, by the castle's number.</summary>
public sealed partial class CastleHistoryManager
{
    public Dictionary<int, AccountCastle> castles = [];
    public readonly Dictionary<int, AccountCastle> expiredCastles = [];

    /// <summary>Open, but not yet entered.</summary>
    public readonly Dictionary<int, AccountCastle> waitingCastles = [];

    /// <summary>The castle being played; -1 is none.</summary>
    int currentCastleId = -1;
    CastleType currentCastleType;
    bool isLoaded;

    public bool IsLoaded() => isLoaded;
    public int GetCurrentCastleId() => currentCastleId;
    public CastleType GetCurrentCastleType() => currentCastleType;
    public void SetCurrentCastleId(int id) => currentCastleId = id;
    public void SetCastleType(CastleType type) => currentCastleType = type;

    /// <summary>Takes the runs of an account, once until the next reset.</summary>
    public void SetCastleHistory(Dictionary<int, AccountCastle>? castles)
    {
        if (castles is null || isLoaded) return;
        this.castles = castles;
        isLoaded = true;
    }

    public void UpdateAccountModel(AccountCastleManager accountCastleManager) => accountCastleManager.accountCastleMap = castles;

    /// <summary>A run that was entered: it is the one being played.</summary>
    public void UpdateAccountCastle(int castleId, AccountCastle run)
    {
        castles[castleId] = run;
        expiredCastles.Remove(castleId);
        waitingCastles.Remove(castleId);
        currentCastleId = castleId;
    }

    public void RegenUnit(int castleId, int unitId, float newValue, CastleUnitType unitType)
    {
        if (castles.TryGetValue(castleId, out var run)) run.GetPlayerUnit(unitId, unitType).currentHp = newValue;
    }

    public void Reset()
    {
        castles = [];
        expiredCastles.Clear();
        waitingCastles.Clear();
        (isLoaded, currentCastleId, currentCastleType) = (false, -1, CastleType.NORMAL);
    }

    public AccountCastle? GetAccountCastle(int castleId) => castles.GetValueOrDefault(castleId) ?? expiredCastles.GetValueOrDefault(castleId);

    /// <summary>The victories in castles with that tag.</summary>
    public int GetCompletedCountFormissionTag(CastleData.CastleMissionTag tag) => castles.Values.Concat(expiredCastles.Values)
        .Where(run => (GameDataManager.Current?.GetRegistryCastleData().GetRegistryPairWithId(run.castleId)?.dataObject as CastleData)?.missionTag == tag)
        .Sum(run => run.victoryCount);
}
