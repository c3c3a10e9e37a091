using BattleLib;

namespace TinAndThread;

/// <summary>A fight in a room of a castle, from its foes to the wounds that stay.</summary>
public static class CastleBattles
{
    public static BattleData Make(CastleData castle, AccountCastle run, CastleCellType room, IReadOnlyList<PlayableUnitConfig> foes)
    {
        var floor = run.currentPosition.GetFloor();
        var record = castle.GetCastleBattleData(floor, CastleLineups.BattleTypeOf(room));
        var battle = new BattleData
        {
            mode = BattleModeEnum.CASTLE, nameLoca = castle.GetFloorName(floor), nodeTextLoca = $"{floor + 1}", battleSceneRef = record.battleSceneRef, music = record.music, loots = record.lootBattle,
        };
        // Whoever fell in an earlier try has left his place.
        battle.SetEnemies([.. foes.Select((foe, place) => HealthOf(run, place) == 0 ? null : foe)], 0);
        var enemies = battle.waves[0].enemies;
        for (var place = 0; place < enemies.Length; place++)
            if (enemies[place] is { } enemy) enemy.startingHpPercentage = HealthOf(run, place);
        if (room == CastleCellType.BOSS_BATTLE && Array.Find(enemies, enemy => enemy is not null && enemy.unitData == CastleLineups.LordOf(castle, floor)) is { } lord) lord.ennemyType = EnemyTypeEnum.BOSS;
        return battle;
    }

    /// <summary>Who is left after the last try, with his wounds.</summary>
    public static List<PlayableUnitConfig> StillStanding(AccountCastle run, List<PlayableUnitConfig> foes)
    {
        for (var place = 0; place < foes.Count; place++) foes[place].startingHpPercentage = HealthOf(run, place);
        return foes.FindAll(static foe => foe.startingHpPercentage > 0);
    }

    /// <summary>Health in percent, of all who began the fight. Who was called later helps and goes.</summary>
    public static Dictionary<int, float> GetBattlePlayerUnitHpsByIndex(Player side)
    {
        var health = new Dictionary<int, float>();
        var units = side.GetCurrentTeam().teamUnits;
        for (var place = 0; place < units.Count; place++)
            if (units[place] is { } unit) health[place] = unit.IsSummon() || unit.IsDead() ? 0 : Math.Clamp(100 * unit.currentHp / Math.Max(1, unit.totalStats.hp), 1, 100);
        return health;
    }

    public static List<BattleEndUnitState> GetBattlePlayerUnitHps(Player side, IReadOnlyList<PlayableUnitConfig?> team)
    {
        var (health, units) = (GetBattlePlayerUnitHpsByIndex(side), side.GetCurrentTeam().teamUnits);
        return [.. team.Select((toy, place) => (toy, place)).Where(entry => entry.toy?.unitData is not null && health.ContainsKey(entry.place))
            .Select(entry => new BattleEndUnitState(entry.toy!, health[entry.place], health[entry.place] > 0 ? units[entry.place]!.GetCurrentUltimateSkillEnergy() : 0))];
    }

    /// <summary>Books the end of a fight; null when the castle has closed meanwhile.</summary>
    public static EndCastleBattleResponse? End(bool isVictory, IReadOnlyList<Player> sides, IReadOnlyList<PlayableUnitConfig?> team)
    {
        EndCastleBattleResponse? ended = null;
        var states = GetBattlePlayerUnitHps(sides[0], team);
        CastleNetworkHelper.EndBattle(new CastleEndBattleRequest
        {
            castleId = UserInfo.Get()!.GetCastleHistoryManager().GetCurrentCastleId(), isVictory = isVictory,
            listUnitHp = states.ConvertAll(static state => new UnitBattleData { id = state.id, unitType = state.unitType, currentHp = state.hp }), mapEnemyHp = GetBattlePlayerUnitHpsByIndex(sides[1]),
            ultimate = states.Where(static state => state.hp > 0).Select(static state => state.ultimate).DefaultIfEmpty().Average(),
        }, result =>
        {
            ended = result?.GetResponse<EndCastleBattleResponse>();
            if (result?.error is { } error) PopupManager.NotifyUserLoca(error);
        });
        return ended;
    }

    static float HealthOf(AccountCastle run, int place) => run.lastCastleBattle.mapEnemyHp.GetValueOrDefault(place, 100);
}

/// <summary>How a toy came out of a fight: its health in percent, and how full its gauge was.</summary>
public readonly record struct BattleEndUnitState(int id, float hp, CastleUnitType unitType, float ultimate)
{
    public BattleEndUnitState(PlayableUnitConfig unit, float hp, float ultimate) : this(unit.unitData!.internalId, hp, unit.castleUnitType, ultimate) { }
}
