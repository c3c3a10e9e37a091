/*
 * Describes battles for the reports in two ways. TrackBattleStatus sends a start or an end
 * straight to Analytics, while BuildBattleTrackingDictionary only returns a detailed event, which
 * its caller has to pass on.
 */
namespace TinAndThread;

public static partial class TrackingManager
{
    /// <summary>Reports that a battle began, or how it ended.</summary>
    public static void TrackBattleStatus(MISSION_STATUS status, BattleLaunchConfig battleConfig, int wave)
    {
        var battle = battleConfig.battle;
        // The mode's number is raised by one, so the mode with value 0 gets the prefix "1_".
        var mode = $"{(int)battle.mode + 1}_{battle.mode}";
        var map = GameDataManager.Current?.GetRegionList(battle.mode);
        // Regions count from 1, and 0 means that the map is missing or doesn't know the battle.
        // The fifth battle of region 2 is looked up in regionList[1] and gives "stage-2-5"; with
        // region 0 the position comes from the battle's own region id.
        var region = map?.GetRegionIndex(battle) ?? 0;
        var stage = $"stage-{region}-{(region > 0 ? map!.regionList[region - 1].GetPosition(battle) : PositionInRegion(battle))}";
        var loop = (battleConfig.currentLoop + 1).ToString();
        // Every status but STARTED is reported as an end, and only COMPLETED as a win. Loops are
        // sent from 1.
        if (status == MISSION_STATUS.STARTED) Analytics.GameStarted(mode, stage, loop);
        else Analytics.GameFinished(status == MISSION_STATUS.COMPLETED, 0, mode, stage, loop);
    }

    public static GameEvent BuildBattleTrackingDictionary(string nameEvent, BattleLaunchConfig battleConfig)
    {
        var gameEvent = new GameEvent(nameEvent);
        AddBattleInfoInEvent(gameEvent, battleConfig.battle);
        TrackCurrencies(gameEvent);
        AddEventDataParameters(gameEvent, battleConfig.eventData);
        foreach (var cost in battleConfig.battle.costs)
        {
            gameEvent.AddParam("energy_cost", cost.quantity);
            gameEvent.AddParam("remaining_energy", cost.item.GetQuantity());
        }
        // Keys hold the slot first and then the wave, both from 0: slot 1 of the first wave gives
        // "unit1_0_id". Empty slots are skipped but keep their number.
        for (var wave = 0; wave < battleConfig.playerWaveList.Count; wave++)
            for (var i = 0; i < battleConfig.playerWaveList[wave].units.Count; i++)
            {
                if (battleConfig.playerWaveList[wave].units[i] is not { } unit) continue;
                gameEvent.AddParam($"unit{i}_{wave}_id", UnitId(unit));
                gameEvent.AddParam($"unit{i}_{wave}_level", unit.level);
                gameEvent.AddParam($"unit{i}_{wave}_star", unit.star);
            }
        return gameEvent;
    }

    /// <summary>
    /// Progress in the current castle is the number of cells chosen so far, 0 without a user or a
    /// castle.
    /// </summary>
    static int CellsChosen =>
        UserInfo.Get()?.GetCastleHistoryManager() is { } castles ? castles.GetAccountCastle(castles.GetCurrentCastleId())?.selectedCellHistory.Count ?? 0 : 0;

    static void AddBattleInfoInEvent(GameEvent gameEvent, BattleData battle)
    {
        gameEvent.AddParam("missionID", $"stage_{battle.internalId}");
        gameEvent.AddParam("missionName", battle.mode.ToString());
        // The order matters: a castle battle reports its chosen cells even if its region id is
        // below 1, which gives -1 and -1 for other modes.
        var (region, position) = battle switch
        {
            { mode: BattleModeEnum.CASTLE } => (battle.regionDataId, CellsChosen),
            { regionDataId: < 1 } => (-1, -1),
            _ => (battle.regionDataId, PositionInRegion(battle)),
        };
        gameEvent.AddParam("regionID", region);
        gameEvent.AddParam("positionInRegion", position);
    }
}
