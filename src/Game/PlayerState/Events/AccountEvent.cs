namespace TinAndThread;

/// <summary>An event that the player has entered.</summary>
public sealed partial class AccountEvent
{
    public long startTimeTick;
    public long endTimeTick;

    /// <summary>The occurrence of the schedule; -1 is none.</summary>
    public int schedulerEventId = -1;

    /// <summary>The castle run of a hero event; 0 before there is one.</summary>
    public int castleId;
    public string leaderboardKey = "";
    public int gamePlayEventId = -1;
    public string guildLb = "";


    /// <summary>By the energy's item.</summary>
    public Dictionary<int, AccountEventEnergy> energyItemMap = [];

    public bool IsActiveAndRunning() => schedulerEventId != -1 && TickSpan.IsRunning(startTimeTick, endTimeTick);
}
