/*
 * Plays the dodge feedbacks of a unit and tells why an effect failed on it. The callback of the
 * feedbacks clears animationRunning, and the next Update finishes the state.
 */
using BattleLib;

namespace TinAndThread;

public sealed class UnitStateDodgeParameters(Unit unit, SkillFailureEffect skillFailureEffect) : StateMachineStateParameters(unit)
{
    public readonly SkillFailureEffect skillFailureEffect = skillFailureEffect;
}

/// <summary>The unit gets out of the way, or shrugs an effect off.</summary>
public sealed class UnitStateDodge : StateMachineState
{
    SkillFailureEffect? skillFailureEffect;
    bool animationRunning;

    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        // Parameters of another type give null: the unit then dodges without telling a cause.
        skillFailureEffect = (parameters as UnitStateDodgeParameters)?.skillFailureEffect;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        // Set before the feedbacks start, as a callback that came at once would otherwise be
        // overwritten and the state would not end.
        animationRunning = true;
        SetCurrentFeedback(unit.GetDodgeFeedbacks(), () =>
        {
            animationRunning = false;
            SetCurrentFeedback(null, null);
        });
        if (skillFailureEffect is not null) unit.TellFailure(skillFailureEffect.failureCause, skillFailureEffect.causeByOpposedEffect);
    }

    public override void Update()
    {
        if (!animationRunning) FinishState();
    }
}
