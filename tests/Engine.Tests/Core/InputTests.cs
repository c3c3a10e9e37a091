using System.Numerics;

namespace Engine.Tests;

public class InputTests
{
    [Fact]
    public void TwoQuickTapsBetweenFramesAreSeenAsPressAndReleaseTwice()
    {
        var world = new World();
        for (var tap = 0; tap < 2; tap++)
        {
            world.Input.Press(Input.Mouse, new Vector2(10, 20));
            world.Input.Release(Input.Mouse, new Vector2(12, 20));
        }
        var seen = new List<FingerPhase?>();
        for (var frame = 0; frame < 5; frame++)
        {
            world.Step(0.02);
            seen.Add(world.Input.Fingers.SingleOrDefault()?.Phase);
        }
        Assert.Equal([FingerPhase.Began, FingerPhase.Ended, FingerPhase.Began, FingerPhase.Ended, null], seen);
    }
}
