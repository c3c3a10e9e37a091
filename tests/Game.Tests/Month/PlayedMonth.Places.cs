/*
 * Sends the player to the places beside the story. Visit walks round the list of places, keeping
 * its position between calls, and stops at the first where something could be played;
 * IsWorthAVisit finds that out by playing. Dig and ClimbCastle are separate outings, and all three
 * return minutes. Events are open by the schedule and by wonBefore, the story as it stood when he
 * came, so a battle won tonight opens nothing yet.
 */
using Feature = TinAndThread.GameDataManager.LockedFeature.Feature;

namespace TinAndThread.Tests;

sealed partial class PlayedMonth
{
    const int VisitBattles = 3;

    /// <summary>
    /// The names are the cases of IsWorthAVisit, where "fair" falls to the last arm, and serve as
    /// names in the diary too.
    /// </summary>
    static readonly string[] places = ["side path", "tower", "shooter", "arena", "bean", "fair"];

    /// <summary>
    /// Visit passes over what is in here, including places that turned out to have nothing to play.
    /// </summary>
    readonly HashSet<string> visited = [];
    /// <summary>
    /// Only ever grows; the remainder picks the place, so 7 means the second of the six.
    /// </summary>
    int nextPlace;
    /// <summary>
    /// Kept from evening to evening, since it knows how far the climb has come, and dropped on
    /// Sunday.
    /// </summary>
    CastleHand? castle;

    /// <summary>
    /// Counted from 1. No battle, or one that isn't in the story, gives 0, which wonBefore always
    /// reaches: such a door is open from the start.
    /// </summary>
    int NumberOf(BattleData? battle) => battle is null ? 0 : story.IndexOf(battle) + 1;
    int NumberOf(Feature feature) => NumberOf(Data.features.Find(door => door.type == feature)!.battle);

    /// <summary>What runs today, if the player found it open when he came.</summary>
    T? Open<T>() where T : EventData
    {
        // The start belongs to the event, the end doesn't, so of two that follow each other only
        // one runs.
        var running = Data.schedule.Generate(Now).Where(open => open.startTimeTicks <= Now.Ticks && Now.Ticks < open.endTimeTicks).ToList();
        return running.Select(EventManager.RecordOf).OfType<T>().FirstOrDefault(record => NumberOf(record.eventSharedData.unlockCondtion.battleToUnlock) <= wonBefore && CanBePlayed(record));

        // A fair is announced for days before it opens.
        bool CanBePlayed(T record) => record is not SeasonalEventData
            || running.Exists(open => open.GetDataAsIfKindMatch<EventGameplayScheduleEventData>(ScheduleManager.Kind.EventGameplay)?.eventId == record.internalId);
    }

    T? Enter<T>() where T : EventData
    {
        if (Open<T>() is not { } found) return null;
        // The event must be started before its battles are fought.
        Player.GetEventHistoryManager().StartEvent(found, static (_, _) => { });
        return found;
    }

    /// <summary>The minutes it took.</summary>
    float Visit()
    {
        for (var tries = 0; tries < places.Length; tries++)
        {
            // The counter moves on even when a new tower takes this turn.
            var place = places[nextPlace++ % places.Length];
            // Every evening another tower: who sees a new one goes there first.
            if (tries == 0 && Open<TowerEventData>() is { } tower && !Diary.FirstFloors.ContainsKey(tower.AssetName)) place = "tower";
            // The order matters: Add marks the place first, and as IsWorthAVisit plays battles, it
            // mustn't be asked about a place already seen.
            if (!visited.Add(place) || !IsWorthAVisit(place)) continue;
            // The battles may have completed missions, so their gifts are fetched before he goes
            // on.
            Collect();
            return OneVisit;
        }
        return 0;
    }

    /// <summary>
    /// True means that something was played, not that it was won. A place that is closed, finished
    /// or can't be paid gives false, and Visit tries the next.
    /// </summary>
    bool IsWorthAVisit(string place) => place switch
    {
        "side path" => NextBeside(static battle => battle.AssetName.EndsWith("-dig", StringComparison.Ordinal)) is { } dig && Fight(dig, place) is not null,
        "shooter" => NextBeside(static battle => battle.IsShooter) is { } level && Shoot(level),
        "tower" => Enter<TowerEventData>() is { } tower && Climb(tower.regionData!, place, tower),
        "bean" => Climb(Data.GetRegistryRegionData().Records.First(static record => record.mode == BattleModeEnum.MAGIC_BEAN), place, null),
        "arena" => Enter<PvpEventData>() is { } arena && Duel(arena),
        _ => Enter<SeasonalEventData>() is { } fair && Stroll(fair),
    };

    static bool IsNext(BattleData battle) => !IsWon(battle) && UserInfo.Get()!.GetBattleHistoryManager().CheckUnlockedBattle(battle);

    /// <summary>
    /// Of the open ones the lowest id comes first; null when none is left.
    /// </summary>
    BattleData? NextBeside(Func<BattleData, bool> isOfThatKind) =>
        Data.GetBattleDataList().Values.Where(battle => isOfThatKind(battle) && IsNext(battle)).MinBy(static battle => battle.internalId);

    /// <summary>Aimed by hand; two of three first tries are won.</summary>
    bool Shoot(BattleData level)
    {
        // Next(3) gives 0, 1 or 2, and two of these are hits.
        var hits = luck.Next(3) > 0;
        var isPaid = false;
        Diary.Flow("shooter", () =>
        {
            // A miss is paid for but settles nothing; a refused start is neither won nor lost.
            isPaid = PlayedGame.Succeeds(done => BattleNetworkHelper.StartBattle(new() { battleId = level.internalId }, level, done));
            if (isPaid && hits) Double(level, Win(level));
        });
        if (isPaid) Diary.Count("shooter", hits);
        return isPaid;
    }

    bool Climb(RegionData region, string place, TowerEventData? tower)
    {
        for (var floor = 0; floor < VisitBattles; floor++)
        {
            // Ends when no floor is open or the fight can't be paid. On the first floor that is
            // false, so Visit looks elsewhere; after one won floor it is true.
            if (region.GetBattleDatas().OfType<BattleData>().FirstOrDefault(IsNext) is not { } next || Fight(next, place, tower, isAllowed: tower is null ? null : tower.IsUnitAllowed) is not { } isWon) return floor > 0;
            // TryAdd keeps the first result, so later visits don't change it. The entry also tells
            // Visit that this tower is no longer new.
            if (tower is not null) Diary.FirstFloors.TryAdd(tower.AssetName, isWon);
            // A lost floor ends the visit, yet it counts as one.
            if (!isWon) break;
        }
        return true;
    }

    bool Duel(PvpEventData arena)
    {
        for (var duel = 0; duel < VisitBattles; duel++)
        {
            // Filled by the answer, which must be there before the next check. The second opponent
            // offered is fought, hence at least two.
            List<PvpNetworkHelper.Opponent> met = [];
            PvpNetworkHelper.GetOpponents(arena.internalId, answer => met = answer!.GetResponse<PvpNetworkHelper.GetOpponentsResponse>()?.opponents ?? []);
            // Unlike in the tower, a loss doesn't end the visit; only a missing rival or an unpaid
            // start does.
            if (met.Count < 2 || Fight(arena.Region.GetBattleDatas().OfType<BattleData>().First(), "arena", arena, met[1]) is null) return duel > 0;
        }
        return true;
    }

    /// <summary>The hardest of the three ways that is open.</summary>
    bool Stroll(SeasonalEventData fair)
    {
        var way = Data.GetRegistryRegionData().Records.First(record => record.AssetName == (wonBefore >= 36 ? "winter-fair-midnight" : "winter-fair"));
        // Count fights all of them, up to four, where Any would stop after the first. A loss
        // counts as played.
        return way.GetBattleDatas().OfType<BattleData>().Take(VisitBattles + 1).Count(battle => Fight(battle, "fair", fair) is not null) > 0;
    }

    /// <summary>The minutes it took.</summary>
    float Dig()
    {
        if (Enter<MiningEventData>() is not { } mine) return 0;
        // Moves to the first tunnel not yet won, or the last if all are: with two of five won it
        // is index 2.
        var tunnel = 0;
        while (tunnel + 1 < mine.Battles.Count && IsWon(mine.Battles[tunnel])) tunnel++;
        // A loss sends him one tunnel back, but not before the first. After a win, or a dig he
        // can't pay, he stays where he is.
        for (var dig = 0; dig < VisitBattles; dig++)
            if (Fight(mine.Battles[tunnel]!, "mine", mine) == false) tunnel = Math.Max(0, tunnel - 1);
        return ThreeDigs;
    }

    /// <summary>The minutes it took.</summary>
    float ClimbCastle(int most)
    {
        var castles = Player.GetCastleHistoryManager();
        if (wonBefore < NumberOf(Feature.CASTLE)) return 0;
        // Only without a hand is a castle started; on later evenings of the week the same hand
        // climbs on.
        if (castle is null) castles.StartCastle(Data.GetCastleId(), static () => { });
        // If the start didn't take, there is no castle to climb and no time is spent.
        if (!castles.castles.ContainsKey(Data.GetCastleId())) return 0;
        castles.SetCurrentCastleId(Data.GetCastleId());
        castle ??= new CastleHand(Data.GetCastleId(), luck);
        castle.IsLastEvening = Now.DayOfWeek == DayOfWeek.Sunday;
        var rooms = 0;
        Diary.Flow("castle", () => rooms = castle.Climb(most));
        // On Sunday the result goes to the diary before the hand is dropped; the next visit begins
        // a new castle.
        if (castle.IsLastEvening)
        {
            Diary.CountCastle(castle);
            castle = null;
        }
        // Time grows with the rooms done, counted up to the limit: RoomsAnEvening of them take the
        // full Rooms minutes.
        return Rooms * Math.Min(rooms, most) / RoomsAnEvening;
    }
}
