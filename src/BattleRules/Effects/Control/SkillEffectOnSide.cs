/*
 * Keeps the side that a restriction covers and offers the Prevents test, which subclasses call
 * from the hook that they restrict.
 */
namespace BattleLib;

/// <summary>Base of the restrictions towards one side, or both.</summary>
public abstract class SkillEffectOnSide(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public UnitActionTargetSide preventedActionSide = (UnitActionTargetSide)(int)data.hardValue;

    protected bool Prevents(UnitActionTargetSide side) =>
        (preventedActionSide == UnitActionTargetSide.Both || preventedActionSide == side) && !IsFinished() && IsTriggered();

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    /// <summary>
    /// Different subclasses never merge with each other. A newer effect for another side passes the
    /// test even if it does not last longer.
    /// </summary>
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectOnSide newer && newer.GetType() == GetType()
            ? Absorb(newer, IsOutlastedBy(newer) || newer.preventedActionSide != preventedActionSide)
            : null;

    public override void Override(SkillEffect skillEffect)
    {
        base.Override(skillEffect);
        // The side is a copy made at construction, so it must be read again once the base has
        // merged the data, or the old side would stay in force.
        preventedActionSide = (UnitActionTargetSide)(int)skillEffectData.hardValue;
    }
}
