using BattleLib;

namespace TinAndThread.Tests;

using Unit = BattleLib.Unit;

enum Hand
{
    /// <summary>The first skill on whoever stands nearest.</summary>
    Hasty,

    /// <summary>Each toy by itself, as auto battle lets it.</summary>
    Auto,

    /// <summary>Knows one rule: first whoever hits hardest.</summary>
    OneRule,

    /// <summary>Tries everything that is allowed, looks two rounds ahead and does what leaves his side best.</summary>
    Good,
}

/// <summary>A battle without a screen, in which somebody decides.</summary>
sealed class HandFight
{
    const int MostRounds = 100;

    /// <summary>Chance decides again in each: a good hand knows what a skill does, not what luck will bring.</summary>
    const int TriesOfAnAction = 2;

    /// <summary>Those of both sides: whoever heals or winds up others does no harm at once.</summary>
    const int TurnsAhead = 4;

    /// <summary>He would rather keep one of his own than fell two of the others.</summary>
    const double WorthOfOwnToys = 3;

    readonly Hand hand;
    readonly Random luck;
    readonly Battle battle;
    readonly List<List<Blessing>> blessings;

    public bool IsWon { get; private init; }
    public double Rounds { get; private set; }
    public int Fallen { get; private init; }

    public static HandFight Play(BattleData data, List<PlayableUnitConfig> team, Hand hand, int token) => new(data, team, hand, token);

    HandFight(BattleData data, List<PlayableUnitConfig> team, Hand hand, int token)
    {
        (this.hand, luck) = (hand, new(token));
        (battle, blessings) = RulesOnlyBattle.Prepare(new(data, [new([.. team])], token, static () => true, null), GameDataManager.Current!.defaultBattleConfig);
        if (hand == Hand.Auto) Rounds = RulesOnlyBattle.Fight(battle, blessings).Turns;
        else
            do
            {
                battle.StartTurn(out _);
                PlayTurn(Act);
                Rounds += 0.5;
            }
            while (EndTurn() && Rounds < MostRounds);
        IsWon = !battle.players[1].IsAlive();
        Fallen = team.Count - battle.players[0].GetAliveUnitsCount();
    }

    void PlayTurn(Action<Unit> act)
    {
        var side = battle.currentPlayerTurn!;
        for (var i = 0; i < side.unitSlots.Count; i++)
            for (var actions = 0; side.unitSlots[i].unit is { } unit && !unit.IsDead() && !unit.HasPlayed() && battle.players.TrueForAll(static player => player.GetAliveUnitsCount() > 0); actions++)
                if (actions >= AbstractBattleRunner.MostActionsInARow) unit.DoNothingThisTurn();
                else act(unit);
    }

    /// <summary>Whether the battle goes on.</summary>
    bool EndTurn()
    {
        battle.EndTurn(battle.currentPlayerTurn!, out _);
        return RulesOnlyBattle.ChangeWaves(battle, blessings);
    }

    void Act(Unit unit)
    {
        if (unit.player != battle.players[0] || unit.IsForcedAITriggered()) unit.PlayAI(out _, null);
        else if (hand == Hand.Hasty) Do(unit, Choices(unit).FirstOrDefault(static choice => choice.Skill == SkillType.ActionA));
        else if (hand == Hand.OneRule) unit.PlayAI(out _, InstantPlayerController.FindStrongest(battle.players[1]));
        else Do(unit, Best(unit));
    }

    static void Do(Unit unit, (SkillType Skill, UnitSlot? Target) choice)
    {
        if (choice.Target is not { } target || unit.UseSkill(choice.Skill, target, out _) is null) unit.DoNothingThisTurn();
    }

    /// <summary>Whatever a player may tap.</summary>
    static IEnumerable<(SkillType Skill, UnitSlot? Target)> Choices(Unit unit) =>
        from type in new[] { SkillType.ActionA, SkillType.ActionB }
        let skill = unit.GetSkillFromType(type)
        where skill is not null && unit.CanUseSkill(type)
        let reach = skill.GetSkillTargetSideNoDefault()
        from player in unit.player.battle.players
        where reach != (player == unit.player ? UnitActionTargetSide.Opponent : UnitActionTargetSide.Self)
        from slot in player.unitSlots
        where MayAimAt(unit, skill, slot, reach)
        select (type, (UnitSlot?)slot);

    static bool MayAimAt(Unit unit, Skill skill, UnitSlot slot, UnitActionTargetSide reach)
    {
        if (slot.unit is not { } target) return skill.IsFlagSet(Skill.SkillInfoFlags.CanTargetEmptySlot);
        if (target.IsDead() && !skill.IsFlagSet(Skill.SkillInfoFlags.CanTargetDeadUnits)) return false;
        if (skill.IsFlagSet(target == unit ? Skill.SkillInfoFlags.CannotTargetSelf : Skill.SkillInfoFlags.CannotTargetOthers)) return false;
        return unit.GetForcedTargetForPlayerTeam(slot.player) is { } forced ? forced == slot : target.CanBeTargetForSkillsFromSide(reach);
    }

    (SkillType, UnitSlot?) Best(Unit unit)
    {
        var choices = Choices(unit).ToList();
        if (choices.Count < 2) return choices.FirstOrDefault();
        var before = new BattleSnapshot(battle);
        var best = choices.MaxBy(choice =>
        {
            var worth = 0.0;
            for (var i = 0; i < TriesOfAnAction; i++)
            {
                RandomHelper.SetDetermenisticSeed(luck.Next());
                Do(unit, choice);
                worth += LookAhead(choice.Target?.player == unit.player ? null : choice.Target);
                before.Restore();
            }
            return worth;
        });
        RandomHelper.SetDetermenisticSeed(luck.Next());
        return best;
    }

    /// <summary>His other toys help with the same foe, the others answer, and what burns or ticks does so.</summary>
    double LookAhead(UnitSlot? aim)
    {
        for (var turns = 0; turns < TurnsAhead; turns++)
        {
            if (turns > 0) battle.StartTurn(out _);
            var isOwn = battle.currentPlayerTurn == battle.players[0];
            PlayTurn(unit => unit.PlayAI(out _, isOwn && aim?.unit?.IsDead() == false ? aim : null));
            if (!EndTurn()) break;
        }
        return Worth();
    }

    /// <summary>Whoever stands counts by how hard he hits, half of it by the health that he has left.</summary>
    double Worth() => WorthOfOwnToys * Worth(battle.players[0]) - Worth(battle.players[1]);

    static double Worth(Player side) => side.teams.SelectMany(static team => team.teamUnits).Concat(side.unitSlots.Select(static slot => slot.unit)).Distinct()
        .Sum(static unit => unit?.IsDead() != false ? 0 : unit.unitConfig.baseStats.attack * (1 + unit.currentHp / unit.GetTotalStats().hp));
}
