/*
 * Creates a unit for the sender's player in the target slot from a copy of the linked
 * configuration. Health and attack are each either a fixed number from the data or a share of the
 * sender's base stat. Without a linked configuration nothing is summoned.
 */
namespace BattleLib;

/// <summary>Summons a unit into a slot that is empty or holds a dead unit.</summary>
public sealed class SkillEffectInvocation(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectInstant(data, sender, target, false, origin, false)
{
    /// <summary>Instead of a stat: the linked configuration gives a percentage of the sender's.</summary>
    const float ShareOfSender = -1;

    public UnitSlot? unitInvokedSlot;

    /// <summary>
    /// Apply never reads the unit in the target slot, so the slot may be empty.
    /// </summary>
    public override bool CanBeLaunchOnEmptySlot() => true;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var result = new SkillEffectResult(this);
        if (skillEffectData.linkedUnitConfig is not { } linkedConfig) return result;

        // The values are changed below, so work on a clone and leave the linked configuration as
        // it is for the next summon.
        var config = linkedConfig.Clone();
        var sender = senderSlot.unit!;
        var (stats, senderStats) = (config.baseStats, sender.GetBaseStats());
        stats.hp = stats.startingHp = Choose(skillEffectData.hardValue, stats.hp, senderStats.hp);
        stats.attack = Choose(skillEffectData.dynamicValue, stats.attack, senderStats.attack);
        config.typeFlags = sender.GetUnitConfig().typeFlags;

        if (senderSlot.player.CreateUnit(config, target, true) is { } summon)
        {
            summon.SetBeSkeleton(skillEffectData.boolValue);
            summon.SetAI(skillEffectData.linkedUnitAI?.Clone());
        }
        unitInvokedSlot = target;
        return result;
    }

    /// <summary>
    /// A fixedValue of -1 with percent 30 and a sender value of 155 gives 46.5, cut to 46; a
    /// fixedValue of 500 gives 500 and ignores the percentage.
    /// </summary>
    static float Choose(float fixedValue, float percent, float senderValue) =>
        fixedValue == ShareOfSender ? MathF.Truncate(senderValue * percent / 100) : fixedValue;
}
