/*
 * Plays a whole battle without a screen while random input disturbs it, then checks that nothing
 * was logged as an error and that the recording plays back to the same launch. One seed draws the
 * battle, the team and the input, so a seed that fails can be run again by itself. Fidget disturbs
 * the first part of the fight; a calmer loop then brings it to its result.
 */
using System.Collections.Concurrent;
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>Somebody who can't sit still: he pauses, begins anew, looks things up, changes his mind about auto battle and taps everybody, whoever's turn it is.</summary>
public class FidgetingTests
{
    const int Fidgets = 150, LongestFight = 40_000;

    static BattleRunner Runner => BattleRunner.instance!;
    static NavigationLayerData? Popup => MenuManager.GetInstance()?.ActivePopup?.Data;

    /// <summary>The battle ends all the same, and its film tells what has happened.</summary>
    [Theory, InlineData(2), InlineData(13)]
    public void NothingConfusesABattle(int seed)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        GameServices.StartAtHome();
        host.AwaitScreen();
        BattleLib.RandomHelper.SetSeed(seed);
        var random = new Random(seed);
        var battle = StagedBattle.AnyBattle(random);
        (battle.mode, battle.loots) = (BattleModeEnum.NORMAL, GameDataManager.Current!.GetBattleDataList()[1].loots);
        // Weaker foes keep the fight short: one with 100 hp and 40 attack enters with 50 and 10.
        // OfType also passes over the empty places of a wave, which are null.
        foreach (var foe in battle.waves.SelectMany(static wave => wave.enemies).OfType<BattleData.Enemy>()) (foe.hp, foe.attack) = (foe.hp / 2, foe.attack / 4);
        var launch = new BattleLaunchConfig(battle, [StagedBattle.AnyTeams(random)[0]], seed, static () => true, static answer => answer(null));
        SceneFieldManager.GetInstance()!.StartBattle(launch);
        host.Until(static () => BattleRunner.instance?.GetHumanController()?.isMyTurn == true, "the first turn");

        for (var i = 0; i < Fidgets && Popup is not BattleResultScreen.NavigationData; i++) Fidget(host, random);
        // Frames are counted in steps of 30, so there are at most 1,334 rounds.
        for (var frame = 0; frame < LongestFight && Popup is not BattleResultScreen.NavigationData; frame += 30)
        {
            host.Run(30);
            // The question about a revival does not close on Back, so it is answered; other popups
            // are sent away, and auto battle does the rest.
            if (Popup?.screenType == ScreenType.BATTLE_REVIVE_POPUP) host.Tap("GIVE_UP");
            else if (Popup is not null and not BattleResultScreen.NavigationData) host.Press(Key.Back);
            else if (Runner.GetHumanController()?.IsAutoBattleRunning() == false && host.CanTap("AUTO")) host.Tap("AUTO");
        }
        Assert.Empty(host.World.Log.Errors);
        // The type check also catches a fight that ran out of frames without a result.
        if (Assert.IsType<BattleResultScreen.NavigationData>(Popup).result != BattleResultScreen.NavigationData.Result.FORFEIT) RecordedBattle.PlayBack(Runner.Recorder!.Record.ToProto(), launch);
    }

    /// <summary>
    /// Without buffering a worker takes one seed at a time, so no seed waits behind a long battle
    /// while another worker is idle.
    /// </summary>
    [Fact, Trait("Category", "Slow")]
    public void NorForty() => Parallel.ForEach(Partitioner.Create(Enumerable.Range(1, 40), EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = 4 }, NothingConfusesABattle);

    static void Fidget(HeadlessHost host, Random random)
    {
        // Three waits in four last up to 0.3 seconds, the fourth up to 3, so input comes both in
        // haste and after a rest.
        host.RunSeconds(random.NextSingle() * (random.Next(4) == 0 ? 3 : 0.3f));
        // The battle may have ended during the wait.
        if (Popup is BattleResultScreen.NavigationData) return;
        var units = Runner.GetPlayers().SelectMany(static side => side.GetUnits()).ToArray();
        if (random.Next(2) == 0 && Popup is null && units.Length > 0)
            host.Tap(Runner.GetHumanController()!.GetPlayerCamera()!.GetCamera().ToScreen(random.GetItems(units, 1)[0].Transform.WorldPosition - new Vector2(0, 60)));
        else if (random.Next(10) == 0) host.Press(Key.Back);
        else if (host.FindControl(random) is { } control && control.Object.GetInChildren<Label>()?.Key != "GIVE_UP")
        {
            // Only controls not labelled GIVE_UP get here, so a random tap doesn't choose that way
            // out.
            var place = ScreenReader.Middle(control);
            host.World.Input.Press(Input.Mouse, place);
            // One press in eight is held for 1.3 seconds, to try long presses too.
            if (random.Next(8) == 0) host.RunSeconds(1.3f);
            host.World.Input.Release(Input.Mouse, place);
            host.Run(3);
        }
    }
}
