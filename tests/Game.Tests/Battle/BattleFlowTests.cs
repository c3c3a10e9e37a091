/*
 * Plays staged battles and compares what is seen, the runner, its sides and their units, with the
 * rules that run beneath. A test stages a battle, drives it by Step, Until or Play, and then reads
 * the runner, the units or the world's log, where faults and stuck turns are written. One number
 * seeds both the choice of battle and teams and the fight itself, so a failing case can be played
 * again. Tests that look at motions, colours or flying effects make a world without plain looks
 * and mostly run at speed 1.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class BattleFlowTests
{
    /// <summary>
    /// The plain world for tests that don't care about looks. Others hide it behind a local of the
    /// same name.
    /// </summary>
    readonly World world = StagedBattle.NewWorld();

    /// <summary>The player has tapped nobody.</summary>
    sealed class SideWithoutAim : HumanController
    {
        /// <summary>
        /// Only switches automatic play on or off and chooses no target.
        /// </summary>
        public override void SetAutoBattle() => ToggleAutoBattle();
    }

    /// <summary>
    /// Sums up an ending so that two runs can be compared. Turns and life come from the rules, life
    /// over both sides with empty places as zero, and the float is compared exactly, so small
    /// differences in damage show too.
    /// </summary>
    static (bool? IsWon, int Turns, float Life) EndOf(StagedBattle staged)
    {
        var rules = staged.Runner.GetBattle();
        return (staged.IsWon, rules.turns, rules.players.Sum(player => player.teams.Sum(team => team.teamUnits.Sum(unit => unit?.currentHp ?? 0))));
    }

    StagedBattle AnyBattle(int token, Action<BattleRunner>? prepare = null, Action<BattleLaunchConfig>? launch = null)
    {
        // Battle and teams are drawn from one row of random numbers, the battle first, so the
        // order of these calls belongs to what a token means.
        var random = new Random(token);
        return new(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), token, prepare, launch);
    }

    /// <summary>Over all units and skills, and without a word of the watchdog.</summary>
    [Theory]
    [InlineData(1, 100, true, 100)]
    [InlineData(177, 177, true, 100)]
    [InlineData(1, 20, false, 100)]
    [InlineData(100, 120, false, 1)]
    [InlineData(190, 200, false, 1, 25)]
    public void BattlesEndAsTheRulesAloneEndThem(int from, int to, bool hasPlainLooks, float speed, int mostBlessings = 3)
    {
        // One world serves all the tokens, so whatever a battle leaves behind can disturb the next
        // and be noticed.
        var world = StagedBattle.NewWorld(hasPlainLooks);
        for (var token = from; token <= to; token++)
        {
            var random = new Random(token);
            // The side plays by itself with no time to wait. The blessings are drawn from the same
            // random row after battle and teams, so they too depend only on the token.
            var staged = new StagedBattle(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), token,
                static runner => runner.humanControllerTemplate = static () => new SideWithoutAim { timeBeforeAutoPlay = 0 },
                launch => (launch.disableRecord, launch.blessingToAdds) = (true, StagedBattle.AnyBlessings(random, mostBlessings))) { Speed = speed }.Play();
            // Read before End clears the battle away.
            var seen = EndOf(staged);
            // Nobody stays dizzy, frozen or on fire for the eye alone.
            Assert.All(staged.Runner.GetPlayers().SelectMany(side => side.GetUnits()), unit => Assert.Empty(unit.skillEffectList.Except(unit.battleLibUnit.GetSkillEffects())));
            staged.End();
            // The token stands on both sides only so that a failure names it. The log is read
            // after End, so faults while clearing away count too.
            Assert.Equal((token, ""), (token, string.Join("\n", world.Log.Errors)));
            // Plays the same launch again with the rules alone, as the measure for what was seen.
            var expected = RulesOnlyBattle.Play(staged.Launch, GameDataManager.Current!.defaultBattleConfig);
            // A battle without a winner is compared by that alone; its turns and life may differ.
            if (expected.IsWon is null) Assert.Null(seen.IsWon);
            else Assert.Equal(expected, seen);
        }
    }

    /// <summary>
    /// The same check over a longer row of tokens, with a trait by which a test run can leave it
    /// out.
    /// </summary>
    [Fact, Trait("Category", "Slow")]
    public void SoDoAThousand() => BattlesEndAsTheRulesAloneEndThem(1, 1000, true, 100);

    /// <summary>Far too strong a team: what it steals comes from foes whom the same blow fells.</summary>
    [Fact]
    public void ChampionsAreShownAsTheRulesHaveThem()
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        var data = GameDataManager.Current!;
        // The first battles give tips.
        var notices = Ui.Layers().Object;
        // Tips need a popup manager with a layer to show themselves on. This one is set up once
        // for all the battles below.
        world.Scenes.Keep(new SceneObject("Notices", new PopupManager { blockingPanel = Ui.Layers().Object, notificationNode = notices }) { Ui.Screen("Default", notices).Object });
        // ToArray builds the champions once, so each battle gets the same ones and not a new team
        // per pass.
        var champions = data.GetPlayableUnitDataList().Values.Take(GameConstants.maxUnitsPerTeam).Select(toy =>
        {
            var champion = new PlayableUnitConfig();
            champion.Init(toy, 5, 60, 1, [], 0);
            return champion;
        }).ToArray();
        foreach (var battle in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas()).OfType<BattleData>())
        {
            new StagedBattle(world, battle, [new(champions)], 7, launch: launch => launch.disableRecord = true).Play().End();
            // Who wins doesn't matter here, only that nothing was logged. The name is there to
            // tell which battle failed.
            Assert.Equal((battle.AssetName, ""), (battle.AssetName, string.Join("\n", world.Log.Errors)));
        }
    }

    /// <summary>Effects may be bound to a mode and to a side.</summary>
    [Fact]
    public void TheRulesKnowTheModeAndTheSides()
    {
        var random = new Random(1);
        var battle = StagedBattle.AnyBattle(random);
        // Set before the battle is staged, since the rules take the mode from it, as one bit at
        // the mode's number.
        battle.mode = BattleModeEnum.CASTLE;
        var rules = new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 1).Play().Runner.GetBattle();
        Assert.Equal(1u << (int)BattleModeEnum.CASTLE, rules.gameMode);
        Assert.Equal([0, 1], rules.players.Select(player => player.teamPos));
    }

    [Fact]
    public void WhoHasHadItsTurnIsGreyUntilTheSideIsDone()
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        var random = new Random(1);
        var staged = new StagedBattle(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), 1) { Speed = 1 };
        // The sides don't exist from the first frame, so the first can only be taken once both are
        // there.
        staged.Until(() => staged.Runner.GetPlayers().Count > 1);
        var side = staged.Runner.GetPlayers()[0];
        // Looks anew at each call, so every check below sees the units as they are in that frame.
        IEnumerable<Unit> Grey() => side.GetUnits().Where(unit => unit.GetVisualConfig()?.CurrentMaterial.Grey > 0);
        staged.Until(() =>
        {
            // Checked each time the condition is asked, on the way to the second grey unit: nobody
            // may be grey while still acting.
            Assert.DoesNotContain(Grey(), static unit => unit.IsActionRunning());
            return Grey().Count() > 1;
        });
        Assert.All(Grey(), unit => Assert.True(unit.HasPlayed()));
        // When the side's turn ends, the grey must go from everyone at once.
        staged.Until(() => !side.isMyTurn);
        Assert.Empty(Grey());
        staged.End();
    }

    [Fact]
    public void WhoHasFallenBeforeTheBattleMakesNoEntrance()
    {
        var (world, random) = (StagedBattle.NewWorld(hasPlainLooks: false), new Random(5));
        var battle = StagedBattle.AnyBattle(random);
        // With no life at the start, this enemy is already dead when the battle begins.
        battle.waves[0].enemies[0]!.startingHpPercentage = 0;
        var staged = new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 5) { Speed = 1 };
        // Null until the second side and its unit exist, which the checks below put up with.
        Unit? Fallen() => staged.Runner.GetPlayers().ElementAtOrDefault(1)?.GetUnits().FirstOrDefault();
        staged.Until(() =>
        {
            Assert.NotEqual("emerge", Fallen()?.GetSkeleton()?.Motion.Clip?.Name);
            // Once the first side is on turn, the time for entrances is over; up to then the clip
            // was checked at each step.
            return staged.Runner.GetPlayers() is [{ isMyTurn: true }, _];
        });
        Assert.True(Fallen()!.IsVisuallyDead());
        staged.End();
    }

    /// <summary>A sock that calls its twin.</summary>
    static StagedBattle SockBattle()
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        var sock = GameDataManager.Current!.GetBattleDataList().Values.SelectMany(battle => battle.waves).SelectMany(wave => wave.enemies).First(enemy => enemy?.unitData?.AssetName == "lost-sock")!.unitData!;
        // A single enemy with plenty of life and hardly any attack, so that neither side falls
        // before the sock has called its twin.
        var battle = new BattleData { internalId = 900, waves = [new() { enemies = [new() { unitData = sock, hp = 90_000, attack = 1, level = 1 }] }] };
        return new(world, battle, StagedBattle.AnyTeams(new Random(1)), 1) { Speed = 1 };
    }

    /// <summary>The look of both is there before the guest asks for it.</summary>
    [Fact]
    public void WhoIsCalledComesOutOfABoxThoughOthersLookTheSame()
    {
        var staged = SockBattle();
        // The battle begins with one sock, so a second unit on that side can only be the one
        // called.
        Unit? Guest() => staged.Runner.GetPlayers().ElementAtOrDefault(1)?.GetUnits().ElementAtOrDefault(1);
        // The limit keeps a call that never comes from running on for ever; the guest is then null
        // and the check below fails. Otherwise the clip is read in the very frame in which the
        // guest turns up.
        for (var frame = 0; frame < 3000 && Guest() is null; frame++) staged.Step();
        Assert.Equal("appear", Guest()?.GetSkeleton()?.Motion.Clip?.Name);
        staged.End();
    }

    /// <summary>The rules are ahead: an answer to the call may have felled him already.</summary>
    [Fact]
    public void WhoIsGoneBeforeHeIsSeenHoldsNothingUp()
    {
        var staged = SockBattle();
        SlotSelecter? place = null;
        // Waits for the gap between rules and view: the place has a unit in the rules, but none
        // stands there to be seen, and it is still that side's turn.
        staged.Until(() => (place = staged.Runner.GetPlayers().ElementAtOrDefault(1)?.GetSlotSelecters().FirstOrDefault(slot => slot.unitSlot?.unit is not null && !slot.unitOnSpot.Exists())) is not null && staged.Runner.GetPlayers()[1].isMyTurn);
        // Emptying the place in the rules stands for a death before the guest could be shown.
        place!.unitSlot!.unit = null;
        // Reached only if nothing goes on waiting for the guest who no longer comes.
        staged.Until(() => staged.Runner.GetPlayers()[0].isMyTurn);
        Assert.Null(place.unitOnSpot);
        Assert.Empty(staged.World.Log.Errors);
        staged.End();
    }

    /// <summary>A blessing calls him to a place where nobody stands who could show him in.</summary>
    [Fact]
    public void WhoABlessingCallsIsSeenFromTheStart()
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        var stranger = GameContent.ReadRecords(world.Content).All<BlessingData>().First(blessing => blessing.AssetName == "stranger-at-the-gate");
        var random = new Random(4);
        // One list of blessings per side: the first side gets the stranger, the other nothing.
        var staged = new StagedBattle(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), 4, launch: launch => launch.blessingToAdds = [[stranger], []]) { Speed = 1 };
        staged.Until(() => staged.Runner.GetPlayers() is [{ isMyTurn: true }, _]);
        // Each place filled in the rules must have a visible unit with the same life. A missing
        // one gives null and fails here.
        Assert.All(staged.Runner.GetPlayers()[0].GetSlotSelecters().Where(slot => slot.unitSlot!.unit is not null), slot => Assert.Equal(slot.unitSlot!.unit!.currentHp, slot.unitOnSpot?.GetVisibleHP()));
        // The guest must be there exactly once and have a skeleton, so a unit without a body
        // doesn't pass.
        Assert.Single(staged.Runner.GetPlayers()[0].GetUnits(), unit => unit.GetSkeleton() is not null && unit.unitConfig == stranger.skillData!.skillEffectDatas[0].skillEffectData.linkedUnit);
    }

    /// <summary>At somebody's fall, which may come at the end of a turn, or when he who is called is about to act. At a blow several call the same one.</summary>
    [Theory, InlineData(SkillEffectType.LaunchSkillOnAllyDeath, 60), InlineData(SkillEffectType.LaunchSkillOnEnemyDeath, 60), InlineData(SkillEffectType.Counter, 5)]
    public void AFriendWhomAnAnswerCallsIsWaitedFor(SkillEffectType reason, int battles)
    {
        var blessing = GameContent.ReadRecords(world.Content).All<BlessingData>().First(static blessing => blessing.AssetName == "now-all-the-more");
        // The blessing is reshaped for the case: its effect now answers the given event, and the
        // skill linked below calls one friend from the front or back line.
        var answer = blessing.skillData!.skillEffectDatas[0].skillEffectData;
        (answer.type, answer.secondaryValue) = (reason, 1);
        answer.linkedSkill = new() { internalId = 990, targetSide = UnitActionTargetSide.Self, skillEffectDatas = [new() { skillEffectData = new() { type = SkillEffectType.Assist, hardValue = 1, lineType = LineTypeTarget.FRONT | LineTypeTarget.BACK } }] };
        // Deaths get 60 battles and counters 5, each with another token. The outcome isn't looked
        // at, only the log.
        for (var token = 1; token <= battles; token++)
        {
            // Both sides carry the blessing, so calls can come from either and cross each other.
            AnyBattle(token, launch: launch => launch.blessingToAdds = [[blessing], [blessing]]).Play().End();
            Assert.Equal((token, ""), (token, string.Join("\n", world.Log.Errors)));
        }
    }

    [Fact]
    public void WhoWasCalledDoesNotStayAsABody()
    {
        var stranger = GameContent.ReadRecords(world.Content).All<BlessingData>().First(blessing => blessing.AssetName == "stranger-at-the-gate");
        var staged = AnyBattle(4, launch: launch => launch.blessingToAdds = [[stranger], []]);
        Unit? guest = null;
        // The guest is known by leaving no skeleton behind. The first one found is kept, even
        // after he has left the list of units.
        staged.Until(() => (guest ??= staged.Runner.GetPlayers().FirstOrDefault()?.GetUnits().FirstOrDefault(unit => !unit.canBeSkeleton)) is not null);
        // With 1 life left the next blow fells him. The visible life has to follow by hand, as
        // this change didn't come from a blow.
        guest!.battleLibUnit.currentHp = 1;
        guest.life.Follow(guest.battleLibUnit);
        staged.Until(() => !guest.Exists());
        // No winner yet, so he was taken away in the middle of the battle and not by the clearing
        // at its end.
        Assert.Null(staged.IsWon);
    }

    /// <summary>The fall of the last one is the best moment of a battle.</summary>
    [Fact]
    public void NobodyCheersBeforeTheOthersLieThere()
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        var random = new Random(2);
        var staged = new StagedBattle(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), 2, runner => runner.delayBeforeEndBattle = 1.5f) { Speed = 1 };
        IEnumerable<Unit> Units() => staged.Runner.GetPlayers().SelectMany(side => side.GetUnits());
        // Stops in the first frame in which somebody cheers. If nobody does within the limit, the
        // next check fails.
        for (var frame = 0; frame < 20_000 && !Units().Any(unit => unit.GetSkeleton()?.Motion.Clip?.Name == "cheer"); frame++) staged.Step();
        Assert.Contains(Units(), unit => unit.GetSkeleton()!.Motion.Clip?.Name == "cheer");
        // In that same frame, whoever is dead in the rules must have finished falling in the view.
        Assert.All(Units().Where(unit => unit.IsDead()), unit => Assert.Equal(Unit.State.Dead, unit.CurrentState));
    }

    [Fact]
    public void ARetryWithTheSameTokenIsTheSameBattle()
    {
        var staged = AnyBattle(7).Play();
        var first = EndOf(staged);
        // The random numbers have to start over with the retry, or turns and life would come out
        // differently.
        staged.Retry();
        Assert.Equal(first, EndOf(staged.Play()));
        Assert.Empty(world.Log.Errors);
    }

    /// <summary>What the old battle had begun must not go on in the new one.</summary>
    [Fact]
    public void ARetryWhileAWaveIsBeatenBeginsOneBattle()
    {
        var random = new Random(1);
        var battle = StagedBattle.AnyBattle(random);
        // Three times the waves, so that a beaten wave is followed by another and doesn't end the
        // battle.
        battle.waves = [.. battle.waves, .. battle.waves, .. battle.waves];
        var banner = new FeedbackPlayer(new Timeline { Duration = 300 });
        world.Scenes.Place(new SceneObject("Banner", banner));
        // The long banner and delay stretch the pause after a beaten wave, so the retry falls in
        // the middle of things still waiting to happen.
        var staged = new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 1, runner => (runner.endWaveEnemyFb, runner.resetDelay) = (banner, 60));
        var (hasRetried, starts) = (false, 0);
        staged.Runner.OnBattleStartEvent += () => starts++;
        staged.Runner.OnEndTurnEvent += side =>
        {
            // Retries only once, at the first end of a turn that leaves the side without a living
            // enemy. The flag is set before the retry, so a turn that ends because of it can't
            // start another.
            if (hasRetried || side.GetFirstAliveEnemy() is not null) return;
            hasRetried = true;
            staged.Runner.RetryBattle();
        };
        // No turn may begin while the end of a battle is still noted, in the old battle as in the
        // new.
        staged.Runner.OnNewTurnEvent += _ => Assert.False(staged.Runner.IsEndRegistered());
        staged.Until(() => hasRetried);
        staged.Forget();
        var again = EndOf(staged.Play());
        // The measure is the same battle with the same token in a fresh world, played without a
        // retry.
        Assert.Equal(EndOf(new StagedBattle(StagedBattle.NewWorld(), battle, staged.Launch.playerWaveList, 1).Play()), again);
        // One start for the first try and one for the retry; a third would mean that something old
        // had begun a battle as well.
        Assert.Equal(2, starts);
        Assert.Empty(world.Log.Errors);
    }

    /// <summary>A visual that still flies brings nothing into the new battle.</summary>
    [Fact]
    public void ARetryInTheMiddleOfABlowLeavesNothingOfIt()
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        var random = new Random(3);
        var staged = new StagedBattle(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), 3) { Speed = 1 };
        // The retry has to come while an effect is on its way to its target.
        staged.Until(() => staged.Runner.GetPlayers().SelectMany(side => side.GetUnits()).Any(unit => unit.HasFlyingFx));
        staged.Runner.RetryBattle();
        staged.Until(() => !staged.Runner.IsEndRegistered());
        // Twenty frames give a leftover effect time to land. If it did, the visible life would no
        // longer match the rules.
        for (var frame = 0; frame < 20; frame++) staged.Step();
        Assert.All(staged.Runner.GetPlayers().SelectMany(side => side.GetUnits()), unit => Assert.Equal(unit.battleLibUnit.currentHp, unit.GetVisibleHP()));
        Assert.Empty(world.Log.Errors);
    }

    /// <summary>What works turn by turn is seen as an effect from the start, in the first try as in the next.</summary>
    [Fact]
    public void ABlessingThatMendsIsSeenAgainAfterARetry()
    {
        var tea = GameContent.ReadRecords(world.Content).All<BlessingData>().First(blessing => blessing.skillData?.skillEffectDatas[0].skillEffectData.type == SkillEffectType.Regen);
        var staged = AnyBattle(4, launch: launch => launch.blessingToAdds = [[tea], []]);
        // The first pass sees the fresh battle, the second the one after the retry.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            staged.Until(() => staged.Runner.GetPlayers() is [{ isMyTurn: true }, ..]);
            // This is the list of effects on the visible unit, not the one in the rules.
            Assert.All(staged.Runner.GetPlayers()[0].GetUnits(), unit => Assert.Contains(unit.skillEffectList, effect => effect.skillEffectData.type == SkillEffectType.Regen));
            staged.Play().Retry();
        }
    }

    [Fact]
    public void TheNextOpponentsMeetTheTeamThatStays()
    {
        var staged = AnyBattle(4).Play();
        // A copy of the list, so that the comparison after each battle is with the units of the
        // first one, in the same order.
        var team = staged.Runner.GetPlayers()[0].GetUnits().ToList();
        for (var battle = 0; battle < 3; battle++)
        {
            staged.Next();
            // Each battle must come to a decision, not merely begin.
            Assert.NotNull(staged.Play().IsWon);
            Assert.Equal(team, staged.Runner.GetPlayers()[0].GetUnits());
        }
        Assert.Empty(world.Log.Errors);
    }

    /// <summary>Also when the unit's view never says that its action is over.</summary>
    [Fact]
    public void WhoeverHoldsTheTurnIsNamedAndLetGo()
    {
        var staged = AnyBattle(3);
        Unit? stuck = null;
        for (var frame = 0; frame < 5000 && staged.IsWon is null; frame++)
        {
            staged.Step();
            // Goes on only when the second side is on turn with a unit chosen, and only for the
            // first such unit.
            if (stuck is not null || staged.Runner.GetPlayers() is not [_, { isMyTurn: true } bot] || bot.selectedUnit.OrNull() is not { } acting) continue;
            stuck = acting;
            // Claims that an action has begun which nobody will end, so the turn can go on only if
            // something else lets it go.
            acting.actionIsStart = true;
        }
        // The battle still ends within the limit, with a single error, and that one names the
        // unit.
        Assert.NotNull(staged.IsWon);
        Assert.Contains(stuck!.Object.Name, Assert.Single(world.Log.Errors));
    }

    [Fact]
    public void AUnitThatMayAlwaysActAgainStopsSomeTime()
    {
        var staged = AnyBattle(5);
        var actions = new Dictionary<int, int>();
        for (var frame = 0; frame < 2000 && staged.IsWon is null; frame++)
        {
            staged.Step();
            // Takes each turn once, by its number, so that one turn doesn't add a handler with
            // every frame.
            if (staged.Runner.GetPlayers() is not [var human, _] || human.selectedUnit.OrNull() is not { } unit || actions.ContainsKey(staged.Runner.GetNumberTurn())) continue;
            // As if each action had granted the next one.
            human.OnUnitActionStartEvent += () => unit.battleLibUnit.nbAllowedActionsThisTurn = 2;
            actions[staged.Runner.GetNumberTurn()] = 1;
        }
        Assert.NotNull(staged.IsWon);
        Assert.Empty(world.Log.Errors);
    }

    [Fact]
    public void AnimationsLetTheBattleGoOnOnceAndTogether()
    {
        var times = 0;
        var round = new AnimationRound(() => times++);
        var (first, second) = (round.Add("first"), round.Add("second"));
        first();
        // Reporting twice must count once, or the round would take it for the second animation.
        first();
        Assert.Equal(["second"], round.Names);
        round.Start();
        // Started, but one animation is still missing, so the battle has to wait.
        Assert.Equal(0, times);
        second();
        // The round is already over by the second animation, so finishing it again must not call
        // back once more.
        round.Finish();
        Assert.Equal(1, times);
        // A round without animations lets the battle go on as soon as it starts.
        new AnimationRound(() => times++).Start();
        Assert.Equal(2, times);
    }

    [Fact]
    public void PausesStopTheBattleAndGiveItsSpeedBack()
    {
        var runner = AnyBattle(2).Runner;
        runner.SetBattleTimeScale(2);
        runner.SetTimeScale(0.5f);
        var popup = new SilentPopup();
        runner.SetPauseTime(popup);
        Assert.Equal(0, world.Clock.Scale);
        runner.StopPauseTime();
        // Stopping once too often must do no harm. Both speeds hold again afterwards: 2 times 0.5
        // makes 1.
        runner.StopPauseTime();
        Assert.Equal(1, world.Clock.Scale);
    }

    sealed class SilentPopup : BasePopup;

    /// <summary>Socks call other socks, which don't keep a team alive.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void NobodyOfABeatenTeamIsLeftStanding(int seed)
    {
        var world = StagedBattle.NewWorld(hasPlainLooks: false);
        BattleLib.RandomHelper.SetSeed(seed);
        var data = GameDataManager.Current!;
        // The first five toys with a class trait. The query is lazy, so they are set up only when
        // the team is spread into the launch below.
        var team = data.GetPlayableUnitDataList().Values.Where(static unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).Take(5).Select(static unit =>
        {
            var toy = new PlayableUnitConfig();
            toy.Init(unit, 1, 14, 0, [], 0);
            return toy;
        });
        var staged = new StagedBattle(world, data.GetBattleDataList()[6], [new([.. team])], seed) { Speed = 3 }.Play();
        Assert.True(staged.IsWon);
        // Won by the rules isn't enough: each unit of the beaten side, called socks too, must also
        // be seen as dead.
        Assert.All(staged.Runner.GetPlayers()[1].GetUnits(), static unit => Assert.True(unit.IsVisuallyDead()));
        Assert.Empty(world.Log.Errors);
    }
}
