namespace TinAndThread;

/// <summary>The saved form of <see cref="EventHistoryManager"/>.</summary>
public sealed class AccountEventManager
{
    /// <summary>By the event's number.</summary>
    public Dictionary<int, AccountEvent> enteredEvents = [];

    /// <summary>The boards that have not paid yet.</summary>
    public Dictionary<string, EventBoard> boards = [];

    /// <summary>Those that have, of events that still let the player in.</summary>
    public Dictionary<string, EventBoard> closedBoards = [];
}
