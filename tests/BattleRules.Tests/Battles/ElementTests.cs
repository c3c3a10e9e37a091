/*
 * Checks how the class masks of two units choose a factor from the grid.
 */
namespace BattleRules.Tests.Battles;

public class ElementTests
{
    /// <summary>Row: class of the target. Column: class of the source.</summary>
    static readonly float[][] Grid = [[1, 1, 1], [1.5f, 1, 1.3f], [0.7f, 1, 1]];

    /// <summary>
    /// The source takes its highest factor and the target its lowest: 0b101 against 0b010 picks 1.5
    /// over 1.3, and 0b001 against 0b110 picks 0.7 over 1.5. An empty mask or a class outside the
    /// grid gives 1.
    /// </summary>
    [Theory]
    [InlineData(0b001, 0b010, 1.5f)]
    [InlineData(0b101, 0b010, 1.5f)]
    [InlineData(0b100, 0b010, 1.3f)]
    [InlineData(0b001, 0b110, 0.7f)]
    [InlineData(0b101, 0b101, 1f)]
    [InlineData(0, 0b010, 1f)]
    [InlineData(0b001, 0b1000, 1f)]
    [InlineData(0b1000, 0b010, 1f)]
    public void TheBestClassAttacksAndTheBestClassDefends(uint source, uint target, float expected)
    {
        var arena = new Arena(config: new() { elementalModifierGrid = Grid });
        var attacker = arena.AddLeft();
        var defender = arena.AddRight();
        attacker.unitConfig.classMask = source;
        defender.unitConfig.classMask = target;
        Assert.Equal(expected, attacker.GetElementalModifier(defender));
    }
}
