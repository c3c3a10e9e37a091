namespace TinAndThread;

/// <summary>Now and then: so many of so many times. It makes up its mind when the state begins.</summary>
public sealed class AIDecisionRandom(int totalChance, int odds) : AIDecision
{
    bool isSo;

    public int TotalChance { get; set; } = totalChance;
    public int Odds { get; set; } = odds;

    public override void OnEnterState() => isSo = Level.Dice.Next(TotalChance) < Odds;

    public override bool Decide() => isSo;
}
