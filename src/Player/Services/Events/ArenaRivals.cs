using BattleLib;

namespace TinAndThread;

/// <summary>Players who stand near the player on the arena's board. Their toys are their own, and as strong as a good fight needs.</summary>
public static class ArenaRivals
{
    const string Bot = "_bot";

    /// <summary>How strong those are who come at night, measured by the player's best team.</summary>
    static readonly float[] raiders = [0.7f, 0.85f, 1];

    static IEnumerable<PlayableUnitConfig> BestToys => UserInfo.Get()!.GetUnitManager().Toys.OrderByDescending(static unit => unit.GetPower()).Take(GameConstants.maxUnitsPerTeam);

    /// <summary>Of the best team that the player could send. A weak team in the arena brings no weak opponents.</summary>
    public static int OwnPower => UnitStatsHelpers.ComputePlayerTeamPower([.. BestToys]);

    public static string NameOf(PvpNetworkHelper.Opponent opponent) => opponent.id.Replace(Bot, "");

    /// <summary>What he says to a challenger: every family has its word. None for names of another language.</summary>
    public static string WordOf(PvpNetworkHelper.Opponent opponent)
    {
        var family = Array.IndexOf(TextProvider.GetText("BOARD_LAST_NAMES").Split(','), NameOf(opponent).Split(' ')[^1]);
        return family < 0 ? "" : TextProvider.GetText("ARENA_WORDS").Split(',')[family];
    }

    public static List<PvpNetworkHelper.Opponent> Find(PvpEventData arena, EventBoard board)
    {
        var places = board.GetPlaces();
        var own = places.FindIndex(static place => place.IsMine);
        var range = Math.Max(arena.minOpponentRange, (int)(own * arena.opponentRange));
        // Whoever is among the first also meets those behind him.
        var near = places.Take(own).Reverse().Take(range).ToList();
        if (near.Count < arena.opponentPowers.Count) near.InsertRange(0, places.Skip(own + 1).Take(arena.opponentPowers.Count - near.Count).Reverse());
        var (power, stars) = (OwnPower, BestToys.Select(static unit => unit.GetStar()).DefaultIfEmpty(1).Average());
        return [.. arena.opponentPowers.Select((strength, i) =>
        {
            var (first, end) = (near.Count * i / arena.opponentPowers.Count, near.Count * (i + 1) / arena.opponentPowers.Count);
            var place = near[RandomHelper.GetNext(first, end)];
            return new PvpNetworkHelper.Opponent { id = place.Player!.friendlyName + Bot, bot = true, rank = place.Rank, team = Grow(FavouritesOf(place.Player), (int)Math.Round(stars), power * strength) };
        })];
    }

    /// <summary>Enough points to stand where the beaten opponent stood.</summary>
    public static long GetPrize(PvpEventData arena, PvpNetworkHelper.Opponent beaten)
    {
        if (UserInfo.Get()!.GetEventHistoryManager().GetBoard(arena) is not { } board) return arena.victoryScore;
        var place = board.GetPlaces().Find(place => place.Rank == beaten.rank);
        return Math.Max(arena.victoryScore, (place?.Score ?? 0) - board.score);
    }

    /// <summary>Every night some come for the player's place. Whoever is no stronger than the guard goes home and leaves points.</summary>
    public static (int Held, long Cups) CountNight(PvpEventData arena)
    {
        var player = UserInfo.Get()!;
        if (player.GetEventHistoryManager().GetBoard(arena) is not { IsOver: false } board) return default;
        var (last, today) = (board.guardedDay, TickSpan.Now / TimeSpan.TicksPerDay);
        board.guardedDay = today;
        if (last == 0 || last == today || player.GetTeamManager().GetDefenseTeam(arena.internalId) is not { } guard) return default;
        var power = UnitStatsHelpers.ComputePlayerTeamPower([.. guard.Select(player.GetUnitManager().GetUnitConfig)]);
        var held = raiders.Count(strength => strength * OwnPower <= power);
        if (held == 0) return default;
        var response = new BaseLootResponse { baseSource = ReceivableSourceEnum.SOURCE_PLAYER_EVENT };
        OfflineHelper.GenerateAndHandleReward(response, ReceivableSourceEnum.SOURCE_PLAYER_EVENT, arena.scoreItem!, held * arena.victoryScore);
        player.TakeLoots(response, new BaseTransactionData("Arena_Guard_Transaction", response, arena.battleMode.ToString(), arena), false);
        player.GetEventHistoryManager().RefreshEventCurrentRanks(arena);
        User.GetInstance()!.SaveLocally();
        return (held, held * arena.victoryScore);
    }

    static List<PlayableUnitData> FavouritesOf(FakeLeaderboardData.PlayerData player) =>
        [.. player.GetUnitList().OrderByDescending(static unit => unit.GetPower()).Take(GameConstants.maxUnitsPerTeam).Select(static unit => unit.unitData!).OrderBy(static unit => unit.positionPriority)];

    /// <summary>Level by level, one toy after the other.</summary>
    public static AccountPlayerUnit[] Grow(List<PlayableUnitData> toys, int stars, float power)
    {
        var (low, high) = (toys.Count, toys.Count * GameConstants.maxStarLevel * GameConstants.maxLevelPerStarLevel);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (UnitStatsHelpers.ComputePlayerTeamPower(new PvpNetworkHelper.Opponent { team = Make(middle) }.GetUnitList()) < power) low = middle + 1;
            else high = middle;
        }
        return Make(low);

        AccountPlayerUnit[] Make(int levels) => [.. toys.Select((toy, i) =>
        {
            var level = (levels + i) / toys.Count;
            return new AccountPlayerUnit(toy.internalId, Math.Max(stars, (level - 1) / GameConstants.maxLevelPerStarLevel + 1), level, 0, []);
        })];
    }
}
