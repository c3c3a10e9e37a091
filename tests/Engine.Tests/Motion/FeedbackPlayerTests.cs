/*
 * Counts how often a FeedbackPlayer raises Completed after plays that overlap, are empty, fail,
 * are stopped or lose their active object. The constructor places the owner in the scene of a
 * headless host, and the tests advance that host and read the counter. xUnit builds the class anew
 * for each test, so the counter starts at zero.
 */
namespace Engine.Tests;

/// <summary>Battles wait for these completions: one too few stops them for ever, one too many skips a turn.</summary>
public class FeedbackPlayerTests
{
    readonly HeadlessHost host = new();
    readonly SceneObject owner = new("Owner");
    readonly FeedbackPlayer player = new() { Timeline = { { 0.2f, () => { } }, { 0.1f, 0.4f, _ => { } } } };
    int completed;

    public FeedbackPlayerTests()
    {
        owner.Add(player);
        player.Completed += () => completed++;
        host.World.Scenes.Place(owner);
    }

    [Fact]
    public void AnswersEachPlayOnceAndNeverInsideIt()
    {
        // The later end counts: 0.1 + 0.4 = 0.5, not the cue at 0.2.
        Assert.Equal(0.5f, player.TotalDuration, 4);
        player.Play();
        // Ten frames are about 0.17 seconds, so the second play begins while the first still runs.
        host.Run(10);
        player.Play();
        Assert.Equal(0, completed);
        host.RunSeconds(2);
        Assert.Equal(2, completed);
    }

    [Fact]
    public void AnEmptyOneAnswersToo()
    {
        player.Timeline = [];
        player.Play();
        Assert.Equal(0, completed);
        host.Run(2);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void AnswersWhenItsObjectGoesAwayOrSleeps()
    {
        player.Play();
        host.Run(3);
        owner.IsActive = false;
        Assert.Equal(1, completed);
        player.Play();
        host.Run(3);
        Assert.Equal(2, completed);
    }

    [Fact]
    public void AFaultInACueDoesNotKeepItFromEnding()
    {
        player.Timeline.Add(0.3f, () => throw new InvalidOperationException("boom"));
        player.Play();
        host.RunSeconds(1);
        Assert.Equal(1, completed);
        Assert.Single(host.World.Log.Errors);
    }

    [Fact]
    public void StopEndsItWithoutAnAnswer()
    {
        player.Play();
        host.Run(3);
        player.Stop();
        host.RunSeconds(1);
        Assert.Equal(0, completed);
    }
}
