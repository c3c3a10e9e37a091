namespace TinAndThread;

/// <summary>Other players' teams for the arena. The game is alone, so nothing answers.</summary>
public static partial class PvpNetworkHelper
{
    public static void SetDefenseTeam(int eventId, List<int> team, NetworkCallback callback) { }
    public static void GetDefenseTeam(int eventId, List<int> team, NetworkCallback callback) { }
    public static void GetOpponents(int eventId, NetworkCallback callback) { }

    public sealed class SetDefenseTeamRequest : BaseRequest
    {
        public int playerEventId = -1;
        public List<int> team = [];
    }

    public sealed class GetDefenseTeamResponse : BaseResponse
    {
        public List<int> team = [];
    }

    public sealed class GetOpponentsRequest : BaseRequest
    {
        public int playerEventId = -1;
    }

    public sealed class GetOpponentsResponse : BaseResponse
    {
        public int rank = -1;
        public List<Opponent> opponents = [];
    }
}
