namespace BattleLib;

/// <summary>Somebody who stands on the own side has at most so much of his health, in percent.</summary>
public sealed class UnitAIConditionFriendHpBelow : UnitAICondition
{
    public int hpTreshold;

    public override bool IsConditionValid(Unit? target) => SteeredUnit?.player.unitSlots.Exists(slot =>
        slot.unit is { } friend && !friend.IsDead() && friend.currentHp * 100 / friend.GetTotalStats().hp <= hpTreshold) == true;

    public override void Init(int parameter) => hpTreshold = parameter;
}
