/*
 * Checks how ActionValueTrack spreads one total over the hits of an action, so that rounding loses
 * nothing. Values go in first, then the weights of the expected hits, and then each hit takes its
 * share.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class ActionValueTrackTests
{
    /// <summary>
    /// Three equal hits of 100 give 33, 33 and 34: the last one takes the rest. With 40 and 60 at
    /// equal weights, the hits are 40 and 60 and not 50 each.
    /// </summary>
    [Theory]
    [InlineData(100, 0, new[] { 1f, 1, 2 }, new[] { 25, 25, 50 })]
    [InlineData(100, 0, new[] { 1f, 1, 1 }, new[] { 33, 33, 34 })]
    // What a shield may stop comes first, apart from the rest.
    [InlineData(40, 60, new[] { 1f, 1 }, new[] { 40, 60 })]
    public void HitsAddUpExactly(int mitigated, int direct, float[] weights, int[] expected)
    {
        var track = new ActionValueTrack();
        track.IncreaseTotalValue(mitigated, 0, false);
        if (direct > 0) track.IncreaseTotalValue(direct, SkillEffectFlags.IgnoreMitigations, false);
        foreach (var weight in weights) track.AddToMaxWeight(weight);
        // The comparison is what runs the lazy Select, so the hits are applied in order here,
        // before AllIsApplied is asked.
        Assert.Equal(expected, weights.Select(track.ApplyWeight));
        Assert.True(track.AllIsApplied());
        Assert.Equal(direct > 0, track.RebuildFlag().HasFlag(SkillEffectFlags.IgnoreMitigations));
    }

    [Fact]
    public void WithoutCountedHitsTheFirstDeliversAll()
    {
        var track = new ActionValueTrack();
        track.IncreaseTotalValue(70, 0, false);
        Assert.Equal(70, track.ApplyWeight(1));
        Assert.Equal(0, track.GetLeftToApply());
    }
}
