using BattleLib;

namespace TinAndThread.Tests;

/// <summary>
/// A fair player for a castle of the week, a few rooms each evening: fires when his toys are tired, gangs when they are fit, and a look at each
/// card before he takes it. The game may end at any moment; he finds everything as it was saved.
/// </summary>
sealed class CastleClimber
{
    const int Evenings = 6, BallNights = 3, RoomsAnEvening = 3, Tries = 4;

    /// <summary>Four toys are raised, and six dance beside them.</summary>
    const int Raised = 10, LevelsAnEvening = 2;
    const float Tired = 60;

    readonly Random random;
    readonly bool isCareless;
    readonly HeroEventData? ball;
    PlayedGame game;
    TimeSpan played;

    public int Restarts { get; private set; }
    public int Lost { get; private set; }
    public List<string> Faults { get; } = [];
    public AccountCastle Run => game.Player.GetCastleHistoryManager().castles[CastleId];

    int CastleId => Castle.internalId;
    CastleData Castle => GameDataManager.Current!.GetRegistryCastleData().Get(ball?.castleData.internalId ?? GameDataManager.Current.GetCastleId())!;

    IEnumerable<PlayableUnitConfig> Toys => game.Player.GetUnitManager().GetUnitList();
    float HealthOf(PlayableUnitConfig toy) => Run.GetUnitHp(toy.unitData!.internalId);
    IReadOnlyList<PlayableUnitConfig> Best => [.. Toys.Where(toy => HealthOf(toy) > 0).OrderByDescending(toy => toy.GetPower() * (HealthOf(toy) + 20)).Take(GameConstants.maxUnitsPerTeam)];
    float Fitness => Toys.OrderByDescending(toy => toy.GetPower()).Take(GameConstants.maxUnitsPerTeam).Average(HealthOf);

    public CastleClimber(int seed, int toys, int level, bool isCareless = false, GameDataManager? data = null, string? ball = null, TimeSpan later = default)
    {
        (random, this.isCareless, played) = (new Random(seed), isCareless, later);
        game = PlayedGame.Begin(later: later, data: data);
        RandomHelper.SetSeed(seed);
        if (ball is not null) this.ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().Single(record => record.AssetName == ball);
        var units = game.Player.GetUnitManager();
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(toy => !toy.hideInUnitList && (toy.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).OrderBy(_ => random.Next()).Take(toys))
        {
            if (!units.HasUnit(toy.internalId)) units.CreateUnitConfig(toy);
        }
        foreach (var (unit, place) in Toys.Select(static (unit, place) => (unit, place))) SetLevel(unit, place < Raised ? level : Math.Max(1, level * 3 / 10));
        game.World.Step(0.02);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        if (this.ball is null) game.Player.GetCastleHistoryManager().StartCastle(CastleId, static () => { });
        else game.Player.GetEventHistoryManager().StartEvent(this.ball, (_, isError) => { if (isError) Faults.Add("the ball has no doors"); });
        game.User.SaveLocally();
    }

    /// <summary>Whether the last chest was reached.</summary>
    public bool Climb()
    {
        for (var evening = 0; evening < (ball is null ? Evenings : BallNights); evening++)
        {
            for (var rooms = 0; rooms < RoomsAnEvening || evening == Evenings - 1 || ball is not null;)
            {
                if (Run.IsFloorDone && Run.currentPosition.floor == Castle.GetFloorCount()) return true;
                if (!Step(ref rooms)) break;
                MayEnd();
            }
            Sleep();
        }
        return false;
    }

    /// <summary>False when nothing more can be done tonight.</summary>
    bool Step(ref int rooms)
    {
        if (Run.chooseOneBlessingList.Count > 0)
        {
            if (Run.Room == CastleCellType.BOSS_BATTLE && Run.currentPosition.floor == Castle.GetFloorCount()) Faults.Add("a blessing for no fight");
            var chosen = Choose();
            Check(done => CastleNetworkHelper.SelectBlessing(new() { castleId = CastleId, blessingId = chosen }, done));
            return true;
        }
        if (Run.IsFloorDone)
        {
            Check(done => CastleNetworkHelper.MoveUpAFloor(new() { castleId = CastleId }, done));
            return true;
        }
        if ((Best.Count < 3 || Fitness < Tired * 0.7f) && (Run.IsFreePotionReady || Castle.regenUnitsItemData!.GetQuantity() > 0))
            Check(done => CastleNetworkHelper.UsePotion(new() { castleId = CastleId }, done));
        if (Best.Count == 0) return false;
        if (Run.lastCastleBattle.lastBattleUnfinished) return Fight(Run.currentPosition.cell, Run.Room, Run.currentPosition.GetLine(), ref rooms);
        var (line, cell) = (Run.currentPosition.GetLine(), Run.currentPosition.cell);
        var doors = Run.Rooms.DoorsOf(line, cell).OrderByDescending(door => isCareless ? random.Next() : Worth(Run.Rooms[line + 1, door])).ToList();
        var room = Run.Rooms[line + 1, doors[0]];
        if (CastleLineups.IsBattle(room)) return Fight(doors[0], room, line + 1, ref rooms);
        Check(done => CastleNetworkHelper.MoveToCell(new() { castleId = CastleId, cell = doors[0] }, done));
        rooms++;
        return true;
    }

    int Worth(CastleCellType room) => (room, Fitness < Tired) switch
    {
        (CastleCellType.CAMP_FIRE, true) => 5,
        (CastleCellType.ALCHEMIC_CIRCLE, true) => 4,
        (CastleCellType.ELITE_BATTLE, false) => 4,
        (CastleCellType.CHEST, _) => 3,
        (CastleCellType.STANDARD_BATTLE, _) => 2,
        _ => 1,
    };

    bool Fight(int cell, CastleCellType room, int column, ref int rooms)
    {
        if (Best.Count < 3 && !Run.IsFreePotionReady && Castle.regenUnitsItemData!.GetQuantity() == 0 && Lost > 0 && random.Next(2) == 0) return false;
        var foes = new CastleLineups(Castle, Run).Draw(room, column, cell);
        if (foes.Count == 0) Faults.Add($"nobody waits in column {column} of floor {Run.currentPosition.floor}");
        var battle = CastleBattles.Make(Castle, Run, room, foes);
        var names = Describe(foes);
        var team = Best;
        Check(done => CastleNetworkHelper.StartBattle(new() { castleId = CastleId, cell = cell, listUnitHp = [.. team.Select(toy => new UnitBattleData { id = toy.unitData!.internalId })] }, battle, done));
        if (random.Next(12) == 0)
        {
            Restart();
            var again = Describe(new CastleLineups(Castle, Run).Draw(Run.Room, Run.currentPosition.GetLine(), Run.currentPosition.cell));
            if (names != again || !Run.lastCastleBattle.lastBattleUnfinished) Faults.Add($"other foes after a restart: {names} became {again}");
            return true;
        }
        var (isWon, sides) = Play(battle, team, Run.blessingList);
        if (CastleBattles.End(isWon, sides, team) is null) Faults.Add("the end of a fight was not taken");
        if (isWon) rooms++;
        else Lost++;
        return true;
    }

    (bool IsWon, List<Player> Sides) Play(BattleData battle, IReadOnlyList<PlayableUnitConfig> team, IEnumerable<int> blessings)
    {
        foreach (var toy in team) toy.startingHpPercentage = HealthOf(toy);
        var known = GameDataManager.Current!.GetRegistryBlessingData();
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new()
        {
            battle = battle, battleToken = random.Next(), playerWaveList = [new([.. team])], blessingToAdds = SideBlessings.ByReceiver([.. blessings.Select(known.Get).OfType<BlessingData>()]),
        }, GameDataManager.Current.defaultBattleConfig);
        runner.AddCustomSkillEnergy(Run.lastCastleBattle.ultimate);
        runner.ExecuteBattle(out var result);
        foreach (var toy in team) toy.ResetBattleSpecificConfig();
        return (result.victory, [.. runner.GetPlayers().Select(side => side.GetBattleLibPlayer())]);
    }

    /// <summary>Fights the lord of the floor in thought, with each of the cards.</summary>
    int Choose()
    {
        if (isCareless || Best.Count == 0) return Run.chooseOneBlessingList[random.Next(Run.chooseOneBlessingList.Count)];
        var battle = CastleBattles.Make(Castle, new AccountCastle { currentPosition = Run.currentPosition }, CastleCellType.BOSS_BATTLE, new CastleLineups(Castle, Run).Draw(CastleCellType.BOSS_BATTLE, Run.Rooms.ColumnCount - 2, 1));
        return Run.chooseOneBlessingList.MaxBy(card => Enumerable.Range(0, Tries).Sum(_ =>
        {
            var (isWon, sides) = Play(battle, Best, [.. Run.blessingList, card]);
            return CastleBattles.GetBattlePlayerUnitHpsByIndex(sides[0]).Values.Sum() - CastleBattles.GetBattlePlayerUnitHpsByIndex(sides[1]).Values.Sum() + (isWon ? 100 : 0);
        }));
    }

    static void SetLevel(PlayableUnitConfig unit, int level) => unit.UpdateStats(level < 10 ? 1 : level < 22 ? 2 : 3, level, 0, [], 0);

    void Sleep()
    {
        foreach (var unit in Toys.OrderByDescending(static unit => unit.RealLevel).Take(Raised).ToList()) SetLevel(unit, unit.RealLevel + LevelsAnEvening);
        game.User.SaveLocally();
        played += TimeSpan.FromDays(1);
        Restart();
    }

    void MayEnd()
    {
        if (random.Next(10) == 0) Restart();
    }

    void Restart()
    {
        Restarts++;
        game = PlayedGame.Begin(game.Preferences, played, GameDataManager.Current);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        game.Player.GetCastleHistoryManager().SetCurrentCastleId(CastleId);
        if (!game.Player.GetCastleHistoryManager().castles.ContainsKey(CastleId)) throw new InvalidOperationException("The run is gone.");
    }

    void Check(Action<NetworkCallback> ask) => ask(result =>
    {
        if (result?.error is { } error) Faults.Add(error);
    });

    static string Describe(IEnumerable<PlayableUnitConfig> foes) => string.Join(' ', foes.Select(static foe => $"{foe.unitData!.AssetName}-{foe.star}-{foe.level}"));
}
