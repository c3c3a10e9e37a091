/*
 * Checks whom blessings, passive skills given to a whole side, reach: by unit name, by class, in
 * later waves and while a unit is transformed. Heal builds the blessing used in most tests; it
 * restores 5 health, so a unit's health tells how many reached it. The calls that take a results
 * list add to it, and its length is the number of units served so far.
 */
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
        // Higher priority comes first. The result has an entry for each of four sides, even though
        // only one side has blessings here.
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
        // The unnamed blessing reaches both units and the named one only the bear, which makes
        // three results: 50 + 5 + 5 = 60 for the bear and 55 for the doll.
        Assert.Equal(3, results.Count);
        Assert.Equal((60, 55), (bear.currentHp, doll.currentHp));

        // There is no player 5, which must give an empty list and not an exception.
        arena.battle.ApplyNewPassiveEffectOnPlayer(out results, 5, Heal());
        Assert.Empty(results);
        arena.battle.ApplyNewPassiveEffectOnPlayer(out results, 0, Heal(unit: "BEAR"));
        Assert.Single(results);
    }

    /// <summary>Nobody of the first wave was of that class.</summary>
    [Fact]
    public void ABlessingReachesAllWhoComeLater()
    {
        var arena = new Arena();
        Unit[] bears = [arena.AddLeft(), arena.AddLeft()];
        var blessing = Heal();
        blessing.classMask = 4;
        var results = new List<SkillResult>();
        arena.left.ApplyBlessing(blessing, results);
        Assert.Empty(results);
        // The units join the class only now, after the first attempt found nobody.
        foreach (var bear in bears) bear.unitConfig.classMask = 4;
        arena.left.ApplyBlessingNewWave(blessing, results, true, false);
        Assert.Equal(2, results.Count);
        // Applying it again must add nothing, so the count stays at 2: each unit gets the blessing
        // once.
        arena.left.ApplyBlessingNewWave(blessing, results, true, false);
        Assert.Equal(2, results.Count);
    }

    /// <summary>Nobody has done anything: who lies in wait for that waits on.</summary>
    [Fact]
    public void ABlessingThatBringsUnitsBackProvokesNobody()
    {
        var arena = new Arena();
        Unit[] fallen = [arena.AddLeft(), arena.AddLeft()];
        var trap = arena.AddRight().unitSlot!;
        var snap = Skill(SkillType.ActionC, UnitActionTargetSide.Opponent, Effect(SkillEffectType.Damage, 1000));
        // Puts a reaction on the foe that would answer with 1000 damage, more than any unit here
        // can survive.
        Skill(SkillType.ActionC, UnitActionTargetSide.Self, Effect(SkillEffectType.ReactionOnCondition, 1, duration: 3, linked: snap)).CalculateEffect(trap, trap, true, null, false, false, null);
        foreach (var unit in fallen) unit.AddHp(-100, 0);
        var revive = new Skill(-1, [Effect(SkillEffectType.Resurrect, 50, target: SkillEffectTarget.Self)]) { targetSide = UnitActionTargetSide.Self };
        arena.battle.ApplyNewPassiveEffectOnPlayer(out _, 0, new Blessing(revive, 0, "", 1));
        // Both are back at half of 100; had the reaction struck, they would be lower or dead.
        Assert.All(fallen, static unit => Assert.Equal(50, unit.currentHp));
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
        // Must find nobody for the bear's name; the list is still empty when ApplyBlessing runs,
        // so the single result below is its own.
        arena.left.ApplyBlessingNewWave(Heal(unit: "BEAR"), results, true, true);
        Assert.Empty(results);
        arena.left.ApplyBlessing(Heal(unit: "BEAR"), results);
        Assert.Single(results);
    }
}
