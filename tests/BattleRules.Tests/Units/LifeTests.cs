/*
 * Checks the bounds and rounding of hit points through AddHp, and the events for death and return.
 */
namespace BattleRules.Tests.Units;

public class LifeTests
{
    [Theory]
    [InlineData(20, -30.7f, 0, -20)]
    [InlineData(95, 15, 100, 5)]
    [InlineData(50, -10.9f, 40, -10)]
    [InlineData(0, -10, 0, 0)]
    [InlineData(0, 10.5f, 10, 10)]
    public void HitPointsChangeByWholeNumbersWithinTheirBounds(float before, float change, float after, float answer)
    {
        var unit = new Arena().AddLeft();
        // Set directly, so no event or rounding comes before the call. Fractions are cut off
        // towards zero: -10.9 takes 10. The answer is the real change, so 95 + 15 stops at 100 and
        // returns 5.
        unit.currentHp = before;
        Assert.Equal(answer, unit.AddHp(change, 0));
        Assert.Equal(after, unit.currentHp);
    }

    [Fact]
    public void AUnitDiesOnceAndComesBackOnce()
    {
        var arena = new Arena();
        var unit = arena.AddLeft();
        var events = new List<string>();
        unit.OnUnitDeathEvent += () => events.Add("dead");
        unit.OnUnitResurrectEvent += () => events.Add("back");
        arena.battle.OnAnyUnitDeathEvent += slot => events.Add(slot == unit.unitSlot ? "death seen" : "?");

        // Further harm or a change of 0 leaves a dead unit as it is; the first gain revives it,
        // and the next is plain healing. The unit's own event comes before the battle's.
        unit.AddHp(-200, 0);
        unit.AddHp(-10, 0);
        unit.AddHp(0, 0);
        unit.AddHp(10, 0);
        unit.AddHp(10, 0);
        Assert.Equal(["dead", "death seen", "back"], events);
    }
}
