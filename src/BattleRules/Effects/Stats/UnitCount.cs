namespace BattleLib;

/// <summary>Counts units for the effects that grow with a number of them.</summary>
static class UnitCount
{
    public static int Of(SkillEffect effect, SkillEffectUnitCountRule rule)
    {
        var player = effect.senderSlot.player;
        var count = 0;
        if ((rule & SkillEffectUnitCountRule.playerSide) != 0) count += OfSide(effect, rule, player);
        if ((rule & SkillEffectUnitCountRule.opponenSide) != 0) count += OfSide(effect, rule, player.GetOpponent());
        return count;
    }

    static int OfSide(SkillEffect effect, SkillEffectUnitCountRule rule, Player? player) =>
        player is null ? 0 : ForSide(effect, rule, player.GetUnitSlots(effect.skillEffectData.lineType, true));

    /// <summary>Without a word about life in the rule, the living count. Each unit must also meet the trigger conditions towards the bearer.</summary>
    public static int ForSide(SkillEffect effect, SkillEffectUnitCountRule rule, IReadOnlyList<UnitSlot> unitList)
    {
        var countsAll = (rule & SkillEffectUnitCountRule.allUnits) == SkillEffectUnitCountRule.allUnits;
        var countsDead = (rule & SkillEffectUnitCountRule.deadUnits) != 0;
        var countsSelf = (rule & SkillEffectUnitCountRule.countSelf) != 0;
        var count = 0;
        for (var i = 0; i < unitList.Count; i++)
        {
            var slot = unitList[i];
            if (slot.unit is not { } unit || slot == effect.targetSlot && !countsSelf) continue;
            if (!countsAll && unit.IsDead() != countsDead) continue;
            if (effect.skillEffectData.IsTriggerConditionValidated(unit, effect.Bearer)) count++;
        }
        return count;
    }
}
