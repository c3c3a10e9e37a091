/*
 * Feeds presses and releases straight into the input of a World and reads back what a frame sees
 * after each Step. No window or host is involved, so the tests decide which events fall between
 * two frames.
 */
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
        // Four events arrived before the first step and come out one per frame; the fifth frame
        // has no finger left, hence null.
        Assert.Equal([FingerPhase.Began, FingerPhase.Ended, FingerPhase.Began, FingerPhase.Ended, null], seen);
    }

    /// <summary>What lifts while the window is hidden tells nobody.</summary>
    [Fact]
    public void WhoeverHidesTheWindowLetsGo()
    {
        var world = new World();
        world.Input.Press(Input.Mouse, new Vector2(10, 20));
        world.Input.Press(Key.W);
        world.Step(0.02);
        // No release is ever reported here: the pause itself cancels the finger, which is shown
        // for one frame and then gone.
        world.Pause(true);
        world.Pause(false);
        world.Step(0.02);
        Assert.Equal((FingerPhase.Cancelled, false), (world.Input.Fingers.Single().Phase, world.Input.IsHeld(Key.W)));
        world.Step(0.02);
        Assert.Empty(world.Input.Fingers);
    }
}
