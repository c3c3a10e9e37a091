using BattleLib;

namespace TinAndThread;

/// <summary>
/// Calls whenever the effects on a unit may have changed: with its turns, those of its side, its death and its return, and when anybody comes or leaves,
/// since many effects do nothing without the one who sent them.
/// </summary>
sealed class UnitMoments : IDisposable
{
    readonly Unit unit;
    readonly Player player;
    readonly Action changed;

    public event Action? Ended;

    public UnitMoments(Unit unit, Action changed)
    {
        (this.unit, player, this.changed) = (unit, unit.battleLibUnit.player, changed);
        unit.OnUnitTurnStartEvent += OnUnit;
        unit.OnUnitTurnEndEvent += OnUnit;
        unit.OnUnitDeathEvent += OnUnit;
        unit.OnUnitResurrectEvent += changed;
        player.OnTurnStartEvent += OnPlayer;
        player.OnTurnEndEvent += OnPlayer;
        if (BattleRunner.instance is not { } runner) return;
        runner.OnUnitCreatedEvent += OnUnit;
        runner.OnUnitLeavingEvent += OnUnit;
        runner.OnUnitDestroyedEvent += OnUnit;
    }

    public void Dispose()
    {
        unit.OnUnitTurnStartEvent -= OnUnit;
        unit.OnUnitTurnEndEvent -= OnUnit;
        unit.OnUnitDeathEvent -= OnUnit;
        unit.OnUnitResurrectEvent -= changed;
        player.OnTurnStartEvent -= OnPlayer;
        player.OnTurnEndEvent -= OnPlayer;
        if (BattleRunner.instance is { } runner)
        {
            runner.OnUnitCreatedEvent -= OnUnit;
            runner.OnUnitLeavingEvent -= OnUnit;
            runner.OnUnitDestroyedEvent -= OnUnit;
        }
        Ended?.Invoke();
        Ended = null;
    }

    void OnUnit(Unit _) => changed();
    void OnPlayer(Player _) => changed();
}
