/*
 * Tests how a state machine accepts, stacks and ends the states of a unit. State 0 lies at the
 * bottom; another state runs above it and gives way when it has finished. The constructor
 * registers three Named states, which write their entering and ending into told, allows 0 to 1, 0
 * to 2 and 1 to 2, and enters 0. Later tests add a state 3 that lasts as long as its feedback
 * players, so they move time with world.Step, while Named states count calls of machine.Update.
 */
namespace TinAndThread.Tests;

public class StateMachineTests
{
    readonly World world = new();
    readonly StateMachine machine = new();
    readonly Unit unit = new();
    readonly List<string> told = [];

    public StateMachineTests()
    {
        machine.RegisterState(0, () => new Named("idle", told, staysFor: int.MaxValue));
        machine.RegisterState(1, () => new Named("act", told, staysFor: 1));
        machine.RegisterState(2, () => new Named("wait", told, staysFor: 0));
        machine.RegisterTransitionList(0, 1);
        machine.RegisterTransitionList(0, 2);
        machine.RegisterTransitionList(1, 2);
        machine.SetCurrentState(0, null, new StateMachineStateParameters(unit));
    }

    /// <summary>
    /// No transition leads from 1 to itself, so the second request is refused, and its callback
    /// stays silent even when the running state 1 ends. The idle state below is then current again
    /// without entering a second time.
    /// </summary>
    [Fact]
    public void ARefusedRequestChangesNothingAndNeverCallsBack()
    {
        machine.SetCurrentState(1, null, new StateMachineStateParameters(unit));
        Assert.False(machine.SetCurrentState(1, _ => told.Add("called"), new StateMachineStateParameters(unit)));
        for (var i = 0; i < 3; i++) machine.Update();
        Assert.Equal(0, machine.GetCurrentStateId());
        Assert.Equal(["idle enters", "act enters", "act ends"], told);
        Assert.False(machine.SetCurrentState(9, null, new StateMachineStateParameters(unit)));
        Assert.Contains(world.Log.Errors, line => line.Contains("no state found for 9"));
    }

    [Fact]
    public void AFinishedStateGivesWayToWhatTheOneBelowAllows()
    {
        // State 2 finishes while it is being entered. The request for 1 is then measured against
        // state 0, which allows it; from 2 to 1 nothing is registered.
        machine.SetCurrentState(2, null, new StateMachineStateParameters(unit));
        Assert.True(machine.SetCurrentState(1, null, new StateMachineStateParameters(unit)));
        Assert.Equal(1, machine.GetCurrentStateId());
    }

    [Fact]
    public void StagesFollowEachOtherAndEachPlayerCountsOnce()
    {
        FeedbackPlayer shortOne = new(new Timeline { Duration = 0.05f }), longOne = new(new Timeline { Duration = 0.2f });
        world.Scenes.Place(new SceneObject("players", shortOne, longOne));
        // Still playing from before: its old run must not end the new one.
        longOne.Play();
        // The old run has 0.1 of its 0.2 seconds left. The three steps below make 0.15, which is
        // past the end of the old run but within the new one, so a wrong end would be counted
        // there.
        world.Step(0.1);
        var feedbacks = new UnitStateMultipleFeedbacks { prepareState = [], currentState = [shortOne, longOne] };
        machine.RegisterState(3, () => new Plain());
        machine.RegisterTransitionList(0, 3);
        var ended = 0;
        machine.SetCurrentState(3, _ => ended++, new StateMachineStateParameters(unit) { unitStateFeedbacks = feedbacks });
        for (var i = 0; i < 3; i++) world.Step(0.05);
        Assert.Equal(0, ended);
        for (var i = 0; i < 20; i++) world.Step(0.05);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void WithoutAnythingToPlayAStateIsOverAtOnceAndLeavesNobodyListening()
    {
        machine.RegisterState(3, () => new Plain());
        machine.RegisterTransitionList(0, 3);
        var ended = 0;
        // The callback comes inside this call, without any Step or Update.
        machine.SetCurrentState(3, _ => ended++, new StateMachineStateParameters(unit) { unitStateFeedbacks = new() });
        Assert.Equal(1, ended);
    }

    /// <summary>Its new look shows the whole of it once more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AToyThatChangesItsLookAtTheEndOfAStateLeavesIt(bool isMove)
    {
        var last = new FeedbackPlayer(new Timeline { Duration = 0.2f });
        world.Scenes.Place(new SceneObject("toy", unit, last));
        machine.RegisterState(3, () => isMove ? new UnitStateMoveTo() : new Plain());
        machine.RegisterTransitionList(0, 3);
        var ended = 0;
        var parameters = new UnitStateMoveToParameters(unit, static () => new(), new(10, 0, 0), 1000);
        parameters.unitStateFeedbacks!.endState = [last];
        machine.SetCurrentState(3, _ => ended++, parameters);
        for (var i = 0; i < 3; i++) Step();
        Assert.Equal((0, true), (ended, last.IsPlaying));
        // Three steps of 0.05 have not finished the 0.2 seconds of the end feedback. After the
        // change of look the state must still end, and call back once, within three more.
        parameters.OnVisualConfigChange();
        for (var i = 0; i < 3; i++) Step();
        Assert.Equal(1, ended);

        void Step()
        {
            world.Step(0.05);
            machine.Update();
        }
    }

    sealed class Plain : StateMachineState;

    sealed class Named(string name, List<string> told, int staysFor) : StateMachineState
    {
        int left = staysFor;

        public override void OnEnter()
        {
            base.OnEnter();
            told.Add(name + " enters");
            if (left == 0) FinishState();
        }

        /// <summary>
        /// The count is tested before it is lowered: with staysFor 1 the state outlives the first
        /// Update and finishes in the second.
        /// </summary>
        public override void Update()
        {
            if (left-- <= 0) FinishState();
        }

        public override void FinishState()
        {
            base.FinishState();
            told.Add(name + " ends");
        }
    }
}
