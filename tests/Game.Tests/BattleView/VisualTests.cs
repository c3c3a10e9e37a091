/*
 * Checks that what is seen in a battle follows its rules: visuals of lasting effects, skill looks,
 * projectile chains, cut-ins and changed unit looks. Most tests add units to a ViewField, build
 * effects through Record and Effect, hand them to a unit and step frames before looking at the
 * scene. Shown counts the effect visuals that are visible at that moment. Frame counts matter,
 * since visuals appear and disappear over several frames.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using BattleLib;
using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

public class VisualTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the units or effects of
    /// another.
    /// </summary>
    readonly ViewField field = new();

    /// <summary>
    /// Complete has to run before Effect gets the record, because Effect preloads the visuals held
    /// in skillFx.
    /// </summary>
    static SkillEffectData Record(SkillEffectType type)
    {
        var record = new SkillEffectData { type = type, duration = 3, category = SkillEffectCategory.Debuff };
        RecordVisuals.Complete(record);
        return record;
    }

    /// <summary>
    /// Steps the world until the visuals are preloaded, so frames may pass here. The rules effect
    /// gets its clientRef before it is built, which leads from the rules back to the record and its
    /// visuals. Both units must already have their slots.
    /// </summary>
    SkillEffectResult Effect(SkillEffectData record, Unit sender, Unit target)
    {
        record.skillFx.PreloadFx();
        field.Until(record.skillFx.isFXPreloaded);
        var rules = record.GenerateBattleLibSkillEffect();
        rules.clientRef = record;
        return new(SkillEffectBuilder.Build(rules, sender.slotSelecter!.unitSlot!, target.slotSelecter!.unitSlot!, null)!);
    }

    /// <summary>
    /// A visual in another state, such as Hidden or Disappear, still exists in the scene but is not
    /// counted, nor is one without an animator.
    /// </summary>
    int Shown => this.field.World.Scenes.All<SkillEffectFx>().Count(visual => visual.animator?.State?.Name is "Appear" or "Stay");

    [Fact]
    public void ALastingEffectIsSeenOnceAndGoesWithIt()
    {
        var (sender, target) = (field.Add(0), field.Add(1));
        var burn = Effect(Record(SkillEffectType.Burn), sender, target);
        target.AddEffect(burn, null);
        field.Step(40);
        Assert.Equal(1, Shown);
        // The very same result is added a second time and must not bring a second visual.
        target.AddEffect(burn, null);
        field.Step(40);
        Assert.Equal(1, Shown);
        target.RemoveEffects([burn.source]);
        field.Step(40);
        // Stricter than Shown being 0: the visual itself must have left the scene, not merely be
        // hidden.
        Assert.Empty(field.World.Scenes.All<SkillEffectFx>());
    }

    /// <summary>Some are seen on whoever has sent them.</summary>
    [Theory, InlineData(SkillEffectFxTarget.target), InlineData(SkillEffectFxTarget.launcher)]
    public void WhatOutlastsAFallIsSeenOnlyOnWhoStands(SkillEffectFxTarget place)
    {
        var record = Record(SkillEffectType.Freeze);
        record.flags = SkillEffectFlags.KeepAfterDeath;
        record.skillFx.fxList[0].target = place;
        var (sender, target) = (field.Add(0), field.Add(1));
        target.AddEffect(Effect(record, sender, target), null);
        field.Step(40);
        Assert.Equal(1, Shown);
        // The one who falls is the one on whom the visual is seen, which for launcher is the
        // sender, although the effect stays in the list of the target.
        var bearer = place == SkillEffectFxTarget.target ? target : sender;
        bearer.AddDamage(new(SkillEffectType.Damage, 100, 0, false, 0, true, null, null) { hpChange = -100 });
        field.Until(() => bearer.CurrentState == Unit.State.Dead);
        // The damage equals the full 100 hit points. The visual goes, but KeepAfterDeath leaves
        // the effect in the list, so healing can bring the visual back without adding the effect
        // again.
        Assert.Equal((0, 1), (Shown, target.skillEffectList.Count));
        bearer.AddHeal(new(SkillEffectType.Heal, 40, 0, false, 0, true, null, null) { hpChange = 40 });
        field.Step(40);
        Assert.Equal(1, Shown);
    }

    /// <summary>Some effects are seen only while their bearer has the turn, which may be taken from it and given back; others when they turn something away.</summary>
    [Theory]
    [InlineData(SkillEffectFx.SkillEffectMode.DuringTurn)]
    [InlineData(SkillEffectFx.SkillEffectMode.OnImmuneDamage)]
    public void AVisualComesWhenItsMomentDoes(SkillEffectFx.SkillEffectMode mode)
    {
        // A small visual made for this test, with the mode under test. Disappear leads back to
        // Hidden, so the same object can come and go repeatedly. The Appear clip lasts 0.2
        // seconds, or 12 frames, and the waits below are chosen around that.
        field.World.Assets.Add(new Template("moment", () =>
        {
            var animator = new Animator(
                new AnimatorState("Hidden") { Transitions = [new("Appear", "Appear")] },
                new AnimatorState("Appear", new Clip("appear", 0.2f)) { Transitions = [new("Disappear", "Disappear"), new("Stay", AfterClip: true)] },
                new AnimatorState("Stay") { Transitions = [new("Disappear", "Disappear")] },
                new AnimatorState("Disappear") { Transitions = [new("Hidden")] });
            return new SceneObject("Moment", new SkillEffectFx { animator = animator, skillEffectMode = mode }, animator);
        }));
        var record = Record(SkillEffectType.Burn);
        record.skillFx.fxList = [new() { target = SkillEffectFxTarget.target, prefabRef = new("moment") }];
        var (sender, target) = (field.Add(0), field.Add(1));
        var effect = Effect(record, sender, target);
        target.AddEffect(effect, null);
        // Adding the effect is not enough in either mode; its moment has to come first.
        Assert.Equal(0, ShownAfter(() => { }));
        if (mode == SkillEffectFx.SkillEffectMode.OnImmuneDamage)
        {
            var shield = Effect(Record(SkillEffectType.EffectTypeResistanceModifier), sender, target).source;
            // Two rounds show that the visual can come again after it has gone.
            for (var turnedAway = 0; turnedAway < 2; turnedAway++)
            {
                field.World.Scenes.All<SkillEffectFx>().Single().OnSkillFailureEffect(shield, true);
                // Six frames are 0.1 seconds, so the visual is caught halfway through Appear.
                // After 40 more it must have gone by itself.
                field.Step(6);
                Assert.Equal(1, Shown);
                Assert.Equal(0, ShownAfter(() => { }));
            }
        }
        else
        {
            target.UnitTurnSkip();
            // The actions run in order while the results are compared: a start shows the visual, a
            // skip hides it, a second skip changes nothing and another start shows it again. The
            // skip before them comes without any start.
            Assert.Equal([1, 0, 0, 1], new[] { target.UnitTurnStart, target.UnitTurnSkip, target.UnitTurnSkip, target.UnitTurnStart }.Select(ShownAfter));
        }

        // Forty frames, about 0.67 seconds, outlast the 0.2 second clip, so what is counted is the
        // settled state.
        int ShownAfter(Action happens)
        {
            happens();
            field.Step(40);
            return Shown;
        }
    }

    /// <summary>A skill may change its name; its look would be forgotten without a word.</summary>
    [Fact]
    public void LooksBelongToSkillsThatExist()
    {
        var skills = Content.Current.Files("data/skills", "*.json").SelectMany(file => JObject.Parse(Content.Current.Text(file)).Properties()).ToList();
        // Looks are kept per skill without its level, so the trailing number is cut off:
        // "pop-and-drop-1" becomes "pop-and-drop".
        var levels = skills.Select(skill => Regex.Replace(skill.Name, "-\\d+$", "")).ToHashSet();
        var looks = JObject.Parse(Content.Current.Text("art/effects/skills.json")).Properties().ToList();
        Assert.Empty(looks.Select(look => look.Name).Except(levels));
        // Looks named by the skills themselves are parsed too. A skill without a "visual" yields
        // null, which OfType drops.
        Assert.All(looks.Select(look => look.Value).Concat(skills.Select(skill => skill.Value["visual"]).OfType<JToken>()), look => SkillLook.Parse((string)look!));
    }

    /// <summary>Whom chance spares is struck all the same.</summary>
    [Theory, InlineData(0, false), InlineData(100, true)]
    public void StarsAndIceAreSeenOnlyOnWhomTheyHaveCaught(int chance, bool isCaught)
    {
        var skill = GameContent.ReadRecords(field.World.Content).All<SkillData>().First(static skill => skill.AssetName == "pop-and-drop-1");
        // The chance must be set before the actor is added, since Add creates the rules skill from
        // this data. Single demands that exactly one effect of the skill lasts.
        skill.skillEffectDatas.Single(static effect => effect.skillEffectData.duration > 0).hitChance = chance;
        var (actor, victim) = (field.Add(0, "tin-soldier", skill), field.Add(1));
        // No runner hands out turns here, so the actor is granted its action by hand.
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, victim.slotSelecter!);
        SkillPlay? blow = null;
        // The condition also stores the play it finds, so blow is set once Until returns. Waiting
        // for a target avoids reading Spared too early.
        field.Until(() => (blow = field.World.Scenes.All<SkillPlay>().FirstOrDefault(static play => play.Targets.Count > 0)) is not null);
        Assert.Equal(!isCaught, blow!.Spared.Contains(victim.GetSkeleton()!));
    }

    [Fact]
    public void AHitInThreeStrokesAddsUp()
    {
        // A hundred split into three equal strokes gives 33, 33 and 34, so the last one carries
        // the remainder and the sum stays exact. Expecting a weight of 3 twice still means 3 in
        // total, not 6.
        var track = new ActionValueTrack();
        track.IncreaseTotalValue(100, 0, false);
        track.ExpectWeight(3);
        track.ExpectWeight(3);
        Assert.Equal([33, 33, 34], new[] { track.ApplyWeight(1), track.ApplyWeight(1), track.ApplyWeight(1) });
    }

    [Fact]
    public void AChainTellsEverybodyOnceEvenWhenItIsCutShort()
    {
        var source = field.Add(0);
        Unit[] hurt = [field.Add(1), field.Add(1), field.Add(1)];
        var result = new SkillResult { unitEffects = [.. hurt.Select(unit => new UnitEffect(unit.slotSelecter!.unitSlot!) { skillEffectResults = [new(Effect(Record(SkillEffectType.Burn), source, unit).source) { targetHPChange = -5 }] })] };
        var chain = new SkillFxProjectileMultiTarget { timeToTarget = 0.2f, timeToReturn = 0.1f };
        source.Object.Add(new SceneObject("Chain", chain));
        chain.Init(source, hurt[0].slotSelecter, result);
        // Three hops of 0.2 seconds and a return of 0.1 make 0.7.
        Assert.Equal(0.7f, chain.lifeTime, 0.001f);
        // Fourteen frames are about 0.23 seconds, just past the first hop, so the chain is on its
        // way to the second unit.
        field.Step(14);
        Assert.Equal(hurt[1], chain.GetTargetUnit());
        // Destroyed in mid-flight, the chain must drop its target and no longer count as flying
        // for its source.
        chain.Object.DestroyNow();
        Assert.Null(chain.GetTargetUnit());
        Assert.False(source.HasFlyingFx);
    }

    /// <summary>
    /// Angles are in degrees from the positive x axis towards positive y and do not turn negative:
    /// (0, -5) gives 270, not -90. A vector without length gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 90)]
    [InlineData(-5, 0, 180)]
    [InlineData(0, -5, 270)]
    [InlineData(0, 0, 0)]
    public void RaysPointAtTheirTarget(float x, float y, float angle) => Assert.Equal(angle, SkillFxRay.VectorAngle(x, y), 0.01f);

    /// <summary>Without a runner the time of the battle does not pass, as in a pause.</summary>
    [Fact]
    public void ACutInThatIsStoppedLeavesNothingBehind()
    {
        var (launcher, target) = (field.Add(0), field.Add(1));
        // Taken before the cut-in starts, since the shift below changes Z and the stop has to
        // restore both positions exactly.
        var depths = (launcher.Position, target.Position);
        var cutIn = UltimateCutIn.Make();
        field.World.Scenes.Place(cutIn.Object);
        cutIn.StartAnimation(launcher.slotSelecter!, target.slotSelecter, null);
        cutIn.ShiftUnitPositionIfNeeded(target.slotSelecter);
        Assert.Equal(depths.Item2.Z + UltimateSkillCinematicController.Z_SHIFT, target.Position.Z);
        // Half a second of world time passes, yet the image stays at opacity 0 because the cut-in
        // goes by battle time.
        field.Step(30);
        Assert.Equal(0, cutIn.image!.Opacity);
        cutIn.ForceStop();
        Assert.Equal((depths, false), ((launcher.Position, target.Position), cutIn.IsPlaying));
    }

    [Fact]
    public void AnotherLookTakesThePlaceOfTheOwnOneAndGivesItBack()
    {
        var unit = field.Add(0);
        var own = unit.GetVisualConfig()!;
        var burn = unit.GetFxAttachNodes(FxLayerEnum.TopFront);
        var changer = new UnitVisualChanger { unitVisual = new("moth") };
        unit.Object.Add(changer);
        field.Until(() => unit.GetVisualConfig() != own);
        // The own look is switched off while the attach node fetched from it earlier stays live,
        // so effects hung there do not vanish with it.
        Assert.Equal((false, true), (own.Object.IsActive, burn.Object.IsLive));
        // No frame is stepped after this: the own look must be back at once, with the attach node
        // at zero again.
        changer.IsEnabled = false;
        Assert.Equal((own, true), (unit.GetVisualConfig(), own.Object.IsActive));
        Assert.Equal(Vector2.Zero, burn.Position);
    }

    /// <summary>Flames that were lit before the spell, and those that come while it lasts.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void FlamesAreAsLargeAsWhoeverIsSeenInThem(bool isLitLater)
    {
        var (sender, target) = (field.Add(0), field.Add(1, "baron-bookbite"));
        var lord = target.GetSkeleton()!.Look.Fit;
        // The test needs a look whose fit is not one, or a flame that was never scaled would pass
        // as well.
        Assert.NotEqual(Vector2.One, lord);
        var burn = Effect(Record(SkillEffectType.Burn), sender, target);
        if (!isLitLater) target.AddEffect(burn, null);
        var changer = new UnitVisualChanger { unitVisual = new("moth") };
        target.Object.Add(changer);
        field.Until(() => target.GetSkeleton()!.Look.Id == "moth");
        if (isLitLater) target.AddEffect(burn, null);
        // A burn added only now must have the right size immediately, as no frame is stepped in
        // between.
        Assert.Equal(target.GetSkeleton()!.Look.Fit, Flames());
        changer.IsEnabled = false;
        Assert.Equal(lord, Flames());

        // The scale sits two parents above the flame sprite. Abs removes the sign, so a mirrored
        // holder compares equal to the fit.
        Vector2 Flames()
        {
            var holder = field.World.Scenes.All<Sprite>().First(static sprite => sprite.Object.Name == "state-burn").Object.Parent!.Parent!;
            return Vector2.Abs(holder.Transform.Scale);
        }
    }

    [Fact]
    public void WhoIsUnderASpellFallsAsItselfAndComesBackChanged()
    {
        var unit = field.Add(0);
        var own = unit.GetVisualConfig()!;
        // The changer stays enabled throughout. Death alone brings the own look back, and after
        // the healing the moth must return without a new changer.
        unit.Object.Add(new UnitVisualChanger { unitVisual = new("moth") });
        field.Until(() => unit.GetVisualConfig() != own);
        unit.AddDamage(new(SkillEffectType.Damage, 100, 0, false, 0, true, null, null) { hpChange = -100 });
        field.Until(() => unit.CurrentState == Unit.State.Dead);
        Assert.Equal(own, unit.GetVisualConfig());
        unit.AddHeal(new(SkillEffectType.Heal, 40, 0, false, 0, true, null, null) { hpChange = 40 });
        field.Until(unit.IsIdle);
        field.Step(5);
        Assert.Equal("moth", unit.GetVisualConfig()!.skeleton!.Look.Id);
    }

    /// <summary>Of two spells the one that is left goes on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AfterOneOfTwoChangesTheOtherIsSeen(int ended)
    {
        var unit = field.Add(0);
        var own = unit.GetVisualConfig()!;
        // The second look has the same name as the unit's own, so the wait below compares visual
        // configs instead of look names.
        var changers = new[] { "moth", "nut-knight" }.Select(static look => new UnitVisualChanger { unitVisual = new(look) }).ToArray();
        UnitVisualConfig? last = own;
        foreach (var changer in changers)
        {
            unit.Object.Add(changer);
            // Each change must be seen before the next is added, which fixes their order: the moth
            // first, the other over it.
            field.Until(() => unit.GetVisualConfig() != last);
            last = unit.GetVisualConfig();
        }
        // With 0 the earlier change ends and the later one stays; with 1 the later ends and the
        // moth must come forward again.
        changers[ended].IsEnabled = false;
        field.Step(5);
        Assert.Equal(changers[1 - ended].unitVisual!.id, unit.GetVisualConfig()!.skeleton!.Look.Id);
        changers[1 - ended].IsEnabled = false;
        // Once both have ended the own look is active again, without another frame.
        Assert.Equal((own, true), (unit.GetVisualConfig(), own.Object.IsActive));
    }
}
