namespace TinAndThread;

public sealed class EditTeamRequest(TeamConfig teamConfig) : BaseRequest
{
    public TeamConfig teamConfig = teamConfig;
}

public sealed class RemoveTeamRequest(int teamId) : BaseRequest
{
    public int teamId = teamId;
}

/// <summary>Teams are saved with the account: nobody else needs to hear of them, and nobody is called back.</summary>
public static class TeamNetworkHelper
{
    public static void EditTeam(EditTeamRequest request, NetworkCallback callback) { }
    public static void RemoveTeam(RemoveTeamRequest request, NetworkCallback callback) { }
}
