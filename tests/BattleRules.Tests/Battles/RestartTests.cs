/*
 * Checks that what one battle leaves behind does not change the next. The first test plays a
 * battle twice and compares digests of the results; the others wear out a skill and then read its
 * state. A restarted player gets new units with their initial gauge, while a player handed to
 * another Battle keeps its Unit objects and their energy, with health and skill state reset.
 */
using BattleLib;
using BattleRules.Tests.Playing;
using static BattleRules.Tests.Arena;

namespace BattleRules.Tests.Battles;

public class RestartTests
{
    [Fact]
    public void TheSameTokenReplaysTheSameBattleAfterARestart()
    {
        var battle = MixedTeams.Create(3);
        // Plays the shared battle from its present state. The digest is new for each call, so the
        // two strings can be compared.
        string Play()
        {
            var digest = new ResultDigest();
            new AiBattle(battle, digest).Play();
            return digest.ToString();
        }

        var first = Play();
        // The players restart before the wave puts units into the slots. The battle then gets 3
        // again, the number the teams were created with, so that its random draws repeat.
        battle.players.ForEach(player => player.Restart());
        battle.StartWave();
        battle.Restart(3);
        Assert.Equal(first, Play());
    }

    [Fact]
    public void ARestartForgetsAllThatTheBattleLeftInTheSkills()
    {
        var arena = new Arena();
        var attack = Skill(SkillType.ActionA, UnitActionTargetSide.Opponent, Effect(SkillEffectType.Damage, 10, once: true));
        attack.cooldown = 5;
        var config = Config(skills: attack);
        config.initialGaugeValue = 4;
        var (unit, target) = (arena.Add(arena.left, config), arena.AddRight());
        unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _);
        unit.AddGaugeBuffValue(3, UnitActionTargetSide.Both);
        // Changes the attack after the unit was made from it. The count of 1 below shows that a
        // restart drops this extra effect.
        attack.AddEffect(Effect(SkillEffectType.Stun, duration: 1));

        // The second round starts from a unit that was itself made by a restart and has used its
        // skill, so wear must not pass on from there either.
        for (var i = 0; i < 2; i++)
        {
            arena.left.Restart();
            arena.left.StartWave();
            var fresh = arena.left.unitSlots[0].unit!;
            var skill = fresh.GetSkillFromType(SkillType.ActionA)!;
            Assert.NotSame(unit, fresh);
            Assert.Equal(4, fresh.ultimateSkillEnergy);
            Assert.Equal((0, 0f, 1, false), (skill.currentCooldownValue, skill.ultimateSkillEnergyGain, skill.skillEffectDatas.Count, skill.firstUsage));
            Assert.False(skill.skillEffectDatas[0].isAlreadyUse);
            fresh.UseSkill(SkillType.ActionA, target.unitSlot!, out _);
        }
    }

    [Fact]
    public void UnitsThatGoOnToAnotherBattleBeginItAfresh()
    {
        var arena = new Arena();
        var attack = Skill(SkillType.ActionA, UnitActionTargetSide.Opponent, Effect(SkillEffectType.Damage, 10, once: true));
        attack.cooldown = 5;
        var (unit, target) = (arena.AddLeft(skills: attack), arena.AddRight());
        unit.AddUltimateSkillEnergy(3);
        unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _);
        // A loss of 150 from 100 kills the unit; the move to the next battle brings it back at
        // 100, while the 3 energy stays.
        unit.AddHp(-150, 0);

        var next = new Battle();
        Assert.Same(arena.left, next.CreatePlayer(arena.left));
        var skill = unit.GetSkillFromType(SkillType.ActionA)!;
        Assert.Equal((0, false), (skill.currentCooldownValue, skill.skillEffectDatas[0].isAlreadyUse));
        Assert.Equal((100, 3), (unit.currentHp, unit.ultimateSkillEnergy));
        Assert.Same(next, unit.player.battle);
    }
}
