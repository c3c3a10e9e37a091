namespace TinAndThread;

/// <summary>The boards that the player is on. When one closes, the reward for his place comes by letter.</summary>
public sealed partial class EventHistoryManager
{
    /// <summary>By their keys.</summary>
    public Dictionary<string, EventBoard> boards = [];

    /// <summary>Those that have closed and paid. As long as the event lets the player in, he finds his last place there.</summary>
    public Dictionary<string, EventBoard> closedBoards = [];

    /// <summary>The player's board of an event, or that of his guild; none before he has entered it, or for events without one.</summary>
    public EventBoard? GetBoard(EventData eventData, LeaderboardTypeEnum type = LeaderboardTypeEnum.PERSONAL) =>
        (type == LeaderboardTypeEnum.GUILD ? GetCurrentLeaderboardGuildKey(eventData.internalId) : GetCurrentLeaderboardPersonalKey(eventData.internalId)) is { } key
            ? boards.GetValueOrDefault(key) ?? closedBoards.GetValueOrDefault(key) : null;

    /// <summary>
    /// Puts the player and his guild on the event's boards, and tells his score there. Without a score it is what he holds of the event's score
    /// item. An event that never closes begins a new board with each occurrence of its leaderboard in the schedule.
    /// </summary>
    public void ScoreOnBoard(RulesEventData eventData, long? score = null)
    {
        var shared = eventData.eventSharedData;
        if (shared.isTutorial || !enteredEvents.TryGetValue(eventData.internalId, out var entered)) return;
        if (shared.leaderBoardData is { } own) entered.leaderboardKey = ScoreOn(own, entered.leaderboardKey);
        if (shared.guildLeaderBoardData is not { } ofGuilds) return;
        if (UserInfo.Get()?.GuildManager.Guild is { } guild && guild.id != entered.guildId && ScheduleManager.GetInstance()?.GetEventInfo(entered.schedulerEventId) is { } occurrence)
            (entered.guildId, entered.guildLb) = (guild.id, GenerateGuildLeaderboardKey(occurrence, eventData.internalId, ofGuilds.internalId));
        if (entered.guildLb != "") entered.guildLb = ScoreOn(ofGuilds, entered.guildLb);

        string ScoreOn(LeaderboardData record, string key)
        {
            if (boards.GetValueOrDefault(key) is not { IsOver: false } board)
            {
                if (Open(eventData, record, entered) is not { IsOver: false } opened) return key;
                board = boards[opened.Key] = opened;
            }
            var points = score ?? (eventData.ScoreItem is null ? board.score : eventData.Score);
            // A castle that opens again counts with its best run.
            board.score = eventData is HeroEventData ? Math.Max(board.score, points) : points;
            SetLeaderboardRank(board.Key, board.GetRank(), board.score);
            return board.Key;
        }
    }

    /// <summary>Whoever leaves his guild has no place among the guilds any more, and no prize there.</summary>
    public void LeaveGuild()
    {
        foreach (var entered in enteredEvents.Values.Where(static entered => entered.guildId != 0))
        {
            boards.Remove(entered.guildLb);
            leaderboardRanks.Remove(entered.guildLb);
            (entered.guildId, entered.guildLb) = (0, "");
        }
    }

    /// <summary>
    /// None while nobody can play: whoever looks in before or after would get a prize of his own, also for points from last time. Guilds meet only
    /// on boards of the schedule, and players on others until the next of those begins.
    /// </summary>
    static EventBoard? Open(RulesEventData eventData, LeaderboardData record, AccountEvent entered)
    {
        if (!entered.IsActiveAndRunning()) return null;
        var board = new EventBoard { leaderboardId = record.internalId, eventId = eventData.internalId };
        if (GetCurrentLeaderboardScheduleEvent(eventData.internalId, record.internalId) is { } own)
        {
            (board.occurrence, board.startTimeTick, board.endTimeTick) = (own.id, own.startTimeTicks, own.endTimeTicks);
            return board;
        }
        if (board.IsOfGuilds) return null;
        if (EventManager.GetInstance()?.GetGameplay(eventData.internalId) is { schedulerEventId: not 0 } opening)
        {
            if (!opening.IsActiveAndRunning()) return null;
            (board.occurrence, board.startTimeTick, board.endTimeTick) = (opening.schedulerEventId, opening.startTimeTick, opening.endTimeTick);
        }
        else
        {
            // Nobody gathers anything while the event is only announced.
            var doorsOpen = ScheduleManager.GetInstance()?.GetEventInfo(entered.schedulerEventId) is { } scheduled ? EventManager.OpeningOf(scheduled) : 0;
            (board.occurrence, board.startTimeTick, board.endTimeTick) = (entered.schedulerEventId, Math.Max(entered.startTimeTick, doorsOpen), entered.endTimeTick);
        }
        var next = Occurrences(eventData.internalId, record.internalId).Select(static scheduled => scheduled.startTimeTicks).Where(static start => start > TickSpan.Now).Order().FirstOrDefault();
        if (next > 0 && (board.endTimeTick == 0 || next < board.endTimeTick)) board.endTimeTick = next;
        return board;
    }

    /// <summary>Sends the rewards of boards that have closed since. True when something has to be saved.</summary>
    public bool PayClosedBoards()
    {
        var closed = boards.Values.Where(board => board.IsOver).ToList();
        foreach (var board in closed)
        {
            boards.Remove(board.Key);
            closedBoards[board.Key] = board;
            var rank = board.GetRank();
            SetLeaderboardRank(board.Key, rank, board.score);
            OwnGuildService.Remember(board, rank);
            // Who never fought gets no post.
            if (board is not { score: > 0, Record: { } record } || record.GetReward(rank) is not { } reward) continue;
            LetterService.Send(record.rewardNotification, reward.loots, rank.ToString("n0", TextProvider.NumberFormat), TextProvider.GetText(EventWithId(board.eventId)?.EventName ?? ""));
        }
        foreach (var (key, board) in closedBoards.ToArray())
            if (EventWithId(board.eventId) is not { } played || !EventIsRunning(played)) closedBoards.Remove(key);
        return closed.Count > 0;
    }
}
