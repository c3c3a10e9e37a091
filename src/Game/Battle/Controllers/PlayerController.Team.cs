using BattleLib;

namespace TinAndThread;

/// <summary>The units of every wave, and how they come to the field.</summary>
public abstract partial class PlayerController
{
    /// <summary>Who takes which place when a wave starts.</summary>
    public sealed record ReserveTeam(List<ReserveUnit> reserveUnits);

    /// <param name="suffixeName">Stands before the number of the place in the name of the view.</param>
    public sealed record ReserveUnit(AbstractUnitConfig? abstractUnitConfig = null, string suffixeName = "", UnitAIData? unitAiData = null);

    readonly List<ReserveTeam> reserveTeams = [];
    readonly List<EnemyTypeEnum> waveTypes = [];

    /// <summary>Of all waves.</summary>
    public IEnumerable<AbstractUnitConfig> UnitsToCome => reserveTeams.SelectMany(static team => team.reserveUnits).Select(static unit => unit.abstractUnitConfig).OfType<AbstractUnitConfig>();

    public bool IsBossWave() => waveTypes.ElementAtOrDefault(battleLibPlayer.currentTeam) == EnemyTypeEnum.BOSS;

    public virtual void CreateTeam(IReadOnlyList<PlayableWaveReadOnly> unitWaveConfigList) => CreateTeam(unitWaveConfigList,
        (wave, i) => wave.units.ElementAtOrDefault(i) is { } unit ? new ReserveUnit(unit, "Ally_", unit.GetUnitAIData() ?? GetAutoBattleAI(i)) : new ReserveUnit(),
        _ => EnemyTypeEnum.NORMAL);

    protected virtual UnitAIData? GetAutoBattleAI(int place) => null;

    public void CreateTeam(IReadOnlyList<BattleData.EnemyWave> enemyWaveList) => CreateTeam(enemyWaveList,
        (wave, i) => wave.enemies.ElementAtOrDefault(i) is { unitData: not null } enemy ? ReserveOf(enemy) : new ReserveUnit(),
        wave => wave.enemies.Any(enemy => enemy is { unitData: not null, ennemyType: EnemyTypeEnum.BOSS }) ? EnemyTypeEnum.BOSS : EnemyTypeEnum.NORMAL);

    /// <summary>Puts the units of the present wave on their places; the rules have bound theirs before.</summary>
    public void InstantiateTeam()
    {
        if (reserveTeams.ElementAtOrDefault(battleLibPlayer.currentTeam) is not { } reserve) return;
        teamSlot.MakeRoomFor(reserve.reserveUnits.FindIndex(static unit => unit.abstractUnitConfig is MobUnitConfig { ennemyType: EnemyTypeEnum.BOSS }));
        foreach (var slot in slotSelecters) PutOnPlace(slot);
        for (var i = 0; i < slotSelecters.Count; i++)
        {
            var (slot, index) = (slotSelecters[i], i);
            var unit = reserve.reserveUnits.ElementAtOrDefault(i);
            slot.Init(() =>
            {
                SetSlot(slot, index);
                if (unit?.abstractUnitConfig is not { } config || battleLibPlayer.GetCurrentTeam().teamUnits[index] is not { } battleUnit) return null;
                var view = CreateUnit(slot, $"{unit.suffixeName}{index + 1}", index, config, battleUnit, unit.unitAiData);
                view.AwaitIntro();
                return view;
            });
        }
    }

    static void PutOnPlace(SlotSelecter slot)
    {
        if (slot.battleUnitSlot is not { } place) return;
        slot.Transform.WorldPosition = place.Transform.WorldPosition;
        slot.Transform.Z = place.Transform.WorldZ - slot.Transform.Parent!.WorldZ;
    }

    public void SetSlot(SlotSelecter selector, int id)
    {
        var slot = battleLibPlayer.unitSlots[id];
        slot.clientRef = selector;
        selector.unitSlot = slot;
    }

    public Unit CreateUnit(SlotSelecter selector, string name, int i, AbstractUnitConfig config, BattleLib.Unit battleUnit, UnitAIData? ai)
    {
        var unit = NewView(selector, name);
        unit.Init(teamSlot.GetUnitSlot(i)!, teamSlot.side, config, battleUnit, ai, selector, this);
        return unit;
    }

    public void CleanSpot()
    {
        foreach (var slot in slotSelecters) slot.CleanSpot();
    }

    /// <summary>A helper that the plan did not know. It takes the first free place, else the last one, and then also the turn of whoever stood there.</summary>
    public SlotSelecter AddUnit(AbstractUnitConfig unitConfig, UnitAIData? ai)
    {
        var free = slotSelecters.FindIndex(static slot => !slot.unitOnSpot.Exists());
        var index = free < 0 ? slotSelecters.Count - 1 : free;
        var selector = slotSelecters[index];
        var takesTurn = selectedUnit.Exists() && selectedUnit == selector.unitOnSpot;
        selector.CleanSpot();
        var battleUnit = battleLibPlayer.CreateUnit(unitConfig.GenerateBattleLibUnitConfig(), UnitAIFactory.CreateUnitAI(ai), battleLibPlayer.currentTeam, index)!;
        Bind(selector.unitSlot!, battleUnit);
        selector.unitOnSpot = CreateUnit(selector, $"Added_{index + 1}", PlaceFor(index, nameof(AddUnit)), unitConfig, battleUnit, ai);
        if (takesTurn) CheckEndTurnOrSelectNextUnit(true);
        return selector;
    }

    /// <summary>The rules have put somebody on the field. Who lies there dead becomes the new one.</summary>
    public Unit AddUnitDuringBattle(AbstractUnitConfig unitConfig, UnitAIData? ai, UnitSlot battleLibUnitSlot)
    {
        var selector = SlotSelecter.Of(battleLibUnitSlot) ?? throw new InvalidOperationException("The place is not on the field.");
        var index = GetSlotIndex(selector);
        if (selector.unitOnSpot.OrNull() is { } old)
        {
            old.Transform.Scale = System.Numerics.Vector2.One;
            battleRunner.CancelUnitDestruction(old);
            old.ResetLoadedEffects();
            battleSceneManager.battleUnitScaler?.ResetElement(old.Transform);
        }
        else selector.unitOnSpot = NewView(selector, $"Summoned_{index + 1}");
        var battleUnit = battleLibUnitSlot.unit!;
        if (ai is not null) battleUnit.SetAI(UnitAIFactory.CreateUnitAI(ai));
        selector.unitOnSpot!.Init(teamSlot.GetUnitSlot(PlaceFor(index, nameof(AddUnitDuringBattle)))!, teamSlot.side, unitConfig, battleUnit, ai, selector, this);
        selector.unitOnSpot.life.BeginUnhurt();
        return selector.unitOnSpot;
    }

    void CreateTeam<TWave>(IReadOnlyList<TWave> waves, Func<TWave, int, ReserveUnit> unitAt, Func<TWave, EnemyTypeEnum> typeOf)
    {
        CreateTeamBase();
        // The same side may meet its next opponents.
        reserveTeams.Clear();
        waveTypes.Clear();
        for (var wave = 0; wave < waves.Count; wave++)
        {
            var reserve = Enumerable.Range(0, teamSlot.GetNumberSlot()).Select(i => unitAt(waves[wave], i)).ToList();
            foreach (var unit in reserve)
                battleLibPlayer.CreateUnit(unit.abstractUnitConfig?.GenerateBattleLibUnitConfig(), unit.abstractUnitConfig is null ? null : UnitAIFactory.CreateUnitAI(unit.unitAiData), wave, -1);
            reserveTeams.Add(new(reserve));
            waveTypes.Add(typeOf(waves[wave]));
        }
    }

    static ReserveUnit ReserveOf(BattleData.Enemy enemy)
    {
        var config = new MobUnitConfig();
        config.SetEnnemyConfig(enemy);
        return new(config, "Enemy_", enemy.ai ?? enemy.unitData!.defaultAI);
    }

    Unit NewView(SlotSelecter selector, string name)
    {
        var unit = battleRunner.GenerateUnit(selector.Object);
        unit.Object.Name = name;
        battleSceneManager.battleUnitScaler?.AddElement(unit.Transform);
        return unit;
    }

    static void Bind(UnitSlot slot, BattleLib.Unit unit)
    {
        unit.GetBaseUnitAI()?.SetUnit(slot);
        unit.SetUnitSlot(slot);
        slot.unit = unit;
    }

    int PlaceFor(int index, string operation)
    {
        if (teamSlot.GetUnitSlot(index) is not null) return index;
        Log.Error($"{operation} - no more room for a new unit.");
        return 0;
    }
}
