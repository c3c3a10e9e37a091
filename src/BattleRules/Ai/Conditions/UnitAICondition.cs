namespace BattleLib;

/// <summary>Says whether an action may be chosen now.</summary>
public abstract class UnitAICondition
{
    public UnitAIAction? parent;

    protected Unit? SteeredUnit => parent?.unitSlot?.unit;

    /// <param name="target">The unit in the slot that the action aims at.</param>
    public abstract bool IsConditionValid(Unit? target);

    /// <summary>Takes the one number that the condition's record has for it.</summary>
    public virtual void Init(int parameter)
    {
    }

    public UnitAICondition Clone() => (UnitAICondition)MemberwiseClone();
}
