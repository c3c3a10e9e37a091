namespace BattleLib;

/// <summary>Compares hit points, in percent of their maximum.</summary>
public abstract class UnitAIConditionHp : UnitAICondition
{
    public int hpTreshold;

    /// <summary>Of the steered unit.</summary>
    protected float HpPercent => SteeredUnit is { } unit ? PercentOf(unit) : float.NaN;

    protected static float PercentOf(Unit unit) => unit.currentHp * 100 / unit.GetTotalStats().hp;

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

/// <summary>Somebody who stands on the own side, the steered unit too, is as weak as that.</summary>
public sealed class UnitAIConditionFriendHpBelow : UnitAIConditionHp
{
    public override bool IsConditionValid(Unit? target) =>
        SteeredUnit?.player.unitSlots.Exists(slot => slot.unit is { } friend && !friend.IsDead() && PercentOf(friend) <= hpTreshold) == true;
}
