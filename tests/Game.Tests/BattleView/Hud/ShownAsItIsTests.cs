/*
 * Plays seeded battles through the screens of a headless host and, when the player is asked for a
 * move, compares what units, bars and buttons show with what the battle rules hold. The seed sets
 * the battle, the teams, the blessings and the moves, so a failing number can be played again.
 * Start opens a battle, IsAskedAgain waits for the next question, Differences lists the
 * mismatches, and Choose makes a random move by button and tap. Runner, Side and Hud read the
 * running singletons, so they can be used only while a battle is on.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>Any battle by hand: whenever the player is asked for his choice, he sees what the rules know.</summary>
public sealed class ShownAsItIsTests : IDisposable
{
    const int MostChoices = 40;
    const float LongestGesture = 6;

    readonly HeadlessHost host = new(GameWorld.Create());

    public ShownAsItIsTests()
    {
        GameServices.StartAtHome();
        host.AwaitScreen();
    }

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static BattleRunner Runner => BattleRunner.instance!;
    static HumanManualController Side => (HumanManualController)Runner.GetHumanController()!;
    static Hud Hud => (Hud)Side.GetHud()!;
    static IEnumerable<Unit> Everybody => Runner.GetPlayers().SelectMany(static side => side.GetUnits());
    static IEnumerable<HudPlayerActionbutton> Buttons => Hud.actionButton.Append(Hud.ultimateButton);

    /// <summary>
    /// An error in the log fails a test even if its own assertions have passed.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    /// <summary>BATTLES=300 fights so many, and BATTLES=17-17 the one that a failure has named.</summary>
    [Fact]
    public void WhoeverIsAskedSeesHowThingsStand()
    {
        foreach (var seed in Seeds.AskedBy("BATTLES"))
        {
            Start(seed);
            var random = new Random(seed);
            // The question is part of the loop condition, so a battle that ends before its
            // fortieth choice leaves the loop without a failure.
            for (var choice = 0; choice < MostChoices && IsAskedAgain(); choice++)
            {
                // The array holds one reading of the screen, as the iterator would look again at
                // each use. If something differs, up to twelve half seconds are granted, and the
                // wait ends as soon as nothing does.
                var differences = Differences().ToArray();
                // The last gestures may still go on.
                for (var waited = 0f; differences.Length > 0 && waited < LongestGesture; waited += 0.5f)
                {
                    host.RunSeconds(0.5f);
                    differences = [.. Differences()];
                }
                Assert.True(differences.Length == 0, $"Battle {seed}, choice {choice}:\n{string.Join('\n', differences)}");
                Choose(random);
            }
        }
    }

    /// <summary>He lies there until the next toy has done its turn, but his place is free at once.</summary>
    [Fact]
    public void WhatAHelperHasSentEndsWhenHeFalls()
    {
        Start(1);
        Assert.True(IsAskedAgain());
        var (toy, helper) = (Runner.GetPlayers()[0].GetUnits().First(), Runner.GetPlayers()[1].GetUnits().First());
        HudActionTests.Attach(toy, 2, helper);
        var icons = Hud.GetBar(toy)!.skillIconList!;
        icons.Init(toy);
        host.Run(2);
        var known = icons.SkillIcons.Count;
        helper.SetBeSkeleton(false);
        // The place in the rules is emptied by hand before the view is shown the blow, and no step
        // runs in between.
        helper.battleLibUnit.unitSlot!.unit = null;
        helper.AddDamage(new(SkillEffectType.Damage, 1e6f, UnitDamageInfo.DamageStrength.SMALL, false, 0, true, null, null) { hpChange = -1e6f });
        host.RunSeconds(LongestGesture);
        // After six seconds the helper still exists, yet one icon has left the toy's bar: the
        // effect goes with the fall, not with the body.
        Assert.Equal((true, known - 1), (helper.Exists(), icons.SkillIcons.Count));
    }

    void Start(int seed)
    {
        RandomHelper.SetSeed(seed);
        var random = new Random(seed);
        Scenes.StartBattle(new BattleLaunchConfig(StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), seed, static () => true, static answer => answer(null)) { blessingToAdds = StagedBattle.AnyBlessings(random) });
        // Waits for the end of the fade as well as for the HUD, since callers read the bars and
        // tap the field right after this.
        host.Until(static () => BattleRunner.instance.OrNull()?.GetHumanController()?.GetHud() is not null && Scenes.fading.IsInStandBy(), "the battle", 3000);
    }

    /// <returns>Not when the battle is over.</returns>
    bool IsAskedAgain()
    {
        host.Until(static () => Side.IsWaitingForPlayer || Runner.IsEndRegistered(), "a choice", 9000);
        return !Runner.IsEndRegistered();
    }

    void Choose(Random random)
    {
        var acting = Side.selectedUnit!;
        // GetItems throws on an empty array, so a question to which no button offers a skill with
        // a valid target fails here.
        var type = random.GetItems([.. Buttons.Where(static button => button.CanBeChosen).Select(static button => button.GetSkillType()).Where(acting.SkillHasValidTarget)], 1)[0];
        Side.SelectButton(type);
        var targets = Everybody.Where(unit => ManualTargets.Accepts(acting, type, acting.battleLibUnit.GetSkillFromType(type)!, unit.slotSelecter!, Side)).ToArray();
        host.Tap(Side.GetPlayerCamera()!.GetCamera().ToScreen(random.GetItems(targets, 1)[0].Transform.WorldPosition - new Vector2(0, 60)));
    }

    static IEnumerable<string> Differences() => Everybody.SelectMany(DifferencesOf).Concat(Buttons.SelectMany(DifferencesOf));

    static IEnumerable<string> DifferencesOf(Unit unit)
    {
        var (rules, bar) = (unit.battleLibUnit, Hud.GetBar(unit)!);
        var name = $"{unit.Object.Name} ({unit.GetUnitConfig()!.GetUnitData()!.AssetName})";
        if (rules.IsDead() != (unit.CurrentState == Unit.State.Dead)) yield return $"{name} is {unit.CurrentState}, dead: {rules.IsDead()}";
        // For a unit that is dead by the rules, only the state is compared; life, shield, gauge
        // and icons are left out.
        if (rules.IsDead()) yield break;
        // Both numbers are cut to whole ones: 70.2 and 70.9 agree, 69.9 and 70.1 do not.
        if ((int)unit.GetVisibleHP() != (int)rules.currentHp) yield return $"{name} shows {unit.GetVisibleHP()} of life, has {rules.currentHp}";
        var shield = rules.GetSkillEffects().Where(static effect => effect.skillEffectData.type == SkillEffectType.Shield).Sum(static effect => effect.finalValue);
        if (MathF.Abs(unit.GetShield() - shield) >= 1) yield return $"{name} shows {unit.GetShield()} of shield, has {shield}";
        // Fill is a share of the gauge and is scaled up before comparing: 0.5 of a gauge of 100
        // stands for an energy of 50.
        if (unit.HasUltimate() && MathF.Abs(bar.GetUltimateSkillBar()!.progressMaskSoft.Fill * rules.ultimateSkillGaugeSize - rules.ultimateSkillEnergy) >= 0.01f)
            yield return $"{name} has a gauge at {bar.GetUltimateSkillBar()!.progressMaskSoft.Fill:P0}, and {rules.ultimateSkillEnergy} of {rules.ultimateSkillGaugeSize}";
        // Each icon strikes its pair of effect and turns from this set. A second icon for the same
        // pair finds nothing to strike and is reported, and what remains at the end is not shown.
        // An icon with 3 turns for an effect with 2 therefore yields two lines.
        var effects = rules.attachedSkillEffects.Where(static effect => !effect.IsResting && HudSkillIconConfig.IconOf(effect) is not null).Select(static effect => (effect, turns: effect.remainingTurn)).ToHashSet();
        foreach (var icon in bar.skillIconList!.SkillIcons)
            if (!effects.Remove((icon.skillEffect, icon.duration))) yield return $"{name} shows {icon.skillEffect.skillEffectData.type} for {icon.duration}, which is no more so";
        foreach (var (effect, turns) in effects) yield return $"{name} has {effect.skillEffectData.type} for {turns}, not shown";
    }

    static IEnumerable<string> DifferencesOf(HudPlayerActionbutton button)
    {
        var (acting, type) = (Side.selectedUnit!, button.GetSkillType());
        // A button that can be chosen needs a ready skill. One that cannot is wrong only if the
        // skill is ready and has a valid target, so a ready skill without a target passes either
        // way.
        var isReady = acting.battleLibUnit.CanUseSkill(type) && (type != SkillType.Ultimate || acting.IsUltimateSkillReady());
        // Whether a foe can be reached is seen on the field.
        if (button.CanBeChosen ? !isReady : isReady && acting.SkillHasValidTarget(type)) yield return $"{type} of {acting.Object.Name} can be chosen: {button.CanBeChosen}";
    }
}
