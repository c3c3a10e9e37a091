/*
 * Tests a button that repeats its action while held. With the mouse, the first hit comes as no
 * repeat, the later ones follow at shrinking pauses, and they end on release. With a key, one
 * press gives one action and one release. Both tests collect the callbacks in a list and place the
 * button on a screen before any input.
 */
namespace TinAndThread.Tests;

public class RepeatButtonTests
{
    [Fact]
    public void AHeldButtonGoesOnFasterAndFaster()
    {
        using var host = new HeadlessHost();
        var button = Ui.Button("+", Look.Second);
        var repeat = RepeatButton.On(button);
        repeat.triggerDelayCurve = static progress => Math.Min(1, progress);
        var hits = new List<(double Time, bool IsRepeat)>();
        var releases = 0;
        repeat.SetOnButtonActionCallback(isRepeat => hits.Add((host.World.Clock.RealTime, isRepeat)));
        repeat.SetOnButtonReleasedCallback(() => releases++);
        host.World.Scenes.Place(Ui.Screen("Default", button.At(Align.Centre)));
        host.Run(3);
        var middle = button.Transform.WorldPosition;
        host.World.Input.Press(Input.Mouse, middle);
        host.RunSeconds(1.2f);
        host.World.Input.Release(Input.Mouse, middle);
        host.Run(3);
        Assert.False(hits[0].IsRepeat);
        Assert.All(hits.Skip(1), hit => Assert.True(hit.IsRepeat));
        // Pairs each hit with the next, so n hits give n - 1 pauses. The first is the wait between
        // the press and the first repeat.
        var pauses = hits.Zip(hits.Skip(1), (one, next) => next.Time - one.Time).ToArray();
        Assert.InRange(pauses[0], 0.3, 0.34);
        Assert.True(pauses[^1] < pauses[0]);
        Assert.Equal(1, releases);
        var count = hits.Count;
        host.RunSeconds(1);
        // A second without a finger down must add no hit, which shows that the release really
        // stopped the repeating.
        Assert.Equal(count, hits.Count);
    }

    [Fact]
    public void AKeyActsOnce()
    {
        using var host = new HeadlessHost();
        var button = Ui.Button("+", Look.Second);
        var repeat = RepeatButton.On(button);
        var done = new List<string>();
        repeat.SetOnButtonActionCallback(isRepeat => done.Add(isRepeat ? "again" : "once"));
        repeat.SetOnButtonReleasedCallback(() => done.Add("let go"));
        host.World.Scenes.Place(Ui.Screen("Default", button.At(Align.Centre)));
        host.Run(3);
        host.Press(Key.Tab);
        host.Press(Key.Enter);
        Assert.Equal(["once", "let go"], done);
    }
}
