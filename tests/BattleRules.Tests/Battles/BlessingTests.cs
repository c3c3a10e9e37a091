using BattleLib;
using static BattleRules.Tests.Arena;

namespace BattleRules.Tests.Battles;

public class BlessingTests
{
    static Blessing Heal(int priority = 0, string unit = "", int id = -1) => new(
        new(id, [Effect(SkillEffectType.Heal, 5, target: SkillEffectTarget.Self)]) { skillType = SkillType.Passive1, targetSide = UnitActionTargetSide.Self, passivePriority = priority },
        0, unit, 0);

    [Theory]
    [InlineData("0 5 2", "5 2 0")]
    [InlineData("0 0 0", "0 0 0")]
    public void BlessingsAreSortedByPriorityWithinTheirSide(string priorities, string expected)
    {
        var sorted = Blessing.GetSortedBlessings([.. priorities.Split(' ').Select(priority => Heal(int.Parse(priority)))]);
        Assert.Equal(4, sorted.Count);
        Assert.Equal(expected, string.Join(' ', sorted[UnitActionTargetSide.Self].Select(blessing => blessing.skillData!.passivePriority)));
    }

    [Fact]
    public void ABlessingReachesEveryUnitOrTheOneItNames()
    {
        var arena = new Arena();
        var (bear, doll) = (arena.AddLeft(), arena.AddLeft());
        bear.unitConfig.nameReference = "BEAR";
        bear.currentHp = doll.currentHp = 50;
        arena.battle.ApplyPassivesEffects(out var results, [[Heal(), Heal(unit: "BEAR")]]);
        Assert.Equal(3, results.Count);
        Assert.Equal((60, 55), (bear.currentHp, doll.currentHp));

        arena.battle.ApplyNewPassiveEffectOnPlayer(out results, 5, Heal());
        Assert.Empty(results);
        arena.battle.ApplyNewPassiveEffectOnPlayer(out results, 0, Heal(unit: "BEAR"));
        Assert.Single(results);
    }

    [Fact]
    public void BlessingsOfAUnitFindItWhileItIsTransformed()
    {
        var arena = new Arena();
        var bear = arena.AddLeft();
        bear.unitConfig.nameReference = "BEAR";
        var frog = Config();
        frog.nameReference = "FROG";
        bear.ChangeUnitConfig(frog);
        var results = new List<SkillResult>();
        arena.left.ApplyBlessingNewWave(Heal(unit: "BEAR"), results, true, true);
        Assert.Empty(results);
        arena.left.ApplyBlessing(Heal(unit: "BEAR"), results);
        Assert.Single(results);
    }
}
