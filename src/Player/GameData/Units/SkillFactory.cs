using BattleLib;

namespace TinAndThread;

/// <summary>Makes the rules' skills from their records: new ones for every battle, so that no cooldown outlives it.</summary>
public static class SkillFactory
{
    public static Skill? CreateSkill(SkillData? skillData, bool forcePassive)
    {
        if (skillData is null) return null;
        var effects = skillData.skillEffectDatas.ConvertAll(entry =>
        {
            var effect = entry.GenerateBattleLibSkillEffect();
            if (forcePassive) effect.ForceAsPassive();
            effect.removeWhenSourceLeaveBattle = skillData.removeOnLeaveBattlefield;
            effect.reapplyOnNewOpponentWave = skillData.restartOnNewOpponentWave;
            effect.restartOnRespawn = skillData.restartOnRespawn;
            return effect;
        });
        var skill = new Skill(skillData.internalId, effects)
        {
            clientRef = skillData,
            targetSide = skillData.targetSide,
            flags = FlagsOf(skillData),
            cooldown = skillData.coolDown,
            passivePriority = skillData.passivePriority,
            reapplyOnNewOpponentWave = skillData.restartOnNewOpponentWave,
            applyOnSummonUnit = skillData.applyOnSummonUnit,
            removeOnLeaveBattlefield = skillData.removeOnLeaveBattlefield,
            restartOnRespawn = skillData.restartOnRespawn,
        };
        if (skillData.initialCoolDown != 0) skill.currentCooldownValue = skillData.initialCoolDown + 1;
        return skill;
    }

    /// <summary>The energy that a skill of this kind earns.</summary>
    public static float GetDefaultUltimateSkillGaugeFillValueForType(SkillType skillType)
    {
        if (skillType == SkillType.Ultimate) return GameConstants.ultimateSkillPointPerUltimate;
        return skillType.ActionIndex() >= 0 ? GameConstants.ultimateSkillPointPerAction : 0;
    }

    static Skill.SkillInfoFlags FlagsOf(SkillData skill)
    {
        return If(!skill.moveToTarget, Skill.SkillInfoFlags.Distance)
            | If(skill.cannotTargetSelf, Skill.SkillInfoFlags.CannotTargetSelf)
            | If(skill.cannotTargetOthers, Skill.SkillInfoFlags.CannotTargetOthers)
            | If(skill.canTargetDeadUnits, Skill.SkillInfoFlags.CanTargetDeadUnits)
            | If(skill.canTargetEmptySlot, Skill.SkillInfoFlags.CanTargetEmptySlot)
            | If(skill.cannotTargetAliveUnit, Skill.SkillInfoFlags.CannotTargetAliveUnit)
            | If(skill.cantTargetOwnedUnit, Skill.SkillInfoFlags.CannotTargetOwnedUnit)
            | If(skill.cantTargetMercenary, Skill.SkillInfoFlags.CannotTargetMercenary);

        static Skill.SkillInfoFlags If(bool isSet, Skill.SkillInfoFlags flag) => isSet ? flag : 0;
    }
}
