/*
 * Drives an animator of three states through a trigger, the end of a clip and a condition, and
 * checks the order in which it left and entered them.
 */
namespace Engine.Tests;

public class AnimatorTests
{
    [Fact]
    public void FollowsTriggersConditionsAndTheEndOfClips()
    {
        using var host = new HeadlessHost();
        var animator = new Animator(
            new AnimatorState("Idle") { Transitions = [new("Jump", Trigger: "Activate"), new("Sleep", When: me => me.Is("Tired"))] },
            new AnimatorState("Jump", new Clip("jump", 0.5f)) { Tag = 7, Transitions = [new("Idle", AfterClip: true)] },
            new AnimatorState("Sleep"));
        List<string> path = [];
        animator.Entered += state => path.Add(state.Name);
        animator.Exited += state => path.Add($"-{state.Name}{state.Tag}");
        host.World.Scenes.Place(new SceneObject("Toy", animator));

        animator.SetTrigger("Activate");
        host.Run(3);
        Assert.Equal("Jump", animator.State?.Name);
        // The jump clip lasts 0.5 seconds, so one second is enough for AfterClip to lead back to
        // Idle.
        host.RunSeconds(1);
        Assert.Equal("Idle", animator.State?.Name);
        animator.Set("Tired", true);
        host.Run(2);
        Assert.Equal(["Idle", "-Idle0", "Jump", "-Jump7", "Idle", "-Idle0", "Sleep"], path);
    }
}
