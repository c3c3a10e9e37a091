/*
 * Checks battles that BattleRunnerInstant computes in one go: that a token repeats them, that they
 * end as RulesOnlyBattle says, and that forecasts, scripts, AIs and blessings come out as
 * expected. The tests take their records from GameDataManager.Current and line up toys with Team.
 * Play runs one whole battle and adds its loot. The forecast tests call PlayOne until it returns
 * true and read Outlook after that.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class InstantBattleTests
{
    /// <summary>
    /// Counts single runs: 500 tokens, with two runs for each.
    /// </summary>
    const int Battles = 1000;

    /// <summary>
    /// xUnit creates the class anew for each test case, so Begin has run before the test reads
    /// GameDataManager.Current.
    /// </summary>
    readonly PlayedGame game = PlayedGame.Begin();

    /// <summary>Loot is rolled freely in the game; with a seed it must repeat, too.</summary>
    [Fact]
    public void TheSameBattleEndsTheSameWithTheSameLootEveryTime()
    {
        var data = GameDataManager.Current!;
        BattleData?[] story = [.. data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas())];
        // One shared bit is enough to pass: the masked value is nonzero as soon as a unit has any
        // of the class traits.
        var heroes = data.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToArray();
        // A toy that is new the first time would be shards the second time.
        foreach (var hero in data.GetPlayableUnitDataList().Values) game.Player.GetUnitManager().CreateUnitConfig(hero);
        // The token picks the battle, the first toy of the team and the luck. With 40 battles,
        // token 41 comes back to story[1], but with another seed than token 1 had.
        for (var token = 1; token <= Battles / 2; token++)
        {
            var battle = story[token % story.Length]!;
            Assert.Equal(Play(data, battle, heroes, token), Play(data, battle, heroes, token));
        }
    }

    /// <summary>The cards of battles promise what auto battle will bring.</summary>
    [Fact]
    public void ABattleOutOfSightEndsAsTheSameOneInSight()
    {
        var data = GameDataManager.Current!;
        var heroes = data.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToArray();
        Assert.All(data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas()).OfType<BattleData>(), battle =>
        {
            // The internal id turns the line-up, so that different battles meet different teams.
            // Both ways of playing get this one wave and token 1; with another token on one side
            // the results could not be compared.
            var launch = new BattleLaunchConfig(battle, [new(Team(heroes, battle.internalId))], 1, static () => true, null);
            var runner = new BattleRunnerInstant();
            runner.LoadBattle(new() { battle = battle, battleToken = 1, playerWaveList = launch.playerWaveList }, data.defaultBattleConfig);
            runner.ExecuteBattle(out var result);
            // A battle that finds no end there gives null for isWon and a life of -1, which fails
            // the comparison below.
            var (isWon, _, life) = RulesOnlyBattle.Play(launch, data.defaultBattleConfig);
            // Life is summed over both sides and all their waves, with 0 for an empty place. Equal
            // sums show that the two ways agree on more than the winner.
            Assert.Equal((isWon, life), (result.victory, runner.GetPlayers().Sum(static side => side.GetBattleLibPlayer().teams.Sum(static team => team.teamUnits.Sum(static unit => unit?.currentHp ?? 0)))));
        });
    }

    /// <summary>Tries with nearly the same luck would promise what most battles don't keep.</summary>
    [Fact]
    public void EachTryHasLuckOfItsOwn()
    {
        const int Draws = 100;
        // Each try gets a generator of its own and gives its first 100 numbers, so tries[t][d] is
        // draw d of try t.
        var tries = Enumerable.Range(1, 25).Select(static number => new SubtractiveGenerator(TrialBattle.GetToken(number)))
            .Select(static luck => Enumerable.Range(0, Draws).Select(_ => luck.NextDouble()).ToArray()).ToList();
        // Looks at one draw across the 25 tries. If they all fell between 0.3 and 0.8, the spread
        // would be 0.5 and the test would fail, as it would for tokens that give nearly the same
        // numbers.
        Assert.All(Enumerable.Range(0, Draws), draw => Assert.InRange(tries.Max(luck => luck[draw]) - tries.Min(luck => luck[draw]), 0.6, 1));
    }

    /// <summary>Toys by themselves go for the weakest, which is the harmless wall as soon as the moths have more health.</summary>
    [Theory]
    [InlineData(200, 20, BattleOutlook.AutoWillDo)]
    [InlineData(1000, 800, BattleOutlook.AutoAtAPrice)]
    [InlineData(1500, 700, BattleOutlook.AutoMightDo)]
    [InlineData(600, 1600, BattleOutlook.NeedsYourHand)]
    [InlineData(90000, 9000, BattleOutlook.GrowFirst)]
    public void ABattleIsKnownBeforeItIsFought(int health, int attack, BattleOutlook expected)
    {
        var data = GameDataManager.Current!;
        var story = data.GetBattleDataList().Values.SelectMany(static battle => battle.waves).SelectMany(static wave => wave.enemies).OfType<BattleData.Enemy>().ToList();
        // Borrows the unit data of the first story foe with that asset name and sets health and
        // attack by hand. A name that no story battle uses makes First throw.
        BattleData.Enemy Foe(string name, int hp, int attack) => new() { unitData = story.First(foe => foe.unitData?.AssetName == name).unitData, hp = hp, attack = attack, level = 1 };
        // The beetle is the wall: 500 health and an attack of 1. The moths carry the numbers of
        // the test case, so the same line-up moves from an easy win to a hopeless fight.
        var battle = new BattleData { waves = [new() { enemies = [Foe("carpet-beetle", 500, 1), Foe("moth", health, attack), Foe("moth", health, attack)] }] };
        var forecast = new BattleForecast(battle, Team([.. data.GetPlayableUnitDataList().Values], 0));
        while (!forecast.PlayOne()) { }
        Assert.Equal(expected, forecast.Outlook);
    }

    /// <summary>A foe who comes by a script has no place there, and some conditions can't be asked: nothing is said then. Words and arrows change no battle.</summary>
    [Theory]
    [InlineData(BattleScriptConditionType.StartBattle, BattleScriptActionType.AddUnit, BattleOutlook.Unknown)]
    [InlineData(BattleScriptConditionType.Wave, BattleScriptActionType.ForceDefeat, BattleOutlook.Unknown)]
    [InlineData(BattleScriptConditionType.Wave, BattleScriptActionType.NotifyUser, BattleOutlook.AutoWillDo)]
    public void WhatAScriptChangesIsForeseenOrLeftOpen(BattleScriptConditionType when, BattleScriptActionType what, BattleOutlook expected)
    {
        var data = GameDataManager.Current!;
        var heroes = Team([.. data.GetPlayableUnitDataList().Values], 0);
        // With 1 health and an attack of 1 the foe is no danger, so an outlook other than
        // AutoWillDo comes from the script. The toy in heroes[0] serves as the foe's unit data and
        // as the unit config of the action.
        var battle = new BattleData
        {
            waves = [new() { enemies = [new() { unitData = heroes[0].unitData, hp = 1, attack = 1, level = 1 }] }],
            battleScripts = [new() { conditions = [new() { conditionType = when, flagValue = 9 }], actions = [new() { actionType = what, player = 1, unitConfig = heroes[0] }] }],
        };
        var forecast = new BattleForecast(battle, heroes);
        while (!forecast.PlayOne()) { }
        Assert.Equal(expected, forecast.Outlook);
    }

    /// <summary>Though he has had his turn.</summary>
    [Theory, InlineData(1, BattleOutlook.AutoWillDo), InlineData(100_000, BattleOutlook.GrowFirst)]
    public void WhomAScriptLetsStrikeInALaterRoundIsForeseen(float blow, BattleOutlook expected)
    {
        var heroes = Team([.. GameDataManager.Current!.GetPlayableUnitDataList().Values], 0);
        // The blow can't miss and reaches front and back of the whole opposing team, so the
        // outlook hangs on hardValue: 1 hurts nobody much, 100,000 is more than a team can bear.
        var skill = new SkillData { internalId = 1, skillEffectDatas = [new() { hitChance = 100, skillEffectData = new() { type = SkillEffectType.Damage, hardValue = blow, target = SkillEffectTarget.AllEnnemyTeam, lineType = LineTypeTarget.FRONT | LineTypeTarget.BACK } }] };
        var battle = new BattleData
        {
            waves = [new() { enemies = [new() { unitData = heroes[0].unitData, hp = 5000, attack = 1, level = 1 }] }],
            battleScripts = [new() { conditions = [new() { conditionType = BattleScriptConditionType.Turn, turn = 2 }], actions = [new() { actionType = BattleScriptActionType.LaunchSkill, sourcePlayer = 1, skill = skill, skillType = SkillType.ActionA }] }],
        };
        var forecast = new BattleForecast(battle, heroes);
        while (!forecast.PlayOne()) { }
        Assert.Equal(expected, forecast.Outlook);
    }

    /// <summary>A toy without an AI takes that of its place, and a helper brings nobody his blessings again.</summary>
    [Fact]
    public void EachGetsHisAIAndHisBlessingsOnce()
    {
        var data = GameDataManager.Current!;
        var team = Team([.. data.GetPlayableUnitDataList().Values], 0);
        team[1].unitData!.defaultAI = null;
        var stronger = data.GetRegistryBlessingData().Get(32)!;
        var runner = new BattleRunnerInstant();
        // The AIs 7 and 8 stand for places 0 and 1, and the blessing goes to side 0 alone. Place 1
        // has just lost its own AI.
        runner.LoadBattle(new() { battle = data.GetBattleDataList()[1], battleToken = 1, playerWaveList = [new(team)], blessingToAdds = [[stronger], []], autoBattleAI = [new() { internalId = 7 }, new() { internalId = 8 }] }, data.defaultBattleConfig);
        var toys = runner.GetPlayers()[0].GetBattleLibPlayer().GetCurrentTeam().teamUnits;
        // Place 0 keeps its own AI, so it isn't 8; place 1 falls back to the second entry, which
        // is.
        Assert.Equal([false, true], toys.Take(2).Select(static toy => toy!.GetBaseUnitAI()!.referenceId == 8));
        var attack = toys[0]!.GetTotalStats().attack;
        // Makes sure that the blessing changes the attack at all. Without this the comparison
        // after AddUnit would also pass for a blessing that does nothing.
        Assert.NotEqual(toys[0]!.unitConfig.baseStats.attack, attack);
        runner.AddUnit(0, team[2], null);
        Assert.Equal(attack, toys[0]!.GetTotalStats().attack);
    }

    /// <summary>
    /// Fills the places in a row from the given index and starts over at the end: with 8 heroes and
    /// from 6, the places get 6, 7, 0, 1 and so on. With fewer heroes than places some come twice.
    /// The list must not be empty, as the remainder would divide by zero.
    /// </summary>
    static PlayableUnitConfig[] Team(PlayableUnitData[] heroes, int from) => [.. Enumerable.Range(0, GameConstants.maxUnitsPerTeam).Select(place =>
    {
        var config = new PlayableUnitConfig();
        config.Init(heroes[(from + place) % heroes.Length], 3, 20, 0, [], 0);
        return config;
    })];

    static (BattleExecutionResult Result, string Loot) Play(GameDataManager data, BattleData battle, PlayableUnitData[] heroes, int token)
    {
        // Seeds again on each call, so that the second run of a pair doesn't go on with the
        // numbers the first one left over.
        RandomHelper.SetSeed(token);
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new() { battle = battle, battleToken = token, playerWaveList = [new(Team(heroes, token))] }, data.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        var answer = new EndBattleResponse();
        // Even tokens count as a first time and odd ones don't, so both kinds of loot are
        // compared. A defeat passes 0 instead of 1.
        OfflineHelper.ComputeLootsLocally(battle, answer, isFirstTime: token % 2 == 0, result.victory ? 1 : 0);
        return (result, string.Join(' ', answer.loots));
    }
}
