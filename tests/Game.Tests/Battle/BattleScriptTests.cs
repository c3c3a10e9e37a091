/*
 * Tries the scripts of a battle: their conditions, the actions they start, and how they end. Play
 * runs a staged battle with given scripts to its end, while Begin only sets one up with full looks
 * and normal speed, so that a test can stop at a moment it wants to see. The last tests drive a
 * BattleScriptRunner without a battle, by checking for scripts and updating it by hand. Seeds are
 * fixed, so battle and teams are the same on each run.
 */
namespace TinAndThread.Tests;

public class BattleScriptTests
{
    readonly World world = StagedBattle.NewWorld();

    /// <summary>
    /// A null condition gives an empty list, and such a script may start at once.
    /// </summary>
    static BattleScriptData Script(BattleScriptConditionData? condition, params BattleScriptActionData[] actions) =>
        new() { conditions = condition is null ? [] : [condition], actions = [.. actions] };

    static BattleScriptActionData Do(BattleScriptActionType type) => new() { actionType = type };

    StagedBattle Play(params BattleScriptData[] scripts)
    {
        var random = new Random(4);
        var battle = StagedBattle.AnyBattle(random);
        // The scripts replace those of the drawn battle before it is staged, so no others run.
        battle.battleScripts = [.. scripts];
        return new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 4).Play();
    }

    [Theory]
    [InlineData(BattleScriptActionType.ForceVictory, true)]
    [InlineData(BattleScriptActionType.ForceDefeat, false)]
    public void AScriptCanEndTheBattle(BattleScriptActionType outcome, bool isWon)
    {
        // Turns count from 0, so turn 2 is the third, and the battle must end while the runner
        // still says 2.
        var third = new BattleScriptConditionData { conditionType = BattleScriptConditionType.Turn, turn = 2 };
        var staged = Play(Script(third, Do(outcome)));
        Assert.Equal((isWon, 2), (staged.IsWon!.Value, staged.Runner.GetNumberTurn()));
    }

    [Fact]
    public void ARetryForgetsAForcedEnd()
    {
        var staged = Play(Script(new() { conditionType = BattleScriptConditionType.Turn, turn = 2 }, Do(BattleScriptActionType.ForceVictory)));
        // Had the forced victory outlived the retry, the second battle would end before turn 2.
        staged.Retry();
        staged.Play();
        Assert.Equal(2, staged.Runner.GetNumberTurn());
    }

    /// <summary>A conversation needs a place in the scene, a forced button a HUD, a skill somebody who can use it.</summary>
    [Theory]
    [InlineData(BattleScriptActionType.Dialog)]
    [InlineData(BattleScriptActionType.ForceButton)]
    [InlineData(BattleScriptActionType.ForceAction)]
    [InlineData(BattleScriptActionType.LaunchSkill)]
    [InlineData(BattleScriptActionType.AddUnit)]
    [InlineData(BattleScriptActionType.PlayBackgroundAnimation)]
    public void AnActionThatNobodyCanEndDoesNotHoldTheBattle(BattleScriptActionType type)
    {
        // One action carries the fields for the whole list of types, and they lead nowhere: unit
        // 77, a node named Nowhere, an empty skill and an empty conversation. The battle must
        // still reach a result.
        var action = new BattleScriptActionData { actionType = type, dialogSequence = new(), skill = new(), sourceUnit = 77, nodeName = "Nowhere" };
        Assert.NotNull(Play(Script(null, action)).IsWon);
    }

    /// <summary>Though nobody acts.</summary>
    [Theory, InlineData(SkillFxTarget.target), InlineData(SkillFxTarget.launcher), InlineData(SkillFxTarget.launcher_team), InlineData(SkillFxTarget.target_team)]
    public void AVisualOfAScriptIsSeenWhereItsRecordSays(SkillFxTarget place)
    {
        var staged = Begin(new() { actionType = BattleScriptActionType.PlaySkillFx, targetPlayer = 1, fx = new() { target = place, prefabRef = new("effects/rocket") } });
        SkillPlay? seen = null;
        // The visual lives only for a while, so the battle is stepped until one with targets
        // appears and is caught in seen.
        staged.Until(() => (seen = staged.World.Scenes.All<SkillPlay>().FirstOrDefault(static play => play.Targets.Count > 0)) is not null);
        var side = staged.Runner.GetPlayers()[place is SkillFxTarget.target or SkillFxTarget.target_team ? 1 : 0].GetUnits().ToArray();
        // The launcher is on side 0 and the target on side 1. A single place expects the first
        // unit of that side, a team place the whole side in order: target_team gives all units of
        // player 1, launcher only the first of player 0.
        Assert.Equal((place is SkillFxTarget.target or SkillFxTarget.launcher ? side[..1] : side).Select(static unit => unit.GetSkeleton()), seen!.Targets);
        Assert.All(staged.Runner.GetPlayers().SelectMany(static side => side.GetUnits()), static unit => Assert.True(unit.IsIdle()));
        staged.Play();
        Assert.Empty(staged.World.Log.Errors);
    }

    [Fact]
    public void AToyMakesTheGestureThatItsActionAsksFor()
    {
        var skill = GameContent.ReadRecords(world.Content).All<SkillData>().First(static skill => skill.AssetName == "cork-shot");
        var staged = Begin(new() { actionType = BattleScriptActionType.LaunchSkill, targetPlayer = 1, skill = skill, skillType = BattleLib.SkillType.ActionA, customAnimation = UnitCustomAnimation.CustomAnimation2 });
        // The customised gesture must show while the first own unit prepares its action; the clip
        // name is read in that state because the motion changes afterwards.
        staged.Until(() => staged.Runner.GetPlayers() is [var own, ..] && own.GetUnits().FirstOrDefault() is { CurrentState: Unit.State.PrepareAction } toy && toy.GetSkeleton()!.Motion.Clip?.Name == "cheer");
        staged.Play();
        Assert.Empty(staged.World.Log.Errors);
    }

    /// <summary>
    /// Ignores the call without arguments that would switch to automatic play, so this player goes
    /// on waiting for a choice.
    /// </summary>
    sealed class WaitingPlayer : HumanController
    {
        public override void SetAutoBattle() { }
    }

    [Fact]
    public void WhoFindsNobodyLeftAfterAScriptNeedNotChoose()
    {
        var random = new Random(4);
        var battle = StagedBattle.AnyBattle(random);
        // A single foe with one hit point is left in a single wave, so the shot of the script can
        // end the battle before the player has chosen anything.
        battle.waves = [new() { enemies = [battle.waves[0].enemies[0]] }];
        battle.waves[0].enemies[0]!.hp = 1;
        var skill = GameContent.ReadRecords(world.Content).All<SkillData>().First(static skill => skill.AssetName == "cork-shot");
        battle.battleScripts = [Script(new() { conditionType = BattleScriptConditionType.Unit }, new BattleScriptActionData { actionType = BattleScriptActionType.LaunchSkill, targetPlayer = 1, skill = skill, skillType = BattleLib.SkillType.ActionA })];
        // Since the player never chooses by himself, a battle that still waited for him would not
        // be won within the limit given to Play.
        Assert.True(new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 4, static runner => runner.humanControllerTemplate = static () => new WaitingPlayer()).Play(1000).IsWon);
    }

    [Fact]
    public void TheCutInOfSomebodyWhoLiesThereEnds()
    {
        var (world, random) = (StagedBattle.NewWorld(hasPlainLooks: false), new Random(4));
        var battle = StagedBattle.AnyBattle(random);
        // The first foe starts with no health, yet the script names his side as the source of the
        // ultimate.
        battle.waves[0].enemies[0]!.startingHpPercentage = 0;
        var skill = GameContent.ReadRecords(world.Content).All<SkillData>().First(static skill => skill.AssetName == "cork-shot");
        battle.battleScripts = [Script(null, new BattleScriptActionData { actionType = BattleScriptActionType.LaunchSkill, sourcePlayer = 1, skill = skill, skillType = BattleLib.SkillType.Ultimate })];
        var staged = new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 4) { Speed = 1 };
        // The cut-in must be seen to start before its end is awaited; otherwise the second wait
        // would be met at once, before anything had played.
        staged.Until(() => staged.Runner.GetUltimateSkillCinematicController()!.IsPlaying);
        staged.Until(() => !staged.Runner.GetUltimateSkillCinematicController()!.IsPlaying);
        Assert.Empty(world.Log.Errors);
    }

    /// <summary>
    /// Builds its own world with full looks, hiding the shared one, because motions and visuals are
    /// what its callers observe. Nothing has been played when it returns; the caller steps with
    /// Until and finishes with Play.
    /// </summary>
    static StagedBattle Begin(BattleScriptActionData action)
    {
        var (world, random) = (StagedBattle.NewWorld(hasPlainLooks: false), new Random(4));
        var battle = StagedBattle.AnyBattle(random);
        battle.battleScripts = [Script(null, action)];
        return new StagedBattle(world, battle, StagedBattle.AnyTeams(random), 4) { Speed = 1 };
    }

    [Fact]
    public void ScriptsPlayOneAfterTheOtherAndOnce()
    {
        var runner = new BattleScriptRunner(null);
        var wait = new BattleScriptActionData { actionType = BattleScriptActionType.Delay, delayTime = 1 };
        // The flag is given by name here and read back by enum value in Flags, so the strings must
        // match the names of the enum.
        BattleScriptActionData Count(string flag) => new() { actionType = BattleScriptActionType.SetFlag, flagName = flag, flagValue = 1 };
        runner.AddScript(BattleScriptFactory.CreateBattleScript(Script(null, Count("StartBattle"), wait)));
        runner.AddScript(BattleScriptFactory.CreateBattleScript(Script(null, Count("Wave"))));
        int[] Flags() => [runner.GetFlagValue(BattleScriptRunner.Flag.StartBattle), runner.GetFlagValue(BattleScriptRunner.Flag.Wave)];

        // The first check starts one script, which sets its flag and then waits for a second. The
        // next check finds it running and starts nothing, so Wave is still 0.
        Assert.True(runner.CheckForScriptToStart());
        Assert.False(runner.CheckForScriptToStart());
        Assert.Equal([1, 0], Flags());
        // Two halves make up the delay of 1. The second update ends the first script and also lets
        // the next one start, with no further check: the flags go from [1, 0] to [1, 1].
        runner.Update(0.5f);
        runner.Update(0.5f);
        Assert.Equal([1, 1], Flags());
        runner.Update(1);
        // Both scripts are spent: nothing runs, and a new check must not start either of them
        // again.
        Assert.False(runner.IsScriptRunning() || runner.CheckForScriptToStart());
    }

    /// <summary>A door that swings for a while, and another try in which it is shut.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SomethingInTheSceneMovesOnceOrOverAndOverUntilARetry(bool loops)
    {
        // The figure sits below the named node, not on it, so the action has to look among the
        // children of Door. Its waiting motion differs from the one played, which makes the return
        // to it visible.
        Figure door = new(FigureLibrary.Current.LookIds.First()) { Waiting = "wait-dizzy" };
        world.Scenes.Place(new SceneObject("Door") { new SceneObject("Wing", door) });
        var runner = new BattleScriptRunner(null);
        runner.AddScript(BattleScriptFactory.CreateBattleScript(Script(null, new BattleScriptActionData
        {
            actionType = BattleScriptActionType.PlayBackgroundAnimation, nodeName = "Door", animationName = "wait-ready", animationLoop = loops,
        })));
        runner.CheckForScriptToStart();
        // A loop replaces the waiting motion and plays nothing once; a single run leaves the
        // waiting motion empty and plays the clip. Restart must undo both.
        Assert.Equal((loops ? "wait-ready" : "", !loops), (door.Waiting, door.Motion.IsPlaying));
        runner.Restart();
        Assert.Equal(("wait-dizzy", false), (door.Waiting, door.Motion.IsPlaying));
    }

    [Fact]
    public void WhatIsUnknownIsReportedAndLeftOut()
    {
        var script = BattleScriptFactory.CreateBattleScript(Script(new() { conditionType = BattleScriptConditionType.CanChooseAutoUltimate },
            Do(BattleScriptActionType.SwapUnit), new() { actionType = BattleScriptActionType.SetFlag, flagName = "Nothing" }));
        // A condition that is not understood does not hold the script back. That condition, the
        // action and the flag name make the three errors.
        Assert.True(script.IsConditionMet());
        Assert.Equal(3, world.Log.Errors.Count());
    }
}
