using BattleLib;

namespace TinAndThread;

/// <summary>Makes the rules' blessings from their records.</summary>
public static class BlessingFactory
{
    public static Blessing CreateBlessing(BlessingData blessingData, int battleCount)
    {
        var skill = SkillFactory.CreateSkill(blessingData.skillData, false);
        if (blessingData.cantTargetOwnedUnit) skill?.flags |= Skill.SkillInfoFlags.CannotTargetOwnedUnit;
        if (blessingData.cantTargetMercenary) skill?.flags |= Skill.SkillInfoFlags.CannotTargetMercenary;
        return new(skill, blessingData.GetIntValue(), blessingData.targetUnit, battleCount)
        {
            classMask = blessingData.targetType == BlessingData.TargetType.SpecificClass ? (uint)blessingData.targetClass : 0,
            traitMask = blessingData.targetType == BlessingData.TargetType.SpecificTrait ? (uint)blessingData.targetTrait : 0,
        };
    }

    /// <summary>
    /// The blessings of one side. Of those that can't be stacked, the rarest of each identity stays.
    /// A blessing lasts the longer, the earlier it stands in the list.
    /// </summary>
    public static List<Blessing>? CreateBlessings(List<BlessingData>? blessingsData)
    {
        if (blessingsData is null) return null;
        var aged = blessingsData.Select((record, i) => (Record: record, Count: blessingsData.Count - i)).ToList();
        var single = aged.Where(entry => !entry.Record.isStackable).GroupBy(entry => entry.Record.blessingId).Select(same => same.MaxBy(entry => entry.Record.rarity));
        return [.. aged.Where(entry => entry.Record.isStackable).Concat(single).Select(entry => CreateBlessing(entry.Record, entry.Count))];
    }

    public static int[] GeneratePerRarityCount(List<BlessingData>? blessingsData) =>
        [.. Enum.GetValues<BlessingRarity>().Select(rarity => blessingsData?.Count(blessing => blessing.rarity == rarity) ?? 0)];
}
