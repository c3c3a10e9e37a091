using System.Collections.Concurrent;
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>Whole climbs, played by the computer with the real fights.</summary>
public sealed class CastleClimbTests(ITestOutputHelper output)
{
    /// <summary>Teams of a week, of two and of a month, by the honey that there is until then.</summary>
    static readonly (int Toys, int Level)[] teams = [(12, 16), (18, 26), (24, 41)];

    [Fact]
    public void EveryClimbEndsAtTheLastChestOrInAnHonestDefeat() => Climb(6);

    /// <summary>A castle is worth a week when a fair player reaches its end in about half of all tries.</summary>
    [Fact, Trait("Category", "Slow")]
    public void FiveHundredClimbsAreNeitherAWalkNorAWall() => Assert.InRange(Climb(500), 0.38f, 0.62f);

    [Fact]
    public void TheMothsBallLastsUntilItsQueenFallsAndGivesItsGifts()
    {
        var climber = CastleClimber.Begin(8, toys: 24, level: 40, ball: "moths-ball", later: TimeSpan.FromDays(11));
        var ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        Assert.True(ball.IsCurrentGameplayRunning());
        Assert.True(climber.Climb());
        Assert.Empty(climber.Faults);
        output.WriteLine($"{ball.Score} stars");
        var (reached, pieces) = (ball.gifts.Count(gift => gift.score <= climber.Run.score), ball.gifts[0].loots[0].lootData.GetFeatureItem()!);
        Assert.InRange(reached, 1, 4);
        // Each of the two floors has 5 in its chest.
        Assert.Equal(10 * reached + 2 * 5, pieces.GetQuantity());
    }

    float Climb(int climbs)
    {
        var (reached, restarts, lost) = (0, 0, 0);
        var faults = new ConcurrentBag<string>();
        // Who climbs on the same thread shares its records: reading them would take most of the time.
        Parallel.For(1, climbs + 1, new ParallelOptions { MaxDegreeOfParallelism = 4 }, static () => (GameDataManager?)null, (seed, _, data) =>
        {
            var (toys, level) = teams[seed % teams.Length];
            var climber = CastleClimber.Begin(seed, toys, level, data: data);
            if (climber.Climb()) Interlocked.Increment(ref reached);
            Interlocked.Add(ref restarts, climber.Restarts);
            Interlocked.Add(ref lost, climber.Lost);
            foreach (var fault in climber.Faults) faults.Add($"{seed}: {fault}");
            return GameDataManager.Current;
        }, static _ => { });
        Assert.Empty(faults);
        output.WriteLine($"{reached} of {climbs} reached the last chest, with {lost} lost fights and {restarts} restarts on the way.");
        return (float)reached / climbs;
    }
}
