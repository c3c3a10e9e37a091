using BattleLib;

namespace TinAndThread;

/// <summary>An enemy of a battle, made from a mob or from a playable unit.</summary>
public sealed class MobUnitConfig : AbstractUnitConfig
{
    public UnitData? unitData;
    public int hp;
    public int attack;
    public int critRate;
    public int critDamage;
    public int defense;
    public EnemyTypeEnum ennemyType;
    public UnitAIData? defaultAI;
    public UnitDataType unitDataType;
    public int level = 1;
    public int starLevel = 1;
    public float startingHpPercentage = 100;
    public SkillData? ultimateSkill;

    /// <summary>The first, the second and the family passive.</summary>
    public List<SkillData?> passiveSkill = [];

    /// <summary>The action skills, A first.</summary>
    public List<SkillData?>? actionSkills;
    public int overallSkillLevel;

    public void SetEnnemyConfig(BattleData.Enemy enemy)
    {
        unitData = enemy.unitData;
        hp = enemy.hp;
        attack = enemy.attack;
        ennemyType = enemy.ennemyType;
        unitDataType = enemy.unitDataType;
        level = enemy.level;
        starLevel = enemy.starLevel;
        startingHpPercentage = enemy.startingHpPercentage;
        SetupSkillsAndPlayableInfo();
    }

    public void SetupSkillsAndPlayableInfo()
    {
        if (unitDataType == UnitDataType.PLAYABLE) SetupPlayable();
        else if (unitData is MobUnitData mob)
        {
            actionSkills = mob.actionSkills;
            ultimateSkill = mob.ultimateSkill;
            passiveSkill = [mob.passiveSkill];
            overallSkillLevel = mob.overallSkillLevel;
        }
    }

    void SetupPlayable()
    {
        starLevel = Math.Clamp(starLevel, 1, GameConstants.maxStarLevel);
        if (unitData is not PlayableUnitData playable) return;
        attack = playable.ComputeAttack(level, starLevel);
        hp = playable.ComputeHealth(level, starLevel);
        overallSkillLevel = 0;
        actionSkills = [.. playable.Actions.Select((skill, i) => playable.GetLastActionSkill(i, SkillLevel(GameConstants.actionsSkillUpgrading[i], skill)))];
        ultimateSkill = playable.GetLastUltimateSkill(SkillLevel(GameConstants.ultimateSkillUpgrading, playable.skills.ultimateSkills));
        passiveSkill = [.. playable.Passives.Select((skill, i) => playable.GetLastPassiveSkill(i, SkillLevel(GameConstants.passiveSkillUpgrading[i], skill)))];
    }

    int SkillLevel(IReadOnlyList<int> upgrading, MultiLevelSkill? skill)
    {
        var reached = UnitStatsHelpers.ComputeSkillLevel(level, upgrading, skill?.skillList ?? []);
        overallSkillLevel += reached;
        return reached;
    }

    public override IEnumerable<SkillData?> SkillsToSee => [.. actionSkills ?? [], ultimateSkill, .. passiveSkill];
    public override UnitData? GetUnitData() => unitData;

    public override SkillData? GetSkillData(SkillType type)
    {
        if (actionSkills is null or [] || passiveSkill.Count == 0) SetupSkillsAndPlayableInfo();
        if (type == SkillType.Ultimate) return ultimateSkill;
        if (type.ActionIndex() is >= 0 and var action) return actionSkills?.ElementAtOrDefault(action);
        return type.PassiveIndex() is >= 0 and var passive ? passiveSkill.ElementAtOrDefault(passive) : null;
    }

    public override UnitStats GetBattleLibBaseStats() => new()
    {
        hp = hp, attack = attack, critRate = critRate, critDamage = critDamage, startingHp = UnitStatsHelpers.StartingHp(hp, startingHpPercentage),
    };

    public override int GetOverallSkillLevel() => overallSkillLevel;
    public override int GetSkillBudget() => (unitData as PlayableUnitData)?.skillBudget ?? UnitStatsHelpers.ConstantDefaultSkillBudget;
    public override int GetAttack() => attack;
    public override int GetHealth() => hp;
    public override int GetDefense() => defense;
    public override int GetCritRate() => critRate;
    public override int GetCritDamage() => critDamage;
    public override int GetStamina() => 0;
    public override float GetReloadTime() => 0;
    public override int GetMagazineSize() => 0;
    public override int GetBaseMagazineSize() => 0;
    public override float GetPowerReference() => 1;
    public override UnitAIData? GetUnitAIData() => defaultAI;
    public override UnitAI? CreateUnitAI() => (defaultAI ?? unitData?.defaultAI) is { } record ? UnitAIFactory.CreateUnitAI(record) : null;
}
