namespace TinAndThread;

/// <summary>The first of the player's team stands for the player.</summary>
static class LeadingToy
{
    /// <summary>For a player without toys it is the captain, who is always the first.</summary>
    public static string Look => LookOf(0, "tin-soldier");

    /// <summary>Who stands beside the first.</summary>
    public static string Friend => LookOf(1, "bear-medic");

    static string LookOf(int place, string otherwise) => UserInfo.Get()?.GetTeamManager().GetOrCreateDefaultTeam()
        ?.OfType<PlayableUnitConfig>().ElementAtOrDefault(place)?.unitData?.Look ?? otherwise;
}
