namespace TinAndThread;

/// <summary>The player's castle runs, by the castle's number.</summary>
public sealed partial class CastleHistoryManager : ScheduleFollower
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

    /// <summary>Those that are over, too: the event around one may still let the player in.</summary>
    public void UpdateAccountModel(AccountCastleManager accountCastleManager) =>
        accountCastleManager.accountCastleMap = castles.UnionBy(expiredCastles, static run => run.Key).ToDictionary();

    /// <summary>A run that was entered: it is the one being played.</summary>
    public void UpdateAccountCastle(int castleId, AccountCastle run)
    {
        castles[castleId] = run;
        expiredCastles.Remove(castleId);
        waitingCastles.Remove(castleId);
        currentCastleId = castleId;
    }

    /// <summary>Plays the castle when it is open. One that waits is entered first.</summary>
    public void StartCastle(int castleId, Action callback)
    {
        currentCastleId = -1;
        EnterWaitingCastle(castleId);
        if (castles.GetValueOrDefault(castleId)?.IsActiveAndRunning() != true) return;
        (currentCastleId, currentCastleType) = (castleId, CastleType.NORMAL);
        callback();
    }

    /// <summary>A castle that opened again begins from its first floor.</summary>
    public void EnterWaitingCastle(int castleId, int lvlDelta = 0)
    {
        if (waitingCastles.GetValueOrDefault(castleId) is not { } waiting || !waiting.IsActiveAndRunning() || RecordOf(castleId) is not { } castle) return;
        var begun = UserInfo.Get()?.FindBegun(static past => past.castles, castleId, waiting.schedulerEventId)?.progress;
        UpdateAccountCastle(castleId, begun is null ? waiting.Enter(castle, lvlDelta: lvlDelta) : AccountJson.Copy(begun));
    }

    /// <summary>The running one, else the one that is over.</summary>
    public AccountCastle? GetAccountCastle(int castleId) => castles.GetValueOrDefault(castleId) ?? expiredCastles.GetValueOrDefault(castleId);
    public AccountCastle? GetAccountCastle(CastleData castle) => castles.GetValueOrDefault(castle.internalId);

    /// <summary>None without an end or outside the time. -1 asks for the castle being played, or else for that of the castle mode.</summary>
    public string? GetRemainingTime(int castleId)
    {
        if (castleId == -1) castleId = currentCastleId == -1 ? GameDataManager.Current?.GetCastleId() ?? -1 : currentCastleId;
        return RemainingTime(GetAccountCastle(castleId));
    }

    public string? GetRemainingTimeOnAllCastle(int castleId) => GetRemainingTime(castleId) ?? RemainingTime(waitingCastles.GetValueOrDefault(castleId));

    public void SelectBlessing(int castleId, int blessingId)
    {
        if (GetAccountCastle(castleId) is not { } run) return;
        run.chooseOneBlessingList.Clear();
        run.blessingList.Add(blessingId);
    }

    public void PotionIsUsed(int castleId)
    {
        if (GetAccountCastle(castleId) is { } run) (run.freePotionAvailable, run.potionUsed) = (false, true);
    }

    /// <summary>Columns behind the player on this floor; that of an unfinished battle doesn't count yet.</summary>
    public int GetColumnCompletedInCurrentFloor(int castleId) => GetAccountCastle(castleId) is { } run
        ? run.selectedCellHistory.Count - run.GetColumnCompletedCountInPreviousFloors() - (run.lastCastleBattle.lastBattleUnfinished && castles.ContainsKey(castleId) ? 1 : 0)
        : 0;

    /// <summary>The victories in castles with that tag.</summary>
    public int GetCompletedCountFormissionTag(CastleData.CastleMissionTag tag) =>
        castles.Values.Concat(expiredCastles.Values).Where(run => RecordOf(run.castleId)?.missionTag == tag).Sum(run => run.victoryCount);

    static string? RemainingTime(AccountCastle? run) => run is { schedulerEventId: > 0, endTimeTick: not 0 } && run.IsActiveAndRunning()
        ? TimeSyncManager.GetTimeString(run.getMillisecondsBeforeEnd(), true) : null;

    static CastleData? RecordOf(int castleId) => GameDataManager.Current?.GetRegistryCastleData().Get(castleId);
}
