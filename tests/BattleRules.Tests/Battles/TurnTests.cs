/*
 * Pins the turn order of a battle, the seed it draws from, and what starting a turn does to the
 * units on the field. A turn is opened with StartTurn and closed with EndTurn by the player whose
 * turn it is. The index moves to the next player, and the turn count grows when it returns to the
 * first.
 */
using BattleLib;

namespace BattleRules.Tests.Battles;

public class TurnTests
{
    [Fact]
    public void PlayersTakeTurnsAndTheCountGrowsAfterTheLast()
    {
        var (battle, left, right) = Sides(new());
        Assert.True(battle.StartTurn(out _));
        // The left player is on turn, so the right one is refused: no result comes out and the
        // index stays at 0.
        Assert.False(battle.EndTurn(right, out var refused));
        Assert.Null(refused);
        Assert.Equal(0, battle.currentPlayerTurnIndex);

        Assert.True(battle.EndTurn(left, out _));
        Assert.Equal((1, 1), (battle.currentPlayerTurnIndex, battle.Turns));
        battle.StartTurn(out _);
        battle.EndTurn(right, out _);
        Assert.Equal((0, 2), (battle.currentPlayerTurnIndex, battle.Turns));

        battle.StartTurn(out _);
        battle.EndTurn(left, out _);
        // The left player has just ended its turn, so the index stood at 1. Ending the wave sets
        // it back to 0 without counting a turn.
        battle.EndWave();
        Assert.Equal((0, 2), (battle.currentPlayerTurnIndex, battle.Turns));
        Assert.Same(left, battle.GetCurrentPlayerTurn());
    }

    /// <summary>
    /// A fixed seed of 0 means none, so the token 42 is used; 7 replaces it. The first draw is
    /// compared, so building the arena must not use up draws.
    /// </summary>
    [Theory]
    [InlineData(0, 42, 42)]
    [InlineData(7, 42, 7)]
    public void AFixedSeedWinsOverTheToken(int fixedSeed, int token, int expected)
    {
        _ = new Arena(token, new() { fixedRandomSeedValue = fixedSeed });
        Assert.Equal(new SubtractiveGenerator(expected).Next(), RandomHelper.GetNextDeterministic());
    }

    [Fact]
    public void EveryUnitOnTheFieldHasAPlaceInTheResultsOfATurn()
    {
        var arena = new Arena();
        arena.AddLeft().AddHp(-100, 0);
        arena.AddLeft();
        arena.battle.StartTurn(out var result);
        // The dead unit in the first slot has an entry too; the empty slots have none.
        Assert.Equal(arena.left.unitSlots.Take(2), result.unitEffects.Select(effect => effect.unitSlot));
        Assert.Null(result.skill);
    }

    [Fact]
    public void OnlySkeletonsStayOnTheFieldAfterTheTurn()
    {
        var arena = new Arena();
        var (skeleton, ghost) = (arena.AddLeft(), arena.AddLeft());
        ghost.SetBeSkeleton(false);
        skeleton.AddHp(-100, 0);
        ghost.AddHp(-100, 0);
        // Death alone does not clear the slot. The start of the next turn does, and spares the
        // skeleton.
        Assert.Same(ghost, arena.left.unitSlots[1].unit);
        arena.battle.StartTurn(out _);
        Assert.Same(skeleton, arena.left.unitSlots[0].unit);
        Assert.Null(arena.left.unitSlots[1].unit);
    }

    static (Battle, Player, Player) Sides(Arena arena) => (arena.battle, arena.left, arena.right);
}
