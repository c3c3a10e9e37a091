/*
 * Plays a battle on BattleLib alone, as a yardstick for the runners. Prepare builds both sides
 * with their waves, energy and blessings; Fight then lets the AIs take turns until a side has
 * nobody left; Play does both. After each turn ChangeWaves decides whether the battle goes on and
 * brings in the next teams. RecordedBattle uses Prepare and ChangeWaves without Fight, so the two
 * must stay usable by themselves.
 */
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>The same battle by the rules alone, as the flow must play it.</summary>
static class RulesOnlyBattle
{
    /// <summary>Nobody wins where two sides heal faster than they hit.</summary>
    public static (bool? IsWon, int Turns, float Life) Play(BattleLaunchConfig launch, BattleConfigData config)
    {
        var (battle, blessings) = Prepare(launch, config);
        return Fight(battle, blessings);
    }

    /// <summary>
    /// The order counts: units are created before the first wave starts, energy is given to those
    /// on the field, Init brings rules and token, and passives come last, when blessings and their
    /// rarity counts are known.
    /// </summary>
    public static (Battle, List<List<Blessing>>) Prepare(BattleLaunchConfig launch, BattleConfigData config)
    {
        var battle = new Battle();
        // Read as teams[side][wave][place], each entry a config with its AI. A foe's own AI goes
        // before the default of its unit data, and a place without unit data becomes an empty
        // pair.
        var teams = new[]
        {
            launch.playerWaveList.Select(wave => wave.units.Select(unit => ((AbstractUnitConfig?)unit, unit?.GetUnitAIData())).ToList()).ToList(),
            launch.battle.GetWaves().Select(wave => wave.enemies.Select(enemy => enemy?.unitData is null ? default : ((AbstractUnitConfig?)MobOf(enemy), enemy.ai ?? enemy.unitData.defaultAI)).ToList()).ToList(),
        };
        for (var side = 0; side < 2; side++)
        {
            var player = battle.CreatePlayer();
            player.teamPos = side;
            player.CreateSlots(GameConstants.maxUnitsPerTeam, GameConstants.lineTypePerSlot);
            // Runs over the places and not over the units, so a short wave is filled up with empty
            // entries. A wave of 3 still creates one entry for each place, and index and slot stay
            // in step.
            for (var wave = 0; wave < teams[side].Count; wave++)
                for (var i = 0; i < GameConstants.maxUnitsPerTeam; i++)
                    if (teams[side][wave].ElementAtOrDefault(i) is ({ } unit, var ai)) player.CreateUnit(unit.GenerateBattleLibUnitConfig(), UnitAIFactory.CreateUnitAI(ai), wave, -1);
                    else player.CreateUnit(null, null, wave, -1);
        }
        battle.StartWave();
        foreach (var player in battle.players) player.AddUltimateSkillEnergy(launch.battle.initialUltimateGaugeValue);
        battle.Init(BattleRunner.RulesOf(config, launch.battle), launch.battleToken);
        // Index 0 is the player's side and 1 the foes', as in battle.players. The classes come
        // from the first wave of each side.
        List<List<Blessing>> blessings = [.. new[] { launch.playerWaveList[0].GetClasses(), launch.battle.GetEnemyClasses(0) }
            .Select((classes, side) => BlessingFactory.CreateBlessings(SideBlessings.Of(launch, side, config, classes))!)];
        for (var side = 0; side < 2; side++)
            battle.players[side].blessingrarityCount = SideBlessings.CountRarities(launch, side, SideBlessings.Of(launch, side, config, side == 0 ? launch.playerWaveList[0].GetClasses() : launch.battle.GetEnemyClasses(0)));
        battle.ApplyPassivesEffects(out _, blessings);
        return (battle, blessings);
    }

    /// <summary>Each unit by itself.</summary>
    /// <param name="aim">Whom a unit goes for first, where somebody tells it.</param>
    public static (bool? IsWon, int Turns, float Life) Fight(Battle battle, List<List<Blessing>> blessings, Func<BattleLib.Unit, UnitSlot?>? aim = null)
    {
        // The limit ends battles in which nobody can win. They return null and a life of -1
        // instead of running on.
        for (var turn = 0; turn < 5000; turn++)
        {
            battle.StartTurn(out _);
            var side = battle.currentPlayerTurn!;
            var enemies = side.GetOpponent()!;
            var index = 0;
            // Next finds the same unit again until it has played, and one that was passed over
            // after the search has wrapped round. When the inner loop stops early because a side
            // has fallen, either the count of enemies or Next ends this loop too.
            while (enemies.GetAliveUnitsCount() > 0 && Next(side, ref index) is { } unit)
                for (var actions = 0; !unit.HasPlayed() && !unit.IsDead() && (actions == 0 || battle.players.TrueForAll(player => player.GetAliveUnitsCount() > 0)); actions++)
                    if (actions >= AbstractBattleRunner.MostActionsInARow || !HasAnythingToDo(unit)) unit.DoNothingThisTurn();
                    else unit.PlayAI(out _, aim?.Invoke(unit));
            battle.EndTurn(side, out _);
            // The winner is read from side 1 alone: if both sides fall together, the battle counts
            // as won.
            if (!ChangeWaves(battle, blessings)) return (!battle.players[1].IsAlive(), battle.turns, battle.players.Sum(player => player.teams.Sum(team => team.teamUnits.Sum(unit => unit?.currentHp ?? 0))));
        }
        return (null, battle.turns, -1);
    }

    /// <summary>False when a side has nobody left.</summary>
    /// <param name="betweenWaves">What happens while the next ones wait.</param>
    public static bool ChangeWaves(Battle battle, List<List<Blessing>> blessings, Action? betweenWaves = null)
    {
        // Taken once before anything changes, because the steps below need the sides whose team
        // fell, while GetCurrentTeam may name the next team by then.
        List<int> beaten = [.. Enumerable.Range(0, 2).Where(i => !battle.players[i].GetCurrentTeam().TeamIsAlive())];
        if (!battle.players.TrueForAll(player => player.IsAlive())) return false;
        if (beaten.Count == 0) return true;
        // Passives leave before the old wave ends, and those for the new wave come after it has
        // started. The callback sits between, so blessings it adds to the lists are in time for
        // ApplyPassiveNewWave.
        battle.RemovePassiveSwitchTeam(out _, beaten);
        beaten.ForEach(i => battle.players[i].EndWave());
        battle.EndWave();
        betweenWaves?.Invoke();
        beaten.ForEach(i => battle.players[i].StartWave());
        battle.RemovePassiveNewOpponentWaveTeam(out _, beaten);
        battle.RemovePassiveRestartRespawnTeam(out _, beaten);
        battle.ApplyPassiveNewWave(out _, beaten, blessings);
        return true;
    }

    /// <summary>
    /// Searches from index and wraps round: with 6 slots and index 4 it looks at 4, 5, 0, 1, 2, 3.
    /// Index moves to the unit found and stays as it was when there is none.
    /// </summary>
    static BattleLib.Unit? Next(Player side, ref int index)
    {
        for (var step = 0; step < side.unitSlots.Count; step++)
        {
            var at = (index + step) % side.unitSlots.Count;
            if (side.unitSlots[at].unit is not { } unit || unit.IsDead() || unit.HasPlayed()) continue;
            index = at;
            return unit;
        }
        return null;
    }

    /// <summary>Who can aim at nobody isn't even asked what it would do.</summary>
    static bool HasAnythingToDo(BattleLib.Unit unit) => new[] { SkillType.ActionA, SkillType.ActionB, SkillType.ActionC, SkillType.Ultimate }.Any(type =>
    {
        if (unit.GetSkillFromType(type) is not { } skill || !unit.CanUseSkill(type) || type == SkillType.Ultimate && !unit.IsUltimateSkillReady()) return false;
        var side = skill.GetSkillTargetSideNoDefault();
        var player = side == UnitActionTargetSide.Self ? unit.player : unit.player.GetOpponent()!;
        // One fitting slot is enough. An empty one fits if the skill allows it; the dead don't.
        // The unit itself and others are shut out by different flags, and a forced target fits
        // even where it couldn't be chosen otherwise.
        return player.unitSlots.Exists(slot => slot.unit is not { } other ? skill.IsFlagSet(Skill.SkillInfoFlags.CanTargetEmptySlot)
            : !other.IsDead() && !skill.IsFlagSet(other == unit ? Skill.SkillInfoFlags.CannotTargetSelf : Skill.SkillInfoFlags.CannotTargetOthers)
                && (other.CanBeTargetForSkillsFromSide(side) || unit.GetForcedTargetForPlayerTeam(player) == slot));
    });

    public static MobUnitConfig MobOf(BattleData.Enemy enemy)
    {
        var config = new MobUnitConfig();
        config.SetEnnemyConfig(enemy);
        return config;
    }
}
