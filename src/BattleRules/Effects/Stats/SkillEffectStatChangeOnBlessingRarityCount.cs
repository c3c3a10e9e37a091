namespace BattleLib;

/// <summary>Grows with the blessings of one rarity that the player holds.</summary>
public sealed class SkillEffectStatChangeOnBlessingRarityCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectStatChangeOnCount(data, sender, target, origin)
{
    public override int ComputeCount() => senderSlot.player.GetBlessingCount((int)skillEffectData.secondaryValue);
}
