/*
 * Checks how the visible side of a unit follows the battle rules: life, shields, effects, states,
 * looks and movement. The rules unit, battleLibUnit, and the view keep numbers of their own, and
 * the rules run ahead, so many tests change the rules first and then hand the view its blow, heal
 * or result. ViewField places units on side 0 or 1 and moves time with Step and Until; the number
 * that Until returns serves as a duration. Blow, Lasting and Skill build what is passed in. Units
 * start with 100 life, on which the expected numbers rest.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class UnitViewTests
{
    readonly ViewField field = new();

    /// <summary>
    /// Unless hpChange is given, the whole damage goes off the life. Where a shield takes part of
    /// it, the test passes the rest itself: a blow of 25 on a shield of 20 has an hpChange of -5.
    /// </summary>
    static UnitDamageInfo Blow(float damage, SkillEffectFlags flags = 0, float? hpChange = null) =>
        new(SkillEffectType.Damage, damage, UnitDamageInfo.DamageStrength.SMALL, false, flags, true, null, null) { hpChange = hpChange ?? -damage };

    /// <summary>
    /// The unit is sender and receiver at once. The value is also set on the result, which is what
    /// the view is handed.
    /// </summary>
    static SkillEffectResult Lasting(SkillEffectType type, Unit unit, float value = 0)
    {
        var rules = new SkillEffectData { type = type, hardValue = value, duration = 1, category = SkillEffectCategory.Buff }.GenerateBattleLibSkillEffect();
        var slot = unit.slotSelecter!.unitSlot!;
        return new(SkillEffectBuilder.Build(rules, slot, slot, null)!) { value = value };
    }

    /// <summary>
    /// A chance of 100 keeps luck out of the outcome. The record gets its visuals before it is
    /// returned, so a test that wants another visual has to complete it again.
    /// </summary>
    static SkillData Skill(bool isMelee, params (SkillEffectType Type, float Value)[] effects)
    {
        var skill = new SkillData
        {
            AssetName = "test", internalId = 1, moveToTarget = isMelee, targetSide = UnitActionTargetSide.Opponent,
            skillEffectDatas = [.. effects.Select(effect => new SkillEffectDataWithChance { hitChance = 100, skillEffectData = new SkillEffectData { type = effect.Type, hardValue = effect.Value } })],
        };
        RecordVisuals.Complete(skill);
        return skill;
    }

    [Theory]
    [InlineData(50, 30, default(SkillEffectFlags), 20, true, 30)]
    [InlineData(30, 30, default(SkillEffectFlags), 0, true, 30)]
    [InlineData(30, 50, default(SkillEffectFlags), 0, false, 30)]
    [InlineData(50, 30, SkillEffectFlags.IgnoreMitigations, 50, false, 0)]
    public void AShieldTakesWhatItCan(float shield, float damage, SkillEffectFlags flags, float shieldLeft, bool isAbsorbed, float absorbed)
    {
        // The event tells whether the whole blow was absorbed, and how much of it. 30 on a shield
        // of 50 leaves 20 and is absorbed whole; 50 on a shield of 30 uses up the 30 and is not.
        // With IgnoreMitigations the shield keeps its 50. A missing event leaves null and fails,
        // too.
        var unit = field.Add(0);
        (bool, float)? told = null;
        unit.OnDamageReceivedEvent += (_, _, all, part) => told = (all, part);
        unit.AddEffect(Lasting(SkillEffectType.Shield, unit, shield), null);
        unit.AddDamage(Blow(damage, flags));
        Assert.Equal(shieldLeft, unit.GetShield());
        Assert.Equal((isAbsorbed, absorbed), told);
    }

    /// <summary>The rules are ahead: a shield that is over for them is seen until the blows on it are.</summary>
    [Theory]
    [InlineData(50, 0)]
    [InlineData(20, 30)]
    public void AShieldThatRunsOutIsReportedOnce(float leftInRules, float blow)
    {
        var unit = field.Add(0);
        var result = Lasting(SkillEffectType.Shield, unit, 50);
        var effect = result.source;
        var ends = 0;
        unit.OnSkillEffectEndEvent += (_, _) => ends++;
        unit.AddEffect(result, null);
        (effect.finalValue, effect.remainingTurn) = (leftInRules, 0);
        // Nothing is outstanding if the rules still had all 50, so the shield ends now. If they
        // had 20 left, 50 - 20 = 30 have been struck off that the view has not seen yet, and it
        // keeps these 30 until their blow comes.
        unit.OnSkillEffectEnd(new SkillEffectResult(effect));
        Assert.Equal((blow == 0 ? 1 : 0, blow), (ends, unit.GetShield()));
        // The shield takes this blow whole, hence the hpChange of 0. Only now is the end told, and
        // the life stays at 100.
        if (blow > 0) unit.AddDamage(Blow(blow, hpChange: 0));
        Assert.Equal((1, 0f, 100f), (ends, unit.GetShield(), unit.life.Hp));
        Assert.Empty(unit.skillEffectList);
    }

    /// <summary>One that ends because its owner falls is seen until he does.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void ATrapThatHasSnappedIsSeenNoMore(int snapsLeft, int seen)
    {
        var unit = field.Add(0);
        var trap = Lasting(SkillEffectType.ReactionOnCondition, unit);
        unit.AddEffect(trap, null);
        ((SkillEffectConditionalReaction)trap.source).nblaunchAllowed = snapsLeft;
        // The rules report an end in both cases, and the view decides by the snaps left: with none
        // the trap goes, with one it stays in the list.
        unit.OnSkillEffectEnd(new SkillEffectResult(trap.source));
        Assert.Equal(seen, unit.skillEffectList.Count);
    }

    /// <summary>A blessing never merges with what a skill brings.</summary>
    [Fact]
    public void TwoShieldsAreSeenAsOneAndBreakOneAfterTheOther()
    {
        var unit = field.Add(0);
        var absorbed = 0f;
        unit.OnDamageReceivedEvent += (_, _, _, part) => absorbed += part;
        unit.AddEffect(Lasting(SkillEffectType.Shield, unit, 40), null);
        unit.AddEffect(Lasting(SkillEffectType.Shield, unit, 30), null);
        Assert.Equal(70, unit.GetShield());
        // Of 40 + 30, a blow of 50 breaks one shield and leaves 20 in the other, whichever goes
        // first. The blow of 25 then takes these 20 and lets 5 through: 70 absorbed in all, and a
        // life of 95.
        unit.AddDamage(Blow(50, hpChange: 0));
        Assert.Equal((20, 1), (unit.GetShield(), unit.skillEffectList.Count));
        unit.AddDamage(Blow(25, hpChange: -5));
        Assert.Equal((0, 70, 95), (unit.GetShield(), absorbed, unit.life.Hp));
        Assert.Empty(unit.skillEffectList);
    }

    /// <summary>
    /// Two effects hold the same flag, so the end of the first must not clear it; the unit thaws
    /// when the second is over as well.
    /// </summary>
    [Fact]
    public void WhoIsFrozenTwiceThawsOnce()
    {
        var unit = field.Add(0);
        var (first, second) = (Lasting(SkillEffectType.Freeze, unit), Lasting(SkillEffectType.Freeze, unit));
        unit.AddEffect(first, null);
        unit.AddEffect(second, null);
        unit.OnSkillEffectEnd(first.source, true);
        Assert.True(unit.unitIsFreeze);
        unit.OnSkillEffectEnd(second.source, true);
        Assert.False(unit.unitIsFreeze);
    }

    [Fact]
    public void WhoFallsLiesThereAndGetsUpWhenHealed()
    {
        var unit = field.Add(0);
        var deaths = 0;
        unit.OnUnitDeathEvent += _ => deaths++;
        // The life in the rules is set before the view gets its blow, and likewise before the heal
        // further down. The view then plays the fall or the rising in its own time, which is why
        // the test waits for states.
        unit.battleLibUnit.currentHp = 0;
        unit.AddDamage(Blow(100));
        field.Until(() => unit.CurrentState == Unit.State.Dead);
        Assert.Equal(1, deaths);
        unit.battleLibUnit.currentHp = 40;
        unit.AddHeal(new(SkillEffectType.Heal, 40, 0, false, 0, true, null, null) { hpChange = 40 });
        field.Until(unit.IsIdle);
        Assert.Equal(40, unit.life.Hp);
    }

    /// <summary>Nothing stays of a fallen foe, which may be brought back long after or in the same moment.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void AFoeIsSeenWhenItGetsUp(int framesLater)
    {
        var foe = field.Add(1);
        foe.battleLibUnit.currentHp = 0;
        foe.AddDamage(Blow(100));
        field.Until(() => foe.CurrentState == Unit.State.Dead);
        field.Step(framesLater);
        foe.battleLibUnit.currentHp = 40;
        foe.AddHeal(new(SkillEffectType.Heal, 40, 0, false, 0, true, null, null) { hpChange = 40 });
        field.Until(() => foe.CurrentState == Unit.State.Resurrect);
        // Looks at each step of getting up and not just at its end: the figure has to be active
        // and at full scale all the way, so a leftover from the fall shows up at once.
        while (!foe.IsIdle())
        {
            field.Step();
            Assert.Equal((true, 1f), (foe.GetUnitGraphObject()!.IsActive, foe.GetUnitGraphObject()!.Transform.Scale.X));
        }
    }

    /// <summary>
    /// The blow of 90 leaves 10 of 100, and the worried mood must survive the start of the turn.
    /// With the Incapacitated parameter set, the next blow has to change it to hurt.
    /// </summary>
    [Fact]
    public void WhoIsInNeedLooksWorriedThroughAllTurns()
    {
        var unit = field.Add(0);
        unit.AddDamage(Blow(90));
        unit.PlayerTurnStart();
        Assert.Equal("worried", unit.GetSkeleton()!.Mood);
        unit.SendBoolParameterToAnimator("Incapacitated", true);
        unit.AddDamage(Blow(1));
        Assert.Equal("hurt", unit.GetSkeleton()!.Mood);
    }

    /// <summary>The rules are ahead: for them it has already fallen twice.</summary>
    [Fact]
    public void WhoIsHealedWhileFallingStandsUpBeforeFallingAgain()
    {
        var unit = field.Add(0);
        unit.battleLibUnit.currentHp = 0;
        unit.AddDamage(Blow(100));
        field.Until(() => unit.CurrentState == Unit.State.Dying);
        // The test leaves currentHp at 0, and the unit must stand up all the same: the view counts
        // its own life, which the heal brings to 40. The next blow of 40 uses that up and leads to
        // the second fall.
        unit.AddHeal(new(SkillEffectType.Heal, 40, 0, false, 0, true, null, null) { hpChange = 40 });
        field.Until(unit.IsIdle);
        unit.AddDamage(Blow(40));
        field.Until(() => unit.CurrentState == Unit.State.Dead);
    }

    [Fact]
    public void ADeathWhileTheUnitDodgesComesAfterwards()
    {
        var (unit, other) = (field.Add(0), field.Add(1));
        unit.ApplySkillFail(new SkillFailureEffect(null, null, new SkillEffectData { type = SkillEffectType.Stun }.GenerateBattleLibSkillEffect(), other.slotSelecter!.unitSlot!, unit.slotSelecter!.unitSlot!, false));
        Assert.Equal(Unit.State.Dodge, unit.CurrentState);
        // 500 is more than the unit has, yet the dodge is not cut short. The death is kept and
        // played when the dodge is over.
        unit.AddDamage(Blow(500));
        Assert.Equal(Unit.State.Dodge, unit.CurrentState);
        field.Until(() => unit.CurrentState == Unit.State.Dead);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABlowLandsWhenItArrivesAndTheStepEndsOnce(bool isMelee)
    {
        var actor = field.Add(0, "nut-knight", Skill(isMelee, (SkillEffectType.Damage, 30)));
        var victim = field.Add(1);
        // nearest holds the distance along X at the moment of the hit. Under 300 means that the
        // actor has walked up to his victim; from afar it must be 300 or more.
        var (home, ends, nearest) = (actor.Position, 0, float.MaxValue);
        actor.OnUnitTurnEndEvent += _ => ends++;
        victim.OnDamageReceivedEvent += (_, _, _, _) => nearest = victim.Position.X - actor.Position.X;
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, victim.slotSelecter!);
        // Nothing lands inside the call itself; the life drops some steps later, when the blow
        // arrives.
        Assert.Equal(100, victim.life.Hp);
        field.Until(() => victim.life.Hp == 70);
        Assert.Equal(isMelee, nearest < 300);
        Assert.Equal(0, ends);
        // The turn may end only after the blow, and within 90 steps of it. The 120 steps that
        // follow give a second end or a second blow time to show, and the actor must be home by
        // then.
        Assert.InRange(field.Until(() => ends > 0), 1, 90);
        field.Step(120);
        Assert.Equal((1, home, 70), (ends, actor.Position, victim.life.Hp));
        Assert.Empty(field.World.Log.Errors);
    }

    /// <summary>Some blows end in the middle of a stroke, and only the way back would end it: from afar there is none, and who is fast enough has none either.</summary>
    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, UnitStateMoveTo.INSTANT_SPEED_VALUE)]
    public void WhoHasNoWayBackStandsAsBefore(bool isMelee, float backwardSpeed)
    {
        // Skill has already completed this record. The fx list is therefore emptied and the record
        // completed once more, now with the other visual.
        var skill = Skill(isMelee, (SkillEffectType.Damage, 30));
        skill.visual = "spin dust";
        skill.skillFxData.skillFxList.Clear();
        RecordVisuals.Complete(skill);
        var actor = field.Add(0, "nut-knight", skill);
        field.Add(1);
        actor.unitConfig!.GetUnitData()!.backwardSpeed = backwardSpeed;
        actor.battleLibUnit.AddAllowedActions(1);
        // Goes through the first slot of side 1 in the rules, whose clientRef leads back to the
        // SlotSelecter of the view.
        actor.UseSkill(SkillType.ActionA, field[1].unitSlots[0].clientRef as SlotSelecter ?? throw new InvalidOperationException());
        // Waiting for the Action state first keeps the next wait from passing before the action
        // has begun.
        field.Until(() => actor.CurrentState == Unit.State.Action);
        field.Until(() => !actor.actionIsStart);
        field.Step(60);
        // No walk home sets the figure right here, so it has to come back to its ground by itself,
        // with recoil as the last clip.
        Assert.Equal(actor.GetSkeleton()!.Transform.WorldPosition, actor.GetSkeleton()!.Ground);
        Assert.Equal("recoil", actor.GetSkeleton()!.Motion.Clip?.Name);
    }

    /// <summary>A blow may spare the one whom it is aimed at, and bring something to a friend.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABlastIsSeenOnWhomItHits(bool sparesTarget)
    {
        var skill = Skill(false, (SkillEffectType.Damage, 30), (SkillEffectType.Heal, 10));
        foreach (var effect in skill.skillEffectDatas) effect.skillEffectData.lineType = LineTypeTarget.FRONT | LineTypeTarget.BACK;
        if (sparesTarget) skill.skillEffectDatas[0].skillEffectData.target = SkillEffectTarget.AllEnnemiesExceptTarget;
        skill.skillEffectDatas[1].skillEffectData.target = SkillEffectTarget.OtherAllyExceptSender;
        var (actor, aimedAt, other) = (field.Add(0, "nut-knight", skill), field.Add(1), field.Add(1));
        // Gives the heal for OtherAllyExceptSender somebody to go to. This friend must not turn up
        // among the targets below, which hold only the foe whom the blow hits.
        field.Add(0);
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, aimedAt.slotSelecter!);
        // The targets are read while the visual is under way, when there must be exactly one
        // SkillPlay.
        field.Until(() => actor.HasFlyingFx);
        Assert.Equal([(sparesTarget ? other : aimedAt).GetSkeleton()!], field.World.Scenes.All<SkillPlay>().Single().Targets);
    }

    /// <summary>And does its author good.</summary>
    [Fact]
    public void AShoutIsSeenOnAllWhoHearIt()
    {
        var skill = Skill(false, (SkillEffectType.Damage, 1), (SkillEffectType.Heal, 10));
        skill.targetSide = UnitActionTargetSide.Self;
        (skill.skillEffectDatas[0].skillEffectData.target, skill.skillEffectDatas[0].skillEffectData.lineType) = (SkillEffectTarget.AllEnnemyTeam, LineTypeTarget.FRONT | LineTypeTarget.BACK);
        var (actor, near, far) = (field.Add(0, "nut-knight", skill), field.Add(1), field.Add(1));
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, actor.slotSelecter!);
        field.Until(() => actor.HasFlyingFx);
        // The order counts here: the actor, at whom the skill is aimed, comes first, and the two
        // foes follow as they were added.
        Assert.Equal([actor.GetSkeleton()!, near.GetSkeleton()!, far.GetSkeleton()!], field.World.Scenes.All<SkillPlay>().Single().Targets);
    }

    /// <summary>A blow may meet a friend, too, and do its author good.</summary>
    [Theory]
    [InlineData(UnitActionTargetSide.Self, true)]
    [InlineData(UnitActionTargetSide.Opponent, false)]
    public void WhatIsAimedAtAFriendIsSeenOnItsAuthorIfItIsAGift(UnitActionTargetSide side, bool isSeen)
    {
        var skill = Skill(false, (SkillEffectType.Heal, 10));
        skill.targetSide = side;
        (skill.skillEffectDatas[0].skillEffectData.target, skill.skillEffectDatas[0].skillEffectData.lineType) = (SkillEffectTarget.AllAllyTeam, LineTypeTarget.FRONT | LineTypeTarget.BACK);
        var (actor, friend) = (field.Add(0, "nut-knight", skill), field.Add(0));
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, friend.slotSelecter!);
        field.Until(() => actor.HasFlyingFx);
        // The heal is meant for the whole team in both cases. With the side Self it is shown on
        // the friend and then on the author; with the side Opponent it is shown on the friend
        // alone.
        Assert.Equal(isSeen ? [friend.GetSkeleton()!, actor.GetSkeleton()!] : [friend.GetSkeleton()!], field.World.Scenes.All<SkillPlay>().Single().Targets);
    }

    /// <summary>Between the two calls he may have answered somebody.</summary>
    [Fact]
    public void WhoIsCalledTwiceForOneActionHelpsTwice()
    {
        var (helper, friend, foe) = (field.Add(0, "nut-knight", Skill(false, (SkillEffectType.Damage, 30))), field.Add(0), field.Add(1));
        // The rules settle both calls, and the view receives both helps, before a single step is
        // run. The second must not replace the first: 100 - 30 - 30 = 40 has to be reached in the
        // rules and in the view.
        for (var call = 0; call < 2; call++)
        {
            helper.battleLibUnit.UseSkill(helper.battleLibUnit.GetSkillFromType(SkillType.ActionA)!, foe.slotSelecter!.unitSlot!, out var help, true, null, false, null);
            helper.ApplyAssist(friend, foe.slotSelecter, help);
        }
        field.Until(() => !helper.assistMode);
        Assert.Equal((40f, 40f), (foe.battleLibUnit.currentHp, foe.life.Hp));
    }

    [Fact]
    public void WhatAVisualDidNotBringLandsWhenItIsGone()
    {
        var actor = field.Add(0, "nut-knight", Skill(false, (SkillEffectType.Damage, 30)));
        var victim = field.Add(1);
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, victim.slotSelecter!);
        field.Until(() => actor.CurrentState == Unit.State.Action);
        field.Step(2);
        // ToArray fixes the list before anything in it is destroyed, as the search would otherwise
        // run over a scene that is changing. With the visuals gone, the 30 must land all the same
        // and the action must end.
        foreach (var visual in field.World.Scenes.All<SkillFx>().ToArray()) visual.Object.DestroyNow();
        field.Until(() => victim.life.Hp == 70 && !actor.actionIsStart);
    }

    /// <summary>Whatever befalls it meanwhile, and also when it answers two at once.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("falls")]
    [InlineData("is struck")]
    [InlineData("changes")]
    [InlineData("answers again", 2)]
    [InlineData("is dodged", 0)]
    public void AnAnswerFromAfarIsSeenToComeAndLandsOnce(string fate, int blows = 1)
    {
        var (can, toy) = (field.Add(1, "rusty-can", Skill(false, (SkillEffectType.Damage, 30))), field.Add(0));
        var (told, dodged, leaning) = (0, 0, 0f);
        toy.OnDamageReceivedEvent += (_, _, _, _) => told++;
        toy.OnSkillFailureEffectReceivedEvent += (_, _) => dodged++;
        // Keeps the latest rotation of the root, by which the end of the test tells whether the
        // figure lies or stands.
        can.GetSkeleton()!.Posing += pose => leaning = pose[Rig.Root].Rotation;
        if (fate == "is dodged")
        {
            // The dodge must be attached before Answer is called, because the rules settle the
            // outcome in UseSkill; the view only plays what came of it.
            var rules = new SkillEffectData { type = SkillEffectType.DodgeAll, hardValue = 1, secondaryValue = 1, duration = 2 }.GenerateBattleLibSkillEffect();
            toy.battleLibUnit.AttachSkillEffect(SkillEffectBuilder.Build(rules, toy.slotSelecter!.unitSlot!, toy.slotSelecter.unitSlot!, null)!);
        }
        Answer();
        // Six steps on, the can is still aiming and nothing has landed, so the fate chosen below
        // strikes in the middle of the answer.
        field.Step(6);
        Assert.Equal((100, "aim"), (toy.life.Hp, can.GetSkeleton()!.Motion.Clip?.Name));
        switch (fate)
        {
            case "falls": can.AddDamage(Blow(500)); break;
            case "is struck":
                can.AddDamage(Blow(10));
                Assert.Equal(Unit.State.Hit, can.CurrentState);
                break;
            case "changes": can.Object.Add(new UnitVisualChanger { unitVisual = new("moth") }); break;
            case "answers again": Answer(); break;
        }
        field.Until(() => can.counterStack == 0);
        // One blow leaves 70 of 100 and two leave 40. A dodged answer leaves 100, tells of no
        // damage and tells of one failure instead.
        Assert.Equal((blows, 100 - 30 * blows, blows == 0 ? 1 : 0), (told, toy.life.Hp, dodged));
        // Time for a blow that would land twice. Afterwards no action may be running, and only a
        // can that has fallen may lean by more than 45.
        field.Step(120);
        Assert.Equal((blows, false, fate == "falls"), (told, can.actionRunning, MathF.Abs(leaning) > 45));

        void Answer()
        {
            // Grants an action at each call, since one case answers a second time while the first
            // answer is under way.
            can.battleLibUnit.AddAllowedActions(1);
            can.battleLibUnit.UseSkill(SkillType.ActionA, toy.slotSelecter!.unitSlot!, out var result);
            can.ApplyCounter(toy.slotSelecter, result);
        }
    }

    /// <summary>The draining answer of somebody who stands far away.</summary>
    [Fact]
    public void WhatIsDrainedFromAfarIsSeenOnBoth()
    {
        var (healer, victim) = (field.Add(0), field.Add(1));
        // Brings the healer down to 40, so that the 15 he drains make 55, while the victim goes
        // from 100 to 70.
        healer.AddDamage(Blow(60));
        var record = new SkillEffectData { type = SkillEffectType.Drain, hardValue = 30, ingameText = "DRAINED" };
        var rules = record.GenerateBattleLibSkillEffect();
        rules.clientRef = record;
        var told = 0;
        victim.OnSkillEffectReceivedEvent += (_, _) => told++;
        var effect = SkillEffectBuilder.Build(rules, healer.slotSelecter!.unitSlot!, victim.slotSelecter!.unitSlot!, null)!;
        victim.PlaySkillEffectResultSequence([new SkillEffectResult(effect) { value = 30, secondaryValue = 15, targetHPChange = -30, sourceHPChange = 15 }], victim.slotSelecter, SkillType.Counter, true);
        // Both lives have changed when the call returns, before any step. The report to the victim
        // is looked at five steps later and must have come once.
        Assert.Equal((55, 70), (healer.life.Hp, victim.life.Hp));
        field.Step(5);
        Assert.Equal(1, told);
    }

    [Fact]
    public void WhoAnswersWhileHeIsOutComesHome()
    {
        // The first skill becomes ActionA, a walk with a blow of 10, and the second ActionB, an
        // answer from afar with 20. Together they leave 70 of 100.
        var (toy, can) = (field.Add(0, "nut-knight", Skill(true, (SkillEffectType.Damage, 10)), Skill(false, (SkillEffectType.Damage, 20))), field.Add(1));
        var home = toy.Position;
        toy.battleLibUnit.AddAllowedActions(2);
        toy.battleLibUnit.UseSkill(SkillType.ActionA, can.slotSelecter!.unitSlot!, out var blow);
        toy.ApplyActionResult(can.slotSelecter, blow, null);
        field.Until(() => toy.CurrentState == Unit.State.MoveToTarget);
        // The answer comes while the toy is still walking towards its target. Neither the blow it
        // set out for nor the way home may get lost over it.
        toy.battleLibUnit.UseSkill(SkillType.ActionB, can.slotSelecter.unitSlot!, out var answer);
        toy.ApplyCounter(can.slotSelecter, answer);
        field.Until(() => !toy.actionIsStart && toy.CurrentState == Unit.State.Idle);
        Assert.Equal((home, 70), (toy.Position, can.life.Hp));
    }

    /// <summary>It says so once, and its turn is over.</summary>
    [Fact]
    public void FearIsToldOnce()
    {
        var (actor, victim) = (field.Add(0, "nut-knight", Skill(true, (SkillEffectType.Damage, 30))), field.Add(1));
        var fear = new SkillEffectData { type = SkillEffectType.Fear, secondaryValue = 100, duration = 2 }.GenerateBattleLibSkillEffect();
        // Fear is attached in the rules alone. The view hears of it through the outcome of
        // UseSkill, which must bring one failure and the end of the turn but no blow.
        actor.battleLibUnit.AttachSkillEffect(SkillEffectBuilder.Build(fear, victim.slotSelecter!.unitSlot!, actor.slotSelecter!.unitSlot!, null)!);
        var (failures, ends) = (0, 0);
        actor.OnSkillFailureEffectReceivedEvent += (_, _) => failures++;
        actor.OnUnitTurnEndEvent += _ => ends++;
        actor.battleLibUnit.AddAllowedActions(1);
        actor.UseSkill(SkillType.ActionA, victim.slotSelecter!);
        field.Until(() => ends > 0);
        Assert.Equal((1, 100), (failures, victim.life.Hp));
    }

    [Fact]
    public void WhoIsStunnedSwaysUntilItIsOver()
    {
        var (sender, victim) = (field.Add(0), field.Add(1, "nut-knight", Skill(true, (SkillEffectType.Damage, 30))));
        var figure = victim.GetSkeleton()!;
        // Sets the wait that the stun has to replace and then give back.
        victim.PlayerTurnStart();
        Assert.Equal("wait-ready", figure.Waiting);
        var stun = new SkillEffectData { type = SkillEffectType.Stun, category = SkillEffectCategory.Debuff, duration = 2 }.GenerateBattleLibSkillEffect();
        var effect = SkillEffectBuilder.Build(stun, sender.slotSelecter!.unitSlot!, victim.slotSelecter!.unitSlot!, null)!;
        // The rules attach the effect first, and the result they return is what the view is given.
        victim.AddEffect(victim.battleLibUnit.AttachSkillEffect(effect)!, null);
        Assert.Equal("wait-dizzy", figure.Waiting);
        // Ends the stun within the rules: no turns left, then the check for finished effects. No
        // step is run afterwards, so the figure must have changed its wait by the time that check
        // returns.
        effect.remainingTurn = 0;
        victim.battleLibUnit.CheckForFinishedSkills();
        Assert.Equal("wait-ready", figure.Waiting);
    }

    /// <summary>Neither over the place of one who is gone.</summary>
    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0)]
    [InlineData(true, true, 0)]
    public void NobodyIsDizzyAfterTheFall(bool hasFallen, bool isGone, int visuals)
    {
        var (sender, victim) = (field.Add(0), field.Add(1));
        var record = new SkillEffectData { type = SkillEffectType.Stun, duration = 2 };
        RecordVisuals.Complete(record);
        record.skillFx.PreloadFx();
        // PlayFx needs a visual that is loaded. Without this wait, a count of 0 for the fallen
        // would prove nothing.
        field.Until(record.skillFx.isFXPreloaded);
        var rules = record.GenerateBattleLibSkillEffect();
        rules.clientRef = record;
        var effect = SkillEffectBuilder.Build(rules, sender.slotSelecter!.unitSlot!, victim.slotSelecter!.unitSlot!, null)!;
        if (hasFallen)
        {
            victim.battleLibUnit.currentHp = 0;
            victim.AddDamage(Blow(500));
        }
        // Now the effect points to a place that has been cleared, and playing it must still bring
        // no visual and no error that stops the test.
        if (isGone) victim.slotSelecter!.CleanSpot();
        record.skillFx.PlayFx(new SkillEffectResult(effect));
        Assert.Equal(visuals, field.World.Scenes.All<SkillEffectFx>().Count());
    }

    /// <summary>
    /// The cooldown of 2 makes the rules refuse the skill. No action follows that could reset the
    /// two flags later, so they have to be false as soon as the call returns.
    /// </summary>
    [Fact]
    public void ASkillThatIsRefusedLeavesTheUnitFree()
    {
        var (actor, victim) = (field.Add(0, "nut-knight", Skill(true, (SkillEffectType.Damage, 30))), field.Add(1));
        actor.battleLibUnit.GetSkillFromType(SkillType.ActionA)!.currentCooldownValue = 2;
        actor.UseSkill(SkillType.ActionA, victim.slotSelecter!);
        Assert.Equal((false, false), (actor.unitIsPlaying, actor.actionRunning));
    }

    [Fact]
    public void AUnitWithoutALookWearsAnotherOne()
    {
        // No look goes by this name. The unit must get another one, and the log must name the one
        // that was missing.
        var unit = field.Add(0, "nobody-drew-this");
        Assert.NotNull(unit.GetVisualConfig());
        Assert.Contains(field.World.Log.Errors, line => line.Contains("nobody-drew-this"));
    }

    [Fact]
    public void AnEffectForSomebodyWhoIsGoneDoesNotHoldTheTurn()
    {
        var (sender, receiver) = (field.Add(0), field.Add(1));
        var record = new SkillEffectData { type = SkillEffectType.AttackModifier, duration = 2, ingameText = "UP" };
        var rules = record.GenerateBattleLibSkillEffect();
        rules.clientRef = record;
        var effects = Enumerable.Range(0, 3).Select(_ => (SkillEffectResult?)new SkillEffectResult(SkillEffectBuilder.Build(rules, sender.slotSelecter!.unitSlot!, receiver.slotSelecter!.unitSlot!, null)!)).ToList();
        // Three effects come to 1.5, which is 0.5 for each. They are counted on the sender; three
        // steps let the first one go, and two are left.
        Assert.Equal(1.5f, receiver.PlaySkillEffectResultSequence(effects, receiver.slotSelecter, null, false));
        Assert.Equal(3, sender.delayedEffectsInQueue);
        field.Step(3);
        Assert.Equal(2, sender.delayedEffectsInQueue);
        // The effects are shown on the receiver but counted on the sender. Once the receiver is
        // gone nobody plays the remaining two, so the count has to drop to 0 here, or it would
        // never do so.
        receiver.Object.DestroyNow();
        Assert.Equal(0, sender.delayedEffectsInQueue);
    }

    /// <summary>
    /// A shift from the slot may be left from before. Init, called again with the unit's own
    /// values, has to drop it and put the unit back on its place.
    /// </summary>
    [Fact]
    public void WhoTakesThePlaceOfAnotherStandsOnIt()
    {
        var unit = field.Add(0);
        var home = unit.Position;
        unit.positionShiftFromSlot = new(80, 0, 0);
        unit.Init(unit.unitSlot!, unit.teamSide, unit.unitConfig!, unit.battleLibUnit, null, unit.slotSelecter!, unit.controller!);
        Assert.Equal(home, unit.Position);
    }

    /// <summary>Whatever it was turned into.</summary>
    [Fact]
    public void AUnitFallsInItsOwnLook()
    {
        // The second unit never changes its look and serves as the measure for the fall.
        var (unit, plain) = (field.Add(0), field.Add(0));
        var own = unit.GetVisualConfig();
        unit.Object.Add(new UnitVisualChanger { unitVisual = new("moth") });
        field.Until(() => unit.GetVisualConfig() != own);
        int FallOf(Unit fallen)
        {
            fallen.battleLibUnit.currentHp = 0;
            fallen.AddDamage(Blow(500));
            return field.Until(() => fallen.CurrentState == Unit.State.Dead);
        }
        // Each call returns the steps from the deadly blow to the Dead state. Equal numbers mean
        // that the return to the own look neither lengthens the fall nor cuts it short.
        Assert.Equal(FallOf(plain), FallOf(unit));
        Assert.Same(own, unit.GetVisualConfig());
    }

    /// <summary>
    /// Asks the original look and not the one worn at the moment, so a ring that was left burning
    /// beneath another look is found as well.
    /// </summary>
    static bool IsMarked(Unit unit) => unit.originalUnitVisual!.rings.Exists(static ring => ring.IsEnabled);

    /// <summary>What changes its target unmarks it on the look that is seen then.</summary>
    [Fact]
    public void WhoIsHimselfAgainIsNotMarkedAnyMore()
    {
        var (actor, unit) = (field.Add(0), field.Add(1));
        var changer = new UnitVisualChanger { unitVisual = new("moth") };
        actor.PlayTargetFeedback(unit.slotSelecter);
        field.Until(() => IsMarked(unit));
        unit.Object.Add(changer);
        field.Until(() => unit.GetVisualConfig() != unit.originalUnitVisual);
        // Switching the changer off brings the original look back at once. Its ring was lit before
        // the change, so it would still be seen if the mark had not been taken off.
        changer.IsEnabled = false;
        Assert.Equal((unit.originalUnitVisual, false), (unit.GetVisualConfig(), IsMarked(unit)));
    }

    [Fact]
    public void WhoIsSparedIsNotMarkedAnyMore()
    {
        var (actor, unit) = (field.Add(0, skills: Skill(true, (SkillEffectType.Damage, 1))), field.Add(1));
        actor.PlayTargetFeedback(unit.slotSelecter);
        field.Until(() => IsMarked(unit));
        // The result is made by hand with the status Prevented. No blow follows that could end the
        // marking, so the refusal itself has to do it.
        actor.ApplyActionResult(unit.slotSelecter, new SkillResult { skill = actor.battleLibUnit.GetSkillFromType(SkillType.ActionA), status = SkillResultStatus.Prevented }, null);
        field.Until(() => !IsMarked(unit));
    }

    [Fact]
    public void EveryIntroTellsWhenItIsOver()
    {
        var look = field.Add(0).GetVisualConfig()!;
        // Both intros run through this one player of 0.1 seconds. If the first callback stayed
        // registered, "first" would be told again when the second intro ends.
        look.introFb = look.Object.Add(new FeedbackPlayer(new Timeline { Duration = 0.1f }));
        var ends = new List<string>();
        foreach (var intro in new[] { "first", "second" })
        {
            look.PlayIntroFeedback(() => ends.Add(intro));
            field.Step(30);
        }
        Assert.Equal(["first", "second"], ends);
    }

    /// <summary>An empty place makes no exception.</summary>
    [Theory]
    [InlineData(SkillType.ActionA, 0, true)]
    [InlineData(SkillType.ActionA, 2, false)]
    [InlineData(SkillType.Ultimate, 0, false)]
    public void OnlyASkillThatIsReadyFindsATarget(SkillType type, int cooldown, bool isAccepted)
    {
        var actor = field.Add(0, "nut-knight", Skill(false, (SkillEffectType.Damage, 30)));
        var skill = actor.battleLibUnit.GetSkillFromType(SkillType.ActionA)!;
        // With this flag the cleared place is a legal aim, so a refusal can come only from the
        // cooldown or from the type. The last case passes the same skill as Ultimate, a type for
        // which the actor was given no skill.
        skill.flags |= BattleLib.Skill.SkillInfoFlags.CanTargetEmptySlot;
        skill.currentCooldownValue = cooldown;
        var place = field.Add(1).slotSelecter!;
        place.CleanSpot();
        Assert.Equal(isAccepted, ManualTargets.Accepts(actor, type, skill, place, actor.controller!));
    }
}
