using BattleLib;

namespace TinAndThread;

/// <summary>One side of an instant battle: its units play their AIs in order.</summary>
public class InstantPlayerController(Player battleLibPlayer, BattleRunnerInstant battleRunner)
{
    readonly Player battleLibPlayer = battleLibPlayer;
    int currentUnitIndex = -1;
    UnitAIData[] autoBattleAI = [];

    /// <summary>Otherwise each chooses for itself.</summary>
    public bool GoesForTheStrongest { get; set; }

    /// <summary>Before each unit acts.</summary>
    public event Action? OnUnitActionStartEvent;

    /// <summary>After each: who acted, and what he did, if anything.</summary>
    public event Action<BattleLib.Unit, UnitAIResult?>? OnUnitActed;

    public Player GetBattleLibPlayer() => battleLibPlayer;
    public IReadOnlyList<UnitSlot> GetUnitSlotList() => battleLibPlayer.unitSlots;
    public int GetCurrentUnitIndex() => currentUnitIndex;

    /// <summary>For the units of the team to come that have none.</summary>
    public void SetupAutoBattleAI(UnitAIData[] autoBattleAI) => this.autoBattleAI = autoBattleAI;

    public void CreateTeam(IReadOnlyList<PlayableWaveReadOnly> waves) => CreateTeam(waves, wave => wave.units, (unit, place) =>
        (unit, unit.GetUnitAIData() ?? autoBattleAI.ElementAtOrDefault(place)));

    public void CreateTeam(IReadOnlyList<BattleData.EnemyWave> waves) => CreateTeam(waves, wave => wave.enemies, (enemy, _) =>
    {
        if (enemy.unitData is null) return null;
        var config = new MobUnitConfig();
        config.SetEnnemyConfig(enemy);
        return (config, enemy.ai ?? enemy.unitData.defaultAI);
    });

    void CreateTeam<TWave, TUnit>(IReadOnlyList<TWave> waves, Func<TWave, IReadOnlyList<TUnit?>> unitsOf, Func<TUnit, int, (AbstractUnitConfig Config, UnitAIData? AI)?> make)
        where TUnit : class
    {
        battleLibPlayer.CreateSlots(GameConstants.maxUnitsPerTeam, GameConstants.lineTypePerSlot);
        for (var wave = 0; wave < waves.Count; wave++)
            foreach (var (place, entry) in unitsOf(waves[wave]).Index())
            {
                var unit = entry is null ? null : make(entry, place);
                battleLibPlayer.CreateUnit(unit?.Config.GenerateBattleLibUnitConfig(), unit is null ? null : UnitAIFactory.CreateUnitAI(unit.Value.AI), wave, -1);
            }
        battleLibPlayer.StartWave();
    }

    public virtual BattleLib.Unit? AddUnit(AbstractUnitConfig unitConfig, UnitAIData? ai) => battleLibPlayer.CreateUnit(
        unitConfig.GenerateBattleLibUnitConfig(), UnitAIFactory.CreateUnitAI(ai ?? unitConfig.GetUnitAIData()), battleLibPlayer.currentTeam, -1);

    public static UnitSlot? FindStrongest(Player side) => side.unitSlots.Where(static slot => slot.unit?.IsDead() == false).MaxBy(static slot => slot.unit!.GetTotalStats().attack);

    /// <summary>A unit that may act more than once is chosen again until it has played.</summary>
    public void PlayTurn()
    {
        currentUnitIndex = 0;
        var (last, actions) = (default(BattleLib.Unit), 0);
        while (NextUnit() is { } unit)
        {
            actions = unit == last ? actions + 1 : 1;
            last = unit;
            OnUnitActionStartEvent?.Invoke();
            UnitAIResult? did = null;
            if (actions > AbstractBattleRunner.MostActionsInARow) unit.DoNothingThisTurn();
            else unit.PlayAI(out did, GoesForTheStrongest ? FindStrongest(battleLibPlayer.GetOpponent()!) : null);
            OnUnitActed?.Invoke(unit, did);
        }
    }

    BattleLib.Unit? NextUnit()
    {
        if (!battleRunner.HasLivingEnemies(this)) return null;
        var slots = battleLibPlayer.unitSlots;
        for (var i = 0; i < slots.Count; i++)
        {
            var index = (currentUnitIndex + i) % slots.Count;
            if (slots[index].unit is not { } unit || unit.IsDead() || unit.HasPlayed()) continue;
            currentUnitIndex = index;
            return unit;
        }
        return null;
    }
}
