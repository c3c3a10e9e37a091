using BattleLib;

namespace TinAndThread;

/// <summary>
/// Who waits in the rooms of a castle. Nothing of it is saved: the same run always draws the same foes. It reseeds the generator of battles,
/// so nobody is drawn while one is fought.
/// </summary>
public sealed class CastleLineups(CastleData castle, AccountCastle run)
{
    const int MostUnits = 4;

    /// <summary>Levels that one foe gets before the next one's turn.</summary>
    public int upOfUnits = 5;

    /// <param name="column">Of the floor on which the player stands.</param>
    public List<PlayableUnitConfig> Draw(CastleCellType room, int column, int cell)
    {
        var floor = run.currentPosition.GetFloor();
        var seed = (int)run.castleSeed + floor * 100 + column * 1000 * cell + 100;
        var (type, coefficients) = (BattleTypeOf(room), castle.powerCoefficients);
        var factor = type switch
        {
            CastleBattleType.Boss => coefficients.bossBattleCoeff,
            CastleBattleType.Elite => coefficients.eliteBattleCoeff,
            _ => coefficients.standardBattleCoeff,
        };
        var start = coefficients.startingPowerCoeff * run.playerPowerAtStart * factor;
        if (start == 0 || castle.GetCastleBattleData(floor, type).units is not { } pool) return [];
        RandomHelper.SetDetermenisticSeed(seed);
        var spread = ((float)RandomHelper.GetNextDeterministicDouble() - 0.5f) * 2 * coefficients.powerRandomRangeCoeff / 100;
        var grown = start + start * (column + run.GetColumnCompletedCountInPreviousFloors()) * coefficients.positionIncrementCoeff;
        var units = GetCastleUnits(pool, seed);
        UpUnitList(units, (int)(grown + grown * spread));
        return [.. units.OrderBy(unit => unit.unitData!.positionPriority)];
    }

    /// <summary>Who rules the floor: the one that its last fight always draws.</summary>
    public static PlayableUnitData? LordOf(CastleData castle, int floor) =>
        ((castle.GetFloorData(floor).variousCastleBattles.ElementAtOrDefault((int)CastleBattleType.Boss)?.units?.lootGroupDataPairs.MaxBy(static pair => pair.weight)?.lootGroupData as NormalLootGroupData)?.itemData as UnitItemData)?.GetPlayableUnitData();

    public static bool IsBattle(CastleCellType room) => room is CastleCellType.STANDARD_BATTLE or CastleCellType.ELITE_BATTLE or CastleCellType.BOSS_BATTLE;

    public static CastleBattleType BattleTypeOf(CastleCellType room) => room switch
    {
        CastleCellType.BOSS_BATTLE => CastleBattleType.Boss,
        CastleCellType.ELITE_BATTLE => CastleBattleType.Elite,
        _ => CastleBattleType.Standard,
    };

    /// <summary>Up to four, nobody twice. Draws of nobody make small groups.</summary>
    static List<PlayableUnitConfig> GetCastleUnits(MetaLootGroupData pool, int seed)
    {
        RandomHelper.SetDetermenisticSeed(seed);
        var (units, drawn) = (new List<PlayableUnitConfig>(), new List<LootGroupData>());
        for (var i = 0; i < MostUnits; i++)
        {
            if (pool.GetLootGroup(drawn) is not { } group) continue;
            drawn.Add(group);
            if (group.quantity <= 0 || group.itemData is not UnitItemData item) continue;
            if (item.GetPlayableUnitData() is not { } unit)
            {
                Log.Error($"Data incorrect for item {item.AssetName}");
                continue;
            }
            var config = new PlayableUnitConfig();
            config.Init(unit, 1, 1, 0, [], 0);
            units.Add(config);
        }
        return units;
    }

    /// <summary>Raises one after the other until they are as strong as wanted, or can't get any stronger.</summary>
    public int UpUnitList(List<PlayableUnitConfig> castleUnits, int powerBattle)
    {
        var power = UnitStatsHelpers.ComputePlayerTeamPower(castleUnits);
        while (power < powerBattle && castleUnits.Exists(CanRise))
            foreach (var unit in castleUnits)
            {
                var levels = 0;
                while (power < powerBattle && levels < upOfUnits && CanRise(unit))
                {
                    var isLevel = unit.IsNotMaxLevel();
                    if (isLevel) unit.IncreaseLevel();
                    else unit.IncreaseStarLevel();
                    if (isLevel) levels++;
                    var reached = UnitStatsHelpers.ComputePlayerTeamPower(castleUnits);
                    if (reached >= powerBattle && powerBattle - power < reached - powerBattle)
                    {
                        // Without the last step they are nearer to it.
                        if (isLevel) unit.DecreaseLevel();
                        else unit.DecreaseStarLevel();
                        return power;
                    }
                    power = reached;
                }
            }
        return power;
    }

    static bool CanRise(PlayableUnitConfig unit) => unit.IsNotMaxLevel() || unit.star < GameConstants.maxStarLevel;
}
