/*
 * Plays battles to their end in one go and books what follows. Fight wraps the whole in a diary
 * flow; Settle pays the start, lets Play run the battle, may give a lost one a second try through
 * Revive, and then settles the win or loss with the game. A null travels back from Settle through
 * Fight when no battle took place, which callers must tell apart from a loss.
 */
using BattleLib;

namespace TinAndThread.Tests;

sealed partial class PlayedMonth
{
    /// <summary>
    /// Reported for each win that was really played; the runner's own count isn't asked.
    /// </summary>
    const int Rounds = 6;

    /// <summary>
    /// Asks the history and not the last try: a battle once completed stays won after a later loss.
    /// </summary>
    static bool IsWon(BattleData? battle) => battle is not null && UserInfo.Get()!.GetBattleHistoryManager().IsBattleCompleted(battle.internalId);

    /// <summary>
    /// Settles a win without playing it, with no toys named. Shoot uses it, where luck decides.
    /// </summary>
    static BattleResultScreen.NavigationData Win(BattleData battle) => BattleSettlement.Win(new BattleLaunchConfig(battle, [], 1, static () => true, null), 1, [], [])!;

    /// <summary>In the usual order: whoever lets them try their places before each fight is through the story a day earlier.</summary>
    List<PlayableUnitConfig> Best(Func<UnitData, bool>? isAllowed = null) =>
        [.. Player.GetUnitManager().GetUnitList().Where(toy => isAllowed?.Invoke(toy.unitData!) != false).OrderByDescending(static toy => toy.GetPower()).Take(GameConstants.maxUnitsPerTeam).OrderBy(static toy => toy.unitData!.positionPriority)];

    /// <summary>Null when it can't be paid.</summary>
    bool? Fight(BattleData battle, string mode, EventData? of = null, PvpNetworkHelper.Opponent? rival = null, Func<UnitData, bool>? isAllowed = null)
    {
        // Who closes the game in an event finds himself at home.
        if (of is null) Breathe();
        // Stays null when Settle couldn't start, and then the tally of won and lost isn't touched.
        bool? isWon = null;
        Diary.Flow(mode, () => isWon = Settle(battle, Best(isAllowed), of, rival));
        if (isWon is { } over) Diary.Count(mode, over);
        return isWon;
    }

    bool? Settle(BattleData battle, List<PlayableUnitConfig> team, EventData? of, PvpNetworkHelper.Opponent? rival)
    {
        // The empty team is tested first, so that no start is asked for a battle nobody can fight.
        if (team.Count == 0 || !PlayedGame.Succeeds(done => BattleNetworkHelper.StartBattle(new() { battleId = battle.internalId }, battle, done))) return null;
        // In a duel two battles are in play: the rival's toys are fought in a made-up one, while
        // start and settlement go by the arena's own.
        var fought = battle;
        if (rival is not null)
        {
            fought = new BattleData { mode = BattleModeEnum.PVP_ARENA };
            fought.SetEnemies(rival.GetUnitList(), 0);
        }
        var (isWon, runner) = Play(fought, team);
        // At most one revival a battle, and none in a duel. The second runner replaces the first,
        // so survivors are counted after the last try.
        if (!isWon && rival is null && watchesCards && EveningCard.IsLeft(Data.reviveOffer)) (isWon, runner) = Revive(battle, team, runner);
        var ids = team.ConvertAll(static toy => toy.unitData!.internalId);
        // The rank is read before the settlement. A rival therefore needs his event in "of";
        // without a rival it is -1.
        var launch = new BattleLaunchConfig(battle, [new(team)], 1, static () => true, null) { eventData = of, pvpOpponent = rival, currentRank = rival is null ? -1 : Player.GetEventHistoryManager().GetBoard(of!)!.GetRank() };
        // Only the number of survivors is known here, so the first ids of the team stand for them:
        // 3 alive of 5 gives the first three.
        if (isWon) Double(battle, BattleSettlement.Win(launch, Rounds, ids, [.. ids.Take(runner.GetPlayers()[0].GetBattleLibPlayer().GetAliveUnitsCount())])!);
        else BattleSettlement.Lose(launch, 0, Math.Max(1, battle.waves.Length));
        return isWon;
    }

    void Double(BattleData battle, BattleResultScreen.NavigationData result)
    {
        // Runs within the flow of the battle, so the doubled loot is booked under the same mode.
        if (!watchesCards || !result.OffersDouble) return;
        EveningCard.Count(Data.doubleLootOffer!);
        BattleNetworkHelper.DoubleLoot(battle, 1, static _ => { });
    }

    (bool IsWon, BattleRunnerInstant Runner) Revive(BattleData battle, List<PlayableUnitConfig> team, BattleRunnerInstant lost)
    {
        EveningCard.Count(Data.reviveOffer!);
        // The value is a fraction and the health a percentage: 0.5 gives 50. The whole team gets
        // it, survivors too.
        foreach (var toy in team) toy.startingHpPercentage = 100 * Data.blessingForRevive!.skillData!.skillEffectDatas[0].skillEffectData.dynamicValue;
        // Player 1 is the side of the foes, player 0 the team.
        var again = Play(WhatIsLeft(battle, lost.GetPlayers()[1].GetBattleLibPlayer()), team);
        // These are the player's own toys, not copies, so the health set for this try mustn't
        // follow them into the next battle.
        foreach (var toy in team) toy.ResetBattleSpecificConfig();
        Diary.CountRevive(again.IsWon);
        return again;
    }

    static (bool IsWon, BattleRunnerInstant Runner) Play(BattleData battle, List<PlayableUnitConfig> team)
    {
        // A new runner and a random token for each try. The runner is handed back because callers
        // read the survivors and the foes' wounds from it.
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new() { battle = battle, battleToken = RandomHelper.GetNext(), playerWaveList = [new([.. team])] }, Data.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        return (result.victory, runner);
    }

    /// <summary>The foes with their wounds.</summary>
    static BattleData WhatIsLeft(BattleData battle, Player foes)
    {
        var health = CastleBattles.GetBattlePlayerUnitHpsByIndex(foes);
        // Beaten waves are dropped: with currentTeam 1 of three waves, two are left.
        var waves = battle.GetWaves().Skip(foes.currentTeam).ToArray();
        // The dead become null and aren't removed, so that the others keep their places. The new
        // wave goes into a copied array, which leaves the battle's own list as it was.
        waves[0] = new() { enemies = [.. waves[0].enemies.Select((foe, place) => foe is not null && health.GetValueOrDefault(place) is > 0 and var left ? Wounded(foe, left) : null)] };
        return new() { internalId = battle.internalId, mode = battle.mode, waves = waves };
    }

    /// <summary>
    /// A copy, because the foe belongs to the shared battle data and would otherwise stay wounded
    /// for later tries.
    /// </summary>
    static BattleData.Enemy Wounded(BattleData.Enemy foe, float health) => new()
    {
        unitData = foe.unitData, unitDataType = foe.unitDataType, hp = foe.hp, attack = foe.attack, level = foe.level, starLevel = foe.starLevel,
        ennemyType = foe.ennemyType, ai = foe.ai, startingHpPercentage = health,
    };
}
