/*
 * Checks the ways progress is displayed: coloured text, a plain bar, a bar that runs through
 * several levels and a strip of numbered steps. Place puts a component on an object of its own in
 * a bare World. No host drives that world, so the animated bar moves only when its test calls
 * Step.
 */
using SkiaSharp;

namespace TinAndThread.Tests;

public class ProgressTests
{
    readonly World world = new();

    /// <summary>
    /// Below the goal, GetText colours the goal and GetInverseText the value; once it is reached,
    /// both colour the whole. A value of -1 reads as ???, and 20,000 is shortened to 20k.
    /// </summary>
    [Theory]
    [InlineData(5, 10, "5<color=#FF0000>/10</color>", "<color=#FF0000>5</color>/10")]
    [InlineData(10, 10, "<color=#FF0000>10/10</color>", "<color=#FF0000>10/10</color>")]
    [InlineData(-1, 20_000, "???<color=#FF0000>/20k</color>", "<color=#FF0000>???/20k</color>")]
    public void TheColourSaysWhetherTheGoalIsReached(long value, long goal, string text, string inverse)
    {
        Assert.Equal(text, ProgressUtils.GetText(value, goal, SKColors.Red));
        Assert.Equal(inverse, ProgressUtils.GetInverseText(value, goal, SKColors.Red));
    }

    T Place<T>(T component) where T : Component
    {
        world.Scenes.Place(new SceneObject("thing", new RectTransform(), component));
        return component;
    }

    /// <summary>
    /// The fill is the share of the way from floor to goal: (25 - 20) / (30 - 20) = 0.5. Where
    /// floor and goal are equal that division has no answer, and the bar must count as full.
    /// </summary>
    [Theory, InlineData(0, 29, 30, 29 / 30f), InlineData(0, 30, 30, 1), InlineData(30, 30, 30, 1), InlineData(0, 0, 0, 1), InlineData(20, 25, 30, 0.5f)]
    public void ABarWithNothingLeftToReachIsFull(long floor, long value, long goal, float expected)
    {
        var bar = Place(new UIProgressBar { fill = Place(new Image()), fullAnimation = Place(new Image()) });
        bar.Refresh(floor, value, goal);
        Assert.Equal(expected, bar.fill.Fill, 0.001f);
        Assert.Equal(expected >= 1, bar.fullAnimation!.IsActive);
    }

    [Fact]
    public void ABarRunsThroughItsLevelsToTheFinalValue()
    {
        var bar = Place(new UIProgressAnimatedBar { fill = Place(new Image()), text = Place(new Label()), levelText = Place(new Label()), waitTimeAfterCompletion = 0.1f });
        // One goal for each level passed: starting at level 3, the bar fills 100, then 150, and
        // stops at 90 of 200 on level 5. The eighty steps below give it 4 seconds for that.
        bar.RefreshAnimated([0, 0, 0], 40, 90, [100, 150, 200], 3, "", 3);
        var seen = new List<string>();
        for (var i = 0; i < 80; i++)
        {
            world.Step(0.05);
            if (seen.LastOrDefault() != bar.levelText!.Text) seen.Add(bar.levelText.Text);
        }
        Assert.Equal(["3", "4", "5"], seen);
        Assert.Equal(90 / 200f, bar.fill.Fill, 0.001f);
        // Start and end are the same and lie above the goal, so there is nothing to run through.
        // Without a further step the fill is capped at 1 and the level reads 7.
        bar.RefreshAnimated([0], 120, 120, [100], 7, "", 1);
        Assert.Equal((1f, "7"), (bar.fill.Fill, bar.levelText!.Text));
    }

    [Fact]
    public void StepsAreNumberedAndTheFirstStaysTheFirst()
    {
        var row = Place(new Image()).Object;
        var shown = new List<StripStep.StepState>();
        var strip = Place(new StripWithSteps<StripStep>
        {
            container = row, pathPrefab = new(() => StripPath.Line()), stepPrefab = new(() =>
            {
                var step = StripStep.Ring();
                // Replaces the looks of a step with recorders, so the list tells which state the
                // strip chose.
                step.states = [.. Enum.GetValues<StripStep.StepState>().Select(state => new MultiStateUI.State(() => shown.Add(state)))];
                return step;
            }),
        });
        strip.Add(validated: true, last: false, current: false);
        strip.Add(validated: true, last: false, current: true);
        strip.Add(validated: false, last: true, current: false);
        Assert.Equal([StripStep.StepState.FIRST, StripStep.StepState.VALIDATE, StripStep.StepState.EMPTY_LAST], shown);
        Assert.Equal(["1", "2", "3"], strip.steps.Select(step => step.Step.text!.Text));
        // Three steps and the two paths between them.
        Assert.Equal(5, row.Children.Count);
    }
}
