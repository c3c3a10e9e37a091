/*
 * Pins down the sources of chance and order that a replay depends on: the number sequence of a
 * seed, the ranges drawn from it, its separation by thread, the rounding of percentages and the
 * way the platform sorts equal keys. The expected values are recorded results, so a failure means
 * that replays would run differently.
 */
using BattleLib;

namespace BattleRules.Tests;

public class RandomTests
{
    [Theory]
    [InlineData(292929, 467478574, 512932792, 539453717)]
    [InlineData(-1, 727043104, 600313432, 599143557)]
    [InlineData(42, 911625901, 569979368, 333948573)]
    public void ASeedAlwaysGivesTheSameSequence(int seed, params int[] expected)
    {
        var generator = new SubtractiveGenerator(seed);
        // The position wraps after 54: three draws go from 54 through 0 and 1 to 2.
        Assert.Equal(54, generator.Pos);
        Assert.Equal(expected, Enumerable.Range(0, 3).Select(_ => generator.Next()));
        Assert.Equal(2, generator.Pos);
    }

    [Fact]
    public void DrawsStayInTheirRangesAndReachBothEnds()
    {
        RandomHelper.SetDetermenisticSeed(5);
        // The first argument is the number of values and the second the lowest, so 6 and 1 give a
        // die.
        var dice = Enumerable.Range(0, 500).Select(_ => RandomHelper.GetNextDeterministic(6, 1)).ToList();
        Assert.Equal((1, 6), (dice.Min(), dice.Max()));
        // A negative bound counts by its size: -10 gives 0 to 9.
        var negative = Enumerable.Range(0, 500).Select(_ => RandomHelper.GetNextDeterministic(-10)).ToList();
        Assert.Equal((0, 9), (negative.Min(), negative.Max()));
        Assert.Equal(0, RandomHelper.GetNextDeterministic(1));
        Assert.All(Enumerable.Range(0, 500), _ => Assert.InRange(RandomHelper.GetNextDeterministicDouble(), 0, 0.999999999));

        RandomHelper.SetDetermenisticSeed(7);
        var raw = RandomHelper.GetNextDeterministic();
        // Seeding again rewinds the sequence, so both calls see the same draw; a bound of 0
        // returns it unscaled.
        RandomHelper.SetDetermenisticSeed(7);
        Assert.Equal(raw, RandomHelper.GetNextDeterministic(0));
    }

    [Fact]
    public void ThreadsDoNotDisturbEachOther()
    {
        // Each run seeds and draws on its own thread. If the state were shared, another run's
        // seeding or draws would fall in between and change the sequence.
        int[] Draw()
        {
            RandomHelper.SetDetermenisticSeed(9);
            return Enumerable.Range(0, 2000).Select(_ => RandomHelper.GetNextDeterministic()).ToArray();
        }

        var expected = Draw();
        var results = new int[8][];
        Parallel.For(0, results.Length, i => results[i] = Draw());
        Assert.All(results, result => Assert.Equal(expected, result));
    }

    /// <summary>
    /// Binary fractions make this delicate: 0.29f lies just below 0.29 and could be cut to 28,
    /// while 0.3f lies just above 0.3 and would beat roll 30 as well if it were not rounded.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 30)]
    [InlineData(0.29f, 29)]
    [InlineData(0.07f, 7)]
    [InlineData(0f, 0)]
    [InlineData(1f, 100)]
    public void AFractionSucceedsOnAsManyOfTheHundredRollsAsItSays(float fraction, int expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 100).Count(roll => Chance.Percent(fraction) > roll));

    /// <summary>The order of equal keys decides the order of random draws, so replays hang on the sort of the platform.</summary>
    [Theory]
    [InlineData("1a 1b", "1a 1b")]
    [InlineData("2a 1b", "1b 2a")]
    [InlineData("2a 2b 1c", "1c 2b 2a")]
    [InlineData("1a 2b 2c 1d", "1a 1d 2b 2c")]
    public void ListsAreSortedAsReplaysExpect(string input, string expected)
    {
        var items = input.Split(' ').ToList();
        // Only the digit is compared; the letter shows where equal items ended up. With three
        // items, 2a and 2b change places.
        items.Sort((a, b) => a[0].CompareTo(b[0]));
        Assert.Equal(expected, string.Join(' ', items));
    }

    [Fact]
    public void LongListsDoNotKeepTheOrderOfEquals()
    {
        var items = Enumerable.Range(0, 20).ToList();
        // All items count as equal, so any movement comes from the algorithm. Twenty items exceed
        // the 16 up to which .NET uses a plain insertion sort, so partitioning shuffles them.
        items.Sort((a, b) => 0);
        Assert.Equal([0, 17, 16, 15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 18, 19], items);
    }
}
