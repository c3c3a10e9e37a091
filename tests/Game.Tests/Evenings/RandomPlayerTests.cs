using System.Collections.Concurrent;
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>Whole evenings with somebody who does anything that a player can do.</summary>
public sealed class RandomPlayerTests(ITestOutputHelper output)
{
    /// <summary>A few; EVENINGS=300 plays so many, and EVENINGS=17-17 the one that a failure has named.</summary>
    [Fact]
    public void WhateverThePlayerDoesTheGameKeepsItsPromises()
    {
        var (faults, visited, pages) = (new ConcurrentBag<string>(), new ConcurrentBag<ScreenType>(), new ConcurrentBag<ScreenType>());
        Parallel.ForEach(Partitioner.Create(Seeds.AskedBy("EVENINGS"), EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
        {
            using var player = new RandomPlayer(seed);
            if (player.Play() is { } fault) faults.Add(fault);
            foreach (var screen in player.Visited) visited.Add(screen);
            foreach (var screen in player.Pages) pages.Add(screen);
        });
        output.WriteLine($"Reached: {string.Join(", ", visited.CountBy(static screen => screen).OrderByDescending(static screen => screen.Value).Select(static screen => $"{screen.Key} {screen.Value}"))}");
        output.WriteLine($"Never reached: {string.Join(", ", pages.Except(visited).Order())}");
        Assert.True(faults.IsEmpty, string.Join("\n\n", faults));
    }
}
