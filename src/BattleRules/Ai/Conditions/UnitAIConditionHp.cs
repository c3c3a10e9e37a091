namespace BattleLib;

/// <summary>Compares the steered unit's hit points, in percent of its maximum.</summary>
public abstract class UnitAIConditionHp : UnitAICondition
{
    public int hpTreshold;

    protected float HpPercent => SteeredUnit is { } unit ? unit.currentHp * 100 / unit.GetTotalStats().hp : float.NaN;

    public override void Init(int parameter) => hpTreshold = parameter;
}

public sealed class UnitAIConditionHpAbove : UnitAIConditionHp
{
    public override bool IsConditionValid(Unit? target) => HpPercent >= hpTreshold;
}

public sealed class UnitAIConditionHpBelow : UnitAIConditionHp
{
    public override bool IsConditionValid(Unit? target) => HpPercent <= hpTreshold;
}
