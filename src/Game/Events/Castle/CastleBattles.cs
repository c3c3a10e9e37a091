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
            mode = BattleModeEnum.CASTLE, nameLoca = castle.GetFloorName(floor), battleSceneRef = record.battleSceneRef, music = record.music, loots = record.lootBattle,
        };
        // Whoever fell in an earlier try has left his place.
        battle.SetEnemies([.. foes.Select((foe, place) => HealthOf(run, place) == 0 ? null : foe)], 0);
        var enemies = battle.waves[0].enemies;
        for (var place = 0; place < enemies.Length; place++)
            if (enemies[place] is { } enemy) enemy.startingHpPercentage = HealthOf(run, place);
        if (room == CastleCellType.BOSS_BATTLE && Array.Find(enemies, enemy => enemy is not null && enemy.unitData == CastleLineups.LordOf(castle, floor)) is { } lord) lord.ennemyType = EnemyTypeEnum.BOSS;
        return battle;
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

    /// <summary>On average of all who still stand.</summary>
    static float GetUltimateGauge(Player side) =>
        side.GetCurrentTeam().teamUnits.Where(static unit => unit?.IsDead() == false && !unit.IsSummon()).Select(static unit => unit!.GetCurrentUltimateSkillEnergy()).DefaultIfEmpty().Average();

    public static List<UnitBattleData> GetBattlePlayerUnitHps(Player side, IReadOnlyList<PlayableUnitConfig?> team)
    {
        var health = GetBattlePlayerUnitHpsByIndex(side);
        return [.. team.Select((toy, place) => (toy, place)).Where(entry => entry.toy?.unitData is not null && health.ContainsKey(entry.place))
            .Select(entry => new UnitBattleData { id = entry.toy!.unitData!.internalId, unitType = entry.toy.castleUnitType, currentHp = health[entry.place] })];
    }

    /// <summary>Books the end of a fight; null when the castle has closed meanwhile.</summary>
    public static EndCastleBattleResponse? End(bool isVictory, IReadOnlyList<Player> sides, IReadOnlyList<PlayableUnitConfig?> team)
    {
        EndCastleBattleResponse? ended = null;
        CastleNetworkHelper.EndBattle(new CastleEndBattleRequest
        {
            castleId = UserInfo.Get()!.GetCastleHistoryManager().GetCurrentCastleId(), isVictory = isVictory,
            listUnitHp = GetBattlePlayerUnitHps(sides[0], team), mapEnemyHp = GetBattlePlayerUnitHpsByIndex(sides[1]), ultimate = GetUltimateGauge(sides[0]),
        }, result => ended = result?.GetResponse<EndCastleBattleResponse>());
        return ended;
    }

    static float HealthOf(AccountCastle run, int place) => run.lastCastleBattle.mapEnemyHp.GetValueOrDefault(place, 100);
}
