/*
 * Reports progress outside battles: minigames, guild actions and level or star gains. Each method
 * builds a GameEvent and passes it to RecordEvent; gains are also sent to Analytics.Upgraded. The
 * helpers at the end find a unit's id and shards and the battle that marks how far the player has
 * come.
 */
namespace TinAndThread;

public static partial class TrackingManager
{
    public static void TrackMinigameStatus(MISSION_STATUS status, MinigameData minigameData)
    {
        var gameEvent = new GameEvent(missionStatus[status]);
        gameEvent.AddParam("missionID", $"minigame_{minigameData.internalId}");
        gameEvent.AddParam("missionName", "MINIGAME");
        RecordEvent(gameEvent);
    }

    public static void TrackGuildEvent(string action)
    {
        var best = BestStoryBattle();
        var gameEvent = new GameEvent("guild");
        gameEvent.AddParam("action", action);
        // A player who has won no story battle is reported with -1 for battle and region, and with
        // position 0.
        gameEvent.AddParam("missionID", $"stage_{best?.internalId ?? -1}");
        gameEvent.AddParam("regionID", best?.regionDataId ?? -1);
        gameEvent.AddParam("positionInRegion", best is null ? 0 : PositionInRegion(best));
        gameEvent.AddParam("userLevel", UserLevel);
        RecordEvent(gameEvent);
    }

    public static void TrackLevelUp(int level)
    {
        var gameEvent = new GameEvent("levelUp");
        gameEvent.AddParam("levelUpName", $"Player_{level}");
        gameEvent.AddParam("userLevel", level);
        RecordEvent(gameEvent);
        // There is no category for the player's own level, so null is passed and the name has to
        // tell what rose.
        Analytics.Upgraded(null, "levelUp", level);
    }

    public static void TrackUnitLevelUp(PlayableUnitConfig unitToTrack)
    {
        var gameEvent = new GameEvent("unitLevelUp");
        gameEvent.AddParam("unit_0_id", UnitId(unitToTrack));
        gameEvent.AddParam("unit_0_level", unitToTrack.level);
        RecordEvent(gameEvent);
        Analytics.Upgraded("unitLevelUp", UnitId(unitToTrack).ToString(), unitToTrack.level);
    }

    public static void TrackUnitStarUp(PlayableUnitConfig unitToTrack, int usedShards)
    {
        Analytics.Upgraded("unitStarUp", UnitId(unitToTrack).ToString(), unitToTrack.star);
        // The shards are reported here directly, because the event below carries no products from
        // which RecordEvent could take them.
        Analytics.CurrencyTaken(TrimAnalyticsUnsupportedChars(ShardsOf(unitToTrack)?.nameLoca ?? ""), usedShards, ItemCategory, "UnitStarUp_Transaction");
        var gameEvent = new GameEvent("unitStarUp");
        gameEvent.AddParam("unit_0_id", UnitId(unitToTrack));
        gameEvent.AddParam("unit_0_star", unitToTrack.star);
        RecordEvent(gameEvent);
    }

    /// <summary>
    /// A unit without data gets -1, so the event can still be built.
    /// </summary>
    static int UnitId(PlayableUnitConfig unit) => unit.unitData?.internalId ?? -1;

    /// <summary>
    /// Searches the whole item list for the first shards that belong to the unit; null if there are
    /// none.
    /// </summary>
    static ShardItemData? ShardsOf(PlayableUnitConfig unit) =>
        GameDataManager.Current?.GetItemDataList().Values.OfType<ShardItemData>().FirstOrDefault(shards => shards.playableUnitDataId == UnitId(unit));

    static BattleData? BestStoryBattle()
    {
        var map = GameDataManager.Current?.GetRegionList(BattleModeEnum.NORMAL);
        // The index counts won battles from 1 across the regions laid end to end, and 0 means
        // none. With ten battles in each region, 12 takes element 11, the second battle of the
        // second region; an index past the end gives null.
        var won = UserInfo.Get()?.GetBattleHistoryManager().GetLastBeatenBattleIndex(map) ?? 0;
        return won == 0 ? null : map!.regionList.SelectMany(region => region.GetBattleDatas()).ElementAtOrDefault(won - 1);
    }

    /// <summary>From 1; 0 when the region doesn't know the battle.</summary>
    static int PositionInRegion(BattleData battle) =>
        (GameDataManager.Current?.GetRegistryRegionData().GetRegistryPairWithId(battle.regionDataId)?.dataObject as RegionData)?.GetPosition(battle) ?? 0;
}
