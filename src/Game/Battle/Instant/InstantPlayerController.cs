using BattleLib;

namespace TinAndThread;

/// <summary>One side of an instant battle: its units play their AIs in order.</summary>
public class InstantPlayerController(Player battleLibPlayer, BattleRunnerInstant battleRunner)
{
    readonly Player battleLibPlayer = battleLibPlayer;
    int currentUnitIndex = -1;
    UnitSlot? target;

    /// <summary>All hit one foe after the other, nearest first. Once nobody is left to aim at, each chooses for itself until the battle ends.</summary>
    public bool KeepsToOneFoe { get; set; }

    /// <summary>Before each unit acts.</summary>
    public event Action? OnUnitActionStartEvent;

    /// <summary>After each: who acted, and what he did, if anything.</summary>
    public event Action<BattleLib.Unit, UnitAIResult?>? OnUnitActed;

    public Player GetBattleLibPlayer() => battleLibPlayer;
    public IReadOnlyList<UnitSlot> GetUnitSlotList() => battleLibPlayer.unitSlots;
    public int GetCurrentUnitIndex() => currentUnitIndex;

    public void CreateTeam(IReadOnlyList<PlayableWaveReadOnly> waves) => CreateTeam(waves, wave => wave.units, unit =>
        (unit, unit.GetUnitAIData()));

    public void CreateTeam(IReadOnlyList<BattleData.EnemyWave> waves) => CreateTeam(waves, wave => wave.enemies, enemy =>
    {
        if (enemy.unitData is null) return null;
        var config = new MobUnitConfig();
        config.SetEnnemyConfig(enemy);
        return (config, enemy.ai ?? enemy.unitData.defaultAI);
    });

    void CreateTeam<TWave, TUnit>(IReadOnlyList<TWave> waves, Func<TWave, IReadOnlyList<TUnit?>> unitsOf, Func<TUnit, (AbstractUnitConfig Config, UnitAIData? AI)?> make)
        where TUnit : class
    {
        battleLibPlayer.CreateSlots(GameConstants.maxUnitsPerTeam, GameConstants.lineTypePerSlot);
        for (var wave = 0; wave < waves.Count; wave++)
            foreach (var entry in unitsOf(waves[wave]))
            {
                var unit = entry is null ? null : make(entry);
                battleLibPlayer.CreateUnit(unit?.Config.GenerateBattleLibUnitConfig(), unit is null ? null : UnitAIFactory.CreateUnitAI(unit.Value.AI), wave, -1);
            }
        battleLibPlayer.StartWave();
    }

    /// <summary>Gives an AI to the units that have none.</summary>
    public void SetupAutoBattleAI(UnitAIData[] autoBattleAI)
    {
        for (var i = 0; i < battleLibPlayer.unitSlots.Count; i++)
            if (battleLibPlayer.unitSlots[i].unit is { } unit && unit.GetBaseUnitAI() is null)
                unit.SetAI(UnitAIFactory.CreateUnitAI(autoBattleAI.ElementAtOrDefault(i)));
    }

    public virtual BattleLib.Unit? AddUnit(AbstractUnitConfig unitConfig, UnitAIData? ai) => battleLibPlayer.CreateUnit(
        unitConfig.GenerateBattleLibUnitConfig(), UnitAIFactory.CreateUnitAI(ai ?? unitConfig.GetUnitAIData()), battleLibPlayer.currentTeam, -1);

    public void Aim()
    {
        if (!KeepsToOneFoe || target?.unit?.IsDead() == false) return;
        target = battleLibPlayer.GetOpponent()?.unitSlots.Find(static slot => slot.unit?.IsDead() == false);
        KeepsToOneFoe = target is not null;
    }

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
            else
            {
                Aim();
                unit.PlayAI(out did, target);
            }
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
