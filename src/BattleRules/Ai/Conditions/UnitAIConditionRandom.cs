namespace BattleLib;

/// <summary>Holds by chance, in percent. Each question draws a roll.</summary>
public sealed class UnitAIConditionRandom : UnitAICondition
{
    public int limit;

    public override bool IsConditionValid(Unit? target) => RandomHelper.GetNextDeterministic(100) < limit;
    public override void Init(int parameter) => limit = parameter;
}
