namespace TinAndThread;

/// <summary>Enough of this: after some seconds between the two, drawn anew each time.</summary>
public sealed class AIDecisionTimeInState(float afterTimeMin, float afterTimeMax) : AIDecision
{
    float due;

    public float AfterTimeMin { get; set; } = afterTimeMin;
    public float AfterTimeMax { get; set; } = afterTimeMax;

    public override void OnEnterState() => due = AfterTimeMin + (AfterTimeMax - AfterTimeMin) * Level.Dice.NextSingle();

    public override bool Decide() => Brain.TimeInThisState >= due;
}
