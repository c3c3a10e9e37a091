/*
 * Plays the guild server on the device for a guild with one member, the player as its master. The
 * guild and its past results are kept through UserHelper; open boards are read from the player's
 * event history. Questions go through IfOwn, Tell and Refuse, which hand a finished result to
 * OfflineService.Call, while changes run inside OfflineService.Answer. Founding and renaming share
 * Buy, the free changes share Change, and Remember must be called when a board closes, or its
 * result is missing from the history.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>Guilds of a game that is alone: the player can found one and lead it. Nobody else is there to be found, joined or taken in.</summary>
public sealed class OwnGuildService : IGuildService
{
    const ReceivableSourceEnum Source = ReceivableSourceEnum.PLAYER_DETAILS_SPENDING;
    /// <summary>
    /// An id is the remainder of a random number plus FirstNumber, so a non-negative draw gives
    /// 10,000 to 99,999: 123,456 leaves 33,456 and becomes 43,456.
    /// </summary>
    const int FirstNumber = 10_000, Numbers = 90_000, KeptResults = 30;

    /// <summary>
    /// Null means that the player has no guild.
    /// </summary>
    static GuildInfo? Own { get => UserHelper.GetGuild(); set => UserHelper.SetGuild(value); }

    public void Search(string search, NetworkCallback callback) => Tell(callback, new GuildSearchResponse());
    /// <summary>
    /// A foreign id is answered as not found, the same as having no guild.
    /// </summary>
    public void GetGuild(string guildId, NetworkCallback callback) => IfOwn(callback, guildId, guild => new GuildGetResponse { guild = guild });
    public void GetMembers(long guildId, NetworkCallback callback) => IfOwn(callback, $"{guildId}", static _ => new GuildMembersResponse { list = [new(UserHelper.GetUserId(), GuildInfo.Role.MASTER)] });

    /// <summary>
    /// Asking about somebody else, or without a guild, is no failure: the answer just has no guild
    /// in it.
    /// </summary>
    public void Status(string uid, NetworkCallback callback) => Tell(callback, uid == UserHelper.GetUserId() && Own is { } guild
        ? new GuildStatusResponse { guild = guild, role = GuildInfo.Role.MASTER }
        : new GuildStatusResponse());

    public void Create(string name, GuildInfo.Icon icon, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        // Checked before Buy, so a second founding costs nothing and can't replace the first
        // guild.
        if (Own is not null) return NetworkResult.Failure(ServerError.ERR_PLAYER_HAS_GUILD);
        return Buy(name, GameConstants.guildCreationGemsCost, new() { id = FirstNumber + RandomHelper.GetNext() % Numbers, name = name, icon = icon, memberCount = 1 });
    });

    public void Rename(long guildId, string name, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Own is not { } guild || guild.id != guildId) return NetworkResult.Failure(ServerError.ERR_GUILD_NOT_FOUND);
        guild.name = name;
        return Buy(name, GameConstants.guildRenameGemsCost, guild);
    });

    public void Leave(NetworkCallback callback) => OfflineService.Answer(callback, static () =>
    {
        Own = null;
        // The results belong to the guild that is left; kept, they would turn up in the history of
        // the next one.
        UserHelper.SetGuildResults([]);
        return new NetworkResult(new BaseResponse());
    });

    public void ChangeIcon(GuildInfo.Icon icon, long guildId, NetworkCallback callback) => Change(callback, guildId, guild => guild.icon = icon);
    public void Announce(string announcement, long guildId, NetworkCallback callback) => Change(callback, guildId, guild => guild.announcement = announcement);
    public void Settings(GuildInfo.Settings settings, long guildId, NetworkCallback callback) => Change(callback, guildId, guild => guild.settings = settings);

    public void Join(long guildId, NetworkCallback callback) => Refuse(callback, ServerError.ERR_GUILD_NOT_FOUND);
    public void CancelApplication(long guildId, long applicationId, NetworkCallback callback) => Refuse(callback, ServerError.ERR_GUILD_NOT_FOUND);
    /// <summary>
    /// The player is the only member, so there is nobody whose role could change.
    /// </summary>
    public void ChangeRole(long guildId, string playerId, GuildInfo.Role newRole, NetworkCallback callback) => Refuse(callback, ServerError.ERR_MEMBER_NOT_FOUND);
    public void GetApplications(long guildId, NetworkCallback callback) => Tell(callback, new GuildApplicationResponse());
    public void UpdateApplications(long guildId, List<string> ids, bool accept, NetworkCallback callback) => Refuse(callback, ServerError.ERR_NO_APPLICATION_UPDATE_PERFORMED);

    /// <summary>A word to all members reaches the player, too.</summary>
    public void Message(long guildId, string? playerId, string title, string content, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (playerId is not null && playerId != UserHelper.GetUserId()) return NetworkResult.Failure(ServerError.ERR_MEMBER_NOT_FOUND);
        LetterService.Send(new() { title = title, content = content }, []);
        return new NetworkResult(new BaseResponse());
    });

    /// <summary>The player's boards are the guild's: the open ones, and those that have closed.</summary>
    public void GetHistory(long guildId, NetworkCallback callback) => IfOwn(callback, $"{guildId}", static _ => new LeaderboardHistoryResponse { list = Results() });

    public void GetContributions(long guildId, string key, NetworkCallback callback) => IfOwn(callback, $"{guildId}", _ => new LeaderboardContributionResponse
    {
        list = [.. Results().Where(result => result.key == key).Select(static result => (UserHelper.GetUserId(), result.score))],
    });

    /// <summary>A board has closed. Saved with the reward that it brings.</summary>
    public static void Remember(EventBoard board, int rank)
    {
        // The new result goes in front so that OncePerEvent keeps it over an older one of the same
        // event and end. Sorting by end time then lets TakeLast drop the oldest: a 31st result
        // pushes out the one that ended first.
        if (Own is not null && Counts(board)) UserHelper.SetGuildResults([.. OncePerEvent(UserHelper.GetGuildResults().Prepend(ResultOf(board, rank))).OrderBy(static result => result.endTime).TakeLast(KeptResults)]);
    }

    /// <summary>
    /// Open boards come before the stored results, so where both have the same event and end, the
    /// live score and rank win. Without a loaded player only the stored results remain.
    /// </summary>
    static List<LeaderboardHistoryData> Results() =>
        [.. OncePerEvent((UserInfo.Get()?.GetEventHistoryManager().boards.Values ?? Enumerable.Empty<EventBoard>()).Where(Counts).Select(static board => ResultOf(board, board.GetRank())).Concat(UserHelper.GetGuildResults()))];

    /// <summary>What a wrong date had closed goes on and closes again, maybe with a place of the guild's own by now: the latest result counts, which comes first.</summary>
    static IEnumerable<LeaderboardHistoryData> OncePerEvent(IEnumerable<LeaderboardHistoryData> results) => results.DistinctBy(static result => (result.eventId, result.endTime));

    /// <summary>Where the guild has a place of its own, the player's doesn't speak for it.</summary>
    static bool Counts(EventBoard board) => board.score > 0 && (board.IsOfGuilds || string.IsNullOrEmpty(UserInfo.Get()?.GetEventHistoryManager().GetCurrentLeaderboardGuildKey(board.eventId)));

    /// <summary>
    /// Ticks since year 1 become milliseconds since 1970: an end one second after the epoch is
    /// 10,000,000 ticks past it, which gives 1000.
    /// </summary>
    static LeaderboardHistoryData ResultOf(EventBoard board, int rank) => new()
    {
        key = board.Key, eventId = board.eventId, score = board.score, rank = rank, endTime = (board.endTimeTick - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond,
    };

    /// <summary>
    /// The name is checked before the marbles are taken, so a blank one costs nothing. A new guild
    /// is stored only after the payment went through. Founding and renaming both get a
    /// GuildCreateResponse.
    /// </summary>
    static NetworkResult Buy(string name, int price, GuildInfo guild)
    {
        if (string.IsNullOrWhiteSpace(name)) return NetworkResult.Failure(ServerError.ERR_NAME_IS_BAD);
        var marbles = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.HARD)!;
        if (!OfflineHelper.TakeCosts([new(marbles, price)], Source, Source)) return NetworkResult.Failure("NOT_ENOUGH_RESOURCE_HARD");
        Own = guild;
        return new NetworkResult(new GuildCreateResponse { baseSource = Source, guild = guild });
    }

    static void Change(NetworkCallback callback, long guildId, Action<GuildInfo> change) => OfflineService.Answer(callback, () =>
    {
        if (Own is not { } guild || guild.id != guildId) return NetworkResult.Failure(ServerError.ERR_GUILD_NOT_FOUND);
        change(guild);
        // Set again after the change, so that UserHelper.SetGuild receives the altered guild.
        Own = guild;
        return new NetworkResult(new BaseResponse());
    });

    /// <summary>
    /// The answer is built only once the guild matches, so the function may rely on a guild that
    /// isn't null.
    /// </summary>
    static void IfOwn(NetworkCallback callback, string guildId, Func<GuildInfo, BaseResponse> answer)
    {
        if (Own is { } guild && $"{guild.id}" == guildId) Tell(callback, answer(guild));
        else Refuse(callback, ServerError.ERR_GUILD_NOT_FOUND);
    }

    static void Tell(NetworkCallback callback, BaseResponse answer) => OfflineService.Call(callback, new NetworkResult(answer));
    static void Refuse(NetworkCallback callback, string error) => OfflineService.Call(callback, NetworkResult.Failure(error));
}
