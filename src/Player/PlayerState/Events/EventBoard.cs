using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>
/// The ranking of an event, for one opening of it. The others on it are made up: they gather points as time goes by, each at his own pace,
/// and are the same whenever they are asked for. On some boards guilds stand in place of players. Times in ticks.
/// </summary>
public sealed class EventBoard
{
    /// <summary>Somebody else's is that of a player or of a guild.</summary>
    public sealed record Place(int Rank, FakeLeaderboardData.PlayerData? Player, GuildInfo? Guild, long Score)
    {
        public bool IsMine => Player is null && Guild is null;
    }

    /// <summary>Nobody gathers points all the time: each comes so often.</summary>
    const int LeastVisits = 4, MoreVisits = 20;

    /// <summary>Spreads the first visits, so that nobody leads for hours without a point.</summary>
    const double Spread = 0.618;

    /// <summary>A few are far ahead, most are near the end.</summary>
    const double Steepness = 2.4;

    public int leaderboardId;
    public int eventId;

    /// <summary>The opening that it belongs to.</summary>
    public int occurrence;
    public long startTimeTick;
    public long endTimeTick;

    /// <summary>The player's own.</summary>
    public long score;

    /// <summary>The last day whose night the player's guard was paid for, counted from the first of all days.</summary>
    public long guardedDay;

    [JsonIgnore] public string Key => IsOfGuilds ? EventHistoryManager.GuildKeyOf(occurrence) : $"{leaderboardId}_{occurrence}";
    [JsonIgnore] public bool IsOfGuilds => Record?.leaderboardType == LeaderboardTypeEnum.GUILD;
    [JsonIgnore] public LeaderboardData? Record => GameDataManager.Current?.GetRegistryLeaderboardData().GetRegistryPairWithId(leaderboardId)?.dataObject as LeaderboardData;
    [JsonIgnore] public bool IsOver => endTimeTick != 0 && TickSpan.Now >= endTimeTick;

    /// <summary>Only who has more points stands before the player.</summary>
    public int GetRank() => Scores().Count(other => other > score) + 1;

    /// <summary>From the first to the last, the player among them. Who has as many points as another shares his rank.</summary>
    public List<Place> GetPlaces()
    {
        var (places, ofGuilds) = (new List<Place>(), IsOfGuilds);
        foreach (var (points, index) in Scores().Select(static (points, index) => (points, index)).Prepend((score, -1)).OrderByDescending(static entry => entry.Item1))
        {
            var rank = places is [.., var before] && before.Score == points ? before.Rank : places.Count + 1;
            places.Add(new(rank, index < 0 || ofGuilds ? null : MakeUp(index), index < 0 || !ofGuilds ? null : MakeUpGuild(index), points));
        }
        return places;
    }

    IEnumerable<long> Scores()
    {
        if (Record is not { } record) yield break;
        var random = new Random(occurrence);
        var passed = endTimeTick <= startTimeTick ? 1 : Math.Clamp((double)(TickSpan.Now - startTimeTick) / (endTimeTick - startTimeTick), 0, 1);
        passed = record.bots.headStart + (1 - record.bots.headStart) * passed;
        for (var i = 0; i < record.roomSize; i++)
        {
            var best = record.bots.bestScore * Math.Pow(random.NextDouble(), Steepness);
            var visits = LeastVisits + random.Next(MoreVisits);
            var visited = passed * visits;
            yield return (long)(best * (visited > (i + 1) * Spread % 1 ? Math.Max(1, Math.Floor(visited)) : 0) / visits);
        }
    }

    static GuildInfo MakeUpGuild(int index)
    {
        var (names, icons) = (TextProvider.GetText("BOARD_GUILD_NAMES").Split(','), GameDataManager.Current!.GuildIcons);
        return new()
        {
            name = names[index % names.Length],
            icon = new() { bg = index % Math.Max(1, icons.backgrounds.Count), front = index * 5 % Math.Max(1, icons.fronts.Count), color = icons.colors.Count == 0 ? default : icons.colors[index * 3 % icons.colors.Count] },
        };
    }

    /// <summary>All that belongs to a made-up player follows from his number.</summary>
    FakeLeaderboardData.PlayerData MakeUp(int index)
    {
        string[] first = TextProvider.GetText("BOARD_FIRST_NAMES").Split(','), last = TextProvider.GetText("BOARD_LAST_NAMES").Split(',');
        var name = index + Math.Abs(occurrence % last.Length);
        var pictures = GameDataManager.Current!.botAllowedProfilePictures;
        return new()
        {
            friendlyName = $"{first[name / last.Length % first.Length]} {last[name % last.Length]}",
            pictureId = pictures.Count == 0 ? 0 : pictures[(index * 7 + occurrence) % pictures.Count].internalId, allowedunitsGroupData = Record?.bots.allowedUnits,
        };
    }
}
