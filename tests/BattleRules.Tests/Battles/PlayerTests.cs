/*
 * Pins how a player makes and searches its slots, changes teams between waves, and passes its
 * gauge size, summons and passives on to units. Where a test needs a dead unit, it takes away 100
 * hit points, which is what a default unit has. Teams change in two steps: EndWave chooses the
 * next living team, and StartWave puts it into the slots.
 */
using BattleLib;

namespace BattleRules.Tests.Battles;

public class PlayerTests
{
    [Fact]
    public void SlotsAreMadeOnceAndThoseBeyondTheLinesCountForEveryLine()
    {
        var player = new Player(new());
        player.CreateSlots(3, [LineTypeTarget.FRONT, LineTypeTarget.FRONT]);
        // Asks for five slots, yet three remain: once slots exist, a further call leaves them as
        // they are.
        player.CreateSlots(5, []);
        Assert.Equal([1, 1, -1], player.unitSlots.Select(slot => (int)slot.lineType));
        // The third slot has no entry in the list and got -1, so it counts for both searches: 2 +
        // 1 in front, 0 + 1 at the back.
        Assert.Equal(3, player.GetUnitSlots(LineTypeTarget.FRONT, false).Count);
        Assert.Single(player.GetUnitSlots(LineTypeTarget.BACK, false));
    }

    [Fact]
    public void ASearchFallsBackToAllSlotsOnceNobodyLivesOnTheLine()
    {
        var arena = new Arena();
        Unit[] units = [arena.AddLeft(), arena.AddLeft(), arena.AddLeft()];
        Assert.Equal(2, arena.left.GetUnitSlots(LineTypeTarget.FRONT, true).Count);
        units[0].AddHp(-100, 0);
        units[1].AddHp(-100, 0);
        // With the front dead, the search widens to the six slots of the player, empty ones
        // included. Without the demand for living units it stays at the two front slots.
        Assert.Equal(6, arena.left.GetUnitSlots(LineTypeTarget.FRONT, true).Count);
        Assert.Equal(2, arena.left.GetUnitSlots(LineTypeTarget.FRONT, false).Count);
        Assert.Equal(1, arena.left.GetAliveUnitsCount());
    }

    [Fact]
    public void TheNextLivingTeamTakesTheField()
    {
        var player = new Arena().left;
        // ToList creates the units here, once; a lazy query would create new ones at each access
        // below.
        var units = Enumerable.Range(0, 3).Select(wave => player.CreateUnit(Arena.Config(), null, wave, -1)!).ToList();
        player.StartWave();
        player.EndWave();
        Assert.Equal(0, player.currentTeam);

        player.StartWave();
        units[0].AddHp(-100, 0);
        units[1].AddHp(-100, 0);
        player.EndWave();
        // Team 1 died before its turn came, so the choice jumps from 0 to 2. The slot stays empty
        // until StartWave.
        Assert.Equal(2, player.currentTeam);
        Assert.Null(player.unitSlots[0].unit);
        player.StartWave();
        Assert.Same(units[2], player.unitSlots[0].unit);

        units[2].AddHp(-100, 0);
        Assert.False(player.IsAlive());
        player.EndWave();
        // With nobody left alive there is no team to move to, and the index stays.
        Assert.Equal(2, player.currentTeam);
    }

    [Fact]
    public void UnitsTakeTheGaugeSizeOfTheirPlayer()
    {
        var arena = new Arena();
        var unit = arena.AddLeft();
        arena.left.SetRequiredUltimateSkillEnergy(5);
        // The size is set after the unit was made and still reaches it; 7 is cut to 5.
        arena.left.AddUltimateSkillEnergy(7);
        Assert.Equal((5, 5), (unit.ultimateSkillGaugeSize, unit.ultimateSkillEnergy));
        Assert.True(unit.IsUltimateSkillReady());
    }

    [Fact]
    public void ASummonTakesOverTheDeadUnitInItsSlot()
    {
        var arena = new Arena();
        var dead = arena.AddLeft();
        dead.AddHp(-100, 0);
        // Slot 0 holds a dead unit, so the same object is revived with 40 hit points. Slot 4 is
        // empty and gets a new unit; without a config nothing is created.
        arena.left.CreateUnit(Arena.Config(40), arena.left.unitSlots[0], true);
        arena.left.CreateUnit(Arena.Config(30), arena.left.unitSlots[4], true);
        arena.left.CreateUnit(null, arena.left.unitSlots[5], true);
        Assert.Equal((40, true), (dead.currentHp, dead.IsSummon()));
        Assert.Equal(30, arena.left.unitSlots[4].unit?.currentHp);
        Assert.Null(arena.left.unitSlots[5].unit);
    }

    [Fact]
    public void APassiveOfSomebodyWhoJoinsTheBattleWorksOnce()
    {
        var arena = new Arena();
        arena.AddRight();
        var waking = Arena.Skill(SkillType.Passive1, UnitActionTargetSide.Self, Arena.Effect(SkillEffectType.GaugeModifier, 2, target: SkillEffectTarget.Self));
        var helper = arena.AddLeft(skills: waking);
        arena.battle.ApplyPassiveOnSpecificUnit(out _, [helper.unitSlot!]);
        // One run gives 2 energy; 4 would mean the passive ran twice.
        Assert.Equal(2, helper.ultimateSkillEnergy);
    }
}
