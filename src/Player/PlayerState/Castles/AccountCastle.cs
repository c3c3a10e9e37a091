using BattleLib;
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>A run through a castle: the way so far, the wounds of the units and the blessings found.</summary>
public sealed class AccountCastle
{
    public int castleId = -1;

    /// <summary>The rooms, see <see cref="CastleLayout"/>, in Base64.</summary>
    public string castleCode = "";
    public long playerPowerAtStart;
    public int baseLvl;

    /// <summary>Every choice in the castle follows from it.</summary>
    public long castleSeed;
    public bool potionUsed;
    public long freePotionRefreshTime;
    [JsonIgnore] public bool freePotionAvailable;

    /// <summary>Units are known by their number and kind; one that was never wounded need not be here.</summary>
    public List<AccountCastlePlayerUnit> unitList = [];
    public List<AccountCastlePlayerUnit> team = [];
    public List<int> blessingList = [];

    /// <summary>Offered for a choice that is still open.</summary>
    public List<int> chooseOneBlessingList = [];
    public LastCastleBattle lastCastleBattle = new();
    public CastlePosition currentPosition = new();

    /// <summary>The cell left behind in every column, over all floors.</summary>
    public List<int> selectedCellHistory = [];

    /// <summary>The occurrence of the schedule; -1 is none.</summary>
    [JsonProperty("eventId")] public int schedulerEventId = -1;
    [JsonIgnore] public long startTimeTicks;
    [JsonIgnore] public long endTimeTick;
    public int victoryCount;

    /// <summary>What was found of the castle's score item: its place on a board and its gifts follow from it.</summary>
    public long score;
    [JsonIgnore] public bool castleIsCompleted;

    /// <summary>The player has heard that it waits.</summary>
    [JsonIgnore] public bool isAnnounced;
    public int difficulty;

    [JsonProperty("endTime")]
    DateTime EndTime { get => new(endTimeTick, DateTimeKind.Utc); set => endTimeTick = (value.Kind == DateTimeKind.Local ? value.ToUniversalTime() : value).Ticks; }

    public AccountCastle() { }

    public AccountCastle(int castleId, ScheduleEvent? scheduled)
    {
        this.castleId = castleId;
        UpdateFromScheduler(scheduled);
    }

    /// <summary>Begins on the first floor of a castle that is as strong as the player is now, or as he would be with so many more levels.</summary>
    public AccountCastle Enter(CastleData castle, int difficulty = 0, int lvlDelta = 0)
    {
        var units = UserInfo.Get()?.GetUnitManager().Toys ?? [];
        // Whoever chooses another difficulty before the first door finds the same rooms there.
        if (castleCode == "") (castleCode, castleSeed) = (Convert.ToBase64String(CastleLayout.Generate(castle.floorDatas)), RandomHelper.GetNext());
        playerPowerAtStart = UnitStatsHelpers.ComputePlayerTeamPower([.. units.OrderByDescending(unit => unit.GetPower()).Take(GameConstants.maxUnitsPerTeam).Select(unit => Raise(unit, lvlDelta))]);
        freePotionRefreshTime = TimeSyncManager.GetCurrentServerTime();
        baseLvl = (int)units.Select(unit => unit.GetLevel()).OrderDescending().Take(castle.powerCoefficients.numberOfAverageUnitLevel).DefaultIfEmpty(1).Average();
        blessingList = castle.startingBlessingList.ConvertAll(static blessing => blessing.internalId);
        this.difficulty = difficulty;
        return this;
    }

    /// <summary>A run whose rooms were damaged, or that stands in none, goes on at the entrance of its floor, with all that was won.</summary>
    public void Repair(CastleData castle)
    {
        // Nobody waits for a choice among blessings that a new version no longer knows.
        chooseOneBlessingList.RemoveAll(static id => GameDataManager.Current!.GetRegistryBlessingData().Get(id) is null);
        if (CastleLayout.IsWhole(Layout, castle.GetFloorCount()) && currentPosition.floor >= 1 && currentPosition.floor <= castle.GetFloorCount()
            && currentPosition.cell >= 1 && currentPosition.cell <= Rooms.CountIn(currentPosition.GetLine())) return;
        Log.Warning($"The rooms of {castle.AssetName} were damaged and are drawn anew.");
        castleCode = Convert.ToBase64String(CastleLayout.Generate(castle.floorDatas));
        var floor = Math.Clamp(currentPosition.floor, 1, castle.GetFloorCount());
        (currentPosition, lastCastleBattle) = (new() { floor = floor }, new());
        selectedCellHistory = [.. Enumerable.Range(0, floor - 1).SelectMany(passed => Enumerable.Repeat(1, CastleLayout.Floor(Layout, passed)[0]))];
    }

    static PlayableUnitConfig Raise(PlayableUnitConfig unit, int lvlDelta)
    {
        if (lvlDelta == 0) return unit;
        var raised = new PlayableUnitConfig();
        raised.Init(unit.unitData, unit.star, unit.GetLevel() + lvlDelta, unit.tier, unit.equippedSlots, 0);
        return raised;
    }

    public bool IsActiveAndRunning() => schedulerEventId != -1 && TickSpan.IsRunning(startTimeTicks, endTimeTick);
    public long getMillisecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);

    public void UpdateFromScheduler(ScheduleEvent? scheduled) =>
        (schedulerEventId, startTimeTicks, endTimeTick) = scheduled is null ? (-1, 0, 0) : (scheduled.id, scheduled.startTimeTicks, scheduled.endTimeTicks);

    public void MoveToOtherCell(int cellId)
    {
        selectedCellHistory.Add(currentPosition.cell);
        currentPosition.line++;
        currentPosition.cell = cellId;
    }

    public void MoveUpAFloor()
    {
        selectedCellHistory.Add(currentPosition.cell);
        currentPosition.MoveUpAFloor();
    }

    /// <summary>Columns are counted over all floors.</summary>
    public bool ContainThisCell(int columnId, int cellId) => columnId < selectedCellHistory.Count && selectedCellHistory[columnId] == cellId;

    public AccountCastlePlayerUnit GetPlayerUnit(int id, CastleUnitType type)
    {
        if (unitList.Find(unit => unit.id == id && unit.unitType == type) is { } known) return known;
        var unit = new AccountCastlePlayerUnit(100, type) { id = id };
        unitList.Add(unit);
        return unit;
    }

    public float GetUnitHp(int unitId) => GetPlayerUnit(unitId, CastleUnitType.OWNED).currentHp;
    public void RegenUnit(int unitId, float newValue, CastleUnitType type) => GetPlayerUnit(unitId, type).currentHp = newValue;

    public void UpdateUnitsHps(IEnumerable<UnitBattleData> units)
    {
        foreach (var unit in units) RegenUnit(unit.id, unit.currentHp, unit.unitType);
    }

    /// <summary>Place by place; 0 is an empty place.</summary>
    public void SetTeam(IEnumerable<UnitBattleData> units) => team = [.. units.Select(unit => unit.id == 0 ? new() : GetPlayerUnit(unit.id, unit.unitType))];

    /// <summary>Who has fallen is no longer in it.</summary>
    public List<AccountCastlePlayerUnit> GetTeam()
    {
        team.RemoveAll(unit => unit.id != 0 && GetPlayerUnit(unit.id, unit.unitType).currentHp == 0);
        return team;
    }

    byte[] Layout
    {
        get
        {
            var bytes = new byte[castleCode.Length];
            return Convert.TryFromBase64String(castleCode, bytes, out var count) ? bytes[..count] : [];
        }
    }

    /// <summary>The rooms of the floor on which the player stands.</summary>
    [JsonIgnore] public CastleRooms Rooms => CastleRooms.Read(CastleLayout.Floor(Layout, currentPosition.GetFloor()))!;

    /// <summary>He has left the entrance, so the castle stays as it is.</summary>
    [JsonIgnore] public bool HasBegun => selectedCellHistory.Count > 0;

    /// <summary>The one in which he stands, or before whose foes.</summary>
    [JsonIgnore] public CastleCellType Room => Rooms[currentPosition.GetLine(), currentPosition.cell];

    /// <summary>The lord of the floor still stands. Behind him nobody waits.</summary>
    [JsonIgnore] public bool HasFoes => lastCastleBattle.lastBattleUnfinished || currentPosition.line < Rooms.ColumnCount - 1;

    /// <summary>Only the stairs are left.</summary>
    [JsonIgnore] public bool IsFloorDone => currentPosition.line == Rooms.ColumnCount;
    [JsonIgnore] public bool IsFreePotionReady => TimeSyncManager.GetCurrentServerTime() >= freePotionRefreshTime;

    /// <summary>A door leads there, and no blessing waits to be chosen first.</summary>
    public bool CanEnter(int cell) => chooseOneBlessingList.Count == 0 && Rooms.HasDoor(currentPosition.GetLine(), currentPosition.cell, cell);

    /// <summary>The rooms of the floor on which the player stands, in Base64.</summary>
    public string GetFloorString() => Convert.ToBase64String(CastleLayout.Floor(Layout, currentPosition.GetFloor()));

    public int GetColumnCompletedCountInPreviousFloors()
    {
        var layout = Layout;
        return Enumerable.Range(0, currentPosition.GetFloor()).Sum(floor => CastleLayout.Floor(layout, floor)[0]);
    }
}

/// <summary>The state of the last battle in a castle: one that was left goes on with the same foes.</summary>
public sealed class LastCastleBattle
{
    public bool lastBattleUnfinished;
    public int battleToken = -1;

    /// <summary>Health in percent, by the enemy's place.</summary>
    public Dictionary<int, float> mapEnemyHp = [];

    /// <summary>How full the gauges of the toys were that stood at its end. It goes with them into the next one.</summary>
    public float ultimate;
}

/// <summary>How a unit came out of a castle battle.</summary>
public sealed class UnitBattleData
{
    public int id = -1;
    public CastleUnitType unitType;
    public float currentHp;
}
