/*
 * Rolls once when an opponent targets the bearer and, on success, answers zero for the effect
 * chances asked of it until the action is over. OnUnitTargeted opens the dodge,
 * ApplyReceivedEffectProcResistance notes that something was really dodged, and
 * CheckSkillReactions closes the dodge and charges it to dodgeCount. The two flags carry the state
 * between these calls, so the calls must come in that order.
 */
namespace BattleLib;

/// <summary>Lets the bearer escape whole actions of its opponents, by chance.</summary>
public sealed class SkillEffectDodgeAll(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    const int Unlimited = -1;

    public bool dodgeThisAction;

    /// <summary>The action dodged really carried an effect onto the bearer; only such an action counts.</summary>
    public bool hasdodged;
    public int dodgeCount = (int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectDodgeAll ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    public override void OnUnitTargeted(UnitSlot sourceUnitSlot)
    {
        dodgeThisAction = false;
        // A count of zero stops further dodges, while -1 passes this test and is never counted
        // down.
        if (sourceUnitSlot.player == targetSlot.player || dodgeCount < 1 && dodgeCount != Unlimited || !IsTriggered()) return;
        if (!Chance.Succeeds(skillEffectData.secondaryValue)) return;
        dodgeThisAction = true;
        hasdodged = false;
    }

    public override float ApplyReceivedEffectProcResistance(SkillEffectData receivedEffectData, float currentValue, float originalValue)
    {
        if (!dodgeThisAction) return base.ApplyReceivedEffectProcResistance(receivedEffectData, currentValue, originalValue);
        hasdodged = true;
        return 0;
    }

    public override LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType)
    {
        if (!dodgeThisAction) return null;
        dodgeThisAction = false;
        if (!hasdodged || dodgeCount <= 0) return null;

        hasdodged = false;
        // With a count of 2, the first dodged action leaves 1 and the effect stays; the second
        // leaves 0 and ends it at once.
        if (--dodgeCount > 0) return null;
        remainingTurn = 0;
        Bearer?.CheckForFinishedSkills();
        return null;
    }
}
