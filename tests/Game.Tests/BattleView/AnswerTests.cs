/*
 * Checks that a skill set off by a blow or a death is shown on the units it changes, and on no
 * others. The test collects such linked skills from the records and gives each to a unit on a new
 * ViewField. The rules use the skill and return whom it changed; ApplyCounter then shows it, and
 * the targets seen in SkillPlay objects are compared with that result.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class AnswerTests
{
    static readonly SkillEffectType[] answering =
        [SkillEffectType.Counter, SkillEffectType.CounterEffectType, SkillEffectType.ReactionOnCondition, SkillEffectType.LaunchSkillOnAllyDeath, SkillEffectType.LaunchSkillOnEnemyDeath];

    /// <summary>Whatever a blow or a death sets off in others, and whoever gave the reason for it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAnswerIsSeenOnWhomItChanges(bool isMelee)
    {
        var records = GameContent.ReadRecords(new ViewField().World.Content);
        var answers = records.All<SkillData>().Concat(records.All<BlessingData>().Select(static blessing => blessing.skillData).OfType<SkillData>())
            .SelectMany(static skill => skill.skillEffectDatas).Select(static entry => entry.skillEffectData)
            .Where(static effect => answering.Contains(effect.type)).Select(static effect => effect.linkedSkill!).Distinct().ToList();
        Assert.NotEmpty(answers);
        foreach (var answer in answers)
        {
            (answer.moveToTarget, answer.coolDown) = (isMelee, 0);
            // The record is changed before the author gets the skill. Without a cooldown it can be
            // used for both reasons.
            var field = new ViewField();
            var (author, friend, fallen, foe) = (field.Add(1, "can-king", answer), field.Add(1), field.Add(1), field.Add(0));
            field.Add(0);
            // One ally is dead in the rules and on the screen before the answer starts, for skills
            // that deal with the fallen.
            fallen.battleLibUnit.currentHp = 0;
            fallen.Collapse();
            field.Until(() => fallen.CurrentState == Unit.State.Dead);
            foreach (var reason in new[] { foe, friend })
            {
                var skill = author.battleLibUnit.GetSkillFromType(SkillType.ActionA)!;
                // Holds for one pass: it is set back to ActionA below, before the next reason asks
                // for that type.
                skill.skillType = SkillType.Counter;
                // No effect may drop out by chance.
                foreach (var effect in skill.skillEffectDatas) effect.probabilty = 100;
                author.battleLibUnit.UseSkill(skill, reason.slotSelecter!.unitSlot!, out var result, true, null, false, null);
                // The author is left out, so a play aimed at himself would make the sets differ.
                var others = result!.unitEffects.Select(static effect => SlotSelecter.Of(effect.unitSlot)!.unitOnSpot!.GetSkeleton()!).Where(figure => figure != author.GetSkeleton()).ToHashSet();
                author.ApplyCounter(reason.slotSelecter, result);
                HashSet<Figure> seen = [];
                // The condition also gathers the targets, as a play that has ended can't be found
                // any more. It waits until no counter is pending and nobody is aimed at.
                field.Until(() =>
                {
                    var aimedAt = field.World.Scenes.All<SkillPlay>().SelectMany(static play => play.Targets).ToList();
                    seen.UnionWith(aimedAt);
                    return author.counterStack == 0 && aimedAt.Count == 0;
                });
                Assert.Equal((answer.AssetName, true), (answer.AssetName, others.SetEquals(seen)));
                skill.skillType = SkillType.ActionA;
            }
            Assert.Empty(field.World.Log.Errors);
        }
    }
}
