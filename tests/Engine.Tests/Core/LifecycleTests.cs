/*
 * Pins down the order in which a World calls its components, runs their routines and loads scenes.
 * Diarist components write each callback into a shared diary, and the tests compare it with the
 * expected lines after stepping the world by hand. The diary is static, so the constructor empties
 * it for the new instance that xUnit makes for each test; tests of one class do not run side by
 * side.
 */
using System.Collections;

namespace Engine.Tests;

public class LifecycleTests
{
    readonly World world = new();
    /// <summary>
    /// Static so that the nested Diarist can write to it without being handed the test instance.
    /// </summary>
    static readonly List<string> diary = [];

    public LifecycleTests() => diary.Clear();

    sealed class Diarist : Component
    {
        void Note(string what) => diary.Add($"{Object.Name} {what}");
        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStarted() => Note("started");
        protected override void OnFrame() => Note("frame");
        protected override void OnLateFrame() => Note("late");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");
    }

    static SceneObject Family() => new("mother", new Diarist()) { new SceneObject("child", new Diarist()) };

    [Fact]
    public void AWholeTreeIsCreatedBeforeAnyOfItStarts()
    {
        var mother = new Template("family", Family).Place();
        // Marks the moment Place returns: created and enabled come before it, while started waits
        // for the first step.
        diary.Add("init");
        world.Step(0.02);
        Assert.Equal(["mother created", "child created", "mother enabled", "child enabled", "init",
            "mother started", "child started", "mother frame", "child frame", "mother late", "child late"], diary);

        diary.Clear();
        mother.Destroy();
        // Destroy does not take the object away at once; it exists until the next step, so code
        // may still hold it for the rest of the frame.
        Assert.True(mother.Exists());
        world.Step(0.02);
        Assert.False(mother.Exists());
        // Frame lines are filtered out, so the test leaves open whether a doomed object gets a
        // last frame. Disabling goes from parent to child, destroying from child to parent.
        Assert.Equal(["mother disabled", "child disabled", "child destroyed", "mother destroyed"], diary.Where(line => !line.Contains("frame") && !line.Contains("late")));
    }

    [Fact]
    public void AnInactiveParentStopsItsChildren()
    {
        var mother = new Template("family", Family).Place();
        world.Step(0.02);
        mother.IsActive = false;
        // Cleared after the deactivation, so its disabled notes are gone and an empty diary means
        // that no frame callbacks ran.
        diary.Clear();
        world.Step(0.02);
        Assert.Empty(diary);
        mother.IsActive = true;
        world.Step(0.02);
        // There is no started line here, because a component that has started once is merely
        // enabled again.
        Assert.Equal(["mother enabled", "child enabled", "mother frame", "child frame", "mother late", "child late"], diary);
    }

    [Fact]
    public void ARoutineRunsToItsFirstWaitAtOnceAndEndsWithItsObject()
    {
        var steps = new List<int>();
        IEnumerator Inner() { steps.Add(2); yield return null; steps.Add(3); }
        IEnumerator Outer(Action last)
        {
            steps.Add(1);
            yield return Inner();
            yield return Wait.Seconds(0.1f);
            steps.Add(4);
            try { while (true) yield return null; }
            finally { last(); }
        }
        var diarist = new Diarist();
        world.Scenes.Place(new SceneObject("one", diarist));
        var routine = diarist.StartRoutine(Outer(() => steps.Add(5)));
        // StartRoutine runs at once through Outer into Inner and stops at the first yield, so 1
        // and 2 are there before any step.
        Assert.Equal([1, 2], steps);
        // This step resumes Inner, which adds 3 and ends; Outer then reaches its wait of 0.1
        // seconds.
        world.Step(0.05);
        Assert.Equal([1, 2, 3], steps);
        // Four steps of 0.05 make 0.2 seconds, enough to outlast the wait, add 4 and enter the
        // endless loop.
        for (var i = 0; i < 4; i++) world.Step(0.05);
        Assert.Equal([1, 2, 3, 4], steps);
        // The loop never ends by itself, so 5 can come only from the finally block, run when
        // deactivating the object ends the routine.
        diarist.Object.IsActive = false;
        Assert.True(routine.IsDone);
        Assert.Equal([1, 2, 3, 4, 5], steps);
    }

    [Fact]
    public void AFaultInAPartOfARoutineStillRunsTheFinallyBlocksAroundIt()
    {
        var ended = false;
        // The first yield moves the fault out of StartRoutine and into the next step.
        IEnumerator Bad() { yield return null; throw new InvalidOperationException("moth hole"); }
        IEnumerator Outer()
        {
            // Outer is suspended here when Bad throws, and the exception does not pass through it
            // by itself; its finally block runs only if the world resumes or disposes it after the
            // fault.
            try { yield return Bad(); }
            finally { ended = true; }
        }
        var diarist = new Diarist();
        world.Scenes.Place(new SceneObject("one", diarist));
        diarist.StartRoutine(Outer());
        world.Step(0.02);
        Assert.True(ended);
        Assert.Contains("moth hole", Assert.Single(world.Log.Errors));
    }

    [Fact]
    public void AFaultInOneComponentIsLoggedAndTheOthersGoOn()
    {
        // Placed before the good one, so that a fault which broke off a round in placing order
        // would leave the diary without its frame line.
        world.Scenes.Place(new SceneObject("bad", new Faulty()));
        world.Scenes.Place(new SceneObject("good", new Diarist()));
        world.Step(0.02);
        Assert.Contains("good frame", diary);
        Assert.Contains("moth hole", Assert.Single(world.Log.Errors));
    }

    sealed class Faulty : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("moth hole");
    }

    [Fact]
    public void ASceneWaitsAtNinetyPercentAndAnOvertakenLoadIsDiscarded()
    {
        world.Assets.Add(new Template("scenes/attic", () => new SceneObject("dust")));
        world.Assets.Add(new Template("scenes/cellar", () => new SceneObject("coal")));
        var attic = world.Scenes.Load("attic");
        // Without leave to activate, the load stops at SceneLoad.Held however many steps follow.
        attic.MayActivate = false;
        for (var i = 0; i < 5; i++) world.Step(0.02);
        Assert.Equal(SceneLoad.Held, attic.Progress);

        // Begun while the attic is still held; once that is discarded, the cellar must become
        // active and no object of the attic may turn up.
        var cellar = world.Scenes.Load("cellar");
        attic.Discard();
        for (var i = 0; i < 5; i++) world.Step(0.02);
        Assert.True(cellar.IsDone);
        Assert.Equal("cellar", world.Scenes.Active.Name);
        Assert.NotNull(world.Scenes.Find("coal"));
        Assert.Null(world.Scenes.Find("dust"));
    }
}
