/*
 * Climbs a castle by asking CastleNetworkHelper for each move and fighting its battles at once.
 * Climb repeats Step, which settles one thing per call in a fixed order: a waiting blessing, a
 * finished floor, an unfinished fight, then the best door, with tea on the way if the toys need
 * it. Fight and Choose both run their battles through Play, but only Fight starts and ends one in
 * the run. Requests go through Ask, which puts errors into Faults; other broken expectations are
 * added there too.
 */
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>A fair player in a castle: fires when his toys are tired, gangs when they are fit, and a look at each card before he takes it.</summary>
class CastleHand(int castleId, Random random)
{
    /// <summary>
    /// Tries is the number of trial fights for each card. The defeat limits hold for one call of
    /// Climb, because it sets lostTonight back to zero; Won and Lost run on over all calls.
    /// </summary>
    const int Tries = 4, MostDefeats = 2, LastDefeats = 12;
    /// <summary>
    /// An average health below 60 changes which doors are preferred; tea waits until it is below 60
    /// * 0.7 = 42.
    /// </summary>
    const float Tired = 60;

    int roomsTonight, lostTonight;

    /// <summary>There is no tomorrow to rest for.</summary>
    public bool IsLastEvening { get; set; }
    public int Won { get; private set; }
    public int Lost { get; private set; }
    public List<string> Faults { get; } = [];
    public AccountCastle Run => Player.GetCastleHistoryManager().castles[castleId];
    public bool IsAtTheLastChest => Run.IsFloorDone && Run.currentPosition.floor == Castle.GetFloorCount();

    protected static UserInfo Player => UserInfo.Get()!;
    protected static IEnumerable<PlayableUnitConfig> Toys => Player.GetUnitManager().GetUnitList();
    protected Random Luck => random;

    CastleData Castle => GameDataManager.Current!.GetRegistryCastleData().Get(castleId)!;
    /// <summary>
    /// Fallen toys are left out, and health weighs as much as strength: power 100 at health 10
    /// gives 3000, power 50 at health 100 gives 6000. It is worked out anew at each read, so keep a
    /// copy where the same team is needed twice.
    /// </summary>
    IReadOnlyList<PlayableUnitConfig> Best => [.. Toys.Where(toy => HealthOf(toy) > 0).OrderByDescending(toy => toy.GetPower() * (HealthOf(toy) + 20)).Take(GameConstants.maxUnitsPerTeam)];
    /// <summary>
    /// Unlike Best this counts fallen toys among the strongest, so each of them pulls the average
    /// down. A player without toys makes Average throw.
    /// </summary>
    float Fitness => Toys.OrderByDescending(static toy => toy.GetPower()).Take(GameConstants.maxUnitsPerTeam).Average(HealthOf);
    bool HasTea => Run.IsFreePotionReady || Castle.regenUnitsItemData!.GetQuantity() > 0;

    float HealthOf(PlayableUnitConfig toy) => Run.GetUnitHp(toy.unitData!.internalId);

    /// <summary>The rooms that were left behind.</summary>
    public int Climb(int rooms)
    {
        (roomsTonight, lostTonight) = (0, 0);
        while ((roomsTonight < rooms || IsLastEvening) && !IsAtTheLastChest && Step()) OnStep();
        return roomsTonight;
    }

    /// <summary>
    /// Runs after each step that returned true, also after one that only chose a blessing or went
    /// up a floor.
    /// </summary>
    protected virtual void OnStep() { }

    /// <summary>The game may end while a battle is fought.</summary>
    protected virtual bool IsInterrupted(IReadOnlyList<PlayableUnitConfig> foes) => false;

    protected static string Describe(IEnumerable<PlayableUnitConfig> foes) => string.Join(' ', foes.Select(static foe => $"{foe.unitData!.AssetName}-{foe.star}-{foe.level}"));
    protected List<PlayableUnitConfig> FoesOf(CastleCellType room, int column, int cell) => new CastleLineups(Castle, Run).Draw(room, column, cell);

    /// <summary>False when nothing more can be done tonight.</summary>
    bool Step()
    {
        if (Run.chooseOneBlessingList.Count > 0)
        {
            // Behind the lord of the last floor no fight is left in which a blessing could help.
            if (Run.Room == CastleCellType.BOSS_BATTLE && Run.currentPosition.floor == Castle.GetFloorCount()) Faults.Add("a blessing for no fight");
            var chosen = Choose();
            return Ask(done => CastleNetworkHelper.SelectBlessing(new() { castleId = castleId, blessingId = chosen }, done));
        }
        if (Run.IsFloorDone) return Ask(done => CastleNetworkHelper.MoveUpAFloor(new() { castleId = castleId }, done));
        // Whether the tea was granted does not stop the step; Best is read again below and so sees
        // toys that it has revived.
        if ((Best.Count < 3 || Fitness < Tired * 0.7f) && HasTea) Ask(done => CastleNetworkHelper.UsePotion(new() { castleId = castleId }, done));
        if (Best.Count == 0) return false;
        var (line, cell) = (Run.currentPosition.GetLine(), Run.currentPosition.cell);
        // An unfinished fight is taken up in the room where the player stands, not in the next
        // column.
        if (Run.lastCastleBattle.lastBattleUnfinished) return Fight(cell, Run.Room, line);
        var door = Run.Rooms.DoorsOf(line, cell).MaxBy(door => Worth(Run.Rooms[line + 1, door]));
        var room = Run.Rooms[line + 1, door];
        if (CastleLineups.IsBattle(room)) return Fight(door, room, line + 1);
        // A quiet room counts as soon as it is entered, a room with foes only when Fight has won
        // it.
        roomsTonight++;
        return Ask(done => CastleNetworkHelper.MoveToCell(new() { castleId = castleId, cell = door }, done));
    }

    /// <summary>
    /// At an average of 50 a camp fire (5) beats an elite battle (1); at 80 the elite battle (4)
    /// beats the camp fire (1). Equal doors go to the first one.
    /// </summary>
    int Worth(CastleCellType room) => (room, Fitness < Tired) switch
    {
        (CastleCellType.CAMP_FIRE, true) => 5,
        (CastleCellType.ALCHEMIC_CIRCLE, true) => 4,
        (CastleCellType.ELITE_BATTLE, false) => 4,
        (CastleCellType.CHEST, _) => 3,
        (CastleCellType.STANDARD_BATTLE, _) => 2,
        _ => 1,
    };

    /// <summary>Whoever was beaten twice lets his toys rest until tomorrow, if there is one.</summary>
    bool Fight(int cell, CastleCellType room, int column)
    {
        if (lostTonight >= (IsLastEvening ? LastDefeats : MostDefeats)) return false;
        var foes = FoesOf(room, column, cell);
        if (foes.Count == 0) Faults.Add($"nobody waits in column {column} of floor {Run.currentPosition.floor}");
        var battle = CastleBattles.Make(Castle, Run, room, foes);
        // Held fast, because the same toys must be announced, played and handed to End, while Best
        // may change with their health.
        var team = Best;
        Ask(done => CastleNetworkHelper.StartBattle(new() { castleId = castleId, cell = cell, listUnitHp = [.. team.Select(static toy => new UnitBattleData { id = toy.unitData!.internalId })] }, battle, done));
        // The battle has been started but not ended here, so a later step can find it unfinished.
        if (IsInterrupted(foes)) return true;
        var (isWon, sides) = Play(battle, team, Run.blessingList);
        if (CastleBattles.End(isWon, sides, team) is null) Faults.Add("the end of a fight was not taken");
        if (isWon) (roomsTonight, Won) = (roomsTonight + 1, Won + 1);
        else (lostTonight, Lost) = (lostTonight + 1, Lost + 1);
        return true;
    }

    (bool IsWon, List<Player> Sides) Play(BattleData battle, IReadOnlyList<PlayableUnitConfig> team, IEnumerable<int> blessings)
    {
        // The battle reads health from the toys, not from the run, so it is lent to them here and
        // taken back after the fight.
        foreach (var toy in team) toy.startingHpPercentage = HealthOf(toy);
        var known = GameDataManager.Current!.GetRegistryBlessingData();
        var lent = Castle.GetStartingBlessings(CastleBoosts.EventOf(Castle)?.internalId ?? -1);
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new()
        {
            battle = battle, battleToken = random.Next(), playerWaveList = [new([.. team])], blessingToAdds = SideBlessings.ByReceiver([.. lent, .. blessings.Select(known.Get).OfType<BlessingData>()]),
        }, GameDataManager.Current.defaultBattleConfig);
        runner.AddCustomSkillEnergy(Run.lastCastleBattle.ultimate);
        runner.ExecuteBattle(out var result);
        foreach (var toy in team) toy.ResetBattleSpecificConfig();
        return (result.victory, [.. runner.GetPlayers().Select(static side => side.GetBattleLibPlayer())]);
    }

    /// <summary>Fights the lord of the floor in thought, with each of the cards.</summary>
    int Choose()
    {
        // Without a toy on its feet no trial fight can be held, so the first card is taken.
        if (Best.Count == 0) return Run.chooseOneBlessingList[0];
        // The trial battle is made from a run that knows only its position; the rest of the real
        // run stays out of it.
        var battle = CastleBattles.Make(Castle, new AccountCastle { currentPosition = Run.currentPosition }, CastleCellType.BOSS_BATTLE, FoesOf(CastleCellType.BOSS_BATTLE, Run.Rooms.ColumnCount - 2, 1));
        // A card's score is the sum over four fights of own health left minus that of the foes,
        // plus 100 for a win. A win with 150 left adds 250, a defeat by foes with 80 left adds
        // -80.
        return Run.chooseOneBlessingList.MaxBy(card => Enumerable.Range(0, Tries).Sum(_ =>
        {
            var (isWon, sides) = Play(battle, Best, [.. Run.blessingList, card]);
            return CastleBattles.GetBattlePlayerUnitHpsByIndex(sides[0]).Values.Sum() - CastleBattles.GetBattlePlayerUnitHpsByIndex(sides[1]).Values.Sum() + (isWon ? 100 : 0);
        }));
    }

    /// <summary>
    /// True if no fault was added meanwhile, which relies on the callback having run before ask
    /// returns.
    /// </summary>
    bool Ask(Action<NetworkCallback> ask)
    {
        var faults = Faults.Count;
        ask(result =>
        {
            if (result?.error is { } error) Faults.Add(error);
        });
        return Faults.Count == faults;
    }
}
