/*
 * Tests the delayed check of a name field by setting its text, stepping the world and reading the
 * answers it passed to the callback.
 */
namespace TinAndThread.Tests;

public class NameCheckTests
{
    readonly World world = new();
    readonly List<bool> answers = [];
    readonly ProfanityCheck check = ProfanityCheck.Field("");

    public NameCheckTests()
    {
        world.Scenes.Place(check);
        check.Init("Mira", answers.Add);
    }

    /// <summary>
    /// Steps in twentieths of a second, so a second is twenty steps and a delay can run out between
    /// them.
    /// </summary>
    void Wait(float seconds)
    {
        for (var i = 0; i < seconds * 20; i++) world.Step(0.05);
    }

    /// <summary>
    /// The name given to Init is refused as well. Spaces and line breaks around a name do not count
    /// against it.
    /// </summary>
    [Theory, InlineData("Mi", false), InlineData("Mira", false), InlineData("<b>Mo</b>", false), InlineData("Moth", true), InlineData("  Moth \n", true)]
    public void ANameIsAcceptedAfterAMoment(string name, bool isFine)
    {
        check.Text = name;
        Assert.Equal([false], answers);
        Wait(1);
        Assert.Equal(isFine, answers[^1]);
        Assert.Equal((isFine, !isFine, false), (check.ok!.IsActive, check.error!.IsActive, check.loading!.IsActive));
    }

    [Fact]
    public void WhoLeavesTheFieldFindsTheNameWithoutWhatIsTooMuch()
    {
        check.TakeKeyboard();
        check.Text = "  Moth ";
        Focus.Set(null);
        Assert.Equal("Moth", check.Text);
    }

    /// <summary>
    /// 0.8 seconds pass in all without acceptance, because the second text restarts the delay.
    /// Another 0.3 make 0.7 since the last change, which is enough for exactly one acceptance.
    /// </summary>
    [Fact]
    public void ANewLetterBeginsTheCheckAnew()
    {
        check.Text = "Moth";
        Wait(0.4f);
        check.Text = "Moths";
        Wait(0.4f);
        Assert.DoesNotContain(true, answers);
        Wait(0.3f);
        Assert.Single(answers, true);
    }
}
