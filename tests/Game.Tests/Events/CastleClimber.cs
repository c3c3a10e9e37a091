/*
 * Plays a castle over several evenings and keeps breaking off the game to see that the saved state
 * carries on. Begin prepares the account, starts the weekly castle or that of a ball, and saves.
 * Climb then alternates between the rooms of an evening, played by the base class, and Sleep,
 * which raises toys and moves on a day. The overrides restart at random between steps and around
 * fights. Every restart replaces the game with one loaded from the same preferences; what doesn't
 * match goes to Faults.
 */
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>Climbs a castle of the week with the toys of somebody who plays each evening. The game may end at any moment; he finds everything as it was saved.</summary>
sealed class CastleClimber : CastleHand
{
    const int Evenings = 6, BallNights = 3, RoomsAnEvening = 3;

    /// <summary>Four toys are raised, and six dance beside them.</summary>
    const int Raised = 10, LevelsAnEvening = 2;

    readonly int castleId;
    readonly bool isBall;
    /// <summary>
    /// Replaced by every Restart, so nothing taken from it may be kept across one.
    /// </summary>
    PlayedGame game;
    /// <summary>
    /// Distance from the start of the game. Only Sleep moves it, so a restart within an evening
    /// comes back to the same time.
    /// </summary>
    TimeSpan played;

    /// <summary>
    /// Counts the one that ends each evening, too.
    /// </summary>
    public int Restarts { get; private set; }

    /// <param name="level">Of the raised toys on the first evening.</param>
    /// <param name="ball">The event whose castle it is; none for that of the week.</param>
    public static CastleClimber Begin(int seed, int toys, int level, GameDataManager? data = null, string? ball = null, TimeSpan later = default)
    {
        var game = PlayedGame.Begin(later: later, data: data);
        // The game's chance and the climber's own are both seeded, so that a seed can be played
        // again.
        RandomHelper.SetSeed(seed);
        var random = new Random(seed);
        var units = game.Player.GetUnitManager();
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static toy => !toy.hideInUnitList && (toy.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).OrderBy(_ => random.Next()).Take(toys))
            if (!units.HasUnit(toy.internalId)) units.CreateUnitConfig(toy);
        // The first ten get the full level, the others three tenths of it in whole numbers, but at
        // least 1: 16 gives 4, and 2 gives 1.
        foreach (var (unit, place) in Toys.Select(static (unit, place) => (unit, place))) SetLevel(unit, place < Raised ? level : Math.Max(1, level * 3 / 10));
        game.World.Step(0.02);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Without a ball no record matches, and the castle of the week is climbed.
        var record = GameDataManager.Current.GetRegistryEventData().Records.OfType<HeroEventData>().SingleOrDefault(record => record.AssetName == ball);
        var climber = new CastleClimber(game, later, record?.castleData.internalId ?? GameDataManager.Current.GetCastleId(), record is not null, random);
        if (record is null) game.Player.GetCastleHistoryManager().StartCastle(climber.castleId, static () => { });
        else game.Player.GetEventHistoryManager().StartEvent(record, (_, isError) => { if (isError) climber.Faults.Add("the ball has no doors"); });
        // The first restart can come before any sleep and has to find the run.
        game.User.SaveLocally();
        return climber;
    }

    CastleClimber(PlayedGame game, TimeSpan played, int castleId, bool isBall, Random random) : base(castleId, random) =>
        (this.game, this.played, this.castleId, this.isBall) = (game, played, castleId, isBall);

    /// <summary>Whether the last chest was reached.</summary>
    public bool Climb()
    {
        var evenings = isBall ? BallNights : Evenings;
        for (var evening = 1; evening <= evenings && !IsAtTheLastChest; evening++)
        {
            IsLastEvening = isBall || evening == evenings;
            Climb(RoomsAnEvening);
            Sleep();
        }
        // Sleep follows the last evening as well, so this is asked after a restart.
        return IsAtTheLastChest;
    }

    protected override void OnStep()
    {
        // Nothing is saved here first: only what the game itself has stored survives.
        if (Luck.Next(10) == 0) Restart();
    }

    protected override bool IsInterrupted(IReadOnlyList<PlayableUnitConfig> foes)
    {
        if (Luck.Next(12) != 0) return false;
        // Kept as text, because the foes belong to the game that is about to be replaced.
        var names = Describe(foes);
        Restart();
        var again = Describe(FoesOf(Run.Room, Run.currentPosition.GetLine(), Run.currentPosition.cell));
        if (names != again || !Run.lastCastleBattle.lastBattleUnfinished) Faults.Add($"other foes after a restart: {names} became {again}");
        return true;
    }

    /// <summary>
    /// A toy of level 16 gets 2 as its first value, and 3 after three nights, at 22.
    /// </summary>
    static void SetLevel(PlayableUnitConfig unit, int level) => unit.UpdateStats(level < 10 ? 1 : level < 22 ? 2 : 3, level, 0, [], 0);

    void Sleep()
    {
        foreach (var unit in Toys.OrderByDescending(static unit => unit.RealLevel).Take(Raised).ToList()) SetLevel(unit, unit.RealLevel + LevelsAnEvening);
        // Saving and moving the day both have to come before Restart, which loads the one and
        // begins at the other.
        game.User.SaveLocally();
        played += TimeSpan.FromDays(1);
        Restart();
    }

    void Restart()
    {
        Restarts++;
        game = PlayedGame.Begin(game.Preferences, played, GameDataManager.Current);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Keeps him in the castle where he began, whichever one the new day would name.
        game.Player.GetCastleHistoryManager().SetCurrentCastleId(castleId);
        if (!game.Player.GetCastleHistoryManager().castles.ContainsKey(castleId)) throw new InvalidOperationException("The run is gone.");
    }
}
