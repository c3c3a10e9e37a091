/*
 * Answers the two arena requests on the device, both inside OfflineService.Answer. SetDefenseTeam
 * stores the guard under the event's id, and GetOpponents lets ArenaRivals.Find choose rivals from
 * the player's board, as long as that board isn't over.
 */
namespace TinAndThread;

/// <summary>Opponents for the arena, and the team that stands there for the player.</summary>
public static partial class PvpNetworkHelper
{
    public static void SetDefenseTeam(int eventId, List<int> team, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var toys = UserInfo.Get()!.GetUnitManager();
        // A guard has one toy up to maxUnitsPerTeam, none twice, and all known to the player's
        // unit manager. The list is copied afterwards, so the caller may go on editing his own.
        if (team.Count == 0 || team.Count > GameConstants.maxUnitsPerTeam || team.Distinct().Count() < team.Count || team.Exists(id => toys.GetUnitConfig(id) is null)) return NetworkResult.Failure("STORY_EDIT_TEAM_NOT_ENOUGH_UNIT");
        UserInfo.Get()!.GetTeamManager().SetDefenseTeam(eventId, [.. team]);
        return new NetworkResult(new BaseResponse());
    });

    /// <summary>Each call finds others.</summary>
    public static void GetOpponents(int eventId, NetworkCallback callback) => OfflineService.Answer(callback, () =>
        GameDataManager.Current!.GetRegistryEventData().GetRegistryPairWithId(eventId)?.dataObject is PvpEventData arena && UserInfo.Get()!.GetEventHistoryManager().GetBoard(arena) is { IsOver: false } board
            ? new NetworkResult(new GetOpponentsResponse { rank = board.GetRank(), opponents = ArenaRivals.Find(arena, board) })
            : NetworkResult.Failure("EVENT_IS_ALREADY_ENDED"));

    public sealed class GetOpponentsResponse : BaseResponse
    {
        public int rank = -1;

        /// <summary>From the weakest to the strongest.</summary>
        public List<Opponent> opponents = [];
    }
}
