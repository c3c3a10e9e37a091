/*
 * Runs tweens on the frames of a headless host and checks their last value and how often their
 * callbacks come. OneSecond is the common case: linear from 0 to 100, with one counter for
 * completion and one for any kind of ending. The tests never hand a tween to the host; running the
 * host moves it.
 */
namespace Engine.Tests;

public class TweenTests
{
    readonly HeadlessHost host = new();
    float value = -1;
    int completed, ended;

    Tween OneSecond() => Tween.Value(0, 100, 1, v => value = v).Ease(Easing.Linear).Then(() => completed++).Finally(() => ended++);

    [Fact]
    public void ReachesItsEndExactlyAndSaysSoOnce()
    {
        OneSecond();
        host.Run(30);
        Assert.InRange(value, 48, 52);
        host.Run(100);
        Assert.Equal((100, 1, 1), (value, completed, ended));
    }

    /// <summary>Not a hair before it: somebody may wait for that very number.</summary>
    [Fact]
    public void ReachesItsEndExactlyFromAnywhere()
    {
        // Adding a rounded difference to the start can miss 0.4 by a bit, so many starts are tried
        // and compared without tolerance.
        for (var from = 0f; from < 0.4f; from += 0.001f)
        {
            Tween.Value(from, 0.4f, 1, v => value = v).Complete();
            Assert.Equal(0.4f, value);
        }
    }

    [Theory]
    [InlineData(1, 100), InlineData(2, 0), InlineData(3, 100)]
    public void YoyoEndsWhereItsLastRoundLeads(int rounds, float end)
    {
        // Round 2 runs back to 0 and round 3 forth to 100; three more frames give some slack.
        OneSecond().Loop(rounds, yoyo: true);
        host.Run(60 * rounds + 3);
        Assert.Equal((end, 1), (value, completed));
    }

    [Fact]
    public void KilledOneStaysWhereItIsAndDoesNotComplete()
    {
        var tween = OneSecond();
        host.Run(30);
        var before = value;
        tween.Kill();
        tween.Complete();
        host.Run(100);
        Assert.Equal((before, 0, 1), (value, completed, ended));
    }

    [Fact]
    public void EndsWithItsOwnerAndSurvivesCallbacksThatKillOrThrow()
    {
        var owner = new SceneObject("Owner");
        host.World.Scenes.Place(owner);
        OneSecond().Of(owner);
        // Declared first because the callback captures the variable, which is filled only once
        // Value has returned.
        Tween? self = null;
        self = Tween.Value(0, 1, 1, _ => self!.Kill());
        Tween.Value(0, 1, 1, _ => throw new InvalidOperationException("boom"));
        host.Run();
        owner.Destroy();
        host.Run(100);
        Assert.Equal((0, 1), (completed, ended));
        // One error after 101 frames: the tween that throws is not called again.
        Assert.Single(host.World.Log.Errors);
    }

    [Fact]
    public void UnscaledOnesRunWhileTheGameStandsStill()
    {
        host.World.Clock.Scale = 0;
        OneSecond();
        host.Run(100);
        Assert.Equal(0, completed);
        OneSecond().Unscaled().Delay(0.5f);
        // Delay and length make 1.5 seconds, 90 frames, so 60 are too few and 100 enough.
        host.Run(60);
        Assert.Equal(0, completed);
        host.Run(40);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void EveryEasingStartsAtZeroAndArrives()
    {
        foreach (var easing in Enum.GetValues<Easing>())
        {
            Assert.Equal((0f, 1f), (easing.At(0), easing.At(1)));
            if (easing != Easing.Hold) Assert.InRange(easing.At(0.9999f), 0.99f, 1.01f);
        }
    }
}
